import { DocumentStore, isConflict, StoredDocument, storeErrorAsJson } from './document-store';
import { NotificationRecord } from '../core/model/notification-record';
import { endOfRange, storageKey } from './storage-keys';

/** The inbox of each user. */
export class NotificationsStore {
  constructor(
    private readonly store: DocumentStore,
    private readonly userId: () => string,
    private readonly reportError: (text: string) => void,
  ) {}

  async getNotifications(): Promise<NotificationRecord[]> {
    const firstId = this.idOf('');
    const documents = await this.store.range(firstId, firstId + endOfRange);
    return documents.map(NotificationRecord.initFromDeserializedObject);
  }

  /**
   * Files a message once: one that is there already stays as it is. Answers false when the store refuses
   * it, so that whoever has it keeps it.
   */
  async storeNotification(record: NotificationRecord): Promise<boolean> {
    if (!record.title && !record.body) {
      this.reportError(`EMPTY notification: ${JSON.stringify(record)}`);
      return true;
    }
    try {
      await this.store.put({ ...record, _id: this.idOf(record.messageId), _rev: undefined });
      return true;
    } catch (error) {
      if (!isConflict(error)) this.reportFailure(error);
      return isConflict(error);
    }
  }

  /** The card on the screen shows this very record, so it changes at once. */
  async markNotificationAsHandled(record: NotificationRecord): Promise<void> {
    record.hasBeenHandled = true;
    try {
      const { _id, _rev } = await this.store.upsert<NotificationRecord & StoredDocument>(
        record._id ?? this.idOf(record.messageId),
        (stored) => {
          if (!stored._rev) return false;
          stored.hasBeenHandled = true;
          return undefined;
        },
      );
      if (_rev) Object.assign(record, { _id, _rev });
    } catch (error) {
      this.reportFailure(error);
    }
  }

  private idOf(messageId: string): string {
    return storageKey('notification', this.userId(), messageId);
  }

  private reportFailure(error: unknown): void {
    this.reportError(`Could not store the notification ${storeErrorAsJson(error)}`);
  }
}
