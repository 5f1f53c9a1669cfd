import { type SeededDraws, randomFraction } from '#task-framework/core/random';
import type { Trial } from './trials';

/** A ball of a ring's color, one of another color, a coin, a bomb. */
export type Item = '+1' | '-1' | 'bonus' | 'bomb';
/** One item for each machine. */
export type Volley = readonly Item[];

const USUAL_VOLLEYS = 10;

/** At most one good ball or coin comes at a time. Its places follow from the seed, bombs and coins don't. */
export function planBalls(
  { balls, throwers, perc_bombs, perc_bonus }: Trial,
  draws: SeededDraws,
): Volley[] {
  return Array.from({ length: balls || USUAL_VOLLEYS }, () => {
    const slots = draws.shuffle([...Array<boolean>(throwers).fill(false), true]);
    return slots.slice(0, throwers).map((isGood) => {
      if (isGood) return randomFraction() < perc_bonus ? 'bonus' : '+1';
      return randomFraction() < perc_bombs ? 'bomb' : '-1';
    });
  });
}
