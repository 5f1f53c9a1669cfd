// eslint-disable-next-line @typescript-eslint/triple-slash-reference -- brings the types to each task
/// <reference path="./style-sheets.d.ts" />
import type { TaskAsset } from '#host-contract/task-actions';

/**
 * How the build makes the file of an asset. The running task doesn't look at this.
 *
 * Pictures come from `art/<id>.svg` or from the drawings that `art/index.ts` exports, frames of an atlas or a sheet
 * from the folder `art/<id>/` or a record of drawings, sounds from the recipes in `sounds.ts`, XML from `levels.ts`.
 * What lies ready in `files/`, under the asset's own path, is taken as it is.
 */
export interface AssetSource {
  /** The name of the source, when it isn't the asset's id. */
  from?: string;
  /** Pixels for each unit of the drawing: 2 for boards of 1008 × 656. */
  scale?: number;
  /** At most 256 colours. It makes a PNG file a quarter as large, which counts when there are hundreds. */
  palette?: boolean;
  /** False keeps the empty margins of an atlas's frames. */
  trim?: boolean;
  /** Frames that are drawn side by side: their edge pixels are repeated, so that no gap shows. */
  tiled?: readonly string[];
  /** Frames that the code picks by a name it puts together. The build fails when one is missing. */
  frames?: readonly string[];
  /** Frames in a row of a "spritesheet"; without it all stand in one row. */
  columns?: number;
}

export type AssetDescription = Omit<TaskAsset, 'id'> & AssetSource;

/**
 * The files of a task by id: what the engine loads and what the build makes.
 * `assets.ts` exports ASSETS, one list or a record with a list for each skin, and LATE_ASSETS with the files
 * that the game loads in play.
 */
export function defineAssets<const Id extends string>(
  assets: Readonly<Record<Id, AssetDescription>>,
): (AssetDescription & { id: Id })[] {
  return Object.entries<AssetDescription>(assets).map(([id, asset]) => ({
    ...asset,
    id: id as Id,
  }));
}

/** Sounds by id, to be spread into `defineAssets`. A record names files that aren't called like their ids. */
export function sounds<const Id extends string>(
  files: readonly Id[] | Readonly<Record<Id, string>>,
  folder = '/assets/sound',
): Record<Id, AssetDescription> {
  const names = Array.isArray(files) ? files.map((id: Id) => [id, id]) : Object.entries(files);
  const assets = names.map(([id, file]) => [id, { type: 'audio', path: `${folder}/${file}.mp3` }]);
  return Object.fromEntries(assets) as Record<Id, AssetDescription>;
}
