/**
 * Makes a picture of a frame at the size at which it shows, and answers its key: without a graphics card the engine
 * would scale it anew all the time.
 */
export function pictureAtSize(scene: Phaser.Scene, frame: string, scale: number): string {
  const key = `${frame} x${scale}`;
  const { textures } = scene;
  if (textures.exists(key)) return key;

  const image = scene.make.image({ key: 'atlas', frame }, false).setOrigin(0).setScale(scale);
  const size = [Math.ceil(image.displayWidth), Math.ceil(image.displayHeight)] as const;
  const picture = textures.addDynamicTexture(key, ...size)!;
  // First, since it empties the picture.
  picture.setFilter(Phaser.Textures.FilterMode.NEAREST);
  picture.draw(image).render();
  image.destroy();
  return key;
}
