import { placeFrom } from '#task-framework/classic/tracking/ball-path';
import type { Point } from '#task-framework/core/screen-points';

export type Direction = 'UP' | 'DOWN' | 'LEFT' | 'RIGHT';

export interface TrackPoint extends Point {
  /** The way the ball runs here after it has turned back. */
  reversal?: Direction;
}

/** Fractions of the field: corners of the square, and places within its sides where the ball turns back. */
const TURNS: readonly Point[] = [
  { x: 0.26, y: 0.14 },
  { x: 0.26, y: 0.86 },
  { x: 0.74, y: 0.86 },
  { x: 0.74, y: 0.18 },
  { x: 0.74, y: 0.86 },
  { x: 0.26, y: 0.86 },
  { x: 0.26, y: 0.18 },
  { x: 0.26, y: 0.82 },
  { x: 0.26, y: 0.14 },
  { x: 0.7, y: 0.14 },
  { x: 0.31, y: 0.14 },
  { x: 0.74, y: 0.14 },
  { x: 0.74, y: 0.82 },
  { x: 0.74, y: 0.18 },
];
const STEPS = 10_080;

const OPPOSITES: Record<Direction, Direction> = {
  UP: 'DOWN',
  DOWN: 'UP',
  LEFT: 'RIGHT',
  RIGHT: 'LEFT',
};

/** The way of the ball along thirteen sides, each in the same time: 10081 points. */
export function buildTrack(corner: Point): TrackPoint[] {
  const turns = TURNS.map((turn) => placeFrom(corner, turn));
  const points: Point[] = [];
  for (let progress = 0; progress <= 1; progress += 1 / STEPS) {
    points.push(pointAt(turns, progress));
  }
  return markReversals(points);
}

/** What two turns have in common stays exactly equal between them. */
function pointAt(turns: readonly Point[], progress: number): Point {
  const place = progress * (turns.length - 1);
  const i = Math.min(Math.floor(place), turns.length - 2);
  const [from, to] = [turns[i], turns[i + 1]];
  return {
    x: from.x + (to.x - from.x) * (place - i),
    y: from.y + (to.y - from.y) * (place - i),
  };
}

/** A corner isn't a reversal: each direction is compared with the last one but one. */
function markReversals(points: readonly Point[]): TrackPoint[] {
  let direction: Direction | undefined;
  let present: Direction | undefined;
  let before: Direction | undefined;
  return points.map((point, i) => {
    direction = directionOf(points[i - 1], point) ?? direction;
    const isReversal = before !== undefined && direction === OPPOSITES[before];
    before ??= direction;
    if (direction !== present) before = present;
    present = direction;
    return isReversal ? { ...point, reversal: direction } : point;
  });
}

/** None at a corner, where the ball moves both ways. */
function directionOf(from: Point | undefined, to: Point): Direction | undefined {
  if (!from || (from.x === to.x) === (from.y === to.y)) return undefined;
  if (from.x === to.x) return to.y > from.y ? 'DOWN' : 'UP';
  return to.x > from.x ? 'RIGHT' : 'LEFT';
}
