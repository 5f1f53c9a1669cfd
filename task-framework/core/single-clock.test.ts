/*
 * Exercises the clock that one pause reason holds, with fake timers and a task made of mocks, so
 * that counts and durations are exact. The tests go from the rule on reasons, through what a pause
 * stops, to the separate hold of the time and the removal of timers.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { SingleReasonTimer } from './single-clock';

/**
 * Hands out a clock that runs already, with its start time and the 100 ms tick. The task has no
 * `gameEvents`, so a resume moves no events here.
 */
function startClock() {
  const task = {
    connections: { sync: vi.fn() },
    timeoutsManager: { pause: vi.fn(), resume: vi.fn() },
    isTutorial: () => false,
    tick: vi.fn(),
    pauseTask: vi.fn(),
    resumeTask: vi.fn(),
    log: vi.fn(),
  };
  const clock = new SingleReasonTimer(task);
  clock.start();
  clock.startTicking();
  return { clock, task };
}

// Fake time has to be in place before startClock() reads the date and sets its interval.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

describe('the one pause reason', () => {
  it('is kept until a resume names it', () => {
    const { clock, task } = startClock();
    clock.pause({ reason: 'notification' });
    clock.pause({ reason: 'ASK_FINISH_PAUSE' });
    clock.resume({ reason: 'ASK_FINISH_PAUSE' });
    expect(clock.pauseReason).toBe('notification');
    expect(task.log.mock.calls.map(([line]) => line)).toEqual(
      expect.arrayContaining([
        'Unable to change task pause reason from (notification) to  (ASK_FINISH_PAUSE)',
        'Unable to resume task by (ASK_FINISH_PAUSE), currenly paused by (notification)',
      ]),
    );
    clock.resume({ reason: 'notification' });
    expect(clock.isReady()).toBe(true);
  });

  it('is that of a player who pauses while the graphics are lost', () => {
    const { clock } = startClock();
    clock.pause({ reason: 'GRAPHICS_LOST' });
    clock.pause({ reason: 'USER_PAUSED' });
    // The player's pause has taken over as the reason, so the end of the loss no longer matches
    // and frees nothing.
    clock.resume({ reason: 'GRAPHICS_LOST' });
    expect(clock.isPaused()).toBe(true);
    clock.resume({ reason: 'USER_PAUSED' });
    expect(clock.isReady()).toBe(true);
  });

  it('holds tick, game and time-outs', () => {
    const { clock, task } = startClock();
    vi.advanceTimersByTime(300);
    clock.pause({ reason: 'notification' });
    vi.advanceTimersByTime(1000);
    // The ticks fall at 100, 200 and 300 ms; the interval's beats during the pause don't reach the
    // task.
    expect(task.tick).toHaveBeenCalledTimes(3);
    expect(task.pauseTask).toHaveBeenCalledOnce();
    expect(task.timeoutsManager.pause).toHaveBeenCalledOnce();
    clock.resume({ reason: 'notification' });
    expect(task.timeoutsManager.resume).toHaveBeenCalledOnce();
    expect(clock.getPlayedTime()).toBe(300);
  });
});

it('can hold the time alone, and a pause meanwhile does not let it run', () => {
  const { clock, task } = startClock();
  clock.pauseTimer();
  vi.advanceTimersByTime(1000);
  clock.pause({ reason: 'notification' });
  // This resume must not end the hold: only resumeTimer() may do that.
  clock.resume({ reason: 'notification' });
  vi.advanceTimersByTime(1000);
  expect(clock.getPlayedTime()).toBe(0);
  clock.resumeTimer();
  vi.advanceTimersByTime(500);
  // Of 2500 ms, the 2000 ms of the hold are taken off. The five ticks come from the time after it.
  expect(clock.getPlayedTime()).toBe(500);
  expect(task.tick).toHaveBeenCalledTimes(5);
});

it('starts one tick of the task, and leaves no timer behind', () => {
  const { clock } = startClock();
  expect(clock.startTicking()).toBe(false);
  clock.stopTicking();
  expect(clock.isTicking()).toBe(false);
  expect(clock.startTicking()).toBeTruthy();
  clock.onDestroy();
  expect(vi.getTimerCount()).toBe(0);
});
