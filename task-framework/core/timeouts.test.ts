/*
 * Runs time-outs on a fake clock, which also drives the `Date.now()` that remaining time is
 * reckoned from, and checks pausing, ids and clean-up.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { PageTimers } from './page-timers';
import { TimeoutsManager } from './timeouts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

describe('pausable time-outs', () => {
  it('counts playing time only', () => {
    const timeouts = new TimeoutsManager({ log: vi.fn() });
    const done = vi.fn();
    const id = timeouts.create(done, 1000);

    vi.advanceTimersByTime(300);
    timeouts.pause();
    // The second pause finds nothing armed and keeps 700; taking off the 300 ms again would leave
    // 400.
    timeouts.pause();
    expect(timeouts.get(id)?.getRemaining()).toBe(700);

    vi.advanceTimersByTime(5000);
    timeouts.resume();
    vi.advanceTimersByTime(699);
    expect(done).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(done).toHaveBeenCalledOnce();
  });

  it('never gives an id twice and says which one is missing', () => {
    const log = vi.fn();
    const timeouts = new TimeoutsManager({ log });
    const ids = [timeouts.create(), timeouts.create()];
    // Removing empties the slot but keeps the list's length, which is the next id: 2, not 1.
    timeouts.remove(1);
    ids.push(timeouts.create());
    expect(ids).toEqual([0, 1, 2]);

    timeouts.pause(7);
    expect(log).toHaveBeenCalledWith('Unable to pause Timeout with id (7) not found', 'warn');
  });

  it('leaves nothing running after its end', () => {
    const timeouts = new TimeoutsManager({ log: vi.fn() });
    const page = new PageTimers();
    timeouts.create(vi.fn(), 100);
    page.after(100, vi.fn());
    timeouts.destroy();
    page.end();
    // Asked for after the end, this one must not be armed either.
    page.after(100, vi.fn());
    expect(vi.getTimerCount()).toBe(0);
  });
});
