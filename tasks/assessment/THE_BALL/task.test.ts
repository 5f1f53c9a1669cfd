// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import type { AssessmentResultVariable } from '#host-contract/task-reports';
import { TestBench } from '#task-framework/classic/testing';
import { follow, plainBoard } from '#task-framework/classic/tracking/testing';
import { ASSETS } from './assets';
import { TheBallTask } from './task';
import en from './texts/en.json';
import es from './texts/es.json';

/**
 * The task as it is, but on the plain board of the testing kit.
 */
class BallRun extends TheBallTask {
  protected override createBoard = plainBoard;
}

const valuesOf = (list: readonly { id: string; value: unknown }[] = []) =>
  Object.fromEntries(list.map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
afterEach(() => expect(missing).not.toHaveBeenCalled());

/**
 * At 18 steps a look, the 186th look falls into step 3349, and the run ends before a 187th could
 * come in step 3367.
 */
const LAST_STEP = 3364;

// The cursor is looked at 186 times, first after 18 steps: the 100th look falls into step 1801.
it.each([
  { story: 'half on the ball', texts: en, near: 1801, accuracy: 53, total: 100 * 12 + 86 * 60 },
  { story: 'always on it', texts: es, near: LAST_STEP, accuracy: 100, total: 186 * 12 },
  { story: 'never on it but at the start', texts: en, near: 1, accuracy: 0, total: 186 * 60 },
])('measures a run that is $story', ({ texts, near, accuracy, total }) => {
  // Both stay undefined until the run reports its end. The callback may name the bench before it
  // is declared, because it is first called during the steps below.
  let results: ReturnType<typeof valuesOf> | undefined;
  let rawData: typeof results;
  const whenFinish = (list: unknown) => {
    results = valuesOf(list as AssessmentResultVariable[]);
    rawData = valuesOf(bench.task.richRawData);
  };
  const bench = new TestBench(BallRun, { texts, actions: { whenFinish }, isOnDesktop: true });
  bench.begin().wait(8);
  for (let step = 1; step <= LAST_STEP; step++) {
    // Checked before each step, the last one included, so the results have to arrive in step 3364
    // and no earlier.
    expect(results).toBeUndefined();
    // The distances 12.9 and 60.7 are cut to 12 and 60 in the results, which gives the totals of
    // the table: 100 * 12 + 86 * 60 = 6360 for the first run. Step 1 is near the ball in all three
    // runs, as the ball does not set off without the cursor; the first look comes later, so
    // accuracy can still be 0.
    follow(bench, 1, step <= near ? { x: 12.9, y: 0 } : { x: 0, y: -60.7 });
  }

  expect(results).toMatchObject({
    ACC1_028: accuracy,
    DIST_TOTAL028: total / 186,
    TOTAL_DISTANCE: total,
  });
  // The record counts seconds, not looks or frames.
  expect(bench.record).toMatchObject({ itemsType: 'SECONDS_COUNTDOWN', itemsStart: 50, items: 55 });
  expect(rawData).toMatchObject({
    version_40028_rd: 2020.2,
    number_of_frames_40028_rd: 686,
    n_frames_sampled_6_40028_ic: 251,
  });
});

it('can be played with a joystick', () => {
  const actions = { taskAssets: ASSETS.essential };
  // The bench is not set to desktop here. The hint for the joystick is then all the text on the
  // page.
  const { task } = new TestBench(BallRun, { texts: en, actions }).begin();
  expect(document.querySelector('.joystick')).not.toBeNull();
  expect(document.body.textContent).toBe(en.USE_THE_JOYSTICK);
  // This run is not played to its end, so it is taken down by hand.
  task.destroy();
});
