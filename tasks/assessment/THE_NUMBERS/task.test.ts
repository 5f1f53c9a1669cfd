/*
 * Plays whole runs on a simulated clock, with a board that records digits instead of drawing them.
 * The helper answers each turn from that record, and the tests compare the reported spans,
 * accuracies and times with values that can be worked out by hand.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { TheNumbers } from './task';
import en from './texts/en.json';

/** The test with a board that only notes what it shows. */
class NumbersRun extends TheNumbers {
  readonly shown: number[] = [];
  isAnswering = false;

  protected override createScene(): void {
    this.board = {
      showTurn: () => {},
      showDigit: (digit) => void (digit !== undefined && this.shown.push(digit)),
      showVerdict: () => {},
      markButton: () => {},
      // Both this and takeTaps set the flag, so it falls as soon as a sequence is judged and the
      // next answer() waits for a new turn.
      offerButtons: (isOn) => (this.isAnswering = isOn),
      takeTaps: (isOn) => (this.isAnswering = isOn),
    };
  }
}

const begin = () => new TestBench(NumbersRun, { languageBundle: en }).begin();
type Bench = ReturnType<typeof begin>;

/** Waits for the player's turn and taps the digits as they were shown, one each 800 ms. */
function answer(bench: Bench, isCorrect = true): void {
  const { task } = bench;
  // Digits of earlier turns stay in the list, so only those after this position belong to the new
  // sequence.
  const before = task.shown.length;
  // The longest wait is for ten digits: 1 s of preparation, 2 s of announcement and 10 times 2 s,
  // 23 s in all, which fits the limit.
  for (let waited = 0; !task.isAnswering && waited < 30_000; waited += 100) bench.wait(100);
  // Buttons are offered before the task has its start time; this wait lets it be set. With the 700
  // below, the first digit also takes about 800 ms.
  bench.wait(100);
  const shown = task.shown.slice(before);
  expect(shown).toEqual(task.sequence);
  shown.forEach((digit, i) => {
    bench.wait(i === 0 ? 700 : 800);
    // Only the first digit is wrong, which is enough to fail the sequence.
    const isWrong = !isCorrect && i === 0;
    task.onTap(isWrong ? (digit + 1) % 10 : digit, bench.now);
  });
}

const valuesOf = ({ results }: Bench) =>
  Object.fromEntries((results[0] ?? []).map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
vi.spyOn(console, 'log').mockReturnValue();
// Clears the calls of the previous test, which would otherwise count again.
beforeEach(() => void missing.mockClear());
afterEach(() => expect(missing).not.toHaveBeenCalled());

it('goes from 2 digits to 10 while the answers are right', () => {
  const bench = begin();
  for (let length = 2; length <= 10; length++) {
    answer(bench);
    expect(bench.task.sequence).toHaveLength(length);
    expect(new Set(bench.task.sequence).size).toBe(length);
  }
  // The test ends only after the preparation time, when the next trial finds the longest span
  // reached.
  bench.wait(1000);
  // Nine sequences of 2 to 10 digits have 6 on average, so at 800 ms each the mean sequence time
  // is 4800.
  expect(valuesOf(bench)).toMatchObject({
    AVG_RT_IT_18D: expect.closeTo(800, -2),
    AVG_RT_SER_18D_AVRT: expect.closeTo(4800, -2),
    ACC_SER_18D: 100,
    ACC_IT_18D: 100,
    MAX1_18D: 10,
    ANSWERS18_ALL: Array(9).fill(true).join(),
  });
});

// Two sequences of 2 digits with one wrong each give 50 percent. In the second case the lengths
// are 2, 3, 3, 4 and 4: 13 of 16 digits are right, and 2 of 5 sequences.
it.each([
  { answers: [false, false], span: 1, digits: 50, sequences: 0, time: 7507.6 },
  // The length after a right answer is tried twice.
  { answers: [true, false, true, false, false], span: 3, digits: 81.25, sequences: 40 },
])('ends with two wrong answers in a row: $answers', ({ answers, ...expected }) => {
  const bench = begin();
  for (const isCorrect of answers) {
    expect(bench.results).toHaveLength(0);
    answer(bench, isCorrect);
  }
  const { MAX1_18D, ACC_IT_18D, ACC_SER_18D, AVG_RT_SER_18D } = valuesOf(bench);
  expect([MAX1_18D, ACC_SER_18D]).toEqual([expected.span, expected.sequences]);
  expect(ACC_IT_18D).toBeCloseTo(expected.digits, 1);
  if (expected.time) expect(AVG_RT_SER_18D).toBe(expected.time);
});

it('helps after 5 s, and has no time for the digit after the help', () => {
  const bench = begin();
  // Two digits take 2000 + 2 × 2000 = 6000 ms; the rest lets the turn begin.
  bench.wait(6020);
  const [first, second] = bench.task.sequence;
  bench.wait(1000);
  bench.task.onTap(first, bench.now);
  // The 5 s for the help start anew with the tap, so it's still due in 10 ms.
  bench.wait(4990);
  expect(bench.help).toBeUndefined();
  bench.wait(20);
  expect(bench.help?.text).toMatch(/: 1$/);
  bench.closeHelp();
  // No second help comes for the same digit, because only a response plans the next one.
  bench.wait(9000);
  expect(bench.help).toBeUndefined();
  bench.task.onTap(second, bench.now);
  expect(bench.task.digitResponses).toEqual([
    { isCorrect: true, time: expect.closeTo(1000, -2) },
    { isCorrect: true, time: undefined },
  ]);
  // Only the player's turns count for the score bar.
  bench.wait(3000);
  // The last 1000 is the preparation after the answer: the clock stops when the next trial starts.
  expect(bench.record?.items).toBeCloseTo(1000 + 5000 + 9000 + 1000, -2);
});
