/*
 * Plays whole runs on a bench that moves time by hand, and checks results, score bar, pace and
 * help. FlowersRun replaces the board by one that records calls, and the helpers read the lit
 * places from it to tap them back, right or wrong. awaitTurn brings a run to the player's turn;
 * answer then taps and waits until the sequence is counted, so calls of answer can follow one
 * another directly.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TestSettings } from '#task-framework/classic/first-generation/task';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { STEP_MS } from '#task-framework/game/frame-steps';
import { TheFlowers } from './task';
import en from './texts/en.json';
import es from './texts/es.json';
import { LAYOUTS } from './trials';

/**
 * Equals the constant of the same name in task.ts, which is not exported; both must change
 * together.
 */
const CLOSING_MS = 1200;

/** The test with a board that only notes what it shows. */
class FlowersRun extends TheFlowers {
  lit: number[] = [];
  wrong: number[] = [];
  passing: number[] = [];
  readonly arranged: string[] = [];
  isAnswering = false;

  protected override createScene(): void {
    this.board = {
      arrange: (sign, places) => {
        this.arranged.push(`${sign} ${LAYOUTS.indexOf(places)}`);
        [this.lit, this.wrong, this.passing] = [[], [], []];
      },
      setLook: (place, look) => {
        if (look === 'normal') this.lit.push(place);
        if (look === 'wrong') this.wrong.push(place);
      },
      showTurn: () => {},
      hideTurn: () => {},
      showPassing: (lit) => this.passing.push(lit),
      takeTaps: (isOn) => (this.isAnswering = isOn),
    };
  }
}

type Bench = TestBench<FlowersRun>;

const begin = (settings: Partial<TestSettings> = {}): Bench =>
  new TestBench(FlowersRun, { languageBundle: en, ...settings }).begin();

/** Up to the frame that shows the player's turn, or to the end. */
function awaitTurn(bench: Bench): void {
  // The second condition ends the loop when the run is over and no further turn will come.
  while (!bench.task.isAnswering && bench.results.length === 0) {
    if (bench.help) bench.closeHelp();
    bench.wait(STEP_MS);
  }
}

function tap(bench: Bench, place: number, afterMs = 0): void {
  bench.wait(afterMs);
  bench.task.onTap(place, bench.now);
}

/** Taps the flowers that were lit, so many of them right, and answers how many there were. */
function answer(bench: Bench, right = Infinity, afterMs = 800): number {
  awaitTurn(bench);
  const { lit } = bench.task;
  // A copy of the sequence as it was shown: the right taps below light flowers up again and add to
  // the list.
  const flowers = [...lit];
  for (const place of flowers.slice(0, right)) tap(bench, place, afterMs);
  // No sequence lights a flower up twice.
  if (right < flowers.length) tap(bench, flowers.at(right - 1)!, afterMs);
  bench.wait(CLOSING_MS + STEP_MS);
  return flowers.length;
}

const valuesOf = ({ results }: Bench) =>
  Object.fromEntries(results[0].map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
// The counter is static and would carry the picture of one test into the next.
beforeEach(() => {
  missing.mockClear();
  TheFlowers.signsGraphicsCounter = 0;
});
afterEach(() => expect(missing).not.toHaveBeenCalled());

it.each([
  { language: 'English', languageBundle: en },
  { language: 'Spanish', languageBundle: es },
])('measures a run with right and wrong answers, in $language', ({ languageBundle }) => {
  const bench = begin({ languageBundle });
  // Level one reaches length 4, where both attempts fail. Three steps back from index 2 would be
  // below zero, so level two starts with length 2 again.
  const first = [answer(bench), answer(bench, 3, 1000), answer(bench, 1), answer(bench, 0)];
  expect(first).toEqual([2, 3, 4, 4]);
  bench.wait(1000);
  expect(bench.help).toMatchObject({ text: languageBundle.TASK_EXPLANATION_LEVEL_2 });
  const second = [answer(bench, 2, 650.5), answer(bench, 2), answer(bench, 0)];
  expect(second).toEqual([2, 3, 3]);
  awaitTurn(bench);

  // Ten of the 14 taps are right, and only their times count; a whole sequence also includes the
  // closing pause.
  const itemTime = (2 * 800 + 3 * 1000 + 800 + 2 * 650.5 + 2 * 800) / 10;
  const seriesTime = (1600 + 3000 + 1301) / 3 + CLOSING_MS;
  const items = 'true,true,true,true,true,true,false,false,true,true,true,true,false,false';
  expect(bench.results[0].map(({ id, value }) => [id, value])).toEqual([
    ['MAX1_18C', 3],
    ['MAX2_18C', 2],
    ['AVG_N_18C', 2.5],
    ['AVG_RT_IT_18C', itemTime],
    ['AVG_RT_IT_18C_AVRT', itemTime],
    ['AVG_RT_SER_18C', seriesTime],
    ['AVG_RT_SER_18C_AVRT', seriesTime],
    ['ACC_SER_18C', (100 * 3) / 7],
    ['ACC_IT_18C', (100 * 10) / 14],
    ['TOTAL_SERIES_OK_WRONG', 'true,true,false,false,true,false,false'],
    ['TOTAL_ITEMS_OK_WRONG', items],
    ['ANSWERS18_ALL', items],
    ['RT18_ALL', '800,800,1000,1000,1000,800,800,800,650.5,650.5,800,800,800,800'],
  ]);
  expect(bench.scores).toEqual({ RESPONSE_TIME: 3, PLANNING: 2, WORKING_MEMORY: 1 });
});

// Four right answers cover the lengths 2 to 5, so level one ends at index 4 with span 5. Three
// back is index 1, length 3, and the skipped lengths give level two a span of 5 - 3 = 2 without a
// right answer. With no right tap at all, the mean time is the penalty of 6000.
it.each([
  { right: [0, 0], begins: 2, spans: [0, 0], itemTime: 6000 },
  { right: [4, 0], begins: 3, spans: [5, 2], itemTime: 800 },
  { right: [9, 0], begins: 8, spans: [10, 7], itemTime: 800 },
  { right: [9, 3], begins: 8, spans: [10, 10], itemTime: 800 },
])('with $right right answers the second level begins with $begins', ({ right, ...expected }) => {
  const bench = begin();
  const [, begins] = right.map((count) => {
    const lengths = Array.from({ length: count }, () => answer(bench));
    // From 10 flowers on there is nothing left to fail at.
    if (lengths.at(-1) !== 10) lengths.push(answer(bench, 0), answer(bench, 0));
    return lengths[0];
  });
  awaitTurn(bench);
  const { MAX1_18C, MAX2_18C, AVG_RT_IT_18C: itemTime } = valuesOf(bench);
  expect({ begins, spans: [MAX1_18C, MAX2_18C], itemTime }).toEqual(expected);
});

it('shows another picture in another layout after each right answer, also in the next run', () => {
  const bench = begin();
  answer(bench);
  answer(bench, 1);
  answer(bench);
  expect(bench.task.arranged).toEqual(['stop 0', 'forbidden 1', 'forbidden 1', 'change 2']);
  // The picture goes on from the static counter, now 2, while the layout starts again with the new
  // course.
  expect(begin().task.arranged).toEqual(['change 0']);
});

it('lights each flower for two seconds, and lets others pass by in the second level', () => {
  const bench = begin();
  const timeToTurn = () => {
    const { now } = bench;
    awaitTurn(bench);
    // Some steps end between two frames.
    return Math.round((bench.now - now) / 100) * 100;
  };
  expect(timeToTurn()).toBe(1000 + 2 * 2000);
  expect(bench.task.passing).toEqual([]);
  answer(bench, 0);
  answer(bench, 0);
  bench.wait(1000);
  bench.closeHelp();
  // A second to prepare, two flowers of two seconds each, and 20 passing steps of 200 ms.
  expect(timeToTurn()).toBe(1000 + 2 * 2000 + 4000);
  expect(bench.task.passing.join('')).toBe('01234'.repeat(4));
});

it('helps once, and leaves the answer after it out of the mean time', () => {
  const bench = begin();
  awaitTurn(bench);
  bench.wait(4999);
  expect(bench.help).toBeUndefined();
  bench.wait(1);
  expect(bench.help).toMatchObject({ title: en.INFO, text: en.TASK_HELP });
  // Time in the help does not count: the sequence time expected below is 5000 + 1600 + 1200.
  bench.wait(20_000);
  bench.closeHelp();
  answer(bench);

  awaitTurn(bench);
  const [expected] = bench.task.lit;
  bench.wait(9999);
  expect(bench.help).toBeUndefined();
  expect(bench.task.wrong).toEqual([]);
  bench.wait(1);
  // When the time is up, the flower that was due is marked, here the first.
  expect(bench.task.wrong).toEqual([expected]);
  while (bench.results.length === 0) answer(bench, 0);
  expect(valuesOf(bench)).toMatchObject({
    AVG_RT_IT_18C: 800,
    AVG_RT_SER_18C: 5000 + 1600 + CLOSING_MS,
    RT18_ALL: expect.stringMatching(/^,800,10000,800/),
  });
});

it('takes taps only in the player’s turn, and judges by them what ends just in time', () => {
  const bench = begin();
  const { task } = bench;
  tap(bench, 0, 3000);
  awaitTurn(bench);
  // Stamped one millisecond before the turn was shown, so it is dropped although the turn has
  // begun.
  task.onTap(0, bench.now - 1);
  expect(task.trialResponses).toEqual([]);

  const [first, second] = task.lit;
  // Just before the help at 5000, which the first response cancels. The second tap comes at 9900,
  // before the time is up at 10,000, and the third finds the turn closed.
  tap(bench, first, 4900);
  tap(bench, second, 5000);
  tap(bench, first, 50);
  bench.wait(CLOSING_MS);
  expect(task.trialResponses).toHaveLength(2);
  expect(task.seriesResponses).toEqual([{ isCorrect: true, time: 9900 + CLOSING_MS }]);
});

it('keeps the score bar up to date, without the time of pauses', () => {
  const bench = begin();
  expect(bench.starts).toMatchObject([{ accuracy: 0, items: 0, itemsStart: 90_000 }]);
  answer(bench);
  expect(bench.record).toMatchObject({ accuracy: 100, learning: false });
  answer(bench, 0);
  expect(bench.record?.accuracy).toBe(50);

  const { items } = bench.record!;
  bench.task.pauseTask();
  bench.wait(10_000);
  expect(bench.record?.items).toBe(items);
});

it('ends in debug mode as soon as the first help is closed', () => {
  expect(begin({ debugMode: true }).results[0]).toHaveLength(9);
});
