/*
 * Runs the whole test on a bench with a simulated clock and checks timing, marks, results, help
 * texts and the score bar. A subclass replaces the drawn board with one that notes the last thing
 * shown, and the helpers step the clock until that note changes. Taps go straight to the task with
 * the bench's time, so answer times come out exact. Most cases first play the two practice trials,
 * whose answers stay in the responses but not in the measured results.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TestSettings } from '#task-framework/classic/first-generation/task';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { PicturesTrio } from './task';
import en from './texts/en.json';
import es from './texts/es.json';

/** The test with a board that only notes what it shows. */
class TrioRun extends PicturesTrio {
  shown?: 'model' | 'cards' | 'mark';
  mark?: { isCorrect: boolean; card: number };

  /**
   * Overrides the method that would build a TrioBoard, so no Phaser scene is needed.
   */
  protected override createScene(): void {
    this.board = {
      showModel: () => (this.shown = 'model'),
      showCards: () => (this.shown = 'cards'),
      showMark: (isCorrect, card) => {
        this.shown = 'mark';
        this.mark = { isCorrect, card };
      },
    };
  }
}

type Bench = TestBench<TrioRun>;
const FRAME_MS = 1000 / 60;

const begin = (settings: Partial<TestSettings> = {}): Bench =>
  new TestBench(TrioRun, { languageBundle: en, ...settings }).begin();

/**
 * Returns at once if the wanted state is already there. The limit of 6000 ms leaves room for a
 * full answer time of 5000 ms.
 */
function waitFor(bench: Bench, shown: TrioRun['shown']): void {
  for (let ms = 0; bench.task.shown !== shown; ms += FRAME_MS) {
    if (ms > 6000) throw new Error(`No ${shown} came`);
    bench.wait(FRAME_MS);
  }
}

/**
 * The wrong card is the one after the right card, and the remainder wraps 3 round to 0.
 */
const cardOf = ({ task }: Bench, isCorrect: boolean) =>
  (task.currentTrial!.correctCard + (isCorrect ? 0 : 1)) % 4;

/** Taps so many ms after the cards were shown. */
function answer(bench: Bench, isCorrect = true, afterMs = 700): void {
  waitFor(bench, 'cards');
  bench.wait(afterMs);
  bench.task.onTap(cardOf(bench, isCorrect), bench.now);
}

/**
 * Waits for the third model, so that the mark of the second trial is gone and two responses are
 * stored.
 */
function practise(bench: Bench): void {
  answer(bench);
  answer(bench);
  waitFor(bench, 'model');
}

const valuesOf = (list: readonly { id: string; value: unknown }[] = []) =>
  Object.fromEntries(list.map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => void missing.mockClear());
afterEach(() => expect(missing).not.toHaveBeenCalled());

it('measures right, wrong and missing answers, but not the practice', () => {
  const bench = begin();
  practise(bench);
  const right = [1200, 800, 1600.5, 1000, 1400, 900, 1099.5];
  const [first, second, third, fourth, ...others] = right;
  answer(bench, true, first);
  answer(bench, true, second);
  answer(bench, false, 2000);
  // Lets a trial time out. The wait for the cards must come first: the mark of the previous answer
  // still stands, and waiting for a mark would end immediately.
  waitFor(bench, 'cards');
  waitFor(bench, 'mark');
  answer(bench, true, third);
  answer(bench, false, 600);
  answer(bench, true, fourth);
  waitFor(bench, 'cards');
  waitFor(bench, 'mark');
  answer(bench, false, 1500);
  for (const ms of others) answer(bench, true, ms);
  bench.wait(500);

  expect(bench.results).toHaveLength(1);
  // All twelve times add up to 22100, the 5000 of both time-outs included; the seven right ones
  // add up to 8000. A time-out leaves an empty place in the list of answers.
  expect(bench.results[0].map(({ id, value }) => [id, value])).toEqual([
    ['RTALL22A', 22100 / 12],
    ['RT_COR22A', 8000 / 7],
    ['RT_COR22A_AVRT', 8000 / 7],
    ['ACC22A', 700 / 12],
    ['RT22_ALL', '1200,800,2000,5000,1600.5,600,1000,5000,1500,1400,900,1099.5'],
    ['RT_COR22A_ARRAY', right.join()],
    ['ANSWERS22_ALL', 'true,true,false,,true,false,true,,false,true,true,true'],
  ]);
  expect(bench.record).toMatchObject({ items: 0, learning: false, accuracy: 700 / 12 });
  expect(bench.canvas.destroy).not.toHaveBeenCalled();
  bench.wait(1000);
  expect(bench.canvas.destroy).toHaveBeenCalledOnce();
  expect(bench.task.settings.host.whenAdvance).toHaveBeenCalledOnce();
});

it('reports the slowest time when no measured answer was right', () => {
  const bench = begin();
  practise(bench);
  // Fourteen trials less two for practice leave twelve measured ones.
  for (let i = 0; i < 12; i++) answer(bench, false, 1000);
  bench.wait(500);
  expect(valuesOf(bench.results[0])).toMatchObject({
    RTALL22A: 1000,
    RT_COR22A: 13368.9,
    RT_COR22A_AVRT: 13368.9,
    ACC22A: 0,
    RT_COR22A_ARRAY: '',
  });
});

it.each([
  { trial: 0, modelMs: 3000 },
  { trial: 2, modelMs: 2250 },
  { trial: 3, modelMs: 1500 },
])('shows the model of trial $trial for $modelMs ms', ({ trial, modelMs }) => {
  const bench = begin();
  for (let i = 0; i < trial; i++) answer(bench);
  waitFor(bench, 'model');
  // One frame short of the limit the model must still stand; two frames later the limit has
  // passed.
  bench.wait(modelMs - FRAME_MS);
  expect(bench.task.shown).toBe('model');
  bench.wait(2 * FRAME_MS);
  expect(bench.task.shown).toBe('cards');
});

it.each([
  { language: 'English', texts: en },
  { language: 'Spanish', texts: es },
])('lets the first trial wait for an answer and explains a wrong one, in $language', (run) => {
  const { texts } = run;
  const bench = begin({ languageBundle: texts });
  waitFor(bench, 'cards');
  // Just past the 5000 ms for an answer. On the first trial that brings a hint and stores no
  // response.
  bench.wait(5001);
  expect(bench.help).toMatchObject({ title: texts.INFO, text: texts.CLICK_CARD_SHOWS });
  bench.closeHelp();
  bench.wait(60_000);
  expect(bench.task).toMatchObject({ shown: 'cards', responses: [] });

  const card = cardOf(bench, false);
  bench.task.onTap(card, bench.now);
  expect(bench.task.mark).toEqual({ isCorrect: false, card });
  // 990 and then 20 more straddle the 1000 ms between the mark and the help.
  bench.wait(990);
  expect(bench.help).toBeUndefined();
  bench.wait(20);
  expect(bench.help).toMatchObject({ text: texts.TASK_HELP, confirmButtonText: texts.OK });
  bench.closeHelp();
  expect(bench.task).toMatchObject({ shown: 'model', currentTrialIndex: 1 });
});

it('marks the right card after a time-out, and after any answer to the second trial', () => {
  const bench = begin();
  answer(bench);
  const { mark } = bench.task;
  expect(mark).toEqual({ isCorrect: true, card: cardOf(bench, true) });
  // In the second trial the mark moves to the right card although the answer was wrong; from the
  // third on it stays on the chosen card.
  answer(bench, false);
  expect(bench.task.mark).toEqual({ isCorrect: false, card: cardOf(bench, true) });
  answer(bench, false);
  expect(bench.task.mark).toEqual({ isCorrect: false, card: cardOf(bench, false) });
  waitFor(bench, 'cards');
  waitFor(bench, 'mark');
  expect(bench.task.mark).toEqual({ isCorrect: false, card: cardOf(bench, true) });
});

it('takes one tap, from the moment the cards stand until their time is up', () => {
  const bench = begin();
  const { task } = bench;
  practise(bench);
  // The model is showing, so there is no start time yet and the tap is dropped. The next tap is
  // dropped because its stamp lies 1 ms before the cards came.
  task.onTap(0, bench.now);
  waitFor(bench, 'cards');
  task.onTap(0, bench.now - 1);
  expect(task.responses).toHaveLength(2);

  answer(bench);
  // The first answer cleared the start time, so this second tap adds no response.
  task.onTap(cardOf(bench, false), bench.now);
  expect(task.responses).toMatchObject([{}, {}, { isCorrect: true }]);

  bench.wait(500);
  waitFor(bench, 'cards');
  bench.wait(4995);
  // The press arrives before the frame that would have ended the trial.
  task.onTap(cardOf(bench, true), bench.now + 6);
  expect(task.responses.at(-1)).toMatchObject({ isCorrect: undefined, responseTime: 5000 });
});

it('leaves pauses out of the time for an answer', () => {
  const bench = begin();
  practise(bench);
  waitFor(bench, 'cards');
  bench.wait(300);
  bench.task.pauseTask();
  bench.wait(10_000);
  // A tap during the pause must not be stored.
  bench.task.onTap(0, bench.now);
  expect(bench.task.responses).toHaveLength(2);
  bench.task.resumeTask();
  // The cards still stand, so the helper waits just 400 ms; with the 300 before the pause that
  // makes 700.
  answer(bench, true, 400);
  expect(bench.task.responses.at(-1)).toMatchObject({ isCorrect: true, responseTime: 700 });
});

it('says nothing more when it is ended before a help', () => {
  const bench = begin();
  answer(bench, false);
  // Falls within the delay before the help, which must then not appear.
  bench.task.destroy();
  bench.wait(3000);
  expect(bench.help).toBeUndefined();
});

it('keeps the score bar up to date', () => {
  const bench = begin();
  const practice = (left: number) => ({
    learning: true,
    learningMessage: `Practice: ${left} to go`,
  });
  // The starting record counts one item fewer than the 14 trials, while the first update after it
  // shows all 14 as open.
  expect(bench.starts).toMatchObject([{ accuracy: 0, items: 13, itemsStart: 13, ...practice(2) }]);
  expect(bench.record).toMatchObject({ items: 14, ...practice(2) });
  answer(bench);
  expect(bench.record).toMatchObject({ items: 13, ...practice(1) });
  answer(bench, false);
  // Practice is over but nothing has been measured, so the accuracy falls back to 0 instead of
  // dividing by zero.
  expect(bench.record).toMatchObject({ items: 12, learning: false, accuracy: 0 });
  answer(bench);
  answer(bench, false);
  // One right answer of two measured gives 50, and four responses leave 10 of 14 items.
  expect(bench.record).toMatchObject({ items: 10, accuracy: 50 });
});

it('ends in debug mode as soon as the first help is closed', () => {
  const { results } = begin({ debugMode: true });
  const ids = results[0].map(({ id }) => id);
  // No trial is played. The ids follow the order of SCORED_VARIABLES, without the joined lists of
  // a normal run.
  expect(ids).toEqual(['RT_COR22A', 'RT_COR22A_AVRT', 'ACC22A', 'RTALL22A']);
});
