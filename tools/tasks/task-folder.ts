import { existsSync } from 'node:fs';
import { readdir } from 'node:fs/promises';
import { basename, join, relative } from 'node:path';
import { build } from 'esbuild';
import { EngineKind, taskTable } from '../../app/core/model/task-table';
import type { Art } from '#task-framework/task-folder/art';
import type { AssetDescription } from '#task-framework/task-folder/assets';
import type { LevelFile, SettingsFile } from '#task-framework/task-folder/levels';
import type { Sounds } from '#task-framework/task-folder/sounds';
import type { Texts } from '#task-framework/task-folder/texts';
import { ROOT } from './places';

export type TaskKind = 'assessment' | 'training';

export interface TaskFolder {
  key: string;
  kind: TaskKind;
  folder: string;
  /** Made for tests only: it has no place in the app. */
  isSample: boolean;
}

/** All tasks that have code: those of the app, and the samples of the browser tests. */
export async function findTasks(): Promise<TaskFolder[]> {
  const inFolder = async (place: string) =>
    (await readdir(join(ROOT, place)))
      .map((name) => join(ROOT, place, name))
      .filter((folder) => existsSync(join(folder, 'index.ts')));

  const tasks: TaskFolder[] = [];
  for (const kind of ['assessment', 'training'] as const) {
    for (const folder of await inFolder(`tasks/${kind}`)) {
      tasks.push({ key: basename(folder), kind, folder, isSample: false });
    }
  }
  for (const folder of await inFolder('e2e')) {
    const key = basename(folder).toUpperCase().replaceAll('-', '_');
    tasks.push({ key, kind: 'training', folder, isSample: true });
  }
  return tasks;
}

/** The name of the engine that a task runs on. The app knows no samples. */
export const engineOf = (key: string): 'phaser' | 'playcanvas' =>
  key === 'SAMPLE_3D' || taskTable[key]?.engine === EngineKind.scene3D ? 'playcanvas' : 'phaser';

export type Asset = AssetDescription & { id: string };

/** What a task's folder says about its files. */
export interface Description {
  assets?: {
    ASSETS: Asset[] | Record<string, Asset[]>;
    LATE_ASSETS?: Asset[];
    /** The skins whose files are made; all when missing. */
    SHIPPED_SKINS?: string[];
  };
  levels?: {
    /** Says what is wrong with a table whose values all keep their rules, such as a board that can't be won. */
    checkLevels?: (table: LevelFile) => string[];
    [name: string]: unknown;
  };
  sounds?: { default: Sounds };
  art?: { default: Art };
  /** Those made from a table; others lie in `texts/*.json`. */
  texts?: { default: Texts };
}

const MODULES = {
  assets: 'assets',
  levels: 'levels',
  sounds: 'sounds',
  art: 'art/index',
  texts: 'texts/index',
};

/** Loads the modules that describe the task, always as they are now. */
export async function describe({ folder }: TaskFolder): Promise<Description> {
  const lines = Object.entries(MODULES)
    .filter(([, file]) => existsSync(join(folder, `${file}.ts`)))
    .map(([name, file]) => `export * as ${name} from './${file}';`);
  if (lines.length === 0) return {};

  const { outputFiles } = await build({
    stdin: { contents: lines.join('\n'), resolveDir: folder, sourcefile: 'description.ts' },
    bundle: true,
    format: 'esm',
    platform: 'node',
    write: false,
    logLevel: 'silent',
  });
  const script = Buffer.from(outputFiles[0].contents).toString('base64');
  return (await import(`data:text/javascript;base64,${script}`)) as Description;
}

export const isTable = (value: unknown): value is LevelFile | SettingsFile =>
  typeof value === 'object' &&
  value !== null &&
  'kind' in value &&
  (value.kind === 'levels' || value.kind === 'settings');

export const nameOf = ({ folder }: TaskFolder) => relative(ROOT, folder);
