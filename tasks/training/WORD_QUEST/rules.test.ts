import { describe, expect, it } from 'vitest';
import type { Grid, LetterTile, WordQuestWord } from './grid';
import {
  SHOW_MODE_ALL,
  SHOW_MODE_ONE,
  completeWord,
  getMatrixSize,
  judgeTrial,
  neighbourOf,
  newRound,
  pressLetter,
  selectWord,
  showHint,
  skipWord,
} from './rules';

/** Words across a grid of 5 letters, one in each row; "corn" runs down through the first letters of the others. */
function roundOf(showMode: number, ...texts: string[]) {
  const tiles: LetterTile[] = Array.from({ length: 25 }, (_, i) => ({
    row: Math.floor(i / 5),
    column: i % 5,
    letter: 'X',
    words: [],
  }));
  const words = texts.map((word, i): WordQuestWord => {
    const isDown = word === 'corn';
    const cells = [...word].map((_, k) => tiles[isDown ? 5 * k : 5 * i + k]);
    const record: WordQuestWord = { key: word, word, cells, overlap: false };
    cells.forEach((tile) => tile.words.push(record));
    return record;
  });
  const grid: Grid = { length: 5, tiles, words };
  const round = newRound(grid, showMode);
  const press = (word: number, ...letters: number[]) =>
    letters.map((letter) => pressLetter(round, words[word].cells[letter]));
  return { round, press, filler: tiles[24] };
}

describe('letters', () => {
  it.each([
    { showMode: SHOW_MODE_ONE, ofOther: 'wrong' },
    { showMode: SHOW_MODE_ALL, ofOther: 'right' },
  ])('of another word are $ofOther with show mode $showMode', ({ showMode, ofOther }) => {
    const { round, press, filler } = roundOf(showMode, 'lion', 'wolf');
    expect(press(1, 0)).toEqual([ofOther]);
    expect(press(0, 0, 0)).toEqual(['right', 'ignored']);
    expect(pressLetter(round, filler)).toBe('wrong');
  });

  it('complete their word once, in whatever order they are chosen', () => {
    const { round, press } = roundOf(SHOW_MODE_ONE, 'lion', 'wolf');
    press(0, 3, 1, 0);
    expect(completeWord(round)).toBe(false);
    press(0, 2);
    expect([completeWord(round), completeWord(round)]).toEqual([true, false]);
  });

  it('at a crossing complete both words, one after the other', () => {
    const { round, press } = roundOf(SHOW_MODE_ALL, 'crab', 'wolf', 'corn');
    press(0, 1, 2, 3);
    press(2, 1, 2, 3);
    press(0, 0);
    expect([completeWord(round), round.current]).toEqual([true, 0]);
    expect([completeWord(round), round.current]).toEqual([true, 2]);
    expect(completeWord(round)).toBe(false);
  });
});

it('turns past completed pictures, but to the one that is being completed', () => {
  const { round, press } = roundOf(SHOW_MODE_ALL, 'lion', 'wolf', 'frog', 'crab');
  press(1, 0, 1, 2, 3);
  completeWord(round);
  expect(neighbourOf(round, 0, 1)).toBe(1);
  selectWord(round, neighbourOf(round, round.current, 1));
  expect([neighbourOf(round, 0, 1), neighbourOf(round, 2, -1), neighbourOf(round, 3, 1)]).toEqual([
    2, 0, 0,
  ]);
});

it('gives up only the current word, with all its letters', () => {
  const { round, press } = roundOf(SHOW_MODE_ALL, 'lion', 'wolf');
  press(0, 1);
  skipWord(round);
  expect(round.images.map(({ completed }) => completed)).toEqual([true, false]);
  expect(press(0, 0, 1, 2, 3)).toEqual(Array(4).fill('ignored'));
});

it('outlines the first letter, once for each word', () => {
  for (let i = 0; i < 50; i++) {
    const { round } = roundOf(SHOW_MODE_ALL, 'lion', 'wolf', 'frog', 'crab', 'duck');
    selectWord(round, i % 5);
    const { row, column } = showHint(round)!;
    expect(column).toBe(0);
    expect([0, 1, 2]).toContain(row);
    expect([0, 1, 2]).toContain((i % 5) - row);
    expect(showHint(round)).toBeUndefined();
  }
});

it.each([
  [4, 'down'],
  [5, 'stay'],
  [11, 'stay'],
  [12, 'up'],
])('leads with %i points of "4,12" %s', (gained, verdict) => {
  expect(judgeTrial(gained, '4,12')).toBe(verdict);
});

it('makes large grids smaller on phones', () => {
  const sizes = [15, 16, 20, 21];
  const all = (isMobile: boolean) =>
    sizes.map((_, sublevel) => getMatrixSize(sizes.join(), sublevel, isMobile));
  expect(all(false)).toEqual(sizes);
  expect(all(true)).toEqual([15, 14, 18, 18]);
});
