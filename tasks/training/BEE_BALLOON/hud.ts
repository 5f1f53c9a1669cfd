import { blink, shrink } from './bee';
import type { Game } from './game';
import { type Color, DEFAULT_COLOR } from './rules';

/** Above and below the places of the holder. */
const GAP = 22;

/** The lives that are left, as bees in a holder. */
export class Hud {
  remainingLives = 0;
  sprite!: Phaser.GameObjects.Image;
  private beeColor!: Color;
  /** The first one at the bottom. */
  private bees: Phaser.GameObjects.Image[] = [];
  /** Lies in the lower left corner of what the page shows. */
  private readonly group: Phaser.GameObjects.Container;

  constructor(private readonly task: Game) {
    this.group = task.scene.add.container();
  }

  init(lives: number): void {
    const { group } = this;
    const { scene } = this.task;
    group.removeAll(true);
    this.remainingLives = lives;
    this.beeColor = DEFAULT_COLOR;
    this.sprite = scene.add.image(0, 0, 'atlas', `life_holder_${lives}`).setOrigin(0, 1);
    const { width, height } = this.sprite;
    const place = (height - 2 * GAP) / lives;
    this.bees = Array.from({ length: lives }, (_, i) =>
      scene.add.image(width / 2, -GAP - place * (i + 0.5), 'atlas', `life_${DEFAULT_COLOR}`),
    );
    group.add([this.sprite, ...this.bees]);
  }

  place(x: number, y: number): void {
    this.group.setPosition(x, y);
  }

  changeBeeColor(color: Color): void {
    if (color === this.beeColor) return;
    this.beeColor = color;
    for (const bee of this.bees) blink(this.task.engineClock, bee.setFrame(`life_${color}`));
  }

  /** A tutorial goes on without any. */
  removeLife(): void {
    this.remainingLives--;
    const bee = this.bees.pop();
    if (bee) shrink(this.task.engineClock, bee, () => bee.destroy());
  }
}
