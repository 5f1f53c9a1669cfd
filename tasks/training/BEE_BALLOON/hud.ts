import type { Place } from '#task-framework/game/phaser/fit';
import { blink, shrink } from './bee';
import type { Game } from './game';
import { type Color, DEFAULT_COLOR } from './rules';

/** Above and below the places of the holder. */
const GAP = 22;

/** The lives that are left, as bees in a holder. */
export class Hud {
  remainingLives = 0;
  readonly sprite: Phaser.GameObjects.Image;
  private beeColor!: Color;
  /** The first one at the bottom. */
  private bees: Phaser.GameObjects.Image[] = [];
  private readonly group: Phaser.GameObjects.Container;

  constructor(private readonly task: Game) {
    const { add } = task.scene;
    this.sprite = add.image(0, 0, 'atlas').setOrigin(0, 1);
    this.group = add.container(0, 0, this.sprite);
  }

  init(lives: number): void {
    const { group, sprite, task } = this;
    for (const bee of this.bees) bee.destroy();
    this.remainingLives = lives;
    this.beeColor = DEFAULT_COLOR;
    const { width, height } = sprite.setFrame(`life_holder_${lives}`);
    const place = (height - 2 * GAP) / lives;
    this.bees = Array.from({ length: lives }, (_, i) =>
      task.scene.add.image(width / 2, -GAP - place * (i + 0.5), 'atlas', `life_${DEFAULT_COLOR}`),
    );
    group.add(this.bees);
  }

  /** Puts its lower left corner there. */
  standAt(x: number, y: number): void {
    this.turn(0).setPosition(x, y).setScale(1);
  }

  /** Lays it on its side, as large as there is room. The bees look up all the same. */
  layAcross({ x, y, width, height }: Place): void {
    const { sprite } = this;
    const scale = height / sprite.width;
    this.turn(90)
      .setPosition(x + (width - scale * sprite.height) / 2, y)
      .setScale(scale);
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

  private turn(angle: number): Phaser.GameObjects.Container {
    for (const bee of this.bees) bee.setAngle(-angle);
    return this.group.setAngle(angle);
  }
}
