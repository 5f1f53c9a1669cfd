import { decimal, defineLevels, flag, optional, whole } from '#task-framework/task-folder/levels';

interface Row {
  orbs: readonly number[];
  speeds: readonly number[];
  types: number | readonly number[];
  /** The first sublevel on which the trunks move against the player. */
  invertedFrom?: number;
  fails: number;
  target: number | readonly number[];
}

const valueAt = (values: number | readonly number[], i: number) =>
  typeof values === 'number' ? values : values[i];

const sublevels = ({ orbs, speeds, types, invertedFrom = 4, fails, target }: Row) =>
  orbs.map((orbsNumber, i) => ({
    orbsNumber,
    orbsSpeed: speeds[i],
    orbsTypes: valueAt(types, i),
    ...(i >= invertedFrom && { invertMouse: true }),
    subLevelDownEvents: fails,
    targetScore: valueAt(target, i),
  }));

const SPEEDS = [
  [4, 4.5, 5, 5, 5.5, 5.5],
  [5.5, 5.5, 6, 6, 6, 6],
  [6, 6, 6.5, 6.5, 6.5, 6.5],
  [6.5, 6.5, 7, 7, 7, 7],
  [7, 7, 7.5, 7.5, 7.5, 7.5],
] as const;

export const levelsConfig = defineLevels({
  level: {
    /** Gaps between the trunks. */
    barsHoles: whole(1, 2),
    /** A quarter of the single gap's height, or each of two. */
    barsSeparation: decimal(1),
    /** The trunks follow the pointer within 100 ms divided by this. */
    barsReaction: decimal(0.1),
  },
  sublevel: {
    /** With fewer, a side may have none. */
    orbsNumber: whole(3, 96),
    /** 30 pixels a second on each axis for each. */
    orbsSpeed: decimal(0.1),
    /** Kinds of each side. */
    orbsTypes: whole(1, 6),
    invertMouse: optional(flag()),
    /** Fails that lose a trial; without them nothing does. */
    subLevelDownEvents: optional(whole()),
  },
  levels: [
    {
      barsHoles: 1,
      barsSeparation: 60,
      barsReaction: 1,
      sublevels: sublevels({
        orbs: [4, 4, 4, 5, 5, 6],
        speeds: SPEEDS[0],
        types: [1, 1, 2, 2, 2, 2],
        invertedFrom: Infinity,
        fails: 6,
        target: [22, 24, 27, 29, 32, 34],
      }),
    },
    {
      barsHoles: 1,
      barsSeparation: 58,
      barsReaction: 1,
      sublevels: sublevels({
        orbs: [5, 6, 6, 7, 6, 7],
        speeds: SPEEDS[1],
        types: 3,
        fails: 7,
        target: 45,
      }),
    },
    {
      barsHoles: 2,
      barsSeparation: 130,
      barsReaction: 1,
      sublevels: sublevels({
        orbs: [4, 5, 5, 6, 5, 6],
        speeds: SPEEDS[1],
        types: 3,
        fails: 7,
        target: 60,
      }),
    },
    {
      barsHoles: 1,
      barsSeparation: 56,
      barsReaction: 0.8,
      sublevels: sublevels({
        orbs: [7, 8, 8, 9, 8, 9],
        speeds: SPEEDS[2],
        types: 4,
        fails: 8,
        target: 75,
      }),
    },
    {
      barsHoles: 2,
      barsSeparation: 120,
      barsReaction: 0.8,
      sublevels: sublevels({
        orbs: [6, 7, 7, 8, 7, 8],
        speeds: SPEEDS[2],
        types: 5,
        fails: 9,
        target: 85,
      }),
    },
    {
      barsHoles: 1,
      barsSeparation: 54,
      barsReaction: 0.7,
      sublevels: sublevels({
        orbs: [9, 10, 10, 11, 10, 11],
        speeds: SPEEDS[3],
        types: 5,
        fails: 10,
        target: 110,
      }),
    },
    {
      barsHoles: 2,
      barsSeparation: 110,
      barsReaction: 0.7,
      sublevels: sublevels({
        orbs: [8, 8, 9, 9, 8, 9],
        speeds: SPEEDS[3],
        types: 6,
        fails: 10,
        target: 110,
      }),
    },
    {
      barsHoles: 1,
      barsSeparation: 50,
      barsReaction: 0.6,
      sublevels: sublevels({
        orbs: [11, 12, 12, 13, 12, 13],
        speeds: SPEEDS[4],
        types: 6,
        fails: 12,
        target: 130,
      }),
    },
  ],
  elements: {
    events: {
      event: [
        { key: 'success', value: 2 },
        { key: 'failure', value: -2 },
      ],
    },
  },
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults = levels.flatMap(({ barsHoles, barsSeparation }, i) => {
    if (barsHoles === 1 && barsSeparation > 60) {
      return `level ${i + 1}: barsSeparation ${barsSeparation} must be 60 or less, or one gap can't be closed`;
    }
    if (barsHoles === 2 && barsSeparation < 100) {
      return `level ${i + 1}: barsSeparation ${barsSeparation} must be 100 or more, or nothing fits through two gaps`;
    }
    return [];
  });
  const { orbsNumber } = levels[0].sublevels[0];
  if (orbsNumber !== 4) {
    faults.push(`level 1: sublevel 0: orbsNumber ${orbsNumber} must be 4: the tutorial shows them`);
  }
  return faults;
}
