import type { SeededDraws } from '#task-framework/core/random';

/** What a trial is made of. Times are in seconds. */
export interface JigsawTrialOptions {
  poolIndex: number;
  /** The computer makes one slide more. */
  steps: number;
  factorMaxSteps: number;
  /** Crops on each side of the picture. */
  numPieces: number;
  showRestart: boolean;
  displayTime: number;
  shuffleTime: number;
  resolveTime: number;
}

/** A square piece of the picture, with its home and its present cell. */
export interface Crop {
  readonly oX: number;
  readonly oY: number;
  pX: number;
  pY: number;
}

export interface Round {
  /** Row by row, in the order of their homes. */
  readonly crops: readonly Crop[];
  /** The hidden crop: its cell is the gap. */
  readonly emptySlice: Crop;
  /** What the computer has slid, and what the player has. */
  readonly solutionRow: Crop[];
  readonly userRow: Crop[];
  readonly maxFactorSteps: number;
  currentNumberOfSteps: number;
}

type Steps = Pick<JigsawTrialOptions, 'steps' | 'factorMaxSteps'>;

export const slidesOf = ({ steps }: Pick<JigsawTrialOptions, 'steps'>) => steps + 1;
export const limitOf = ({ steps, factorMaxSteps }: Steps) => Math.floor(factorMaxSteps * steps);

export function newRound(options: Steps & { numPieces: number }, draws: SeededDraws): Round {
  const cells = Array.from({ length: options.numPieces }, (_, i) => i);
  const crops = cells.flatMap((y) => cells.map((x): Crop => ({ oX: x, oY: y, pX: x, pY: y })));
  return {
    crops,
    emptySlice: draws.pick(crops),
    solutionRow: [],
    userRow: [],
    maxFactorSteps: limitOf(options),
    currentNumberOfSteps: 0,
  };
}

const NEIGHBOURS = [
  [0, -1],
  [0, 1],
  [-1, 0],
  [1, 0],
];

/** The crops beside the gap. A seed's slides depend on their order. */
export const movingPieces = ({ crops, emptySlice }: Round): Crop[] =>
  NEIGHBOURS.flatMap(([dx, dy]) =>
    crops.filter(({ pX, pY }) => pX === emptySlice.pX + dx && pY === emptySlice.pY + dy),
  );

/** The computer never takes back what it has just done. */
export function slideAtRandom(round: Round, draws: SeededDraws): Crop {
  const last = round.solutionRow.at(-1);
  const crop = draws.pick(movingPieces(round).filter((candidate) => candidate !== last));
  round.solutionRow.push(crop);
  return slide(round, crop);
}

/** The player's move; beyond the limit it counts, but slides nothing. */
export function moveCrop(round: Round, crop: Crop): 'slid' | 'over limit' {
  round.currentNumberOfSteps++;
  if (round.currentNumberOfSteps > round.maxFactorSteps) return 'over limit';
  round.userRow.push(crop);
  slide(round, crop);
  return 'slid';
}

/** Slides the last crop of a row back; nothing when none is left. */
export function takeBack(round: Round, row: 'userRow' | 'solutionRow'): Crop | undefined {
  const crop = round[row].pop();
  return crop && slide(round, crop);
}

export const isWhole = ({ crops }: Round) =>
  crops.every(({ oX, oY, pX, pY }) => oX === pX && oY === pY);

function slide({ emptySlice }: Round, crop: Crop): Crop {
  const { pX, pY } = crop;
  Object.assign(crop, { pX: emptySlice.pX, pY: emptySlice.pY });
  Object.assign(emptySlice, { pX, pY });
  return crop;
}

const PICTURES = 25;

/** Which picture comes next. All pools share the order, so that a new level repeats no number. */
export class PictureOrder {
  private left: number[] = [];

  next(draws: SeededDraws): number {
    if (this.left.length === 0) {
      const numbers = Array.from({ length: PICTURES }, (_, i) => i + 1);
      this.left = draws.shuffle(numbers);
    }
    return this.left.pop()!;
  }
}
