// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { fakeTask } from './testing';
import { Timer, type TimerOptions } from './timer';

// The refreshes run on `setInterval`, so under fake timers they come only when `pass` advances
// them, and `getTimerCount` tells whether an interval is left over.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function build(options: TimerOptions = {}) {
  const task = fakeTask();
  const calls: string[] = [];
  const timer = new Timer(task, {
    onStart: () => calls.push('start'),
    onTick: (elapsed) => calls.push(`tick ${elapsed}`),
    onStop: () => calls.push('stop'),
    onEnd: () => calls.push('end'),
    ...options,
  });
  return {
    task,
    timer,
    calls,
    text: () => timer.element().textContent,
    /** Lets time pass in the page, and on the task's clock unless the task is paused. */
    pass(ms: number, isPaused = false) {
      for (let passed = 0; passed < ms; passed += 100) {
        // The clock moves first, so that a refresh due in this step reads the new time.
        if (!isPaused) task.clock.now += 100;
        vi.advanceTimersByTime(100);
      }
    },
  };
}

describe('Timer', () => {
  it.each([
    { time: 0, short: '00:00', long: '00:00:000' },
    { time: 9999, short: '00:09', long: '00:09:999' },
    { time: 999.7, short: '00:00', long: '00:00:999' }, // never "1000"
    { time: 61_005, short: '01:01', long: '01:01:005' },
    { time: 6_000_000, short: '100:00', long: '100:00:000' },
  ])('writes $time ms as $short or $long', ({ time, short, long }) => {
    expect(build().timer.parse(time)).toBe(short);
    expect(build({ milliseconds: true }).timer.parse(time)).toBe(long);
  });

  it('counts down on the clock of the task, and ends once', () => {
    const { timer, calls, text, pass } = build();
    timer.start(2000);
    // `start` goes through `resume`, which stops first: hence the leading stop. The first tick
    // comes at once, not after an interval.
    expect(calls).toEqual(['stop', 'start', 'tick 0']);
    expect(text()).toBe('00:02');

    pass(100);
    expect(text()).toBe('00:01');
    // The interval keeps firing here, but the clock stands at 100, so the used share stays 100 /
    // 2000.
    pass(10_000, true);
    expect([text(), timer.passed]).toEqual(['00:01', 0.05]);

    // Emptied in place, because the callbacks push to this very array.
    calls.length = 0;
    pass(1900);
    expect(calls.slice(-4)).toEqual(['tick 1900', 'tick 2000', 'stop', 'end']);
    pass(1000);
    expect(calls.at(-1)).toBe('end');
    expect([text(), vi.getTimerCount()]).toEqual(['00:00', 0]);
  });

  it('counts up in any other mode', () => {
    const { timer, calls, text, pass } = build({ mode: 'UP' });
    timer.start(5000);
    expect(text()).toBe('00:00');
    pass(5000);
    expect([text(), calls.at(-1)]).toEqual(['00:05', 'end']);
  });

  it('ends at once without a duration', () => {
    const { timer, calls } = build();
    timer.start(0);
    // An elapsed time of 0 already reaches a duration of 0, so the first refresh ends the run.
    // `passed` is set to 1, as 0 / 0 would be NaN.
    expect(calls).toEqual(['stop', 'start', 'tick 0', 'stop', 'end']);
    expect([timer.passed, vi.getTimerCount()]).toEqual([1, 0]);
  });

  it('freezes at a stop, also at 0, and goes on as if it had never stopped', () => {
    const { timer, pass } = build();
    timer.start(10_000);
    timer.stop();
    pass(3000);
    // The stop came at reading 0, which must count as a time: `??` in `current` keeps it, where
    // `||` would let the clock run on.
    expect(timer.current).toBe(0);
    timer.resume();
    expect(timer.real_elapsed).toBe(7000);
    timer.start(1000);
    expect(vi.getTimerCount()).toBe(1);
  });

  it('takes more time while it runs', () => {
    const { timer, calls, text, pass } = build();
    timer.start(3000);
    pass(1000);
    timer.increment(5000);
    pass(100);
    // The start has moved to 5000, so at reading 1100 the elapsed time is -3900 and 6900 ms are
    // left.
    expect(text()).toBe('00:06');
    pass(3000);
    expect(calls).not.toContain('end');
  });

  it('still ends, once, when it has been disabled meanwhile', () => {
    const { timer, calls, text, pass } = build();
    timer.start(500);
    timer.disable();
    calls.length = 0;
    pass(1000);
    // `onTick` and `stop` return early when disabled, so only the end is reported. `freeze` has
    // cleared the interval, or the end would come again.
    expect([calls, text(), vi.getTimerCount()]).toEqual([['end'], '00:00', 0]);
    timer.start(500);
    expect(vi.getTimerCount()).toBe(0);
  });

  it('leaves no refresh behind when its task ends', () => {
    const { task, timer, pass } = build();
    timer.start(500);
    task.destroyed = true;
    pass(100);
    expect(vi.getTimerCount()).toBe(0);
  });
});
