import { existsSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { taskWithKey } from '../../app/core/model/catalogue';
import { contentHash, filesUnder } from '../site/files';
import { type Files, encode, hashOf, readIfThere, syncFolder, writeWhole } from './files';
import type { Workshop } from './make-task';
import { ROOT, STAMPS, archivesFolder, siteFolder } from './places';
import { type TaskFolder, engineOf } from './task-folder';
import { writeTar } from './tar';

export interface Edition extends Workshop {
  /** Changes with everything that goes into all tasks alike. */
  commonHash: string;
  /** The framework's branch, commit and date. */
  frameworkCommit: string;
}

/** Builds a task into the site, unless nothing of it has changed. */
export async function publishTask(task: TaskFolder, edition: Edition): Promise<'built' | 'same'> {
  const { key, kind, folder } = task;
  const site = siteFolder(edition.isProduction);
  const place = join(site, 'assets/tasks', kind, key);
  // What its page and phones need to know of it stands in the table of tasks.
  const row = [engineOf(key), taskWithKey(key)?.files ?? ''];
  const stamp = hashOf(edition.commonHash, ...row, hashOfSources(folder));
  const stampFile = join(STAMPS, edition.isProduction ? 'production' : 'development', key);
  const isSame = (await readIfThere(stampFile))?.toString() === stamp;
  if (isSame && existsSync(place)) return 'same';

  // What is up to date doesn't wait for the compiler to load.
  const { makeTask } = await import('./make-task');
  const { files, texts } = await makeTask(task, edition);
  const builtAt = new Date();
  files.set('libCommitHash', encode(edition.frameworkCommit));
  files.set('timestamp.txt', encode(`${builtAt.getTime()}|${stamp.slice(0, 8)}`));
  // Until all is written, nothing counts as built.
  await rm(stampFile, { force: true });
  await syncFolder(place, files);
  await publishForPhones(task, files, edition, builtAt);
  for (const [language, table] of Object.entries(texts)) {
    const file = join(site, 'assets/i18n', language, kind, `${key}.json`);
    await writeWhole(file, JSON.stringify(table));
  }
  await writeWhole(stampFile, stamp);
  return 'built';
}

/** Of some tasks phones carry only the scripts, and download an archive with the rest. */
async function publishForPhones(
  { key, kind }: TaskFolder,
  files: Files,
  { isProduction }: Edition,
  builtAt: Date,
) {
  if (taskWithKey(key)?.files !== 'scripts') return;

  const isScript = (path: string) => path.startsWith('js/');
  const scripts = [...files].filter(([path]) => isScript(path));
  const others = [...files].filter(([path]) => !isScript(path) && path !== 'index.html');
  const folder = join(siteFolder(isProduction), 'assets/tasksCode', kind, key);
  const archive = join(archivesFolder(isProduction), kind, `${key}.tar`);
  await syncFolder(folder, new Map(scripts));
  await writeWhole(archive, writeTar(new Map(others), builtAt));
}

const COMMON_SOURCES = [
  '.browserslistrc',
  'host-contract',
  'package-lock.json',
  'task-framework',
  'tools/sound',
  'tools/tasks',
];

export const hashOfCommonSources = () =>
  hashOf(...COMMON_SOURCES.map((path) => hashOfSources(join(ROOT, path))));

const hashOfSources = (path: string) =>
  contentHash(filesUnder(path).filter((file) => !file.endsWith('.test.ts')));
