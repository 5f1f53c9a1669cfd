import type { Size } from './fit';

/** Designs up to this width look soft on today's screens: their canvas gets twice the pixels. */
const WIDEST_SMALL_DESIGN = 1024;

/** Canvas pixels per design pixel, for a canvas that takes `devicePixels` of the screen's width. */
export function enlargement(design: Size, devicePixels: number): number {
  return design.width <= WIDEST_SMALL_DESIGN && devicePixels > design.width ? 2 : 1;
}

/** Lets a scene go on in design pixels on an enlarged canvas. Presses: `worldX` and `worldY`. */
export function sharpenScene(scene: Phaser.Scene, factor: number): void {
  scene.cameras.main.setOrigin(0, 0).setZoom(factor);
  scene.events.on('addedtoscene', (added: Phaser.GameObjects.GameObject) => {
    if (added.type === 'Text') (added as Phaser.GameObjects.Text).setResolution(factor);
  });
}

/** The untrimmed size and the trimmed picture's place in it, which the engine's types leave out. */
interface TrimmedFrame {
  data: Record<'sourceSize' | 'spriteSourceSize', Record<string, number>>;
}

/** Shows a texture that was drawn `scale` times as large as it is meant at its own size. */
export function showDrawnAt(scale: number, texture: Phaser.Textures.Texture): void {
  for (const source of texture.source) source.resolution = scale;
  for (const frame of Object.values(texture.frames) as Phaser.Textures.Frame[]) {
    for (const side of ['x', 'y', 'width', 'height', 'halfWidth', 'halfHeight'] as const) {
      frame[side] /= scale;
    }
    frame.centerX /= scale;
    frame.centerY /= scale;
    const { sourceSize, spriteSourceSize } = (frame as unknown as TrimmedFrame).data;
    for (const box of [sourceSize, spriteSourceSize]) {
      for (const side of Object.keys(box)) box[side] /= scale;
    }
  }
}
