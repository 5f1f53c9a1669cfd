// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { wordSoundId } from '#task-framework/classic/spoken-words';
import { TestBench } from '#task-framework/classic/testing';
import { STEP_MS } from '#task-framework/game/frame-steps';
import type { PlayOptions } from '#task-framework/game/game-sound';
import { ASSETS } from './assets';
import { AUDIOS } from './parts';
import { PicturesAndWordsTask } from './task';
import en from './texts/en.json';

const WORD_MS = 800;

/** The test with a board that only notes what it shows. */
class Run extends PicturesAndWordsTask {
  shown = '';
  readonly images: string[] = [];
  readonly marks: number[][] = [];

  protected override createBoard() {
    // The cast is needed as only part of the board is here. `target` can be a plain object because
    // the fade just changes its `alpha`.
    return {
      target: { alpha: 0 },
      showImage: (name: string) => void this.images.push(name),
      showWord: (word: string) => void (this.shown = word),
      showListenSign: () => void (this.shown = 'listen'),
      showAnswerButtons: () => {},
      showHowManyCorrects: () => void (this.shown = 'estimate'),
      markEstimate: (...mark: number[]) => void this.marks.push(mark),
    } as unknown as PicturesAndWordsTask['board'];
  }
}

function start(hasSound = true) {
  const bench = new TestBench(Run, { texts: en });
  // Nothing is heard, but the end is reported after 800 ms, which is what lets the answer buttons
  // come.
  const play = ({ onEnd }: PlayOptions = {}) => void (onEnd && setTimeout(onEnd, WORD_MS));
  for (const word of hasSound ? AUDIOS : []) {
    bench.sounds.set(wordSoundId(word), { play, stop: () => {} });
  }
  return bench.begin();
}
type Bench = ReturnType<typeof start>;

/** Answers a question so long after its buttons could be seen. */
function answer(bench: Bench, isCorrect: boolean, ms: number): void {
  const { task } = bench;
  // Gives up after 1000 steps, so a run whose buttons never come fails instead of hanging.
  for (let steps = 0; !task.buttonsShown && steps < 1000; steps++) bench.wait(STEP_MS);
  const { part, questionIndex, buttonsShown } = task;
  const wasDisplayed = part.images.includes(part.questions[questionIndex]);
  // Only the rest of `ms` is waited for, as time may have gone by since the buttons came.
  bench.wait(buttonsShown!.wall + ms - bench.now);
  // `WAS_NOT_DISPLAYED` is the wrong answer to a word that was displayed and the right one to a
  // word that wasn't.
  task.onPressDisplayOrNotButtons(
    wasDisplayed === isCorrect ? 'WAS_DISPLAYED' : 'WAS_NOT_DISPLAYED',
    bench.now,
  );
}

function estimate(bench: Bench, corrects: number): void {
  bench.task.onPressSelectButtons(corrects, bench.now);
  bench.wait(1000 + STEP_MS);
}

const valuesOf = ({ results }: Bench) =>
  Object.fromEntries((results[0] ?? []).map(({ id, value }) => [id, value]));

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => void missing.mockClear());
// Fails a test during which `console.error` was called, so a missing text doesn't go unnoticed.
afterEach(() => {
  vi.useRealTimers();
  expect(missing).not.toHaveBeenCalled();
});

it('measures both parts, each after its six pictures', () => {
  const bench = start();
  const { task } = bench;
  expect(bench.starts).toMatchObject([{ title: 'STEPS', accuracy: 0, items: 6 }]);

  // Six pictures of 2 s, half a second apart.
  bench.wait(14_450);
  // Six pictures of 2 s and five gaps of 0.5 s end at 14.5 s. At 14.45 s no question is shown yet;
  // at 14.55 s the first one is.
  expect([task.shown, task.images.length]).toEqual(['', 6]);
  bench.wait(100);
  expect(task.shown).toBe(task.part.questions[0].toUpperCase());

  [1000, 1100, 1200, 1300].forEach((ms) => answer(bench, true, ms));
  [2000, 2400].forEach((ms) => answer(bench, false, ms));
  expect([task.shown, bench.record]).toMatchObject(['estimate', { accuracy: 100, items: 6 }]);
  estimate(bench, 5);

  expect(bench.help?.text).toBe(en.TASK_EXPLANATION_LEVEL_2);
  // The first picture of the second part is set before the explanation pauses the run, hence 7 in
  // all; no other follows, however long the message stays open.
  bench.wait(60_000);
  expect(task.images).toHaveLength(7);
  bench.closeHelp();
  bench.wait(14_550 + WORD_MS / 2);
  // The word is only about half spoken, so there are no buttons yet.
  expect([task.shown, task.buttonsShown]).toEqual(['listen', undefined]);
  answer(bench, true, 600);
  expect(bench.record).toMatchObject({ accuracy: 100 / 6, itemsStart: 6, items: 1 });
  [700, 800, 900, 1000].forEach((ms) => answer(bench, true, ms));
  answer(bench, false, 3000);
  estimate(bench, 5);

  // Pairs of the estimate and the right answers: four were right in the first part, five in the
  // second.
  expect(task.marks).toEqual([
    [5, 4],
    [5, 5],
  ]);
  expect(task.estimates).toEqual([5, 5]);
  // Right: 4600 ms in four answers and 4000 in five; wrong: 7400 in three.
  expect(valuesOf(bench)).toEqual({
    ACC64: 75,
    N_COR64: 9,
    RT_COR64: expect.closeTo(955.56, 2),
    RT_COR64_AVRT: expect.closeTo(955.56, 2),
    RT64: expect.closeTo(1333.33, 2),
  });
  expect([bench.results.length, bench.scores]).toEqual([1, {}]);
});

it('asks for an answer once after 10 s and leaves the time of the help out', () => {
  const bench = start();
  const { task } = bench;
  bench.wait(14_550);
  // The help is due 10 s after the question, which came at 14.5 s: at 24.45 s it isn't there yet,
  // at 24.55 s it is.
  bench.wait(9900);
  expect(bench.help).toBeUndefined();
  bench.wait(100);
  expect(bench.help?.text).toBe(en.TASK_HELP);
  task.onPressDisplayOrNotButtons('WAS_DISPLAYED', bench.now);
  bench.wait(5000);
  expect(task.answers).toHaveLength(0);

  bench.closeHelp();
  const { buttonsShown } = task;
  bench.wait(20_000);
  expect(bench.help).toBeUndefined();
  answer(bench, true, bench.now - buttonsShown!.wall);
  const helped = task.answers[0].interval;
  // About 10 s before the help and 20 s after it; counting the 5 s with the help open would give
  // 35.
  expect(helped).toBeGreaterThan(29_900);
  expect(helped).toBeLessThan(30_100);

  // The estimate waits as long; once it is given, nothing is waited for.
  for (let i = 1; i < 6; i++) answer(bench, true, 500);
  bench.wait(9500);
  bench.task.onPressSelectButtons(6, bench.now);
  // 9.5 s and 0.9 s together pass the 10 s limit, so only a removed timer keeps the help away. The
  // second for the marks isn't over, so the next explanation hasn't opened either.
  bench.wait(900);
  expect(bench.help).toBeUndefined();
});

it('comes to its end without sound and without a right answer', () => {
  const bench = start(false);
  for (const part of [1, 2]) {
    for (let i = 0; i < 6; i++) answer(bench, false, 500);
    estimate(bench, 0);
    if (part === 1) bench.closeHelp();
  }
  expect(valuesOf(bench)).toEqual({
    ACC64: 0,
    N_COR64: 0,
    RT_COR64: 10_000,
    RT_COR64_AVRT: 10_000,
    RT64: 500,
  });
});

// Only the very list `ASSETS.essential` gets the six words added; another list is taken as it is.
it.each([
  { files: ASSETS.essential, word: '/assets/sound/en_US/turtle.mp3' },
  {
    files: ASSETS.essential,
    texts: { languageKey: 'es_ES' },
    word: '/assets/sound/es_ES/turtle.mp3',
  },
  { files: [{ id: 'atlas', type: 'atlas', path: 'host.png' }], word: undefined },
])(
  "loads the words of the language, but none beside a host's own files: $word",
  ({ files, texts, word }) => {
    const { task } = new TestBench(Run, { texts, actions: { taskAssets: files } });
    const loaded = task.connections.taskAssets!;
    expect(loaded.find(({ id }) => id === 'soundTurtle')?.path).toBe(word);
    expect(loaded).toHaveLength(files.length + (word ? 6 : 0));
  },
);
