import { cubic } from '#task-framework/core/easings';
import { randomFraction } from '#task-framework/core/random';
import { fieldIn } from './field';
import type { Game } from './game';

const COUNT = 10;
const PASS_STEPS = 50;
const RISE_CHANCE = 0.3;

/** They rise among the jellyfish, and nobody has to choose them. */
export class Bubbles {
  private readonly detailGroup: Phaser.GameObjects.Container;
  private readonly resting = new Set<Phaser.GameObjects.Image>();

  constructor(private readonly task: Game) {
    this.detailGroup = task.scene.add.container();
  }

  reset(areThere: boolean): void {
    this.detailGroup.removeAll(true);
    this.resting.clear();
    if (!areThere) return;
    for (let i = 0; i < COUNT; i++) {
      const bubble = this.task.scene.make
        .image({ key: 'bubble' }, false)
        .setOrigin(0, 0)
        .setScale(0.25 + randomFraction())
        .setAlpha(0);
      this.detailGroup.add(bubble);
      this.resting.add(bubble);
    }
  }

  step(steps: number): void {
    if (steps % PASS_STEPS !== 0) return;
    for (const bubble of this.resting) if (randomFraction() < RISE_CHANCE) this.rise(bubble);
  }

  private rise(bubble: Phaser.GameObjects.Image): void {
    const { trial, game } = this.task;
    const { width, height } = fieldIn(game!.world);
    const ms = 1000 + 1000 * randomFraction();
    this.resting.delete(bubble);
    bubble.setPosition(50 + (width - 100) * randomFraction(), height - bubble.displayHeight);
    trial.tween(bubble, { alpha: 1 }, ms / 4, { delay: ms / 3 });
    trial.tween(bubble, { y: 0 }, ms, {
      ease: cubic.in,
      onEnd: () => {
        bubble.setAlpha(0);
        this.resting.add(bubble);
      },
    });
  }
}
