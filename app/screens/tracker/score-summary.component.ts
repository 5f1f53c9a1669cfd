import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent, IconName } from '../../elements/icon.component';

interface Figure {
  readonly icon: IconName;
  readonly value: number;
  /** Translation key up to "_PART_1" and "_PART_2". */
  readonly legend: string;
}

/** What the user has reached so far, in three figures. */
@Component({
  selector: 'qrv-score-summary',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ul>
      @for (figure of figures(); track figure.legend) {
        <li>
          <qrv-icon [name]="figure.icon" />
          <strong translate="no" class="yard-title">{{ figure.value }}</strong>
          <span class="yard-small">
            {{ figure.legend + '_PART_1' | translate }}
            <strong>{{ figure.legend + '_PART_2' | translate }}</strong>
          </span>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      container-type: inline-size;
    }
    ul {
      display: grid;
      gap: var(--yard-3);
      list-style: none;
    }
    @container (min-width: 15rem) {
      ul {
        grid-template-columns: repeat(3, 1fr);
      }
    }
    li {
      display: grid;
      align-content: start;
      justify-items: center;
      text-align: center;
    }
    qrv-icon {
      margin-bottom: var(--yard-1);
      color: var(--yard-teal);
    }
    .yard-title {
      color: var(--yard-coral-text);
    }
  `,
})
export class ScoreSummaryComponent {
  readonly latestScore = input.required<number>();
  readonly numberOfSessions = input.required<number>();
  readonly destressedMinutes = input.required<number>();

  protected readonly figures = computed<readonly Figure[]>(() => [
    { icon: 'gauge', value: this.latestScore(), legend: 'LATEST_SCORE' },
    { icon: 'barbell', value: this.numberOfSessions(), legend: 'SESSIONS_COMPLETED' },
    { icon: 'flower-lotus', value: this.destressedMinutes(), legend: 'DE_STRESS_MINUTES' },
  ]);
}
