import { expect, it } from 'vitest';
import { CORNERS, buildBallPath } from './ball-path';

it.each(CORNERS)('leads through six legs of fixed length, mirrored by ($x, $y)', (corner) => {
  const path = buildBallPath(corner, { width: 1008, height: 656 });
  const legs = [0, 1, 2, 3, 4, 5].map(
    (leg) => path.filter(({ segmentIndex }) => segmentIndex === leg).length,
  );
  expect(legs).toEqual([224, 112, 224, 112, 112, 225]);
  expect(path[0].x).toBeCloseTo(corner.x ? 816.48 : 191.52);
  expect(path[0].y).toBeCloseTo(corner.y ? 321.44 : 334.56);
});
