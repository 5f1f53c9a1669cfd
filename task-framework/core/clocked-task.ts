import type { SyncState } from '#host-contract/task-reports';
import type { ClockTimes } from './clock';
import type { TaskStatus } from './constants';
import { SingleReasonTimer } from './single-clock';
import type { Timer } from './stacked-clock';
import type { TimeoutsManager } from './timeouts';
import { TutoredTask } from './tutorial-routing';

/** Pauses and resumes a task, and calls its periodic functions, whichever of the two clocks it has. */
export abstract class ClockedTask extends TutoredTask {
  /** Only with the single-reason clock. */
  timeoutsManager?: TimeoutsManager;
  status?: TaskStatus;

  /** The task's own clock; `timer` is the one in force. */
  protected _timer?: Timer | SingleReasonTimer;

  abstract tick(extra?: Partial<SyncState>): void;

  /** The clock in force: while a tutorial runs, the tutorial's own. */
  get timer(): Timer | SingleReasonTimer | undefined {
    const tutorial = this.options.clock === 'stack' ? this.currentTutorial : undefined;
    return tutorial ? tutorial.timer : this._timer;
  }

  pause(reason?: string, pauseGame = this.options.clock === 'single', force = false): void {
    const clock = this.timer;
    if (!(clock instanceof SingleReasonTimer)) {
      clock?.pause(reason, pauseGame, force);
    } else if (clock.isReady() || clock.isStarted() || this.isTutorial()) {
      clock.pause({ reason, task: pauseGame });
    } else {
      this.log('Avoiding to pause, does not seem to be ready', 'debug', 'GamesLib');
    }
  }

  resume(reason = 'game', resumeGame = this.options.clock === 'single'): void {
    const clock = this.timer;
    if (!(clock instanceof SingleReasonTimer)) {
      clock?.resume(reason, resumeGame);
    } else if (clock.isPaused() || this.isTutorial()) {
      clock.resume({ reason, task: resumeGame });
    } else {
      this.log('Avoiding to resume, does not seem to be paused', 'debug', 'GamesLib');
    }
  }

  /** The clock calls these two when the game itself has to stand and may go on. */
  pauseTask(): void {
    if (this.videoTutorial?.hasStarted()) this.videoTutorial.pause();
  }

  resumeTask(): void {
    if (this.videoTutorial?.hasStarted()) this.videoTutorial.play();
  }

  /** Starts the single-reason clock and its tick, once. */
  initTimer(): void {
    if (!(this._timer instanceof SingleReasonTimer) || this._timer.isStarted()) return;
    this._timer.start();
    this._timer.startTicking();
  }

  addExtraTime(seconds?: number | boolean): void {
    this.timer?.addExtraTime(seconds);
  }

  /** Calls a function again and again with 0, 1, 2…, in time of play. Answers what `stopTicking` takes. */
  startTicking(periodMs: number, run: (count: number) => void): number | undefined {
    return this._timer?.startTicking(periodMs, run);
  }

  stopTicking(handle: number): void {
    this._timer?.stopTicking(handle);
  }

  /** @deprecated `timer.start` does the same. */
  startTimer(timeStamp?: number): void {
    this.warnOfOldCall('timer.start');
    if (this._timer instanceof SingleReasonTimer) this._timer.start(timeStamp);
  }

  /** @deprecated `timer.isStarted` does the same. */
  hasTimer(): boolean {
    this.warnOfOldCall('timer.isStarted');
    return this._timer?.isStarted() ?? false;
  }

  /** @deprecated `timer.isTicking` does the same. */
  isTicking(handle?: number): boolean {
    this.warnOfOldCall('timer.isTicking');
    return this._timer instanceof SingleReasonTimer && this._timer.isTicking(handle);
  }

  /** Milliseconds that the task has stood still. */
  get pausedTime(): number {
    return this._timer?.times.paused ?? 0;
  }

  protected override get clockTimes(): ClockTimes | undefined {
    return this._timer?.times;
  }
}
