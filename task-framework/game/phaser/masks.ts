type Maskable = Phaser.GameObjects.Image | Phaser.GameObjects.Sprite | Phaser.GameObjects.Container;

/**
 * Shows `target` only where `shape` is painted, and returns what takes the mask off again.
 * A mask costs a pass over the whole canvas at every frame: use one or two at a time.
 */
export function maskBy(target: Maskable, shape: Phaser.GameObjects.Graphics): () => void {
  if (target.scene.renderer.type !== Phaser.WEBGL) {
    target.setMask(shape.createGeometryMask());
    return () => target.clearMask(true);
  }
  const filters = target.enableFilters().filters?.external;
  const mask = filters?.addMask(shape);
  return () => {
    if (mask) filters?.remove(mask);
  };
}
