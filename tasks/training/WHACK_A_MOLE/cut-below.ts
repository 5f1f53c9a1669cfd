/** Hides what of a picture lies below a height of its parent: the ground or a window's edge. */
export function cutBelow(picture: Phaser.GameObjects.Image, y: number): void {
  const { width, height, originY } = picture;
  const top = picture.y - originY * height;
  picture.setCrop(0, 0, width, Math.max(0, y - top));
}
