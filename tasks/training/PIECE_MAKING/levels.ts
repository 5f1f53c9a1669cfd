import { decimal, defineLevels, list, whole } from '#task-framework/task-folder/levels';

const SUBLEVELS = 6;

/** A value for each sublevel, in even steps. */
const steps = (first: number, last: number) =>
  Array.from({ length: SUBLEVELS }, (_, i) =>
    Math.round(first + ((last - first) * i) / (SUBLEVELS - 1)),
  );

/** Three right answers of three lead up, two keep players where they are. */
const block = { eventsToAnalyze: 3, minAccuracy: 50, maxAccuracy: 70 };

const ALL = [110, 170, 240, 310, 380];

const level = (
  id: number,
  distance: readonly number[],
  times: readonly number[],
  targets: readonly number[] = [],
) => ({
  distance,
  ...block,
  sublevels: times.map((showTime, i) => ({ showTime, targetScore: targets[i] ?? 20 * id })),
});

export const levelsConfig = defineLevels({
  level: {
    /** Places of the stones to choose from: nearer they'd touch, farther they'd leave the board. */
    distance: list(whole(110, 390)),
    /** So many answers decide together. */
    eventsToAnalyze: whole(1),
    /** Percent of right ones: below the one a sublevel down, above the other one up. */
    minAccuracy: decimal(0, 100),
    maxAccuracy: decimal(0, 99),
  },
  /** Milliseconds. */
  sublevel: { showTime: whole(100) },
  levels: [
    // A list has two entries at least.
    level(1, [110, 110], steps(3000, 1500), steps(13, 24)),
    level(2, [170, 170], steps(2800, 1400), steps(27, 39)),
    level(3, [240, 240], steps(2600, 1300), steps(42, 55)),
    level(4, [380, 380], steps(2400, 1200), steps(59, 72)),
    level(5, ALL, steps(2200, 1100), steps(77, 95)),
    level(6, [170, 240, 310], steps(1500, 800), steps(101, 119)),
    level(7, [240, 310, 380], steps(1200, 600)),
    level(8, [110, 240, 380], steps(900, 400)),
    level(9, [310, 380], steps(700, 300)),
    level(10, ALL, steps(500, 200)),
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ minAccuracy, maxAccuracy }, i) =>
    minAccuracy > maxAccuracy ? `level ${i + 1}: minAccuracy is above maxAccuracy` : [],
  );
}
