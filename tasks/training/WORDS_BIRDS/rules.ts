import { getRandom, randomBelow, randomFraction, shuffleArray } from '#task-framework/core/random';
import type { Verdict } from '#task-framework/levels/accuracy';

export const ROWS = 5;
/** It has to spell the word. */
export const MIDDLE_ROW = 2;

/** Yellow birds hide their letter now and then, blue ones change places with a neighbour. */
export type BirdType = 'red' | 'yellow' | 'blue';

export interface Cell {
  row: number;
  col: number;
}

export interface Bird extends Cell {
  readonly letter: string;
  readonly type: BirdType;
}

export interface Board {
  /** In upper case, as it has to stand from left to right. */
  readonly word: readonly string[];
  readonly birds: readonly Bird[];
}

/** Moves a row or a column by one place. */
export type Arrow = { readonly direction: 1 | -1 } & (
  | { readonly row: number; readonly col?: undefined }
  | { readonly col: number; readonly row?: undefined }
);

/** `colours` are the percentages of red, yellow and blue birds, as in "70:20:10". */
export function newBoard(word: string, colours: string, alphabet: readonly string[]): Board {
  const letters = [...word.toUpperCase()];
  const count = ROWS * letters.length;
  const others = Array.from({ length: count - letters.length }, () => getRandom(alphabet)!);
  const pool = shuffleArray([...letters, ...others]);
  const types = drawTypes(colours, count);
  const birds = pool.map((_, i) => ({
    row: Math.floor(i / letters.length),
    col: i % letters.length,
    letter: pool[count - 1 - i],
    type: types.pop() ?? 'red',
  }));
  return { word: letters, birds };
}

/** Each type is rounded up: what is too much goes to no bird. */
export function countTypes(colours: string, count: number): Record<BirdType, number> {
  const [red, yellow, blue] = colours
    .split(':')
    .map((percent) => Math.ceil((parseInt(percent, 10) * count) / 100));
  return { red, yellow, blue };
}

function drawTypes(colours: string, count: number): BirdType[] {
  const { red, yellow, blue } = countTypes(colours, count);
  const of = (type: BirdType, amount: number) => Array.from({ length: amount }, () => type);
  return shuffleArray([...of('red', red), ...of('blue', blue), ...of('yellow', yellow)]);
}

export interface Shift {
  /** The birds of the line. */
  readonly moved: readonly Bird[];
  /** The one that leaves the board and comes back at the other end. */
  readonly wrapped: Bird;
}

export function shiftLine({ birds, word }: Board, { row, col, direction }: Arrow): Shift {
  const [line, along, length] =
    row === undefined
      ? ([birds.filter((bird) => bird.col === col), 'row', ROWS] as const)
      : ([birds.filter((bird) => bird.row === row), 'col', word.length] as const);
  const end = direction === 1 ? length - 1 : 0;
  const wrapped = line.find((bird) => bird[along] === end)!;
  for (const bird of line) bird[along] = (bird[along] + direction + length) % length;
  return { moved: line, wrapped };
}

/** A neighbour above, below or beside a bird, in whatever direction the board goes on. */
export function drawNeighbour({ birds, word }: Board, { row, col }: Cell): Bird {
  const stepIn = (place: number, length: number) => {
    if (place === 0) return 1;
    if (place === length - 1) return -1;
    return randomFraction() < 0.5 ? 1 : -1;
  };
  const cell =
    randomBelow(2) === 0
      ? { row: row + stepIn(row, ROWS), col }
      : { row, col: col + stepIn(col, word.length) };
  return birdAt(birds, cell);
}

export function swapPlaces(a: Bird, b: Bird): void {
  const { row, col } = a;
  Object.assign(a, { row: b.row, col: b.col });
  Object.assign(b, { row, col });
}

/** A hidden letter counts, too. */
export const isSolved = ({ birds, word }: Board): boolean =>
  word.every((letter, col) => birdAt(birds, { row: MIDDLE_ROW, col }).letter === letter);

const birdAt = (birds: readonly Bird[], { row, col }: Cell): Bird =>
  birds.find((bird) => bird.row === row && bird.col === col)!;

/** Where a round of trials leads. `trialsEvals` is "down,up": so few, and so many solved trials. */
export function judgeRound(solved: number, trialsEvals: string): Verdict {
  const [down, up] = trialsEvals.split(',').map(Number);
  if (solved <= down) return 'down';
  return solved >= up ? 'up' : 'stay';
}

/** Seconds and hundredths, as in "09:87". */
export function formatSeconds(ms: number): string {
  const hundredths = Math.trunc(Math.max(0, ms) / 10);
  return [Math.trunc(hundredths / 100), hundredths % 100]
    .map((value) => String(value).padStart(2, '0'))
    .join(':');
}
