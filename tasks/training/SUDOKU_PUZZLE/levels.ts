import { decimal, defineLevels, text, whole } from '#task-framework/task-folder/levels';
import { REGION_SIZES, SYMBOL_SETS, type SymbolSet, lengthOf, parseSize } from './rules';

const RUN_S = 240;
/** A steady player finds a cell in this time, by the rows of the board. */
const SECONDS_A_CELL: Readonly<Record<number, number>> = { 4: 4, 6: 6.5, 9: 8.5 };

interface Boards {
  size: (typeof REGION_SIZES)[number];
  symbol: SymbolSet;
  /** One for each sublevel. */
  givens: readonly number[];
  /** One for all sublevels, or one for each. */
  target: number | readonly number[];
}

/** Larger boards give more help. */
function level(id: number, { size, symbol, givens, target }: Boards) {
  const isLarge = size === '3x3';
  return {
    symbol,
    pointsPerEvent: id,
    secondsToSubstractPoints: isLarge ? 90 : 60,
    sublevels: givens.map((initialPercentage, i) => ({
      size,
      initialPercentage,
      hints: isLarge ? 3 : size === '2x2' ? 1 : 2,
      errorsPermitted: isLarge ? 5 : 4,
      bonusTimePerLine: id === 1 ? 0 : 1,
      bonusTimePerRegion: id === 1 ? 0 : 1,
      extraTimeLevel: 0,
      targetScore: typeof target === 'number' ? target : target[i],
    })),
  };
}

const first = level(1, {
  size: '2x2',
  symbol: 'number',
  givens: [62, 56, 50, 44, 37],
  target: [27, 29, 32, 34, 35],
});
const tutorial = {
  ...first.sublevels[0],
  size: '2x3',
  hints: 0,
  errorsPermitted: 5,
  targetScore: 22,
} as const;

export const levelsConfig = defineLevels({
  level: {
    symbol: text(...SYMBOL_SETS),
    /** What a right number brings, and a wrong one or idle time costs. */
    pointsPerEvent: whole(1),
    /** Idle time. */
    secondsToSubstractPoints: whole(1),
  },
  sublevel: {
    /** Cells across and down one region. */
    size: text(...REGION_SIZES),
    /** Percent of the cells that are given. Sudokus with fewer can't always be made. */
    initialPercentage: decimal(35, 99),
    hints: whole(0),
    /** The last one ends the board. */
    errorsPermitted: whole(1),
    /** Seconds for a complete row or column. */
    bonusTimePerLine: decimal(0),
    bonusTimePerRegion: decimal(0),
  },
  levels: [
    { ...first, sublevels: [tutorial, ...first.sublevels] },
    level(2, { size: '2x3', symbol: 'number', givens: [75, 72, 69, 67, 64], target: 54 }),
    level(3, { size: '3x2', symbol: 'number', givens: [67, 64, 61, 58, 56], target: 78 }),
    level(4, { size: '2x3', symbol: 'character', givens: [64, 61, 58, 56, 53], target: 100 }),
    level(5, { size: '3x2', symbol: 'character', givens: [58, 56, 53, 50, 47], target: 125 }),
    level(6, { size: '2x3', symbol: 'symbol', givens: [56, 53, 50, 47, 44], target: 150 }),
    level(7, { size: '3x3', symbol: 'number', givens: [80, 79, 78, 76, 75], target: 147 }),
    level(8, { size: '3x3', symbol: 'number', givens: [79, 78, 77, 76, 75], target: 168 }),
    level(9, { size: '3x3', symbol: 'character', givens: [78, 77, 76, 75, 74], target: 198 }),
    level(10, { size: '3x3', symbol: 'symbol', givens: [77, 76, 75, 74, 73], target: 230 }),
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ pointsPerEvent, sublevels }, i) =>
    sublevels.flatMap(({ size, initialPercentage, errorsPermitted, targetScore }, k) => {
      const length = lengthOf(parseSize(size));
      const gaps = length ** 2 - Math.round((length ** 2 * initialPercentage) / 100);
      const points = gaps * pointsPerEvent;
      const seconds = gaps * SECONDS_A_CELL[length];
      const faults = [];
      if (i === 0 && k === 0 && (size !== '2x3' || errorsPermitted < 2)) {
        faults.push('the tutorial needs size 2x3 and two errorsPermitted');
      }
      if (targetScore! <= points) {
        faults.push(`one board brings ${points} points: targetScore must be more`);
      }
      if (seconds > RUN_S) {
        faults.push(`${gaps} empty cells take ${seconds} s: must be at most ${RUN_S}`);
      }
      return faults.map((fault) => `level ${i + 1} sublevel ${k}: ${fault}`);
    }),
  );
}
