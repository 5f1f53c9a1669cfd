/*
 * Lays down the levels as data: five levels of ten sublevels each, with the ranges that their
 * settings may have. Each level is written as columns, which sublevels() turns into one row per
 * cube count.
 */
import { defineLevels, whole } from '#task-framework/task-folder/levels';
import { COLORS } from './colors';

const MOST_COLORS = 3;
const MOST_TRIES = 8;
/**
 * The room has 4 × 4 × 4 cells. A figure never uses a cell twice, so the walk that builds it could
 * not end with more cubes than this; the range below stops at half, 32.
 */
const CELLS = 64;

type Column = number | readonly number[];

/** One sublevel for each number of cubes; a single number in another column holds for all of them. */
function sublevels(
  numCubes: readonly number[],
  columns: Record<'numColors' | 'maxTime' | 'numMaxErrors' | 'targetScore', Column>,
) {
  // A list must be as long as numCubes, since a shorter one gives undefined for the last rows.
  // With maxTime [5999, 30, ...], row 0 gets 5999 and row 1 gets 30, while numColors 1 goes to
  // every row.
  const at = (column: Column, i: number) => (typeof column === 'number' ? column : column[i]);
  const { numColors, maxTime, numMaxErrors, targetScore } = columns;
  return numCubes.map((cubes, i) => ({
    numCubes: cubes,
    numColors: at(numColors, i),
    maxTime: at(maxTime, i),
    numMaxErrors: at(numMaxErrors, i),
    targetScore: at(targetScore, i),
  }));
}

const SMALL = [3, 3, 4, 5, 6, 7, 7, 8, 9, 10];
/**
 * Sizes come in pairs here, so two sublevels in a row can share their cube count and differ only
 * by the random figure.
 */
const LARGE = [11, 11, 12, 12, 13, 13, 14, 14, 15, 15];

export const levelsConfig = defineLevels({
  level: {},
  sublevel: {
    numCubes: whole(1, CELLS / 2),
    numColors: whole(1, Math.min(MOST_COLORS, COLORS.length)),
    /** Seconds for one figure. Then another one of the same size comes. */
    maxTime: whole(1, 5999),
    numMaxErrors: whole(0, MOST_TRIES),
  },
  levels: [
    {
      sublevels: sublevels(SMALL, {
        numColors: 1,
        // The tutorial's place has all the time that the clock can show.
        maxTime: [5999, 30, 30, 30, 30, 40, 40, 40, 50, 50],
        numMaxErrors: 4,
        targetScore: 60,
      }),
    },
    {
      sublevels: sublevels(LARGE, {
        numColors: 1,
        maxTime: [50, 50, 60, 60, 70, 70, 80, 80, 90, 90],
        numMaxErrors: [6, 6, 7, 7, 8, 8, 7, 7, 7, 7],
        targetScore: 80,
      }),
    },
    {
      sublevels: sublevels(SMALL, {
        numColors: 2,
        maxTime: [40, 40, 40, 50, 50, 60, 70, 80, 90, 100],
        numMaxErrors: [4, 4, 5, 5, 6, 6, 7, 7, 7, 7],
        targetScore: 60,
      }),
    },
    {
      sublevels: sublevels(LARGE, {
        numColors: 2,
        maxTime: [90, 90, 95, 95, 100, 100, 100, 105, 110, 110],
        numMaxErrors: [6, 6, 7, 7, 8, 8, 7, 7, 7, 7],
        targetScore: 35,
      }),
    },
    {
      sublevels: sublevels([11, 12, 13, 14, 15, 16, 17, 18, 19, 20], {
        numColors: 3,
        maxTime: [120, 130, 140, 150, 160, 170, 180, 190, 200, 300],
        numMaxErrors: [7, 7, 7, 7, 8, 8, 8, 8, 8, 8],
        targetScore: 35,
      }),
    },
  ],
});
