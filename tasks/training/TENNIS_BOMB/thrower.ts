import { randomFraction } from '#task-framework/core/random';
import { Ballistics, type LateralArc, type Vector } from './ballistics';
import type { Item } from './plan';

/** Across the whole court, shared by the machines. */
const LANES = 28;
const AIM = { y: 0.2, z: 14 };
const AIM_MARGIN = 2;
/** Where balls leave a machine. */
const MUZZLE = { y: 4, z: -19.6 };
const THROW = { speed: 40, height: 16 };

/** A ball machine. Between two throws it moves to where it aims next. */
export class Thrower {
  private readonly items: Item[] = [];
  private readonly middle: number;
  private start: number;
  private pointing: number;
  private time = 0;
  private movingTime = 0;
  private isMoving = true;

  /** `lane` counts from 0. */
  constructor(
    private readonly lane: number,
    private readonly lanes: number,
  ) {
    this.start = this.middle = (LANES * (lane + 0.5)) / lanes - LANES / 2;
    this.pointing = this.middle;
  }

  get x(): number {
    const part = this.movingTime > 0 ? Math.min(this.time / this.movingTime, 1) : 0;
    return this.start + (this.pointing - this.start) * part;
  }

  /** Puts other items in place of those that wait. */
  setItems(items: readonly Item[]): void {
    this.items.splice(0, Infinity, ...items);
  }

  ready(movingTime: number): void {
    this.start = this.middle;
    this.aim(movingTime);
  }

  stop(): void {
    this.isMoving = false;
  }

  update(seconds: number): void {
    if (this.isMoving) this.time += seconds;
  }

  /** Answers the next item and its way. Without a way the item waits for the next volley. */
  shoot(movingTime: number): { item: Item; from: Vector; arc: LateralArc } | undefined {
    if (this.items.length === 0) return undefined;
    const from = { x: this.x, ...MUZZLE };
    const target = { x: this.pointing, ...AIM };
    const arc = Ballistics.solveLateralStatic(from, target, THROW.speed, THROW.height);
    const item = arc && this.items.shift();
    this.start = this.pointing;
    this.aim(movingTime);
    if (this.items.length === 0) this.stop();
    return item && { item, from, arc };
  }

  private aim(movingTime: number): void {
    const width = LANES / this.lanes;
    const left = width * this.lane - LANES / 2 + AIM_MARGIN;
    this.pointing = left + (width - 2 * AIM_MARGIN) * randomFraction();
    this.movingTime = movingTime;
    this.time = 0;
    this.isMoving = true;
  }
}
