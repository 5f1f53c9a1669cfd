/*
 * Follows ItemSounds through taps, quick choices, failed loads and the end, with fake timers and a
 * small Howl class that records what is done to it. Each test opens a player with open, moves the
 * clock and compares the lines of loaded, which tell for each created sound whether it plays,
 * waits or is gone, and at which volume. PlayerVolume takes part for real, so the last test can
 * also watch the master volume.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';
import { ItemSounds } from './item-sounds';
import { PlayerVolume } from './player-volume';

/** Plays the sound library: it tells late, and loading takes a while. */
const library = vi.hoisted(() => {
  class Howl {
    isPlaying = false;
    isUnloaded = false;
    level: number;
    private readonly handlers: [event: string, act: () => void][] = [];
    private loadState = 'unloaded';

    constructor(readonly options: { src: string; volume: number }) {
      this.level = options.volume;
      library.sounds.push(this);
    }

    on(event: string, act: () => void): this {
      this.handlers.push([event, act]);
      return this;
    }
    once = this.on;
    load(): void {
      this.loadState = 'loading';
      setTimeout(() => {
        // A sound unloaded within its 100 ms stays silent about loading.
        if (this.isUnloaded) return;
        this.loadState = 'loaded';
        this.tell('load');
      }, 100);
    }
    state = () => this.loadState;
    playing = () => this.isPlaying;
    play(): void {
      this.isPlaying = true;
      this.tell('play');
    }
    pause(): void {
      this.isPlaying = false;
      this.tell('pause');
    }
    volume(level?: number): number {
      return (this.level = level ?? this.level);
    }
    /**
     * Jumps to the goal at once, so loaded shows the final volume while ItemSounds still counts
     * its 300 ms.
     */
    fade(_from: number, to: number): void {
      this.level = to;
    }
    unload(): void {
      this.isPlaying = false;
      this.isUnloaded = true;
    }
    tell(event: string): void {
      // Handlers run from a timer, so under fake timers nothing hears of an event until the clock
      // is advanced, if only by 0.
      for (const [name, act] of this.handlers) if (name === event) setTimeout(act);
    }
  }
  return { Howl, sounds: [] as Howl[], Howler: { volume: vi.fn(), autoSuspend: true } };
});
vi.mock('howler', () => library);

const device = {
  // False means the device offers no volume of its own, so PlayerVolume works on Howler.volume.
  listenToAudioVolumeUpdates: () => false,
  stopListeningToAudioVolumeUpdates: async () => undefined,
} as unknown as MobileDeviceService;

function open(isEndless = true) {
  const volume = new PlayerVolume(device);
  const sounds = new ItemSounds({
    isEndless,
    isStreamed: false,
    addressOf: (key) => key,
    whenFirstPlayed: () => undefined,
    whenHeard: () => undefined,
    whenSilent: () => volume.release(),
  });
  sounds.choose('RAIN');
  // Longer than the 100 ms of loading, so the first sound is ready when a test begins.
  vi.advanceTimersByTime(200);
  return sounds;
}
/** What was loaded, with what it does now. */
const loaded = () =>
  library.sounds.map(({ options, isPlaying, isUnloaded, level }) => {
    const state = isUnloaded ? 'gone' : isPlaying ? 'plays' : 'waits';
    return `${options.src} ${state}${isUnloaded ? '' : ` at ${level}`}`;
  });

beforeEach(() => {
  vi.useFakeTimers();
  library.sounds.length = 0;
});
afterEach(() => void vi.useRealTimers());

it('makes the first sound ready, and plays and pauses it at a tap', () => {
  const sounds = open();
  expect(loaded()).toEqual(['RAIN waits at 1']);
  sounds.toggle();
  expect(loaded()).toEqual(['RAIN plays at 1']);
  // Lets the play event arrive. Before it, isActive is still false, and the next toggle would ask
  // for play again and change nothing.
  vi.advanceTimersByTime(0);
  sounds.toggle();
  expect(loaded()).toEqual(['RAIN waits at 1']);
});

it.each([
  { isEndless: true, next: 'WIND plays at 1' },
  { isEndless: false, next: 'WIND waits at 1' },
])('of quick choices loads the last one; endless: $isEndless', ({ isEndless, next }) => {
  const sounds = open(isEndless);
  sounds.toggle();
  vi.advanceTimersByTime(0);
  // The first choice starts the fade of RAIN. During it, update returns early, so NIGHT and OCEAN
  // only pass through chosenKey and are never loaded.
  for (const key of ['NIGHT', 'OCEAN', 'WIND']) sounds.choose(key);
  expect(sounds.isActive()).toBe(true);
  vi.advanceTimersByTime(1000);

  expect(loaded()).toEqual(['RAIN gone', next]);
  // A sound that isn't endless waits for its own tap, as choose has switched isOn off.
  expect(sounds.isActive()).toBe(isEndless);
});

it('pauses in the middle of a change: the new sound waits', () => {
  const sounds = open();
  sounds.toggle();
  vi.advanceTimersByTime(0);
  sounds.choose('WIND');
  vi.advanceTimersByTime(100);
  // 100 ms into the fade the player still counts as active, so this tap means pause; WIND is
  // loaded afterwards but not started.
  sounds.toggle();
  vi.advanceTimersByTime(1000);
  expect(loaded()).toEqual(['RAIN gone', 'WIND waits at 1']);
});

it('leaves nothing behind of a sound that is replaced while it waits or loads', () => {
  const sounds = open();
  sounds.choose('WIND');
  // Nothing plays and nothing is wanted now, so the choice alone loads nothing.
  expect(loaded()).toEqual(['RAIN waits at 1']);
  sounds.toggle();
  // WIND is still loading here; it is unloaded at once, without a fade.
  sounds.choose('OCEAN');
  vi.advanceTimersByTime(1000);
  expect(loaded()).toEqual(['RAIN gone', 'WIND gone', 'OCEAN plays at 1']);
});

it('tries a sound again that could not be loaded', () => {
  const sounds = open();
  library.sounds[0].tell('loaderror');
  vi.advanceTimersByTime(0);
  // The error has released the sound and switched isOn off, so this tap loads the same key anew.
  sounds.toggle();
  vi.advanceTimersByTime(1000);
  expect(loaded()).toEqual(['RAIN gone', 'RAIN plays at 1']);
});

it('gives games their volume back once the last sound has gone, unless another player is open', () => {
  const { Howler } = library;
  const first = open();
  first.toggle();
  first.end();
  expect(loaded()).toEqual(['RAIN plays at 0']);
  const second = open();
  vi.advanceTimersByTime(300);
  expect(loaded()).toEqual(['RAIN gone', 'RAIN waits at 1']);
  // The first player's fade is over, but a newer one exists, so its release leaves the 0.5 of the
  // second alone.
  expect(Howler.volume).toHaveBeenLastCalledWith(0.5);

  second.choose('WIND');
  second.toggle();
  // Nothing is playing, so the end needs no fade and the master volume is given back immediately.
  second.end(); // While it loads.
  vi.advanceTimersByTime(1000);
  expect(loaded().every((sound) => sound.endsWith('gone'))).toBe(true);
  expect(Howler.volume).toHaveBeenLastCalledWith(1);
  expect(Howler.autoSuspend).toBe(true);
});
