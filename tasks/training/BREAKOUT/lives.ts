import { back } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { getSpriteName } from './ball';
import type { Layout } from './layout';

/** Pixels of the shelf's picture. */
const FIRST_PLACE = 61.5;
const PLACE_HEIGHT = 100;
const MOVE_MS = 220;

/** The balls in reserve on their shelf. */
export class BreakoutLivesHud {
  /** From the lowest place up. */
  private readonly balls: Phaser.GameObjects.Image[];
  private shown: number;

  constructor(
    parent: Phaser.GameObjects.Container,
    private readonly clock: EngineClock,
    { x, y, scale }: Layout['hud'],
    baseLives: number,
  ) {
    const { add } = parent.scene;
    const sprite = add.image(0, 0, 'atlas', baseLives === 3 ? 'hud_1' : 'hud_2').setOrigin(0, 1);
    this.balls = Array.from({ length: baseLives }, (_, i) =>
      add.image(
        sprite.width / 2,
        FIRST_PLACE + PLACE_HEIGHT * (baseLives - 1 - i) - sprite.height,
        'atlas',
      ),
    );
    this.shown = baseLives;
    parent.add(add.container(x, y, [sprite, ...this.balls]).setScale(scale));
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
