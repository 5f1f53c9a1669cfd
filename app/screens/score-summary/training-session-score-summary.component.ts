/*
 * Loads the score as the screen opens and decides whether the sequence keeps its feedback step.
 * The order in loadScore() matters: first the permission to ask, then the earlier score, then the
 * new stats, and only after these is the new score appended to the evolution. Beside this, the
 * constructor refreshes the non-personal user details, whose failure doesn't touch the score.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { DataService } from '../../data/data.service';
import { HalvernService } from '../../data/halvern.service';
import { UserSessionService } from '../../data/user-session.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { ScoreFigureComponent } from './score-figure.component';
import { isGoodMomentForFeedback } from './session-feedback';
import { SummaryPageComponent } from './summary-page.component';

/**
 * How many points of the score evolution are requested. All of them go to the log, but just the
 * first serves as the previous score.
 */
const askedScorePoints = 6;

/** The score after a training session. */
@Component({
  selector: 'qrv-training-session-score-summary',
  imports: [ScoreFigureComponent, SummaryPageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-summary-page
      [isTrainingSession]="true"
      [isLoading]="showActivityOverlay()"
      [score]="score()"
    >
      <qrv-score-figure
        title="YOUR_SCORE_TODAY"
        description="YOUR_SCORE_TODAY_DESCRIPTION"
        [value]="score()"
      />
    </qrv-summary-page>
  `,
})
export class TrainingSessionScoreSummaryComponent {
  readonly score = signal('');
  readonly showActivityOverlay = signal(true);

  private readonly dataService = inject(DataService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly cloudLogService = inject(CloudLogService);

  constructor() {
    // Without scores the screen says so, and everything else stays as it is.
    this.loadScore().catch(() => this.showActivityOverlay.set(false));

    // inject() works only while the constructor runs, so the service is fetched here and not in
    // the callback that uses it.
    const userSessionService = inject(UserSessionService);
    inject(HalvernService)
      .getNonPersonalUserDetails()
      .then(
        (details) => userSessionService.updateNonPersonalDetails(details),
        () => undefined, // The next screen that needs them asks again.
      );
  }

  private async loadScore(): Promise<void> {
    const canAsk = await this.dataService.canAskForUserFeedback();
    // At once, since without an answer from the server the rest never comes.
    if (!canAsk) this.routesSequenceService.removeFeedbackStep();
    // Before the new score joins the earlier ones.
    const previousScore = await this.loadPreviousScore();
    // Takes the first value and unsubscribes. A failed request rejects, which ends loadScore() and
    // leaves the score empty.
    const [, { score, numberOfSessions }] = await firstValueFrom(
      this.dataService.getUserStats(true),
    );
    this.score.set(String(score));
    this.showActivityOverlay.set(false);

    // With permission, in a fifth session and after 400 points, a score of 403 keeps the question
    // and 402 drops it. An unknown previous score drops it too.
    const shouldAsk = canAsk && isGoodMomentForFeedback({ numberOfSessions, score, previousScore });
    this.cloudLogService.logDebugMessage(
      `Training finished. Should request feedback? ${shouldAsk}, ` +
        `numberOfSessions = ${numberOfSessions}, score = ${score}, previousScore = ${previousScore}`,
    );
    // Must stay behind loadPreviousScore(): a score compared with itself, say 403 with 403, could
    // not be the 3 points better that the rule asks for. Nothing below depends on the result, so
    // it isn't awaited.
    void this.dataService.appendToUserScoreEvolution(score);
    // Without permission this is the second call, so removeFeedbackStep() has to bear being
    // repeated.
    if (!shouldAsk) this.routesSequenceService.removeFeedbackStep();
  }

  /**
   * Doesn't pass a failed request on: a missing earlier score costs the feedback question, but not
   * the display of the new score.
   */
  private async loadPreviousScore(): Promise<number | undefined> {
    try {
      const points = await firstValueFrom(this.dataService.getUserScoreEvolution(askedScorePoints));
      this.cloudLogService.logDebugMessage(
        `Training finished. Score evolution = ${JSON.stringify(points)}`,
      );
      // An empty list gives undefined, the same as a failure.
      return points.at(0)?.value;
    } catch {
      return undefined; // As good as none.
    }
  }
}
