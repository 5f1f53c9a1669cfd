import { defineLevels, flag, whole } from '#task-framework/task-folder/levels';
import { keysFor } from './layout';
import { FIRST_WITH_RESERVE, MOST_KEYS, ordersOf } from './rules';

const UP = { ascendingorder: true, descendingorder: false, colors: 0 };
const DOWN = { ascendingorder: false, descendingorder: true, colors: 0 };
const BOTH = { ascendingorder: true, descendingorder: true, colors: 2 };

interface Grids {
  /** They take turns. */
  orders: readonly (typeof UP)[];
  fails?: number;
  penalty?: number;
  /** One for each sublevel, as the seconds. */
  numbers: readonly number[];
  seconds?: readonly number[];
  /** One for all sublevels, or one for each. */
  target: number | readonly number[];
}

const sublevels = (level: number, grids: Grids) =>
  grids.numbers.map((numbers, i) => ({
    numbers,
    ...grids.orders[i % grids.orders.length],
    timeconstraint: grids.seconds?.[i] ?? 0,
    timepenalization: grids.penalty ?? 0,
    failstoleveldown: grids.fails ?? 0,
    scoreForLevel: 2 * level,
    miliseconsExtra: 3000,
    targetScore: typeof grids.target === 'number' ? grids.target : grids.target[i],
  }));

export const levelsConfig = defineLevels({
  level: {},
  sublevel: {
    numbers: whole(8, 54),
    /** 0: all numbers have one colour. */
    colors: whole(0, 2),
    ascendingorder: flag(),
    descendingorder: flag(),
    /** Seconds for the grid, and those that a wrong tap costs. 0: there is no clock, or it costs none. */
    timeconstraint: whole(0),
    timepenalization: whole(0),
    /** With so many wrong taps the grid is lost. 0: it never is. */
    failstoleveldown: whole(0),
    /** What a grid brings or costs at its end. */
    scoreForLevel: whole(0),
    /** Three right taps within this time bring a point more. */
    miliseconsExtra: whole(0),
  },
  levels: [
    {
      sublevels: sublevels(1, { orders: [UP], numbers: [8, 8, 12, 12, 16, 16], target: 200 }),
    },
    {
      sublevels: sublevels(2, {
        orders: [DOWN],
        fails: 6,
        numbers: [8, 12, 12, 16, 16, 20],
        target: 200,
      }),
    },
    {
      sublevels: sublevels(3, {
        orders: [UP],
        fails: 6,
        numbers: [12, 16, 16, 20, 20, 24],
        seconds: [30, 50, 50, 70, 70, 90],
        target: 175,
      }),
    },
    {
      sublevels: sublevels(4, {
        orders: [DOWN],
        fails: 5,
        numbers: [16, 16, 20, 20, 24, 25],
        seconds: [45, 45, 60, 60, 85, 90],
        target: 165,
      }),
    },
    {
      sublevels: sublevels(5, {
        orders: [UP, DOWN],
        fails: 5,
        numbers: [16, 20, 20, 24, 25, 28],
        seconds: [40, 55, 55, 75, 80, 100],
        target: [160, 155, 160, 175, 200, 220],
      }),
    },
    {
      sublevels: sublevels(6, {
        orders: [BOTH],
        fails: 6,
        numbers: [12, 16, 20, 24, 30, 42, 46, 50],
        seconds: [20, 30, 45, 60, 80, 145, 165, 190],
        target: [260, 250, 230, 210, 190, 180, 190, 200],
      }),
    },
    {
      sublevels: sublevels(7, {
        orders: [BOTH],
        fails: 6,
        penalty: 3,
        numbers: [16, 20, 24, 30, 40, 42, 46, 50, 54],
        seconds: [30, 40, 55, 80, 125, 135, 160, 180, 210],
        target: [260, 250, 230, 210, 190, 180, 180, 190, 200],
      }),
    },
  ],
});

type Row = (typeof levelsConfig.levels)[number]['sublevels'][number];

/** What the rules of the single values can't say. */
export const checkLevels = ({ levels }: typeof levelsConfig): string[] =>
  levels.flatMap(({ sublevels }, i) =>
    sublevels.flatMap((row, sublevel) => {
      const faults = checkNumbers(row, sublevel);
      const { length: series } = ordersOf(row);
      if (row.colors !== (series > 1 ? series : 0)) {
        faults.push(`${row.colors} colors for ${series} series`);
      }
      if (i === 0 && row.failstoleveldown > 0) {
        faults.push('failstoleveldown must be 0: the way down leads to the tutorial');
      }
      if (i === 0 && sublevel === 0 && row.timeconstraint > 0) {
        faults.push('timeconstraint must be 0: this is the tutorial');
      }
      return faults.map((fault) => `level ${i + 1} sublevel ${sublevel}: ${fault}`);
    }),
  );

function checkNumbers(row: Row, sublevel: number): string[] {
  const { numbers } = row;
  const keys = keysFor(numbers);
  if (keys === undefined) return [`there is no grid for ${numbers} numbers`];
  const hasReserve = ordersOf(row).length > 1 && sublevel >= FIRST_WITH_RESERVE;
  // Without the reserve the number that is due may still be waiting for a key.
  if (numbers > keys && !hasReserve) return [`${numbers} numbers don't fit on ${MOST_KEYS} keys`];
  if (numbers < 24 && hasReserve) return [`${numbers} numbers are too few for the reserve`];
  return [];
}
