/*
 * Drives `TrainingTaskAdapter` from both sides: as the game, by calling the actions that the
 * adapter handed to `initTask`, and as the host, by calling methods such as `pause` and `skip`.
 * `startGame` loads the adapter into a test `Frame`, starts it at level 3, sublevel 2 with 240
 * seconds, and collects what `lifetimeEvents$` emits. The game does not stand yet at that point: a
 * test that needs this calls `whenLoadingFinished` itself. What the game offers, such as levels, a
 * timer or a tutorial, is passed in per test, so that leaving it out shows the adapter's
 * fallbacks.
 */
import type { RunningTask } from '#host-contract/task-entry';
import type { FinishRecord, SyncState } from '#host-contract/task-reports';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { TaskEndType } from '../../core/records/task-end-type';
import { Frame, loadOptions } from './testing/frame';
import { TrainingTaskAdapter } from './training-task-adapter';
import { EndState } from './training-state';

// A load gets an empty JSON object for what it fetches and does not reach the network.
beforeEach(() => void vi.stubGlobal('fetch', async () => Response.json({})));
afterEach(() => {
  // `startGame` loads before it fakes the clock, so the next test must find real timers again.
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Fields in `running` override the empty `game`. That `game` must be there for the adapter to call
 * `pauseTask` and `destroyTask` at the end.
 */
async function startGame(running: RunningTask = {}, key = 'SNAKE') {
  const frame = new Frame({ game: {}, ...running });
  const adapter = new TrainingTaskAdapter(key);
  await adapter.loadInFrameWindow(frame.window, loadOptions);
  // From here `Date.now()` moves only by `advanceTimersByTime`, which makes the measured seconds
  // exact.
  vi.useFakeTimers();
  const started = adapter.initialiseWithPaths({
    level: 3,
    sublevel: 2,
    taskDurationInSeconds: 240,
  });
  const events: unknown[] = [];
  let hasEnded = false;
  adapter.lifetimeEvents$.subscribe({
    next: (event) => events.push(event),
    complete: () => (hasEnded = true),
  });
  // `started` is still pending and goes out inside an object, because an async function that
  // returned the promise itself would wait for it. `hasEnded` is a function, since a plain boolean
  // would be copied before the stream completes.
  return { frame, adapter, started, events, hasEnded: () => hasEnded };
}

const report = (fields: Partial<SyncState>) => fields as SyncState;

it('starts a game at its position', async () => {
  const { frame } = await startGame();
  expect(frame.initValues).toHaveLength(8);
  // The game state is the fifth of the eight arguments that the adapter passes to `initTask`.
  expect(frame.initValues[4]).toMatchObject({
    gameKey: 'SNAKE',
    level: 3,
    sublevel: 2,
    gameTime: 240,
    timerMode: 'TIMER_MODE_COUNTDOWN',
  });
  expect(frame.actions).toMatchObject({ initialSound: true, renderType: 'auto', skin: 'kids' });
});

it('stands once it says so, whatever files were missing before', async () => {
  const gameState = { level: 3, sublevel: 2, score: 0, gameTime: 240 };
  const { frame, adapter, started, events } = await startGame({ gameState });
  const progress: number[] = [];
  adapter.loadingProgress$.subscribe((percent) => progress.push(percent));
  // The fraction 0.5 comes out as 50, while 75 without the flag passes unchanged. `false` then has
  // no effect, the first `true` makes the game stand, and the second is ignored.
  frame.actions.whenProgressLoading(0.5, true);
  frame.actions.whenProgressLoading(75);
  frame.actions.whenLoadingFinished(false);
  expect(events).toEqual([]);

  frame.actions.whenLoadingFinished(true);
  frame.actions.whenLoadingFinished(true);
  await started;
  expect(events).toEqual([
    ['isLoaded', expect.objectContaining({ level: 3, timeLeftInSeconds: 240 })],
  ]);
  expect(progress).toEqual([50, 75]);
});

it('shows what the game reports, and keeps what it leaves out', async () => {
  const { frame, adapter } = await startGame();
  frame.actions.whenScoreChange(report({ score: 5, level: 3, time: 200.4, targetScore: 90 }));
  // The second report has no time, so the 200.4 seconds stay, and the text '7' is parsed to 7.
  // Target score and label are not kept between reports: the 90 falls back to 0.
  frame.actions.whenScoreChange(report({ score: '7' as never, levelLabelOverride: 'Bonus' }));

  const [state, targetScore, label] = adapter.state$.value;
  expect(state).toMatchObject({ score: 7, level: 3, sublevel: 2, timePlayedInSeconds: 200.4 });
  expect([state.timeIsCountdown, targetScore, label]).toEqual([false, 0, 'Bonus']);
});

describe('the end', () => {
  it('by the game comes once, with the time that was played', async () => {
    const { frame, adapter, events, hasEnded } = await startGame();
    const record = { level: 4, sublevel: 0, score: 95, timePlayed: 61_500, savedData: 'board' };
    // Subscribers run inside `next`, so this entry lands in `calls` in its true order relative to
    // the calls that take the game down.
    adapter.lifetimeEvents$.subscribe(() => frame.calls.push('host has heard'));
    frame.actions.whenFinish(record as FinishRecord, 'TOP_LEVEL_FINISHED');
    frame.actions.whenFinish(record as FinishRecord, 'TIME_IS_UP');

    expect(events).toEqual([expect.any(EndState)]);
    // The game counts in milliseconds: 61,500 becomes 61.5 seconds. The second finish, with its
    // other reason, leaves no trace.
    expect(events[0]).toMatchObject({
      level: 4,
      score: 95,
      taskDurationInSeconds: 61.5,
      endType: TaskEndType.reachedEnd,
      userData: 'board',
    });
    expect(hasEnded()).toBe(true);
    expect(frame.calls.slice(-3)).toEqual(['host has heard', 'pauseTask', 'destroyTask']);
  });

  it('by the user keeps the score that ending takes away', async () => {
    let score = 42;
    const { frame, adapter, events } = await startGame({
      levels: { getLevel: () => 5, getSublevel: () => 1, getScore: () => score },
      timer: { getPlayedTime: () => 30_000, isStarted: () => true },
    });
    // The game sets its score to 0 and reports that while it is being ended. The adapter has read
    // 42 before, and is already marked as ended when the report comes.
    frame.task.endTask = () => {
      score = 0;
      frame.actions.whenScoreChange(report({ score }));
    };
    adapter.skip();

    expect(events).toEqual([
      expect.objectContaining({
        level: 5,
        sublevel: 1,
        score: 42,
        taskDurationInSeconds: 30,
        endType: TaskEndType.skipped,
      }),
    ]);
    expect(adapter.state$.value[0].score).toBe(0); // The fresh state: the late report was dropped.
  });

  it('comes also when the game breaks at it, or was never there', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const broken = () => {
      throw new Error('broken');
    };
    const { frame, adapter, events } = await startGame({
      levels: { getLevel: broken, getSublevel: broken, getScore: broken },
      timer: { getPlayedTime: broken, isStarted: broken },
      getGameData: broken,
    });
    // Both `pause` and `skip` must survive a throwing game. With no position to be read, the end
    // falls back on the start position, level 3 and sublevel 2.
    Object.assign(frame.task, { pauseTask: broken, endTask: broken });
    adapter.pause();
    adapter.skip();
    // The user's level must not be overwritten by that of a fresh state.
    expect(events).toEqual([expect.objectContaining({ level: 3, sublevel: 2 })]);

    const notLoaded = new TrainingTaskAdapter('SNAKE');
    const next = vi.fn();
    notLoaded.lifetimeEvents$.subscribe(next);
    notLoaded.skip();
    expect(next).toHaveBeenCalledOnce();
  });

  it('counts no pauses when the game counts no time', async () => {
    const { adapter, events } = await startGame();
    // There is no `timer`, so the adapter measures by the clock: 10 seconds of play, 30 of pause
    // and 5 of play give 15, because `resume` moves the start time on by the length of the pause.
    vi.advanceTimersByTime(10_000);
    adapter.pause('GOING_TO_BACKGROUND');
    vi.advanceTimersByTime(30_000);
    adapter.resume('GOING_TO_BACKGROUND');
    vi.advanceTimersByTime(5000);
    adapter.skip();
    expect(events).toEqual([expect.objectContaining({ taskDurationInSeconds: 15 })]);
  });
});

it.each([
  { music: 'https://app.test/music.mp3', outcome: 'https://app.test/music.mp3' },
  { music: '', outcome: 'SNAKE has no music' },
])(
  'takes the music over before the game starts its sounds: "$music"',
  async ({ music, outcome }) => {
    const startUpSounds = vi.fn();
    const running: RunningTask = { startUpSounds, fetchBackgroundMusicPath: () => music };
    const { frame, adapter } = await startGame(running);
    // Called without an argument this counts as loaded, since just an explicit `false` holds it
    // back. It replaces `startUpSounds` on the running game, so the call below no longer reaches
    // the mock.
    frame.actions.whenLoadingFinished();
    frame.running.startUpSounds!();

    expect(startUpSounds).not.toHaveBeenCalled();
    // `catch(String)` turns a rejection into its text, so that one `toBe` serves both rows.
    expect(await adapter.getBackgroundMusicUrl().catch(String)).toBe(outcome);
  },
);

it('remembers where the player stood before a tutorial', async () => {
  let score = 42;
  const { adapter, events } = await startGame({
    levels: { getLevel: () => 5, getSublevel: () => 1, getScore: () => score },
    // The tutorial spoils the score on purpose: 3 would be reported if the position were read at
    // the end and not on entering. `endTutorial` is needed too, as without it the adapter sees no
    // tutorial mode and does nothing.
    startTutorial: () => void (score = 3),
    endTutorial: () => undefined,
  });
  adapter.enterTutorialMode();
  adapter.skip();
  expect(events).toEqual([expect.objectContaining({ score: 42 })]);
});
