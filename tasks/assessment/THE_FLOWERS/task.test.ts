import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { STEP_MS } from '#task-framework/game/frame-steps';
import { TheFlowers } from './task';
import en from './texts/en.json';

const TAP_MS = 800;
const CLOSING_MS = 1200;

/** The test with a board that only notes what it shows. */
class FlowersRun extends TheFlowers {
  lit: number[] = [];
  passings = 0;
  isAnswering = false;

  protected override createScene(): void {
    this.board = {
      arrange: () => (this.lit = []),
      setLook: (place, look) => void (look === 'normal' && this.lit.push(place)),
      showTurn: () => {},
      hideTurn: () => {},
      showPassing: () => this.passings++,
      takeTaps: (isOn) => (this.isAnswering = isOn),
    };
  }
}

const begin = () => new TestBench(FlowersRun, { languageBundle: en }).begin();
type Bench = ReturnType<typeof begin>;

/** Up to the frame that shows the player's turn. Between the levels there is something to read. */
function awaitTurn(bench: Bench): void {
  for (let steps = 0; !bench.task.isAnswering && steps < 2000; steps++) {
    if (bench.help) bench.closeHelp();
    bench.wait(STEP_MS);
  }
}

/** Taps the flowers that were lit, one after the other, or a wrong one at once. */
function answer(bench: Bench, isCorrect: boolean): number {
  const { task } = bench;
  awaitTurn(bench);
  const lit = [...task.lit];
  expect(lit).toEqual(task.sequence);
  for (const place of isCorrect ? lit : [(lit[0] + 1) % 10]) {
    bench.wait(TAP_MS);
    task.onTap(place, bench.now);
  }
  bench.wait(CLOSING_MS + STEP_MS);
  return lit.length;
}

const valuesOf = ({ results }: Bench) =>
  Object.fromEntries((results[0] ?? []).map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => void missing.mockClear());
afterEach(() => expect(missing).not.toHaveBeenCalled());

it('measures a run with right and wrong answers in both levels', () => {
  const bench = begin();
  const first = [true, true, false, false].map((isCorrect) => answer(bench, isCorrect));
  expect(first).toEqual([2, 3, 4, 4]);
  expect(bench.task.passings).toBe(0);
  const second = [true, false, false].map((isCorrect) => answer(bench, isCorrect));
  expect(second).toEqual([2, 3, 3]);
  expect(bench.task.passings).toBe(3 * 20);

  bench.wait(1100);
  const values = valuesOf(bench);
  expect(values).toMatchObject({
    MAX1_18C: 3,
    MAX2_18C: 2,
    AVG_N_18C: 2.5,
    ACC_SER_18C: (100 * 3) / 7,
    ACC_IT_18C: (100 * 7) / 11,
    TOTAL_SERIES_OK_WRONG: 'true,true,false,false,true,false,false',
  });
  expect(values['AVG_RT_IT_18C']).toBeCloseTo(TAP_MS, 0);
  const seriesTime = (2 + 3 + 2) * TAP_MS + 3 * CLOSING_MS;
  expect(values['AVG_RT_SER_18C']).toBeCloseTo(seriesTime / 3, 0);
});

it('goes from 2 to 10 flowers, and begins the second level with 8', () => {
  const bench = begin();
  const lengths = Array.from({ length: 12 }, () => answer(bench, true));
  expect(lengths).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10, 8, 9, 10]);
  bench.wait(1100);
  expect(valuesOf(bench)).toMatchObject({ MAX1_18C: 10, MAX2_18C: 10, ACC_SER_18C: 100 });
});

it('counts a missing answer as wrong, and a time after the help as missing', () => {
  const bench = begin();
  awaitTurn(bench);
  bench.wait(5010);
  expect(bench.help?.text).toBe(en.TASK_HELP);
  bench.closeHelp();
  const [first, second] = bench.task.sequence;
  bench.task.onTap(first, bench.now);
  bench.wait(TAP_MS);
  bench.task.onTap(second, bench.now);
  bench.wait(CLOSING_MS + STEP_MS);

  for (let sequence = 0; sequence < 4; sequence++) {
    awaitTurn(bench);
    // The help comes once.
    bench.wait(10_010 + CLOSING_MS);
  }
  bench.wait(1100);
  const values = valuesOf(bench);
  expect(values['TOTAL_SERIES_OK_WRONG']).toBe('true,false,false,false,false');
  expect(values['RT18_ALL']).toMatch(/^,800(\.\d)?,10000/);
  expect(values['AVG_RT_IT_18C']).toBeCloseTo(TAP_MS, 0);
});
