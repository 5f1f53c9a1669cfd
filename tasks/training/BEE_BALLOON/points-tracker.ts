import type { EngineClock, Loop } from '#task-framework/core/engine-clock';

/** Above 400 ms the last balloons of a field would come too late to count. */
const POINTS_TIMER_DELAY = 300;

/** The points that are due: a number, or those that a lost life costs at this level. */
export type Points = number | 'level';

/** Reports popped balloons in groups: many at one go bring extra time. */
export class PointsTracker {
  private currentPoints = 0;
  /** Since the field was begun, or the last life was lost. */
  private totalPoints = 0;
  private readonly timer: Loop;

  constructor(
    private readonly clock: EngineClock,
    private readonly report: (points: Points) => void,
  ) {
    this.timer = clock.every(POINTS_TIMER_DELAY, () => this.checkPoints());
  }

  stop(): void {
    this.clock.remove(this.timer);
  }

  addPoint(): void {
    this.currentPoints++;
    this.totalPoints++;
  }

  checkPoints(): void {
    if (this.currentPoints > 0) this.report(this.currentPoints);
    this.currentPoints = 0;
  }

  /** Balloons that still wait for their report are lost with the life. */
  removeLevelPoints(): void {
    this.takeBack('level');
  }

  removeScenarioPoints(): void {
    this.takeBack(-this.totalPoints);
  }

  private takeBack(points: Points): void {
    this.report(points);
    this.currentPoints = this.totalPoints = 0;
  }
}
