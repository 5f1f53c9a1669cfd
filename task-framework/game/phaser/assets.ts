import type { TaskAsset } from '#host-contract/task-actions';
import type { Size } from './fit';
import { showDrawnAt } from './sharpness';

/** One file, or pair of files, for the engine to load and keep under `id`. */
export interface EngineAsset extends Partial<Size> {
  id: string;
  type: string;
  url: string;
  /** Frame table of an atlas, markers of an audio sprite. */
  dataUrl?: string;
  /** Pixels of a picture per design pixel; 1 when left out. */
  scale?: number;
  /** A word that a test speaks. Other sounds only accompany what can be seen. */
  isSpoken?: boolean;
}

/** An entry of a task's list as the engine takes it. */
export const toEngineAsset = (
  { id, path, additionalPath, ...asset }: TaskAsset,
  urlOf: (path: string) => string,
): EngineAsset => ({
  ...asset,
  id: id ?? path,
  url: urlOf(path),
  dataUrl: additionalPath && urlOf(additionalPath),
});

type Queue = (load: Phaser.Loader.LoaderPlugin, asset: EngineAsset) => void;
type Store = (game: Phaser.Game) => { has(id: string): boolean };

interface Kind {
  queue: Queue;
  store: Store;
}

const textures: Store = ({ textures }) => ({ has: (id) => textures.exists(id) });
const cache =
  (name: 'audio' | 'binary' | 'json' | 'shader' | 'video' | 'xml'): Store =>
  (game) =>
    game.cache[name];

const atlas: Kind = {
  queue: (load, { id, url, dataUrl }) => load.atlas(id, url, dataUrl),
  store: textures,
};

const kinds = new Map<string, Kind>(
  Object.entries({
    atlas,
    atlasJSONHash: atlas,
    image: { queue: (load, { id, url }) => load.image(id, url), store: textures },
    svg: { queue: (load, { id, url }) => load.svg(id, url), store: textures },
    spritesheet: {
      queue: (load, { id, url, width = 0, height }) =>
        load.spritesheet(id, url, { frameWidth: width, frameHeight: height }),
      store: textures,
    },
    audio: { queue: (load, { id, url }) => load.audio(id, url), store: cache('audio') },
    audiosprite: {
      queue: (load, { id, url, dataUrl }) =>
        dataUrl ? load.audioSprite(id, dataUrl, url) : load.audio(id, url),
      store: cache('audio'),
    },
    binary: { queue: (load, { id, url }) => load.binary(id, url), store: cache('binary') },
    json: { queue: (load, { id, url }) => load.json(id, url), store: cache('json') },
    shader: { queue: (load, { id, url }) => load.glsl(id, url), store: cache('shader') },
    video: { queue: (load, { id, url }) => load.video(id, url), store: cache('video') },
    xml: { queue: (load, { id, url }) => load.xml(id, url), store: cache('xml') },
  } satisfies Record<string, Kind>),
);

export const isSound = ({ type }: EngineAsset) => type === 'audio' || type === 'audiosprite';

export const hasArrived = (game: Phaser.Game, { id, type }: EngineAsset) =>
  kinds.get(type)?.store(game).has(id) ?? true;

export interface LoadReports {
  /** From 0 to 1, after each file. */
  progress?(fraction: number): void;
  /** A file that didn't arrive or can't be read. Loading goes on without it. */
  fileFailed?(url: string): void;
}

/** Queues the assets of a scene that is about to load; entries of an unknown type are left out. */
export function queueAssets(
  { load, game }: Phaser.Scene,
  assets: readonly EngineAsset[],
  reports: LoadReports,
): void {
  const failed = new Set<string>();
  load.on('progress', (fraction: number) => reports.progress?.(fraction));
  load.on('loaderror', (file: Phaser.Loader.File) => {
    failed.add(file.key);
    reports.fileFailed?.(String(file.src));
  });
  // A broken picture, sound or document arrives all the same, without an error event.
  load.once('complete', () => {
    for (const asset of assets) {
      const { id, url, scale = 1 } = asset;
      if (!hasArrived(game, asset) && !failed.has(id)) reports.fileFailed?.(url);
      if (scale !== 1 && game.textures.exists(id)) showDrawnAt(scale, game.textures.get(id));
    }
    load.off('progress');
    load.off('loaderror');
  });

  for (const asset of assets) kinds.get(asset.type)?.queue(load, asset);
}
