/*
 * Covers the draws from the shared, replaceable source and those of `SeededDraws`, which keeps its
 * own seed and counter.
 */
import { afterEach, describe, expect, it } from 'vitest';
import {
  SeededDraws,
  getRandom,
  popRandom,
  random,
  sample,
  seededSource,
  setRandomSource,
  shuffleArray,
} from './random';

// The source is shared by the whole module, so a seeded one would leak into the next test.
afterEach(() => setRandomSource());

describe('random numbers', () => {
  it('gives both ends half as often as the numbers between', () => {
    setRandomSource(seededSource(1));
    const counts = [0, 0, 0];
    for (let i = 0; i < 8000; i++) counts[random(2)]++;
    // Rounding 2 × draw gives 0 and 2 a quarter each and 1 a half, so about 2000, 4000 and 2000,
    // which reduce to 1, 2 and 1.
    expect(counts.map((count) => Math.round(count / 1000) / 2)).toEqual([1, 2, 1]);
    expect(random(5, 5)).toBe(5);
  });

  it('repeats a run from its seed', () => {
    const run = () => {
      setRandomSource(seededSource(42));
      return [random(0, 1000), getRandom(['a', 'b', 'c']), shuffleArray([1, 2, 3, 4, 5])];
    };
    expect(run()).toEqual(run());
  });

  it('takes from a list without repetition', () => {
    const list = [1, 2, 3, 4];
    expect(new Set(sample(list, 3)).size).toBe(3);
    expect(list).toEqual([1, 2, 3, 4]);
    const taken = [popRandom(list), popRandom(list), popRandom(list), popRandom(list)];
    expect(taken.sort()).toEqual([1, 2, 3, 4]);
    expect([list, popRandom(list)]).toEqual([[], undefined]);
  });

  // Stored boards depend on these very numbers.
  it.each([
    { seed: 0, range: 4, draws: [0, 2, 1, 2] },
    { seed: 1, range: 15, draws: [9, 6, 10, 2] },
  ])('draws $draws from seed $seed', ({ seed, range, draws }) => {
    // Seed and counter are simply added, so seed 0 starts from sin(0) and draws 0 first.
    const seeded = new SeededDraws(seed);
    expect(draws.map(() => seeded.hash11(range))).toEqual(draws);
  });
});
