import type { EngineClock, Timed } from '../core/engine-clock';

export interface CountdownHooks {
  /** Every second: what is left, as a text and as a number. */
  show(text: string, seconds: number): void;
  /** Comes a second after 0 was shown, before that is shown again. It may start the next countdown. */
  onEnd(): void;
}

/** A trial's time, in whole seconds. It first shows itself one second after its start. */
export class Countdown {
  private seconds = 0;
  private ticking?: Timed;
  private isPaused = false;

  constructor(
    private readonly clock: EngineClock,
    private readonly hooks: CountdownHooks,
  ) {}

  start(seconds: number): void {
    this.seconds = seconds;
    this.goOn();
  }

  pause(): void {
    this.stop();
    this.isPaused = true;
  }

  /** Begins a full second. */
  resume(): void {
    if (this.isPaused) this.goOn();
  }

  private goOn(): void {
    this.stop();
    this.isPaused = false;
    this.ticking = this.clock.every(1000, () => this.tick());
  }

  private stop(): void {
    this.clock.remove(this.ticking);
  }

  private tick(): void {
    if (this.seconds <= 0) {
      this.stop();
      this.hooks.onEnd();
    }
    this.hooks.show(timeText(this.seconds), this.seconds);
    this.seconds--;
  }
}

/** 75 seconds are "01:15". */
export function timeText(seconds: number): string {
  const digits = (value: number) => String(Math.floor(value)).padStart(2, '0');
  return `${digits(seconds / 60)}:${digits(seconds % 60)}`;
}
