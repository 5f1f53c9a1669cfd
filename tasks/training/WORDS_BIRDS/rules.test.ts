/*
 * Checks the rules of the board, the drawing of words, the verdict on a round and the clock's
 * text, all without a screen. `boardOf()` turns rows of letters into birds and `rowsOf()` turns
 * birds back into rows, so that a move can be read as text before and after. Where chance plays a
 * part, the tests use seeds or many draws.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import {
  type Bird,
  type Board,
  MIDDLE_ROW,
  countTypes,
  drawNeighbour,
  formatSeconds,
  isSolved,
  judgeRound,
  newBoard,
  shiftLine,
  swapPlaces,
} from './rules';
import { drawWord, parseWordMap, tutorialWord } from './word-pool';

// A seed set in one test must not reach the next.
afterEach(() => setRandomSource());

/** Rows with blanks between them, as in "abcd efgh ijkl mnop qrst". */
const boardOf = (rows: string, word = 'IJKL'): Board => ({
  word: [...word],
  birds: rows
    .split(' ')
    .flatMap((letters, row) =>
      [...letters].map((letter, col): Bird => ({ row, col, letter, type: 'red' })),
    ),
});

/**
 * Goes by `row` and `col`, not by the order in the array: moves change a bird's coordinates and
 * leave the array as it is.
 */
const rowsOf = ({ birds, word }: Board) =>
  Array.from({ length: birds.length / word.length }, (_, row) =>
    birds
      .filter((bird) => bird.row === row)
      .sort((a, b) => a.col - b.col)
      .map(({ letter }) => letter)
      .join(''),
  ).join(' ');

/**
 * The third row spells the default word, so this board is solved as it stands.
 */
const FRESH = 'ABCD EFGH IJKL MNOP QRST';

describe('a board', () => {
  it('holds all letters of its word, each bird in a place of its own', () => {
    for (let seed = 0; seed < 20; seed++) {
      setRandomSource(seededSource(seed));
      const { word, birds } = newBoard('piña', '50:25:25', ['X']);
      // By character code Ñ sorts behind X, the filler, so only the first three letters of the
      // word stand at the front. The count of four below takes in the Ñ.
      expect(
        birds
          .map(({ letter }) => letter)
          .sort()
          .slice(0, 3),
      ).toEqual(['A', 'I', 'P']);
      expect(birds.filter(({ letter }) => letter !== 'X')).toHaveLength(4);
      expect(new Set(birds.map(({ row, col }) => `${row}:${col}`)).size).toBe(20);
      expect(word.join('')).toBe('PIÑA');
      expect(birds.filter(({ type }) => type === 'blue')).toHaveLength(5);
    }
  });

  // In the second case 7.5 is rounded up to 8 three times, which makes 24 for 25 places;
  // `newBoard()` lets a bird without a type be red.
  it.each([
    { colours: '50:25:25', count: 20, types: { red: 10, yellow: 5, blue: 5 } },
    { colours: '30:30:30', count: 25, types: { red: 8, yellow: 8, blue: 8 } },
    // 0.01 × 35 × 20 is a little more than 7.
    { colours: '65:0:35', count: 20, types: { red: 13, yellow: 0, blue: 7 } },
  ])('with $colours on $count places', ({ colours, count, types }) => {
    expect(countTypes(colours, count)).toEqual(types);
  });

  it.each([
    { arrow: { row: 2, direction: 1 }, after: 'ABCD EFGH LIJK MNOP QRST', wrapped: 'L' },
    { arrow: { row: 0, direction: -1 }, after: 'BCDA EFGH IJKL MNOP QRST', wrapped: 'A' },
    { arrow: { col: 0, direction: 1 }, after: 'QBCD AFGH EJKL INOP MRST', wrapped: 'Q' },
    { arrow: { col: 3, direction: -1 }, after: 'ABCH EFGL IJKP MNOT QRSD', wrapped: 'D' },
  ] as const)('turns a line by $arrow', ({ arrow, after, wrapped }) => {
    const board = boardOf(FRESH);
    // `shiftLine()` changes the board in place, so it has to run before the rows are read, and
    // each case needs a fresh board.
    expect(shiftLine(board, arrow).wrapped.letter).toBe(wrapped);
    expect(rowsOf(board)).toBe(after);
  });

  it('is solved by its middle row alone, also through birds that change places', () => {
    const board = boardOf('ABCD EFGH IKJL MNOP QRST');
    expect(isSolved(board)).toBe(false);
    const [k, j] = board.birds.filter(({ letter }) => 'KJ'.includes(letter));
    // The middle row goes from IKJL to IJKL; the turn after it makes LIJK.
    swapPlaces(k, j);
    expect(isSolved(board)).toBe(true);
    shiftLine(board, { row: MIDDLE_ROW, direction: 1 });
    expect(isSolved(board)).toBe(false);
  });

  it('has a neighbour for every bird', () => {
    const board = boardOf(FRESH);
    for (const bird of board.birds) {
      for (let i = 0; i < 20; i++) {
        const { row, col } = drawNeighbour(board, bird);
        // A sum of 1 rules out diagonals, the bird itself and a step round the edge, which matters
        // for birds in the corners and on the rim.
        expect(Math.abs(row - bird.row) + Math.abs(col - bird.col)).toBe(1);
      }
    }
  });
});

describe('the words', () => {
  const words = parseWordMap(
    'oso:bear.jpg,yoyo:yoyo.jpg,piña:pineapple.jpg,pato:duck.jpg,perro:dog.jpg',
  );

  it('of a length all come before one comes again', () => {
    const shown = new Set<string>();
    // Puts a word of another length among the shown ones, which must not upset the turns of the
    // three words with four letters.
    drawWord(words, 3, shown);
    for (let round = 0; round < 10; round++) {
      const drawn = [1, 2, 3].map(() => drawWord(words, 4, shown));
      expect(new Set(drawn).size).toBe(3);
    }
  });

  it('go on after any number of tutorials', () => {
    const shown = new Set<string>();
    for (let i = 0; i < 5; i++) expect(tutorialWord(words, shown)).toBe('yoyo:yoyo.jpg');
    // The tutorial's word counts as shown, and only once however often it came, so the two others
    // of its length are next.
    expect([drawWord(words, 4, shown), drawWord(words, 4, shown)].sort()).toEqual([
      'pato:duck.jpg',
      'piña:pineapple.jpg',
    ]);
  });
});

it.each([
  { solved: 1, evals: '1,4', verdict: 'down' },
  { solved: 3, evals: '1,4', verdict: 'stay' },
  { solved: 4, evals: '1,4', verdict: 'up' },
  // As numbers: as texts 10 would be below 9.
  { solved: 10, evals: '1,9', verdict: 'up' },
])('$solved solved words with "$evals" lead $verdict', ({ solved, evals, verdict }) => {
  expect(judgeRound(solved, evals)).toBe(verdict);
});

// Hundredths are cut, not rounded: 9876 ms are 987 of them. Seconds from 100 on keep all their
// digits, and a time below zero reads as zero.
it.each([
  [40_000, '40:00'],
  [9_876, '09:87'],
  [123_456, '123:45'],
  [-35, '00:00'],
])('%i ms read %s', (ms, text) => {
  expect(formatSeconds(ms)).toBe(text);
});
