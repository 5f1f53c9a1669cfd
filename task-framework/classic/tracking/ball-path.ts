import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '../../core/screen-points';

export interface PathPoint extends Point {
  /** The leg on which the point lies, from 0 to 5. */
  segmentIndex: number;
}

/** What a path is mirrored by: left to right, top to bottom, both or not at all. */
export const CORNERS: readonly Point[] = [
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: 1, y: 1 },
  { x: 0, y: 1 },
];

/** The point of the field at these fractions of its size, counted from a corner. */
export const placeFrom = (corner: Point, { x, y }: Point): Point => ({
  x: Math.abs(x - corner.x) * TEST_SIZE.width,
  y: Math.abs(y - corner.y) * TEST_SIZE.height,
});

/** Fractions of the field. */
const TURNS: readonly Point[] = [
  { x: 0.19, y: 0.51 },
  { x: 0.63, y: 0.85 },
  { x: 0.82, y: 0.7 },
  { x: 0.7, y: 0.14 },
  { x: 0.47, y: 0.41 },
  { x: 0.29, y: 0.14 },
  { x: 0.29, y: 0.85 },
];
/** The long legs have a point in their middle, so that they take twice the time. */
const LONG_LEGS = [0, 2, 5];
const STEPS = 1008;

const halfway = (from: number, to: number) => from + Math.ceil((to - from) / 2);

/** The way of the ball: 1009 points, at which it stands one after the other. */
export function buildBallPath(corner: Point): PathPoint[] {
  const turns = TURNS.map((turn, segmentIndex) => ({ ...placeFrom(corner, turn), segmentIndex }));
  const waypoints = turns.flatMap((turn, i) => {
    if (!LONG_LEGS.includes(i)) return [turn];
    const next = turns[i + 1];
    return [turn, { ...turn, x: halfway(turn.x, next.x), y: halfway(turn.y, next.y) }];
  });

  const path: PathPoint[] = [];
  let reached = 0;
  // Added up, not multiplied: the last point must lie just before the end.
  for (let progress = 0; progress <= 1; progress += 1 / STEPS) {
    const { x, y } = pointAt(waypoints, progress);
    const isAtWaypoint = Math.floor(x) === Math.floor(waypoints[reached].x);
    if (isAtWaypoint && reached < waypoints.length - 1) reached++;
    path.push({ x, y, segmentIndex: waypoints[Math.max(0, reached - 1)].segmentIndex });
  }
  return path;
}

/** The waypoints are spread evenly in time, not by their distance. */
function pointAt(waypoints: readonly Point[], progress: number): Point {
  const place = progress * (waypoints.length - 1);
  const i = Math.min(Math.floor(place), waypoints.length - 2);
  const [from, to] = [waypoints[i], waypoints[i + 1]];
  return {
    x: from.x + (to.x - from.x) * (place - i),
    y: from.y + (to.y - from.y) * (place - i),
  };
}
