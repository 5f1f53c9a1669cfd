import { EngineClock } from '../core/engine-clock';
import {
  type EngineSound,
  GameSound,
  type GameSounds,
  SILENCE,
  wakeContext,
} from '../game/game-sound';

/** All sounds of a running 3D engine: their switch, their pause and their end. */
export class SceneSounds implements GameSounds {
  /** The time by which sounds end: it stands still while the engine is paused. */
  readonly clock = new EngineClock();

  private readonly instances: pc.SoundInstance[] = [];
  private paused: pc.SoundInstance[] = [];

  constructor(
    private readonly manager: pc.SoundManager,
    private readonly assets: pc.AssetRegistry,
  ) {}

  get isOn(): boolean {
    return this.manager.volume > 0;
  }
  set isOn(on: boolean) {
    this.manager.volume = on ? 1 : 0;
  }

  get contextState(): AudioContextState | undefined {
    return this.manager.context?.state;
  }

  createAll(): Map<string, GameSound> {
    const files = this.assets.list().filter(({ type }) => type === 'audio');
    return new Map(
      files.map(({ name, resource }) => {
        const sound = resource ? this.engineSound(resource as pc.Sound) : SILENCE;
        return [name, new GameSound(sound, this.clock.branch())];
      }),
    );
  }

  /** Only what plays now comes back at `resume`. */
  pause(): void {
    this.paused = this.instances.filter((instance) => instance.pause());
  }

  resume(): void {
    for (const instance of this.paused) instance.resume();
    this.paused = [];
  }

  wake(): Promise<void> {
    return wakeContext(this.manager.context ?? undefined);
  }

  /** The engine closes the audio device itself. */
  destroy(): void {
    this.clock.destroy();
    for (const instance of this.instances) instance.stop();
  }

  private engineSound(sound: pc.Sound): EngineSound {
    const instance = new pc.SoundInstance(this.manager, sound, {});
    const { manager } = this;
    this.instances.push(instance);
    return {
      get isPlaying() {
        return instance.isPlaying;
      },
      get isAudible() {
        return manager.context?.state === 'running';
      },
      play({ volume, loop, rate }) {
        Object.assign(instance, { volume, loop, pitch: rate });
        instance.play();
      },
      stop: () => void instance.stop(),
      setVolume: (volume) => void (instance.volume = volume),
      lengthMs: () => sound.duration * 1000,
    };
  }
}
