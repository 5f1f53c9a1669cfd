/*
 * Pins the limits of the three-step score, the mean per skill and the list of results. The two
 * ranges at the top serve as worked examples, one for each direction.
 */
import { expect, it } from 'vitest';
import { Metrics, type SkillScoreItem } from './metrics';

const moreIsBetter = { min: 0, max: 100, average: 71, direction: 1 };
const lessIsBetter = { min: 143, max: 5894, average: 1031, direction: -1 };

// For the first range the margin is min(71, 29) = 29, so 29 to 71 scores 2 with both ends
// included. For the second it is 888, giving 1031 to 5006. Direction 0 is treated like a negative
// one, and null must not turn into the number 0, which would score 1.
it.each([
  { ...moreIsBetter, value: 80, score: 3 },
  { ...moreIsBetter, value: 71, score: 2 },
  { ...moreIsBetter, value: 29, score: 2 },
  { ...moreIsBetter, value: 20, score: 1 },
  { ...lessIsBetter, value: 900, score: 3 },
  { ...lessIsBetter, value: '6000', score: 1 },
  { ...moreIsBetter, direction: 0, value: 20, score: 3 },
  { ...moreIsBetter, value: undefined, score: 2 },
  { ...moreIsBetter, value: null, score: 2 },
])('$value between $min and $max scores $score', ({ score, ...range }) => {
  const item = { skill: 'PLANNING', variable: 'A', ...range };
  expect(new Metrics().getScoreForSkill(item)).toBe(score);
});

it('gives a skill the mean of its results, halves rounded up', () => {
  const count = (skill: string, variable: string): SkillScoreItem => ({
    ...moreIsBetter,
    skill,
    variable,
  });
  // PLANNING gets 3 for 80 and 2 for 50, and their mean of 2.5 rounds up to 3.
  const table = [count('PLANNING', 'A'), count('SHIFTING', 'B'), count('PLANNING', 'B')];
  const metrics = new Metrics({ A: 80, B: 50 }, table);
  expect(metrics.processResultsForStandalone()).toEqual({ PLANNING: 3, SHIFTING: 2 });
  expect(new Metrics().processResultsForStandalone()).toEqual({});
});

it('lists the results for the host', () => {
  const metrics = new Metrics({ B: 1, A: 'x' });
  expect(metrics.getResults()).toEqual([
    { id: 'B', value: 1 },
    { id: 'A', value: 'x' },
  ]);
  expect(new Metrics().getResults()).toEqual([]);
});
