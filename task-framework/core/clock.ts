import type { LogLevel } from './logger';

/** What a clock uses of its task. */
export interface ClockTask {
  readonly levels?: {
    getTimeLimit(): number;
    setExtraTime(seconds?: number | boolean): void;
    getCurrentLevelSettings(): { sublevel?: unknown };
  };
  readonly connections?: { sync(): unknown };
  readonly gameEvents?: { getEvents(): { date: number }[] };
  isTutorial(): boolean;
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/** Saved games carry this record. */
export interface ClockTimes {
  /** Milliseconds since the epoch; absent while play hasn't started. */
  start?: number;
  /** Milliseconds of finished pauses. */
  paused: number;
  /** Milliseconds granted by the game. */
  extra: number;
}

type Interval = ReturnType<typeof setInterval>;

/** Counts the played time of a task and calls periodic functions while it runs. */
export abstract class Clock {
  static readonly TICK_MS = 100;

  times: ClockTimes;
  /** When the present pause began; absent while the clock runs. */
  lastPauseTimeStamp?: number;

  private readonly periodic = new Map<number, Interval>();
  private lastHandle = 0;

  constructor(protected task?: ClockTask) {
    this.times = { paused: 0, extra: 0 };
  }

  abstract isPaused(): boolean;
  abstract getRemainingTime(): number;
  /** Without an amount the clock grants what the present sublevel gives. */
  abstract addExtraTime(seconds?: number | boolean): void;

  isStarted(): boolean {
    return this.times.start !== undefined;
  }

  /** In milliseconds; not a number while play hasn't started. */
  getPlayedTime(): number {
    const { start = NaN, paused } = this.times;
    return (this.lastPauseTimeStamp ?? Date.now()) - start - paused;
  }

  getCurrentPauseTime(): number {
    return this.lastPauseTimeStamp === undefined ? 0 : Date.now() - this.lastPauseTimeStamp;
  }

  /** Calls a function again and again with 0, 1, 2…; while the clock stands, no call is made or counted. */
  startTicking(periodMs: number, run: (count: number) => void): number {
    let count = 0;
    const handle = this.repeat(periodMs, () => {
      if (this.isPaused()) this.log('Refusing to trigger fn, game seems paused', 'western_spy');
      else run(count++);
    });
    this.log(`Started ticking function with id (${handle})`, 'debug');
    return handle;
  }

  stopTicking(handle?: number): void {
    if (handle === undefined) {
      this.log('Refusing to stop no tick function', 'warn');
      return;
    }
    this.endRepeating(handle);
    this.log(`Stopped ticking function with id (${handle})`, 'debug');
  }

  log(message: string, mode?: LogLevel, sender = 'Timer'): void {
    this.task?.log(message, mode, sender);
  }

  onDestroy(): void {
    this.periodic.forEach((interval) => clearInterval(interval));
    this.periodic.clear();
    this.task = undefined;
  }

  protected repeat(periodMs: number, run: () => void): number {
    const handle = ++this.lastHandle;
    this.periodic.set(handle, setInterval(run, periodMs));
    return handle;
  }

  protected endRepeating(handle: number): void {
    clearInterval(this.periodic.get(handle));
    this.periodic.delete(handle);
  }

  protected grant(seconds: number | boolean | undefined): void {
    const granted = Number(seconds) || 0;
    this.times.extra += granted * 1000;
    this.task?.levels?.setExtraTime(granted);
  }

  /** The seconds that the present sublevel gives at a time. */
  protected usualExtraTime(): number {
    const sublevel = this.task?.levels?.getCurrentLevelSettings().sublevel as
      { extraTimeLevel?: number } | undefined;
    return sublevel?.extraTimeLevel ?? 0;
  }

  /** The age of a scored happening counts time of play alone. */
  protected moveEvents(ms: number): void {
    this.task?.gameEvents?.getEvents().forEach((event) => (event.date += ms));
  }
}
