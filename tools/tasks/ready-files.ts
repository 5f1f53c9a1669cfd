import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type Files, encode, filesBelow } from './files';
import { writeLevelFile } from './level-files';
import { ROOT } from './places';
import { type Description, type TaskFolder, isTable } from './task-folder';

/** Games load this font by themselves, under a name of their own. It holds the letters of Lato. */
const GAME_FONT = {
  place: 'fonts/Roboto-Regular.ttf',
  source: 'node_modules/@fontsource/lato/files/lato-latin-400-normal.woff2',
};

/** The files below `assets/` that need no drawing and no sound. What lies in the task's `files/` goes first. */
export async function readyFiles(task: TaskFolder, description: Description): Promise<Files> {
  const files: Files = new Map([
    [GAME_FONT.place, await readFile(join(ROOT, GAME_FONT.source))],
    ...levelFiles(description),
    ...skinFiles(task, description),
  ]);
  const folder = join(task.folder, 'files');
  for (const path of filesBelow(folder)) files.set(path, await readFile(join(folder, path)));
  return files;
}

function levelFiles({ levels = {} }: Description): Files {
  const files: Files = new Map();
  for (const [name, table] of Object.entries(levels)) {
    if (!isTable(table)) continue;
    try {
      files.set(table.file ?? `xml/${name}.xml`, encode(writeLevelFile(table)));
      const faults = (table.kind === 'levels' && levels.checkLevels?.(table)) || [];
      if (faults.length > 0) throw new Error(faults.join('\n'));
    } catch (error) {
      throw new Error(`levels.ts, ${name}: ${(error as Error).message}`);
    }
  }
  return files;
}

/** The framework asks for the settings of every skin but the usual one. Most skins have none. */
function skinFiles({ kind }: TaskFolder, { assets }: Description): Files {
  const lists = assets?.ASSETS ?? [];
  const skins = Array.isArray(lists) ? [] : Object.keys(lists);
  if (kind === 'assessment') skins.push('essential');
  return new Map(
    skins
      .filter((skin) => skin !== 'kids')
      .map((skin) => [`skins/${skin}/config.json`, encode('{}')]),
  );
}
