/*
 * Plays sounds against a mocked engine sound and a bare audio context state, to pin down which
 * requests get through.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GameSound } from './sounds';

function soundWhile(state: AudioContextState) {
  const play = vi.fn();
  const manager = { context: { state } } as unknown as Phaser.Sound.WebAudioSoundManager;
  const sound = new GameSound(manager, { play } as unknown as Phaser.Sound.WebAudioSound);
  return { play, sound };
}

// Fake time makes the 49 and 1 millisecond steps below exact.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('plays once when two things ask for a sound at the same moment', () => {
  const { play, sound } = soundWhile('running');
  sound.play({ volume: 0.5 });
  vi.advanceTimersByTime(49);
  sound.play();
  expect(play.mock.calls).toEqual([['', { volume: 0.5, loop: false, rate: 1 }]]);

  // Now 50 ms have passed since the first play; the dropped request at 49 ms did not restart the
  // wait.
  vi.advanceTimersByTime(1);
  sound.play();
  expect(play).toHaveBeenCalledTimes(2);
});

it('keeps only lasting sounds for the moment when the browser lets them be heard', () => {
  const { play, sound } = soundWhile('suspended');
  sound.play();
  expect(play).not.toHaveBeenCalled();
  // Same sound, still suspended: the single call counted below is the looping one.
  sound.play({ loop: true });
  expect(play).toHaveBeenCalledOnce();
});
