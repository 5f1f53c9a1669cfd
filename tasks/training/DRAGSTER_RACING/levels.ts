import {
  decimal,
  defineLevels,
  flag,
  optional,
  text,
  whole,
} from '#task-framework/task-folder/levels';
import { VEHICLE_TYPES } from './vehicle-types';

/** The sublevels of every level: `later` is the acceleration from level 2 on, `lapses` go from level to level. */
const VEHICLES = [
  { types: 'mini', first: 1, later: 0.7, lapses: [1.8, 1.6, 1.4, 1.2, 1] },
  { types: 'moto', first: 0.8, later: 0.5, lapses: [1.4, 1.4, 1.2, 1, 0.8] },
  { types: 'delorean', first: 1.5, later: 1, lapses: [2, 2, 1.8, 1.4, 1.2] },
  { types: 'jeep', first: 1.5, later: 1, lapses: [2.4, 2.2, 2, 1.6, 1.2] },
  { types: 'bus', first: 1.6, later: 1.2, lapses: [2.4, 2.2, 1.8, 1.6, 1.4] },
  { types: 'truck', first: 2.4, later: 1.6, lapses: [4, 3.4, 3.2, 2.8, 2.4] },
] as const;

interface Difficulty {
  advantage: number;
  keyTime?: number;
  /** One for each vehicle. */
  targetScores: readonly number[];
}

const sublevels = (level: number, { targetScores, ...difficulty }: Difficulty) =>
  VEHICLES.map(({ types, first, later, lapses }, i) => ({
    types,
    acceleration: level === 1 ? first : later,
    accelerateLapse: lapses[level - 1],
    ...difficulty,
    extraTimeLevel: 10,
    targetScore: targetScores[i],
  }));

export const levelsConfig = defineLevels({
  level: {
    /** Prompts to press keys, and a balance to be kept. */
    keys: flag(),
    mouse: flag(),
    /** Lives. */
    stars: whole(1),
  },
  sublevel: {
    types: text(...VEHICLE_TYPES),
    acceleration: decimal(0.1),
    /** Seconds. The less, the sooner rivals set off. */
    accelerateLapse: decimal(0.1),
    /** The more, the later rivals brake. Beyond the bound they overshoot the finish zone. */
    advantage: decimal(0, 20),
    /** Seconds for a key. */
    keyTime: optional(decimal(0.5)),
  },
  levels: [
    {
      keys: false,
      mouse: false,
      stars: 5,
      sublevels: sublevels(1, { advantage: 0, targetScores: [22, 21, 20, 19, 18, 17] }),
    },
    {
      keys: true,
      mouse: false,
      stars: 5,
      sublevels: sublevels(2, {
        keyTime: 2.5,
        advantage: 4,
        targetScores: [24, 23, 22, 21, 20, 19],
      }),
    },
    {
      keys: false,
      mouse: true,
      stars: 4,
      sublevels: sublevels(3, { advantage: 8, targetScores: [27, 26, 25, 23, 22, 21] }),
    },
    {
      keys: true,
      mouse: true,
      stars: 4,
      sublevels: sublevels(4, {
        keyTime: 2.2,
        advantage: 12,
        targetScores: [30, 29, 28, 26, 25, 24],
      }),
    },
    {
      keys: true,
      mouse: true,
      stars: 3,
      sublevels: sublevels(5, {
        keyTime: 1.8,
        advantage: 16,
        targetScores: [34, 33, 32, 30, 29, 28],
      }),
    },
  ],
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  return levels.flatMap(({ keys, sublevels }, i) =>
    sublevels.flatMap(({ keyTime, types }, k) => {
      const place = `level ${i + 1}, sublevel ${k}`;
      const faults = [];
      if (keys && keyTime === undefined) faults.push(`${place}: key prompts need a keyTime`);
      // The tutorial tells players to brake at a place where only this one still stops in time.
      if (i === 0 && k === 0 && types !== 'mini') faults.push(`${place}: types must be mini`);
      return faults;
    }),
  );
}
