import { back } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { getSpriteName } from './ball';
import type { Layout } from './layout';

/** Pixels of the shelf's picture. */
const FIRST_PLACE = 61.5;
const PLACE = 100;
const MOVE_MS = 220;

/** The balls in reserve on their shelf. */
export class BreakoutLivesHud {
  private readonly group: Phaser.GameObjects.Container;
  private readonly sprite: Phaser.GameObjects.Image;
  /** From the lowest place up, or from the left. */
  private readonly balls: Phaser.GameObjects.Image[];
  private shown: number;

  constructor(
    parent: Phaser.GameObjects.Container,
    private readonly clock: EngineClock,
    baseLives: number,
  ) {
    const { add } = parent.scene;
    this.sprite = add.image(0, 0, 'atlas').setOrigin(0, 1);
    this.balls = Array.from({ length: baseLives }, () => add.image(0, 0, 'atlas'));
    this.shown = baseLives;
    this.group = add.container(0, 0, [this.sprite, ...this.balls]);
    parent.add(this.group);
  }

  layOut({ x, y, scale, isLying }: Layout['hud']): void {
    const { sprite, balls, group } = this;
    const name = balls.length === 3 ? 'hud_1' : 'hud_2';
    const { width, height } = sprite.setFrame(isLying ? `${name}_lying` : name);
    balls.forEach((ball, i) => {
      if (isLying) ball.setPosition(FIRST_PLACE + PLACE * i, -height / 2);
      else ball.setPosition(width / 2, FIRST_PLACE + PLACE * (balls.length - 1 - i) - height);
    });
    group.setPosition(x, y).setScale(scale);
  }

  update(stock: number, color: number): void {
    for (const ball of this.balls) ball.setFrame(getSpriteName(color));
    for (; this.shown > stock; this.shown--) this.move(this.shown - 1, 0);
    for (; this.shown < stock; this.shown++) this.move(this.shown, 1);
  }

  private move(place: number, scale: number): void {
    const ball = this.balls[place];
    this.clock.tween(ball, { scaleX: scale, scaleY: scale }, MOVE_MS, { ease: back.out });
  }
}
