/*
 * Checks GameSound against a fake engine sound, with two kinds of time that the tests move by
 * hand. The faked timers drive performance.now(), by which the gap between two plays is measured,
 * while the EngineClock brings the ends and goes forward through advance(). Each test moves the
 * one on which its rule depends.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EngineClock } from '../core/engine-clock';
import { GameSound, type PlayOptions } from './game-sound';

function soundWhile(state: AudioContextState) {
  const play = vi.fn();
  const clock = new EngineClock();
  const engineSound = {
    isPlaying: false,
    isAudible: state === 'running',
    play,
    stop: vi.fn(),
    setVolume: vi.fn(),
    // The expected ends below rest on these lengths, divided by the rate: 2000 / 2 gives 1000.
    lengthMs: (marker: string) => (marker ? 300 : 2000),
  };
  return { play, sound: new GameSound(engineSound, clock), clock };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('plays once when two things ask for a sound at the same moment', () => {
  const { play, sound } = soundWhile('running');
  sound.play({ volume: 0.5 });
  // One short of the 50 ms gap, so the next play is dropped; the further millisecond below
  // completes it.
  vi.advanceTimersByTime(49);
  sound.play();
  expect(play.mock.calls).toEqual([[{ volume: 0.5, loop: false, rate: 1, marker: '' }]]);

  vi.advanceTimersByTime(1);
  sound.play();
  expect(play).toHaveBeenCalledTimes(2);
});

it('keeps only lasting sounds for the moment when the browser lets them be heard', () => {
  const { play, sound } = soundWhile('suspended');
  // A play held back leaves lastPlayed alone, so the loop at the same moment isn't taken for a
  // repeat.
  sound.play();
  expect(play).not.toHaveBeenCalled();
  sound.play({ loop: true });
  expect(play).toHaveBeenCalledOnce();
});

it.each<[AudioContextState, PlayOptions, endMs: number]>([
  ['running', {}, 2000],
  ['running', { rate: 2 }, 1000],
  ['running', { marker: 'word' }, 300],
  ['suspended', {}, 2000],
])('tells the end of a play while the sound is %s: %o', (state, options, endMs) => {
  const { sound, clock } = soundWhile(state);
  const onEnd = vi.fn();
  sound.play({ ...options, onEnd });
  clock.advance(endMs - 1);
  expect(onEnd).not.toHaveBeenCalled();
  clock.advance(1);
  expect(onEnd).toHaveBeenCalledOnce();
});

it('tells no end of a play that was stopped or begun anew', () => {
  const { sound, clock } = soundWhile('running');
  const [stopped, replaced, last] = [vi.fn(), vi.fn(), vi.fn()];
  sound.play({ onEnd: stopped });
  sound.stop();
  sound.play({ onEnd: replaced });
  // Within the gap, a play wouldn't clear the end planned before it, and both would be told.
  vi.advanceTimersByTime(50);
  sound.play({ onEnd: last });
  clock.advance(2000);
  expect([stopped, replaced, last].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
});
