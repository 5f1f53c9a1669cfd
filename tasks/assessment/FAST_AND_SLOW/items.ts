/*
 * Defines the sixteen items: which balls move, how fast, from where and along what course, and
 * when the player can answer. `free` builds the first twelve, which have a time limit and balls
 * that go on moving under the buttons; `onPaths` builds the last four, which have no limit and
 * stop their balls. `correct` is a place among the item's own balls, not a colour. The question
 * isn't stored but worked out by `questionOf` from the speeds, so changing a speed can change what
 * the player is asked.
 */
import type { Point } from '#task-framework/core/screen-points';

/** A ball's `color` is its place in this list, counted from 1. */
export const COLORS = ['blue', 'green', 'red', 'yellow'] as const;
/**
 * Numbers from 1 to 4, in the order of the list: blue is 1 and yellow 4. Reordering `COLORS` would
 * change the colour of each numbered ball.
 */
const [BLUE, GREEN, RED, YELLOW] = COLORS.map((_, index) => index + 1);

/** Fractions of the field's width and height. */
export const STARTINGS = {
  right: { x: 1, y: 0.3 },
  left: { x: 0, y: 0.3 },
  middleRight: { x: 1, y: 0.5 },
  middleLeft: { x: 0, y: 0.5 },
  top: { x: 0.5, y: 0 },
  middleTop: { x: 0.5, y: 0 },
  middleDown: { x: 0.5, y: 1 },
  bottom: { x: 0.5, y: 1 },
  rightUpCorner: { x: 1, y: 0 },
  leftUpCorner: { x: 0, y: 0 },
  rightDownCorner: { x: 1, y: 1 },
  leftDownCorner: { x: 0, y: 1 },
  bluePath1: { x: 0.555, y: 0.2 },
  bluePath2: { x: 0, y: 0.33 },
  greenPath1: { x: 0.597, y: 0.89 },
  greenPath2: { x: 0.25, y: 0.07 },
  redPath1: { x: 0.07, y: 0.39 },
  redPath2: { x: 0.945, y: 0.3 },
  yellowPath1: { x: 0.05, y: 0.6 },
  yellowPath2: { x: 0.735, y: 0.935 },
} satisfies Record<string, Point>;

/**
 * Just the angle of a direction counts, not its length. `random` has none, and `startCourse` tells
 * it from the others by its key.
 */
export const PATTERN = {
  straightLineRight: { dirX: 1, dirY: 0 },
  straightLineLeft: { dirX: -1, dirY: 0 },
  straightLineDown: { dirX: 0, dirY: 1 },
  straightLineUp: { dirX: 0, dirY: -1 },
  straightDiagonalLineLeftUp: { dirX: -1, dirY: -1 },
  straightDiagonalLineLeftDown: { dirX: -1, dirY: 1 },
  straightDiagonalLineRightUp: { dirX: 1, dirY: -1 },
  straightDiagonalLineRightDown: { dirX: 1, dirY: 1 },
  random: { random: true },
} as const;

/** The set of coloured paths that an item uses. */
type PathSet = 1 | 2;
/**
 * Eight names, from `bluePath1` to `yellowPath2`. Each is also a key of `STARTINGS`, which
 * `onPaths` and `buildPath` rely on.
 */
export type PathName = `${(typeof COLORS)[number]}Path${PathSet}`;

export interface Ball {
  /** Canvas units a second. */
  speed: number;
  startingSide: keyof typeof STARTINGS;
  pattern: keyof typeof PATTERN | PathName;
  color: number;
}

export interface Level {
  /** The right ball's place in `balls`, counted from 1. It isn't always the fastest. */
  correct: number;
  balls: readonly Ball[];
  /** From the first movement to the answer buttons. */
  timerAnswerNow: number;
  /** From the first movement to the end of the item; without it the answer may take any time. */
  timerMaxTimer?: number;
  path?: PathSet;
  /** The balls stop when the answer buttons come. */
  pauseOnAnswerNow?: true;
}

/**
 * How long the buttons of a `free` item wait for an answer.
 */
const ANSWER_MS = 7000;

const ball = (
  speed: number,
  startingSide: Ball['startingSide'],
  pattern: Ball['pattern'],
  color: number,
): Ball => ({ speed, startingSide, pattern, color });

/**
 * Both times count from the first movement: buttons after 8000 ms mean an end at 15,000 ms.
 */
const free = (timerAnswerNow: number, correct: number, ...balls: Ball[]): Level => ({
  correct,
  balls,
  timerAnswerNow,
  timerMaxTimer: timerAnswerNow + ANSWER_MS,
});

/** One ball of each colour on its own path. */
const onPaths = (path: PathSet, correct: number, ...speeds: number[]): Level => ({
  correct,
  balls: speeds.map((speed, index) => {
    // The place of a speed decides the colour: blue, green, red, yellow. So in these items
    // `correct` is the colour's number as well. The name serves as both starting point and
    // pattern.
    const name: PathName = `${COLORS[index]}Path${path}`;
    return ball(speed, name, name, index + 1);
  }),
  timerAnswerNow: 8000,
  path,
  pauseOnAnswerNow: true,
});

/**
 * The order matters, since results are formed from each four items in turn: two balls, three
 * balls, four balls, and four on coloured paths. An item moved to another place would count in
 * another group.
 */
export const LEVELS: readonly Level[] = [
  free(
    8000,
    1,
    ball(100, 'left', 'straightLineRight', RED),
    ball(50, 'right', 'straightLineLeft', BLUE),
  ),
  free(8000, 2, ball(40, 'leftUpCorner', 'random', RED), ball(80, 'rightUpCorner', 'random', BLUE)),
  free(
    8000,
    1,
    ball(130, 'right', 'straightLineLeft', RED),
    ball(100, 'rightDownCorner', 'straightDiagonalLineLeftUp', BLUE),
  ),
  free(
    8000,
    1,
    ball(150, 'leftDownCorner', 'random', RED),
    ball(130, 'leftUpCorner', 'random', BLUE),
  ),

  free(
    10_000,
    1,
    ball(110, 'left', 'straightLineRight', RED),
    ball(90, 'rightUpCorner', 'straightDiagonalLineLeftDown', BLUE),
    ball(60, 'middleTop', 'straightLineDown', GREEN),
  ),
  free(
    10_000,
    2,
    ball(100, 'leftUpCorner', 'random', RED),
    ball(120, 'middleLeft', 'random', BLUE),
    ball(30, 'middleRight', 'random', GREEN),
  ),
  free(
    10_000,
    1,
    ball(130, 'right', 'straightLineLeft', RED),
    ball(100, 'middleDown', 'straightDiagonalLineLeftUp', BLUE),
    ball(70, 'left', 'straightDiagonalLineRightUp', GREEN),
  ),
  free(
    10_000,
    3,
    ball(70, 'leftUpCorner', 'random', RED),
    ball(90, 'rightUpCorner', 'random', BLUE),
    ball(130, 'leftDownCorner', 'random', GREEN),
  ),

  free(
    12_000,
    3,
    ball(40, 'middleRight', 'straightLineLeft', RED),
    ball(90, 'top', 'straightLineDown', BLUE),
    ball(80, 'rightUpCorner', 'straightDiagonalLineLeftDown', YELLOW),
    ball(60, 'bottom', 'straightLineUp', GREEN),
  ),
  free(
    12_000,
    4,
    ball(60, 'right', 'straightDiagonalLineLeftDown', RED),
    ball(60, 'middleDown', 'straightLineUp', BLUE),
    ball(90, 'left', 'straightLineRight', YELLOW),
    ball(120, 'middleTop', 'straightDiagonalLineRightDown', GREEN),
  ),
  free(
    12_000,
    2,
    ball(50, 'right', 'straightLineLeft', RED),
    ball(100, 'rightDownCorner', 'straightDiagonalLineLeftUp', BLUE),
    ball(120, 'top', 'straightLineDown', YELLOW),
    ball(140, 'leftDownCorner', 'straightDiagonalLineRightUp', GREEN),
  ),
  free(
    12_000,
    3,
    ball(70, 'leftUpCorner', 'random', RED),
    ball(130, 'rightUpCorner', 'random', BLUE),
    ball(140, 'leftDownCorner', 'random', YELLOW),
    ball(100, 'rightDownCorner', 'random', GREEN),
  ),

  onPaths(1, 4, 70, 100, 120, 150),
  onPaths(2, 2, 120, 150, 70, 100),
  onPaths(1, 1, 150, 100, 70, 120),
  onPaths(2, 3, 100, 120, 150, 70),
];

/**
 * Follows the list, so that a count shown to the player can't differ from it.
 */
export const TOTAL_ITEMS = LEVELS.length;

/** What an item asks for, so that the answer is its right ball. */
export function questionOf({ balls, correct }: Level) {
  // `correct` counts from 1, the array from 0.
  const { speed } = balls[correct - 1];
  // Counts the balls that are strictly faster, so equal ones don't lower the rank. In item 11 the
  // right ball has speed 100, and those with 120 and 140 beat it: 2, the third fastest. The list
  // ends there, so no more than two balls may be faster than the right one.
  const faster = balls.filter((other) => other.speed > speed).length;
  return (['FASTEST', 'SECOND_FASTEST', 'THIRD_FASTEST'] as const)[faster];
}
