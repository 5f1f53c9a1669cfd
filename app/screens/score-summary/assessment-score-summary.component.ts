/*
 * Loads the user's stats as the screen opens and hands score and cognitive age, as text, to the
 * summary page. Whether the stats come or fail, control goes on to the decision on the feedback
 * step, and the loading state ends only after that. Until the stats arrive both figures are empty
 * strings.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CloudLogService } from '../../core/cloud-log.service';
import { DomService } from '../../core/page/dom.service';
import { DataService } from '../../data/data.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { ScoreFigureComponent } from './score-figure.component';
import { SummaryPageComponent } from './summary-page.component';

/** Score and cognitive age after an assessment. */
@Component({
  selector: 'qrv-assessment-score-summary',
  imports: [ScoreFigureComponent, SummaryPageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-summary-page
      [isTrainingSession]="false"
      [isLoading]="showActivityOverlay()"
      [score]="score()"
    >
      <qrv-score-figure
        title="LATEST_SCORE"
        description="LATEST_SCORE_ASSESSMENT_DESCRIPTION"
        [value]="score()"
      />
      <qrv-score-figure
        title="COGNITIVE_AGE"
        description="COGNITIVE_AGE_ASSESSMENT_DESCRIPTION"
        [value]="cognitiveAge()"
      />
    </qrv-summary-page>
  `,
})
export class AssessmentScoreSummaryComponent {
  readonly score = signal('');
  readonly cognitiveAge = signal('');
  readonly showActivityOverlay = signal(true);

  private readonly dataService = inject(DataService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly cloudLogService = inject(CloudLogService);

  constructor() {
    inject(DomService).resetBodyClasses();
    // takeUntilDestroyed() without an argument works only in an injection context such as this
    // constructor. It drops an answer that comes after the screen has closed.
    this.dataService
      .getUserStats(true)
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ([, stats]) => {
          this.score.set(String(stats.score));
          this.cognitiveAge.set(String(stats.cognitiveAge));
          void this.decideOnFeedback();
        },
        // Without stats the figures stay empty, but the feedback step still needs its decision and
        // the overlay has to go.
        error: () => void this.decideOnFeedback(),
      });
  }

  private async decideOnFeedback(): Promise<void> {
    const shouldAsk = await this.dataService.canAskForUserFeedback();
    this.cloudLogService.logDebugMessage(
      `Assessment finished. Should request feedback? ${shouldAsk}`,
    );
    // Before the overlay goes, so that the sequence is settled once the page stops loading.
    if (!shouldAsk) this.routesSequenceService.removeFeedbackStep();
    this.showActivityOverlay.set(false);
  }
}
