/*
 * Defines the ranges that settings must keep, the eight levels of training and the settings of
 * free play. The level list is built by `sublevels`, which spreads one set of fixed values over
 * several seeds and shortens the pauses step by step. `checkLevels` adds the one rule that spans
 * two values: enough colors for the rings.
 */
import {
  child,
  decimal,
  defineLevels,
  defineSettings,
  list,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { COLORS, type Color } from './colors';
import { FREE_CARDS, settingsOf } from './free-cards';

/**
 * Used for training and free play alike, so a changed range applies to both.
 */
const level = { throwers: whole(1, 3) };
/**
 * Free play uses these fields as they are; `hide` is added for training only.
 */
const sublevel = {
  colors: list(text(...COLORS)),
  /** Rings. */
  total: whole(1, 3),
  /** Seconds between two volleys. */
  throwerTime: decimal(0.6, 5),
  /** Chances from 0 to 1. */
  bombsPercentage: decimal(0, 1),
  bonusPercentage: decimal(0, 1),
  changePercentage: decimal(0, 1),
  /** Volleys. */
  balls: whole(1),
  seed: whole(0),
};

/**
 * Each list extends the one before, so colors already met stay in play as the levels go on.
 */
const TWO: readonly Color[] = ['red', 'yellow'];
const THREE: readonly Color[] = [...TWO, 'blue'];
const FOUR: readonly Color[] = [...THREE, 'green'];

/**
 * Three bare numbers are easy to swap. The order is bombs, coins, changes: `chances(0.1, 0.15, 0)`
 * means 10% bombs, 15% coins and no changes.
 */
const chances = (bombsPercentage: number, bonusPercentage: number, changePercentage: number) => ({
  bombsPercentage,
  bonusPercentage,
  changePercentage,
});

/** One sublevel for each seed. The time between two volleys falls evenly. */
function sublevels<Fixed extends object>(
  targets: number | readonly number[],
  [slowest, fastest]: readonly [number, number],
  seeds: readonly number[],
  fixed: Fixed,
) {
  // Needs two seeds or more, as a single one would divide by zero and make the time NaN. From 2.6
  // to 2.2 over six seeds the step is 0.08.
  const step = (slowest - fastest) / (seeds.length - 1);
  // Gives 2.6, 2.52, 2.44 and so on down to 2.2, rounded to two places to drop floating-point
  // tails. A list of targets needs an entry for each seed, while a single number serves them all.
  return seeds.map((seed, i) => ({
    ...fixed,
    throwerTime: Number((slowest - i * step).toFixed(2)),
    seed,
    targetScore: typeof targets === 'number' ? targets : targets[i],
  }));
}

/** Nobody is led down, so the last level is long before it begins anew. */
const MORE_SEEDS = [
  900, 901, 903, 904, 905, 907, 908, 909, 911, 912, 913, 915, 916, 917, 919, 920, 923, 924, 927,
  928, 929, 931, 932, 935, 936, 939, 941, 943, 944, 945,
];

/**
 * Six sublevels grow faster from 2.1 to 1.8 seconds, then thirty more follow, 36 in all.
 */
function lastSublevels() {
  const fixed = { colors: COLORS, total: 3, ...chances(0.2, 0.2, 0.3), hide: 4, balls: 16 };
  const first = sublevels(600, [2.1, 1.8], [801, 813, 821, 830, 840, 852], fixed);
  // Index 5 is the last and fastest of the six; its copies keep its 1.8 seconds and its target of
  // 600 and differ only in the seed.
  return [...first, ...MORE_SEEDS.map((seed) => ({ ...first[5], seed }))];
}

/**
 * Within a level only the seed, the pause and perhaps the target vary. From level to level the
 * machines, rings, colors and chances grow, but the pause may lengthen again when a machine is
 * added: 2.6 seconds at the start of level 2, 2.8 at that of level 3.
 */
export const levelsConfig = defineLevels({
  level,
  /** `hide`: seconds until the rings hide their colors. */
  sublevel: { ...sublevel, hide: optional(decimal(0)) },
  levels: [
    {
      throwers: 1,
      sublevels: sublevels([50, 57, 64, 71, 78, 85], [3, 2.5], [106, 110, 120, 137, 141, 150], {
        ...{ colors: TWO, total: 1, balls: 10 },
        ...chances(0, 0.1, 0),
      }),
    },
    {
      throwers: 1,
      sublevels: sublevels(130, [2.6, 2.2], [200, 217, 221, 231, 259, 261], {
        ...{ colors: THREE, total: 2, balls: 12 },
        ...chances(0.1, 0.1, 0),
      }),
    },
    {
      throwers: 2,
      sublevels: sublevels(210, [2.8, 2.4], [302, 310, 320, 330, 340, 352], {
        ...{ colors: THREE, total: 2, balls: 12 },
        ...chances(0.1, 0.15, 0),
      }),
    },
    {
      throwers: 2,
      sublevels: sublevels(300, [2.5, 2.2], [401, 412, 426, 479, 482, 483], {
        ...{ colors: FOUR, total: 2, balls: 14 },
        ...chances(0.15, 0.15, 0.1),
      }),
    },
    {
      throwers: 2,
      sublevels: sublevels(370, [2.4, 2.1], [502, 511, 521, 530, 542, 551], {
        ...{ colors: FOUR, total: 3, balls: 14 },
        ...chances(0.15, 0.15, 0.2),
      }),
    },
    {
      throwers: 3,
      sublevels: sublevels(440, [2.6, 2.3], [600, 611, 620, 657, 661, 665], {
        ...{ colors: FOUR, total: 3, balls: 14 },
        ...chances(0.15, 0.2, 0.2),
      }),
    },
    {
      throwers: 3,
      sublevels: sublevels(520, [2.4, 2.1], [701, 710, 720, 730, 740, 750], {
        ...{ colors: COLORS, total: 3, balls: 16 },
        ...chances(0.2, 0.2, 0.2),
        hide: 5,
      }),
    },
    { throwers: 3, sublevels: lastSublevels() },
  ],
});

/** What the rules of the single values can't say. */
export const checkLevels = ({ levels }: typeof levelsConfig): string[] =>
  levels.flatMap(({ sublevels }, i) =>
    sublevels.flatMap(({ colors, total }, id) =>
      colors.length < total
        ? [
            `level ${i + 1} sublevel ${id}: ${total} rings need as many colors, not ${colors.length}`,
          ]
        : [],
    ),
  );

/** The first game of a run on each card; later ones have seeds of their own. */
export const freeModeConfig = defineSettings({
  fields: { level: child(level), sublevel: child(sublevel) },
  settings: FREE_CARDS.map((card, i) => settingsOf(card, i + 1)),
});
