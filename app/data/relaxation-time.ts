import { Observable, Subject } from 'rxjs';
import { readLocal, writeLocal } from '../core/local-storage';
import { DocumentStore, StoredDocument, storeErrorAsJson } from './document-store';
import { parseJsonRecord } from './json-record';
import { storageKey } from './storage-keys';

/** Takes the seconds off the total and forgets the counters of the sections. */
const resetAll = 'RESET_ALL';

/** Seconds not yet sent: `global` is the total, beside it stand those of each section. */
type TimeRecord = StoredDocument & { global?: number } & Record<string, unknown>;

/**
 * Counts the seconds that a user spends relaxing. They are in local storage, which takes them at once:
 * the document store is too slow for a page that is being closed.
 */
export class RelaxationTime {
  /** The new total after each change. */
  readonly timeInSpaSynced$: Observable<number>;

  private readonly synced = new Subject<number>();
  private readonly takenOver = new Set<string>();

  constructor(
    private readonly store: DocumentStore,
    private readonly userId: () => string,
    private readonly reportError: (text: string) => void,
  ) {
    this.timeInSpaSynced$ = this.synced.asObservable();
  }

  addToTimeSpentInSpa(seconds: number, key: string): void {
    if (!Number.isFinite(seconds)) return;

    const id = storageKey('userTimeInSpa', this.userId());
    this.change(id, (record) => addSeconds(record, seconds, key));
    void this.takeOver(id);
  }

  discountFromTimeSpentInSpa(seconds: number): void {
    this.addToTimeSpentInSpa(-seconds, resetAll);
  }

  private change(id: string, change: (record: TimeRecord) => void): void {
    const record: TimeRecord = { _id: id, ...parseJsonRecord(readLocal(id)) };
    change(record);
    if (!writeLocal(id, JSON.stringify(record))) this.reportError('Could not store the time');
    this.synced.next(secondsIn(record.global));
  }

  /** Earlier versions of the app left the record in the document store. */
  private async takeOver(id: string): Promise<void> {
    if (this.takenOver.has(id)) return;
    this.takenOver.add(id);
    try {
      const earlier = await this.store.get<TimeRecord>(id);
      if (!earlier?._rev) return;
      await this.store.remove(id, earlier._rev);
      this.change(id, (record) => {
        for (const [name, seconds] of Object.entries(earlier)) {
          if (typeof seconds === 'number') record[name] = secondsIn(record[name]) + seconds;
        }
      });
    } catch (error) {
      this.reportError(`Could not fetch previous time ${storeErrorAsJson(error)}`);
    }
  }
}

function addSeconds(record: TimeRecord, seconds: number, key: string): void {
  record.global = secondsIn(record.global) + seconds;
  if (key !== resetAll) {
    record[key] = secondsIn(record[key]) + seconds;
    return;
  }
  for (const name of Object.keys(record)) {
    if (!['_id', '_rev', 'global'].includes(name)) delete record[name];
  }
}

const secondsIn = (value: unknown) => (Number.isFinite(value) ? (value as number) : 0);
