import { defineLevels, decimal, list, text, whole } from '#task-framework/task-folder/levels';
import { PIPE_COLORS } from './pipes';

const SUBLEVELS = 8;

type FirstToLast = readonly [first: number, last: number];

interface Row {
  /** Stones of each sublevel. */
  fixedBlocks: readonly number[];
  percent: FirstToLast;
  time: FirstToLast;
  liquidSpeed: number;
  targetScore: number;
}

const sublevels = ({ fixedBlocks, percent, time, liquidSpeed, targetScore }: Row) =>
  fixedBlocks.map((stones, i) => {
    const between = ([first, last]: FirstToLast) => first + ((last - first) * i) / (SUBLEVELS - 1);
    return {
      fixedBlocks: stones,
      liquidSpeed,
      percent: Math.round(between(percent)),
      time: 5 * Math.round(between(time) / 5),
      targetScore,
    };
  });

const NO_STONES = Array<number>(SUBLEVELS).fill(0);

const small = { size: 0 };
const middle = { size: 1 };
/** Its cells are too small for a finger on a phone. */
const large = { size: 2, size_mobile: 1 };

const one = ['blue'] as const;
const two = ['blue', 'red'] as const;
const three = ['blue', 'red', 'yellow'] as const;

export const levelsConfig = defineLevels({
  level: {
    /** 8 × 5 cells, 9 × 6, 10 × 7 or 15 × 10. */
    size: whole(0, 3),
    /** The juices, each with its own start and finish. */
    colors: list(text(...PIPE_COLORS)),
    /** Percent of the pipes that let juice through one way only. */
    directionalPercent: whole(0, 100),
    /** Pairs of doors at the edge. */
    portals: whole(0),
  },
  sublevel: {
    fixedBlocks: whole(0),
    /** Juice takes 150 ms for a tile, times this. */
    liquidSpeed: decimal(0.1),
    /** How much of the board the player has to fill at least. */
    percent: whole(0, 100),
    /** Seconds until the juice starts by itself. */
    time: whole(1),
  },
  levels: [
    {
      ...small,
      colors: one,
      directionalPercent: 0,
      portals: 0,
      sublevels: sublevels({
        fixedBlocks: NO_STONES,
        percent: [15, 25],
        time: [75, 50],
        liquidSpeed: 1.2,
        targetScore: 50,
      }),
    },
    {
      ...small,
      colors: one,
      directionalPercent: 15,
      portals: 0,
      sublevels: sublevels({
        fixedBlocks: [1, 1, 1, 1, 1, 2, 2, 2],
        percent: [15, 24],
        time: [80, 60],
        liquidSpeed: 1.2,
        targetScore: 110,
      }),
    },
    {
      ...middle,
      colors: one,
      directionalPercent: 15,
      portals: 1,
      sublevels: sublevels({
        fixedBlocks: [0, 1, 1, 1, 1, 2, 2, 2],
        percent: [18, 27],
        time: [85, 65],
        liquidSpeed: 1.2,
        targetScore: 170,
      }),
    },
    {
      ...middle,
      colors: one,
      directionalPercent: 40,
      portals: 1,
      sublevels: sublevels({
        fixedBlocks: [1, 1, 1, 2, 2, 2, 3, 3],
        percent: [22, 30],
        time: [90, 70],
        liquidSpeed: 1,
        targetScore: 210,
      }),
    },
    {
      ...small,
      colors: two,
      directionalPercent: 10,
      portals: 0,
      sublevels: sublevels({
        fixedBlocks: [0, 0, 0, 0, 0, 0, 1, 1],
        percent: [25, 35],
        time: [100, 80],
        liquidSpeed: 1,
        targetScore: 220,
      }),
    },
    {
      ...large,
      colors: one,
      directionalPercent: 50,
      portals: 1,
      sublevels: sublevels({
        fixedBlocks: [1, 1, 2, 2, 2, 3, 3, 3],
        percent: [23, 30],
        time: [105, 90],
        liquidSpeed: 1,
        targetScore: 280,
      }),
    },
    {
      ...middle,
      colors: two,
      directionalPercent: 20,
      portals: 1,
      sublevels: sublevels({
        fixedBlocks: [0, 0, 0, 1, 1, 1, 2, 2],
        percent: [25, 33],
        time: [120, 95],
        liquidSpeed: 1,
        targetScore: 290,
      }),
    },
    {
      ...large,
      colors: two,
      directionalPercent: 25,
      portals: 1,
      sublevels: sublevels({
        fixedBlocks: [0, 0, 1, 1, 1, 2, 2, 2],
        percent: [25, 33],
        time: [135, 110],
        liquidSpeed: 0.8,
        targetScore: 300,
      }),
    },
    {
      ...large,
      colors: two,
      directionalPercent: 50,
      portals: 2,
      sublevels: sublevels({
        fixedBlocks: [1, 1, 1, 2, 2, 2, 3, 3],
        percent: [27, 34],
        time: [150, 125],
        liquidSpeed: 0.8,
        targetScore: 300,
      }),
    },
    {
      ...large,
      colors: three,
      directionalPercent: 25,
      portals: 2,
      sublevels: sublevels({
        fixedBlocks: [0, 0, 0, 0, 1, 1, 1, 1],
        percent: [30, 38],
        time: [180, 145],
        liquidSpeed: 0.8,
        // A run has room for few of these boards.
        targetScore: 290,
      }),
    },
  ],
});

/** The guided path of the tutorial lays so many pipes on 40 cells. */
const MOST_PERCENT_IN_TUTORIAL = 17;
const MOST_PERCENT = 40;

/** What the rules of the single values can't say: boards beyond it seldom have a way. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults: string[] = [];
  levels.forEach(({ size, colors, sublevels: rows }, i) => {
    const isSmall = size === 0;
    const [mostColors, mostStones] = isSmall ? [2, 2] : [3, 4];
    if (colors.length > mostColors) {
      faults.push(`level ${i + 1}: ${colors.length} colors, must be at most ${mostColors}`);
    }
    rows.forEach(({ fixedBlocks, percent }, k) => {
      const place = `level ${i + 1}, sublevel ${k}`;
      if (fixedBlocks > mostStones) {
        faults.push(`${place}: ${fixedBlocks} stones, must be at most ${mostStones}`);
      }
      if (percent > MOST_PERCENT) {
        faults.push(`${place}: percent is ${percent}, must be at most ${MOST_PERCENT}`);
      }
    });
  });

  const [{ size, colors, sublevels: rows }] = levels;
  if (size !== 0 || colors.length !== 1 || rows[0].percent > MOST_PERCENT_IN_TUTORIAL) {
    faults.push(
      `level 1, sublevel 0: the tutorial needs size 0, one color and a percent of at most ${MOST_PERCENT_IN_TUTORIAL}`,
    );
  }
  return faults;
}
