// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { STEP_MS } from '../../game/frame-steps';
import { TestBench } from '../testing';
import { TRACKING_ASSETS } from './assets';
import { follow, plainBoard } from './testing';
import { TrackingTask, type TrackingOptions } from './tracking-task';

/** A ball on a straight way of 90 steps. */
class Sample extends TrackingTask {
  declare board: ReturnType<typeof plainBoard>;
  protected readonly options: TrackingOptions = {
    board: {
      atlas: 'atlas',
      frames: { off: 'off', near: 'near', on: 'on' },
      ballScale: 1,
      cursorScale: 1,
      hint: { x: 1, y: 1 },
    },
    bounds: { on: 20, near: 40 },
    startsWhen: ['on'],
    speed: 1,
    reminderMs: { mouse: 4000 },
    seconds: 2,
    title: 'OBJECTIVE',
    button: 'TEXT_NEXT',
  };

  protected override createBoard = plainBoard;

  protected buildPath() {
    return Array.from({ length: 90 }, (_, i) => ({ x: 300 + i, y: 200 }));
  }

  protected getResults() {
    return [{ id: 'INSIDE', value: this.inside }];
  }
}

const TEXTS = Object.fromEntries(
  ['OBJECTIVE', 'TASK_EXPLANATION', 'TEXT_NEXT', 'CLICK_INACTIVITY', 'USE_THE_JOYSTICK'].map(
    (key) => [key, key],
  ),
);

const taskAssets = Object.entries(TRACKING_ASSETS).map(([id, asset]) => ({ id, ...asset }));

function begin(isOnDesktop: boolean) {
  const bench = new TestBench(Sample, { texts: TEXTS, actions: { taskAssets }, isOnDesktop });
  const sound = { play: vi.fn(), stop: vi.fn() };
  bench.sounds.set('soundFailContinous', sound);
  bench.begin().wait(STEP_MS / 2);
  return { bench, sound, task: bench.task };
}

afterEach(() => vi.useRealTimers());

it('starts when the cursor is on the ball, and shows a step later where it is', () => {
  const { bench, task, sound } = begin(true);
  follow(bench, 30, { x: 20.1, y: 0 });
  expect([task.phase, task.pathIndex, task.board.ball.frame]).toEqual(['approach', 0, undefined]);

  follow(bench, 1, { x: 5, y: 0 });
  expect([task.phase, task.pathIndex, task.board.ball.frame]).toEqual(['tracking', 1, undefined]);
  follow(bench, 1, { x: 0, y: 90 });
  expect([task.closeness, task.board.ball.frame]).toEqual(['off', 'on']);
  expect(sound.play).not.toHaveBeenCalled();
  follow(bench, 10, { x: 0, y: 90 });
  expect(task.board.ball.frame).toBe('off');
  expect(sound.play).toHaveBeenCalledOnce();
  sound.stop.mockClear();
  follow(bench, 2, { x: 0, y: 30 });
  expect(task.board.ball.frame).toBe('near');
  expect(sound.stop).toHaveBeenCalledOnce();
});

it('follows the joystick, which pulls the cursor near the ball first', () => {
  const { bench, task } = begin(false);
  bench.wait(5000);
  expect([task.board.cursor.x, task.board.cursor.y, bench.help]).toEqual([250, 150, undefined]);

  const knob = document.querySelector('.joystick .front')!;
  const drag = { clientX: 30, clientY: 30, bubbles: true };
  knob.dispatchEvent(new MouseEvent('mousedown', drag));
  bench.wait(10 * STEP_MS);
  expect([task.board.cursor.x, task.board.cursor.y].map(Math.round)).toEqual([268, 168]);
  bench.wait(15 * STEP_MS);
  expect(task.phase).toBe('tracking');
  expect(document.body.textContent).not.toContain('USE_THE_JOYSTICK');

  knob.dispatchEvent(new MouseEvent('mouseup', drag));
  const { x } = task.board.cursor;
  bench.wait(5 * STEP_MS);
  expect(task.board.cursor.x).toBe(x);
  task.destroy();
});

it('places a hint anew when the page changes its shape', () => {
  const { bench, task } = begin(false);
  const countHints = (name: string) =>
    document.querySelectorAll(`.quorvaneGamesLib_popup${name}`).length;
  expect([countHints(''), countHints('.arrow_bottom')]).toEqual([1, 1]);
  vi.spyOn(task.getHTMLContainer()!, 'clientHeight', 'get').mockReturnValue(600);
  bench.scale.emit('resize');
  expect([countHints(''), countHints('.arrow_right')]).toEqual([1, 1]);
  task.destroy();
});

it('reminds players with a mouse once, and waits for them', () => {
  const { bench, task } = begin(true);
  bench.wait(4000);
  expect(bench.help?.title).toBe('CLICK_INACTIVITY');
  follow(bench, 10, { x: 0, y: 0 });
  expect(task.phase).toBe('approach');

  bench.closeHelp();
  bench.wait(5000);
  expect([bench.help, task.phase]).toEqual([undefined, 'tracking']);
});

it('reports every 300 ms, and the results when the ball has come to its end', () => {
  const { bench, task } = begin(true);
  follow(bench, 19, { x: 0, y: 0 });
  expect(bench.record).toMatchObject({ accuracy: 100, items: 0, itemsStart: 2 });
  follow(bench, 54, { x: 0, y: 50 });
  expect(bench.record).toMatchObject({ accuracy: 25, items: 1 });
  follow(bench, 30, { x: 0, y: 0 });
  expect(bench.results).toEqual([[{ id: 'INSIDE', value: 1 }]]);
  expect([bench.scores, task.pathIndex]).toEqual([{}, 89]);
});

it.each([0, 1, 30])(
  'leaves nothing behind when it ends %i steps after the explanation',
  (steps) => {
    for (const isOnDesktop of [true, false]) {
      const { bench, task } = begin(isOnDesktop);
      follow(bench, steps, { x: 0, y: 0 });
      task.destroy();
      vi.runOnlyPendingTimers();
      expect(vi.getTimerCount()).toBe(0);
      expect(document.querySelector('#taskContainer')?.children).toHaveLength(0);
      expect(window).not.toHaveProperty('joystick');
    }
  },
);
