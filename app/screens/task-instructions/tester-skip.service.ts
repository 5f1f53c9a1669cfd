import { inject, Injectable } from '@angular/core';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { TokensService } from '../../data/tokens.service';
import { blueShapeHalves, TaskEntry } from '../../core/model/catalogue';
import { AssessmentResultsService } from '../../tasks/hosting/assessment-results.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { AssessmentTaskResults } from '../../core/records/assessment-task-results';
import { SessionType } from '../../core/records/session-type';
import { TaskEndType } from '../../core/records/task-end-type';
import { TrainingTaskResult } from '../../core/records/training-task-result';
import { TrainingTaskState } from '../../core/records/training-task-state';
import { RoutesSequenceService, SequenceType } from '../../tasks/sequence/routes-sequence.service';
import { averageResults } from './reference-results';

/** Lets testers pass over a task as if they had done it neither well nor badly. */
@Injectable({ providedIn: 'root' })
export class TesterSkipService {
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly assessmentResultsService = inject(AssessmentResultsService);
  private readonly queueService = inject(QueueService);
  private readonly tokensService = inject(TokensService);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  /** Fails when the results of a last test haven't reached the server. */
  async storeResult(task: TaskEntry, state = new TrainingTaskState(task.key)): Promise<void> {
    if (task.isTrainingTask) return this.storeTrainingResult(state);

    const results = this.averageResultsOf(task.key);
    if (task.key === 'THE_BLUE_SQUARE') {
      this.queueService.pushPartialAssessmentResults(results);
      return;
    }
    void this.queueService.getPartialAssessmentResultsAndDeleteThem(true);
    await this.assessmentResultsService.save(results);
  }

  private averageResultsOf(taskKey: string): AssessmentTaskResults {
    const { associatedKey, type } = this.routesSequenceService;
    const key = blueShapeHalves.includes(taskKey) ? 'THE_BLUE_SHAPE' : taskKey;
    const variables = Object.entries(averageResults[key] ?? {});
    return new AssessmentTaskResults(
      key,
      associatedKey,
      type === SequenceType.training,
      variables.map(([id, value]) => ({ id, value })),
      60,
      this.mobileDeviceService.screenWidthInLandscape,
    );
  }

  private storeTrainingResult({ key, level, sublevel }: TrainingTaskState): void {
    const result = new TrainingTaskResult(
      key,
      level,
      sublevel,
      1,
      1,
      10,
      SessionType.singleTask,
      undefined,
      TaskEndType.timeOut,
      this.tokensService.date,
    );
    this.queueService.pushTrainingTaskResult(result);
    this.queueService.flushTrainingTaskResults(key).subscribe({ error: () => undefined });
  }
}
