// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { TestBench } from '#task-framework/classic/testing';
import { follow, plainBoard } from '#task-framework/classic/tracking/testing';
import { addLook, newLooks } from './looks';
import { buildResults } from './results';
import { TheMovingSquareTask } from './task';
import en from './texts/en.json';
import es from './texts/es.json';

/**
 * Swaps the drawn board for a plain one and leaves out the ground, so that a run needs no
 * pictures.
 */
class SquareRun extends TheMovingSquareTask {
  protected override createBoard = plainBoard;
  protected override drawGround = () => {};
}

const valuesOf = (list: readonly { id: string; value: unknown }[] = []) =>
  Object.fromEntries(list.map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
// Runs after each test, so a missing text fails the test that asked for it.
afterEach(() => expect(missing).not.toHaveBeenCalled());

const LAST_STEP = 5601;

// At 30 the bar still shows 100, because the near bound is 40, while the results count only
// distances below 20.
it.each([
  { story: 'on the ball', texts: en, beside: 10, accuracy: 100, bar: 100 },
  { story: 'near it', texts: es, beside: 30, accuracy: 0, bar: 100 },
  { story: 'off it', texts: en, beside: 60, accuracy: 0, bar: 0 },
])('measures a run $story', ({ texts, beside, accuracy, bar }) => {
  const bench = new TestBench(SquareRun, { texts, isOnDesktop: true }).begin();
  bench.wait(8);
  // The first step has to be on the ball, within 20, because tracking starts only then.
  follow(bench, 1, { x: 10, y: 0 });
  follow(bench, LAST_STEP - 2, { x: beside, y: 0 });
  // The results may come only with the very last step.
  expect(bench.results).toHaveLength(0);
  follow(bench, 1, { x: beside, y: 0 });

  const results = valuesOf(bench.results[0]);
  // 10080 path points with a look every 20 give 504 looks; six of thirteen sides are reversed,
  // which leaves 232 of them.
  expect(results).toMatchObject({
    ACC1_TRIALSUM020: accuracy,
    SEGMENTS_TOTAL: 504,
    TRIALS_TOTAL: 232,
  });
  expect(results['DIST_TOTAL_SEGSUM020']).toBeCloseTo(beside, 0);
  expect(results['SHIFTING_TIME20']).toBeLessThan(300);
  expect(bench.record).toMatchObject({ itemsStart: 90, items: 93 });
  expect(bench.record?.accuracy).toBeCloseTo(bar, 0);
});

it('takes the time until the cursor goes the new way', () => {
  const looks = newLooks();
  const look = (time: number, x: number, reversal?: 'LEFT' | 'RIGHT') =>
    addLook(looks, { distance: 19.9, cursor: { x, y: 0 }, reversal, time });
  // The turn to the left opens at 100 and is followed at 300, when x falls from 120 to 115: 200
  // ms. The turn to the right opens at 500 and is followed at 900: 400 ms.
  look(0, 100);
  look(100, 110, 'LEFT');
  look(200, 120, 'LEFT');
  look(300, 115, 'LEFT');
  look(400, 105, 'LEFT');
  look(500, 105, 'RIGHT');
  look(900, 106, 'RIGHT');
  expect(looks.shiftTimes).toEqual([200, 400]);
  expect(valuesOf(buildResults(looks))).toMatchObject({
    SHIFTING_TIME20: 300,
    SHIFTING_TOTAL_TIME: 600,
    TRIALS_OK: 6,
  });
  // Without looks the shares are 0 and the shifting time takes its fallback.
  expect(valuesOf(buildResults(newLooks()))).toMatchObject({
    ACC1_SEGSUM020: 0,
    SHIFTING_TIME20: 800,
    SHIFTING_TOTAL_TIME: 0,
  });
});
