// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TestBench } from '#task-framework/classic/testing';
import { STEP_MS } from '#task-framework/game/frame-steps';
import { FastAndSlowTask } from './task';
import en from './texts/en.json';

/** The test with a board that only notes the marks. */
class Run extends FastAndSlowTask {
  /**
   * One entry for each marked item: the right ball, then the pressed one, or undefined if the time
   * ran out.
   */
  readonly marks: (number | undefined)[][] = [];

  /**
   * Has just the methods that the test calls, hence the cast. No pictures are needed to run it.
   */
  protected override createBoard() {
    return {
      showLevel: () => {},
      placeBalls: () => {},
      showButtons: () => {},
      markAnswer: (...marks: (number | undefined)[]) => void this.marks.push(marks),
    } as unknown as FastAndSlowTask['board'];
  }
}

const start = () => new TestBench(Run, { texts: en }).begin();
type Bench = ReturnType<typeof start>;

function waitForButtons(bench: Bench): void {
  const { answers } = bench.task;
  const { length } = answers;
  // Also stops when an answer is added without buttons in sight, so that the loop can't run past
  // an item.
  while (!bench.task.buttonsShown && answers.length === length) bench.wait(STEP_MS);
}

/** Presses a ball so long after the buttons could be seen. */
function answer(bench: Bench, isCorrect: boolean, ms: number): void {
  waitForButtons(bench);
  const { task } = bench;
  // Takes off the time that has passed since the buttons came, so that `ms` counts from their
  // appearance.
  bench.wait(task.buttonsShown!.wall + ms - bench.now);
  const { correct } = task.level;
  // A wrong press is ball 1, or ball 2 where 1 is right. Every item has at least two balls, so
  // both exist.
  task.onPressButton(isCorrect ? correct : correct === 1 ? 2 : 1, bench.now);
}

function missAnswer(bench: Bench): void {
  waitForButtons(bench);
  // One step more than the 7 s that the limited items allow.
  bench.wait(7000 + STEP_MS);
}

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => void missing.mockClear());
afterEach(() => {
  vi.useRealTimers();
  expect(missing).not.toHaveBeenCalled();
});

it('measures the four groups of a whole run', () => {
  const bench = start();
  expect(bench.starts).toMatchObject([{ title: 'ACCURACY', accuracy: 0, items: 16 }]);

  [1000, 1200, 800, 1000].forEach((ms) => answer(bench, true, ms));
  // Four of the sixteen items are done, so 12 are left.
  expect(bench.record).toMatchObject({ accuracy: 100, itemsStart: 16, items: 12 });

  [1500, 2500].forEach((ms) => answer(bench, true, ms));
  answer(bench, false, 300);
  missAnswer(bench);
  // Items 7 and 8: ball 2 pressed where 1 was right, then no press at all where 3 was right.
  expect(bench.task.marks.slice(-2)).toEqual([
    [1, 2],
    [3, undefined],
  ]);
  // 6 right answers out of 8.
  expect(bench.record).toMatchObject({ accuracy: 75, items: 8 });

  // Items 9 to 12: two wrong and two missed, so this group has no right answer and gets the fixed
  // value.
  [400, 500].forEach((ms) => answer(bench, false, ms));
  missAnswer(bench);
  missAnswer(bench);

  // The last group waits for its answers.
  [9000, 600, 900].forEach((ms) => answer(bench, true, ms));
  answer(bench, false, 700);
  // The results don't come with the last answer but a moment later.
  expect(bench.results).toHaveLength(0);
  bench.wait(1000 + STEP_MS);

  // Right: 1000 ms in 4 of 4; 2000 ms in 2 of 4; none; 3500 ms in 3 of 4.
  const values = bench.results.map((list) => list.map(({ id, value }) => [id, value]));
  // A group's value is its mean right time, multiplied by 4 and divided by the number of right
  // answers: 2000 * 4 / 2 = 4000. The first value is the mean of the four groups: 37,666.67 / 4 =
  // 9416.67.
  expect(values).toEqual([
    [
      ['Efficiency126', expect.closeTo(9416.67, 2)],
      ['Efficiency126_1', expect.closeTo(1000, 5)],
      ['Efficiency126_2', expect.closeTo(4000, 5)],
      ['Efficiency126_3', 28_000],
      ['Efficiency126_4', expect.closeTo(4666.67, 2)],
    ],
  ]);
});

it('moves the balls after the question and stops them at the answer', () => {
  const bench = start();
  const { task } = bench;
  // The first ball of item 1 starts at the left edge, x = 0, and moves right at 100 units a
  // second.
  const [red] = task.courses;
  bench.wait(1450);
  expect(red.at.x).toBe(0);
  bench.wait(1000 + 50);
  // Some 2500 ms after the start it has gone about 100 units, so it set out at about 1500 ms. The
  // precision of -0.7 allows a difference of about 2.5 units, more than a frame's way.
  expect(red.at.x).toBeCloseTo(100, -0.7);

  // Nothing to press yet.
  task.onPressButton(1, bench.now);
  expect(task.answers).toHaveLength(0);
  waitForButtons(bench);
  const atButtons = red.at.x;
  bench.wait(500);
  // The buttons don't stop the balls in this item: half a second is another 50 units.
  expect(red.at.x - atButtons).toBeCloseTo(50, -0.7);

  // The answer time so far. The 20 s of the pause must not be added to it, just the 250 ms after
  // it.
  const beforePause = bench.now - task.buttonsShown!.wall;
  task.pause();
  bench.wait(20_000);
  task.resume();
  bench.wait(250);
  task.onPressButton(1, bench.now);
  expect(task.answers[0].time).toBeCloseTo(beforePause + 250, 0);
  const atAnswer = red.at.x;
  bench.wait(500);
  // From the answer on the ball stands still.
  expect(red.at.x).toBe(atAnswer);
  // Too late to change it.
  task.onPressButton(2, bench.now);
  expect(task.answers).toHaveLength(1);
});
