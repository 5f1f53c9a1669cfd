import { readLocal, writeLocal } from '../core/local-storage';
import { DocumentStore, StoredDocument } from './document-store';

/** What a server said some time ago, or what the app made up in its place. */
export interface CachedCopy<T> {
  date: Date;
  value: T;
}

interface CopyDocument extends StoredDocument {
  date: number;
  value: unknown;
}

export class CachedCopies {
  constructor(
    private readonly store: DocumentStore,
    private readonly userId: () => string,
  ) {}

  async getCopy<T>(id: string): Promise<CachedCopy<T> | undefined> {
    const copy = await this.store.get<CopyDocument>(id);
    return copy && { date: new Date(copy.date), value: copy.value as T };
  }

  async storeCopy(id: string, value: unknown): Promise<void> {
    const date = Date.now();
    await this.store.upsert<CopyDocument>(id, (copy) => {
      Object.assign(copy, { date, value });
    });
  }

  async deleteCopy(id: string): Promise<void> {
    await this.store.delete(id);
  }

  /** Throws when local storage holds no number: callers treat that apart from "never set". */
  getUserValue(key: string): number | undefined {
    const text = readLocal(`${key}.${this.userId()}`);
    if (text === null) return undefined;

    const value = Number(text);
    if (text.trim() === '' || !Number.isFinite(value)) {
      throw new Error(`The user value ${key} should be a number and is "${text}"`);
    }
    return value;
  }

  setUserValue(key: string, value: number): void {
    writeLocal(`${key}.${this.userId()}`, String(value));
  }
}
