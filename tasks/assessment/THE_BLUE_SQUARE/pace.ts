import { STEP_MS } from '#task-framework/game/frame-steps';

const LOWEST = 0.2;
const HIGHEST = 1;
const GAIN = 0.01;
const LOSS = 0.0005 / STEP_MS;

const RATINGS = [
  { below: 0.4, key: 'GOOD' },
  { below: 0.5, key: 'VERY_GOOD' },
  { below: 0.7, key: 'EXCELENT' },
  { below: Infinity, key: 'INCREDIBLE' },
];

/** How fast the player taps: it grows with each tap and shrinks with time. */
export class Pace {
  private value = LOWEST;

  get isWorthPraise(): boolean {
    return this.value > 0.3;
  }

  /** Key of the text that praises it. */
  get rating(): string {
    return RATINGS.find(({ below }) => this.value < below)!.key;
  }

  tap(): void {
    if (this.value < HIGHEST) this.value += GAIN;
  }

  fade(ms: number): void {
    this.value = Math.max(LOWEST, this.value - LOSS * ms);
  }
}
