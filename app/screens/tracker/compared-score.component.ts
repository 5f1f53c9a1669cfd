import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { RingDialComponent } from './ring-dial.component';

/** The user's score within one group of users; the dot goes round once from 0 to 800. */
@Component({
  selector: 'qrv-compared-score',
  imports: [RingDialComponent, TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2 class="yard-card-title" [innerHTML]="'SCORE_COMPARISON_TITLE' | translateMarkup"></h2>
    <qrv-ring-dial [angle]="score() * 0.45" [value]="score()">
      <div turning class="ring"></div>
      <p>
        {{ 'SCORE_COMPARED_TO_SUBTITLE' | translate }} <strong>{{ group() | translate }}</strong>
      </p>
    </qrv-ring-dial>
  `,
  styles: `
    :host {
      --outline: var(--yard-teal);
      text-align: center;
    }
    :host(.comparationScoreSfereBAD) {
      --outline: var(--yard-coral);
    }
    h2 {
      margin-bottom: var(--yard-4);
    }
    p strong {
      display: block;
    }
    .ring {
      height: 100%;
      border: 8px solid var(--outline);
      border-radius: 50%;
    }
    .ring::before {
      content: '';
      position: absolute;
      top: -7px;
      left: calc(50% - 11px);
      width: 22px;
      height: 22px;
      border: 5px solid var(--outline);
      border-radius: 50%;
      background: var(--yard-surface);
    }
  `,
  host: { '[class.comparationScoreSfereBAD]': 'score() <= 400' },
})
export class ComparedScoreComponent {
  /** Translation key. */
  readonly group = input.required<string>();
  readonly score = input.required<number>();
}
