// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import type { UserAction } from '#task-framework/classic/colour-words/answers';
import { TestBench } from '#task-framework/classic/testing';
import { follow, plainBoard } from '#task-framework/classic/tracking/testing';
import { TheBallAndTheColorsTask } from './task';
import en from './texts/en.json';
import es from './texts/es.json';

/**
 * The task as it is, with a plain board and a word box that draws nothing.
 */
class DualRun extends TheBallAndTheColorsTask {
  protected override createBoard = plainBoard;
  protected override createBox = () => ({ show: () => {}, showMark: () => {}, clear: () => {} });
}

/**
 * Within the ball's width of 35. Reports show it as 12.
 */
const NEAR = { x: 12.9, y: 0 };
/**
 * Beyond the ball's width. Reports show it as 60.
 */
const OFF = { x: 0, y: -60.7 };

/** Ready for the practice word. */
function begin(texts = en) {
  const bench = new TestBench(DualRun, { texts, isOnDesktop: true });
  bench.begin().wait(8);
  // One step near the ball is enough to bring the practice word.
  follow(bench, 1, NEAR);
  return bench;
}

/** Answers the practice word: the ball starts with the next step. */
function practise(texts = en) {
  const bench = begin(texts);
  bench.task.userAction('hotkey', bench.now);
  // The ball does not start at once after the answer, so steps are played until the phase changes.
  while (bench.task.phase === 'idle') follow(bench, 1, NEAR);
  return bench;
}

/**
 * By the number of the word: what the player does, and how long after the word has come.
 */
type Reactions = Record<number, [action: UserAction, ms: number]>;

/** Plays to the end. The words are numbered from 1; those without a reaction are let pass. */
function play(texts: typeof en, reactions: Reactions, stepsNear: number) {
  const bench = practise(texts);
  const { task } = bench;
  // Starts from 2, because the last step of the practice has already left the idle phase.
  for (let step = 2; bench.results.length === 0; step++) {
    follow(bench, 1, step <= stepsNear ? NEAR : OFF);
    // The practice word is among the presented ones, so the first measured word is number 1 when
    // two have been presented.
    const [action, ms] = reactions[task.presented.length - 1] ?? [];
    const { shown, isOpen } = task.questions;
    // A word is closed once it has been answered, which keeps a reaction from being sent again in
    // the next step.
    if (action && shown && isOpen && bench.now >= shown.wall + ms!) {
      // Stamped with the exact moment and not with the time of the step, which may be a little
      // later. So 600 is reported as 600.
      task.userAction(action, shown.wall + ms!);
    }
  }
  return {
    bench,
    results: valuesOf(bench.results[0]),
    rawData: valuesOf(task.richRawData!),
  };
}

/**
 * Makes a lookup by id of a list of results or raw data.
 */
const valuesOf = (list: readonly { id: string; value: unknown }[]) =>
  Object.fromEntries(list.map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
afterEach(() => {
  expect(missing).not.toHaveBeenCalled();
  // Also reached when a test fails halfway, so that no fake clock is left to the next one.
  vi.useRealTimers();
});

// The words come as M N N M N M M N M N M M N M N N: M names its ink.
it('measures both jobs', () => {
  const { bench, results, rawData } = play(
    en,
    {
      1: ['hotkey', 600],
      2: ['hotkey', 400],
      4: ['background', 500],
      5: ['anykey', 300],
      // Word 6 is missed. Word 7 is answered before anybody looks where the cursor is.
      7: ['hotkey', 100],
      9: ['hotkey', 800],
      11: ['hotkey', 800],
      12: ['hotkey', 800],
      14: ['hotkey', 800],
    },
    // Step 1801 has the 100th of 186 looks, 30 s after the start: the tenth word comes after 31.5 s.
    1801,
  );
  // Of 16 words 12 are right, which is 75 %. Nine were answered: six right, with a mean of 3900 /
  // 6 = 650 ms, and three wrong. Word 7 was answered after 100 ms, before the look at 200 ms, so
  // there are 15 word distances, 8 of them on the ball.
  expect(results).toMatchObject({
    ACC021_CORRECT_PERCENT: 75,
    ACC1_WORD_CHANGE021_ARRAY: '12,12,12,12,12,12,12,12,60,60,60,60,60,60,60',
    ACC1_WORD_CHANGE021: (100 * 8) / 15,
    ACC1_SPACEBAR021: (100 * 4) / 7,
    ACC021: 53,
    RTCORRECT021: 650,
    RTCORRECT021_AVRT: 650,
    DELTA_TRACKING021: 53,
    DIST_TOTAL021: (100 * 12 + 86 * 60) / 186,
    ACC021B: 6 / 9,
    IMPULS021: 3,
    RTCORRECT021_ARRAY: '600,100,800,800,800,800',
    RTWRONG021_ARRAY: '400,500,300',
    TOTAL_DISTANCE: 100 * 12 + 86 * 60,
    RT21_ALL: '600,400,500,300,100,800,800,800,800',
    ANSWERS21_ALL:
      'true,false,true,false,false,false,true,true,true,true,true,true,true,true,true,true',
  });
  // Takes the uncut share of tracking: (53.76 + 75) / 2 is about 64.38.
  expect(bench.record).toMatchObject({
    accuracy: ((100 * 100) / 186 + 75) / 2,
    accuracyTotal: 100,
    itemsStart: 50,
    items: 55,
  });
  // The raw data has a look for word 7 too, hence 9 of 16 here against 8 of 15 in the results.
  expect(rawData).toMatchObject({
    version_40021_rd: 2021.1,
    measure_duration_40021_rd: expect.closeTo(56.05),
    number_of_frames_40021_rd: 686,
    // The ball reaches its third segment after 18.7 s, its last one after 43.6 s.
    wordchange_segment_006_40021_rd: 2,
    wordchange_segment_007_40021_rd: 3,
    wordchange_segment_014_40021_rd: 6,
    acc1_wordchange_40021_ic: 9 / 16,
    n_spacebar_score_cursor_to_ball_tracking_40021_ic: 4,
    spacebar_index_014_40021_rd: 14,
    item_ans_004_40021_rd: 5,
    item_ans_016_40021_rd: 3,
  });
  // Word 4 was answered with a click on the background, which leaves no look for the space bar.
  expect(rawData).not.toHaveProperty('spacebar_index_004_40021_rd');
});

it('tells presses of the button from those of the space bar', () => {
  const press: [UserAction, number] = ['button', 600];
  // The places of M in the order above.
  const matching = [1, 4, 6, 7, 9, 11, 12, 14];
  const reactions = Object.fromEntries(matching.map((word) => [word, press]));
  const { results, rawData } = play(es, reactions, Infinity);
  // Presses of the button count for ACC1_SPACEBAR021 as well; it is the raw data that keeps the
  // space bar apart.
  expect(results).toMatchObject({
    ACC021_CORRECT_PERCENT: 100,
    ACC1_SPACEBAR021: 100,
    ACC021: 100,
    IMPULS021: 0,
  });
  expect(rawData).toMatchObject({ acc_40021_ic: 16 });
  expect(Object.keys(rawData).filter((id) => /^spacebar/.test(id))).toEqual([]);
});

it('waits beside the ball until the practice word is answered', () => {
  const bench = new TestBench(DualRun, { texts: en, isOnDesktop: true }).begin();
  const { task } = bench;
  bench.wait(8);
  // With the cursor 3 from the ball no word comes, while a single step at 12.9 brings it.
  follow(bench, 5, { x: 3, y: 0 });
  expect(task.presented).toHaveLength(0);
  follow(bench, 1, NEAR);
  expect(task.presented).toHaveLength(1);

  bench.wait(5000);
  // Neither five seconds of waiting nor a wrong kind of action closes the practice word.
  for (const action of ['anykey', 'background'] as const) task.userAction(action, bench.now);
  expect([task.questions.isOpen, bench.help, task.phase]).toEqual([true, undefined, 'idle']);
  task.userAction('hotkey', bench.now);
  // The ball sets off about half a second after the answer: not yet at 490 ms, but by 510 ms.
  bench.wait(490);
  expect(task.phase).toBe('idle');
  bench.wait(20);
  // The practice word is among the presented ones but leaves no answer.
  expect([task.phase, task.presented.length, task.answers.length]).toEqual(['tracking', 2, 0]);
});

it('keeps ball and words to the clock when the page stalls', () => {
  const bench = practise();
  const { task } = bench;
  bench.wait(1000);
  task.pause();
  // The clock runs on during the pause: 5017 ms at 55.6 ms a point are 90.3 points, and rounding
  // up less 1 gives index 90.
  bench.wait(4000);
  task.resume();
  bench.wait(17);
  // A point every 55.6 ms.
  expect(task.pathIndex).toBe(90);
  expect(task.answers.map(({ userAction }) => userAction)).toEqual(['timeout']);

  // Some 56.02 seconds have passed since the start, just short of the end.
  bench.wait(51_000);
  expect(bench.results).toHaveLength(0);
  bench.wait(100);
  expect(bench.results).toHaveLength(1);
  // The stall drops no word and changes no order: each word but the one for practice has its
  // answer.
  expect(task.answers.map(({ word }) => word)).toEqual(task.words.slice(1));
  expect(bench.record?.items).toBe(51);
});
