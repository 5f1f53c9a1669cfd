import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RingDialComponent } from './ring-dial.component';

/** The marker on top stands for the real age: on green ground the cognitive age is the lower one. */
@Component({
  selector: 'qrv-cognitive-age',
  imports: [RingDialComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-ring-dial [angle]="angle()" [value]="cognitiveAge()">
      <img turning src="assets/images/other/ageCircle.png" alt="" />
      <svg viewBox="0 0 24 52" aria-hidden="true">
        <path d="M12 51V18" stroke-dasharray="6 5" />
        <path d="M5 4 12 14 19 4Z" fill="currentColor" />
      </svg>
      <p>
        {{ 'YOUR_AGE_TITLE' | translate }} <strong translate="no">{{ age() }}</strong>
      </p>
      <h2 class="yard-card-title">
        {{ 'COGNITIVE_AGE_PART_1' | translate }}&nbsp;<strong>{{
          'COGNITIVE_AGE_PART_2' | translate
        }}</strong>
      </h2>
    </qrv-ring-dial>
  `,
  styles: `
    img {
      width: 100%;
    }
    svg {
      position: absolute;
      top: -12px;
      left: calc(50% - 12px);
      width: 24px;
      fill: none;
      stroke: currentColor;
      stroke-width: 3;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
})
export class CognitiveAgeComponent {
  /** Years. */
  readonly age = input.required<number>();
  readonly cognitiveAge = input.required<number>();

  protected readonly angle = computed(() =>
    this.age() ? (360 * this.cognitiveAge()) / this.age() : 0,
  );
}
