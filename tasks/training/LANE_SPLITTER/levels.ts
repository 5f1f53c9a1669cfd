/*
 * Builds the table of seven levels with seven sublevels each and checks what a rule for one value
 * can't see. A short Stage per level goes through sublevels(), which spreads it into rows and
 * raises speed and car count from row to row. The rows go into defineLevels, next to the rules for
 * their values. checkLevels reads the finished table and answers its faults as texts, so an empty
 * list means that nothing was found.
 */
import { decimal, defineLevels, flag, optional, whole } from '#task-framework/task-folder/levels';
import { LANES } from './rules';

interface Stage {
  /**
   * Of sublevel 0; the later ones add to it.
   */
  speed: number;
  /** Seconds between two cars. */
  gap: readonly [min: number, max: number];
  /** For each sublevel. */
  opposite: readonly number[];
  /**
   * Its length decides how many sublevels come out, so `opposite` and a listed `targetScore` need
   * an entry for each one here.
   */
  disabled: readonly number[];
  /** Cars to overtake, and crashes that end the trial. */
  cars: number;
  /**
   * Written above zero here; sublevels() turns the sign, and startTrial turns it back for the
   * crashes left.
   */
  crashes: number;
  /** For all sublevels, or for each. */
  targetScore: number | readonly number[];
}

/**
 * With speed 1.2 and 28 cars, sublevel 6 gets speed 1.32 and 28 + 2 * 6 = 40 cars. toFixed cuts
 * the noise that adding fractions leaves, and Number makes a number of the text again.
 */
const sublevels = ({ speed, gap, opposite, disabled, cars, crashes, targetScore }: Stage) =>
  disabled.map((disabledLanes, i) => ({
    speed: Number((speed + 0.02 * i).toFixed(2)),
    minFrecuencyInSeconds: gap[0],
    maxFrecuencyInSeconds: gap[1],
    oppositeLanes: opposite[i],
    disabledLanes,
    subLevelUpEvents: cars + 2 * i,
    subLevelDownEvents: -crashes,
    targetScore: typeof targetScore === 'number' ? targetScore : targetScore[i],
  }));

const NONE = [0, 0, 0, 0, 0, 0, 0];
const BOTH_SIDES = { opposite: [1, 1, 1, 1, 2, 2, 2], disabled: [1, 1, 2, 2, 1, 2, 2] };
/**
 * The tightest row is the last: 3 oncoming and 2 closed lanes leave a random closure 8 - 2 - 2 = 4
 * lanes to draw from, one more than checkLevels asks for.
 */
const NARROW = { opposite: [1, 1, 2, 2, 2, 3, 3], disabled: [1, 2, 1, 2, 2, 1, 2] };

export const levelsConfig = defineLevels({
  level: {
    /** One more lane closes, and moves from time to time. */
    disableRandomly: optional(flag()),
    invertKeys: optional(flag()),
  },
  sublevel: {
    /** Cars to overtake. */
    subLevelUpEvents: whole(1),
    /** Crashes that end the trial, below zero. */
    subLevelDownEvents: whole(-99, -1),
    speed: decimal(0.1),
    minFrecuencyInSeconds: decimal(0),
    maxFrecuencyInSeconds: decimal(0),
    /** Counted from the top. */
    oppositeLanes: whole(0, LANES),
    /** Counted from the bottom. */
    disabledLanes: whole(0, LANES - 1),
  },
  levels: [
    {
      sublevels: sublevels({
        speed: 1,
        gap: [0.9, 1.5],
        opposite: NONE,
        disabled: [0, 0, 0, 1, 1, 2, 2],
        cars: 24,
        crashes: 5,
        targetScore: [180, 200, 215, 235, 255, 270, 290],
      }),
    },
    {
      sublevels: sublevels({
        speed: 1.1,
        gap: [0.8, 1.3],
        opposite: [1, 1, 1, 1, 1, 2, 2],
        disabled: [1, 1, 2, 2, 3, 2, 3],
        cars: 26,
        crashes: 5,
        targetScore: 380,
      }),
    },
    {
      invertKeys: true,
      sublevels: sublevels({
        speed: 1.1,
        gap: [0.9, 1.4],
        opposite: [0, 0, 1, 1, 1, 2, 2],
        disabled: [0, 1, 1, 2, 2, 2, 3],
        cars: 26,
        crashes: 5,
        targetScore: 530,
      }),
    },
    {
      disableRandomly: true,
      sublevels: sublevels({
        ...BOTH_SIDES,
        speed: 1.2,
        gap: [0.8, 1.3],
        cars: 28,
        crashes: 4,
        targetScore: 700,
      }),
    },
    {
      disableRandomly: true,
      invertKeys: true,
      sublevels: sublevels({
        ...BOTH_SIDES,
        speed: 1.2,
        gap: [0.8, 1.3],
        cars: 28,
        crashes: 4,
        targetScore: 880,
      }),
    },
    {
      disableRandomly: true,
      sublevels: sublevels({
        ...NARROW,
        speed: 1.4,
        gap: [0.7, 1.1],
        cars: 30,
        crashes: 3,
        targetScore: 1000,
      }),
    },
    {
      disableRandomly: true,
      invertKeys: true,
      sublevels: sublevels({
        ...NARROW,
        speed: 1.4,
        gap: [0.7, 1.1],
        cars: 30,
        crashes: 3,
        targetScore: 1100,
      }),
    },
  ],
  elements: {
    events: {
      event: [
        { key: 'crash', value: -4 },
        { key: 'overtake', value: 1 },
      ],
    },
  },
});

/** What the rules of the single values can't say. */
export function checkLevels({ levels }: typeof levelsConfig): string[] {
  const faults = levels.flatMap(({ disableRandomly, sublevels: rows }, i) =>
    rows.flatMap((row, sublevel) => {
      const { minFrecuencyInSeconds: min, maxFrecuencyInSeconds: max } = row;
      const { oppositeLanes, disabledLanes } = row;
      const found = [];
      if (min > max) found.push('minFrecuencyInSeconds is above maxFrecuencyInSeconds');
      if (disableRandomly && disabledLanes === 0) {
        found.push('disableRandomly needs a closed lane');
      }
      // The same range that drawLane uses: from the last oncoming lane to the last open one. With
      // 2 oncoming and 2 closed lanes that is 1 to 5, or 8 - 2 - 1 = 5 lanes. Change both
      // together. If a single lane were left, the draw could only repeat itself and the closed
      // lane would never move.
      const choice = LANES - disabledLanes - Math.max(oppositeLanes - 1, 0);
      if (disableRandomly && choice < 3) {
        found.push(`disableRandomly has ${choice} lanes to choose from: must be 3 or more`);
      }
      // Levels are counted from 1 and sublevels from 0, so the last row of the table reads "level
      // 7, sublevel 6".
      return found.map((fault) => `level ${i + 1}, sublevel ${sublevel}: ${fault}`);
    }),
  );

  // Takes the first level and its first row as given: an empty table would throw here.
  const [{ disableRandomly, invertKeys, sublevels: first }] = levels;
  if (disableRandomly || invertKeys || first[0].oppositeLanes || first[0].disabledLanes) {
    faults.push('level 1, sublevel 0: the tutorial has all lanes open and the usual keys');
  }
  return faults;
}
