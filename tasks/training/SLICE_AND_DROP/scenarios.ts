import scenarios from './scenarios.json';

/** What an entry of a scenario builds. */
export const OBJECTS = { BIRD: 0, CAT: 1, RACK: 2, WOOD: 3, HINGE: 4, ROPE: 5 } as const;

/** Places and sizes are percent of the board's width and height. */
export interface ScenarioObject {
  readonly type: number;
  readonly position?: { readonly x: number; readonly y: number };
  readonly size?: { readonly width: number; readonly height: number };
  /** Degrees, clockwise. */
  readonly angle?: number;
  /** The plank that a hinge pins, by its place in the list; 0 is none. */
  readonly link?: number;
  /** What hangs on a rope, and the hinge that holds it. */
  readonly links?: readonly number[];
}

export interface ScenarioRecord {
  readonly objects: readonly ScenarioObject[];
  /** Strokes that win, as x1, y1, x2, y2. The next one is due 4 s after the last. */
  readonly solution?: readonly (readonly number[])[];
  /** Seconds; 0.5 when left out. */
  readonly firstStrokeAfter?: number;
}

export const SCENARIOS: Readonly<Record<string, ScenarioRecord>> = scenarios;
