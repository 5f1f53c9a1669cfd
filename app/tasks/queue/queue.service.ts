import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, Subject, take } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { StoredDocument } from '../../data/document-store';
import { EngineService } from '../../data/engine.service';
import { connectionFailed, ErrorRecord } from '../../data/http/error-record';
import { LocalDatabaseService } from '../../data/local-database.service';
import { UserSessionService } from '../../data/user-session.service';
import { AssessmentTaskRawResults } from '../records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../records/assessment-task-results';
import { TrainingTaskResult } from '../records/training-task-result';

/**
 * The one road by which results leave the app: first into the device's store, then to the scoring
 * server, which takes them out of the store by accepting them.
 *
 * A flush runs to its end whoever listens. Its stream tells of each accepted result and completes, or
 * fails with the first error.
 */
@Injectable({ providedIn: 'root' })
export class QueueService {
  private readonly database = inject(LocalDatabaseService);
  private readonly engine = inject(EngineService);
  private readonly userSession = inject(UserSessionService);
  private readonly cloudLog = inject(CloudLogService);

  private isFlushingTimeSpentInSpa = false;

  pushAssessmenTaskResults(
    results: AssessmentTaskResults,
    rawResults?: AssessmentTaskRawResults,
  ): void {
    this.database.storeAssessmentResults(results);
    rawResults?.split().forEach((chunk) => this.database.storeAssessmentRawResults(chunk));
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
    return this.flushItems(
      this.database.getNonSyncedAssessmentResultsForAssociatedKey(associatedKey, false),
      (results) => this.engine.saveAssessmentTaskResultsInAssessment(results),
    );
  }

  flushAssessmentTaskResultsForTrainingSession(associatedKey?: string): Observable<true> {
    console.log('Flushing assessment task results for training!');
    return this.flushItems(
      this.database.getNonSyncedAssessmentResultsForAssociatedKey(associatedKey, true),
      (results) => this.engine.saveAssessmentTaskResultsInTrainingSession(results),
    );
  }

  pushTrainingTaskResult(result: TrainingTaskResult): void {
    this.database.storeTrainingTaskResult(result);
  }

  flushTrainingTaskResults(taskKey?: string): Observable<true> {
    console.log('Flushing training task results!');
    return this.flushItems(this.database.getNonSyncedTrainingTaskResults(taskKey), (result) =>
      this.engine.saveTrainingTaskResult(result),
    );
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

  private async sendTimeSpentInSpa(total: number | undefined, userId: string): Promise<void> {
    const isSameUser = () => this.userSession.userId === userId;
    try {
      if (total === undefined || !isSameUser()) return;
      await firstValueFrom(this.engine.addTimeSpentInSpa(total));
      if (isSameUser()) this.database.discountFromTimeSpentInSpa(total);
    } catch {
      // The client has logged it, and the next send takes the time along.
    } finally {
      this.isFlushingTimeSpentInSpa = false;
    }
  }

  private flushItems<T extends StoredDocument>(
    pending: Promise<T[]>,
    send: (item: T) => Observable<true>,
  ): Observable<true> {
    const accepted = new Subject<true>();
    this.sendInOrder(pending, send, () => accepted.next(true)).then(
      () => accepted.complete(),
      (error) => accepted.error(error),
    );
    return accepted.asObservable();
  }

  private async sendInOrder<T extends StoredDocument>(
    pending: Promise<T[]>,
    send: (item: T) => Observable<true>,
    onAccepted: () => void,
  ): Promise<void> {
    const { userId } = this.userSession;
    const isSameUser = () => this.userSession.userId === userId;
    const items = await pending.catch((error) => {
      console.error('flush error in database');
      throw error;
    });

    let refusal: unknown;
    while (items.length > 0 && isSameUser()) {
      try {
        await firstValueFrom(send(items[0]));
      } catch (error) {
        if (!isRefusal(error)) {
          await this.putBack(items);
          throw error;
        }
        // One result that the server never takes must not hold back those behind it.
        refusal ??= error;
        await this.putBack(items.splice(0, 1));
        continue;
      }
      if (!isSameUser()) break;
      await this.database.markItemAsSynced(items.shift()!);
      onAccepted();
    }
    // What is left belongs to a user who has signed out, and waits for their return.
    if (items.length > 0) return this.putBack(items);
    if (refusal) throw refusal;
  }

  private async putBack(items: readonly StoredDocument[]): Promise<void> {
    await Promise.all(items.map((item) => this.database.markItemAsNotSynced(item)));
  }
}

/** Without a connection, a session or a working server no other result would get through either. */
function isRefusal(error: unknown): boolean {
  const { status = 0 } = (error ?? {}) as Partial<ErrorRecord>;
  return status !== 3 && status !== connectionFailed && status !== 401 && status < 500;
}
