import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A round dial around a figure. What has the attribute `turning` eases to the dial's angle. */
@Component({
  selector: 'qrv-ring-dial',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="turning" aria-hidden="true" [style.rotate.deg]="angle()">
      <ng-content select="[turning]" />
    </div>
    <div class="face">
      <ng-content />
      <strong translate="no" class="yard-figure">{{ value() }}</strong>
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      width: min(100%, 16rem);
      aspect-ratio: 1;
      margin-inline: auto;
      container-type: inline-size;
    }
    .turning {
      position: absolute;
      inset: 0;
      transition: rotate 0.7s var(--yard-out);
      animation: turn 0.7s var(--yard-out);
    }
    @keyframes turn {
      from {
        rotate: 0deg;
      }
    }
    .face {
      /* Large text stays inside the ring. */
      font-size: min(1em, 7.5cqi);
      text-align: center;
    }
    .yard-figure {
      font-size: min(3.75rem, 34cqi);
      line-height: 4rem;
    }
    @media (prefers-reduced-motion: reduce) {
      .turning {
        transition: none;
        animation: none;
      }
    }
  `,
})
export class RingDialComponent {
  /** Degrees, clockwise from the top. */
  readonly angle = input.required<number>();
  readonly value = input.required<number>();
}
