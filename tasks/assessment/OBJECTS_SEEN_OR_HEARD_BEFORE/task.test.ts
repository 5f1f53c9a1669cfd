// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { wordSoundId } from '#task-framework/classic/spoken-words';
import { TestBench } from '#task-framework/classic/testing';
import { STEP_MS } from '#task-framework/game/frame-steps';
import type { PlayOptions } from '#task-framework/game/game-sound';
import { ASSETS } from './assets';
import { ANSWERS, AUDIOS, type Answer, type Item, LEVEL_SETTINGS, getCorrectAnswer } from './items';
import { ObjectsTask } from './task';
import en from './texts/en.json';

const WORD_MS = 800;

/** The test with a board that only notes what it shows. */
class Run extends ObjectsTask {
  readonly questions: string[] = [];
  /**
   * The right answer, then the pressed one, as markAnswer gets them; empty again when the buttons
   * come.
   */
  marks: (Answer | undefined)[] = [];

  protected override createBoard() {
    return {
      showQuestion: ({ name }: Item) => void this.questions.push(name),
      showButtons: () => void (this.marks = []),
      markAnswer: (...marks: (Answer | undefined)[]) => void (this.marks = marks),
    };
  }
}

function start(hasSound = true) {
  const bench = new TestBench(Run, { texts: en });
  const play = ({ onEnd }: PlayOptions = {}) => void (onEnd && setTimeout(onEnd, WORD_MS));
  for (const word of hasSound ? AUDIOS : []) {
    bench.sounds.set(wordSoundId(word), { play, stop: () => {} });
  }
  return bench.begin();
}
type Bench = ReturnType<typeof start>;

const rightAnswer = ({ task }: Bench) => getCorrectAnswer(LEVEL_SETTINGS, task.currentLevel);
/**
 * The first answer in the order of ANSWERS that isn't right: SEEN, or HEARD where SEEN is right.
 */
const wrongAnswer = (bench: Bench) => ANSWERS.find((answer) => answer !== rightAnswer(bench))!;

function waitForButtons(bench: Bench): void {
  // The cap of 1000 steps lets a test fail instead of hanging when the buttons never come.
  for (let steps = 0; !bench.task.buttonsShown && steps < 1000; steps++) bench.wait(STEP_MS);
}

/** Answers so long after the buttons could be seen. */
function answer(bench: Bench, isCorrect: boolean, ms: number): void {
  waitForButtons(bench);
  // The steps may have gone past the moment the buttons came, so the time is counted from there
  // and not from now.
  bench.wait(bench.task.buttonsShown!.wall + ms - bench.now);
  bench.task.onPressButton(isCorrect ? rightAnswer(bench) : wrongAnswer(bench), bench.now);
}

const valuesOf = ({ results }: Bench) =>
  Object.fromEntries((results[0] ?? []).map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => void missing.mockClear());
afterEach(() => {
  // Comes before the check, which may throw and would then leave fake timers in place for the next
  // test.
  vi.useRealTimers();
  expect(missing).not.toHaveBeenCalled();
});

it('practises until all three answers are known', () => {
  const bench = start();
  const { task } = bench;
  expect(bench.starts).toMatchObject([
    { accuracyTotal: 0, learning: true, learningMessage: 'Practice: 4 to go', items: 28 },
  ]);

  // A picture can be seen for 1.5 s before the buttons come.
  bench.wait(1450);
  expect(task.buttonsShown).toBeUndefined();
  answer(bench, false, 500);
  expect([bench.help?.text, bench.record]).toEqual([
    en.SHOULD_PRESS_NOT_PRESENTED_BEFORE,
    undefined,
  ]);
  bench.wait(20_000);
  bench.closeHelp();
  // The same object again: practice doesn't move on after a wrong answer, however long the help
  // stood.
  expect(task.questions).toEqual(['guitar', 'guitar']);

  waitForButtons(bench);
  bench.wait(7000);
  // No button was pressed in time, so there is just the right one to mark.
  expect([bench.help?.text, task.marks]).toEqual([en.TASK_HELP, ['NOT_SEEN_OR_HEARD', undefined]]);
  bench.closeHelp();

  answer(bench, true, 500);
  expect(bench.record).toMatchObject({ learningMessage: 'Practice: 3 to go', itemsStart: 27 });
  answer(bench, true, 500);
  // The third item is the spoken guitar, seen as a picture two items before, so SEEN would be
  // right.
  answer(bench, false, 500);
  expect(bench.help?.text).toBe(en.SHOULD_PRESS_PRESENTED_AS_PICTURE);
  bench.closeHelp();
  answer(bench, true, 500);
  answer(bench, false, 500);
  expect(bench.help?.text).toBe(en.SHOULD_PRESS_PRESENTED_AS_SPOKEN_WORD);
  expect(bench.record).toMatchObject({ learningMessage: 'Practice: 1 to go', accuracy: 0 });
  bench.closeHelp();
  answer(bench, true, 500);
  // Practice is out of the count: 24 of 28 remain, and accuracy is 100 as there is no measured
  // answer yet.
  expect(bench.record).toMatchObject({
    learning: false,
    accuracy: 100,
    itemsStart: 28,
    items: 24,
  });
  expect(task.responses).toEqual([]);
});

it('measures 24 answers, each from the frame that shows the buttons', () => {
  const bench = start();
  const { task } = bench;
  for (let i = 0; i < 4; i++) answer(bench, true, 500);

  answer(bench, true, 1000);
  // Neither a second press nor one before the next buttons counts.
  task.onPressButton('SEEN', bench.now);
  bench.wait(1100);
  task.onPressButton('SEEN', bench.now);
  expect(task.responses).toHaveLength(1);
  answer(bench, false, 2000);
  // The item is a new word, so NOT_SEEN_OR_HEARD is right, and the helper pressed SEEN.
  expect(task.marks).toEqual(['NOT_SEEN_OR_HEARD', 'SEEN']);
  expect(bench.record).toMatchObject({ accuracy: 50, items: 22 });

  waitForButtons(bench);
  // The whole limit passes: after practice that is a wrong answer of 7000 ms and brings no help.
  bench.wait(7000);
  expect([bench.help, task.responses.at(-1)]).toEqual([
    undefined,
    { time: 7000, audio: true, type: 'NOT_SEEN_OR_HEARD', correct: false },
  ]);
  for (let i = 7; i < 10; i++) answer(bench, false, 3000);
  // All times add up to 1000 + 2000 + 7000 + 3 × 3000 + 10 × 1000 + 8 × 1500 = 41 000, and 41 000
  // / 24 = 1708.33.
  for (let i = 10; i < 28; i++) answer(bench, true, LEVEL_SETTINGS[i].spoken ? 1500 : 1000);
  // The last press alone doesn't bring the result; it has to come within the 1050 ms that follow.
  expect(bench.results).toEqual([]);
  bench.wait(1050);

  // Wrong: three new words, a picture seen before, a word heard before.
  // Right: 11 pictures of 1000 ms and eight words of 1500 ms.
  expect(valuesOf(bench)).toEqual({
    ACC060: expect.closeTo(79.17, 2),
    ACC_PICTURE060: expect.closeTo(91.67, 2),
    ACC_SPOKEN060: expect.closeTo(66.67, 2),
    ACC_BTN2_060: expect.closeTo(83.33, 2),
    ACC_BTN3_060: 75,
    RTALL060: expect.closeTo(1708.33, 2),
    RTCORRECT060: expect.closeTo(1210.53, 2),
    RTCORRECT060_AVRT: expect.closeTo(1210.53, 2),
    RTCORRECT_PICTURE60: 1000,
  });
  expect([bench.results.length, bench.scores]).toEqual([1, {}]);
});

it('comes to its end without sound and without a right answer', () => {
  // No word has a sound here, yet the buttons must come for spoken items too.
  const bench = start(false);
  for (let i = 0; i < 4; i++) answer(bench, true, 500);
  for (let i = 4; i < 28; i++) answer(bench, false, 600);
  bench.wait(1050);
  // With no right answer the mean time of right answers falls back to the limit of 7000, while all
  // answers average 600.
  expect(valuesOf(bench)).toMatchObject({
    ACC060: 0,
    RTALL060: 600,
    RTCORRECT060: 7000,
    RTCORRECT_PICTURE60: 7000,
  });
});

// Without texts the words are the English ones; with a host's own list of files the words come in
// the language of the texts.
it.each([
  { files: ASSETS.essential, texts: undefined, word: '/assets/sound/en_US/pizza.mp3' },
  {
    files: [{ id: 'atlas', type: 'atlas', path: 'host.png' }],
    texts: { languageKey: 'es_ES' },
    word: '/assets/sound/es_ES/pizza.mp3',
  },
])('loads the words of the language beside any files: $word', ({ files, texts, word }) => {
  const { task } = new TestBench(Run, { texts, actions: { taskAssets: files } });
  const loaded = task.connections.taskAssets!;
  expect(loaded.filter(({ id }) => id === 'soundPizza')).toMatchObject([{ path: word }]);
  // Eleven different objects are spoken in the items, each with one file on top of those given.
  expect(loaded).toHaveLength(files.length + 11);
});
