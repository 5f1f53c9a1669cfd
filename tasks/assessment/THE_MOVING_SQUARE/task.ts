/*
 * Runs the tracking test on a square path and samples it for the results. The base class moves the
 * ball and judges the cursor; onTracking keeps the judged distance, and a timer calls scan, which
 * turns path progress into looks. At the end buildResults reads those looks. Sampling goes by
 * points passed, not by time, so the number of looks depends on the path alone.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { CORNERS } from '#task-framework/classic/tracking/ball-path';
import { TrackingTask, type TrackingOptions } from '#task-framework/classic/tracking/tracking-task';
import { getRandom } from '#task-framework/core/random';
import { addLook, newLooks } from './looks';
import { type TrackPoint, buildTrack } from './path';
import { buildResults } from './results';

const REMINDER_MS = 10_000;
const SCAN_MS = 50;
/** Ball and cursor are looked at whenever the ball has passed so many points of its path. */
const POINTS_BETWEEN_LOOKS = 20;

/** The player keeps a cursor on a ball that runs along the sides of a square and turns back at times. */
export class TheMovingSquareTask extends TrackingTask {
  /**
   * Only narrows the type: `declare` creates no field, so the value set by the base class isn't
   * overwritten.
   */
  declare path: readonly TrackPoint[];

  protected readonly options: TrackingOptions = {
    board: {
      atlas: 'atlas0',
      frames: { off: 'ko.png', near: 'default.png', on: 'ok.png' },
      ballScale: 1,
      cursorScale: 1,
      hint: { x: 1.25, y: 0.6 },
    },
    bounds: { on: 20, near: 40 },
    startsWhen: ['on'],
    speed: 1.8,
    marksApproach: true,
    reminderMs: { mouse: REMINDER_MS, joystick: REMINDER_MS },
    seconds: 90,
    title: 'OBJECTIVE',
    button: 'TEXT_NEXT',
  };

  private readonly looks = newLooks();
  private judgedDistance = 0;
  private scannedIndex = 0;

  override onStart(): void {
    this.connections.initAccuracyFunction(this.record);
    super.onStart();
  }

  protected buildPath() {
    return buildTrack(getRandom(CORNERS)!);
  }

  protected override drawGround(): void {
    const { width, height } = TEST_SIZE;
    this.scene.add.image(width / 2, height / 2, 'atlas0', 'track.png');
  }

  /**
   * The game stands still while the explanation is open; begin() resumes it.
   */
  protected override explain(): void {
    this.pauseGame();
    super.explain();
  }

  protected override begin(): void {
    this.resumeGame();
    super.begin();
  }

  protected override startTracking(wall: number): void {
    super.startTracking(wall);
    this.engineClock.every(SCAN_MS, () => this.scan());
  }

  protected override onTracking(): void {
    this.judgedDistance = this.distance;
  }

  protected getResults() {
    return buildResults(this.looks);
  }

  private scan(): void {
    const { pathIndex, path, board, engineClock, judgedDistance: distance } = this;
    const { reversal } = path[pathIndex];
    // Copied, because addLook keeps the look and compares its cursor with the next one; a live
    // object would move along with it.
    const cursor = { x: board.cursor.x, y: board.cursor.y };
    // Counts the looks due up to an index. From 30 to 85 it goes from 2 to 5, so three looks are
    // added, all with the same distance, cursor and time.
    const passedBefore = (index: number) => Math.ceil(index / POINTS_BETWEEN_LOOKS);
    // After a stall there may be several at once.
    for (let due = passedBefore(pathIndex) - passedBefore(this.scannedIndex); due > 0; due--) {
      addLook(this.looks, { distance, cursor, reversal, time: engineClock.ms });
    }
    this.scannedIndex = pathIndex;
  }
}
