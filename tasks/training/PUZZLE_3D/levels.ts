import {
  decimal,
  defineLevels,
  flag,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { DIFFICULTIES, POOLS } from './pools';

const TARGETS = [10, 20, 31, 44, 50, 55, 60];
const LAST = POOLS.length - 1;

/** The last level goes on with all other figures: nobody is led down, and a run needs something left to solve. */
const others = POOLS.slice(0, LAST).flat();
/** Points for a figure there. */
const MOST_POINTS = LAST + 1;

/** The very last sublevels ask for no more than is still to be had. */
const lastSublevels = [...POOLS[LAST].map(() => ({})), ...others.map((index) => ({ index }))].map(
  (sublevel, i, { length }) => ({
    targetScore: Math.min(TARGETS[LAST], MOST_POINTS * (length - i)),
    ...sublevel,
  }),
);

export const levelsConfig = defineLevels({
  level: {
    pool_index: whole(0, LAST),
    palette: text('normal', 'gradient', 'random'),
    /** Above it a figure would be solved wherever it starts. */
    error: decimal(0.01, 0.24),
    invert_controls: flag(),
    animate: flag(),
    show_all: flag(),
  },
  /** A sublevel without a figure of its own takes the one at its place in the pool. */
  sublevel: { index: optional(whole(1, POOLS.flat().length)) },
  levels: DIFFICULTIES.map((difficulty, pool_index) => ({
    pool_index,
    ...difficulty,
    sublevels:
      pool_index === LAST
        ? lastSublevels
        : POOLS[pool_index].map(() => ({ targetScore: TARGETS[pool_index] })),
  })),
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ pool_index, sublevels }, level) =>
    sublevels.flatMap(({ index }, sublevel) =>
      index === undefined && sublevel >= POOLS[pool_index].length
        ? [`level ${level + 1}, sublevel ${sublevel}: needs an index, its pool has no such place`]
        : [],
    ),
  );
}
