/*
 * Plays the table of levels without a screen and measures the layouts made for it. A simulated
 * player goes through the real rules with a made-up pace, which shows whether each position can be
 * won in a sensible time and whether a number that is due is always on the grid. The other tests
 * feed faulty rows to the check of the table, and look for overlaps and small keys on several
 * kinds of page.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { TEST_SIZE } from '#host-contract/task-keys';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import type { Point } from '#task-framework/core/screen-points';
import { placeParts } from '#task-framework/game/phaser/fit';
import { type Player, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { CLOCK, KEY, LARGE_PANEL, PANEL, UPRIGHT, keysFor, layOut } from './layout';
import { checkLevels, levelsConfig } from './levels';
import {
  type Digit,
  type DigitsTrial,
  type Pace,
  isReplaced,
  newRound,
  nextDigit,
  ordersOf,
  rateTap,
  replaceDigit,
  tapNumber,
} from './rules';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/**
 * Like the trial that the game makes, but with `id` left in. `satisfies` checks the shape without
 * narrowing the type to it, so `scoreForLevel` can still be read by the player below.
 */
const trialOf = ({ sublevel }: LevelSettings<typeof levelsConfig>) =>
  ({ ...sublevel, sublevel: sublevel.id }) satisfies DigitsTrial;

const boxAround = ({ x, y }: Point, width: number, height = width) => ({
  left: x - width / 2,
  top: y - height / 2,
  right: x + width / 2,
  bottom: y + height / 2,
});

/** Seconds until a grid takes taps, and from its last tap to the next one. */
const BETWEEN_S = 1.6 + 0.9;

/** Seconds that a practised player takes: there is less and less to look through, and with two orders two are due. */
const searchS = (left: number, orders: number) => 0.3 + (0.1 * left) / orders;

/** Finds all numbers of a grid without a mistake. */
const playGrid: Player<typeof levelsConfig> = (settings) => {
  // Eight numbers in one order take 2.5 s of waiting and 8 × 0.3 + 0.1 × (8 + … + 1) = 6 s of
  // searching, 8.5 s in all.
  const trial = trialOf(settings);
  const round = newRound(trial);
  const grid: (Digit | undefined)[] = Array.from({ length: keysFor(trial.numbers)! }, () =>
    nextDigit(round),
  );
  const pace: Pace = {};
  let [points, seconds] = [trial.scoreForLevel, BETWEEN_S];
  for (let left = trial.numbers; left > 0;) {
    // A series that is used up gives undefined, which matches no digit, while the length still
    // tells the number of orders.
    const due = round.series.map((series) => series.due[0]);
    const place = grid.findIndex((digit) => digit && due.includes(digit.number));
    expect(place, `a key for ${due.join(' or ')}`).toBeGreaterThanOrEqual(0);
    const digit = grid[place]!;
    const tap = tapNumber(round, digit.number);
    // No more can be looked through than there are keys: with 54 numbers on 40 keys and two orders
    // the first search takes 0.3 + 4 / 2 = 2.3 s.
    seconds += searchS(Math.min(left, grid.length), due.length);
    // Rated only after the tap has been taken into the round, because the last number of a grid
    // earns no extra point. The time is in milliseconds here.
    points += rateTap(round, pace, 1000 * seconds, trial.miliseconsExtra);
    if (isReplaced(tap)) points++;
    grid[place] = isReplaced(tap) ? replaceDigit(round, digit) : undefined;
    left = tap.left;
  }
  // A `timeconstraint` of 0 means no clock, so it must not be compared as a limit of 0 seconds.
  expect(seconds).toBeLessThan(trial.timeconstraint || Infinity);
  return { points, seconds, operation: 'SUBLEVEL_UP' };
};

describe('the levels', () => {
  // With a fixed seed the same grids come up in every run, so a failure can be repeated.
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playGrid);
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(220);
  });

  // The expectation is inside `playGrid`; repeated plays let it meet different random grids.
  it('always show a number that is due', () => {
    for (const position of positions) {
      for (let i = 0; i < 20; i++) playGrid(settingsAt(position));
    }
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, , , , , sixth] = levelsConfig.levels;
    const [row] = first.sublevels;
    // Each copy of a valid row breaks one rule. The row with the clock has to come first, since
    // only the very first sublevel is barred from having one.
    const faulty = [
      { ...row, timeconstraint: 30 },
      { ...row, numbers: 9 },
      { ...row, failstoleveldown: 3 },
      { ...row, colors: 2 },
    ];
    // In its own table level 6 has 42 numbers in its sixth row, where a reserve is allowed. As a
    // first row it has none, and 42 numbers are too many for 40 keys.
    const [both] = sixth.sublevels;
    const tooMany = [{ ...both, numbers: 42 }];
    const table = { ...levelsConfig, levels: [{ sublevels: faulty }, { sublevels: tooMany }] };
    expect(checkLevels(table)).toEqual([
      'level 1 sublevel 0: timeconstraint must be 0: this is the tutorial',
      'level 1 sublevel 1: there is no grid for 9 numbers',
      'level 1 sublevel 2: failstoleveldown must be 0: the way down leads to the tutorial',
      'level 1 sublevel 3: 2 colors for 1 series',
      "level 2 sublevel 0: 42 numbers don't fit on 40 keys",
    ]);
  });
});

describe('the layout', () => {
  const upright = placeParts({ width: 360, height: 560 }, UPRIGHT).world;
  // Both shapes of page, each with and without mobile scale and in both reading directions: eight
  // pages.
  const pages = [TEST_SIZE, upright].flatMap((world) =>
    [true, false].flatMap((isMobile) => [true, false].map((isR2L) => ({ world, isMobile, isR2L }))),
  );

  it.each(pages)('keeps panel, clock and keys clear of each other: %o', (page) => {
    const { width, height } = page.world;
    for (const position of positions) {
      const trial = trialOf(settingsAt(position));
      const { panel, clock, keys, keyScale } = layOut(trial, page);
      const picture = ordersOf(trial).length > 1 ? LARGE_PANEL : PANEL;
      // `layOut` gives the clock a place even when there is none, so it only counts in a trial
      // with a time limit.
      const things = [
        boxAround(panel, picture.width * panel.scale, picture.height * panel.scale),
        ...(trial.timeconstraint > 0 ? [boxAround(clock, CLOCK * clock.scale)] : []),
        ...keys.map((key) => boxAround(key, KEY * keyScale)),
      ];
      for (const [i, { left, top, right, bottom }] of things.entries()) {
        // Rounding may put an edge a hair outside the page.
        expect(Math.min(left, top, width - right, height - bottom)).toBeGreaterThan(-0.01);
        // Touching is allowed: keys at scale 0.7 are 126 wide and their middles 126 apart, so
        // neighbours share an edge, give or take rounding.
        const isClear = (other: (typeof things)[number]) =>
          other.left > right - 0.01 ||
          other.right < left + 0.01 ||
          other.top > bottom - 0.01 ||
          other.bottom < top + 0.01;
        // Looking only at later things compares each pair once.
        expect(things.slice(i + 1).every(isClear)).toBe(true);
      }
    }
  });

  it('leaves keys large enough for fingers on a small phone held upright', () => {
    // Units of the game for one pixel of a page 360 pixels wide; dividing by it turns a key's size
    // into pixels on the phone.
    const pixel = upright.width / 360;
    for (const position of positions) {
      const { keyScale } = layOut(trialOf(settingsAt(position)), {
        world: upright,
        isMobile: true,
        isR2L: false,
      });
      expect((KEY * keyScale) / pixel).toBeGreaterThanOrEqual(48);
    }
  });
});
