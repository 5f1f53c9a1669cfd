import { describe, expect, it } from 'vitest';
import { SeededDraws } from '#task-framework/core/random';
import { judgeAnswer, newRound, withDefaults } from './rules';

const POND = Array.from({ length: 15 }, (_, k) => k);

const roundOf = (trial: Parameters<typeof withDefaults>[0], seed = 1) =>
  newRound([...POND], withDefaults(trial), new SeededDraws(seed));

describe('a sequence', () => {
  it.each([
    { name: 'all', trial: { items: 4 }, places: [0, 1, 2, 3] },
    { name: 'some stay dark', trial: { items: 5, inactive: 2 }, places: [2, 3, 4] },
    { name: 'twice', trial: { items: 4, repeat: 2 }, places: [0, 0, 1, 1, 2, 2, 3, 3] },
    {
      name: 'dark ones among the repeated',
      trial: { items: 5, inactive: 2, repeat: 2 },
      places: [0, 1, 2, 2, 3, 4],
    },
    { name: 'a flag for once', trial: { items: 3, repeat: true }, places: [0, 1, 2] },
    { name: 'without a number', trial: {}, places: POND },
  ])('$name', ({ trial, places }) => {
    const { shown, correct } = roundOf(trial);
    expect(correct.map((lily) => shown.indexOf(lily)).sort((a, b) => a - b)).toEqual(places);
  });

  it('follows from its seed and from the order that the last trial left', () => {
    const trial = withDefaults({ items: 5 });
    const lilies = [...POND];
    const first = newRound(lilies, trial, new SeededDraws(7));
    expect(roundOf(trial, 7)).toEqual(first);
    expect(newRound(lilies, trial, new SeededDraws(7)).shown).not.toEqual(first.shown);
  });
});

describe('an answer', () => {
  it.each([
    { correct: 'ABC', taps: 'ABC', isCorrect: true },
    { correct: 'ABC', taps: 'ABX', isCorrect: null },
    { correct: 'ABC', taps: 'AXX', isCorrect: false },
    { correct: 'ABC', taps: '', isCorrect: false },
    { correct: 'ABC', taps: 'ABCABC', isCorrect: true },
    { correct: 'ABC', taps: 'CBA', reverse: true, isCorrect: true },
    { correct: 'ABC', taps: 'CB', reverse: true, isCorrect: false },
    { correct: 'ABCDE', taps: 'ABCDX', isCorrect: true }, // 80 %
    { correct: 'ABCDE', taps: 'ABCXX', isCorrect: false }, // 60 %
  ])('$taps to $correct, reverse $reverse: $isCorrect', ({ correct, taps, reverse, isCorrect }) => {
    const round = { shown: [], correct: [...correct], order: [...taps] };
    expect(judgeAnswer(round, withDefaults({ reverse })).isCorrect).toBe(isCorrect);
  });
});
