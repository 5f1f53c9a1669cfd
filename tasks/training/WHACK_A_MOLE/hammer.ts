import { back, cubic, quad } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Game } from './game';

/** In pixels of the pictures. */
const HANDLE_END = { x: 180, y: 200 };
const HEAD = { x: 42, y: 62 };
const MARK_Y = -140;
const MARK_HEIGHT = 134;

const DOWN_MS = 90;
const UP_MS = 120;
const MARK_MS = 300;
const RAISED = 55;

/** Strikes wherever the player presses, and says how the hit was. */
export class Hammer {
  readonly group: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;
  private readonly okko: Phaser.GameObjects.Image;
  private readonly clock: EngineClock;

  constructor({ scene, engineClock }: Game) {
    this.clock = engineClock.branch();
    this.picture = scene.add
      .image(HANDLE_END.x - HEAD.x, HANDLE_END.y - HEAD.y, 'atlas', 'hammer')
      .setVisible(false);
    this.picture.setDisplayOrigin(HANDLE_END.x, HANDLE_END.y);
    this.okko = scene.add.image(0, MARK_Y, 'atlas', 'ok').setVisible(false);
    this.group = scene.add.container(0, 0, [this.picture, this.okko]);
  }

  strike(x: number, y: number): void {
    const { clock, picture } = this;
    clock.removeAll();
    this.okko.setVisible(false);
    this.group.setPosition(x, y);
    // Moles of the first row leave no room above them.
    this.okko.y = Math.max(MARK_Y, MARK_HEIGHT / 2 - y / this.group.scaleY);
    picture.setVisible(true).setAlpha(1).setAngle(RAISED);
    clock.tween(picture, { angle: 0 }, DOWN_MS, {
      ease: quad.in,
      onEnd: () => clock.tween(picture, { angle: RAISED, alpha: 0 }, UP_MS, { ease: cubic.in }),
    });
  }

  judge(isRight: boolean): void {
    const { clock, okko } = this;
    okko
      .setFrame(isRight ? 'ok' : 'ko')
      .setVisible(true)
      .setAlpha(0)
      .setScale(isRight ? 0.6 : 1);
    clock.tween(okko, { scale: 1 }, MARK_MS, { ease: back.out });
    clock.tween(okko, { alpha: 1 }, MARK_MS, {
      ease: cubic.out,
      onEnd: () => okko.setVisible(false),
    });
  }
}
