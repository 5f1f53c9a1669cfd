import {
  type AccuracyBounds,
  type Verdict,
  judgeAccuracy,
  percentRight,
} from '#task-framework/levels/accuracy';

/** Balls appear one after the other, and the player taps each before it goes. */
export interface Trial extends AccuracyBounds {
  readonly balls: number;
  /** Which of the balls that have gone were tapped. */
  readonly taps: boolean[];
}

export const newTrial = (balls: number, { minAccuracy, maxAccuracy }: AccuracyBounds): Trial => ({
  balls,
  minAccuracy,
  maxAccuracy,
  taps: [],
});

/** A ball has gone. Answers where the last one leads the player. */
export function countBall(trial: Trial, isTapped: boolean): Verdict | undefined {
  trial.taps.push(isTapped);
  return trial.taps.length === trial.balls
    ? judgeAccuracy(percentRight(trial.taps), trial)
    : undefined;
}
