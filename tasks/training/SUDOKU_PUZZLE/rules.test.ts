import { describe, expect, it } from 'vitest';
import {
  type Sudoku,
  completedUnits,
  emptyCellTowards,
  enterNumber,
  isWrong,
  newSudoku,
  reveal,
  toggleComment,
  tutorialSudoku,
} from './rules';

/** The numbers that a line or region shows twice. */
function repeated({ cells }: Sudoku): number[] {
  return cells.flatMap((cell) =>
    cells
      .filter((other) => other !== cell && other.answer === cell.answer)
      .filter(({ x, y, region }) => x === cell.x || y === cell.y || region === cell.region)
      .map(({ index }) => index),
  );
}

it.each([
  { regionColumns: 2, regionRows: 3 },
  { regionColumns: 3, regionRows: 2 },
])('the board and its generator mean the same by $regionColumns x $regionRows', (shape) => {
  const trial = { ...shape, symbol: 'number', initialPercentage: 50 } as const;
  const sudoku = newSudoku({ ...trial, hints: 0, errorsPermitted: 4 });
  expect(repeated(sudoku)).toEqual([]);
  expect(sudoku.emptyCells).toHaveLength(18);
});

it('the tutorial has the cells of which it speaks', () => {
  const sudoku = tutorialSudoku();
  expect(repeated(sudoku)).toEqual([]);
  const { cells, emptyCells } = sudoku;
  expect(emptyCells.map(({ index }) => index)).toEqual([4, 5, 7, 22, 23, 27]);
  expect(cells[27].answer).toBe(6);
  expect([1, 2]).toContain(cells[22].answer);
});

describe('a number', () => {
  it('may be wrong, and counts once for each try', () => {
    const cell = tutorialSudoku().cells[27];
    expect([1, 1, 2, 1].map((value) => enterNumber(cell, value))).toEqual([
      false,
      undefined,
      false,
      false,
    ]);
    expect(isWrong(cell)).toBe(true);
    expect([6, 6].map((value) => enterNumber(cell, value))).toEqual([true, undefined]);
    expect(isWrong(cell)).toBe(false);
  });

  it('completes lines and regions', () => {
    const sudoku = tutorialSudoku();
    const { cells } = sudoku;
    const complete = (index: number) => {
      reveal(cells[index]);
      return Object.keys(completedUnits(sudoku, cells[index]));
    };
    // "column" is the row of the board.
    expect(complete(27)).toEqual(['column', 'row', 'region']);
    expect(complete(4)).toEqual([]);
    expect(complete(7)).toEqual(['column', 'row', 'region']);
    expect(complete(22)).toEqual(['row']);
  });
});

it('a note takes the place of a wrong number, and a right one that of the notes', () => {
  const cell = tutorialSudoku().cells[22];
  enterNumber(cell, 5);
  expect([3, 1, 2, 3].map((value) => toggleComment(cell, value))).toEqual([
    true,
    true,
    true,
    false,
  ]);
  expect(cell).toMatchObject({ currentAnswer: undefined, comments: [1, 2] });
  enterNumber(cell, 5);
  expect(cell.comments).toEqual([1, 2]);
  enterNumber(cell, cell.answer);
  expect(cell.comments).toEqual([]);
});

it.each([
  { from: 4, down: 0, right: 1, to: 5 },
  { from: 4, down: 1, right: 0, to: 22 },
  { from: 7, down: 1, right: 0, to: 27 },
  { from: 27, down: 1, right: 0, to: undefined },
])('from cell $from the arrow keys lead to $to', ({ from, down, right, to }) => {
  const sudoku = tutorialSudoku();
  expect(emptyCellTowards(sudoku, sudoku.cells[from], down, right)?.index).toBe(to);
});
