import { attempt } from './attempt';
import { Tween, type TweenEnds, type TweenOptions } from './tween';

/** Something that a clock does later. It stays in the clock until it is done or removed. */
export interface Timed {
  /** The clock's time at which it runs next. */
  due: number;
  /** Time to the next run, read after each one; nothing after the last. */
  interval?: number;
  run(): void;
  /** Called once a step, for what moves between its runs. */
  step?(ms: number): void;
}

/** A repeated call. A new interval counts from the next call on. */
export interface Loop extends Timed {
  interval: number;
}

/** Sums of steps miss whole times by their rounding: a delay of 500 ms must end with step 30. */
const ROUNDING_MS = 0.001;

/**
 * The time of play: it moves only as the engine's steps hand it on, so it stands still in a pause
 * and what it holds goes on afterwards. A task has one; `branch` makes those of its trials and
 * others that a game stops and starts by itself.
 */
export class EngineClock {
  /** Time that has passed while the clock was running. */
  ms = 0;
  running = true;

  private readonly items = new Set<Timed>();
  private readonly branches = new Set<EngineClock>();
  private stepEnd = 0;

  constructor(private readonly trunk?: EngineClock) {}

  /** Hands on the time of one step, normally 1/60 s. What falls into it runs in order of its time. */
  advance(stepMs: number): void {
    if (!this.running) return;
    const branches = [...this.branches];
    this.stepEnd = this.ms + stepMs;

    for (let next = this.firstDue(); next; next = this.firstDue()) {
      this.run(next);
      if (!this.running) return;
    }

    this.ms = this.stepEnd;
    for (const item of this.items) attempt(() => item.step?.(this.ms));
    for (const branch of branches) branch.advance(stepMs);
  }

  /** Runs once after a delay; without one, in the next step. */
  after(ms: number, run: () => void): Timed {
    return this.add({
      due: ms > 0 ? this.ms + ms : this.stepEnd + 2 * ROUNDING_MS,
      run,
    });
  }

  /** Runs again and again until it is removed. */
  every(ms: number, run: () => void): Loop {
    return this.add({ interval: ms, due: this.ms + ms, run });
  }

  /** Moves numbers of an object to the given ends, from where they are when the move begins. */
  tween<T extends object>(target: T, ends: TweenEnds<T>, ms: number, options?: TweenOptions) {
    return this.add(new Tween(target, ends, ms, this.ms, options));
  }

  /** Takes back what has not run yet; a tween stops where it is. */
  remove(item: Timed | undefined): void {
    if (item) this.items.delete(item);
  }

  /** Takes back everything of this clock, but nothing of its branches. */
  removeAll(): void {
    this.items.clear();
  }

  has(item: Timed | undefined): boolean {
    return item !== undefined && this.items.has(item);
  }

  /** A clock of its own that runs with this one, beginning at 0 with the next step. */
  branch(): EngineClock {
    const branch = new EngineClock(this);
    this.branches.add(branch);
    return branch;
  }

  start(): void {
    this.running = true;
  }

  stop(): void {
    this.running = false;
  }

  /** Ends the clock with all it holds, its branches too. */
  destroy(): void {
    this.stop();
    this.removeAll();
    this.branches.forEach((branch) => branch.destroy());
    this.trunk?.branches.delete(this);
  }

  private add<Item extends Timed>(item: Item): Item {
    this.items.add(item);
    return item;
  }

  private run(item: Timed): void {
    // What begins in here begins at this moment, so a chain of tweens loses no part of a step.
    this.ms = Math.max(this.ms, item.due);
    attempt(() => item.run());
    if (item.interval === undefined) this.items.delete(item);
    else item.due += Math.max(item.interval, 1);
  }

  private firstDue(): Timed | undefined {
    let first: Timed | undefined;
    for (const item of this.items) {
      if (item.due <= this.stepEnd + ROUNDING_MS && !(first && first.due <= item.due)) first = item;
    }
    return first;
  }
}
