import { defineLevels, flag, optional, text, whole } from '#task-framework/task-folder/levels';
import { COLORS, GRID_DISTRIBUTIONS, HIGHEST_NUMBER, SHAPES } from './rules';

const SUBLEVELS = 6;
/** A slow player finds a pair in this time. */
const SECONDS_A_PAIR = 3.5;
/** With larger numbers a square gets stuck too often. */
const MOST_IN_SQUARE = 15;

interface Board {
  forms: number;
  colors: number;
  gridSize: number;
  /** Seconds for the first and for the last sublevel. */
  time: readonly [number, number];
  linkColorToNumber?: boolean;
}

/** Squares of numbers in odd levels, scattered ones in even levels. */
const level = (
  id: number,
  targetNumber: number,
  { forms, colors, gridSize, time: [first, last], linkColorToNumber }: Board,
) => ({
  targetNumber,
  forms,
  colors,
  scorePerAnswer: id,
  bonusTime1: 1,
  bonusTime2: 2,
  reescaleBoard: true,
  sublevels: Array.from({ length: SUBLEVELS }, (_, i) => ({
    gridSize,
    gridDistribution: GRID_DISTRIBUTIONS[(id + 1) % 2],
    timeToComplete: Math.round(first + ((last - first) * i) / (SUBLEVELS - 1)),
    ...(linkColorToNumber && { linkColorToNumber }),
    extraTimeLevel: 3,
    targetScore: 90 * id,
  })),
});

export const levelsConfig = defineLevels({
  level: {
    /** The sum of every pair. */
    targetNumber: whole(2, HIGHEST_NUMBER + 1),
    forms: whole(1, SHAPES.length),
    colors: whole(1, COLORS.length),
    /** Half of what a pair brings or costs. */
    scorePerAnswer: whole(1),
    /** Seconds for a pair that shares its colour or its shape, and for one that shares both. */
    bonusTime1: whole(0),
    bonusTime2: whole(0),
    /** The board is only a little larger than its numbers need. */
    reescaleBoard: optional(flag()),
  },
  sublevel: {
    /** The board holds the square of it in numbers. */
    gridSize: whole(4, 10),
    gridDistribution: text(...GRID_DISTRIBUTIONS),
    /** Seconds. */
    timeToComplete: whole(1),
    linkFormToNumber: optional(flag()),
    linkColorToNumber: optional(flag()),
  },
  levels: [
    level(1, 10, { forms: 1, colors: 3, gridSize: 4, time: [55, 35], linkColorToNumber: true }),
    level(2, 10, { forms: 2, colors: 2, gridSize: 4, time: [45, 28] }),
    level(3, 10, { forms: 2, colors: 3, gridSize: 6, time: [115, 75], linkColorToNumber: true }),
    level(4, 12, { forms: 3, colors: 3, gridSize: 6, time: [105, 68] }),
    level(5, 12, { forms: 3, colors: 3, gridSize: 6, time: [110, 70] }),
    level(6, 15, { forms: 3, colors: 4, gridSize: 6, time: [105, 66] }),
    level(7, 12, { forms: 4, colors: 4, gridSize: 8, time: [185, 120] }),
    level(8, 15, { forms: 4, colors: 4, gridSize: 8, time: [175, 115] }),
    level(9, 15, { forms: 4, colors: 4, gridSize: 8, time: [180, 115] }),
    level(10, 20, { forms: 4, colors: 4, gridSize: 8, time: [180, 115] }),
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ targetNumber, colors, sublevels }, i) =>
    sublevels.flatMap((sublevel, k) => {
      const { gridSize, gridDistribution, timeToComplete, linkColorToNumber } = sublevel;
      const faults = [];
      const leastTime = (SECONDS_A_PAIR * gridSize ** 2) / 2;
      if (gridSize % 2) faults.push(`gridSize ${gridSize} leaves a number without a partner`);
      if (timeToComplete < leastTime) {
        faults.push(
          `timeToComplete is ${timeToComplete}, ${gridSize ** 2} numbers need ${leastTime}`,
        );
      }
      if (gridDistribution === 'square' && targetNumber > MOST_IN_SQUARE) {
        faults.push(`targetNumber ${targetNumber} in a square: must be at most ${MOST_IN_SQUARE}`);
      }
      if (linkColorToNumber && colors === 2 && targetNumber % 2 === 0) {
        faults.push('with two colours that follow the numbers all twins share theirs');
      }
      if (i === 0 && k === 0 && (gridSize !== 4 || targetNumber !== 10)) {
        faults.push('the tutorial needs gridSize 4 and targetNumber 10');
      }
      return faults.map((fault) => `level ${i + 1} sublevel ${k}: ${fault}`);
    }),
  );
}
