// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { GameState, TaskActions } from '#host-contract/task-actions';
import { Metrics } from '../core/metrics';
import { Facade } from './entry';
import { Task } from './task';

class TestTask extends Task {
  /**
   * Without metrics, `Task.end` would leave out the standalone results. The tests of the end rely
   * on this set coming out as `{ PLANNING: 3 }`.
   */
  override metrics = new Metrics({ A: 80 }, [
    { skill: 'PLANNING', variable: 'A', min: 0, max: 100, average: 71, direction: 1 },
  ]);
  /**
   * As fields, the mocks are made anew for each task, so the calls of a first and a second task
   * are counted apart.
   */
  override onDestroy = vi.fn();
  override onEnd = vi.fn();
}

const files = (skin: string) => [{ id: skin, type: 'image', path: `${skin}.png` }];
const config = {
  ASSETS: { essential: files('essential'), driving: files('driving') },
  PATH: '.',
  SKILLS: [],
  LANGUAGE_BUNDLE: {},
  GAME_STATE: { key: 'THE_BALL' },
};

/** Seven values start a test, eight a game with its state. */
function start(actions: TaskActions = {}, ...state: [GameState?]) {
  // The state is a rest tuple, not an optional parameter: when it is left out, the spread adds
  // nothing and the call really has seven values. An explicit `undefined` would still count as an
  // eighth.
  const entry = new Facade(TestTask, config);
  entry.initTask(undefined, {}, [], '/t', ...state, false, actions, 60);
  return { entry, task: entry.task as TestTask };
}

beforeEach(() => {
  // `Task` reads `Date.now()` and releases itself through `setTimeout`; with both faked, the tests
  // can move time by exact milliseconds.
  vi.useFakeTimers();
  // Keeps the line that the constructor of `Task` logs out of the test output.
  vi.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => void vi.useRealTimers());

describe('the start', () => {
  it('gives a test no game state, its own files and time without end', () => {
    const { task } = start({ key: 'THE_BALL', gameTime: 0 });
    expect([task.gameState, task.taskKey, task.isGame]).toEqual([{}, 'THE_BALL', false]);
    expect(task.connections.taskAssets).toEqual(files('essential'));
    // The 0 passed in as `gameTime` must not arrive as a time limit of nothing.
    expect(task.connections.gameTime).toBe(9999);
  });

  it.each([
    { story: 'of the skin', actions: { skin: 'driving' }, id: 'driving' },
    { story: 'of the host', actions: { taskAssets: files('own') }, id: 'own' },
    { story: 'of the bundle for an empty list', actions: { taskAssets: [] }, id: 'essential' },
  ])('takes the files $story', ({ actions, id }) => {
    expect(start(actions).task.connections.taskAssets?.[0].id).toBe(id);
  });

  it('of a second task ends the first', () => {
    const { entry, task } = start();
    // No value passed here names a key, so the one expected below has to come from
    // `config.GAME_STATE`. `task` still points to the first task, while `entry.task` is already
    // the second.
    entry.initTask();
    expect(task.onDestroy).toHaveBeenCalledOnce();
    expect(entry.task?.taskKey).toBe('THE_BALL');
  });
});

it('tells the host all that it knows of a game, each time anew', () => {
  const whenScoreChange = vi.fn();
  const { task } = start({ whenScoreChange }, { level: 2 });
  // Taken off its connection on purpose of use: the calls below have no `this`, and must work all
  // the same.
  const { notifyStateChange } = task.connections;
  notifyStateChange({ score: 5 });
  notifyStateChange({ score: 6 });
  // The mock keeps references to its arguments. If one object were changed and sent twice, both
  // entries would show a score of 6.
  expect(whenScoreChange.mock.calls).toEqual([[{ level: 2, score: 5 }], [{ level: 2, score: 6 }]]);
});

describe('the end', () => {
  // `whenFinish` needs both a state and a reason other than skipping, so one row breaks each
  // condition. The standalone results depend on neither and are expected in every row.
  it.each([
    { reason: 'GAME_FINISHED', state: { score: 1 }, told: 1 },
    { reason: 'SKIP_TASK', state: { score: 1 }, told: 0 },
    { reason: 'TIME_IS_UP', state: undefined, told: 0 },
  ])('by $reason with $state reaches the host $told times', ({ reason, state, told }) => {
    const [whenFinish, standaloneResultsFunction] = [vi.fn(), vi.fn()];
    const { task } = start({ whenFinish, standaloneResultsFunction });
    task.end(reason, state);
    expect(whenFinish).toHaveBeenCalledTimes(told);
    expect(standaloneResultsFunction).toHaveBeenCalledExactlyOnceWith({ PLANNING: 3 });
    expect(task.onEnd).toHaveBeenCalledOnce();

    // 99 + 1 ms meets `RELEASE_DELAY_MS` exactly: the task is still whole just before 100 ms and
    // released at 100.
    vi.advanceTimersByTime(99);
    expect(task.onDestroy).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(task.onDestroy).toHaveBeenCalledOnce();
  });

  it('releases the task once when the host does it first, and keeps it for the host to read', () => {
    const { entry, task } = start();
    entry.endTask('TIME_IS_UP');
    entry.destroyTask();
    // Far beyond the release delay: had the timer set by the end survived the host's own call,
    // `onDestroy` would run a second time here.
    vi.advanceTimersByTime(1000);
    expect(task.onDestroy).toHaveBeenCalledOnce();
    expect(entry.task).toBe(task);
  });
});

it('counts the time in pauses apart', () => {
  const { entry, task } = start();
  vi.advanceTimersByTime(1000);
  entry.pauseTask();
  vi.advanceTimersByTime(1000);
  // The window loses the focus, and then the app goes to the background.
  entry.pauseTask();
  // The pause began at 1000 and the clock now reaches 4000. The second pause at 2000 must not move
  // the beginning, or only 2000 ms would be counted; the second resume finds no open pause and
  // adds nothing.
  vi.advanceTimersByTime(2000);
  entry.resumeTask();
  entry.resumeTask();
  expect([task.getTimer(), task.pausedTime]).toEqual([4000, 3000]);
});

it('answers for a task that lets no phase be skipped, and without a task', () => {
  const entry = new Facade(TestTask, config);
  // Comes before any `initTask`, so it must pass without a task to act on.
  entry.pauseTask();
  expect(entry.canSkipCurrentPhase()).toBe(false);
  // `TestTask` has no `canSkipCurrentPhase`, yet the host must get a plain `false` and not
  // `undefined`.
  expect(start().entry.canSkipCurrentPhase()).toBe(false);
});
