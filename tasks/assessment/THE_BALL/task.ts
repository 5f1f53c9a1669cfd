/*
 * Sets up a tracking run with a ball: options, a path from a random corner, and what is reported.
 * During tracking a sampler gathers where ball and cursor are, and the raw data is built from its
 * samples. The results come from the counts and distances on the task itself.
 */
import { CORNERS, type PathPoint, buildBallPath } from '#task-framework/classic/tracking/ball-path';
import { FrameSampler } from '#task-framework/classic/tracking/frame-sampler';
import { TrackingTask, type TrackingOptions } from '#task-framework/classic/tracking/tracking-task';
import { getRandom } from '#task-framework/core/random';
import { buildRawData, buildResults } from './results';

/** The player keeps a cursor on a ball that travels across the field for 56 seconds. */
export class TheBallTask extends TrackingTask {
  /**
   * Narrows the type alone. Without `declare` the class could define the field anew and wipe what
   * the base class has put there.
   */
  declare path: readonly PathPoint[];

  protected readonly options: TrackingOptions = {
    board: {
      atlas: 'atlas',
      frames: { off: 'ball_ko.png', near: 'ball_default.png', on: 'ball_ok.png' },
      ballScale: 0.4375,
      cursorScale: 0.5,
      hint: { x: 1.1, y: 0.6 },
    },
    bounds: { on: 10, near: 42 },
    startsWhen: ['near', 'on'],
    speed: 0.3,
    reminderMs: { mouse: 4000 },
    seconds: 50,
    title: 'ARE_YOU_READY',
    button: 'TEXT_NEXT',
  };
  private readonly sampler = new FrameSampler();

  protected buildPath() {
    return buildBallPath(getRandom(CORNERS)!);
  }

  protected override onTracking(ms: number): void {
    // The path index has to be the current one, so that ball and cursor belong to the same moment.
    this.sampler.look(ms, this.path[this.pathIndex], this.board.cursor);
  }

  protected getResults() {
    // The task is passed as the looks: it has `inside`, `outside` and `mouseDistances` itself.
    return buildResults(this);
  }

  protected override getRawData() {
    return buildRawData(this.sampler.samples);
  }
}
