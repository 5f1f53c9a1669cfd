import { Metrics } from '#task-framework/core/metrics';

export interface Tap {
  isHit: boolean;
  /** From the frame that showed the disc to the press. */
  reactionMs: number;
}

export class SampleMetrics extends Metrics {
  readonly taps: Tap[] = [];

  override register(tap: Tap): void {
    this.taps.push(tap);
  }

  get hits(): Tap[] {
    return this.taps.filter(({ isHit }) => isHit);
  }

  /** In percent; full until the first tap. */
  get accuracy(): number {
    return this.taps.length === 0 ? 100 : (100 * this.hits.length) / this.taps.length;
  }

  override completed(): void {
    const times = this.hits.map(({ reactionMs }) => Math.round(reactionMs));
    this.params = {
      // Without this one the host takes no result of THE_BLUE_BALL.
      ACC_LEFT02A: this.accuracy,
      SAMPLE_TIMES: times.join(),
      SAMPLE_MEAN_TIME: times.reduce((sum, ms) => sum + ms, 0) / times.length,
    };
  }
}
