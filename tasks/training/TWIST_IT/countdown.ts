import type { Timed } from '#task-framework/core/engine-clock';
import type { Game } from './game';

const UPDATE_MS = 500;
/** From an empty dial to a full one. */
const TIMER_RESET_TIME = 600;
const YELLOW = 0xffc413;
const SCALE = 0.75;

/** The time for one sublevel, on a dial that empties. It goes on while tiles fall. */
export class Countdown {
  readonly clock: Phaser.GameObjects.Container;
  /** Milliseconds. */
  initialDuration = 0;
  /** What a full dial stands for. */
  private totalDuration = 0;
  private readonly fill: Phaser.GameObjects.Graphics;
  private readonly hand: Phaser.GameObjects.Image;
  private readonly radius: number;
  private end?: Timed;
  private loop?: Timed;
  private refill?: Timed;

  constructor(
    private readonly task: Game,
    x: number,
    y: number,
    private readonly onOutOfTime: () => void,
  ) {
    const { scene } = task;
    const face = scene.add.image(0, 0, 'atlas_ui', 'clock').setScale(SCALE);
    this.fill = scene.add.graphics();
    this.hand = scene.add.image(0, 0, 'atlas_ui', 'clock_hand').setScale(SCALE);
    this.radius = 0.44 * face.displayWidth;
    this.clock = scene.add
      .container(x, y, [face, this.fill, this.hand])
      .setSize(face.displayWidth, face.displayHeight);
    this.updateClock(360);
  }

  start(): void {
    this.stop();
    this.totalDuration = this.initialDuration;
    this.run(this.initialDuration);
  }

  /** Only for a time that runs. */
  addTime(ms: number): void {
    const remaining = this.getRemainingTime();
    if (!remaining) return;
    this.totalDuration += ms;
    this.run(remaining + ms);
  }

  /** 0 when it doesn't run. */
  getRemainingTime(): number {
    const { engineClock } = this.task;
    return this.end && engineClock.has(this.end)
      ? Math.max(0, Math.round(this.end.due - engineClock.ms))
      : 0;
  }

  /** The dial stays as it is. */
  stop(): void {
    const { engineClock } = this.task;
    for (const item of [this.end, this.loop]) engineClock.remove(item);
  }

  /** Stops, and fills the dial. */
  reset(): void {
    if (!this.getRemainingTime()) return;
    const { angle } = this;
    this.stop();
    this.fillFrom(angle);
  }

  private run(ms: number): void {
    const { engineClock } = this.task;
    this.stop();
    this.end = engineClock.after(ms, () => {
      this.stop();
      this.fillFrom(0);
      this.onOutOfTime();
    });
    this.loop = engineClock.every(UPDATE_MS, () => this.updateClock(this.angle));
    this.updateClock(this.angle);
  }

  private get angle(): number {
    return (360 * this.getRemainingTime()) / this.totalDuration;
  }

  private fillFrom(from: number): void {
    const { engineClock } = this.task;
    const dial = { angle: from };
    engineClock.remove(this.refill);
    this.refill = engineClock.tween(dial, { angle: 360 }, (TIMER_RESET_TIME * (360 - from)) / 360, {
      onUpdate: () => this.updateClock(dial.angle),
    });
  }

  /** Degrees that are left, clockwise from twelve o'clock. */
  private updateClock(angle: number): void {
    const { fill, hand, radius } = this;
    fill.clear().fillStyle(YELLOW);
    if (Math.round(angle) === 360) {
      hand.setAngle(0);
      fill.fillCircle(-1, 0, radius);
    } else if (Math.trunc(angle) === 0) {
      hand.setAngle(0);
    } else {
      // The hand stands a little behind the edge.
      hand.setAngle((angle * 353) / 360);
      const top = -Math.PI / 2;
      fill.slice(-1, 0, radius, top, top + (angle * Math.PI) / 180).fillPath();
    }
  }
}
