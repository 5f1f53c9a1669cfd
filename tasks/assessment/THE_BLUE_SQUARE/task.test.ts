import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { TheBlueSquare } from './task';
import en from './texts/en.json';

/** The test with a board that only notes what it shows. */
class SquareRun extends TheBlueSquare {
  readonly praises = new Set<string>();
  readonly moves: boolean[] = [];

  protected override createScene(): void {
    this.board = {
      setPraise: (text) => this.praises.add(text),
      raisePraise: (isRaised) => this.moves.push(isRaised),
    };
  }
}

const begin = () => new TestBench(SquareRun, { languageBundle: en }).begin();
type Bench = ReturnType<typeof begin>;

const tap = ({ task, now }: Bench, isOnButton = true) => task.onTap(isOnButton, now);

function tapEvery(bench: Bench, ms: number): void {
  while (bench.results.length === 0 && !bench.help) {
    tap(bench);
    bench.wait(ms);
  }
}

const valuesOf = (list: readonly { id: string; value: unknown }[] = []) =>
  Object.fromEntries(list.map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => void missing.mockClear());
afterEach(() => expect(missing).not.toHaveBeenCalled());

it('measures 15 s from the first tap', () => {
  const bench = begin();
  bench.wait(1000);
  tap(bench, false);
  bench.wait(1000);
  tapEvery(bench, 250);
  expect(valuesOf(bench.results[0])).toEqual({
    AVRT: 250,
    TOTALMILLISECONDS: expect.closeTo(15_000),
    TOTALCLICKS: 61,
    TOTALSQUARECLICKS: 60,
    RT11_ALL: Array(59).fill(250).join(', '),
  });
  // Also after the end, while the test is still there.
  bench.wait(500);
  expect(bench.record).toMatchObject({
    accuracy: expect.closeTo(58.3, 0),
    itemsStart: 0,
    items: 0,
    learning: false,
  });
});

it('counts the warm-up down, then the measured time, and leaves pauses out', () => {
  const bench = begin();
  tap(bench);
  bench.wait(490);
  expect(bench.record).toMatchObject({ learning: true, learningMessage: 'Warm-up: 4 s to go' });
  bench.task.pauseTask();
  bench.wait(20_000);
  tap(bench);
  bench.task.resumeTask();
  bench.wait(3000);
  expect(bench.record?.learningMessage).toBe('Warm-up: 1 s to go');
  bench.wait(3000);
  expect(bench.record).toMatchObject({ learning: false, items: 8, accuracy: 0 });
  expect(bench.task.taps).toHaveLength(1);
});

it('reminds once of what to do, and never after the first tap', () => {
  const idle = begin();
  idle.wait(5000);
  expect(idle.help?.title).toBe(en.INFO);
  idle.closeHelp();
  idle.wait(20_000);
  expect([idle.help, idle.results.length]).toEqual([undefined, 0]);

  const busy = begin();
  busy.wait(4990);
  tap(busy);
  busy.wait(5000);
  expect(busy.help).toBeUndefined();
});

it('praises a quick player, and stops when the taps stop', () => {
  const bench = begin();
  for (let i = 0; i < 40; i++) {
    tap(bench);
    bench.wait(100);
  }
  expect([...bench.task.praises]).toEqual(['GOOD', 'VERY GOOD']);
  bench.wait(8000);
  expect(bench.task.moves).toEqual([true, false]);
});
