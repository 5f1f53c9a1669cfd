import { defineLevels, whole } from '#task-framework/task-folder/levels';
import { FLAVOURS, KINDS, MOST_POTS } from './rules';

/** Three sublevels with less and less time for the answer. */
const sublevels = (...targetScores: [number, number, number]) =>
  targetScores.map((targetScore, i) => ({ time: 12000 - 2000 * i, targetScore }));

/** With two or three pots a wrong one keeps players where they are, two wrong ones lead down. */
const few = { number_of_trials: 2, minAccuracy: 50, maxAccuracy: 99 };
/** With more pots one may be wrong on the way up. */
const many = { number_of_trials: 2, minAccuracy: 49, maxAccuracy: 74 };

export const levelsConfig = defineLevels({
  level: {
    /** Flavours, and the candies of all flavours together. */
    types: whole(1, FLAVOURS),
    candy: whole(2, KINDS * FLAVOURS),
    baskets: whole(1, MOST_POTS),
    /** For memorising. */
    seconds: whole(1),
    number_of_trials: whole(1),
    /** Percent of rightly filled pots: below the one a sublevel down, above the other one up. */
    minAccuracy: whole(0, 100),
    maxAccuracy: whole(0, 99),
  },
  /** Milliseconds for the answer. */
  sublevel: { time: whole(1000) },
  levels: [
    {
      types: 1,
      candy: 4,
      baskets: 2,
      seconds: 4,
      ...few,
      minAccuracy: 0,
      sublevels: sublevels(30, 35, 45),
    },
    { types: 1, candy: 4, baskets: 3, seconds: 5, ...few, sublevels: sublevels(55, 65, 75) },
    { types: 2, candy: 6, baskets: 3, seconds: 5, ...few, sublevels: sublevels(85, 95, 105) },
    { types: 2, candy: 8, baskets: 3, seconds: 5, ...few, sublevels: sublevels(115, 125, 135) },
    { types: 2, candy: 8, baskets: 3, seconds: 4, ...few, sublevels: sublevels(145, 155, 170) },
    { types: 2, candy: 6, baskets: 4, seconds: 6, ...many, sublevels: sublevels(185, 195, 210) },
    { types: 2, candy: 8, baskets: 4, seconds: 6, ...many, sublevels: sublevels(225, 240, 255) },
    { types: 2, candy: 8, baskets: 4, seconds: 5, ...many, sublevels: sublevels(270, 285, 300) },
    {
      types: 2,
      candy: 8,
      baskets: 5,
      seconds: 7,
      ...many,
      minAccuracy: 50,
      sublevels: sublevels(315, 330, 345),
    },
    {
      types: 2,
      candy: 8,
      baskets: 5,
      seconds: 5,
      ...many,
      minAccuracy: 50,
      sublevels: sublevels(360, 375, 390),
    },
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ types, candy, minAccuracy, maxAccuracy }, i) => {
    const faults = [];
    const kinds = candy / types;
    // The tutorial shows the second and the third kind.
    const least = i === 0 ? 3 : 1;
    if (!Number.isInteger(kinds) || kinds < least || kinds > KINDS) {
      faults.push(
        `${candy} candies in ${types} flavours: must be ${least} to ${KINDS} for each flavour`,
      );
    }
    if (minAccuracy > maxAccuracy) faults.push('minAccuracy is above maxAccuracy');
    return faults.map((fault) => `level ${i + 1}: ${fault}`);
  });
}
