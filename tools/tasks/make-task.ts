import { existsSync } from 'node:fs';
import { join, sep } from 'node:path';
import type { Texts } from '#task-framework/task-folder/texts';
import type { Studio } from '../sound/studio';
import { makeAsset, placeOf } from './asset-files';
import { bundleScript } from './bundle';
import { membersOfTask, missingThings, readDemands } from './code-demands';
import { Drawings } from './drawings';
import { type Files, encode } from './files';
import { readyFiles } from './ready-files';
import { standalonePage } from './standalone-page';
import { type Asset, type Description, type TaskFolder, describe } from './task-folder';
import { readTable, readTexts } from './texts';

export interface Workshop {
  studio: Studio;
  /** The code that makes pictures: what it made before needn't be made again. */
  pictureCode: string;
  isProduction: boolean;
  /** Its tasks load again by themselves when they have been built anew. */
  isWatched: boolean;
}

/** What a task comes to. */
export interface MadeTask {
  /** By their path in the task's folder of the site. */
  files: Files;
  texts: Texts;
}

/** Makes a task out of its folder. What its code asks for and the folder lacks is named in one error. */
export async function makeTask(task: TaskFolder, workshop: Workshop): Promise<MadeTask> {
  const [description, script] = await Promise.all([
    describe(task),
    bundleScript(join(task.folder, 'index.ts'), workshop),
  ]);
  const texts = await readTexts(task.folder, description.texts?.default);
  const assets = listAssets(description);
  const ready = await readyFiles(task, description);
  const sources = {
    ...workshop,
    ready,
    drawings: await Drawings.open(task.folder, description.art?.default),
    sounds: description.sounds?.default ?? {},
  };

  const faults: string[] = [];
  const making = assets.map((asset) =>
    makeAsset(asset, sources).catch((error: Error): Files => {
      faults.push(error.message);
      return new Map();
    }),
  );
  // Other threads draw and sound meanwhile.
  const own = script.sources.filter((path) => path.startsWith(task.folder + sep));
  const [demands, members] = await Promise.all([readDemands(own), membersOfTask(script.sources)]);
  const parts = [ready, ...(await Promise.all(making)), await sources.drawings.licences()];
  const files: Files = new Map(parts.flatMap((part) => [...part]));

  faults.push(...missingThings(demands, assets, texts['en'], files));
  if (!task.isSample) faults.push(...(await missingInApp(task)));
  for (const { id, type } of assets) {
    if (type === 'audio' && members.has(id)) {
      faults.push(`asset "${id}": the sound would replace the task's member of this name`);
    }
  }
  if (faults.length > 0) throw new Error(faults.join('\n'));

  const published: Files = new Map([
    ...Array.from(files, ([path, content]) => [`assets/${path}`, content] as const),
    ['js/Task.min.js', script.code],
    ...(script.map ? [['js/Task.min.js.map', script.map] as const] : []),
    ['index.html', encode(standalonePage(task.key))],
  ]);
  return { files: published, texts };
}

/** What the app's lists and instructions show of a task, in words when it isn't there. */
async function missingInApp({ key, folder }: TaskFolder): Promise<string[]> {
  const texts = await readTable(join(folder, 'app-texts.en.json'));
  const missingTexts = [`${key}_NAME`, `${key}_INSTRUCTIONS`].filter((name) => !texts[name]);
  return [
    ...missingTexts.map((name) => `app-texts.en.json lacks ${name}`),
    ...(existsSync(join(folder, 'icon.svg')) ? [] : ['there is no icon.svg']),
  ];
}

/** All assets whose files are made. Skins may share a file. */
function listAssets({ assets }: Description): Asset[] {
  if (!assets) return [];
  const { ASSETS, LATE_ASSETS = [], SHIPPED_SKINS } = assets;
  const lists = Array.isArray(ASSETS)
    ? [ASSETS]
    : Object.keys(ASSETS)
        .filter((skin) => SHIPPED_SKINS?.includes(skin) ?? true)
        .map((skin) => ASSETS[skin]);
  const byPlace = new Map(
    [...lists.flat(), ...LATE_ASSETS].map((asset) => [`${asset.id} ${placeOf(asset.path)}`, asset]),
  );
  return [...byPlace.values()];
}
