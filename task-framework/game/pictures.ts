import { showDrawnAt } from './phaser/sharpness';

/**
 * Loads a picture while the game runs, and answers the key of its texture. `scale` is the number of
 * its pixels per design pixel. Fails with the picture's address when it doesn't arrive or can't be read.
 */
export function loadPicture(
  scene: Phaser.Scene,
  url: string,
  { key = url, scale = 1 }: { key?: string; scale?: number } = {},
): Promise<string> {
  const { load, textures } = scene;
  if (textures.exists(key)) return Promise.resolve(key);

  return new Promise((resolve, reject) => {
    const arrived = `addtexture-${key}`;
    const onArrival = () => {
      load.off('complete', onComplete);
      if (scale !== 1) showDrawnAt(scale, textures.get(key));
      resolve(key);
    };
    // A broken picture has no event of its own: it is missing when all others are there.
    const onComplete = () => {
      textures.off(arrived, onArrival);
      reject(new Error(`Picture ${url} could not be loaded`));
    };
    textures.once(arrived, onArrival);
    load.once('complete', onComplete);
    load.image(key, url);
    load.start();
    // Beside other pictures it would wait for the next frame, which a paused game doesn't have.
    load.update();
  });
}

/** Takes the pictures of a folder out of memory, but for some: also those that came too late to be shown. */
export function dropOtherPictures(
  { textures }: Phaser.Scene,
  folder: string,
  kept: readonly string[],
): void {
  for (const key of textures.getTextureKeys()) {
    if (key.startsWith(folder) && !kept.includes(key)) textures.remove(key);
  }
}
