/*
 * Checks the trial builder over many seeds, so that the rules hold for whatever digits and sides
 * are drawn and not just for one lucky draw. Each seed replaces the shared random source, which is
 * set back after each test.
 */
import { afterEach, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { buildTrials } from './trials';

afterEach(() => setRandomSource());

it('builds trials that keep the rule of their part, whatever chance says', () => {
  for (let seed = 0; seed < 200; seed++) {
    setRandomSource(seededSource(seed));
    const parts = buildTrials();
    expect(parts.map(({ length }) => length)).toEqual([11, 16]);
    for (const trial of parts.flat()) {
      const { left, right, part, correctSide, isCongruous } = trial;
      const [correct, wrong] = correctSide === 'LEFT' ? [left, right] : [right, left];
      expect(left.number).not.toBe(right.number);
      expect(left.size).not.toBe(right.size);
      if (part === 0) expect(correct.size).toBe('BIG');
      else expect(correct.number).toBeGreaterThan(wrong.number);
      const higher = left.number > right.number ? left : right;
      expect(higher.size === 'BIG').toBe(isCongruous);
    }
  }
});

it('shows a word of each kind with the last trials of part 1', () => {
  const kinds = new Set<string>();
  for (let seed = 0; seed < 50; seed++) {
    setRandomSource(seededSource(seed));
    const trials = buildTrials().flat();
    const withWord = trials.filter(({ distractor }) => distractor);
    // The first part has 11 trials and the first 7 go without a word, which leaves the last 4.
    expect(withWord).toEqual(trials.slice(7, 11));
    const words = withWord.map(({ distractor, left, right }) => {
      const digits = [left.number, right.number].sort((a, b) => a - b);
      // SMALL and LARGE become NaN, which indexOf doesn't find: index -1 gives undefined, and the
      // word stands for itself.
      const index = digits.indexOf(Number(distractor?.replace('NUMBER_', '')));
      return ['low', 'high'][index] ?? distractor;
    });
    expect([...words].sort()).toEqual(['LARGE', 'SMALL', 'high', 'low']);
    kinds.add(words.join());
  }
  // Four words have 24 orders; 50 seeds must reach more than 10 of them.
  expect(kinds.size).toBeGreaterThan(10);
});
