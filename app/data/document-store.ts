import type PouchDb from 'pouchdb-browser';
import { importAgain } from '../core/import-again';
import { afterRunningFor, withTimeLimit } from '../core/time-limit';

export interface StoredDocument {
  _id: string;
  _rev?: string;
}

type Database = PouchDB.Database<object>;

/** Some browsers never answer a request to open a database, and none what was under way when the disk got full. */
const answerLimitMs = 10_000;

/** Between two attempts to load the library's script. */
const longestPauseMs = 2000;

/** The document database of this device: the only file that knows the library behind it. */
export class DocumentStore {
  /** True when the device gives no room: everything is gone with the page. */
  isInMemory = false;

  private database?: Promise<Database>;
  /** Ends the wait for an answer, one for each operation under way. */
  private readonly underWay = new Set<(reason: Error) => void>();

  constructor(private readonly name = 'quorvane') {}

  /**
   * Ends in a usable store, whatever the device says, and fails only without the library's script. Every
   * operation does it by itself.
   */
  async open(): Promise<void> {
    await this.opened();
  }

  async get<T extends StoredDocument>(id: string): Promise<T | undefined> {
    try {
      return await this.run((database) => database.get<T>(id));
    } catch (error) {
      if (isMissing(error)) return undefined;
      throw error;
    }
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
      return await this.answerOf(operation(database));
    } catch (error) {
      if (this.isInMemory || !isConnectionClosed(error)) throw error;
    }

    // Phones close the connection while the app sleeps.
    if (this.database === opened) {
      const closed = database.close().catch(() => undefined); // Closed already by a failed attempt.
      const reopened = closed.then(() => this.openPersistent());
      reopened.catch(() => (this.database = opened)); // The next operation tries again.
      this.database = reopened;
    }
    return this.answerOf(operation(await this.opened()));
  }

  /**
   * As long as nothing has failed, an answer may take its time: a write that was given up but done all the same
   * would send a result twice.
   */
  private answerOf<T>(operation: Promise<T>): Promise<T> {
    return new Promise<T>((resolve, reject) => {
      this.underWay.add(reject);
      const fail = async (error: unknown) => {
        if (!isMissing(error) && !isConflict(error)) await this.limitOthers();
        reject(error);
      };
      void operation.then(resolve, fail).finally(() => this.underWay.delete(reject));
    });
  }

  /** A full disk closes the connection, and what is under way then may never be answered. */
  private async limitOthers(): Promise<void> {
    // The library hears of it just after its error: what begins until then is lost, too.
    await new Promise((resolve) => setTimeout(resolve));
    const others = [...this.underWay];
    afterRunningFor(answerLimitMs, () =>
      others.forEach((giveUp) => giveUp(new Error('No answer'))),
    );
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
      return await this.openPersistent();
    } catch (error) {
      console.warn('No room for documents on this device, keeping them in memory:', error);
      const database = await openInMemory(this.name);
      this.isInMemory = true;
      return database;
    }
  }

  private async openPersistent(): Promise<Database> {
    const Library = await loadLibrary();
    const database = await refusingBlobs(async () => {
      const opened: Database = new Library(this.name, { adapter: 'idb', auto_compaction: true });
      await withTimeLimit(this.answerOf(proveWritable(opened)), answerLimitMs);
      return opened;
    });
    // Stores of earlier versions hold all that was ever written, access tokens too.
    this.answerOf(database.compact()).catch(() => undefined); // The next start tries again.
    return database;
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
async function proveWritable(database: Database): Promise<void> {
  const { id, rev } = await database.put({ _id: `_local/proof-${Math.random()}` });
  await database.remove(id, rev);
}

async function openInMemory(name: string): Promise<Database> {
  const Library = await loadLibrary();
  Object.assign(globalThis, { PouchDB: Library }); // The adapter registers itself there.
  await importAgain(() => import('pouchdb/dist/pouchdb.memory.js'));
  return new Library(name, { adapter: 'memory' });
}
