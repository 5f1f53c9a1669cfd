import { EngineClock } from '../../core/engine-clock';

type Manager = Phaser.Sound.BaseSoundManager;
type EngineSound =
  Phaser.Sound.WebAudioSound | Phaser.Sound.HTML5AudioSound | Phaser.Sound.NoAudioSound;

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

/** Two plays of one sound this close together are heard as one loud click. */
const SHORTEST_GAP_MS = 50;

function audioContext(manager: Manager): AudioContext | undefined {
  return 'context' in manager ? (manager.context as AudioContext) : undefined;
}

/** One sound of a task. */
export class GameSound {
  private lastPlayed = -Infinity;
  private loudness = 1;

  constructor(
    private readonly manager: Manager,
    private readonly sound: EngineSound,
    /** The engine tells no end of a sound that it couldn't play, or not to its end. */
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
      // The engine keeps what it can't play yet and plays it all at the first press.
      if (loop || this.canBeHeard()) {
        this.lastPlayed = now;
        this.loudness = volume;
        this.sound.play(marker, { volume, loop, rate });
      }
    }
    if (onEnd && !loop) this.ends.after(this.lengthMs(marker) / rate, onEnd);
  }

  stop(): void {
    this.sound.stop();
    this.ends.removeAll();
    this.lastPlayed = -Infinity;
  }

  private lengthMs(marker: string): number {
    const { markers, totalDuration } = this.sound;
    return 1000 * (marker ? (markers[marker]?.duration ?? 0) : totalDuration);
  }

  private canBeHeard(): boolean {
    const context = audioContext(this.manager);
    return context ? context.state === 'running' : !this.manager.locked;
  }
}

/** All sounds of a running engine: their switch, their pause and their end. */
export class Sounds {
  /** The time by which sounds end: it stands still while the engine is paused. */
  readonly clock = new EngineClock();

  private on = true;
  private paused: Phaser.Sound.BaseSound[] = [];

  constructor(private readonly game: Phaser.Game) {
    // Otherwise a press on the page around the task's frame silences the task.
    game.sound.pauseOnBlur = false;
  }

  /** The switch's own state: the engine's volume lags behind a change. */
  get isOn(): boolean {
    return this.on;
  }
  set isOn(on: boolean) {
    this.on = on;
    this.game.sound.volume = on ? 1 : 0;
  }

  /** A sound for each loaded audio file, by its id. */
  createAll(): Map<string, GameSound> {
    const { cache, sound } = this.game;
    return new Map(
      cache.audio.getKeys().map((id) => {
        const isSprite = cache.json.has(id);
        const engineSound = isSprite ? sound.addAudioSprite(id) : sound.add(id);
        return [id, new GameSound(sound, engineSound as EngineSound, this.clock.branch())];
      }),
    );
  }

  /** Only what plays now comes back at `resume`, not what the game had paused itself. */
  pause(): void {
    const playing = this.game.sound.getAllPlaying();
    for (const sound of playing) sound.pause();
    this.paused.push(...playing);
  }

  resume(): void {
    for (const sound of this.paused) if (sound.isPaused) sound.resume();
    this.paused = [];
  }

  /** "running" where sound can be heard; none without an audio device. */
  get contextState(): AudioContextState | undefined {
    return audioContext(this.game.sound)?.state;
  }

  /** Browsers hold sound back until something was pressed, and phones interrupt it for calls. */
  async wake(): Promise<void> {
    const context = audioContext(this.game.sound);
    await context?.resume().catch((error) => {
      // A task that has ended meanwhile needs no sound.
      if (context.state !== 'closed') throw error;
    });
  }

  destroy(): void {
    this.paused = [];
    this.clock.destroy();
    this.game.sound.stopAll();
  }
}
