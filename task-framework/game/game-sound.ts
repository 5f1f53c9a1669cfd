import type { EngineClock } from '../core/engine-clock';

export interface PlayOptions {
  /** From 0 to 1; 1 when left out. */
  volume?: number;
  loop?: boolean;
  /** Playback speed; 1 when left out. */
  rate?: number;
  /** Part of an audio sprite. */
  marker?: string;
  /** Called after the sound's length, heard or not; never when it is stopped or played anew before. */
  onEnd?: () => void;
}

/** A sound as its engine plays it. */
export interface EngineSound {
  readonly isPlaying: boolean;
  /** Whether the browser lets sounds be heard now. */
  readonly isAudible: boolean;
  play(options: Required<Omit<PlayOptions, 'onEnd'>>): void;
  stop(): void;
  setVolume(volume: number): void;
  /** The length of the whole, or of one part of an audio sprite. */
  lengthMs(marker: string): number;
}

/** Stands in for a file that is missing: games play their sounds without asking, and wait for their ends. */
export const SILENCE: EngineSound = {
  isPlaying: false,
  isAudible: false,
  play() {},
  stop() {},
  setVolume() {},
  lengthMs: () => 0,
};

/** All sounds of a running engine. */
export interface GameSounds {
  /** The player's switch. */
  isOn: boolean;
  /** "running" where sound can be heard; none without an audio device. */
  readonly contextState?: AudioContextState;
  /** A sound for each audio file of the task, by its id. */
  createAll(): Map<string, GameSound>;
  /** Browsers hold sound back until something was pressed, and phones interrupt it for calls. */
  wake(): Promise<void>;
}

export async function wakeContext(context?: AudioContext): Promise<void> {
  await context?.resume().catch((error) => {
    // A task that has ended meanwhile needs no sound.
    if (context.state !== 'closed') throw error;
  });
}

/** Two plays of one sound this close together are heard as one loud click. */
const SHORTEST_GAP_MS = 50;

/** One sound of a task. */
export class GameSound {
  private lastPlayed = -Infinity;
  private loudness = 1;

  constructor(
    private readonly sound: EngineSound,
    /** Engines tell no end of a sound that they couldn't play, or not to its end. */
    private readonly ends: EngineClock,
  ) {}

  get isPlaying(): boolean {
    return this.sound.isPlaying;
  }

  /** May change at every frame. */
  get volume(): number {
    return this.loudness;
  }
  set volume(value: number) {
    this.loudness = value;
    this.sound.setVolume(value);
  }

  /** Plays from the start, also when the sound is playing already. */
  play({ volume = 1, loop = false, rate = 1, marker = '', onEnd }: PlayOptions = {}): void {
    const now = performance.now();
    if (now - this.lastPlayed >= SHORTEST_GAP_MS) {
      this.ends.removeAll();
      // Engines keep what they can't play yet and play it all at the first press.
      if (loop || this.sound.isAudible) {
        this.lastPlayed = now;
        this.loudness = volume;
        this.sound.play({ volume, loop, rate, marker });
      }
    }
    if (onEnd && !loop) this.ends.after(this.sound.lengthMs(marker) / rate, onEnd);
  }

  stop(): void {
    this.sound.stop();
    this.ends.removeAll();
    this.lastPlayed = -Infinity;
  }
}
