import { expect, it, vi } from 'vitest';
import { DocumentStore } from './document-store';

let mayOpen = true;
let hasScript = true;
const opened: Library[] = [];

/** A database whose connection the browser closes, as phones do while the app sleeps. */
class Library {
  private isClosed = false;

  constructor() {
    opened.push(this);
  }

  put = async ({ _id }: { _id: string }) => {
    this.check();
    if (!mayOpen) throw new Error('not yet');
    return { id: _id, rev: '1-a' };
  };
  remove = async () => this.check();
  compact = async () => this.check();
  close = async () => {
    this.check(); // The real one can't be closed twice, either.
    this.isClosed = true;
  };

  private check() {
    if (this.isClosed) throw new Error('database is closed');
  }
}

vi.stubGlobal('IDBObjectStore', class {});
vi.mock('pouchdb-browser', () => ({
  get default() {
    if (!hasScript) throw new Error('Failed to fetch dynamically imported module');
    return Library;
  },
}));

it('finds its way back after a sleep, also when the first attempt fails', async () => {
  const store = new DocumentStore();
  await store.put({ _id: 'before' });
  await opened[0].close();

  mayOpen = false;
  await expect(store.put({ _id: 'too early' })).rejects.toThrow('not yet');
  mayOpen = true;
  await store.put({ _id: 'after' });
  expect(store.isInMemory).toBe(false);
});

it('takes a script that did not arrive for no lack of room, and asks for it again', async () => {
  vi.useFakeTimers();
  hasScript = false;
  const store = new DocumentStore();
  const failed = expect(store.put({ _id: 'a' })).rejects.toThrow('Failed to fetch');
  await vi.runAllTimersAsync();
  await failed;

  hasScript = true;
  await store.put({ _id: 'a' });
  expect(store.isInMemory).toBe(false);
  vi.useRealTimers();
});
