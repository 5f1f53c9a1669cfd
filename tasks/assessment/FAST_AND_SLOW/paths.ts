/*
 * Turns the name of a coloured path into a chain of points in the field's units. The start comes
 * from `STARTINGS` and the turns from `TURNS`, both as fractions that are scaled to the given size
 * before a Catmull-Rom curve rounds them. The ball's course and the drawn line are both built here
 * from the same name and field, so the ball runs exactly on its line.
 */
import type { Point } from '#task-framework/core/screen-points';
import { type PathName, STARTINGS } from './items';

/** Where the coloured paths lead from their starting points, in fractions of the field. */
const TURNS: Record<PathName, readonly (readonly [x: number, y: number])[]> = {
  bluePath1: [
    [0.76, 0.06],
    [0.95, 0.28],
    [0.8, 0.52],
    [0.55, 0.47],
    [0.33, 0.6],
    [0.13, 0.84],
    [0.34, 0.93],
  ],
  greenPath1: [
    [0.42, 0.74],
    [0.5, 0.33],
    [0.36, 0.1],
    [0.15, 0.14],
    [0.06, 0.22],
    [0.2, 0.47],
    [0.45, 0.6],
    [0.7, 0.7],
    [0.92, 0.62],
  ],
  redPath1: [
    [0.24, 0.3],
    [0.46, 0.13],
    [0.68, 0.3],
    [0.88, 0.46],
    [0.93, 0.72],
    [0.78, 0.9],
    [0.55, 0.8],
  ],
  yellowPath1: [
    [0.18, 0.74],
    [0.34, 0.5],
    [0.53, 0.66],
    [0.69, 0.4],
    [0.66, 0.16],
    [0.83, 0.22],
    [0.84, 0.45],
    [0.74, 0.62],
    [0.62, 0.9],
  ],
  bluePath2: [
    [0.18, 0.18],
    [0.4, 0.3],
    [0.55, 0.55],
    [0.78, 0.62],
    [0.93, 0.44],
    [0.8, 0.24],
    [0.62, 0.12],
  ],
  greenPath2: [
    [0.1, 0.38],
    [0.26, 0.66],
    [0.5, 0.76],
    [0.72, 0.84],
    [0.93, 0.7],
    [0.86, 0.4],
    [0.7, 0.5],
  ],
  redPath2: [
    [0.74, 0.42],
    [0.52, 0.3],
    [0.34, 0.5],
    [0.12, 0.62],
    [0.08, 0.86],
    [0.3, 0.9],
    [0.48, 0.92],
  ],
  yellowPath2: [
    [0.6, 0.66],
    [0.7, 0.3],
    [0.52, 0.1],
    [0.34, 0.2],
    [0.2, 0.42],
    [0.06, 0.55],
    [0.16, 0.8],
  ],
};
/**
 * Between one turn and the next; more make the curve smoother and the chain longer.
 */
const LINES_PER_TURN = 24;

interface Size {
  width: number;
  height: number;
}

/** A smooth curve through all points of a path, as a chain of short lines. */
export function buildPath(name: PathName, { width, height }: Size): Point[] {
  const start = STARTINGS[name];
  const turns = [start, ...TURNS[name].map(([x, y]) => ({ x, y }))];
  const points = turns.map(({ x, y }) => ({ x: x * width, y: y * height }));
  // The start goes in once, and each stretch then adds its end but not its beginning, so no point
  // is doubled. `bluePath1` has 7 turns and so gives 1 + 7 * 24 = 169 points.
  const curve = [points[0]];
  for (let i = 0; i + 1 < points.length; i++) {
    const [from, to] = [points[i], points[i + 1]];
    // The first stretch has nothing before it and the last nothing after it: their own end points
    // stand in.
    const [before, after] = [points[i - 1] ?? from, points[i + 2] ?? to];
    for (let line = 1; line <= LINES_PER_TURN; line++) {
      const at = (axis: 'x' | 'y') =>
        catmullRom(before[axis], from[axis], to[axis], after[axis], line / LINES_PER_TURN);
      curve.push({ x: at('x'), y: at('y') });
    }
  }
  return curve;
}

/** Between `from` (0) and `to` (1), by what lies before and after them. */
function catmullRom(before: number, from: number, to: number, after: number, t: number): number {
  // The slope at a point comes from its two neighbours. The `nextSlope` of one stretch is thus the
  // `slope` of the following one, and the curve passes each turn without a kink. At t = 1 the
  // terms add up to `to` itself.
  const slope = (to - before) / 2;
  const nextSlope = (after - from) / 2;
  const rise = to - from;
  return (
    from +
    slope * t +
    (3 * rise - 2 * slope - nextSlope) * t ** 2 +
    (slope + nextSlope - 2 * rise) * t ** 3
  );
}
