/*
 * Exercises the clock that holds a stack of ranked pause reasons, on fake timers and a mocked
 * task. The first group plays pauses and resumes and looks at the stack and the calls to the game;
 * the second follows played time, ticks and extra time. The last test covers periodic functions
 * and the state after the clock is destroyed.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Timer } from './stacked-clock';

/**
 * Without `tick` the clock runs but sets no interval of its own. `event` stands for a scored
 * event, whose date shows how far a resume has moved it.
 */
function startClock(tick?: () => void) {
  const event = { date: 0 };
  const levels = {
    getTimeLimit: () => 90_000,
    setExtraTime: vi.fn(),
    getCurrentLevelSettings: () => ({ sublevel: { extraTimeLevel: 15 } }),
  };
  const task = {
    levels,
    connections: { sync: vi.fn() },
    gameEvents: { getEvents: () => [event] },
    isTutorial: vi.fn(() => false),
    pauseTask: vi.fn(),
    resumeTask: vi.fn(),
    focusCanvas: vi.fn(),
    log: vi.fn(),
  };
  const clock = new Timer(task, tick, 'TASK');
  clock.start();
  // start() itself resumes the game and syncs with the host; the tests count only what comes
  // after.
  vi.clearAllMocks();
  return { clock, task, event };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  // The spy on `Date.now` sits on the fake date, so it goes before the real timers return.
  vi.restoreAllMocks();
  vi.useRealTimers();
});

describe('pause reasons', () => {
  // In the steps, + pauses, - resumes and ! forces a pause; `held` lists the stack from the top.
  // In the forced case ASK_FINISH (999) lands above USER_PAUSED (1002), so GOING_TO_BACKGROUND
  // (1002) now outranks the top and is held, which it would not be over USER_PAUSED. A resume
  // looks for the rank and not the name, so reasons of equal rank can free each other.
  it.each([
    {
      story: 'a lower reason leaves no trace, and its resume frees nothing',
      steps: ['+USER_PAUSED', '+TUTORIAL', '-TUTORIAL'],
      held: ['USER_PAUSED'],
    },
    {
      story: 'a higher reason is held too and needs its own resume',
      steps: ['+TUTORIAL', '+NOTIFICATION', '-TUTORIAL'],
      held: ['NOTIFICATION'],
    },
    {
      story: 'reasons of one rank end each other',
      steps: ['+USER_PAUSED', '+GOING_TO_BACKGROUND', '-GOING_TO_BACKGROUND'],
      held: [],
    },
    {
      story: 'a forced reason lands on top and lowers the bar',
      steps: ['+USER_PAUSED', '!ASK_FINISH', '+GOING_TO_BACKGROUND'],
      held: ['GOING_TO_BACKGROUND', 'ASK_FINISH', 'USER_PAUSED'],
    },
    {
      story: 'unknown reasons are all alike',
      steps: ['+something', '-game'],
      held: [],
    },
  ])('$story', ({ steps, held }) => {
    const { clock } = startClock();
    for (const step of steps) {
      if (step[0] === '-') clock.resume(step.slice(1));
      else clock.pause(step.slice(1), false, step[0] === '!');
    }
    expect(clock._stack?.map(({ name }) => name)).toEqual(held);
    expect(clock.isPaused()).toBe(held.length > 0);
  });

  it('lets the game go on as soon as no reason holds it, though the clock still stands', () => {
    const { clock, task } = startClock();
    clock.pause('TUTORIAL', false);
    clock.pause('USER_PAUSED', true);
    expect(task.pauseTask).toHaveBeenCalledOnce();
    // TUTORIAL is left on the stack, but it was pushed without `pauseGame`, so the game may run
    // while the clock stands.
    clock.resume('USER_PAUSED', true);
    expect(task.resumeTask).toHaveBeenCalledOnce();
    expect(clock.isPaused()).toBe(true);
  });

  it('does not pause the game for a refused reason', () => {
    const { clock, task } = startClock();
    clock.pause('USER_PAUSED', true);
    vi.clearAllMocks();
    // Both reasons rank 1002, and only a higher one gets past the top. The refusal comes before
    // the game or the host is told.
    clock.pause('GOING_TO_BACKGROUND', true);
    expect(task.pauseTask).not.toHaveBeenCalled();
    expect(task.connections.sync).not.toHaveBeenCalled();
  });
});

describe('time', () => {
  it('stands still in a pause, however many reasons join it, and moves the scored events', () => {
    const { clock, event } = startClock();
    vi.advanceTimersByTime(1000);
    clock.pause('TUTORIAL');
    vi.advanceTimersByTime(500);
    // The clock stands already, so the time stamp stays at 1000 ms and isn't set anew at 1500 ms.
    clock.pause('USER_PAUSED');
    vi.advanceTimersByTime(500);
    expect(clock.getPlayedTime()).toBe(1000);
    clock.resume('USER_PAUSED');
    clock.resume('TUTORIAL');
    vi.advanceTimersByTime(200);
    // 2200 ms have gone by, less the pause from 1000 to 2000 ms. The event's date moves by the
    // same 1000 ms.
    expect(clock.getPlayedTime()).toBe(1200);
    expect(clock.times.paused).toBe(1000);
    expect(event.date).toBe(1000);
  });

  it('stands still to the millisecond, also while the page is slow', () => {
    const { clock } = startClock();
    vi.advanceTimersByTime(1000);
    clock.pause('GAME');
    let now = Date.now();
    // Each reading is 1 ms later than the last, so a calculation that read the date twice for one
    // moment would miss the exact 1000.
    vi.spyOn(Date, 'now').mockImplementation(() => now++);
    expect(clock.getPlayedTime()).toBe(1000);
  });

  it('ticks every 100 ms, and the host hears of each; without a tick it hears only of pauses', () => {
    const tick = vi.fn();
    const ticking = startClock(tick);
    vi.advanceTimersByTime(1000);
    ticking.clock.pause('GAME');
    vi.advanceTimersByTime(1000);
    expect(tick).toHaveBeenCalledTimes(10);
    // Ten ticks and the pause itself; during the pause the interval is gone.
    expect(ticking.task.connections.sync).toHaveBeenCalledTimes(11);

    // This second startClock() clears every mock, so the counts of the first clock have to be
    // checked before it.
    const free = startClock();
    vi.advanceTimersByTime(1000);
    free.clock.pause('GAME');
    free.clock.resume('GAME');
    expect(free.task.connections.sync).toHaveBeenCalledTimes(2);
  });

  it('is no number before play starts and after it stops', () => {
    const { clock } = startClock();
    // Drops the start time, and the floor at 0 in getPlayedTime() lets NaN through.
    clock.stop();
    expect(clock.getPlayedTime()).toBeNaN();
    clock.start();
    vi.advanceTimersByTime(300);
    expect([clock.getPlayedTime(), clock.getRemainingTime()]).toEqual([300, 89_700]);
  });

  // Both a missing grant and 0 fall back to the level's 15 s, and true counts as 1. The levels get
  // seconds, the clock's own record milliseconds.
  it.each([
    [undefined, 15],
    [0, 15],
    [10, 10],
    [true, 1],
  ])('a grant of %s gives %d s', (grant, seconds) => {
    const { clock, task } = startClock();
    clock.addExtraTime(grant);
    expect(task.levels.setExtraTime).toHaveBeenCalledWith(seconds);
    expect(clock.times.extra).toBe(seconds * 1000);
  });
});

it('calls a periodic function with a count that leaves out pauses, and ends it with the clock', () => {
  const { clock } = startClock();
  const counts: number[] = [];
  clock.startTicking(30_000, (count) => counts.push(count));
  vi.advanceTimersByTime(30_000);
  clock.pause('USER_PAUSED');
  vi.advanceTimersByTime(30_000);
  clock.resume('USER_PAUSED');
  vi.advanceTimersByTime(30_000);
  // The beat at 60 s falls into the pause and uses up no number, so the one at 90 s gets 1.
  expect(counts).toEqual([0, 1]);

  clock.onDestroy();
  clock.resume('USER_PAUSED', true);
  expect(vi.getTimerCount()).toBe(0);
  // With its stack gone, a destroyed clock counts as paused, and the resume above can't start it
  // again.
  expect(clock.isPaused()).toBe(true);
});
