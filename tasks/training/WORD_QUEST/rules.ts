import { randomBelow } from '#task-framework/core/random';
import type { Cell, Grid, LetterTile, WordQuestWord } from './grid';

/** What a level shows: all pictures, whose words may be found in any order, or one after the other. */
export const SHOW_MODE_ALL = 1;
export const SHOW_MODE_ONE = 2;

/** Words in a trial; the tutorial has one. */
export const TOTAL_WORDS = 8;

/** Letters on each side of the square that a hint outlines. */
export const HINT_SQUARE_LENGTH = 3;

interface Picture {
  readonly word: WordQuestWord;
  completed: boolean;
}

/** One trial: the words of a grid, each with its picture. */
export interface Round {
  readonly grid: Grid;
  readonly showMode: number;
  readonly images: readonly Picture[];
  readonly selected: Set<LetterTile>;
  /** The picture whose word is looked for, or is just being completed. */
  current: number;
  /** The upper left corner of the outline. */
  hintSquare?: Cell;
}

export const newRound = (grid: Grid, showMode: number): Round => ({
  grid,
  showMode,
  images: grid.words.map((word) => ({ word, completed: false })),
  selected: new Set(),
  current: 0,
});

export const isOver = ({ images }: Round) => images.every(({ completed }) => completed);

export const currentWord = ({ images, current }: Round) => images[current].word;

/** With one picture only the letters of its word are right, else those of all words. */
export const isRight = (round: Round, { words }: LetterTile) =>
  round.showMode === SHOW_MODE_ONE ? words.includes(currentWord(round)) : words.length > 0;

/** Chooses a letter. */
export function pressLetter(round: Round, tile: LetterTile): 'ignored' | 'right' | 'wrong' {
  const { selected } = round;
  if (selected.has(tile)) return 'ignored';
  if (!isRight(round, tile)) return 'wrong';
  selected.add(tile);
  return 'right';
}

/**
 * Completes a word that has all its letters, in whatever order they were chosen, and answers whether there was one.
 * A letter at a crossing may complete two: the second one waits for the next call.
 */
export function completeWord(round: Round): boolean {
  const isChosen = ({ word, completed }: Picture) =>
    !completed && word.cells.every((tile) => round.selected.has(tile));
  const index = round.images.findIndex(isChosen);
  if (index < 0) return false;
  round.images[index].completed = true;
  selectWord(round, index);
  return true;
}

/** Gives the current word up. */
export function skipWord(round: Round): void {
  const { images, current, selected } = round;
  for (const tile of currentWord(round).cells) selected.add(tile);
  images[current].completed = true;
  selectWord(round, current);
}

/** Makes a picture the current one. An outline goes with the word that it was drawn for. */
export function selectWord(round: Round, index: number): void {
  round.current = index;
  round.hintSquare = undefined;
}

/**
 * The next picture in the carousel, or with -1 the one before; past the end it begins anew. Completed ones are left
 * out, but for the current one.
 */
export function neighbourOf({ images, current }: Round, index: number, step: 1 | -1): number {
  const { length } = images;
  let next = index;
  do next = (next + step + length) % length;
  while (next !== index && next !== current && images[next].completed);
  return next;
}

/** Outlines some letters around the first one of the current word, unless they are outlined already. */
export function showHint(round: Round): Cell | undefined {
  if (round.hintSquare) return undefined;
  const { length } = round.grid;
  const startNear = (place: number) =>
    Math.min(Math.max(place - randomBelow(HINT_SQUARE_LENGTH), 0), length - HINT_SQUARE_LENGTH);
  const [{ row, column }] = currentWord(round).cells;
  return (round.hintSquare = { row: startNear(row), column: startNear(column) });
}

/** Thresholds of the points that a trial brought, as in "4,12": down first. */
export function judgeTrial(gained: number, thresholds: string): 'up' | 'down' | 'stay' {
  const [down, up] = thresholds.split(',').map(Number);
  if (gained <= down) return 'down';
  return gained >= up ? 'up' : 'stay';
}

/** The letters on each side in a sublevel. Phones and tablets get fewer of them. */
export function getMatrixSize(sizes: string, sublevel: number, isMobile: boolean): number {
  const size = Number(sizes.split(',')[sublevel]);
  if (!isMobile || size < 16) return size;
  return size - (size < 21 ? 2 : 3);
}
