import { Clock, type ClockTask } from './clock';

interface StackedClockTask extends ClockTask {
  pauseTask(): void;
  resumeTask(): void;
  focusCanvas(): void;
}

export interface PauseReason {
  name: string;
  priority: number;
}

/** One held reason; `pauseGame` says that the game itself stands still for it. */
export interface PausePlate extends PauseReason {
  pauseGame: boolean;
}

const ranks = {
  ON_DESTROY: 1003,
  ASKING_FOR_FULLSCREEN: 1002,
  GOING_TO_BACKGROUND: 1002,
  USER_PAUSED: 1002,
  DEBUG: 1001,
  ASKING_ABOUT_TUTORIAL: 1000,
  ASK_FINISH: 999,
  ON_CREATION: 888,
  ON_FREEMODE: 777,
  GRAPHICS_LOST: 5,
  NOTIFICATION: 4,
  VIDEO_TUTORIAL: 3,
  TUTORIAL: 2,
  GAME: 1,
  NULL: 0,
};

/** The known pause reasons; a higher priority holds more strongly. */
export const TimerPriority = Object.fromEntries(
  Object.entries(ranks).map(([name, priority]) => [name, { name, priority }]),
) as Record<keyof typeof ranks, PauseReason>;

/** Marks a clock that runs without a tick. */
const WITHOUT_TICK = -1;

/**
 * A clock that many parts of a task hold at once: it keeps a stack of ranked pause reasons and runs
 * while the stack is empty.
 */
export class Timer extends Clock {
  /** The top comes first. Gone once the clock is destroyed. */
  _stack?: PausePlate[];
  ticking?: number;

  declare protected task?: StackedClockTask;

  constructor(
    task: StackedClockTask,
    private func: (() => void) | undefined,
    readonly name: string,
  ) {
    super(task);
    this._stack = [];
  }

  get status(): PausePlate | undefined {
    return this._stack?.[0];
  }

  isPlaying(): boolean {
    return this._stack?.length === 0;
  }

  isPaused(): boolean {
    return !this.isPlaying();
  }

  override getPlayedTime(): number {
    return Math.max(0, super.getPlayedTime());
  }

  getRemainingTime(): number {
    if (!this.task || this.task.isTutorial()) return Number.MAX_SAFE_INTEGER;
    return Math.max(0, (this.task.levels?.getTimeLimit() ?? 0) - this.getPlayedTime());
  }

  /** Begins play, or begins it anew. The game is resumed, whether or not it stood. */
  start(): void {
    this.times = { start: Date.now(), paused: 0, extra: this.times.extra };
    this.lastPauseTimeStamp = undefined;
    this.clear();
  }

  stop(): void {
    this.pause(undefined, false, true);
    this.times = { paused: 0, extra: this.times.extra };
  }

  clear(): void {
    if (!this._stack) return;
    this._stack = [];
    this.resume(undefined, true);
  }

  addExtraTime(seconds?: number | boolean): void {
    this.grant(seconds || this.usualExtraTime());
  }

  parseReason(reason?: unknown): PauseReason {
    if (typeof reason === 'object' && reason !== null) return reason as PauseReason;
    if (typeof reason !== 'string') return TimerPriority.NULL;
    return Object.hasOwn(TimerPriority, reason)
      ? TimerPriority[reason as keyof typeof ranks]
      : { name: reason, priority: 0 };
  }

  /**
   * A reason that ranks no higher than the one on top leaves no trace, not even a pause of the game.
   * A forced one is always held, and lowers the bar for the next.
   */
  pause(reason?: unknown, pauseGame = false, force = false): void {
    if (!this._stack) return;
    const { name, priority } = this.parseReason(reason);
    const top = this.status;
    if (!force && top && priority <= top.priority) return;

    const place = force ? this._stack.findIndex((plate) => plate.priority >= priority) : 0;
    this._stack.splice(Math.max(place, 0), 0, { name, priority, pauseGame });
    if (this.ticking !== undefined) {
      this.lastPauseTimeStamp = Date.now();
      this.endRepeating(this.ticking);
      this.ticking = undefined;
    }
    if (pauseGame) this.task?.pauseTask();
    this.task?.connections?.sync();
    this.log(`[${this.name}] Task paused with reason (${name})`, 'debug');
  }

  /** The game runs again when no reason that is left holds it, even while the clock still stands. */
  resume(reason?: unknown, resumeGame = false): void {
    if (!this._stack) return;
    const { name, priority } = this.parseReason(reason);
    const place = this._stack.findIndex((plate) => plate.priority === priority);
    if (place >= 0) this._stack.splice(place, 1);
    if (resumeGame && !this._stack.some((plate) => plate.pauseGame)) this.task?.resumeTask();
    if (!this.isPlaying() || this.ticking !== undefined) return;

    this.ticking = this.func ? this.repeat(Clock.TICK_MS, () => this.tick()) : WITHOUT_TICK;
    const pausedMs = this.getCurrentPauseTime();
    this.times.paused += pausedMs;
    this.moveEvents(pausedMs);
    this.lastPauseTimeStamp = undefined;
    this.task?.connections?.sync();
    this.task?.focusCanvas();
    this.log(`[${this.name}] Timer resumed for reason (${name})`, 'debug');
  }

  /** A pause of the host goes over to the clock that is now in force: there the host will end it. */
  handOver(next: Timer): void {
    const held = this._stack?.find(({ priority }) => priority === ranks.USER_PAUSED);
    if (!held) return;
    this._stack = this._stack?.filter((plate) => plate !== held);
    next.pause(held, held.pauseGame, true);
  }

  tick(): void {
    this.func?.();
    // The tick may have ended the task.
    this.task?.connections?.sync();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.ticking = undefined;
    this.func = undefined;
    this._stack = undefined;
  }
}
