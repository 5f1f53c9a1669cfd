/*
 * Moves the middles of the balls through the field. `startCourse` picks the kind of course by the
 * ball's pattern: a straight line, a winding one, or a chain of points. Each course owns its point
 * `at` and changes it in place with every `move`, so whoever holds the course can read the new
 * position from it.
 */
import { randomFraction } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import { type Ball, PATTERN, type PathName, STARTINGS } from './items';
import { buildPath } from './paths';

/** Where the middle of a ball can be, from (0, 0) on. */
export const FIELD = { width: 920, height: 400 };

const WIDEST_TURN = Math.PI / 3;

/** A ball on its way. */
export interface Course {
  readonly at: Point;
  move(ms: number): void;
}

export function startCourse({ speed, startingSide, pattern }: Ball): Course {
  // A path brings its own starting point, so `startingSide` isn't needed here.
  if (isPath(pattern)) return new PathCourse(buildPath(pattern, FIELD), speed);

  const { x, y } = STARTINGS[startingSide];
  const start = { x: x * FIELD.width, y: y * FIELD.height };
  const direction = PATTERN[pattern];
  // Just the angle of the direction is kept, so diagonal balls are no faster than the others.
  return 'random' in direction
    ? new RandomCourse(start, headingInto(start), speed)
    : new StraightCourse(start, Math.atan2(direction.dirY, direction.dirX), speed);
}

const isPath = (pattern: Ball['pattern']): pattern is PathName => !(pattern in PATTERN);

/** Towards any place in the field. */
const headingInto = ({ x, y }: Point) =>
  Math.atan2(randomFraction() * FIELD.height - y, randomFraction() * FIELD.width - x);

class StraightCourse implements Course {
  constructor(
    readonly at: Point,
    protected heading: number,
    private readonly speed: number,
  ) {}

  move(ms: number): void {
    const { at, heading } = this;
    const distance = (this.speed * ms) / 1000;
    at.x += distance * Math.cos(heading);
    at.y += distance * Math.sin(heading);
    if (at.x < 0 || at.x > FIELD.width) {
      // What goes beyond the edge is folded back: 925 in a width of 920 becomes 915.
      at.x = mirrored(at.x, FIELD.width);
      this.turnBack(Math.PI - heading);
    }
    if (at.y < 0 || at.y > FIELD.height) {
      at.y = mirrored(at.y, FIELD.height);
      // Reads the field and not the local `heading`: in a corner the side edge has already turned
      // it, and the old value would undo that.
      this.turnBack(-this.heading);
    }
  }

  protected turnBack(heading: number): void {
    this.heading = heading;
  }
}

/**
 * Folds once, so a single step has to be shorter than the field.
 */
const mirrored = (place: number, edge: number) => (place < 0 ? -place : 2 * edge - place);

/** Winds softly: every 1 to 2 s it takes another bend. */
class RandomCourse extends StraightCourse {
  private bendMs = 0;
  /** Radians a millisecond. */
  private bend = 0;

  override move(ms: number): void {
    if (this.bendMs <= 0) {
      this.bendMs = 1000 * (1 + randomFraction());
      // Divided by the duration, so that a whole bend turns the ball by at most 60 degrees to
      // either side, however long it lasts.
      this.bend = (WIDEST_TURN * (2 * randomFraction() - 1)) / this.bendMs;
    }
    this.bendMs -= ms;
    this.heading += this.bend * ms;
    super.move(ms);
  }

  /** Bends away from the edge, too: it would cling to it else. */
  protected override turnBack(heading: number): void {
    super.turnBack(heading);
    this.bend = -this.bend;
  }
}

class PathCourse implements Course {
  readonly at: Point;
  /**
   * Index of the point the ball is heading for; it sets out from point 0.
   */
  private next = 1;

  constructor(
    private readonly points: readonly Point[],
    private readonly speed: number,
  ) {
    this.at = { ...points[0] };
  }

  move(ms: number): void {
    const { at, points } = this;
    let distance = (this.speed * ms) / 1000;
    // One step may pass several points: with 5 units to go and the next point 3 away, 2 are left
    // for the line after it. If the point isn't reached, the return keeps it as the target. After
    // the last point the ball stays there.
    for (; distance > 0 && this.next < points.length; this.next++) {
      const { x, y } = points[this.next];
      const gap = Math.hypot(x - at.x, y - at.y);
      const part = Math.min(distance / gap, 1);
      at.x += (x - at.x) * part;
      at.y += (y - at.y) * part;
      if (part < 1) return;
      distance -= gap;
    }
  }
}
