import type { Box, Mover } from './collisions';
import {
  BRICK_ROW_LENGTH,
  BRICK_TYPES,
  type Brick,
  type PillKind,
  type WallOptions,
  columnOf,
  isNormal,
  rowOf,
} from './wall';

/** A player who has just shot gives no push by a late tap. */
export const DOUBLE_TAP_LOCK = 4000;
const PADDLE_IMPULSE_SPEED = 550;
const PADDLE_IMPULSE_SPEED_STEP = 30;
const BRICK_PROPORTION = 64 / 160;
/** Rows overlap by a hair, so that no gap shows. */
const ROW_OVERLAP = 1.04;

/** Where balls, bricks and paddle are. All places count from its upper left corner. */
export interface Field {
  width: number;
  height: number;
  /** On a larger field balls are as much faster. */
  pace: number;
  /** Of the paddle's thickness. */
  factor: number;
}

export interface TrialOptions extends WallOptions {
  readonly paddleSize: number;
  readonly ballSpeed: number;
  readonly ballSize: number;
  readonly ballColor?: number;
  readonly lives: number;
}

export interface Ball extends Mover {
  size: number;
  /** The size to which it grows or shrinks. */
  nextSize: number;
  color: number;
  /** It rests on the paddle. */
  isStick: boolean;
  isBurning: boolean;
}

export interface Pill extends Box {
  readonly kind: PillKind;
  speed: number;
}

export interface Paddle extends Box {
  size: number;
}

/** What has happened, for eye and ear, score and tutorial. */
export type Happening =
  | { what: 'hit'; brick: Brick; as: 'switch' | 'unbreakable' | 'hard' | 'hidden' | 'plain' }
  | { what: 'broken' | 'exploded'; brick: Brick }
  | { what: 'droppedPill'; pill: Pill }
  | { what: 'completed'; isCorrect: boolean }
  | {
      what:
        | 'edge'
        | 'bounced'
        | 'collided'
        | 'served'
        | 'released'
        | 'lifeLost'
        | 'reset'
        | 'impulse'
        | 'shot'
        | 'caught'
        | 'missionStarted'
        | 'missionTick'
        | 'missionWon'
        | 'missionFailed';
    };

/** One trial. Times are on its own clock, in milliseconds. */
export interface Round {
  field: Field;
  readonly options: TrialOptions;
  /** Not yet told. */
  news: Happening[];
  isOver: boolean;
  ms: number;
  readonly paddle: Paddle;
  balls: Ball[];
  bricks: Brick[];
  pills: Pill[];
  shots: Box[];
  /** Balls in reserve. */
  stock: number;
  ballColor: number;
  currentBallSpeed: number;
  /** Normal bricks of other colours can't be broken; 0 for none. */
  colorRestriction: number;
  readonly missionBricks: readonly Brick[];
  mission?: { ms: number; hits: number };
  nextBall?: { due: number; isFromStock: boolean };
  /** The balls come back if none has met the paddle until then. */
  resetDue?: number;
  fireUntil?: number;
  shooterUntil: number;
  impulseFrom: number;
  doubleTapFrom: number;
  shotFrom: number;
}

export function brickBox({ width: fieldWidth }: Field, brick: Brick): Box {
  const width = fieldWidth / BRICK_ROW_LENGTH;
  const height = width * BRICK_PROPORTION;
  return {
    x: (columnOf(brick) + 0.5) * width,
    y: (rowOf(brick) / ROW_OVERLAP + 0.5) * height,
    width,
    height,
  };
}

export function ballSpeed({ currentBallSpeed: speed, field }: Round): number {
  const base = PADDLE_IMPULSE_SPEED + (speed * PADDLE_IMPULSE_SPEED_STEP) / 2;
  if (speed === 1) return 0.3 * base;
  if (speed === 2) return 0.4 * base;
  return 0.5 * base * field.pace;
}

export const isColorRestricted = ({ colorRestriction }: Round, { type }: Brick) =>
  colorRestriction !== 0 && colorRestriction !== type;

/** Hits do no damage to it. */
export function isUnbreakable(round: Round, brick: Brick): boolean {
  if (isNormal(brick)) return isColorRestricted(round, brick);
  return brick.type === BRICK_TYPES.UNBREAKABLE_BRICK || brick.type === BRICK_TYPES.KEY_COLOR_BRICK;
}

/** From 0 to 1; it moves once a second. */
export function missionProgress({ mission, options }: Round): number {
  if (!mission || !options.mission) return 0;
  return Math.floor(mission.ms / 1000) / options.mission.time;
}

export function tell(round: Round, ...news: Happening[]): void {
  if (!round.isOver) round.news.push(...news);
}

export function complete(round: Round, isCorrect: boolean): void {
  tell(round, { what: 'completed', isCorrect });
  round.isOver = true;
}

export function remove<T>(list: T[], item: T): void {
  const place = list.indexOf(item);
  if (place >= 0) list.splice(place, 1);
}
