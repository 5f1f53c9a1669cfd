import type { Point } from '#task-framework/core/screen-points';
import { LAYOUTS } from './layout';
import {
  type LookOptions,
  type Looks,
  type Token,
  drawLooks,
  lineNumber,
  loadedNumber,
  newToken,
} from './tokens';
import { type LayoutId, trackPath } from './track';

/** All ways are in points of the track or in pixels, all times in steps of play, 60 a second. */

export interface TrialOptions extends LookOptions {
  level: number;
  graphics: LayoutId;
  speed: number;
  /** Tokens of the trial, and how many of them lie on the track at its start. */
  itemsAmount: number;
  itemsInitial: number;
  obstacles?: boolean;
  dynamicColors?: boolean;
  dynamicForms?: boolean;
  dynamicNumbers?: boolean;
  /** The numbers of a line that isn't drawn. */
  numbers?: readonly number[];
}

interface Shot {
  token: Token;
  /** Pixels a step. */
  velocity: Point;
  isLeaving: boolean;
}

/** A fired token on its way to its place in the line. */
export interface Glide {
  token: Token;
  from: Point;
  to: Point;
  steps: number;
  /** The spacing of the line where it goes in. */
  room: number;
}

/** The tokens ahead of one make room for it, until the front token has reached a point. */
interface Insertion {
  token: Token;
  until: number;
}

/** The tokens ahead of a gap go back until the last of them has reached a point. */
export interface Closing {
  /** The first one behind the gap; none when the gap is at the end. */
  behind: Token | undefined;
  until: number;
}

/** One trial: a line of tokens that rides towards the hole, and the cannon's tokens. */
export interface Round {
  readonly options: TrialOptions;
  readonly path: readonly Point[];
  readonly looks: Looks;
  /** The line, from the token next to the hole to the one next to the gate. */
  readonly collection: Token[];
  /** The loaded token. */
  bullet: Token;
  shotBullets: Shot[];
  glides: Glide[];
  insertions: Insertion[];
  closing?: Closing;
  /** The spacing where a token was last put between others. */
  lastPositionsToMove: number;
  /** The line stands. */
  static_conga: boolean;
  /** The last check took tokens away, so the next miss costs nothing. */
  goodCollision: boolean;
  /** The numbers change when the next gap has closed. */
  changeNum: boolean;
  /** A token has reached the hole, and the others rush after it. */
  lost: boolean;
  isOver: boolean;
}

/** The last point of the track lies at the hole. */
export const lastPoint = ({ path }: Round) => path.length - 1;

/** Points of the track between the first tokens. */
export function spacingOf(level: number, speed: number): number {
  switch (level) {
    case 1:
      return 155 - 40 * (speed - 3);
    case 2:
      return 105 - 15 * (speed - 5);
    case 3:
      return 105 - 25 * (speed - 4);
    case 4:
      return 200 - 50 * (speed - 3);
    default:
      return 90;
  }
}

export function newRound(options: TrialOptions, forcedNumber?: number): Round {
  const { graphics, speed, level, itemsInitial, targetNumber, numbers } = options;
  const path = trackPath(graphics, speed);
  const looks = drawLooks(options);
  const spacing = spacingOf(level, speed);
  const collection: Token[] = [];
  const length = numbers?.length ?? options.itemsAmount;
  for (let e = 0; e < length; e++) {
    const number = numbers?.[e] ?? lineNumber(targetNumber, collection.at(-1));
    const point = Math.max(itemsInitial - e - 1, 0) * spacing;
    collection.push(newToken(number, looks, path[point], point));
  }
  return {
    options,
    path,
    looks,
    collection,
    bullet: load({ options, looks, collection }, forcedNumber),
    shotBullets: [],
    glides: [],
    insertions: [],
    lastPositionsToMove: spacing,
    static_conga: false,
    goodCollision: false,
    changeNum: false,
    lost: false,
    isOver: false,
  };
}

/** A new token for the cannon. */
export function load(
  { options, looks, collection }: Pick<Round, 'options' | 'looks' | 'collection'>,
  forcedNumber?: number,
): Token {
  const number = forcedNumber ?? loadedNumber(options.targetNumber, collection);
  return newToken(number, looks, LAYOUTS[options.graphics].bullet);
}
