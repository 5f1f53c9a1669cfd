import { describe, expect, it } from 'vitest';
import { addResult, newWindow } from './rules';

const bounds = { levelDownAccPer: 40, levelUpAccPer: 80 };

describe('a window of results', () => {
  it.each([
    { id: 2, results: '++++-', points: 6, last: 'SUBLEVEL_UP' },
    { id: 2, results: '+++--', points: 2, last: undefined },
    { id: 2, results: '++---', points: -2, last: 'SUBLEVEL_DOWN' },
    // The hunt pays only for the hit that leads up.
    { id: 3, results: '+++++', points: 3, last: 'SUBLEVEL_UP' },
    { id: 3, results: '++++-', points: -3, last: 'SUBLEVEL_UP' },
    { id: 3, results: '-++-+', points: -6, last: undefined },
  ])('level $id, $results: $points points, $last', ({ id, results, points, last }) => {
    const window = newWindow();
    const level = { id, eventsToAnalyze: results.length, ...bounds };
    const verdicts = [...results].map((result) => addResult(window, result === '+', level));
    expect(verdicts.reduce((sum, verdict) => sum + verdict.points, 0)).toBe(points);
    const [end, ...others] = verdicts.map(({ operation }) => operation).reverse();
    expect(end).toBe(last);
    expect(others.some(Boolean)).toBe(false);
    expect(window).toEqual(newWindow());
  });

  it('goes down where the bounds meet', () => {
    const level = { id: 1, eventsToAnalyze: 1, levelDownAccPer: 100, levelUpAccPer: 0 };
    expect(addResult(newWindow(), true, level).operation).toBe('SUBLEVEL_DOWN');
  });
});
