/*
 * Checks that buildTrack marks the right sides as reversals, whichever corner the path starts
 * from.
 */
import { expect, it } from 'vitest';
import { CORNERS } from '#task-framework/classic/tracking/ball-path';
import { buildTrack } from './path';

// Each marked point is counted for its side of about 775 points. A reversed side is marked nearly
// throughout, hence the threshold of 700.
it.each(CORNERS)('turns back on six sides of thirteen, mirrored by ($x, $y)', (corner) => {
  const path = buildTrack(corner);
  expect(path).toHaveLength(10_081);
  const legLength = 10_080 / 13;
  const legs = Array<number>(13).fill(0);
  path.forEach(({ reversal }, i) => reversal && legs[Math.min(12, Math.ceil(i / legLength) - 1)]++);
  const reversing = legs.flatMap((count, i) => (count > 700 ? [i + 1] : []));
  expect(reversing).toEqual([4, 7, 8, 10, 11, 13]);
  // Their sides run against those before the corner, but are no reversals.
  expect([legs[2], legs[5]]).toEqual([1, 1]);
});
