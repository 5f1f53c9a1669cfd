import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** An item or a group of items; the list places its buttons inside. */
@Component({
  selector: 'qrv-spa-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <span class="icon" [class]="'draw_' + icon()"></span>
    <div class="text">
      <h2 class="yard-card-title">{{ name() }}</h2>
      @if (description()) {
        <p class="yard-small yard-soft">{{ description() }}</p>
      }
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      /* With large text the button goes below. */
      flex-wrap: wrap;
      place-content: center end;
      align-items: center;
      gap: 14px;
      min-height: 96px;
      padding: 12px 14px;
    }
    .icon {
      flex: none;
      width: 72px;
      aspect-ratio: 1;
    }
    .text {
      display: grid;
      flex: 1 1 5.5rem;
      gap: 2px;
    }
    h2 {
      /* Balanced lines would part "4-7-8". */
      text-wrap: wrap;
    }
  `,
  host: { class: 'yard-card' },
})
export class SpaCardComponent {
  /** Names the class that draws it. */
  readonly icon = input.required<string>();
  readonly name = input.required<string>();
  readonly description = input<string>();
}
