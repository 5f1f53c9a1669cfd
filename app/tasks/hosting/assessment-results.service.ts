import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { AssessmentType, TrainingSessionType } from '../../core/model/programmes';
import { DataService } from '../../data/data.service';
import { TokensService } from '../../data/tokens.service';
import { UserSessionService } from '../../data/user-session.service';
import { AssessmentTaskOutcome } from '../adapters/assessment-task-adapter';
import { QueueService } from '../queue/queue.service';
import { AssessmentTaskResults } from '../../core/records/assessment-task-results';
import { RoutesSequenceService, SequenceType } from '../sequence/routes-sequence.service';

/** What happens to the results of a test when it has ended. */
@Injectable({ providedIn: 'root' })
export class AssessmentResultsService {
  private readonly sequence = inject(RoutesSequenceService);
  private readonly queueService = inject(QueueService);
  private readonly dataService = inject(DataService);
  private readonly tokensService = inject(TokensService);
  private readonly userSessionService = inject(UserSessionService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);

  /** With it the server works out new scores: after an assessment, and after each test of a training session. */
  get isLastTask(): boolean {
    const { type, indexOfCurrentTaskStep, numberOfTaskSteps } = this.sequence;
    if (type === SequenceType.training) return true;
    return type === SequenceType.assessment && indexOfCurrentTaskStep + 1 === numberOfTaskSteps;
  }

  /**
   * The second half of the blue shape is stored with the first one in the step in which it ends, when
   * nothing can be waited for. One that was played before the last start is fetched ahead.
   */
  async recallFirstHalf(taskKey: string): Promise<void> {
    if (taskKey !== 'THE_BLUE_BALL' || this.sequence.context['partialResults']) return;
    const partialResults = await this.queueService.getPartialAssessmentResultsAndDeleteThem(false);
    this.sequence.addToContext({ partialResults });
  }

  /**
   * Stores the results before it returns. Resolves when the user may go on; fails when the last results
   * haven't reached the server.
   */
  async keep(taskKey: string, [results, rawResults]: AssessmentTaskOutcome): Promise<void> {
    const { type, associatedKey = '', context } = this.sequence;
    if (type === SequenceType.singleAssessmentTask) return;

    // The two halves of the blue shape are one result.
    if (taskKey === 'THE_BLUE_SQUARE') {
      this.sequence.addToContext({ partialResults: [results, rawResults] });
      this.queueService.pushPartialAssessmentResults(results, rawResults);
      return;
    }
    const firstHalf = context['partialResults'] as AssessmentTaskOutcome | undefined;
    if (taskKey === 'THE_BLUE_BALL' && firstHalf) results.appendVariables(firstHalf[0].variables);

    const saved = this.save(results);
    void this.queueService.getPartialAssessmentResultsAndDeleteThem(true);
    this.cloudLogService.logUserJourney(`Finished ${taskKey}: STORING ${JSON.stringify(results)}`);
    if (type === SequenceType.assessment) {
      this.analyticsService.logAssessmentTaskFinishedInAssessment(taskKey);
    } else {
      this.analyticsService.logAssessmentTaskFinishedInTrainingSession(taskKey, associatedKey);
    }
    await saved;
  }

  /** Stamps and stores them at once, and sends what waits. */
  async save(results: AssessmentTaskResults): Promise<void> {
    const { isLastTask } = this;
    if (isLastTask && this.sequence.type === SequenceType.assessment) {
      this.userSessionService.userHasFinishedInitialAssessmentInDevice();
    }
    results.completeWithDate(this.tokensService.date, isLastTask);
    const ownIds = (this.sequence.context['resultIds'] ?? []) as string[];
    const resultIds = [...ownIds, this.queueService.pushAssessmenTaskResults(results)];
    this.sequence.addToContext({ resultIds });
    this.forgetProgramme(results.taskKey);

    const flushes = [
      this.queueService.flushAssessmentTaskResultsForAssessment(),
      this.queueService.flushAssessmentTaskResultsForTrainingSession(),
    ];
    const outcomes = await Promise.allSettled(
      flushes.map((flush) => lastValueFrom(flush, { defaultValue: true })),
    );
    if (!isLastTask || outcomes.every(({ status }) => status === 'fulfilled')) return;

    // What has failed goes out with later results, but the summary needs those of its own sequence.
    if (!resultIds.every((id) => this.queueService.hasAccepted(id))) {
      throw new Error('The server has no new scores');
    }
  }

  /** The copy on the device still has the test among those to do. */
  private forgetProgramme(doneKey: string): void {
    const { type, associatedKey = '' } = this.sequence;
    if (type === SequenceType.assessment) {
      const assessmentType = new AssessmentType(associatedKey);
      void this.dataService.invalidateAssessmentWithType(assessmentType, doneKey);
    }
    if (type === SequenceType.training) {
      void this.dataService.invalidateTrainingSessionWithType(
        new TrainingSessionType(associatedKey),
      );
    }
  }
}
