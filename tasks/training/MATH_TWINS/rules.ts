import { popRandom, random, randomBelow, shuffleArray } from '#task-framework/core/random';
import { type CellCoord, findPath } from './path-finder';

export const SHAPES = ['circle', 'square', 'hexagon', 'drop'] as const;
export const COLORS = ['coral', 'green', 'blue', 'plum'] as const;
export type Shape = (typeof SHAPES)[number];
export type Color = (typeof COLORS)[number];

/** Pieces have pictures for numbers up to this one. */
export const HIGHEST_NUMBER = 29;
const DEFAULT_LENGTH = 12;

export const GRID_DISTRIBUTIONS = ['square', 'random'] as const;

export interface TwinsTrial {
  /** The sum of every pair. */
  targetNumber: number;
  /** How many shapes and colours are in play. */
  shapes: number;
  colors: number;
  linkShapeToNumber?: boolean;
  linkColorToNumber?: boolean;
  /** The board holds the square of it in numbers. */
  gridSize: number;
  gridDistribution: (typeof GRID_DISTRIBUTIONS)[number];
  /** The board is only a little larger than its numbers need. */
  reescaleBoard?: boolean;
  /** Seconds for the board, and those that a pair of the same colour or shape brings, or of both. */
  timeToComplete: number;
  bonusTime1: number;
  bonusTime2: number;
}

/** A number on the board. */
export interface Tile {
  readonly coord: CellCoord;
  readonly number: number;
  readonly shape: Shape;
  readonly color: Color;
  /** Its pair is being judged, or was right: it can't be chosen. */
  unselectable: boolean;
}

/** One board. */
export interface Round {
  readonly trial: TwinsTrial;
  /** Cells along each side. */
  readonly length: number;
  readonly isTutorial: boolean;
  /** The tiles that lie on the board. Right pairs stay until they have faded, and are in the way until then. */
  readonly tiles: Set<Tile>;
  /** Tiles without a partner yet. */
  readonly remainingTiles: Set<Tile>;
  chosen?: Tile;
}

/** Two tiles and the verdict on them. */
export interface Pair {
  readonly first: Tile;
  readonly second: Tile;
  readonly isCorrect: boolean;
  /** Empty when the sum is wrong or the two can't meet. */
  readonly path: readonly CellCoord[];
}

/** The same board for everyone, column by column, so that the steps of the tutorial can name its cells. */
const TUTORIAL_GRID_SHORT = [5, 2, 3, 7, 8, 9, 1, 6, 1, 5, 3, 7, 7, 6, 9, 4];
/** The way between the tutorial's third pair turns three times. */
const TUTORIAL_FAKE_PATH_SHORT: readonly CellCoord[] = [
  [2, 1],
  [2, 0],
  [1, 0],
  [0, 0],
  [0, 1],
  [0, 2],
  [1, 2],
];

/** Leaves a free ring around the square of numbers. */
const calculateLength = (gridSize: number) => Math.min(gridSize + 2, DEFAULT_LENGTH);

export function newRound(trial: TwinsTrial, isTutorial = false): Round {
  const { gridSize, gridDistribution, reescaleBoard } = trial;
  const length = reescaleBoard || isTutorial ? calculateLength(gridSize) : DEFAULT_LENGTH;
  const numbers = isTutorial ? TUTORIAL_GRID_SHORT : getRandomNumbers(trial);
  const isSquare = isTutorial || gridDistribution === 'square';
  const places = isSquare ? squareOf(gridSize, length) : squareOf(length, length);
  const tiles = numbers.map((number): Tile => ({
    coord: isSquare ? places.shift()! : popRandom(places)!,
    number,
    shape: lookOf(SHAPES, trial.shapes, trial.linkShapeToNumber ? number : undefined),
    color: lookOf(COLORS, trial.colors, trial.linkColorToNumber ? number : undefined),
    unselectable: false,
  }));
  return { trial, length, isTutorial, tiles: new Set(tiles), remainingTiles: new Set(tiles) };
}

/** Twins that add up to the target, in any order. */
function getRandomNumbers({ gridSize, targetNumber }: TwinsTrial): number[] {
  const pairs = Array.from({ length: gridSize ** 2 / 2 }, () => {
    const first = 1 + randomBelow(targetNumber - 1);
    return [first, targetNumber - first];
  });
  return shuffleArray(pairs.flat());
}

/** The cells of a square in the middle of the board, column by column. */
function squareOf(side: number, length: number): CellCoord[] {
  const start = Math.floor((length - side) / 2);
  const places = Array.from({ length: side }, (_, i) => start + i);
  return places.flatMap((x) => places.map((y) => [x, y] as const));
}

/** Equal numbers look alike, or each tile has a look of its own. */
const lookOf = <T>(looks: readonly T[], inPlay: number, number?: number) =>
  looks[number === undefined ? random(0, inPlay - 1) : number % inPlay];

/** Chooses a tile, or lets the chosen one go again. The second tile makes a pair, which is judged at once. */
export function chooseTile(round: Round, tile: Tile): Pair | undefined {
  const first = round.chosen;
  round.chosen = undefined;
  if (first === tile) return undefined;
  if (!first) {
    round.chosen = tile;
    return undefined;
  }

  const pair = judgePair(round, first, tile);
  for (const judged of [first, tile]) {
    judged.unselectable = true;
    if (pair.isCorrect) round.remainingTiles.delete(judged);
  }
  return pair;
}

export function judgePair(round: Round, first: Tile, second: Tile): Pair {
  const pair = { first, second, isCorrect: false, path: [] };
  if (first.number + second.number !== round.trial.targetNumber) return pair;

  const taken = new Set([...round.tiles].map(({ coord }) => String(coord)));
  const isFree = (coord: CellCoord) => !taken.has(String(coord));
  const path = findPath(first.coord, second.coord, round.length, isFree);
  if (path.length > 0) return { ...pair, isCorrect: true, path };
  // The tutorial shows what is wrong.
  return round.isTutorial ? { ...pair, path: TUTORIAL_FAKE_PATH_SHORT } : pair;
}

/** A right pair leaves its cells free, a wrong one can be chosen again. */
export function finishPair({ tiles }: Round, { first, second }: Pair, isCorrect: boolean): void {
  for (const tile of [first, second]) {
    if (isCorrect) tiles.delete(tile);
    else tile.unselectable = false;
  }
}

/** How much the twins share, of colour and shape. What all tiles of the board share doesn't count. */
export function checkCombo({ trial }: Round, { first, second }: Pair): 0 | 1 | 2 {
  const sharesColor = trial.colors > 1 && first.color === second.color;
  const sharesShape = trial.shapes > 1 && first.shape === second.shape;
  if (sharesColor && sharesShape) return 2;
  return sharesColor || sharesShape ? 1 : 0;
}

/** Minutes, seconds and hundredths, as in "01:05.43". */
export function getPrettyTime(ms: number): string {
  const digits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return `${digits((ms / 60_000) % 60)}:${digits((ms / 1000) % 60)}.${digits((ms % 1000) / 10)}`;
}
