import type { Point } from '#task-framework/core/screen-points';
import type { Direction } from './path';

/** What is seen of ball and cursor at one moment. */
export interface Look {
  /** From the ball to the cursor. */
  distance: number;
  cursor: Point;
  /** The way the ball runs after it has turned back. */
  reversal?: Direction;
  /** Milliseconds of play. */
  time: number;
}

/** All looks of a run, and how long the player took to follow each reversal. */
export interface Looks {
  distances: number[];
  /** Whether the cursor was on the ball, at all looks and at those after a reversal. */
  onTarget: boolean[];
  onTargetAfterReversal: boolean[];
  shiftTimes: number[];
  last?: Look;
  /** The reversal that the player hasn't followed yet. */
  openSince?: number;
}

const ON_TARGET = 20;

export const newLooks = (): Looks => ({
  distances: [],
  onTarget: [],
  onTargetAfterReversal: [],
  shiftTimes: [],
});

export function addLook(looks: Looks, look: Look): void {
  const { last } = looks;
  const { distance, reversal, time } = look;
  if (reversal && reversal !== last?.reversal) looks.openSince = time;

  const isOnTarget = distance < ON_TARGET;
  looks.onTarget.push(isOnTarget);
  if (reversal) looks.onTargetAfterReversal.push(isOnTarget);
  looks.distances.push(distance);

  const { openSince } = looks;
  const mayFollow = reversal && last && openSince !== undefined && openSince !== time;
  if (mayFollow && hasMoved(last.cursor, look.cursor, reversal)) {
    looks.shiftTimes.push(time - openSince);
    looks.openSince = undefined;
  }
  looks.last = look;
}

function hasMoved(from: Point, to: Point, direction: Direction): boolean {
  switch (direction) {
    case 'LEFT':
      return to.x < from.x;
    case 'RIGHT':
      return to.x > from.x;
    case 'UP':
      return to.y < from.y;
    case 'DOWN':
      return to.y > from.y;
  }
}
