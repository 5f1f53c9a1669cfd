import type { Database, StoredDocument } from './document-store';

const opened = new Map<string, Database>();

/**
 * Takes the place of the device's database where there is no room for one, and ends with the page. Until then the same
 * name leads to the same documents, as on a disk.
 */
export function openInMemory(name: string): Database {
  const database = opened.get(name) ?? new MemoryDatabase();
  opened.set(name, database);
  return database;
}

class MemoryDatabase implements Database {
  private readonly documents = new Map<string, StoredDocument>();
  private writes = 0;

  async put(document: StoredDocument): Promise<{ rev: string }> {
    this.checkRevision(document._id, document._rev);
    const rev = String(++this.writes);
    this.documents.set(document._id, { ...document, _rev: rev });
    return { rev };
  }

  async remove(id: string, rev: string): Promise<void> {
    this.checkRevision(id, rev);
    this.documents.delete(id);
  }

  async allDocs<T>({ startkey, endkey }: { startkey: string; endkey: string }) {
    const ids = [...this.documents.keys()].filter((id) => id >= startkey && id <= endkey).sort();
    return { rows: ids.map((id) => ({ doc: structuredClone(this.documents.get(id)) as T })) };
  }

  /** Nobody may overwrite what they haven't read. */
  private checkRevision(id: string, rev: string | undefined): void {
    if (this.documents.get(id)?._rev === rev) return;
    throw Object.assign(new Error(`${id} has changed meanwhile`), { status: 409 });
  }
}
