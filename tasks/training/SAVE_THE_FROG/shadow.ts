import type { Climb } from './climb';
import { FROG_DATA, MIDDLE } from './constants';

const { scale } = FROG_DATA;
const WIDEST = 0.5 * scale;
const NARROWEST = 0.35 * scale;
const ALPHA = 0.6;
/** The height at which the shadow is gone. */
const HIGHEST = 120;

/** The frog's shadow on one of the things below it. It shows where the frog would land. */
export class FrogShadow {
  private readonly image: Phaser.GameObjects.Image;

  constructor(scene: Phaser.Scene) {
    this.image = scene.add.image(MIDDLE, 0, 'sombra').setVisible(false);
  }

  setDepth(depth: number): void {
    this.image.setDepth(depth);
  }

  /** Lies on a surface that reaches from `left` to `right`, or nowhere without a climb. */
  fall(climb: Climb | undefined, y: number, left = -Infinity, right = Infinity): void {
    const { image } = this;
    const height = climb && climb.phase !== 'knocked' ? y - climb.feet : -Infinity;
    const part = 1 - Math.max(0, height) / HIGHEST;
    const isShown = height > -2 && part > 0;
    image.setVisible(isShown);
    if (!isShown) return;
    const scaleX = Math.max(NARROWEST, part * WIDEST);
    image
      .setPosition(MIDDLE, y)
      .setScale(scaleX, WIDEST)
      .setAlpha(ALPHA * part);
    const at = (x: number) =>
      Math.min(image.width, Math.max(0, (x - MIDDLE) / scaleX + image.width / 2));
    image.setCrop(at(left), 0, Math.max(0, at(right) - at(left)), image.height);
  }

  destroy(): void {
    this.image.destroy();
  }
}
