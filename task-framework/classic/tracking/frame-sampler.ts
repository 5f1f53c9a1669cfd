import type { Point } from '../../core/screen-points';
import type { PathPoint } from './ball-path';
import type { FrameSample } from './frame-data';

const PERIOD_MS = 100;
const LAST_LEG = 5;
const LAST_PERIOD_MS = 50;

/** Notes ten times a second where ball and cursor are, and twice as often in the last leg. */
export class FrameSampler {
  readonly samples: FrameSample[] = [];

  private frameIndex = 0;
  private segmentIndex = -1;
  private periodMs = PERIOD_MS;
  /** Lets the numbers run on when the period changes. */
  private offset = 0;

  /** Called in each step, before the ball moves on. `timestamp` counts from the start of the tracking. */
  look(timestamp: number, ball: PathPoint, cursor: Point): void {
    const frameIndex = Math.floor(timestamp / this.periodMs) - this.offset;
    if (frameIndex > this.frameIndex) {
      this.frameIndex = frameIndex;
      this.samples.push({
        frameIndex,
        segmentIndex: this.segmentIndex + 1,
        timestamp,
        timeDelta: timestamp - (this.samples.at(-1)?.timestamp ?? 0),
        ballX: ball.x,
        ballY: ball.y,
        mouseX: cursor.x,
        mouseY: cursor.y,
      });
    }

    if (ball.segmentIndex <= this.segmentIndex) return;
    this.segmentIndex = ball.segmentIndex;
    if (this.segmentIndex !== LAST_LEG) return;
    this.periodMs = LAST_PERIOD_MS;
    this.offset = this.frameIndex;
  }
}
