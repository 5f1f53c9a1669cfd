import type { Timed } from './engine-clock';
import { type Ease, linear } from './easings';

type NumberKeys<T> = { [K in keyof T]: T[K] extends number ? K : never }[keyof T];
export type TweenEnds<T> = Partial<Record<NumberKeys<T>, number>>;

export interface TweenOptions {
  /** How the way is spread over the time; even when left out. */
  ease?: Ease;
  delay?: number;
  /** How often it runs again after the first time; `Infinity` for without end. */
  repeat?: number;
  /** Goes back the same way, in as much time again. */
  yoyo?: boolean;
  onUpdate?(): void;
  /** Called at the end, but not when the tween is removed. */
  onEnd?(): void;
}

/** Moves numbers of one object over time. */
export class Tween<T extends object> implements Timed {
  due: number;
  private readonly options: TweenOptions;
  private readonly target: Record<string, number>;
  private readonly ms: number;
  private ways?: { key: string; from: number; to: number }[];
  private legsLeft: number;
  private isReturning = false;

  constructor(
    target: T,
    private readonly ends: TweenEnds<T>,
    ms: number,
    now: number,
    options: TweenOptions = {},
  ) {
    this.options = options;
    this.target = target as Record<string, number>;
    // A move in no time still takes a moment, so that one without end can't hold up the page.
    this.ms = Math.max(ms, 1);
    this.legsLeft = ((options.repeat ?? 0) + 1) * (options.yoyo ? 2 : 1);
    this.due = now + (options.delay ?? 0);
    if (options.delay) return;
    this.begin();
    this.due += this.ms;
  }

  get interval(): number | undefined {
    return this.legsLeft > 0 ? this.ms : undefined;
  }

  run(): void {
    if (!this.ways) return this.begin();

    this.legsLeft--;
    this.show(1);
    if (this.legsLeft === 0) this.options.onEnd?.();
    else if (this.options.yoyo) this.isReturning = !this.isReturning;
  }

  step(ms: number): void {
    // By the clock's rounding it may have begun just after the step.
    if (this.ways) this.show(Math.max(0, 1 - (this.due - ms) / this.ms));
  }

  private begin(): void {
    this.ways = Object.entries(this.ends).map(([key, to]) => ({
      key,
      from: this.target[key],
      to: to as number,
    }));
  }

  private show(part: number): void {
    const way = (this.options.ease ?? linear)(this.isReturning ? 1 - part : part);
    for (const { key, from, to } of this.ways ?? []) {
      // The end itself, free of rounding.
      this.target[key] = way === 1 ? to : from + (to - from) * way;
    }
    this.options.onUpdate?.();
  }
}
