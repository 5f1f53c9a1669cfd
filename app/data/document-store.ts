import type PouchDb from 'pouchdb-browser';
import { importAgain } from '../core/import-again';
import { withTimeLimit } from '../core/time-limit';
import { openInMemory } from './memory-database';

export interface StoredDocument {
  _id: string;
  _rev?: string;
}

type PersistentDatabase = PouchDB.Database<object>;

/** What the store does with a database. */
export interface Database {
  put(document: StoredDocument): Promise<{ rev: string }>;
  remove(id: string, rev: string): Promise<unknown>;
  allDocs<T extends StoredDocument>(range: {
    include_docs: true;
    startkey: string;
    endkey: string;
  }): Promise<{ rows: { doc?: T }[] }>;
  /** Only a persistent one can lose its connection. */
  close?(): Promise<void>;
}

/** Some browsers never answer a request to open a database. */
const openingLimitMs = 10_000;

/** Between two attempts to load the library's script. */
const longestPauseMs = 2000;

/** The document database of this device: the only file that knows the library behind it. */
export class DocumentStore {
  /** True when the device gives no room: everything is gone with the page. */
  isInMemory = false;

  private database?: Promise<Database>;

  constructor(private readonly name = 'quorvane') {}

  /**
   * Ends in a usable store, whatever the device says, and fails only without the library's script. Every
   * operation does it by itself.
   */
  async open(): Promise<void> {
    await this.opened();
  }

  async get<T extends StoredDocument>(id: string): Promise<T | undefined> {
    // The library's own `get` never answers once the connection is lost.
    const [document] = await this.range<T>(id, id);
    return document;
  }

  /** Writes the document as plain data and gives it its new revision. */
  async put(document: StoredDocument): Promise<void> {
    const plain: StoredDocument = JSON.parse(JSON.stringify(document));
    const { rev } = await this.run((database) => database.put(plain));
    document._rev = rev;
  }

  /**
   * Changes a document that others may be changing too. A missing one is handed over with its id
   * alone; `change` answers false to leave things as they are.
   */
  async upsert<T extends StoredDocument>(
    id: string,
    change: (document: Partial<T> & StoredDocument) => void | false,
  ): Promise<Partial<T> & StoredDocument> {
    for (;;) {
      const document: Partial<T> & StoredDocument = (await this.get<T>(id)) ?? ({ _id: id } as T);
      if (change(document) === false) return document;
      try {
        await this.put(document);
        return document;
      } catch (error) {
        if (!isConflict(error)) throw error;
      }
    }
  }

  async remove(id: string, rev: string): Promise<void> {
    await this.run((database) => database.remove(id, rev));
  }

  /** Removes whatever revision there is. */
  async delete(id: string): Promise<void> {
    for (;;) {
      const document = await this.get(id);
      if (!document?._rev) return;
      try {
        return await this.remove(id, document._rev);
      } catch (error) {
        if (!isConflict(error)) throw error;
      }
    }
  }

  /** The documents from the first to the last id, both included, in order of their ids. */
  async range<T extends StoredDocument>(firstId: string, lastId: string): Promise<T[]> {
    const { rows } = await this.run((database) =>
      database.allDocs<T>({ include_docs: true, startkey: firstId, endkey: lastId }),
    );
    return rows.flatMap(({ doc }) => (doc ? [doc] : []));
  }

  private async run<T>(operation: (database: Database) => Promise<T>): Promise<T> {
    const opened = this.opened();
    const database = await opened;
    try {
      return await answerOf(operation(database));
    } catch (error) {
      if (this.isInMemory || !isConnectionClosed(error)) throw error;
    }

    // Phones close the connection while the app sleeps.
    if (this.database === opened) {
      const closed = database.close!().catch(() => undefined); // Closed already by a failed attempt.
      const reopened = closed.then(() => openPersistent(this.name));
      reopened.catch(() => (this.database = opened)); // The next operation tries again.
      this.database = reopened;
    }
    return answerOf(operation(await this.opened()));
  }

  private opened(): Promise<Database> {
    if (this.database) return this.database;

    const opening = this.openSomeStore();
    opening.catch(() => (this.database = undefined)); // The next operation tries again.
    return (this.database = opening);
  }

  private async openSomeStore(): Promise<Database> {
    await loadLibrary(); // A script that is missing says nothing about the room on the device.
    try {
      return await openPersistent(this.name);
    } catch (error) {
      console.warn('No room for documents on this device, keeping them in memory:', error);
      this.isInMemory = true;
      return openInMemory(this.name);
    }
  }
}

export function isConflict(error: unknown): boolean {
  return statusOf(error) === 409;
}

export function isMissing(error: unknown): boolean {
  return statusOf(error) === 404;
}

/** For a log line: the browser's own errors would be "{}" as JSON. */
export function storeErrorAsJson(error: unknown): string {
  const { name, message, status, reason } = error as Error & { status?: number; reason?: string };
  return JSON.stringify({ name, message, status, reason });
}

function statusOf(error: unknown): number | undefined {
  return (error as { status?: number } | undefined)?.status;
}

function isConnectionClosed(error: unknown): boolean {
  const { name, message } = error as Error;
  return name === 'InvalidStateError' || message === 'database is closed';
}

/** However long it takes: a write that was given up but done all the same would send a result twice. */
async function answerOf<T>(operation: Promise<T>): Promise<T> {
  try {
    return await operation;
  } catch (error) {
    // A full disk closes the connection. The library hears of it just after this error, and what began
    // in between would never be answered.
    await new Promise((resolve) => setTimeout(resolve));
    throw error;
  }
}

/** Without it nobody is signed in, so it is asked for again before the app goes on. */
async function loadLibrary(pauseMs = 500): Promise<typeof PouchDb> {
  try {
    return (await importAgain(() => import('pouchdb-browser'))).default;
  } catch (error) {
    if (pauseMs > longestPauseMs) throw error;
  }
  await new Promise((resolve) => setTimeout(resolve, pauseMs));
  return loadLibrary(2 * pauseMs);
}

async function openPersistent(name: string): Promise<Database> {
  const Library = await loadLibrary();
  const database = await refusingBlobs(async () => {
    const opened: PersistentDatabase = new Library(name, { adapter: 'idb', auto_compaction: true });
    await withTimeLimit(answerOf(proveWritable(opened)), openingLimitMs);
    return opened;
  });
  // Stores of earlier versions hold all that was ever written, access tokens too.
  database.compact().catch(() => undefined); // The next start tries again.
  return database;
}

/**
 * The library tries whether the browser stores blobs. Private windows of Safari refuse that so late that it
 * waits for ever. There are none here, so the answer is no at once.
 */
async function refusingBlobs<T>(open: () => Promise<T>): Promise<T> {
  const { prototype } = IDBObjectStore;
  const { put } = prototype;
  prototype.put = function (...document) {
    if (document[0] instanceof Blob) throw new DOMException('No blobs here', 'DataCloneError');
    return put.apply(this, document);
  };
  try {
    return await open();
  } finally {
    prototype.put = put;
  }
}

/** A full disk lets a database open and then refuses to write. Local documents leave no trace. */
async function proveWritable(database: PersistentDatabase): Promise<void> {
  const { id, rev } = await database.put({ _id: `_local/proof-${Math.random()}` });
  await database.remove(id, rev);
}
