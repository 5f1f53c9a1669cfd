/*
 * Builds the sign of a color from two solids in one group: a shape in the color's tone and a cream
 * rod that marks it. All measures are shares of `size`, so a sign scales as a whole.
 */
import type { Solids } from '#task-framework/scene3d/solids';
import type { Color } from './road';
import { CREAM, TONES } from './tones';

/** Each color has a shape of its own: a ball, a cone and a disc. `size` is its width. */
export function addSign(
  parent: pc.Entity,
  { group, solid }: Solids,
  color: Color,
  size: number,
): pc.Entity {
  const sign = group(parent, { name: `Sign ${color}` });
  const tone = TONES[color];
  if (color === 'a') {
    solid(sign, 'ball', tone, { size });
    solid(sign, 'rod', CREAM, { size: [1.01 * size, 0.16 * size, 1.01 * size], turn: [0, 0, 24] });
  } else if (color === 'r') {
    solid(sign, 'cone', tone, { size: [1.1 * size, 1.15 * size, 1.1 * size] });
    // At this height the cone is about 0.68 wide, so a band of 0.73 stands out.
    solid(sign, 'rod', CREAM, {
      at: [0, -0.14 * size, 0],
      size: [0.73 * size, 0.15 * size, 0.73 * size],
    });
  } else {
    solid(sign, 'rod', tone, { size: [1.1 * size, 0.36 * size, 1.1 * size], turn: [90, 0, 0] });
    solid(sign, 'rod', CREAM, { size: [0.5 * size, 0.4 * size, 0.5 * size], turn: [90, 0, 0] });
  }
  return sign;
}
