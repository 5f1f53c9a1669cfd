/*
 * Draws two short effects inside a key's or clock's container: a picture of points that pops up
 * and fades, and stars that fly outwards. Both run on the tweens of the trial and destroy their
 * images when done, so that nothing piles up in the container.
 */
import { SHARPNESS, pointsPicture } from './figures';
import type { Game } from './game';

const GROWTH_MS = 120;
const STAY_MS = 400;
const FADE_MS = 100;

/** Glowing points over a key, or over the clock. */
export function showTryPoints(
  task: Game,
  over: Phaser.GameObjects.Container,
  points: number,
  { scale = 1.2, onEnd }: { scale?: number; onEnd?: () => void } = {},
): void {
  const { scene, trial } = task;
  const picture = scene.add.image(0, 0, pointsPicture(scene, points)).setScale(0.01);
  over.add(picture);
  trial.tween(picture, { scale: scale / SHARPNESS }, GROWTH_MS);
  // Fading begins at 120 + 400 = 520 ms and ends at 620 ms; only then is the caller told.
  trial.tween(picture, { alpha: 0 }, FADE_MS, {
    delay: GROWTH_MS + STAY_MS,
    onEnd: () => {
      picture.destroy();
      onEnd?.();
    },
  });
}

const STAR_MS = 360;
/** In units of the key. */
const WAY = 126;
/** Degrees, clockwise from the right. */
const STARS = [
  { direction: 45, scale: 0.3, turn: 15 },
  { direction: 135, scale: 0.15, turn: 25 },
  { direction: 225, scale: 0.27, turn: 0 },
  { direction: 315, scale: 0.12, turn: 55 },
];

/** Four stars fly out of a key. */
export function throwStars(
  { scene, trial }: Game,
  key: Phaser.GameObjects.Container,
  onEnd: () => void,
): void {
  for (const { direction, scale, turn } of STARS) {
    const star = scene.add.image(0, 0, 'estrella-ok').setScale(scale).setAlpha(0);
    key.add(star);
    const angle = Phaser.Math.DegToRad(direction);
    // With y growing downwards, 45 degrees leads to the lower right, about (89, 89).
    const end = { x: WAY * Math.cos(angle), y: WAY * Math.sin(angle), angle: turn };
    trial.tween(star, end, STAR_MS, { onEnd: () => star.destroy() });
    trial.tween(star, { alpha: 1 }, FADE_MS);
    trial.tween(star, { alpha: 0 }, FADE_MS, { delay: STAR_MS - FADE_MS });
  }
  // Called once for all the stars together, not once for each.
  trial.after(STAR_MS, onEnd);
}
