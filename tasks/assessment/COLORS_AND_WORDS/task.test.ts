// @vitest-environment jsdom
import { expect, it } from 'vitest';
import type { UserAction } from '#task-framework/classic/colour-words/answers';
import type { ColourWord } from '#task-framework/classic/colour-words/words';
import { TestBench } from '#task-framework/classic/testing';
import { STEP_MS } from '#task-framework/game/frame-steps';
import { ColorsAndWordsTask } from './task';
import en from './texts/en.json';

/**
 * The box does nothing here, so that the runs try timing and scoring without drawing.
 */
class Run extends ColorsAndWordsTask {
  override createBox = () => ({ show: () => {}, showMark: () => {}, clear: () => {} });
}

/**
 * The time counts from the moment the word is shown; undefined lets the word run out.
 */
type Reaction = [action: UserAction, afterMs: number] | undefined;

const texts = { ...en, languageKey: 'en_US' };

/** Plays to the end. Words without a reaction are let pass, helps are closed after a second. */
function play(react: (word: ColourWord, index: number) => Reaction) {
  const bench = new TestBench(Run, { texts }).begin();
  const { task } = bench;
  const shownAt: number[] = [];
  const helps: string[] = [];
  while (bench.results.length === 0) {
    bench.wait(STEP_MS);
    // A help holds up the run until it is closed, so it is dealt with before looking for a new
    // word.
    if (bench.help) {
      helps.push(bench.help.text);
      bench.wait(1000);
      bench.closeHelp();
    }
    const index = shownAt.length;
    const { shown } = task.questions;
    // `shownAt` has one entry for each word handled so far: an equal count means that no newer one
    // was presented, and without `shown` its time isn't known yet.
    if (task.presentedTrials.length === index || !shown) continue;

    shownAt.push(shown.wall);
    const reaction = react(task.presentedTrials[index], index);
    if (!reaction) continue;
    // Reckoned from the showing, not from the step that noticed it: for a word shown at 1000,
    // noticed at 1010 and answered after 600, the wait is 590.
    bench.wait(shown.wall + reaction[1] - bench.now);
    task.userAction(reaction[0], bench.now);
    // Only the first answer counts.
    task.userAction('background', bench.now);
  }
  const results = bench.results[0].map(({ id, value }) => [id, value]);
  /** From word to word, in tenths of a second. */
  const gaps = shownAt.slice(1).map((time, i) => Math.round((time - shownAt[i]) / 100));
  return { bench, results: Object.fromEntries(results), gaps, helps };
}

/**
 * The 16 measured words have 15 gaps between them; the two gaps before these start at practice
 * words.
 */
const EVERY_3500_MS = Array<number>(15).fill(35);

it('measures a run without a fault, with a word every 3.5 s', () => {
  const { bench, results, gaps, helps } = play(({ shouldPress }) =>
    shouldPress ? ['button', 600] : undefined,
  );
  // Press, mark and break; then time-out, mark and break.
  expect(gaps).toEqual([6 + 5 + 20, 30 + 5 + 15, ...EVERY_3500_MS]);
  expect(helps).toEqual([]);
  // A word that is let pass is reported with the full 3000 ms of its time-out.
  const [press, wait] = ['600', '3000'];
  expect(results).toEqual({
    ACC029: 100,
    IMPULS029: 0,
    RTCORRECT029_AVRT: 600,
    RTCORRECT029: 600,
    RTCORRECT029_ARRAY: Array(9).fill(press).join(),
    RTWRONG029_ARRAY: '',
    RT29_ALL: [...'MNMNNMNMMNMNMMNMNN'].map((kind) => (kind === 'M' ? press : wait)).join(),
    ANSWERS29_ALL: Array(18).fill('true').join(),
  });

  // Practice takes 3.1 s and 5 s, and 16 words of 3.5 s take 56 s: 64.1 s together.
  const raw = bench.task.richRawData!.map(({ id, value }) => [id, value]);
  expect(raw.slice(0, 4)).toEqual([
    ['version_40029_rd', 2021.1],
    ['task_duration_40029_rd', expect.closeTo(64.1, 1)],
    // 15 words later the last one comes, and takes 3.5 s with its mark.
    ['measure_duration_40029_rd', expect.closeTo(56, 1)],
    ['item_index_001_40029_rd', 1],
  ]);
  expect(Object.fromEntries(raw)).toMatchObject({ acc_40029_ic: 16, efficiency_40029_ic: 600 });
});

it('explains both practice words after a wrong answer, and leaves them out of the accuracy alone', () => {
  const { results, gaps, helps } = play(({ shouldPress }, i) => {
    // The first word asks for a press and gets none, the second asks for none and gets one after
    // 400 ms, so both helps appear.
    if (i === 0) return undefined;
    if (i === 1) return ['hotkey', 400];
    return shouldPress ? ['hotkey', 700] : undefined;
  });
  expect(helps).toEqual([en.PRESS_SPACE, en.DO_NOT_PRESS_SPACE]);
  // The second word comes as soon as the help is closed.
  expect(gaps).toEqual([30 + 10, 4 + 10 + 15, ...EVERY_3500_MS]);
  // The wrong press at the second practice word still counts as an impulse and keeps its time,
  // while all 16 measured words are right.
  expect(results).toMatchObject({
    ACC029: 100,
    IMPULS029: 1,
    RTCORRECT029: 700,
    RTWRONG029_ARRAY: '400',
  });
});

// Half of the 16 measured words ask for a press, so never pressing and always pressing both give
// 50. Always pressing makes 9 wrong presses, one of them in practice. A tap on the background is
// wrong for both kinds of word but is no press, so it leaves no time and the mean falls back to
// its fixed value.
it.each<[player: string, react: (word: ColourWord, i: number) => Reaction, results: object]>([
  [
    'never presses',
    () => undefined,
    { ACC029: 50, IMPULS029: 0, RTCORRECT029: 2050.66, RTCORRECT029_ARRAY: '' },
  ],
  [
    'presses for each word',
    ({ shouldPress }) => ['button', shouldPress ? 500 : 800],
    { ACC029: 50, IMPULS029: 9, RTCORRECT029: 500 },
  ],
  [
    'misses the button',
    () => ['background', 500],
    { ACC029: 0, IMPULS029: 0, RTCORRECT029: 2050.66, RTWRONG029_ARRAY: '' },
  ],
])('has results for a player who %s', (_player, react, results) => {
  expect(play(react).results).toMatchObject(results);
});

it('shows on the score bar how much practice is left, then the accuracy', () => {
  const bench = new TestBench(Run, { texts }).begin();
  expect(bench.starts).toMatchObject([{ learning: true, learningMessage: 'Practice: 1 to go' }]);
  bench.wait(400);
  expect(bench.record).toMatchObject({ learning: true, learningMessage: 'Practice: 2 to go' });

  // Only the last word gets a press, and it asks for none: 7 of 16 are right instead of 8, which
  // is 43.75.
  const { record } = play((_word, i) => (i === 17 ? ['anykey', 2000] : undefined)).bench;
  expect(record).toMatchObject({ learning: false, accuracy: 50 - 100 / 16 });
});
