import { Observable, Subject } from 'rxjs';
import { readLocal, writeLocal } from '../core/local-storage';
import { DocumentStore, StoredDocument, storeErrorAsJson } from './document-store';
import { parseJsonRecord } from './json-record';
import { storageKey } from './storage-keys';

/** Takes the seconds off the total and forgets the counters of the sections. */
const resetAll = 'RESET_ALL';

/** Seconds not yet sent: `global` is the total, beside it stand those of each section. */
type TimeRecord = StoredDocument & { global?: number } & Record<string, unknown>;

interface Entry {
  userId: string;
  seconds: number;
  key: string;
}

/** Counts the seconds that a user spends relaxing, one write after the other. */
export class RelaxationTime {
  /** The new total each time all is written; nothing when the last write failed. */
  readonly timeInSpaSynced$: Observable<number | undefined>;

  private readonly synced = new Subject<number | undefined>();
  private readonly queue: Entry[] = [];
  private isWriting = false;

  constructor(
    private readonly store: DocumentStore,
    private readonly userId: () => string,
    private readonly reportError: (text: string) => void,
  ) {
    this.timeInSpaSynced$ = this.synced.asObservable();
  }

  addToTimeSpentInSpa(seconds: number, key: string): void {
    if (!Number.isFinite(seconds)) return;

    this.queue.push({ userId: this.userId(), seconds, key });
    if (!this.isWriting) void this.writeAll();
  }

  discountFromTimeSpentInSpa(seconds: number): void {
    this.addToTimeSpentInSpa(-seconds, resetAll);
  }

  private async writeAll(): Promise<void> {
    this.isWriting = true;
    let total: number | undefined;
    for (let entry = this.queue.shift(); entry; entry = this.queue.shift()) {
      total = await this.write(entry);
    }
    this.isWriting = false;
    this.synced.next(total);
  }

  /** Answers the new total, or nothing when it couldn't be written. */
  private async write({ userId, seconds, key }: Entry): Promise<number | undefined> {
    const id = storageKey('userTimeInSpa', userId);
    let wasRead = false;
    const change = (record: TimeRecord) => {
      wasRead = true;
      addSeconds(record, seconds, key);
    };
    try {
      await this.store.open();
      const { global } = this.store.isInMemory
        ? upsertLocal(id, change)
        : await this.store.upsert<TimeRecord>(id, change);
      return global;
    } catch (error) {
      const failure = wasRead ? 'Could not store the time' : 'Could not fetch previous time';
      this.reportError(`${failure} ${storeErrorAsJson(error)}`);
      return undefined;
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

/** The in-memory store ends with the page; this record is to outlive it. */
function upsertLocal(id: string, change: (record: TimeRecord) => void): TimeRecord {
  const record: TimeRecord = { _id: id, ...parseJsonRecord(readLocal(id)) };
  change(record);
  if (!writeLocal(id, JSON.stringify(record))) throw new Error('Local storage refused the record');
  return record;
}
