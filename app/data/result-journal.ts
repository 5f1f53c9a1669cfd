import { localKeys, readLocal, removeLocal, writeLocal } from '../core/local-storage';
import { StoredDocument } from './document-store';
import { parseJsonRecord } from './json-record';
import { storageKey } from './storage-keys';

/**
 * Results that the document store doesn't hold yet. Local storage takes them at once, in the step in
 * which a task ends, and keeps them for the next start when the page is closed right after it.
 */
export class ResultJournal<T extends StoredDocument> {
  private readonly entries = new Map<string, T>();

  constructor() {
    this.readLeftEntries();
  }

  get documents(): T[] {
    return [...this.entries.values()];
  }

  /** Of pages that were closed before their results were in the store. */
  readLeftEntries(): void {
    for (const key of localKeys(storageKey('journal'))) {
      const left = parseJsonRecord(readLocal(key)) as T | undefined;
      if (left?._id && !this.entries.has(left._id)) this.entries.set(left._id, left);
    }
  }

  write(document: T): void {
    this.entries.set(document._id, document);
    // Without room there, it waits in memory.
    writeLocal(storageKey('journal', document._id), JSON.stringify(document));
  }

  remove(id: string): void {
    this.entries.delete(id);
    removeLocal(storageKey('journal', id));
  }
}
