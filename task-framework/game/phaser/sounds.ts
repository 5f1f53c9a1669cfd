import { EngineClock } from '../../core/engine-clock';
import { type EngineSound, GameSound, type GameSounds, SILENCE, wakeContext } from '../game-sound';

type Manager = Phaser.Sound.BaseSoundManager;
type Playable =
  Phaser.Sound.WebAudioSound | Phaser.Sound.HTML5AudioSound | Phaser.Sound.NoAudioSound;

function audioContext(manager: Manager): AudioContext | undefined {
  return 'context' in manager ? (manager.context as AudioContext) : undefined;
}

function engineSound(manager: Manager, sound: Playable): EngineSound {
  return {
    get isPlaying() {
      return sound.isPlaying;
    },
    get isAudible() {
      const context = audioContext(manager);
      return context ? context.state === 'running' : !manager.locked;
    },
    play: ({ marker, ...options }) => void sound.play(marker, options),
    stop: () => void sound.stop(),
    setVolume: (volume) => void sound.setVolume(volume),
    lengthMs(marker) {
      const { markers, totalDuration } = sound;
      return 1000 * (marker ? (markers[marker]?.duration ?? 0) : totalDuration);
    },
  };
}

/** All sounds of a running engine: their switch, their pause and their end. */
export class Sounds implements GameSounds {
  /** The time by which sounds end: it stands still while the engine is paused. */
  readonly clock = new EngineClock();
  /** Ids of the task's audio files, whether or not they have arrived. */
  files: readonly string[] = [];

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

  createAll(): Map<string, GameSound> {
    return new Map(
      this.files.map((id) => [id, new GameSound(this.engineSound(id), this.clock.branch())]),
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

  get contextState(): AudioContextState | undefined {
    return audioContext(this.game.sound)?.state;
  }

  wake(): Promise<void> {
    return wakeContext(audioContext(this.game.sound));
  }

  destroy(): void {
    this.paused = [];
    this.clock.destroy();
    this.game.sound.stopAll();
  }

  private engineSound(id: string): EngineSound {
    const { cache, sound } = this.game;
    if (!cache.audio.has(id)) return SILENCE;
    const playable = cache.json.has(id) ? sound.addAudioSprite(id) : sound.add(id);
    return engineSound(sound, playable as Playable);
  }
}
