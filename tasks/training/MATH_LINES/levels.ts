import { decimal, defineLevels, flag, optional, whole } from '#task-framework/task-folder/levels';
import { spacingOf } from './round';
import { LAYOUT_IDS, type LayoutId, trackPath } from './track';

const SUBLEVELS = 6;

/** One value for all sublevels, one for each half, or one for each. */
type Row = number | readonly number[];

const at = (row: Row, sublevel: number) => {
  const values = [row].flat();
  return values[Math.floor((sublevel * values.length) / SUBLEVELS)];
};

/** Evenly from the first sublevel to the last. */
const from = (first: number, last: number) =>
  Array.from({ length: SUBLEVELS }, (_, i) =>
    Math.round(first + ((last - first) * i) / (SUBLEVELS - 1)),
  );

const tokens = (itemsAmount: Row, itemsInitial: Row, speed: Row, targetNumber: Row = [10, 12]) =>
  Array.from({ length: SUBLEVELS }, (_, i) => ({
    itemsAmount: at(itemsAmount, i),
    itemsInitial: at(itemsInitial, i),
    speed: at(speed, i),
    targetNumber: at(targetNumber, i),
    forms: 4,
    colors: 4,
    targetScore: 80,
  }));

export const levelsConfig = defineLevels({
  level: {
    /** The layout of the track. */
    graphics: whole(1, 7),
    dynamicColors: optional(flag()),
    dynamicForms: optional(flag()),
    dynamicNumbers: optional(flag()),
    hideShoot: optional(flag()),
    hideFichas: optional(flag()),
  },
  sublevel: {
    targetNumber: whole(3),
    /** Tokens of the trial, and how many of them lie on the track at its start. */
    itemsAmount: whole(1),
    itemsInitial: whole(1),
    speed: decimal(1),
    forms: whole(1, 4),
    colors: whole(1, 4),
    linkFormToNumber: optional(flag()),
    linkColorToNumber: optional(flag()),
    /** The cannon points away from the pointer. */
    invertMouse: optional(flag()),
    /** A walkway lies over a part of the track. */
    obstacles: optional(flag()),
  },
  levels: [
    {
      graphics: 1,
      sublevels: tokens(from(14, 28), from(10, 22), [3, 3.5, 4], 10).map((row, i) => ({
        ...row,
        // The tutorial waits for tokens that have something in common.
        forms: i === 0 ? 1 : row.forms,
        linkColorToNumber: true,
      })),
    },
    {
      graphics: 2,
      sublevels: tokens(from(18, 28), from(14, 22), [5, 6, 7]).map((row, i) => ({
        ...row,
        linkColorToNumber: true,
        targetScore: at([80, 75, 65], i),
      })),
    },
    {
      graphics: 5,
      sublevels: tokens(from(14, 22), from(10, 14), [3, 4, 5]).map((row, i) => ({
        ...row,
        obstacles: true,
        targetScore: at([55, 55, 60, 65, 75, 75], i),
      })),
    },
    {
      graphics: 3,
      sublevels: tokens(from(16, 22), from(10, 13), [3, 3.5]).map((row, i) => ({
        ...row,
        invertMouse: i >= 3,
        targetScore: at([80, 80, 80, 70, 55, 45], i),
      })),
    },
    {
      graphics: 7,
      sublevels: tokens(from(8, 12), from(7, 8), 5, 10).map((row, i) => ({
        ...row,
        targetScore: at([35, 35, 50], i),
      })),
    },
    { graphics: 1, hideFichas: true, sublevels: tokens(from(22, 32), from(16, 26), [5, 5.5]) },
    {
      graphics: 2,
      dynamicColors: true,
      dynamicForms: true,
      sublevels: tokens(from(26, 34), from(22, 28), [5.5, 6], [12, 15]),
    },
    { graphics: 5, hideShoot: true, sublevels: tokens(from(18, 26), from(12, 16), 4.5) },
    {
      graphics: 3,
      dynamicNumbers: true,
      sublevels: tokens(from(18, 26), from(12, 15), [6, 6.5], [12, 15]).map((row) => ({
        ...row,
        obstacles: true,
      })),
    },
    {
      graphics: 2,
      hideFichas: true,
      sublevels: tokens(from(28, 36), from(24, 32), 6, [12, 15]).map((row) => ({
        ...row,
        invertMouse: true,
      })),
    },
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ graphics, sublevels }, i) => {
    if (!LAYOUT_IDS.includes(graphics as LayoutId)) {
      return [`level ${i + 1}: graphics ${graphics} must be one of ${LAYOUT_IDS.join(', ')}`];
    }
    return sublevels.flatMap(({ speed, itemsInitial }, sublevel) => {
      const place = `level ${i + 1} sublevel ${sublevel}`;
      const spacing = spacingOf(i + 1, speed);
      if (!Number.isInteger(spacing) || spacing <= 0) {
        return [`${place}: speed ${speed} gives a spacing of ${spacing}, which must be whole`];
      }
      const half = trackPath(graphics as LayoutId, speed).length / 2;
      const isTooLong = (itemsInitial - 1) * spacing >= half;
      return isTooLong ? [`${place}: ${itemsInitial} tokens fill more than half of the track`] : [];
    });
  });
}
