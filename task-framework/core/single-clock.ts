/*
 * Measures the played time of a task and drives its tick, and lets a single named reason hold
 * both. A pause passes through the task's hooks, the clock's status, the game and the time-outs; a
 * resume takes the same path back and adds the length of the pause to `times.paused`. Apart from
 * the reasons, pauseTimer() can hold the status and the time. While that hold lasts, pause() and
 * resume() leave status and time stamp alone, so the two ways share these fields without ending
 * each other's work.
 */
import { Clock, type ClockTask } from './clock';
import { STATUS_PAUSED, STATUS_READY, type TaskStatus, TIMER_REASONS } from './constants';

/** What to do with the clock's pause: by default everything. */
export interface PauseOptions {
  reason?: string;
  /** Calls the task's hooks around it. */
  hooks?: boolean;
  /** Pauses or resumes the game too. */
  task?: boolean;
  /** Changes the clock's status, and with it the played time. */
  status?: boolean;
}

/**
 * Hooks that a task lacks are skipped in silence, whereas a missing `pauseTask` or `resumeTask` is
 * logged as an error and the rest of the pause or resume still takes place.
 */
interface SingleClockTask extends ClockTask {
  status?: TaskStatus;
  readonly timeoutsManager?: { pause(): void; resume(): void };
  tick(): void;
  /**
   * Gets the options with their defaults filled in.
   */
  pauseTask?(options: PauseOptions): void;
  resumeTask?(): void;
  beforePause?(): void;
  afterPause?(): void;
  beforeResume?(): void;
  afterResume?(): void;
}

/** A clock that is held by one reason at a time; who resumes it must name that reason. */
export class SingleReasonTimer extends Clock {
  status?: TaskStatus;
  pauseReason?: string;
  /** Time stands still while the game goes on. */
  timerIsForcedToPause = false;
  /**
   * The handle of the task's own tick only. A function given to startTicking() has a handle that
   * just its caller gets.
   */
  ticking?: number;

  /**
   * Narrows the type without creating a field, which could otherwise be set to undefined after the
   * base constructor has stored the task.
   */
  declare protected task?: SingleClockTask;

  constructor(task: SingleClockTask) {
    super(task);
    this.init();
  }

  /**
   * Leaves a running tick alone, which is why reset() stops it first.
   */
  init(): void {
    this.status = undefined;
    this.times = { paused: 0, extra: 0 };
    this.pauseReason = undefined;
    this.lastPauseTimeStamp = undefined;
    this.timerIsForcedToPause = false;
  }

  reset(): void {
    if (this.isTicking()) this.stopTicking();
    this.init();
  }

  getStatus(): TaskStatus | undefined {
    return this.status;
  }

  isPaused(): boolean {
    return this.status === STATUS_PAUSED;
  }

  /**
   * False, like isPaused(), until a first pause or resume sets the status. The tick runs in that
   * state too, because it asks only whether the clock is paused.
   */
  isReady(): boolean {
    return this.status === STATUS_READY;
  }

  /** A time stamp moves the start of a clock that has started already. */
  start(timeStamp?: number): void {
    // A repeated start() keeps the first start time, so the time already played isn't lost.
    if (timeStamp === undefined) {
      this.times.start ??= Date.now();
    } else if (this.isStarted()) {
      this.times.start = timeStamp;
      // The pauses so far belong to the old start and would shorten the time counted from the new
      // one.
      this.times.paused = 0;
    }
  }

  /**
   * May fall below zero: with a limit of 90000 ms and 95000 ms played it gives -5000.
   */
  getRemainingTime(): number {
    return (this.task?.levels?.getTimeLimit() ?? 0) - this.getPlayedTime();
  }

  /**
   * Only a missing value brings the usual grant; an explicit 0 is passed on as 0.
   */
  addExtraTime(seconds?: number | boolean): void {
    this.grant(seconds ?? this.usualExtraTime());
  }

  /** Without a function it starts the task's own tick, once. */
  override startTicking(periodMs: number, run: (count: number) => void): number;
  override startTicking(periodMs?: number): number | false;
  override startTicking(periodMs = Clock.TICK_MS, run?: (count: number) => void): number | false {
    if (run) return super.startTicking(periodMs, run);
    if (this.isTicking()) {
      this.log('Refusing to start another tick function', 'warn');
      return false;
    }
    // The interval beats on through a pause, so each beat has to ask for the status before it
    // calls the task.
    this.ticking = this.repeat(periodMs, () => {
      if (!this.isPaused()) this.task?.tick();
      else this.log('Refusing to trigger tick function, game seems paused', 'western_spy');
    });
    this.log('Started tick function', 'debug');
    return this.ticking;
  }

  override stopTicking(handle = this.ticking): void {
    // Another handle belongs to a periodic function, whose end is the base class's business.
    if (handle === undefined || handle !== this.ticking) {
      super.stopTicking(handle);
      return;
    }
    this.endRepeating(handle);
    // Without this, startTicking() would refuse to start the tick again.
    this.ticking = undefined;
    this.log('Stopped tick', 'debug');
  }

  isTicking(handle?: number): boolean {
    return handle !== undefined || this.ticking !== undefined;
  }

  pause({ reason, hooks = true, task = true, status = true }: PauseOptions = {}): void {
    if (this.pauseReason === TIMER_REASONS.GRAPHICS_LOST) {
      // The game stands already. A pause of the player outlasts the loss.
      this.pauseReason = reason;
      // Hooks, game and time-outs were handled when the graphics were lost. The time stamp stays
      // as well, so loss and pause count as one stretch.
      return;
    }
    if (this.pauseReason !== undefined) {
      const change = `from (${this.pauseReason}) to  (${reason ?? null})`;
      this.log(`Unable to change task pause reason ${change}`, 'info');
      return;
    }
    if (hooks) this.task?.beforePause?.();
    this.pauseReason = reason;
    // During a hold by pauseTimer() the older time stamp must survive. With a hold from 0 to 2000
    // ms and a pause at 1000 ms, a new stamp would count only 1000 ms as paused.
    if (status && !this.timerIsForcedToPause) {
      this.setStatus(STATUS_PAUSED);
      this.lastPauseTimeStamp = Date.now();
    }
    if (!task) this.log('Pausing without game.pause', 'debug');
    else if (!this.task?.pauseTask) this.log('Function pauseTask is not defined', 'error');
    else {
      this.task.pauseTask({ reason, hooks, task, status });
      this.log(reason ? `Task paused with reason (${reason})` : 'Task paused', 'debug');
    }
    // The time-outs stop even when the options spare the game or the status.
    this.task?.timeoutsManager?.pause();
    if (hooks) this.task?.afterPause?.();
  }

  resume({ reason, hooks = true, task = true, status = true }: PauseOptions = {}): void {
    // With no reason held, any resume gets through, whatever it names.
    if (this.pauseReason !== undefined && reason !== this.pauseReason) {
      const refused = `Unable to resume task by (${reason ?? null})`;
      this.log(`${refused}, currenly paused by (${this.pauseReason})`, 'info');
      return;
    }
    if (hooks) this.task?.beforeResume?.();
    this.pauseReason = undefined;
    // Read before endPause() clears the time stamp. The events move by this length, so that their
    // distance in played time stays the same.
    const pausedMs = this.getCurrentPauseTime();
    if (this.lastPauseTimeStamp !== undefined) {
      if (this.task?.gameEvents) this.moveEvents(pausedMs);
      else this.log('GameEvents is not defined, skipping realign', 'warn');
    }
    // A forced hold outlasts this resume; resumeTimer() adds its time later.
    if (status && !this.timerIsForcedToPause) this.endPause();
    if (!task) this.log('Resuming without game.resume', 'debug');
    else if (!this.task?.resumeTask) this.log('Function resumeTask is not defined', 'error');
    else {
      this.task.resumeTask();
      this.log(reason ? `Task resumed for reason (${reason})` : 'Task resumed', 'debug');
    }
    this.task?.timeoutsManager?.resume();
    if (hooks) this.task?.afterResume?.();
  }

  /** Holds the time alone: the game and the pause reason stay as they are. */
  pauseTimer(): void {
    this.timerIsForcedToPause = true;
    this.setStatus(STATUS_PAUSED);
    this.lastPauseTimeStamp = Date.now();
    this.task?.connections?.sync();
  }

  resumeTimer(): void {
    // Without a hold there is nothing to end, and going on would set a clock paused by a reason to
    // ready.
    if (!this.timerIsForcedToPause) return;
    this.timerIsForcedToPause = false;
    this.endPause();
    this.task?.connections?.sync();
  }

  private endPause(): void {
    this.setStatus(STATUS_READY);
    // Has to come before the time stamp is cleared. A pause of a clock that hasn't started adds
    // nothing.
    if (this.isStarted()) this.times.paused += this.getCurrentPauseTime();
    this.lastPauseTimeStamp = undefined;
  }

  /**
   * Keeps the task's copy of the status in step with the clock's own.
   */
  private setStatus(status: TaskStatus): void {
    this.status = status;
    if (this.task) this.task.status = status;
  }
}
