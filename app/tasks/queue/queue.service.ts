import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, take } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { EngineService } from '../../data/engine.service';
import { GameStates } from '../../data/game-states';
import { LocalDatabaseService } from '../../data/local-database.service';
import { UserSessionService } from '../../data/user-session.service';
import { AssessmentTaskRawResults } from '../../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../../core/records/assessment-task-results';
import { TrainingTaskResult } from '../../core/records/training-task-result';
import { ResultSender } from './result-sender';

/**
 * The one road by which results leave the app: first into the device's store, then to the scoring
 * server, which takes them out of the store by accepting them.
 */
@Injectable({ providedIn: 'root' })
export class QueueService {
  private readonly database = inject(LocalDatabaseService);
  private readonly engine = inject(EngineService);
  private readonly userSession = inject(UserSessionService);
  private readonly cloudLog = inject(CloudLogService);
  private readonly gameStates = inject(GameStates);
  private readonly sender = inject(ResultSender);

  private isFlushingTimeSpentInSpa = false;

  /** Answers the id by which `hasAccepted` knows the result. */
  pushAssessmenTaskResults(
    results: AssessmentTaskResults,
    rawResults?: AssessmentTaskRawResults,
  ): string {
    rawResults?.split().forEach((chunk) => this.database.storeAssessmentRawResults(chunk));
    return this.database.storeAssessmentResults(results);
  }

  /** Whether the server has taken the result since the app was started. */
  hasAccepted(id: string): boolean {
    return this.sender.acceptedIds.has(id);
  }

  /** Keeps the first half of the blue shape until the second one has been played. */
  pushPartialAssessmentResults(
    results: AssessmentTaskResults,
    rawResults?: AssessmentTaskRawResults,
  ): void {
    if (results.taskKey === 'THE_BLUE_SHAPE') {
      this.database.storePartialAssessmentResult(results, rawResults);
    } else {
      const supported = 'THE_BLUE_SQUARE/SHAPE';
      console.error(`error: pushPartialAssessmentResult supports only results from ${supported}`);
    }
  }

  getPartialAssessmentResultsAndDeleteThem(shouldDelete: boolean) {
    return this.database.getPartialAssessmentResultsAndDeleteThem(shouldDelete);
  }

  flushAssessmentTaskResultsForAssessment(associatedKey?: string): Observable<true> {
    console.log('Flushing assessment task results for assessment!');
    return this.sender.flush({
      kind: 'assessment',
      take: () => this.database.getNonSyncedAssessmentResultsForAssociatedKey(associatedKey, false),
      send: (results) => firstValueFrom(this.engine.saveAssessmentTaskResultsInAssessment(results)),
    });
  }

  flushAssessmentTaskResultsForTrainingSession(associatedKey?: string): Observable<true> {
    console.log('Flushing assessment task results for training!');
    return this.sender.flush({
      kind: 'training session',
      take: () => this.database.getNonSyncedAssessmentResultsForAssociatedKey(associatedKey, true),
      send: (results) =>
        firstValueFrom(this.engine.saveAssessmentTaskResultsInTrainingSession(results)),
    });
  }

  /** Results that the device has no room for. */
  hasUnstoredResults(): Promise<boolean> {
    return this.database.hasUnstoredResults();
  }

  pushTrainingTaskResult(result: TrainingTaskResult): void {
    this.database.storeTrainingTaskResult(result);
  }

  flushTrainingTaskResults(taskKey?: string): Observable<true> {
    console.log('Flushing training task results!');
    return this.sender.flush({
      kind: 'game',
      take: () => this.database.getNonSyncedTrainingTaskResults(taskKey),
      send: async (result) => {
        await this.gameStates.confirmLevel(result);
        await firstValueFrom(this.engine.saveTrainingTaskResult(result));
      },
      whenAccepted: (result) => this.gameStates.rememberAccepted(result),
    });
  }

  addToTimeSpentInSpa(seconds: number, sectionKey: string): void {
    this.database.addToTimeSpentInSpa(seconds, sectionKey);
    const minutes = Math.floor(seconds / 60);
    this.cloudLog.logMessage(
      `User spent ${seconds} seconds (~${minutes} minutes) in ${sectionKey} section`,
    );
  }

  /** Sends all that has added up. One send at a time: a second one would count the time twice. */
  flushTimeSpentInSpa(): void {
    if (this.isFlushingTimeSpentInSpa) return;
    this.isFlushingTimeSpentInSpa = true;

    const { userId } = this.userSession;
    this.database.timeInSpaSynced$
      .pipe(take(1))
      .subscribe((total) => void this.sendTimeSpentInSpa(total, userId));
    // The store tells the total after a write.
    this.database.addToTimeSpentInSpa(0, 'ART');
  }

  private async sendTimeSpentInSpa(total: number, userId: string): Promise<void> {
    try {
      await firstValueFrom(this.engine.addTimeSpentInSpa(total));
      if (this.userSession.userId === userId) this.database.discountFromTimeSpentInSpa(total);
    } catch {
      // The client has logged it, and the next send takes the time along.
    } finally {
      this.isFlushingTimeSpentInSpa = false;
    }
  }
}
