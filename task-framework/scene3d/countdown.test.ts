import { expect, it, vi } from 'vitest';
import { EngineClock } from '../core/engine-clock';
import { Countdown, timeText } from './countdown';

function newCountdown(onEnd = () => {}) {
  const clock = new EngineClock();
  const shown: string[] = [];
  const countdown = new Countdown(clock, { show: (text) => shown.push(text), onEnd });
  /** What is shown in so many seconds, one after the other. */
  const pass = (seconds: number) => {
    shown.length = 0;
    for (let i = 0; i < seconds; i++) clock.advance(1000);
    return [...shown];
  };
  return { countdown, clock, pass };
}

it('shows each second, runs out one second after 0, and then stands', () => {
  const onEnd = vi.fn();
  const { countdown, pass } = newCountdown(onEnd);
  countdown.start(2);
  expect(pass(2)).toEqual(['00:02', '00:01']);
  expect(onEnd).not.toHaveBeenCalled();
  expect(pass(3)).toEqual(['00:00']);
  expect(onEnd).toHaveBeenCalledOnce();
});

it('goes on with the next time at once when its end begins another trial', () => {
  const { countdown, pass } = newCountdown(() => countdown.start(75));
  countdown.start(0);
  expect(pass(2)).toEqual(['01:15', '01:14']);
});

it('begins a full second after a pause, but not after its end', () => {
  const { countdown, clock, pass } = newCountdown();
  countdown.start(1);
  clock.advance(900);
  countdown.pause();
  countdown.resume();
  clock.advance(900);
  expect(pass(1)).toEqual(['00:01']);
  expect(pass(1)).toEqual(['00:00']);
  countdown.resume();
  expect(pass(2)).toEqual([]);
});

it.each([
  [9, '00:09'],
  [200, '03:20'],
  [5999, '99:59'],
])('writes %i seconds as %s', (seconds, text) => expect(timeText(seconds)).toBe(text));
