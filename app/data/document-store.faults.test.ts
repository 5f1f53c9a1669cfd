import { expect, it, vi } from 'vitest';
import { DocumentStore } from './document-store';

let mayOpen = true;
let isFull = false;
let writeMs = 0;
let hasScript = true;
const opened: Library[] = [];

/** A database whose connection the browser closes, as it does while a phone sleeps and when the disk gets full. */
class Library {
  private isClosing = false;
  private isClosed = false;

  constructor() {
    opened.push(this);
  }

  put = async ({ _id }: { _id: string }) => {
    this.check();
    if (!mayOpen) throw new Error('not yet');
    if (this.isClosing) return new Promise<never>(() => undefined);
    if (writeMs) await new Promise((resolve) => setTimeout(resolve, writeMs));
    if (isFull) {
      this.isClosing = true;
      setTimeout(this.close);
      throw new Error('disk full');
    }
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

it('answers all that is written while the disk gets full, and works on at once', async () => {
  vi.useFakeTimers();
  const store = new DocumentStore();
  await store.put({ _id: 'before' });

  isFull = true;
  const refused = expect(store.put({ _id: 'refused' })).rejects.toThrow('disk full');
  const after = refused.then(() => {
    isFull = false;
    return store.put({ _id: 'after' });
  });
  await vi.runAllTimersAsync();
  await after;
  vi.useRealTimers();
});

it('lets a slow device finish its writes', async () => {
  vi.useFakeTimers();
  const store = new DocumentStore();
  await store.put({ _id: 'before' });

  writeMs = 30_000;
  const late = store.put({ _id: 'late' });
  await vi.runAllTimersAsync();
  await late;
  writeMs = 0;
  vi.useRealTimers();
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
