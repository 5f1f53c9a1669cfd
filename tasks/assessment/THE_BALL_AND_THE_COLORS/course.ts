import { TEST_SIZE } from '#host-contract/task-keys';
import { type PathPoint, buildBallPath } from '#task-framework/classic/tracking/ball-path';
import type { Point } from '#task-framework/core/screen-points';

/** Points that the ball passes in a step. */
export const SPEED = 0.3;
const POINT_MS = 1000 / (60 * SPEED);

/** Distances are judged by it. The ball is drawn larger. */
export const BALL_WIDTH = 35;

/** All lies higher than in other tests: the answer button needs the room below. */
const RAISE = 0.15 * TEST_SIZE.height - BALL_WIDTH - 10;

export const buildCourse = (corner: Point): PathPoint[] =>
  buildBallPath(corner).map((point) => ({ ...point, y: point.y - RAISE }));

/** Where the ball has to be by the clock; beyond the last point when the run is over. */
export const indexAt = (ms: number) => Math.ceil(ms / POINT_MS) - 1;

/** The words stand where the ball's way leaves most room. */
export const placeForWords = (corner: Point): Point => ({
  x: TEST_SIZE.width / 2,
  y: TEST_SIZE.height / 2 + (corner.y === 0 ? 26 : -26) - RAISE,
});
