/*
 * Checks the sudoku generator for four region shapes, then its test for a single solution on small
 * grids written by hand. The random source is seeded once for the whole file, so the boards drawn
 * depend on the order in which the tests run.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { SudokuGenerator } from './generator';

beforeAll(() => {
  setRandomSource(seededSource(1));
  // Vitest runs the returned function after the tests, which drops the seeded source.
  return () => setRandomSource();
});

/**
 * In a key the digit is the column and the letter the row: in a grid of 16, '2B' is at 1 * 4 + 2 -
 * 1 = 5. Empty cells are left out.
 */
const givensOf = ({ squares }: SudokuGenerator, grid: string) => {
  const length = Math.sqrt(grid.length);
  const at = (key: string) => grid[(key.charCodeAt(1) - 65) * length + Number(key[0]) - 1];
  return Object.fromEntries(squares.map((key) => [key, at(key)]).filter(([, d]) => d !== 'x'));
};

describe.each([
  { rows: 2, cols: 2, givens: 6, region: ['1A', '1B', '2A', '2B'] },
  { rows: 2, cols: 3, givens: 16, region: ['1A', '1B', '2A', '2B', '3A', '3B'] },
  { rows: 3, cols: 2, givens: 16, region: ['1A', '1B', '1C', '2A', '2B', '2C'] },
  { rows: 3, cols: 3, givens: 37, region: ['1A', '1B', '1C', '2A', '2B', '2C', '3A', '3B', '3C'] },
])('with regions of $rows rows and $cols columns', ({ rows, cols, givens, region }) => {
  const generator = new SudokuGenerator(rows, cols);
  const length = rows * cols;

  it('a region is a box of cells', () => {
    expect(generator.unitList).toHaveLength(3 * length);
    // Regions come after the columns and rows in the list.
    expect(generator.unitList[2 * length]).toEqual(region);
    // One size for all cells: with 3 by 3 regions, 27 - 3 - 3 - 1 = 20 peers.
    expect(new Set(Object.values(generator.peers).map((peers) => peers.length))).toEqual(
      new Set([3 * length - cols - rows - 1]),
    );
  });

  it('every sudoku follows from its givens without a guess', () => {
    for (let i = 0; i < 10; i++) {
      const { fullGrid, firstGrid } = generator.generate(givens);
      expect(firstGrid.match(/\d/g)!.length).toBeGreaterThanOrEqual(givens);
      const solved = generator.parseGrid(givensOf(generator, firstGrid));
      expect(generator.isSolved(solved)).toBe(true);
      expect(solved && generator.serialize(solved)).toBe(fullGrid);
    }
  });
});

it('tells sudokus with one solution from others', () => {
  const generator = new SudokuGenerator(2, 2);
  // Swapping the last two rows of a solution gives another one.
  expect(generator.isUnique(givensOf(generator, '12343412xxxxxxxx'))).toBe(false);
  expect(generator.isUnique(givensOf(generator, '1234341221434xx1'))).toBe(true);
  // Two equal digits in one row throw instead of answering false.
  expect(() => generator.isUnique({ '1A': '1', '2A': '1' })).toThrow('Failed to solve');
});
