/*
 * Pins down the points of `buildBallPath`: how many fall on each leg, where they start and how
 * middles are rounded.
 */
import { expect, it } from 'vitest';
import { CORNERS, buildBallPath } from './ball-path';

it.each(CORNERS)('leads through six legs of fixed length, mirrored by ($x, $y)', (corner) => {
  const path = buildBallPath(corner);
  const legs = [0, 1, 2, 3, 4, 5].map(
    (leg) => path.filter(({ segmentIndex }) => segmentIndex === leg).length,
  );
  // Ten waypoints make nine stretches of 112 steps. Long legs have two stretches, and the last leg
  // also holds the end point: 225.
  expect(legs).toEqual([224, 112, 224, 112, 112, 225]);
  expect(path[0].x).toBeCloseTo(corner.x ? 816.48 : 191.52);
  expect(path[0].y).toBeCloseTo(corner.y ? 321.44 : 334.56);
});

it('rounds the middles of the long legs up, also on the way back', () => {
  const path = buildBallPath(CORNERS[0]);
  // From (191.52, 334.56) to (635.04, 557.6), and from (826.56, 459.2) to (705.6, 91.84).
  const middles = [path[112], path[448]].map(({ x, y }) => [x.toFixed(1), y.toFixed(1)]);
  expect(middles).toEqual([
    ['413.5', '446.6'],
    ['766.6', '276.2'],
  ]);
});
