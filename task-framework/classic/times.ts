import { EngineClock } from '../core/engine-clock';
import { PageTimers } from '../core/page-timers';

/** One instant on both clocks, in milliseconds. */
export interface Moment {
  /** On the page's steady clock. */
  wall: number;
  /** The same without the pauses. */
  running: number;
}

/** Time stamps come in steps of 0.1 ms: anything finer is noise. */
export const passed = (from: number, to: number) => Math.round((to - from) * 10) / 10;

/**
 * The three kinds of time that a test uses: running time, wall time and the page's own delays. All
 * of it follows the time stamps of frames and presses, since an engine smooths and caps its own.
 */
export class TestTimes {
  /** Stands still in pauses. Time-outs, delays and tweens are on it; a stopwatch is a branch of it. */
  readonly running = new EngineClock();

  private pausedAt?: number;
  /** Wall time that running time leaves out: the pauses, and all before the first frame or pause. */
  private leftOut?: number;
  private awaitingFrame: ((shown: Moment) => void)[] = [];

  constructor(
    /** Delays that no pause stops. */
    readonly page: Pick<PageTimers, 'after' | 'end'> = new PageTimers(),
    private readonly readClock = () => performance.now(),
  ) {}

  at(wall: number): Moment {
    this.leftOut ??= wall;
    return { wall, running: Math.min(wall, this.pausedAt ?? wall) - this.leftOut };
  }

  /** Runs what is due until then. */
  moveTo(wall: number): void {
    const ms = this.at(wall).running - this.running.ms;
    if (ms > 0) this.running.advance(ms);
  }

  /** Calls back with the frame that shows what is on the canvas now. */
  whenShown(run: (shown: Moment) => void): void {
    this.awaitingFrame.push(run);
  }

  /** The frame that began at `wall` has been drawn. */
  frameDrawn(wall: number): void {
    for (const run of this.awaitingFrame.splice(0)) run(this.at(wall));
  }

  pause(): void {
    this.pausedAt ??= this.readClock();
    this.leftOut ??= this.pausedAt;
    this.running.stop();
  }

  resume(): void {
    if (this.pausedAt === undefined) return;
    this.leftOut! += this.readClock() - this.pausedAt;
    this.pausedAt = undefined;
    this.running.start();
  }

  /** Calls off all that is still to come, for good. */
  end(): void {
    this.running.destroy();
    this.page.end();
    this.awaitingFrame = [];
  }
}
