import type { LogLevel } from './logger';

/** What the switch uses of its task: hooks that each task may have or not. */
export interface SoundTask {
  soundEnabled?: boolean;
  beforeSoundOn?(): void;
  afterSoundOn?(): void;
  beforeSoundOff?(): void;
  afterSoundOff?(): void;
  /** Sets the engine's volume. */
  setSound?(isOn: boolean, reason?: string): void;
  /** The engine's own answer, which wins over the flag. */
  isTaskSoundOn?(): boolean;
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/** The one place through which a task's sound is switched. */
export class Sound {
  constructor(readonly task: SoundTask) {
    this.init();
  }

  init(): void {}

  on(_reason?: string): void {
    this.task.beforeSoundOn?.();
    this.task.setSound?.(true);
    this.task.soundEnabled = true;
    this.task.afterSoundOn?.();
    this.log('Sound has been enabled', 'debug');
  }

  off(reason?: string): void {
    this.task.beforeSoundOff?.();
    this.task.setSound?.(false, reason);
    this.task.soundEnabled = false;
    this.task.afterSoundOff?.();
    this.log('Sound has been disabled', 'debug');
  }

  isOn(): boolean {
    return this.task.isTaskSoundOn?.() ?? Boolean(this.task.soundEnabled);
  }

  log(message: string, level?: LogLevel, sender = 'Sound'): void {
    this.task.log(message, level, sender);
  }
}
