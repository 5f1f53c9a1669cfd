import { afterEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import {
  type Question,
  askQuestion,
  balanceOf,
  fillPot,
  judgeAnswer,
  judgeRefill,
  newRound,
  toggleMark,
} from './rules';

afterEach(() => setRandomSource());

describe('a round', () => {
  it.each([
    { candy: 4, types: 1, baskets: 2, inPlay: [0, 1, 2, 3], pots: 2 },
    { candy: 6, types: 2, baskets: 4, inPlay: [0, 1, 2, 4, 5, 6], pots: 4 },
    // Two pots never ask for the same candy.
    { candy: 4, types: 2, baskets: 5, inPlay: [0, 1, 4, 5], pots: 4 },
  ])('$candy candies in $types flavours for $baskets pots', ({ inPlay, pots, ...trial }) => {
    const round = newRound(trial);
    expect(round.inPlay).toEqual(inPlay);
    expect(new Set(round.wanted).size).toBe(pots);
    expect(inPlay).toEqual(expect.arrayContaining([...round.wanted]));
  });

  it('is judged once, when all pots are full, and then takes no candy', () => {
    const round = newRound({ candy: 8, types: 2, baskets: 3 });
    const [first, second, third] = round.wanted;
    fillPot(round, 0, first);
    fillPot(round, 1, third);
    expect(judgeRefill(round)).toBeUndefined();
    // A full pot takes another candy for the one in it.
    fillPot(round, 1, second);
    fillPot(round, 2, first);
    expect(judgeRefill(round)).toEqual([true, true, false]);
    fillPot(round, 2, third);
    expect(round.filled).toEqual([first, second, first]);
    expect(judgeRefill(round)).toBeUndefined();
  });

  it('asks for the one pot that shows its own candy', () => {
    for (let seed = 0; seed < 50; seed++) {
      setRandomSource(seededSource(seed));
      const round = newRound({ candy: 4, types: 2, baskets: 4 });
      const { correctPot, shown } = askQuestion(round);
      const own = round.wanted.flatMap((candy, pot) => (candy === shown[pot] ? [pot] : []));
      expect(own).toEqual([correctPot]);
      expect(round.inPlay).toEqual(expect.arrayContaining([...shown]));
    }
  });
});

describe('the answer', () => {
  const ask = (): Question => ({
    correctPot: 1,
    shown: [4, 5, 6],
    marked: new Set(),
    isAnswered: false,
  });

  it.each([
    { taps: [1], isRight: true, marks: { 1: true } },
    { taps: [1, 0], isRight: false, marks: { 0: false, 1: true } },
    { taps: [0, 0, 1], isRight: true, marks: { 1: true } },
    // The missed pot shows without a mark.
    { taps: [2], isRight: false, marks: { 2: false } },
    { taps: [], isRight: false, marks: {} },
  ])('taps on $taps: $isRight', ({ taps, isRight, marks }) => {
    const question = ask();
    for (const pot of taps) toggleMark(question, pot);
    const verdict = judgeAnswer(question)!;
    expect(verdict.isRight).toBe(isRight);
    expect(Object.fromEntries(verdict.marks)).toEqual(marks);
    expect(judgeAnswer(question)).toBeUndefined();
  });
});

it.each([
  { answers: [true, true, false], balance: 1 },
  { answers: [false], balance: -1 },
])('$answers count $balance', ({ answers, balance }) => {
  expect(balanceOf(answers)).toBe(balance);
});
