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

/** The last level goes on with all other figures, and then begins anew: nobody is led down. */
const others = POOLS.slice(0, LAST)
  .flat()
  .map((index) => ({ index, targetScore: TARGETS[LAST] }));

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
    sublevels: [
      ...POOLS[pool_index].map(() => ({ targetScore: TARGETS[pool_index] })),
      ...(pool_index === LAST ? others : []),
    ],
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
