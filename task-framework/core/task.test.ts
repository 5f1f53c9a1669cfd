// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { GameState, TaskActions } from '#host-contract/task-actions';
import type { LevelConfig } from '../levels/level-file';
import type { StepTutorial, VideoTutorial } from '../tutorials/interfaces';
import { Emitter } from './emitter';
import { Logger } from './logger';
import { Task } from './task';
import type { TaskOptions } from './task-options';

/**
 * Two levels with two sublevels, 0 and 1. Only level 2 carries a video tutorial, which the
 * tutorial tests rely on. The inner `id` is the sublevel's and hides the level's.
 */
const levels: LevelConfig = [1, 2].map((id) => ({
  attributes: { id, videoTutorial: id === 2 },
  sublevels: [0, 1].map((id) => ({ id, targetScore: 100, extraTimeLevel: 15 })),
}));

/** A task on an engine that only notes what happens to it. */
class TestGame extends Task {
  /**
   * `declare` emits no field, as `Task` asks of a game's fields; `onStart` fills it.
   */
  declare steps: string[];

  override onStart() {
    this.steps = [];
    this.game = {};
    this.levels.settings = levels;
    // Ticks compare the score with this target. Without one, `tickTraining` falls back to Infinity
    // and points could not end the task.
    this.levels.setTargetScore(100);
    if (this.options.clock === 'single') this.initTimer();
    else this.timer?.start();
    this.has_init_game = true;
    return true;
  }
  /**
   * `steps` exists only from `onStart` on, hence the `?.` for a pause that comes earlier.
   */
  override pauseTask() {
    super.pauseTask();
    this.steps?.push('pause engine');
  }
  override finishTask = () => void this.steps.push('end input');
  override onDestroy() {
    this.steps.push('game ends');
  }
  /**
   * Notes the engine's end before the framework drops its own parts, the order that `Task.release`
   * asks of adapters. `steps` outlives the release, so tests can read it afterwards.
   */
  protected override release() {
    this.steps.push('end engine');
    super.release();
  }
  override onEnd = () => void this.steps.push('onEnd');
  override afterFinish = () => void this.steps.push('afterFinish');
}

/**
 * `Task` reads its options from the static member of the instance's own class, so a fresh subclass
 * is made per call. Training with 90 s of play is the usual case; `state`, `actions` and `options`
 * change it.
 */
function play(state: GameState = {}, actions: TaskActions = {}, options: TaskOptions = {}) {
  class Game extends TestGame {
    static override options = options;
  }
  const task = new Game(undefined, { languageKey: 'en_US' }, [], '/t', state, false, {
    gameTime: 90,
    ...actions,
  });
  task.start();
  return task;
}

/**
 * A step tutorial reduced to its `started` flag: `start` raises it and `skip` lowers it. It is put
 * on the task after the start, so a test decides when the task first meets it.
 */
function tutorialFor(task: Task) {
  let started = false;
  const tutorial = {
    title: 'POPUP_TUTORIAL',
    hasStarted: () => started,
    start: vi.fn(() => void (started = true)),
    skip: vi.fn(() => void (started = false)),
    getLevelSettings: () => undefined,
    onDestroy: vi.fn(),
  };
  task.tutorial = tutorial as unknown as StepTutorial;
  return tutorial;
}

// Clocks move only when a test advances them, which makes played time exact. The silenced `print`
// can also be asked what was logged.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'print').mockReturnValue();
});
afterEach(() => void vi.useRealTimers());

describe('the end of a task', () => {
  it('comes in this order, once, and leaves no timer behind', () => {
    const steps: string[] = [];
    const whenScoreChange = () => steps.push('score');
    // `task` is read only when the host is called, long after the `const` below has its value.
    const whenFinish = vi.fn(() => void task.steps.push('host'));
    const task = play({}, { whenFinish, whenScoreChange, gameData: 'saved' });
    // 40 points stay below the target of 100, so the ticks of the next two seconds do not end the
    // task early.
    task.levels.setScore(40);
    vi.advanceTimersByTime(2000);
    task.after(500, () => steps.push('too late'));
    task.finish('GAME_FINISHED');
    // The first call has destroyed the task by now, so this one and `destroy` return at their
    // guards. A second run would repeat entries in the list below.
    task.finish('GAME_FINISHED');
    task.destroy();

    expect(task.steps).toEqual([
      'pause engine',
      'end input',
      'host',
      'game ends',
      'end engine',
      'onEnd',
      'afterFinish',
    ]);
    // The remaining `time` is in seconds and `timePlayed` in milliseconds: 90 s less the 2000 ms
    // played leaves 88.
    expect(whenFinish.mock.calls).toEqual([
      [
        {
          savedData: 'saved',
          level: 1,
          sublevel: 0,
          score: 40,
          targetScore: 100,
          forceScoreBar: false,
          time: 88,
          timePlayed: 2000,
        },
        'GAME_FINISHED',
      ],
    ]);
    // Counts the 500 ms call from above too, which was still pending when the task ended.
    expect(vi.getTimerCount()).toBe(0);
  });

  it('bears that the host destroys the task while it hears of the end', () => {
    // The host's call comes from inside `end`. The `destroy` that `end` makes afterwards finds the
    // task destroyed and returns, yet `onEnd` and `afterFinish` still follow. Only the last four
    // steps are compared, as the host's own pause may add to the list before them.
    const task = play({}, { whenFinish: () => (task.pause(undefined, true), task.destroy()) });
    task.finish('TIME_IS_UP');
    expect(task.steps.slice(-4)).toEqual(['game ends', 'end engine', 'onEnd', 'afterFinish']);
  });

  it('is complete, and tells the page, even when the game fails to end its own things', () => {
    document.body.innerHTML = '<div id="taskContainer"><button></button></div>';
    const report = vi.spyOn(console, 'error').mockReturnValue();
    const onKey = vi.fn();
    const fail = () => {
      throw new Error('no board');
    };
    const task = play();
    addEventListener('keydown', onKey, { signal: task.endSignal });
    // Hides the class's method, so "game ends" is missing from the steps here.
    task.onDestroy = fail;
    task.factory = { onDestroy: fail };
    task.finish('GAME_FINISHED');

    // One report for the task's own `onDestroy` and one for the factory's. Both are caught
    // separately, so the first failure does not keep the second part from being ended.
    expect(report.mock.calls).toEqual(Array(2).fill([expect.any(String), new Error('no board')]));
    expect(task.steps.slice(-3)).toEqual(['end engine', 'onEnd', 'afterFinish']);
    expect([task.levels, task.connections]).toEqual([undefined, undefined]);
    expect(document.querySelector('button')).toBeNull();
    // The listener was tied to `endSignal`, which the release aborts, so the page no longer calls
    // it.
    dispatchEvent(new Event('keydown'));
    expect(onKey).not.toHaveBeenCalled();
    expect(vi.getTimerCount()).toBe(0);
  });

  it('is not told for a skipped task', () => {
    const whenFinish = vi.fn();
    const task = play({}, { whenFinish });
    // `finish` does build a record here, but `end` withholds it from the host for this reason and
    // goes on to destroy the task.
    task.finish('SKIP_TASK');
    expect(whenFinish).not.toHaveBeenCalled();
    expect(task.destroyed).toBe(true);
  });
});

describe('target and time', () => {
  // Points end only the countdown; endless training ends by time alone. Free play gets a clock
  // without a tick, so neither limit is looked at. 200 ms is enough for a tick every 100 ms, and
  // 91 s passes the limit of 90 s.
  it.each([
    { timerMode: 'TIMER_MODE_COUNTDOWN', score: 100, ms: 200, reason: 'TARGET_SCORE_REACHED' },
    { timerMode: 'TIMER_MODE_COUNTDOWN', score: 0, ms: 91_000, reason: 'TIME_IS_UP' },
    { timerMode: 'TIMER_MODE_INFINITE', score: 100, ms: 200, reason: undefined },
    { timerMode: 'TIMER_MODE_INFINITE', score: 100, ms: 91_000, reason: 'TIME_IS_UP' },
    { timerMode: 'TIMER_MODE_FREE_PLAY', score: 100, ms: 91_000, reason: undefined },
  ] as const)('$timerMode with $score points ends with $reason', (run) => {
    const whenFinish = vi.fn();
    const task = play({ timerMode: run.timerMode }, { whenFinish });
    task.levels.setScore(run.score);
    vi.advanceTimersByTime(run.ms);
    // Without a call `lastCall` is undefined, which matches the rows that expect no end.
    expect(whenFinish.mock.lastCall?.[1]).toBe(run.reason);
    task.destroy();
  });

  it('gives granted time for good and tells the host of it once', () => {
    const whenScoreChange = vi.fn();
    const task = play({}, { whenScoreChange });
    task.addExtraTime(10);
    task.addExtraTime(5);
    vi.advanceTimersByTime(200);
    const told = whenScoreChange.mock.calls.map(([{ extra }]) => extra as number);
    // Both grants arrive as one sum, 10 + 5 = 15. Reports without extra time are filtered out.
    expect(told.filter(Boolean)).toEqual([15]);
    // The limit is now 90 + 15 = 105 s. This step reaches 104.2 s, where the task still lives, and
    // the next one 105.2 s.
    vi.advanceTimersByTime(104_000);
    expect(task.destroyed).toBe(false);
    vi.advanceTimersByTime(1000);
    expect(task.destroyed).toBe(true);
  });

  it('releases a task with the single-reason clock 100 ms after its end', () => {
    const whenFinish = vi.fn();
    // The check inside the callback proves the order: the host has heard of the finish before it
    // gets the standalone results.
    const standaloneResultsFunction = vi.fn(() => expect(whenFinish).toHaveBeenCalledOnce());
    const actions = { whenFinish, standaloneResultsFunction };
    const task = play({}, actions, { clock: 'single', gameModes: false });
    task.levels.setScore(100);
    // The first tick, at 100 ms, sees the target reached and ends the task. The release follows
    // another 100 ms later.
    vi.advanceTimersByTime(100);
    expect(standaloneResultsFunction).toHaveBeenCalledExactlyOnceWith({});
    expect(task.destroyed).toBe(false);
    vi.advanceTimersByTime(100);
    expect(task.destroyed).toBe(true);
    expect(vi.getTimerCount()).toBe(0);
  });

  it('reports no second end while a task that the host has ended waits for its release', () => {
    const whenFinish = vi.fn();
    const task = play({}, { whenFinish }, { clock: 'single', gameModes: false });
    // 50 ms before time is up. The release is due at 90,050 ms, so the tick at 90,000 ms falls
    // into the wait, where `isEnding` must stop it from finishing the task again.
    vi.advanceTimersByTime(89_950);
    task.end('SKIP_TASK');
    vi.advanceTimersByTime(100);
    expect(task.destroyed).toBe(true);
    expect(whenFinish).not.toHaveBeenCalled();
  });
});

describe('a host that lets the happenings of play decide', () => {
  const start = async (gameEventsMode: string | null, actions: TaskActions = {}) => {
    const task = play({ gameEventsMode }, actions, { gameModes: false, gameEvents: true });
    const file =
      '<config><events withdrawal-target="0"><event key="miss" value="-1"/></events></config>';
    // Stands in for reading the level file, so no request is made. One "miss" counts -1 against a
    // withdrawal target of 0.
    task.getConfig = () => Promise.resolve(new DOMParser().parseFromString(file, 'text/xml'));
    // Must be there before `setUpGameEvents`, which listens to the factory only if it finds one.
    task.factory = new Emitter();
    task.setUpGameEvents();
    // The async variant also lets promises settle between timers, which the level file's promise
    // needs.
    await vi.advanceTimersByTimeAsync(6000);
    return task;
  };

  // Without a mode the target ends the task as usual, and withdrawal asks the host instead.
  // Endless play does neither, and nor does a name that is no known mode.
  it.each([
    { mode: null, finished: 1, asked: 0 },
    { mode: 'GAME_EVENTS_MODE_WITHDRAWAL', finished: 0, asked: 1 },
    { mode: 'GAME_EVENTS_MODE_INFINITE', finished: 0, asked: 0 },
    { mode: 'GAME_EVENTS_MODE_SIDEWAYS', finished: 0, asked: 0 },
  ])('$mode at the target: finished $finished, asked $asked', async ({ mode, finished, asked }) => {
    const [whenFinish, whenAskFinish] = [vi.fn(), vi.fn()];
    const task = await start(mode, { whenFinish, whenAskFinish });
    task.levels.setScore(100);
    vi.advanceTimersByTime(1000);
    expect(whenFinish).toHaveBeenCalledTimes(finished);
    expect(whenAskFinish).toHaveBeenCalledTimes(asked);
    task.destroy();
  });

  it('hears what the board tells, asks, and may be answered with endless play', async () => {
    const whenAskFinish = vi.fn();
    const task = await start('GAME_EVENTS_MODE_WITHDRAWAL', { whenAskFinish });
    const board = task.factory as Emitter;
    // Goes the whole way: the factory's event reaches `listenGameEvent`, which stores the key with
    // the game's events. The clock then stands until the host answers.
    board.dispatchEvent(new CustomEvent('game:events', { detail: { key: 'miss' } }));
    expect(whenAskFinish).toHaveBeenCalledExactlyOnceWith('NEGATIVE_EVENTS');
    expect(task.timer?.isPaused()).toBe(true);

    task.gameEvents?.setMode('GAME_EVENTS_MODE_INFINITE');
    expect(task.timer?.isPaused()).toBe(false);
    vi.advanceTimersByTime(30_000);
    expect(task.destroyed).toBe(true);
    expect(vi.getTimerCount()).toBe(0);
  });
});

// Only the single-reason clock sounds a level-up, and only when the level itself rises. Going from
// sublevel 1 back to 0 within level 1 is silent.
it.each([
  { clock: 'single', to: 2, played: 1 },
  { clock: 'single', to: 1, played: 0 },
  { clock: 'stack', to: 2, played: 0 },
] as const)('$clock clock, from level 1 to $to: $played sounds', ({ clock, to, played }) => {
  const task = play({ sublevel: 1 }, {}, { clock, gameModes: false });
  const soundLevelUp = { play: vi.fn() };
  Object.assign(task, { soundLevelUp });
  task.setupLevel();
  task.levels.setLevel(to, 0);
  task.checkGameState();
  expect(soundLevelUp.play).toHaveBeenCalledTimes(played);
  task.destroy();
});

describe('saved games', () => {
  it('hands the text of the start back in training, and makes a new one for a tutorial', () => {
    const task = play({ level: 2, sublevel: 1, score: 7 }, { gameData: '{"a":1}' });
    expect(task.getGameData()).toBe('{"a":1}');
    // Built from the present position, level 2 and sublevel 1 with 7 points, and not from the text
    // given at the start.
    expect(JSON.parse(task.getGameData('tutorial')!)).toMatchObject({
      settings: { level: { id: 2 }, sublevel: { id: 1 } },
      score: 7,
      onGame: true,
      save: {},
    });
    task.destroy();
  });

  it('goes on without a text that is no save', () => {
    const task = play({}, { gameData: 'lost' });
    expect(task.saveData).toBeUndefined();
    expect(Logger.print).toHaveBeenCalledWith(expect.stringContaining('is no saved game'));
    task.destroy();
  });
});

describe('tutorials', () => {
  const save = (level: number, sublevel: number) =>
    JSON.stringify({ settings: { level: { id: level }, sublevel: { id: sublevel } } });

  // A save from level 1 is not restored; play moves from sublevel 0 to 1 instead. In the last row
  // the position is read at once and is still [1, 0], so the restoring shows in the call count.
  it.each([
    { story: 'the first level moves on', save: save(1, 0), at: [1, 1], restored: 0 },
    { story: 'no save stays', save: undefined, at: [1, 0], restored: 0 },
    { story: 'any other level comes back', save: save(2, 1), at: [1, 0], restored: 1 },
  ])('after a tutorial $story', ({ save, at, restored }) => {
    const task = play();
    const setupFromSave = vi.spyOn(task, 'setupFromSave');
    task.tempSaveData = save;
    task.setupTutorialSavedLevel();
    expect([task.levels.getLevel(), task.levels.getSublevel()]).toEqual(at);
    expect(setupFromSave).toHaveBeenCalledTimes(restored);
    task.destroy();
  });

  it('lends out its clock while it runs, and points do not count', () => {
    const task = play();
    const tutorial = tutorialFor(task);
    task.checkGameState();
    expect(tutorial.start).toHaveBeenCalledOnce();
    // While the tutorial runs the task has no clock of its own, so code that runs then must allow
    // for an undefined `timer`. `endTutorial` brings it back and drops the 50 points.
    expect(task.timer).toBeUndefined();
    task.levels.setScore(50);
    task.endTutorial();
    expect(task.levels.getScore()).toBe(0);
    expect(task.timer?.isStarted()).toBe(true);
    task.destroy();
    expect(tutorial.onDestroy).toHaveBeenCalledOnce();
  });

  it('shows the video of a level that has one, to players who may see it', () => {
    // Shared by the three tasks below, so the counts add up: 0, 0, then 1 for the only player with
    // access at the first sublevel.
    const start = vi.fn();
    const whoSees = (userHasAccessToVideoTutorial: boolean, sublevel: number) => {
      const task = play({ level: 2, sublevel }, { userHasAccessToVideoTutorial });
      task.videoTutorial = {
        start,
        hasStarted: () => false,
        onDestroy() {},
      } as unknown as VideoTutorial;
      task.checkGameState();
      task.destroy();
      return start.mock.calls.length;
    };
    expect([whoSees(false, 0), whoSees(true, 1), whoSees(true, 0)]).toEqual([0, 0, 1]);
  });

  // Without an offer even a yes counts as no, and the host is not told that loading has finished.
  // A rejected answer means no and does not make the wait fail.
  it.each([
    { offer: undefined, saysYes: true, accepted: false, told: 0 },
    { offer: true, saysYes: true, accepted: true, told: 1 },
    { offer: true, saysYes: false, accepted: false, told: 1 },
  ])('an offer $offer, answer $saysYes: $accepted', async ({ offer, saysYes, accepted, told }) => {
    const answer = saysYes ? Promise.resolve() : Promise.reject();
    const whenLoadingFinished = vi.fn();
    const task = play(
      {},
      { willOfferTutorial: offer, userAcceptedTutorial: answer, whenLoadingFinished },
    );
    await task.userAcceptedTutorial();
    expect(task.userDidAcceptTutorial).toBe(accepted);
    expect(whenLoadingFinished).toHaveBeenCalledTimes(told);
    task.destroy();
  });
});

describe('the page around the task', () => {
  it('shows a picture behind it by id or path', () => {
    document.body.innerHTML = '<div id="around"><div id="taskContainer"></div></div>';
    const task = play({}, { taskAssets: [{ id: 'day', type: 'image', path: 'img/day.png' }] });
    const { style } = document.getElementById('around')!;
    task.setBackground('day');
    expect(style.backgroundImage).toContain('/t/assets/img/day.png');
    // No asset has this id, and the path already begins with the task's folder "/t", so it is used
    // as it stands. The given css is applied after the framework's own and wins.
    task.setBackground('/t/assets/img/night.png', { backgroundSize: 'contain' });
    expect(style.backgroundImage).toContain('/t/assets/img/night.png');
    expect(style.backgroundSize).toBe('contain');
    task.destroy();
  });

  // The canvas stays in both cases; `keepPicture` decides about the other elements in the
  // container.
  it.each([
    { keepPicture: false, left: ['CANVAS'] },
    { keepPicture: true, left: ['CANVAS', 'BUTTON'] },
  ])('is left with $left when keepPicture is $keepPicture', ({ keepPicture, left }) => {
    document.body.innerHTML = '<div id="taskContainer"><canvas></canvas><button></button></div>';
    play({}, {}, { keepPicture }).destroy();
    const { children } = document.getElementById('taskContainer')!;
    expect([...children].map(({ tagName }) => tagName)).toEqual(left);
  });

  it('overrides the level in the score bar until the next preset', () => {
    const bars: unknown[] = [];
    // Copies the bar, because `labelOverride` writes into the very object that the task last
    // passed on. Kept by reference, the first entry could gain the label as well.
    const setScoreBarAttributes = (bar: object) => bars.push({ ...bar });
    const task = play({}, { setScoreBarAttributes });
    task.setPointsScoreBar();
    task.labelOverride('hard');
    task.setPointsScoreBar();
    expect(bars[1]).toEqual({ ...(bars[0] as object), levelTextOverride: 'hard' });
    expect(bars[2]).toEqual(bars[0]);
    task.destroy();
  });
});
