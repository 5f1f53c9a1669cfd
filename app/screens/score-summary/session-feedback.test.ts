/*
 * Pins the limits of the rule: 3 points more than before are enough and 2 are not, while a first
 * session or a missing earlier score rules the question out.
 */
import { expect, it } from 'vitest';
import { isGoodMomentForFeedback } from './session-feedback';

it.each([
  { numberOfSessions: 2, previousScore: 400, score: 402, isGood: false },
  { numberOfSessions: 2, previousScore: 400, score: 403, isGood: true },
  { numberOfSessions: 1, previousScore: 400, score: 500, isGood: false },
  { numberOfSessions: 2, previousScore: undefined, score: 800, isGood: false },
])(
  '$score after $previousScore in session $numberOfSessions: $isGood',
  ({ isGood, ...outcome }) => {
    expect(isGoodMomentForFeedback(outcome)).toBe(isGood);
  },
);
