import { back } from '../core/easings';
import type { EngineClock } from '../core/engine-clock';

const POP_MS = 220;

interface Scaled {
  scaleX: number;
  scaleY: number;
}

/** Lets a thing grow to its present size, and a little beyond on the way. It begins at a share of it. */
export function popIn(clock: EngineClock, thing: Scaled, from = 0.6): void {
  const { scaleX, scaleY } = thing;
  thing.scaleX *= from;
  thing.scaleY *= from;
  clock.tween(thing, { scaleX, scaleY }, POP_MS, { ease: back.out });
}

/** Takes a thing away for good. */
export function fadeOut(
  clock: EngineClock,
  thing: Phaser.GameObjects.GameObject & { alpha: number },
  ms: number,
  delay = 0,
): void {
  clock.tween(thing, { alpha: 0 }, ms, { delay, onEnd: () => thing.destroy() });
}

interface MarkLook {
  /** Frames of its atlas. */
  right?: string;
  wrong?: string;
  scaleX?: number;
  scaleY?: number;
}

/** Lets a picture say right or wrong. Only what is right bounces. It stays until somebody takes it away. */
export function showMark(
  clock: EngineClock,
  picture: Phaser.GameObjects.Image,
  isRight: boolean,
  { right = 'ok', wrong = 'ko', scaleX = 1, scaleY = scaleX }: MarkLook = {},
): void {
  picture
    .setFrame(isRight ? right : wrong)
    .setVisible(true)
    .setScale(scaleX, scaleY);
  if (isRight) popIn(clock, picture);
}
