import { inject, Injectable } from '@angular/core';
import { CloudLogService } from '../core/cloud-log.service';
import { AssessmentTaskRawResults } from '../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../core/records/assessment-task-results';
import { TrainingTaskResult } from '../core/records/training-task-result';
import { CachedCopies } from './cached-copies';
import { CurrentUser } from './current-user';
import { DocumentStore, StoredDocument } from './document-store';
import { NotificationRecord } from '../core/model/notification-record';
import { NotificationsStore } from './notifications-store';
import { PendingResults } from './pending-results';
import { RelaxationTime } from './relaxation-time';

/** All that this device keeps for its users. What each operation promises stands in its own file. */
@Injectable({ providedIn: 'root' })
export class LocalDatabaseService {
  /** For sessions alone; everyone else has an operation below. */
  readonly store = new DocumentStore();

  private readonly cloudLog = inject(CloudLogService);
  private readonly user = inject(CurrentUser);

  private readonly userId = () => this.user.id;
  private readonly reportError = (text: string) => this.cloudLog.logError(text);

  private readonly results = new PendingResults(this.store, this.userId, this.reportError);
  private readonly relaxation = new RelaxationTime(this.store, this.userId, this.reportError);
  private readonly inbox = new NotificationsStore(this.store, this.userId, this.reportError);
  private readonly copies = new CachedCopies(this.store, this.userId);

  readonly timeInSpaSynced$ = this.relaxation.timeInSpaSynced$;

  storeAssessmentResults(results: AssessmentTaskResults): string {
    return this.results.storeAssessmentResults(results);
  }

  storeAssessmentRawResults(chunk: AssessmentTaskRawResults): void {
    this.results.storeAssessmentRawResults(chunk);
  }

  storeTrainingTaskResult(result: TrainingTaskResult): void {
    this.results.storeTrainingTaskResult(result);
  }

  getNonSyncedAssessmentResultsForAssociatedKey(
    associatedKey: string | undefined,
    inTrainingSession: boolean,
    mark = true,
  ) {
    return this.results.getNonSyncedAssessmentResultsForAssociatedKey(
      associatedKey,
      inTrainingSession,
      mark,
    );
  }

  getNonSyncedTrainingTaskResults(taskKey?: string) {
    return this.results.getNonSyncedTrainingTaskResults(taskKey);
  }

  updateItem(document: StoredDocument) {
    return this.results.updateItem(document);
  }

  markItemAsSynced(document: StoredDocument) {
    return this.results.markItemAsSynced(document);
  }

  markItemAsNotSynced(document: StoredDocument) {
    return this.results.markItemAsNotSynced(document);
  }

  releaseItemsBeingSynced() {
    return this.results.releaseItemsBeingSynced();
  }

  hasUnstoredResults() {
    return this.results.hasUnstoredResults();
  }

  getStoredAssessmentResults(associatedKey: string) {
    return this.results.getStoredAssessmentResults(associatedKey);
  }

  getNewestTrainingTaskResult(taskKey: string) {
    return this.results.getNewestTrainingTaskResult(taskKey);
  }

  storePartialAssessmentResult(
    results: AssessmentTaskResults,
    rawResults?: AssessmentTaskRawResults,
  ): void {
    this.results.storePartialAssessmentResult(results, rawResults);
  }

  getPartialAssessmentResultsAndDeleteThem(shouldDelete: boolean) {
    return this.results.getPartialAssessmentResultsAndDeleteThem(shouldDelete);
  }

  addToTimeSpentInSpa(seconds: number, key: string): void {
    this.relaxation.addToTimeSpentInSpa(seconds, key);
  }

  discountFromTimeSpentInSpa(seconds: number): void {
    this.relaxation.discountFromTimeSpentInSpa(seconds);
  }

  getNotifications() {
    return this.inbox.getNotifications();
  }

  storeNotification(record: NotificationRecord) {
    return this.inbox.storeNotification(record);
  }

  markNotificationAsHandled(record: NotificationRecord) {
    return this.inbox.markNotificationAsHandled(record);
  }

  getCopy<T>(id: string) {
    return this.copies.getCopy<T>(id);
  }

  storeCopy(id: string, value: unknown) {
    return this.copies.storeCopy(id, value);
  }

  deleteCopy(id: string) {
    return this.copies.deleteCopy(id);
  }

  getUserValue(key: string) {
    return this.copies.getUserValue(key);
  }

  setUserValue(key: string, value: number): void {
    this.copies.setUserValue(key, value);
  }
}
