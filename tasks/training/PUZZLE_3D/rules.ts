import type { Point } from '#task-framework/core/screen-points';
import type { Difficulty } from './pools';

/** Two angles in degrees: about the vertical of the picture, and about its horizontal. */
export type Turn = {
  yaw: number;
  pitch: number;
};

/** Factors of a drag along each axis: 0 locks it, -1 turns it round. */
export type Controls = {
  x: number;
  y: number;
};

/** What a level may say about its figures. Only the tutorial fixes the first turn and locks an axis. */
export type PuzzleLevel = Partial<Difficulty> & {
  pool_index?: number;
  static?: Turn;
  controls?: Controls;
  videoTutorial?: boolean;
};

export interface PuzzleTrial {
  /** The figure's id. */
  index: number;
  type?: string;
  error: number;
  animate: boolean;
  static?: Turn;
  controls?: Controls;
  show_all: boolean;
  videoTutorial?: boolean;
}

const DEFAULT_ERROR = 0.05;
/** From here on the background always moves. */
const FIRST_ANIMATED_LEVEL = 3;

export function trialOf(level: PuzzleLevel, index: number, levelNumber: number): PuzzleTrial {
  return {
    index,
    type: level.palette,
    error: Number(level.error) || DEFAULT_ERROR,
    animate: level.animate || levelNumber >= FIRST_ANIMATED_LEVEL,
    static: level.static,
    controls: level.invert_controls ? { x: -1, y: -1 } : level.controls,
    show_all: level.show_all ?? true,
    videoTutorial: level.videoTutorial,
  };
}

/** The whole turns next to the present one, at which the picture shows, and what is missing to them. */
export interface SolutionVector {
  /** From -180 up to, but not including, 180. */
  ero: number;
  eto: number;
  ro: number;
  to: number;
}

export function solutionVector({ yaw, pitch }: Turn): SolutionVector {
  const ro = 360 * Math.round(yaw / 360);
  const to = 360 * Math.round(pitch / 360);
  return { ero: yaw - ro, eto: pitch - to, ro, to };
}

/** From 0, where the picture shows, to 1. */
export const distanceOf = ({ ero, eto }: SolutionVector): number =>
  (Math.abs(ero) + Math.abs(eto)) / 360;

export const isSolved = (vector: SolutionVector, error: number): boolean =>
  distanceOf(vector) < 2 * error;

const DEGREES_PER_PX = 0.4;

/** What a drag to the right and down adds to the turn. */
export const turnOfDrag = (dx: number, dy: number, { x, y }: Controls = { x: 1, y: 1 }): Turn => ({
  yaw: -dx * x * DEGREES_PER_PX,
  pitch: dy * y * DEGREES_PER_PX,
});

/** Half the way of the hint's hand at half a turn, as a share of the screen. */
const HINT_REACH = 0.15;

/** The drag that brings the picture back, in shares of the screen. */
export function hintPath(
  { ero, eto }: SolutionVector,
  { x, y }: Controls = { x: 1, y: 1 },
): [from: Point, to: Point] {
  const a = (-ero / 180) * HINT_REACH * x;
  const b = (eto / 180) * HINT_REACH * y;
  return [
    { x: 0.5 + a, y: 0.5 + b },
    { x: 0.5 - a, y: 0.5 - b },
  ];
}
