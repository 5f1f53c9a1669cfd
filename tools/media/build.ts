// Builds the media of relaxation items into the site: npx tsx tools/media/build.ts [ITEM…] [--production]
// Without items it builds all of them.
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import type { Exercise, Place, RelaxationItem } from '../../relaxation/item';
import { buildAllOf } from '../reported-builds';
import { contentHash } from '../site/files';
import { iconFiles } from '../site/icons';
import { isDownloaded } from '../site/phone-package';
import { Studio } from '../sound/studio';
import { type Files, cached, syncFolder, writeWhole } from '../tasks/files';
import { ROOT, archivesFolder, siteFolder } from '../tasks/places';
import { writeTar } from '../tasks/tar';
import { type ItemFolder, describeItem, findItems } from './items';
import { scenePictures } from './pictures';
import { posterFile, videoFile } from './video';

const { values: options, positionals: keys } = parseArgs({
  allowPositionals: true,
  options: { production: { type: 'boolean', default: false } },
});

/** What the frames of a video follow from, besides the exercise. */
const videoCode = contentHash(
  [
    ...['breathing-frame.ts', 'paint-video.ts', 'video.ts'].map((file) => `tools/media/${file}`),
    ...['BREATHING/nostril-leaves.ts', 'drawing/shapes.ts'].map((file) => `relaxation/${file}`),
  ].map((file) => join(ROOT, file)),
);

async function placeFiles(place: Place, studio: Studio): Promise<Files> {
  const { sound } = place;
  const render = () => studio.render({ recipe: sound, format: 'mp3' });
  const key = [studio.code, JSON.stringify(sound), 'mp3'];
  const [pictures, file] = await Promise.all([scenePictures(place), cached(key, render)]);
  return new Map([...pictures, ['Sound.mp3', file]]);
}

/** One after the other: each video keeps three cores busy. */
async function exerciseFiles(exercise: Exercise): Promise<Files> {
  const key = [videoCode, JSON.stringify(exercise)];
  const files: Files = new Map();
  for (const format of ['Landscape', 'Portrait'] as const) {
    const [video, poster] = [`${format}.mp4`, `${format}.png`];
    files.set(video, await cached([...key, video], () => videoFile(exercise, format)));
    files.set(poster, await cached([...key, poster], () => posterFile(exercise, format)));
  }
  return files;
}

async function mediaOf(item: RelaxationItem, studio: Studio): Promise<Files> {
  if (item.place) return placeFiles(item.place, studio);
  if (item.exercise) return exerciseFiles(item.exercise);
  return new Map();
}

async function publishItem(folder: ItemFolder, studio: Studio) {
  const { section, key } = folder;
  const item = await describeItem(folder);
  const media = await mediaOf(item, studio);
  const place = join(siteFolder(options.production), 'assets/spa', section, key);
  await syncFolder(place, new Map([...(await iconFiles(item.icon)), ...media]));
  if (isDownloaded(key)) {
    // Without the time of the build, equal media make an equal archive.
    const archive = writeTar(media, new Date(0));
    await writeWhole(
      join(archivesFolder(options.production), 'spa', section, `${key}.tar`),
      archive,
    );
  }
}

const items = findItems();
const unknown = keys.filter((key) => !items.some((item) => item.key === key));
if (unknown.length > 0) {
  console.error(`There is no relaxation item ${unknown.join(', ')}`);
  process.exitCode = 1;
} else {
  const studio = await Studio.open();
  const wanted = items.filter(({ key }) => keys.length === 0 || keys.includes(key));
  const isDone = await buildAllOf(
    wanted.map((item) => ({ name: item.key, build: () => publishItem(item, studio) })),
  );
  await studio.close();
  if (!isDone) process.exitCode = 1;
}
