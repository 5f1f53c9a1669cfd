import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { TestSettings } from '#task-framework/classic/first-generation/task';
import { TestBench } from '#task-framework/classic/first-generation/testing';
import { setRandomSource } from '#task-framework/core/random';
import type { Target } from './board';
import { TheBlueBall } from './task';
import en from './texts/en.json';
import es from './texts/es.json';
import type { Trial } from './trials';

const BALL_MS = 5000;
const GAP_MS = 450;

/** The test with a board that only notes what it shows. */
class BallRun extends TheBlueBall {
  shown?: Trial;
  readonly marks: unknown[] = [];

  protected override createScene(): void {
    this.board = {
      show: (trial) => (this.shown = trial),
      showCross: () => this.marks.push('cross'),
      endTrial: (touch) => this.marks.push(touch?.words),
    };
  }
}

type Bench = TestBench<BallRun>;

/** A run whose first ball has just been shown. */
function begin(settings: Partial<TestSettings> = {}): Bench {
  const bench = new TestBench(BallRun, { languageBundle: en, ...settings }).begin();
  bench.wait(1);
  return bench;
}

const press = ({ task, now }: Bench, target: Target, x = 0, y = 0) =>
  task.onPress(target, { x: task.shown!.ball.x + x, y: task.shown!.ball.y + y }, now);

/** Touches the ball so many ms after it was shown, and waits for the next one. */
function touch(bench: Bench, afterMs = 550, x = 3, y = -4): void {
  bench.wait(afterMs);
  press(bench, 'BALL', x, y);
  bench.wait(GAP_MS);
}

const responsesOf = ({ task }: Bench) => task.responses.map(({ isClean }) => isClean);

/** Numbers that are written as texts with three decimals. */
const rounded = (list: readonly { id: string; value: unknown }[]) =>
  list.map(({ id, value }) => {
    const isNumber = typeof value === 'string' && !value.includes(',');
    return [id, isNumber ? Number(value).toFixed(3) : value];
  });

// A text that the bundle lacks is reported there.
const missing = vi.spyOn(console, 'error');
beforeEach(() => {
  missing.mockClear();
  setRandomSource(() => 0);
});
afterEach(() => {
  setRandomSource();
  expect(missing).not.toHaveBeenCalled();
});

it('measures a run with touches, misses and a missing answer', () => {
  const bench = begin();
  touch(bench, 600);
  bench.wait(250);
  bench.task.onReach(bench.now);
  touch(bench, 300);
  touch(bench);
  press(bench, 'BACKGROUND');
  for (let ball = 4; ball <= 7; ball++) touch(bench);
  press(bench, 'DISTRACTOR');
  press(bench, 'DISTRACTOR');
  for (let ball = 8; ball <= 11; ball++) touch(bench);
  bench.wait(2000 - GAP_MS);
  bench.task.onReach(bench.now);
  bench.wait(BALL_MS - 2000);
  touch(bench, 800);
  for (let ball = 14; ball <= 19; ball++) touch(bench);
  bench.wait(550);
  press(bench, 'BALL', 3, -4);
  press(bench, 'BACKGROUND');
  bench.wait(GAP_MS);
  for (let ball = 21; ball <= 27; ball++) touch(bench);

  const ended = Array.from({ length: 27 }, (_, i) => i + 1);
  const times = ended
    .filter((ball) => ball !== 12)
    .map((ball) => ({ 1: 600, 13: 800 })[ball] ?? 1000);
  expect(rounded(bench.results[0])).toEqual([
    ['AVG_RT_UP02A', '2.758'],
    ['AVG_RT_DOWN02A', '1.940'],
    ['AVG_RT_LEFT02A', '2.155'],
    ['AVG_RT_RIGHT02A', '2.717'],
    ['TOTALTOPDISTANCE', '5076.581'],
    ['TOTALTOPTIME', '14000.000'],
    ['TOTALBOTTOMDISTANCE', '5567.262'],
    ['TOTALBOTTOMTIME', '10800.000'],
    ['TOTALLEFTDISTANCE', '7331.773'],
    ['TOTALLEFTTIME', '15800.000'],
    ['TOTALRIGHTDISTANCE', '3312.069'],
    ['TOTALRIGHTTIME', '9000.000'],
    ['RT02_ALL', times.join()],
    ['ANSWERS02_ALL', ended.map((ball) => ![4, 8, 12].includes(ball)).join()],
    ['DELTAX_02A', expect.closeTo((3 * 26) / 27)],
    ['DELTAY_02A', expect.closeTo((4 * 26) / 27)],
    ['RT_NODIS_CORRECT02A', 30_400 / 27],
    ['RT_NODIS_CORRECT02A_AVRT', 30_400 / 27],
    ['RT_ENTER_TO_CLICK02A', 27_100 / 27],
    ['ACC_LEFT02A', 1500 / 17],
    ['TOTALDELTAX', expect.closeTo(3 * 26)],
    ['TOTALDELTAY', expect.closeTo(4 * 26)],
    ['MISSED_CLICKS', 4],
  ]);
  expect(bench.task.marks.filter((mark) => mark === 'cross')).toHaveLength(2);

  bench.wait(1000);
  expect(bench.canvas.destroy).toHaveBeenCalledOnce();
  expect(bench.task.settings.host.whenAdvance).toHaveBeenCalledOnce();
});

it('reports the worst values when nearly all balls were missed', () => {
  const bench = begin();
  touch(bench, 600);
  bench.wait(26 * BALL_MS);
  const values = Object.fromEntries(bench.results[0].map(({ id, value }) => [id, value]));
  expect(values).toMatchObject({
    AVG_RT_UP02A: 10.55,
    AVG_RT_DOWN02A: 8.74,
    AVG_RT_LEFT02A: 8.48,
    AVG_RT_RIGHT02A: 11,
    TOTALTOPDISTANCE: '0',
    RT02_ALL: '600',
    DELTAX_02A: 42.65,
    DELTAY_02A: 36.33,
    RT_NODIS_CORRECT02A: 130_600 / 27,
    RT_ENTER_TO_CLICK02A: 765.64,
    ACC_LEFT02A: 0,
  });
});

describe('three balls missed at the start', () => {
  it.each([
    { language: 'English', texts: en },
    { language: 'Spanish', texts: es },
  ])('start the run anew, in $language', ({ texts }) => {
    const bench = begin({ languageBundle: texts });
    bench.wait(BALL_MS);
    expect(bench.help).toMatchObject({ title: texts.INFO, text: texts.TASK_HELP });
    expect(bench.task.responses).toEqual([]);
    bench.closeHelp();
    bench.wait(1);

    press(bench, 'BACKGROUND');
    touch(bench);
    const { ball: last } = bench.task.shown!;
    bench.wait(BALL_MS - GAP_MS);
    expect(bench.help).toMatchObject({ text: texts.USER_DEAD, confirmButtonText: texts.OK });

    setRandomSource(() => 0.99);
    bench.closeHelp();
    bench.wait(1);
    expect(bench.task).toMatchObject({ responses: [], missedClicks: 0 });
    expect(bench.starts).toHaveLength(2);
    expect(bench.task.shown?.ball).toEqual({ x: 458, y: 521 });
    touch(bench);
    expect(bench.task.responses).toMatchObject([{ previous: last, touch: { time: 550 } }]);
  });

  it('are no reason when the third one was touched after a miss', () => {
    const bench = begin();
    for (let ball = 1; ball <= 3; ball++) {
      press(bench, 'BACKGROUND');
      touch(bench);
    }
    expect(responsesOf(bench)).toEqual([false, false, false]);
    expect(bench.help).toBeUndefined();
  });
});

it.each([
  { distance: 13.5, words: en.TASK_GOOD },
  { distance: 28, words: en.TASK_BAD },
])('tells how well a ball was hit $distance off its middle', ({ distance, words }) => {
  const bench = begin();
  touch(bench, 500, distance, 0);
  expect(bench.task.marks).toEqual([words]);
});

it('takes one touch, from the frame that shows the ball until its time is up', () => {
  const bench = begin();
  const { task } = bench;
  task.onPress('BALL', task.shown!.ball, bench.now - 2);
  expect(task.responses).toEqual([]);
  bench.wait(550);
  press(bench, 'BALL');
  press(bench, 'BALL');
  bench.wait(BALL_MS - 10);
  // The press arrives before the frame that would have ended the trial.
  task.onPress('BALL', task.shown!.ball, bench.now + 11);
  expect(responsesOf(bench)).toEqual([true, false]);
  expect(task.missedClicks).toBe(3);
});

it('stands still in a pause, in which the next ball may appear', () => {
  const bench = begin();
  bench.wait(500);
  press(bench, 'BALL');
  const first = bench.task.shown;
  bench.wait(100);
  bench.task.pauseTask();
  bench.wait(10_000);
  expect(bench.task.shown).not.toBe(first);
  press(bench, 'BALL');
  expect(bench.task.responses).toHaveLength(1);
  bench.task.resumeTask();
  touch(bench, 300);
  expect(bench.task.responses.at(-1)).toMatchObject({ touch: { time: 400 }, isClean: true });
});

it('keeps the score bar up to date', () => {
  const bench = begin();
  expect(bench.starts).toMatchObject([{ accuracy: 0, itemsStart: 90_000 }]);
  expect(bench.record).toMatchObject({ learningMessage: 'Practice: 3 to go', accuracy: 0 });
  touch(bench, 400, 0, 0);
  expect(bench.record).toMatchObject({ learning: true, learningMessage: 'Practice: 2 to go' });
  expect(bench.record?.accuracy).toBe(103);
  touch(bench);
  touch(bench);
  expect(bench.record).toMatchObject({ learning: false, items: 0 });
  bench.wait(1000);
  expect(bench.record?.items).toBeCloseTo(1000);
});

it('ends in debug mode as soon as the first help is closed', () => {
  const { results } = begin({ debugMode: true });
  expect(results[0]).toHaveLength(10);
  expect(results[0][0]).toMatchObject({ id: 'AVG_RT_UP02A', value: 2.6 });
});
