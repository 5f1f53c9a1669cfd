import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ScoreBarState } from '../adapters/score-bar-states';
import { assessmentBarTexts } from './assessment-score-bar';

/** Accuracy and time of a running test. There is no pause: a test that is broken off begins anew. */
@Component({
  selector: 'qrv-assessment-task-scorebar',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './assessment-task-scorebar.component.html',
  styleUrl: './score-bar.css',
  host: { '[class.vertical]': 'isVertical()' },
})
export class AssessmentTaskScorebarComponent {
  /** Missing before the first report. */
  readonly taskState = input<ScoreBarState>();
  /** At the right edge of a phone instead of at the top. */
  readonly isVertical = input(false);

  protected readonly texts = computed(() => assessmentBarTexts(this.taskState()));
}
