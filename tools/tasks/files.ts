import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { filesUnder } from '../site/files';
import { CACHE } from './places';

/** Files by their path below a folder, parted by "/". */
export type Files = Map<string, Uint8Array>;

export const encode = (text: string): Uint8Array => Buffer.from(text);

export async function readIfThere(path: string): Promise<Buffer | undefined> {
  try {
    return await readFile(path);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return undefined;
    throw error;
  }
}

/** The paths of all files below a folder, parted by "/"; none when the folder isn't there. */
export const filesBelow = (folder: string): string[] =>
  filesUnder(folder).map((file) => file.slice(folder.length + 1));

/** Writes a file in one step, so that nobody finds half of it, nor another process its draft. */
export async function writeWhole(path: string, content: Uint8Array | string) {
  const draft = join(CACHE, randomUUID());
  await Promise.all([dirname(path), CACHE].map((folder) => mkdir(folder, { recursive: true })));
  await writeFile(draft, content);
  await replace(path, draft);
}

/** Windows refuses it while somebody has the old file open: the server, another build, a virus scanner. */
async function replace(path: string, draft: string, triesLeft = 50): Promise<void> {
  try {
    await rename(draft, path);
  } catch (error) {
    if (process.platform !== 'win32' || triesLeft === 0) throw error;
    await wait(100);
    await replace(path, draft, triesLeft - 1);
  }
}

/** Makes a folder hold exactly these files. What is the same already stays untouched. */
export async function syncFolder(folder: string, files: Files) {
  const old = filesBelow(folder);
  await Promise.all([
    ...old
      .filter((path) => !files.has(path))
      .map((path) => rm(join(folder, path), { force: true })),
    ...Array.from(files, async ([path, content]) => {
      const target = join(folder, path);
      if ((await readIfThere(target))?.equals(content)) return;
      await writeWhole(target, content);
    }),
  ]);
}

export function hashOf(...parts: (string | Uint8Array)[]): string {
  const hash = createHash('sha256');
  for (const part of parts) hash.update(part).update('\0');
  return hash.digest('hex').slice(0, 32);
}

/** Files that are being made. Tasks that are built side by side have many sounds in common. */
const inMaking = new Map<string, Promise<Uint8Array>>();

/** A file that is made once for all that goes into it, given as `parts`. */
export async function cached(
  parts: (string | Uint8Array)[],
  make: () => Promise<Uint8Array>,
): Promise<Uint8Array> {
  const path = join(CACHE, hashOf(...parts));
  const kept = await readIfThere(path);
  if (kept) return kept;

  const makeAndKeep = async () => {
    const made = await make();
    await writeWhole(path, made);
    return made;
  };
  const file = inMaking.get(path) ?? makeAndKeep().finally(() => inMaking.delete(path));
  inMaking.set(path, file);
  return file;
}
