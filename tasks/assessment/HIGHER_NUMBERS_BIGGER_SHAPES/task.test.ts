/*
 * Plays the numbers and shapes test on a bench: ShapesRun swaps the board for one that notes the
 * trial and its word, and the helpers wait, tap and close helps. A tap reads its side from the
 * trial noted last, so random digits and sides don't matter. Expected times are sums of the waits.
 * A text missing from the bundle fails the test in which it is reported.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TestSettings } from '#task-framework/classic/first-generation/task';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { HigherNumbersBiggerShapes } from './task';
import en from './texts/en.json';
import es from './texts/es.json';
import type { Trial } from './trials';

const NEXT_TRIAL_MS = 150;

/** The test with a board that only notes what it shows. */
class ShapesRun extends HigherNumbersBiggerShapes {
  shown?: Trial;
  readonly words: (string | undefined)[] = [];

  protected override createScene(): void {
    this.board = {
      show: (trial, word) => {
        this.shown = trial;
        this.words.push(word);
      },
      showMark: () => {},
      clear: () => (this.shown = undefined),
    };
  }
}

type Bench = TestBench<ShapesRun>;

/** A run whose first trial has just been shown. */
function begin(settings: Partial<TestSettings> = {}): Bench {
  const bench = new TestBench(ShapesRun, { languageBundle: en, ...settings }).begin();
  // Until the shown callback has run, the trial has no start time and onTap ignores taps.
  bench.wait(1);
  return bench;
}

function tap(bench: Bench, isCorrect = true): void {
  const { correctSide } = bench.task.shown!;
  const wrongSide = correctSide === 'LEFT' ? 'RIGHT' : 'LEFT';
  bench.task.onTap(isCorrect ? correctSide : wrongSide, bench.now);
}

/** Answers so many ms after the trial was shown, and waits for the next one. */
function answer(bench: Bench, afterMs: number, isCorrect = true): void {
  bench.wait(afterMs);
  tap(bench, isCorrect);
  bench.wait(NEXT_TRIAL_MS);
}

function finish(bench: Bench, afterMs = 600): void {
  while (bench.results.length === 0) {
    answer(bench, afterMs);
    // With right answers the help met here is the one between the parts; 400 ms after it the
    // second part begins.
    if (!bench.help) continue;
    bench.closeHelp();
    bench.wait(400);
  }
}

const valuesOf = (list: readonly { id: string; value: unknown }[] = []) =>
  Object.fromEntries(list.map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
// Vitest runs a function returned from beforeEach as cleanup, and mockClear returns the mock,
// which is a function; void drops it.
beforeEach(() => void missing.mockClear());
afterEach(() => expect(missing).not.toHaveBeenCalled());

it.each([
  { language: 'English', languageBundle: en, large: 'LARGE' },
  { language: 'Spanish', languageBundle: es, large: 'GRANDE' },
])('measures a run without mistakes, in $language', ({ languageBundle, large }) => {
  const bench = begin({ languageBundle });
  finish(bench);
  const { RT_CRCT_063, ACC_ALL_063, RT63_ALL } = valuesOf(bench.results[0]);
  expect([RT_CRCT_063, ACC_ALL_063]).toEqual([600, 100]);
  expect(RT63_ALL).toBe(Array(27).fill(600).join());
  expect(bench.task.richRawData).toContainEqual({ id: 'rt_all_40063_ic', value: 600 });
  expect(bench.scores).toEqual({ RESPONSE_TIME: 3, SHIFTING: 3, PROCESSING_SPEED: 2 });
  // Trials without a word note undefined. One of the four words is always the large size, whatever
  // the shuffle.
  expect(bench.task.words.filter(Boolean)).toContain(large);
});

it('repeats the first trial until it is right, and keeps the wrong answers', () => {
  const bench = begin();
  const first = bench.task.shown!;
  // 10 ms short of the 7000 the first trial allows, so it counts as a wrong tap and not as a
  // timeout.
  answer(bench, 6990, false);
  expect(bench.help).toMatchObject({
    title: en.INFO,
    text: en[`YOU_SHOULD_CLICK_${first.correctSide}_BIGGER`],
    confirmButtonText: en.continueButton,
  });
  bench.wait(3000);
  bench.closeHelp();
  bench.wait(1);
  answer(bench, 500);
  expect(bench.task.currentTrialIndex).toBe(1);
  finish(bench);

  const { RT63_ALL, ANSWERS63_ALL } = valuesOf(bench.results[0]);
  expect(String(RT63_ALL).split(',').slice(0, 3)).toEqual(['6990', '500', '600']);
  expect(String(ANSWERS63_ALL).split(',').slice(0, 3)).toEqual(['false', 'true', 'true']);
  const raw = valuesOf(bench.task.richRawData);
  // 27 trials less 3 for practice leave 24, so there is no number 025, and 001 is not the 6990 of
  // the first answer.
  expect([raw['item_rt_001_40063_rd'], raw['item_index_025_40063_rd']]).toEqual([600, undefined]);
});

it('helps a player who does nothing at first, and goes on without one later', () => {
  const bench = begin();
  bench.wait(6999);
  expect(bench.help).toBeUndefined();
  bench.wait(1);
  expect(bench.help).toMatchObject({ title: en.OBJECTIVE, text: en.TASK_HELP });
  // A tap under the help doesn't count; the answer without a type comes from closing it.
  tap(bench);
  bench.closeHelp();
  bench.wait(NEXT_TRIAL_MS);

  bench.wait(4999);
  expect(bench.task.responses).toHaveLength(1);
  bench.wait(1);
  expect(bench.task.responses).toMatchObject([
    { type: undefined, isCorrect: false, responseTime: undefined },
    { type: 'TIMEOUT', isCorrect: false, responseTime: undefined },
  ]);
});

it('takes no tap from before the trial stood, after its time, or a second one', () => {
  const bench = begin();
  const { task } = bench;
  task.onTap('LEFT', bench.now - 1);
  expect(task.responses).toHaveLength(0);

  bench.wait(300);
  tap(bench);
  tap(bench);
  expect(task.responses).toHaveLength(1);

  // 4990 ms into a trial of 5000, a press 11 ms later falls at 5001, too late to count as a tap.
  bench.wait(NEXT_TRIAL_MS + 4990);
  // The press arrives before the frame that would have ended the trial.
  task.onTap('LEFT', bench.now + 11);
  expect(task.responses.at(-1)?.type).toBe('TIMEOUT');
});

it('leaves pauses out of the response time, and keeps them in the raw one', () => {
  const bench = begin();
  bench.wait(250);
  bench.task.pauseTask();
  bench.wait(10_000);
  tap(bench);
  expect(bench.task.responses).toHaveLength(0);
  bench.task.resumeTask();
  // 250 + 350.5 make 600.5; the wall clock adds the 10 000 of the pause.
  answer(bench, 350.5);
  expect(bench.task.responses).toMatchObject([{ responseTime: 600.5, wallTime: 10_600.5 }]);
});

it('keeps the score bar up to date', () => {
  const bench = begin();
  expect(bench.starts).toMatchObject([{ accuracy: 0, items: 0, itemsStart: 60_000 }]);
  answer(bench, 400, false);
  bench.closeHelp();
  bench.wait(1);
  expect(bench.record).toMatchObject({ learning: true, learningMessage: 'Practice: 2 to go' });
  // With the wrong one that makes four answers, three of them right: 75. The trial now shown is
  // the first measured one, so the time still stands at 0.
  for (let i = 0; i < 3; i++) answer(bench, 400);
  expect(bench.record).toMatchObject({ accuracy: 75, items: 0, learning: false });
  answer(bench, 400);
  expect(bench.record?.items).toBeCloseTo(400 + NEXT_TRIAL_MS);

  while (!bench.help) answer(bench, 400);
  const { items } = bench.record!;
  bench.wait(5000);
  expect(bench.record?.items).toBe(items);
  bench.closeHelp();
  // The delay of 400 doesn't count, and the second part starts its time from 0 again.
  bench.wait(400 + 50);
  expect(bench.record?.items).toBeCloseTo(50);
});

it('ends in debug mode as soon as the first help is closed', () => {
  // nextLevel ends the task before any trial, so the seven values come from an empty list of
  // answers.
  const { results, task } = begin({ debugMode: true });
  expect(results[0].map(({ value }) => value)).toHaveLength(7);
  expect(task.richRawData).toBeUndefined();
});
