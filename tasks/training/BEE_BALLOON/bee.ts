/*
 * Shows the player's bee as a container with a coloured body and beating wings on top. It starts
 * hidden: `show` lets it grow, `hide` lets it shrink, and `changeColor` swaps the body alone. All
 * movement runs on the clock passed in.
 */
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Color } from './rules';

const SHOW_MS = 200;
/**
 * The middle picture comes twice, so the wings swing back instead of jumping from 3 to 1. At 15
 * pictures a second a full beat takes about 267 ms.
 */
const WINGS = ['bee_wings_1', 'bee_wings_2', 'bee_wings_3', 'bee_wings_2'];
const WINGS_PER_SECOND = 15;

/** The player's bee, seen from above. */
export class Bee {
  readonly sprite: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;

  constructor(
    scene: Phaser.Scene,
    private readonly clock: EngineClock,
    private color: Color,
  ) {
    this.picture = scene.add.image(0, 0, 'atlas', `bee_${color}`);
    const wings = scene.add.image(0, 0, 'atlas', WINGS[0]);
    const { width, height } = this.picture;
    // A container has no size of its own, so it takes that of the body.
    this.sprite = scene.add
      .container(0, 0, [this.picture, wings])
      .setSize(width, height)
      .setVisible(false);
    let beat = 0;
    clock.every(1000 / WINGS_PER_SECOND, () => wings.setFrame(WINGS[++beat % WINGS.length]));
  }

  show(): void {
    this.sprite.setVisible(true).setScale(0);
    this.clock.tween(this.sprite, { scale: 1 }, SHOW_MS);
  }

  /**
   * The scale returns to 1 only once the bee is invisible, or it would flash up at full size.
   * `then` runs last.
   */
  hide(then?: () => void): void {
    shrink(this.clock, this.sprite, () => {
      this.sprite.setVisible(false).setScale(1);
      then?.();
    });
  }

  changeColor(color: Color): void {
    if (color === this.color) return;
    this.color = color;
    this.picture.setFrame(`bee_${color}`);
    blink(this.clock, this.picture);
  }
}

/** So leaves a bee, be it the player's or one that stands for a life. */
export function shrink(clock: EngineClock, bee: { scale: number }, onEnd: () => void): void {
  clock.tween(bee, { scale: 0 }, SHOW_MS, { onEnd });
}

/** Draws a glance to a new colour. */
export function blink(
  clock: EngineClock,
  picture: Phaser.GameObjects.Image,
  onUpdate?: () => void,
): void {
  // Full alpha comes first: a blink that begins during another would otherwise take the faded
  // value as its start and return to that.
  clock.tween(picture.setAlpha(1), { alpha: 0.4 }, 200, { yoyo: true, onUpdate });
}
