import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '../../core/screen-points';

/** Where the cursor is, seen from the ball. */
export type Closeness = 'off' | 'near' | 'on';

/** Distances of the middles below which the cursor counts as on the ball, and as near it. */
export interface Bounds {
  on: number;
  near: number;
}

export const distanceBetween = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

export function closenessAt(distance: number, { on, near }: Bounds): Closeness {
  if (distance < on) return 'on';
  return distance < near ? 'near' : 'off';
}

/** Half the side of the square around the ball that the joystick can't leave. */
const REACH = 50;

/** Where a joystick takes the cursor in one step. */
export function steer(cursor: Point, ball: Point, movement: Point): Point {
  const along = (axis: 'x' | 'y', length: number) => {
    const start = Math.min(Math.max(cursor[axis], ball[axis] - REACH), ball[axis] + REACH);
    const end = start + movement[axis];
    return end > 0 && end < length ? end : start;
  };
  return { x: along('x', TEST_SIZE.width), y: along('y', TEST_SIZE.height) };
}
