export type Verdict = 'up' | 'down' | 'stay';

/** Both in the unit of the accuracy. An accuracy that equals a bound lies between them. */
export interface AccuracyBounds {
  minAccuracy: number;
  maxAccuracy: number;
}

/** The share of right answers. */
export const percentRight = (answers: readonly boolean[]) =>
  (100 * answers.filter(Boolean).length) / answers.length;

/** What an accuracy means for the player's level. */
export function judgeAccuracy(
  accuracy: number,
  { minAccuracy, maxAccuracy }: AccuracyBounds,
): Verdict {
  if (accuracy > maxAccuracy) return 'up';
  if (accuracy < minAccuracy) return 'down';
  return 'stay';
}
