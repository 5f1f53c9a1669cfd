import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import {
  type Cell,
  type Sudoku,
  completedUnits,
  enterNumber,
  lengthOf,
  newSudoku,
  parseSize,
} from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** Seconds that a steady player takes for a cell, by the rows of the board, and that a complete board stays. */
const CELL_S: Readonly<Record<number, number>> = { 4: 4, 6: 6.5, 9: 8.5 };
const COMPLETE_S = 1;

/** Empty cells in the fullest line or region of a cell: there its number is found first. */
function gapsAround({ emptyCells }: Sudoku, cell: Cell): number {
  const gaps = (['x', 'y', 'region'] as const).map(
    (unit) => emptyCells.filter((other) => other[unit] === cell[unit]).length,
  );
  return Math.min(...gaps);
}

/** Finds all numbers of a board, cell by cell. */
function newPlayer(): Player<typeof levelsConfig> {
  let sudoku: Sudoku | undefined;
  return ({ level, sublevel }) => {
    const shape = parseSize(sublevel.size);
    const board = (sudoku ??= newSudoku({ ...level, ...sublevel, ...shape }));
    board.emptyCells.sort((a, b) => gapsAround(board, a) - gapsAround(board, b));
    const cell = board.emptyCells.shift()!;
    expect(enterNumber(cell, cell.answer)).toBe(true);
    const { column, row, region } = completedUnits(board, cell);
    const lines = [column, row].filter(Boolean).length;
    const granted = lines * sublevel.bonusTimePerLine + (region ? sublevel.bonusTimePerRegion : 0);
    const seconds = CELL_S[lengthOf(shape)] - granted;
    const stretch = { points: level.pointsPerEvent, seconds };
    if (board.emptyCells.length > 0) return stretch;
    sudoku = undefined;
    return { ...stretch, seconds: seconds + COMPLETE_S, operation: 'SUBLEVEL_UP' };
  };
}

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, newPlayer());
    expect(seconds).toBeGreaterThan(100);
    expect(seconds).toBeLessThanOrEqual(240);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, ...others] = levelsConfig.levels;
    const [tutorial, board] = first.sublevels;
    const [, , , , , , large] = others;
    const table = {
      ...levelsConfig,
      levels: [
        {
          ...first,
          sublevels: [
            { ...tutorial, size: '3x2' as const },
            { ...board, targetScore: 6 },
          ],
        },
        { ...large, sublevels: [{ ...large.sublevels[0], initialPercentage: 50 }] },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 1 sublevel 0: the tutorial needs size 2x3 and two errorsPermitted',
      'level 1 sublevel 1: one board brings 6 points: targetScore must be more',
      'level 2 sublevel 0: one board brings 320 points: targetScore must be more',
      'level 2 sublevel 0: 40 empty cells take 340 s: must be at most 240',
    ]);
  });
});
