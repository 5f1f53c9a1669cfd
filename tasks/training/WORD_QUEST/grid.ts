import { getRandom, randomBelow, sample, shuffleArray } from '#task-framework/core/random';
import type { PoolWord } from './word-pool';

/** Across, down and the two diagonals, each also backwards. */
type Direction = 'h' | 'hb' | 'v' | 'vb' | 'd' | 'db' | 'q' | 'qb';

/** Rows down and columns to the right, from each letter to the next. */
const STEPS: Readonly<Record<Direction, readonly [down: number, right: number]>> = {
  h: [0, 1],
  hb: [0, -1],
  v: [1, 0],
  vb: [-1, 0],
  d: [1, 1],
  db: [-1, -1],
  q: [-1, 1],
  qb: [1, -1],
};

const ALL_DIRECTIONS = Object.keys(STEPS) as Direction[];

/** The ways in which a level may write its words, by the number in the level table. */
const DIRECTION_SETS: Readonly<Record<number, readonly Direction[]>> = {
  1: ['v', 'h'],
  2: ['v', 'h', 'vb', 'hb'],
  3: ['v', 'h', 'd', 'q'],
  4: ALL_DIRECTIONS,
};

export const getDirections = (key: number) => DIRECTION_SETS[key];

export interface Cell {
  readonly row: number;
  readonly column: number;
}

export interface LetterTile extends Cell {
  letter: string;
  /** The words that have their letter here. */
  readonly words: WordQuestWord[];
}

export interface WordQuestWord {
  readonly key: string;
  /** Without blanks. */
  readonly word: string;
  /** Its letters, the first one first. */
  cells: readonly LetterTile[];
  dir?: Direction;
  /** It crosses another word: no third one may. */
  overlap: boolean;
}

/** A square of letters with the words that are hidden in it. */
export interface Grid {
  /** Letters on each side. */
  readonly length: number;
  /** Row by row. */
  readonly tiles: readonly LetterTile[];
  readonly words: WordQuestWord[];
}

export interface GridOptions {
  length: number;
  pool: readonly PoolWord[];
  totalWords: number;
  directions: readonly Direction[];
  /** Letters to fill the rest with. */
  alphabet: readonly string[];
  toUpperCase(text: string): string;
}

/** Nearly always the first attempt is good. */
const MOST_ATTEMPTS = 50;

/** Hides words in a grid. What finds no room is left out, so there may be fewer than asked for. */
export function generateGrid(options: GridOptions): Grid {
  let { totalWords } = options;
  let grid: Grid | undefined;
  for (let attempt = 0; attempt < MOST_ATTEMPTS; attempt++) {
    const next = newGrid(options);
    writeWords(next, getWords(options, totalWords), options);
    if (next.words.length === 0) continue;
    grid = next;
    if (hasNoDuplicates(grid, options)) break;
    totalWords = grid.words.length;
  }
  if (!grid) throw new Error(`No word finds room in ${options.length} × ${options.length} letters`);
  shuffleArray(grid.words);
  return grid;
}

export const tileAt = ({ tiles, length }: Grid, { row, column }: Cell) =>
  tiles[row * length + column];

function newGrid({ length, alphabet }: GridOptions): Grid {
  const tiles = Array.from({ length: length ** 2 }, (_, i) => ({
    row: Math.floor(i / length),
    column: i % length,
    letter: getRandom(alphabet)!,
    words: [],
  }));
  return { length, tiles, words: [] };
}

/** The longest first, as they are the hardest to place. */
function getWords({ pool, length }: GridOptions, count: number): WordQuestWord[] {
  const byText = new Map<string, PoolWord>();
  for (const word of pool) {
    if (word.text.length < length && !byText.has(word.text)) byText.set(word.text, word);
  }
  if (byText.size < count) {
    console.error(
      '[ERROR] Ran out of candidate words during generation. There will be less words to find.',
    );
  }
  return sample([...byText.values()], count)
    .map(({ key, text }) => ({ key, word: text.replace(/\s/g, ''), cells: [], overlap: false }))
    .sort((a, b) => b.word.length - a.word.length);
}

interface Place {
  cells: LetterTile[];
  dir: Direction;
  crossed?: WordQuestWord;
}

function writeWords(grid: Grid, words: readonly WordQuestWord[], options: GridOptions): void {
  const borderWords = calculateBorderWords(words.length);
  for (const word of words) {
    // The flags belong to places in the list: the word after one that is left out has its flag.
    const isBorderWord = borderWords.includes(grid.words.length);
    const place = findFreePlace(grid, word.word, isBorderWord, options.directions);
    if (!place) {
      const record = JSON.stringify(word);
      console.error(
        `[ERROR] No available space for the following word, will be removed:\n${record}`,
      );
      continue;
    }
    const { cells, dir, crossed } = place;
    Object.assign(word, { cells, dir, overlap: crossed !== undefined });
    if (crossed) crossed.overlap = true;
    const letters = options.toUpperCase(word.word);
    cells.forEach((tile, i) => {
      tile.letter = letters[i];
      tile.words.push(word);
    });
    grid.words.push(word);
  }
}

/** One or two words end at the border, all others keep away from it. */
const calculateBorderWords = (count: number) =>
  sample([...Array(count).keys()], 1 + randomBelow(2));

function findFreePlace(
  grid: Grid,
  word: string,
  isBorderWord: boolean,
  directions: readonly Direction[],
): Place | undefined {
  const crossing = checkForOverlap(grid, word, isBorderWord, directions);
  if (crossing) return crossing;

  const free = grid.tiles.filter(isFree);
  for (const start of sample(free, Math.ceil(free.length / 2))) {
    for (const dir of sample(directions, directions.length)) {
      const cells = findCells(grid, start, dir, word.length, isBorderWord);
      if (cells?.every(isFree)) return { cells, dir };
    }
  }
  return undefined;
}

/** A place across one of the words that are there. The search ends at the first that is crossed already. */
function checkForOverlap(
  grid: Grid,
  word: string,
  isBorderWord: boolean,
  directions: readonly Direction[],
): Place | undefined {
  for (const crossed of grid.words) {
    if (crossed.overlap) return undefined;
    if (!isStraight(crossed.dir!)) continue;
    const across = directions.filter((dir) => isStraight(dir) && dir[0] !== crossed.dir![0]);
    for (const [i, crossing] of crossed.cells.entries()) {
      for (let k = 0; k < word.length; k++) {
        if (word[k] !== crossed.word[i]) continue;
        for (const dir of sample(across, across.length)) {
          const start = getWordCell(crossing, dir, -k);
          const cells = findCells(grid, start, dir, word.length, isBorderWord);
          if (cells?.every((cell) => cell === crossing || isFree(cell))) {
            return { cells, dir, crossed };
          }
        }
      }
    }
  }
  return undefined;
}

const isStraight = (dir: Direction) => STEPS[dir].includes(0);

/** The cell so many letters further along. */
function getWordCell({ row, column }: Cell, dir: Direction, letters: number): Cell {
  const [down, right] = STEPS[dir];
  return { row: row + letters * down, column: column + letters * right };
}

const isFree = ({ words }: LetterTile) => words.length === 0;

/**
 * The cells of a word, where it may lie. A border word has one end at an edge that its line runs into; any other word
 * keeps off the outer ring.
 */
function findCells(
  grid: Grid,
  start: Cell,
  dir: Direction,
  length: number,
  isBorderWord: boolean,
): LetterTile[] | undefined {
  const last = grid.length - 1;
  const margin = isBorderWord ? 0 : 1;
  const ends = [start, getWordCell(start, dir, length - 1)];
  const isInside = (place: number) => place >= margin && place <= last - margin;
  if (!ends.every(({ row, column }) => isInside(row) && isInside(column))) return undefined;

  const [down, right] = STEPS[dir];
  const isAtEdge = (place: number) => place === 0 || place === last;
  const runsIntoEdge = ({ row, column }: Cell) =>
    (down !== 0 && isAtEdge(row)) || (right !== 0 && isAtEdge(column));
  if (isBorderWord && !ends.some(runsIntoEdge)) return undefined;
  return Array.from({ length }, (_, i) => tileAt(grid, getWordCell(start, dir, i)));
}

/** No word may be readable in a second place at the border. A palindrome can always be read backwards, too. */
function hasNoDuplicates(grid: Grid, { toUpperCase }: GridOptions): boolean {
  return grid.words.every(({ word }) => {
    const letters = [...toUpperCase(word)];
    const isPalindrome = letters.join('') === [...letters].reverse().join('');
    return getOccurrences(grid, letters) <= (isPalindrome ? 2 : 1);
  });
}

function getOccurrences(grid: Grid, letters: readonly string[]): number {
  const readsFrom = (start: Cell) => (dir: Direction) =>
    findCells(grid, start, dir, letters.length, true)?.every(
      ({ letter }, i) => letter === letters[i],
    );
  return grid.tiles
    .filter(({ letter }) => letter === letters[0])
    .flatMap((start) => ALL_DIRECTIONS.filter(readsFrom(start))).length;
}
