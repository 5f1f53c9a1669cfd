/*
 * Turns one asset declaration into the files it needs, as a map from place to bytes. Files that
 * lie ready win; otherwise the type decides whether drawings are rasterized or packed, or a sound
 * is rendered. The costly results go through `cached`, under keys made of the rendering code, the
 * options and the source content. Any failure on the way is rethrown with the asset's id.
 */
import { withLanguage } from '#task-framework/core/asset-url';
import type {
  SoundRecipe,
  Sounds,
  SpokenLanguage,
  SpokenWord,
} from '#task-framework/task-folder/sounds';
import type { Studio } from '../sound/studio';
import { type Atlas, packAtlas, packGrid } from './atlas';
import type { Drawings } from './drawings';
import { type Files, cached, encode, hashOf } from './files';
import { pictureFile } from './pictures';
import type { Asset } from './task-folder';

export interface Sources {
  /** Files that lie ready, and those made from level tables. */
  ready: Files;
  drawings: Drawings;
  sounds: Sounds;
  studio: Studio;
  pictureCode: string;
}

/** Where a file lies below `assets/`, whichever way its path is written. */
export const placeOf = (path: string) => path.replace(/^\//, '').replace(/^assets\//, '');

/** Makes the files of one asset. A missing source fails with the name of the asset. */
export async function makeAsset(asset: Asset, sources: Sources): Promise<Files> {
  try {
    // The `await` matters: without it a rejection would pass this `catch`, and the message would
    // lack the asset's id.
    return await make(asset, sources);
  } catch (error) {
    throw new Error(`asset "${asset.id}": ${(error as Error).message}`);
  }
}

async function make(asset: Asset, sources: Sources): Promise<Files> {
  const { ready, drawings, sounds, studio, pictureCode } = sources;
  const { type, from = asset.id } = asset;
  const place = placeOf(asset.path);
  const paths = [place, ...(asset.additionalPath ? [placeOf(asset.additionalPath)] : [])];
  // An empty map means there is nothing to make. If only one of an atlas's two files lies ready,
  // both are still made.
  if (paths.every((path) => ready.has(path))) return new Map();

  const { scale, palette, trim, tiled, columns, width, height } = asset;
  // Part of the cache keys below, so an option that changes the output of a picture has to be
  // listed here.
  const options = JSON.stringify({ place, scale, palette, trim, tiled, columns, width, height });
  switch (type) {
    case 'image':
    case 'svg': {
      const svg = await drawings.picture(from);
      // An SVG is passed on as text, without rasterizing or caching; scale and the other options
      // have no effect on it.
      if (place.endsWith('.svg')) return new Map([[place, encode(svg)]]);
      const file = await cached([pictureCode, options, svg], () => pictureFile(svg, place, asset));
      return new Map([[place, file]]);
    }
    case 'atlas':
    case 'atlasJSONHash': {
      if (paths.length < 2) throw new Error('its frame table needs an additionalPath');
      const frames = await drawings.frames(from);
      const missing = (asset.frames ?? []).filter((name) => !frames.has(name));
      if (missing.length > 0) throw new Error(`there is no drawing of ${missing.join(', ')}`);

      // The hash covers names and drawings in their order, so a renamed or moved frame also gives
      // a new key.
      const recipe = [pictureCode, options, hashOf(...[...frames].flat())];
      let atlas: Promise<Atlas> | undefined;
      // Picture and table are cached apart but come from one packing. The first miss starts it, a
      // second miss awaits the same promise, and if both are cached nothing is packed.
      const pack = () => (atlas ??= packAtlas(frames, place, asset));
      return new Map([
        [paths[0], await cached([...recipe, 'picture'], async () => (await pack()).picture)],
        [paths[1], await cached([...recipe, 'table'], async () => encode((await pack()).table))],
      ]);
    }
    case 'spritesheet': {
      if (!width || !height) throw new Error('it needs the width and height of a frame');
      const frames = await drawings.frames(from);
      const recipe = [pictureCode, options, hashOf(...[...frames].flat())];
      const file = await cached(recipe, () => packGrid(frames, place, { width, height }, asset));
      return new Map([[place, file]]);
    }
    case 'audio': {
      const sound = sounds[from];
      if (!sound) throw new Error(`sounds.ts has no "${from}"`);
      // Anything but .wav counts as mp3 at first, so "pop.ogg" is caught by the next check.
      const format = place.endsWith('.wav') ? 'wav' : 'mp3';
      if (!place.endsWith(`.${format}`)) throw new Error(`${place} must end in .mp3 or .wav`);
      const files = recipesByPlace(place, sound).map(async ([path, recipe]) => {
        // The renderer's whole code is in the key: a change to it renders every sound anew.
        const key = [studio.code, JSON.stringify(recipe), format];
        return [path, await cached(key, () => studio.render({ recipe, format }))] as const;
      });
      return new Map(await Promise.all(files));
    }
    case 'xml':
      throw new Error(`levels.ts has no table for ${place}, and there is no files/${place}`);
    default:
      throw new Error(`there is no files/${place}`);
  }
}

/** A spoken word has a file for each language, any other sound has one. */
function recipesByPlace(
  place: string,
  sound: SoundRecipe | SpokenWord,
): [place: string, recipe: SoundRecipe][] {
  const isSpoken = 'spoken' in sound;
  const isByLanguage = withLanguage(place) !== place;
  // Fails both ways: a spoken word without "{lang}" would write all its languages to one path, and
  // an effect with it has no language to fill in.
  if (isSpoken !== isByLanguage) {
    throw new Error(`${place}: paths of spoken words hold "{lang}", those of other sounds don't`);
  }
  if (!isSpoken) return [[place, sound]];
  const languages = Object.keys(sound.spoken) as SpokenLanguage[];
  return languages.map((language) => [
    withLanguage(place, language),
    { word: sound.spoken[language], language },
  ]);
}
