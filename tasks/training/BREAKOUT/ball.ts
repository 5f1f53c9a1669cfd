/*
 * Shows one ball of the round. It holds the `Ball` that the rules move and, at every update,
 * copies place, size, colour and burning state from it onto the Phaser objects, never the other
 * way.
 */
import type { EngineClock } from '#task-framework/core/engine-clock';
import { fadeOut } from '#task-framework/game/marks';
import type { Ball } from './round';
import type { Shown } from './shown-things';
import { BALL_BRICK_COLORS } from './wall';

const APPEAR_MS = 200;
const FADE_MS = 300;
/** Half a turn. */
const TURN_MS = 200;

/** The picture of a ball of a colour. */
export const getSpriteName = (color: number) =>
  color === 0 ? 'balls/ball' : `balls/ball_${BALL_BRICK_COLORS[color]}`;

export class BreakoutBall implements Shown {
  private readonly group: Phaser.GameObjects.Container;
  private readonly sprite: Phaser.GameObjects.Image;
  private readonly flames: Phaser.GameObjects.Sprite[];

  constructor(
    parent: Phaser.GameObjects.Container,
    private readonly clock: EngineClock,
    private readonly ball: Ball,
  ) {
    const { add } = parent.scene;
    // With its origin at the top middle, the tail swings round the ball's centre. The `fire`
    // animations must exist by now; the scene's `create` adds them.
    const tail = add.sprite(0, 0, 'atlas', 'balls/fire/ball_tail_1').setOrigin(0.5, 0);
    const corona = add.sprite(0, 0, 'atlas', 'balls/fire/ball_1');
    this.flames = [tail.play('fireTail'), corona.play('fire')];
    for (const flame of this.flames) flame.setAlpha(0);
    this.sprite = add.image(0, 0, 'atlas', getSpriteName(ball.color));
    // Flames come first, so the ball is painted over them.
    this.group = add.container(0, 0, [...this.flames, this.sprite]).setAlpha(0);
    parent.add(this.group);
    clock.tween(this.group, { alpha: 1 }, APPEAR_MS);
  }

  update(ms: number): void {
    const { ball, group, sprite, flames } = this;
    group.setPosition(ball.x, ball.y).setScale(ball.size);
    sprite.setFrame(getSpriteName(ball.color));
    // A full fade takes 300 ms: an update of 60 ms changes alpha by 0.2, and Phaser keeps it
    // between 0 and 1.
    const step = ms / FADE_MS;
    for (const flame of flames) {
      flame.setAlpha(flame.alpha + (ball.isBurning ? step : -step)).setVisible(flame.alpha > 0);
    }
    const [tail] = flames;
    // The angle is 0 for a ball flying straight up, when the tail hangs down; flying right gives a
    // quarter turn, and the tail points left.
    const direction = Math.atan2(ball.vx, -ball.vy);
    // A fire that begins points the right way at once.
    tail.rotation = tail.visible
      ? Phaser.Math.Angle.RotateTo(tail.rotation, direction, (Math.PI * ms) / TURN_MS)
      : direction;
  }

  leave(): void {
    fadeOut(this.clock, this.group, FADE_MS);
  }
}
