/*
 * Checks `TestTimes` with a clock set by hand, so that frames can lag behind real time and pauses
 * can fall between them.
 */
import { expect, it } from 'vitest';
import { type Moment, TestTimes, passed } from './times';

function setUp() {
  const clock = { now: 10_000 };
  const times = new TestTimes({ after: () => () => {}, end: () => {} }, () => clock.now);
  times.moveTo(clock.now);
  return { clock, times };
}

it('measures from the drawn frame to the time stamp of the press, without the pauses', () => {
  const { clock, times } = setUp();
  let shown: Moment | undefined;
  times.moveTo(10_016);
  times.whenShown((moment) => (shown = moment));
  times.frameDrawn(10_016);

  clock.now = 10_200.4;
  times.pause();
  times.pause();
  clock.now = 14_000;
  times.moveTo(13_990);
  times.resume();
  times.resume();
  const press = times.at(14_100.3);
  // Running time was 16 at the frame. The pause from 10200.4 to 14000 takes out 3799.6 ms, so the
  // press is at 300.7, and 300.7 - 16 = 284.7.
  expect(passed(shown!.running, press.running)).toBe(284.7);
  expect(passed(shown!.wall, press.wall)).toBe(4084.3);
});

it('runs what is due by the real time, however late the frames come, and nothing in a pause', () => {
  const { clock, times } = setUp();
  const runs: string[] = [];
  times.running.after(5000, () => runs.push('time-out'));
  const stopwatch = times.running.branch();
  times.moveTo(14_990);
  // Running time is now 5005, past the time-out, but the last frame only reached 4990: the
  // callback has to wait until after the pause.
  clock.now = 15_005;
  times.pause();
  times.moveTo(20_000);
  expect(runs).toEqual([]);

  clock.now = 20_005;
  times.resume();
  times.moveTo(20_006);
  expect(runs).toEqual(['time-out']);
  expect(stopwatch.ms).toBeCloseTo(5006);
});
