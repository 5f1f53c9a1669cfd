import { SudokuGenerator } from './generator';

/** Digits, letters and Chinese numerals. */
export const SYMBOL_SETS = ['number', 'character', 'symbol'] as const;
export type SymbolSet = (typeof SYMBOL_SETS)[number];

export const REGION_SIZES = ['2x2', '2x3', '3x2', '3x3'] as const;

/** So many cells across and down one region. */
export interface RegionShape {
  regionColumns: number;
  regionRows: number;
}

export interface SudokuTrial extends RegionShape {
  symbol: SymbolSet;
  /** Share of the cells that are given. */
  initialPercentage: number;
  hints: number;
  errorsPermitted: number;
}

export interface Cell {
  /** The row. */
  readonly x: number;
  /** The column. */
  readonly y: number;
  readonly index: number;
  /** From 1, row by row. */
  readonly region: number;
  readonly answer: number;
  /** What it shows: its answer, a wrong number or nothing. */
  currentAnswer?: number;
  /** Given, found or hinted. */
  revealed: boolean;
  /** Pencil marks, in the order in which they were noted. */
  comments: number[];
}

export interface Sudoku {
  /** Row by row. */
  readonly cells: readonly Cell[];
  /** Those still to be found. */
  readonly emptyCells: Cell[];
}

const UNITS = ['column', 'row', 'region'] as const;
type Unit = (typeof UNITS)[number];

/** The names of the first two are swapped, and whoever listens relies on it. */
const IS_IN_UNIT: Record<Unit, (a: Cell, b: Cell) => boolean> = {
  column: (a, b) => a.x === b.x,
  row: (a, b) => a.y === b.y,
  region: (a, b) => a.region === b.region,
};

/** Of the tutorial: regions are 2 wide and 3 tall. */
const TUTORIAL_GRID = '356412163254425136634521512643241365';
const TUTORIAL_GAPS = [4, 5, 7, 22, 23, 27];

export function parseSize(size: string): RegionShape {
  const [regionColumns, regionRows] = size.split('x').map(Number);
  return { regionColumns, regionRows };
}

export const lengthOf = ({ regionColumns, regionRows }: RegionShape) => regionColumns * regionRows;

export function newSudoku(trial: SudokuTrial): Sudoku {
  const { regionColumns, regionRows, initialPercentage } = trial;
  const givens = Math.round((lengthOf(trial) ** 2 * initialPercentage) / 100);
  const { fullGrid, firstGrid } = new SudokuGenerator(regionRows, regionColumns).generate(givens);
  return sudokuOf(trial, fullGrid, (i) => firstGrid[i] === 'x');
}

export const tutorialSudoku = (): Sudoku =>
  sudokuOf({ regionColumns: 2, regionRows: 3 }, TUTORIAL_GRID, (i) => TUTORIAL_GAPS.includes(i));

function sudokuOf(shape: RegionShape, answers: string, isEmpty: (i: number) => boolean): Sudoku {
  const { regionColumns, regionRows } = shape;
  const length = lengthOf(shape);
  const cells = [...answers].map((digit, index): Cell => {
    const [x, y] = [Math.floor(index / length), index % length];
    const regionRow = Math.floor(x / regionRows);
    const region = regionRow * regionRows + Math.floor(y / regionColumns) + 1;
    const answer = Number(digit);
    const revealed = !isEmpty(index);
    const currentAnswer = revealed ? answer : undefined;
    return { x, y, index, region, answer, revealed, currentAnswer, comments: [] };
  });
  return { cells, emptyCells: cells.filter(({ revealed }) => !revealed) };
}

export const isWrong = ({ revealed, currentAnswer }: Cell) =>
  !revealed && currentAnswer !== undefined;

/** Answers whether the number is right, or nothing when the cell shows it already. */
export function enterNumber(cell: Cell, value: number): boolean | undefined {
  if (value === cell.currentAnswer) return undefined;
  cell.currentAnswer = value;
  if (value !== cell.answer) return false;
  reveal(cell);
  return true;
}

export function reveal(cell: Cell): void {
  cell.revealed = true;
  cell.currentAnswer = cell.answer;
  cell.comments = [];
}

/** Takes a wrong number away. */
export function eraseNumber(cell: Cell): void {
  if (isWrong(cell)) cell.currentAnswer = undefined;
}

/** Notes a number, which takes the place of a wrong one, or wipes the note. Answers whether it stands there now. */
export function toggleComment(cell: Cell, value: number): boolean {
  const isNoted = cell.comments.includes(value);
  if (isNoted) {
    cell.comments = cell.comments.filter((comment) => comment !== value);
  } else {
    eraseNumber(cell);
    cell.comments.push(value);
  }
  return !isNoted;
}

/** The complete units of a cell, each with its cells. */
export function completedUnits({ cells }: Sudoku, cell: Cell): Partial<Record<Unit, Cell[]>> {
  const units = UNITS.map(
    (unit) => [unit, cells.filter((other) => IS_IN_UNIT[unit](cell, other))] as const,
  );
  return Object.fromEntries(
    units.filter(([, members]) => members.every(({ revealed }) => revealed)),
  );
}

/** The empty cell that somebody means who goes so many steps from a cell: the nearest, best in the same line. */
export function emptyCellTowards(
  { emptyCells }: Sudoku,
  from: Cell,
  down: number,
  right: number,
): Cell | undefined {
  const wayTo = ({ x, y }: Cell) => {
    const [rows, columns] = [x - from.x, y - from.y];
    const ahead = rows * down + columns * right;
    const aside = Math.abs(rows * right) + Math.abs(columns * down);
    return ahead > 0 ? ahead + 3 * aside : Infinity;
  };
  const nearest = [...emptyCells].sort((a, b) => wayTo(a) - wayTo(b))[0];
  return nearest && wayTo(nearest) < Infinity ? nearest : undefined;
}
