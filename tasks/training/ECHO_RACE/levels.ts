import { defineLevels, decimal, list, text, whole } from '#task-framework/task-folder/levels';
import { SECONDS_FOR_SEGMENT } from './trials';
import { HANDLING, VehicleType } from './vehicle';

const KINDS = ['heart', 'candies', 'pothole', 'bonus', 'oil', 'arc', 'alternating'] as const;

/** One longer road after the other. */
const roads = (size: number, seeds: readonly number[], targets: number | readonly number[]) =>
  seeds.map((seed, i) => ({
    seed,
    size: size + i,
    targetScore: typeof targets === 'number' ? targets : targets[i],
  }));

/** Nobody is led down, so the last level is long before it begins anew. */
const MORE_SEEDS = [
  ...[900, 901, 902, 905, 906, 908, 909, 910, 911, 914, 916, 917, 920, 921, 923],
  ...[924, 925, 926, 928, 929, 931, 932, 934, 935, 936, 938, 939, 940, 941, 943],
];

/**
 * The seeds are chosen: each road has something of everything that its level allows, enough candies and bends, and
 * the first two of a level bring its new hazard early.
 */
export const levelsConfig = defineLevels({
  level: {
    type: text('CAR', 'VAN', 'MOTORBIKE'),
    /** Takes a share of the time away. */
    factor: decimal(0, 0.99),
    /** What lies on the road beside candies and bonuses. */
    items: list(text(...KINDS)),
  },
  sublevel: {
    seed: whole(0),
    /** Segments of the road, of 50 units each. */
    size: whole(12, 65),
  },
  levels: [
    {
      type: 'VAN',
      factor: 0,
      items: ['heart'],
      sublevels: roads(
        12,
        [293, 110, 258, 144, 287, 381, 370, 236, 243, 369],
        [190, 200, 205, 210, 215, 225, 230, 235, 245, 250],
      ),
    },
    {
      type: 'VAN',
      factor: 0.08,
      items: ['heart', 'oil'],
      sublevels: roads(
        16,
        [210, 217, 242, 234, 248, 254, 260, 272, 281, 294],
        [300, 310, 320, 335, 345, 355, 365, 380, 390, 400],
      ),
    },
    {
      type: 'CAR',
      factor: 0.15,
      items: ['heart', 'oil', 'pothole'],
      sublevels: roads(
        20,
        [301, 310, 320, 330, 341, 350, 360, 371, 383, 390],
        [470, 480, 490, 495, 505, 515, 525, 530, 540, 550],
      ),
    },
    {
      type: 'CAR',
      factor: 0.22,
      items: ['oil', 'pothole', 'arc'],
      sublevels: roads(24, [433, 411, 420, 430, 441, 450, 460, 470, 480, 492], 680),
    },
    {
      type: 'CAR',
      factor: 0.28,
      items: ['oil', 'pothole', 'arc', 'alternating'],
      sublevels: roads(
        28,
        [533, 510, 524, 530, 543, 552, 562, 574, 580, 592],
        [700, 715, 735, 750, 765, 785, 800, 815, 835, 850],
      ),
    },
    {
      type: 'MOTORBIKE',
      factor: 0.35,
      items: ['oil', 'pothole', 'arc', 'alternating'],
      sublevels: roads(
        34,
        [603, 613, 621, 631, 643, 651, 661, 670, 681, 691],
        [930, 960, 990, 1020, 1050, 1080, 1110, 1140, 1170, 1200],
      ),
    },
    {
      type: 'MOTORBIKE',
      factor: 0.42,
      items: ['heart', 'oil', 'pothole', 'arc', 'alternating'],
      sublevels: roads(
        40,
        [700, 710, 721, 730, 745, 783, 786, 792, 795, 798],
        [1330, 1350, 1370, 1385, 1405, 1425, 1445, 1460, 1480, 1500],
      ),
    },
    {
      type: 'MOTORBIKE',
      factor: 0.5,
      items: ['oil', 'pothole', 'arc', 'alternating'],
      sublevels: [
        ...roads(46, [800, 810, 821, 830, 840, 851, 860, 871, 880, 890], 1800),
        ...MORE_SEEDS.map((seed) => ({ seed, size: 55, targetScore: 1800 })),
      ],
    },
  ],
});

/** Seconds for a segment, times the top speed: 20 would be enough for a perfect drive at full speed. */
const LEAST_TIME = 38;

/** What the rules of the single values can't say. */
export const checkLevels = ({ levels }: typeof levelsConfig): string[] =>
  levels.flatMap(({ type, factor }, i) => {
    const least = LEAST_TIME / HANDLING[VehicleType[type]].max_velocity;
    const seconds = (1 - factor) * SECONDS_FOR_SEGMENT;
    if (seconds > least) return [];
    const time = `${seconds.toFixed(2)} s for a segment`;
    return `level ${i + 1}: factor ${factor} leaves a ${type} ${time}: must be more than ${least.toFixed(2)}`;
  });
