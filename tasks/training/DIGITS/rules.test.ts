/*
 * Checks the rules alone, without a scene: a round is made from a few settings, digits are drawn
 * for the keys, and taps are then judged against what is due. Rounds change with every draw and
 * tap, so the order of calls within a test matters. Wrong taps, the extra point for speed and the
 * reading of the clock are tested apart from the grid.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import {
  type DigitsTrial,
  type Pace,
  countFail,
  isReplaced,
  newRound,
  nextDigit,
  rateTap,
  readClock,
  replaceDigit,
  tapNumber,
} from './rules';

// Vitest calls the returned function after the last test, which ends the use of the seeded source.
beforeAll(() => {
  setRandomSource(seededSource(1));
  return () => setRandomSource();
});

const trial = (values: Partial<DigitsTrial>): DigitsTrial => ({
  sublevel: 0,
  numbers: 8,
  ascendingorder: true,
  descendingorder: false,
  timeconstraint: 0,
  failstoleveldown: 0,
  colors: 0,
  miliseconsExtra: 3000,
  ...values,
});
const BOTH = { ascendingorder: true, descendingorder: true };

const firstGrid = (round: ReturnType<typeof newRound>, keys: number) =>
  Array.from({ length: keys }, () => nextDigit(round)!);

describe('one series', () => {
  it.each([
    { order: 'up', values: {}, inOrder: (a: number, b: number) => a - b },
    {
      order: 'down',
      values: { ascendingorder: false, descendingorder: true },
      inOrder: (a: number, b: number) => b - a,
    },
  ])('is found only $order', ({ values, inOrder }) => {
    // Which numbers a round holds is left to chance, so the expected order comes from sorting
    // those that were drawn.
    const round = newRound(trial(values));
    const numbers = firstGrid(round, 8).map(({ number }) => number);
    const [first, second, ...others] = [...numbers].sort(inOrder);
    // A wrong tap must leave the round as it was: 8 are still left, and the same number is right
    // once its turn has come.
    expect(tapNumber(round, second)).toEqual({ number: second, ok: false, left: 8 });
    expect(tapNumber(round, first)).toEqual({ number: first, ok: true, left: 7 });
    expect([second, ...others].map((number) => tapNumber(round, number).ok)).not.toContain(false);
  });
});

describe('two series', () => {
  it('may be found in turn', () => {
    const round = newRound(trial({ numbers: 12, ...BOTH }));
    // Copies, since taps move the lists of the round on.
    const [up, down] = round.series.map(({ due }) => [...due]);
    expect(up).toEqual([...up].sort((a, b) => a - b));
    expect(down).toEqual([...down].sort((a, b) => b - a));
    // Each series keeps its own place, so switching between them is fine; the last tap fails
    // because it skips `up[2]`.
    const taps = [up[0], down[0], down[1], up[1], up[3]].map((number) => tapNumber(round, number));
    expect(taps.map(({ ok }) => ok)).toEqual([true, true, true, true, false]);
  });

  it('begin with all that is due first, and replace found numbers while more than 40 are left', () => {
    const round = newRound(trial({ numbers: 50, sublevel: 7, ...BOTH }));
    // With 50 numbers on 40 keys, 10 wait for a key. Even if the first ten finds are all of one
    // series, its eleventh number is already on the grid.
    const dueFirst = round.series.flatMap(({ due }) => due.slice(0, 11));
    const grid = firstGrid(round, 40);
    expect(grid.map(({ number }) => number)).toEqual(expect.arrayContaining(dueFirst));

    let replaced = 0;
    for (let left = 50; left > 0; left--) {
      const due = round.series.map((series) => series.due[0]);
      // If nothing due were on the grid, the index would be -1 and the next line would throw.
      const place = grid.findIndex(({ number }) => due.includes(number));
      const tap = tapNumber(round, grid[place].number);
      expect(tap).toMatchObject({ ok: true, left: left - 1 });
      // A found number without a successor stays in the array, but is no longer due and so isn't
      // picked again.
      if (!isReplaced(tap)) continue;
      replaced++;
      grid[place] = replaceDigit(round, grid[place])!;
    }
    expect(replaced).toBe(10);
  });
});

it('a trial is lost with the last allowed wrong tap, or never', () => {
  const strict = newRound(trial({ failstoleveldown: 2 }));
  expect([countFail(strict), countFail(strict)]).toEqual([false, true]);
  const patient = newRound(trial({}));
  expect(Array.from({ length: 50 }, () => countFail(patient))).not.toContain(true);
});

it('the third right tap within the time brings a point more, but not at the end', () => {
  const round = newRound(trial({}));
  const pace: Pace = {};
  const rate = (now: number) => rateTap(round, pace, now, 3000);
  // From 1000 to 3900 are 2900 ms: an extra point. From 2000 to 5100 are 3100 ms: none. From 3900
  // to 6000 are 2100 ms, so a tap that earned the extra counts towards the next one too.
  expect([1000, 2000, 3900, 5100, 6000].map(rate)).toEqual([1, 1, 2, 1, 2]);
  // The taps at 5100, 6000 and 6500 would be quick enough, but with nothing left to find there is
  // no extra.
  round.series[0].due.length = 0;
  expect(rate(6500)).toBe(1);
});

// Seconds left are rounded up: 44.5 show as 00:45, while the angle follows the exact time, 15.5 /
// 60 × 360 = 93. After 60 s the hand stays at 360, and the trial is over only at 61.
it.each([
  { seconds: 0, text: '01:00', angle: 0, isOver: false },
  { seconds: 15.5, text: '00:45', angle: expect.closeTo(93), isOver: false },
  { seconds: 60.9, text: '00:00', angle: 360, isOver: false },
  { seconds: 61, isOver: true },
])('after $seconds of 60 s the clock shows $text', ({ seconds, ...reading }) => {
  expect(readClock(60, seconds)).toMatchObject(reading);
});
