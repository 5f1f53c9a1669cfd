/*
 * Pins the verdicts at and just beyond both bounds, which themselves mean "stay", and the
 * percentage of right answers.
 */
import { expect, it } from 'vitest';
import { judgeAccuracy, percentRight } from './accuracy';

it.each([
  [81, 'up'],
  [80, 'stay'],
  [50, 'stay'],
  [49, 'down'],
])('an accuracy of %i means %s', (accuracy, verdict) => {
  expect(judgeAccuracy(accuracy, { minAccuracy: 50, maxAccuracy: 80 })).toBe(verdict);
});

it('is in percent', () => expect(percentRight([true, true, false])).toBeCloseTo(66.7, 1));
