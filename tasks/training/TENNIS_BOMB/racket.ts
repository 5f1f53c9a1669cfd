import type { Vector } from './ballistics';

/** How high the middle of its strings is. */
export const MIDDLE = 2.8;
/** Where it may go: half the way across, and from far to near. */
const REACH = { x: 14, far: 9, near: 34 };
/** Meets balls with its middle so high. */
const NET = { width: 4.4, height: 5, depth: 1.4, y: 2.2 };
const START = 29;
const MOST_DAMAGE = 2;
const REPAIR_S = 2;
const CROSS_S = 0.5;
const SWING_S = 0.2;
const BACK_S = 0.2;

interface Swing {
  /** Degrees to the side at which it ends, and where it began. */
  to: number;
  from: number;
  seconds: number;
  time: number;
}

export interface RacketHooks {
  /** The mark of a miss has gone. */
  onCrossGone(): void;
  /** The swing towards a ball has ended. */
  onHit(): void;
}

/** The player's racket: where it stands, how it swings, its damage and the mark of a miss. */
export class Racket {
  readonly position: Vector = { x: 0, y: 0, z: START };
  /** Degrees, of the swing. */
  roll = 0;
  pitch = 0;
  /** 1: cracked, 2: broken, so that it meets nothing. */
  damage = 0;
  isCrossed = false;
  isDisabled = false;

  private repairIn = 0;
  private crossFor = 0;
  private swing?: Swing;
  private back?: { roll: number; pitch: number; time: number };

  constructor(private readonly hooks: RacketHooks) {}

  move(x: number, z: number): void {
    this.position.x = Math.min(Math.max(x, -REACH.x), REACH.x);
    this.position.z = Math.min(Math.max(z, REACH.far), REACH.near);
  }

  reset(): void {
    this.isDisabled = this.isCrossed = false;
    this.damage = 0;
    this.move(0, START);
  }

  /** Shows that a ball was missed. A further miss keeps the mark for longer. */
  cross(): void {
    this.isCrossed = true;
    this.crossFor = CROSS_S;
  }

  crack(): void {
    this.damage = Math.min(this.damage + 1, MOST_DAMAGE);
    this.repairIn = REPAIR_S;
  }

  meets({ x, y, z }: Vector): boolean {
    const { position } = this;
    return (
      !this.isDisabled &&
      this.damage < MOST_DAMAGE &&
      Math.abs(x - position.x) <= NET.width / 2 &&
      Math.abs(y - NET.y) <= NET.height / 2 &&
      Math.abs(z - position.z) <= NET.depth / 2
    );
  }

  swingTo(ball: Vector): void {
    const { x, y, z } = this.position;
    const way = { x: ball.x - x, y: ball.y - y, z: ball.z - z };
    const length = Math.hypot(way.x, way.y, way.z);
    this.back = undefined;
    this.swing = {
      to: (Math.atan2(-way.x, way.y) * 180) / Math.PI,
      from: this.roll,
      // The farther to the side, the quicker.
      seconds: SWING_S - 0.1 * Math.min(Math.abs(way.x / length), 1),
      time: 0,
    };
  }

  update(seconds: number): void {
    this.updateSwing(seconds);
    if (this.damage > 0) {
      this.repairIn -= seconds;
      if (this.repairIn <= 0) {
        this.damage--;
        this.repairIn = REPAIR_S;
      }
    }
    if (!this.isCrossed) return;
    this.crossFor -= seconds;
    if (this.crossFor > 0) return;
    this.isCrossed = false;
    this.hooks.onCrossGone();
  }

  private updateSwing(seconds: number): void {
    const { swing, back } = this;
    if (swing) {
      swing.time += seconds;
      const part = Math.min(swing.time / swing.seconds, 1);
      this.roll = swing.from + (swing.to - swing.from) * part;
      this.pitch -= 3 * (8 * part * (1 - part) - 1);
      if (part < 1) return;
      this.swing = undefined;
      this.back = { roll: this.roll, pitch: this.pitch, time: 0 };
      this.hooks.onHit();
    } else if (back) {
      back.time += seconds;
      const left = 1 - Math.min(back.time / BACK_S, 1);
      this.roll = back.roll * left;
      this.pitch = back.pitch * left;
      if (left === 0) this.back = undefined;
    }
  }
}
