/*
 * Checks the rules with seeded draws, so that each expected cell and number is exact. Most tests
 * start from a shuffled round, then undo its slides or make moves of their own. The expected
 * values depend on the order in which draws are used: first the hidden crop, then one draw for
 * each slide.
 */
import { describe, expect, it } from 'vitest';
import { SeededDraws } from '#task-framework/core/random';
import {
  PictureOrder,
  type Round,
  isWhole,
  moveCrop,
  movingPieces,
  newRound,
  slideAtRandom,
  takeBack,
} from './rules';

/**
 * Crops are told by their homes, since their present cells change with every slide.
 */
const homesOf = (round: Round) => round.solutionRow.map(({ oX, oY }) => [oX, oY]);

/** A round of 3 × 3 after the slides of its seed. */
function shuffledRound({ seed = 1, steps = 4, factorMaxSteps = 1.5 } = {}) {
  const draws = new SeededDraws(seed);
  const round = newRound({ numPieces: 3, steps, factorMaxSteps }, draws);
  // With <= there is one slide more than steps: by default 5 slides, against a limit of floor(1.5
  // × 4) = 6 moves.
  for (let slide = 0; slide <= steps; slide++) slideAtRandom(round, draws);
  return round;
}

describe('a seed', () => {
  it('hides the same crop and makes the same slides everywhere', () => {
    const round = shuffledRound();
    expect([round.emptySlice.oX, round.emptySlice.oY]).toEqual([2, 1]);
    expect(homesOf(round).slice(0, 3)).toEqual([
      [2, 2],
      [1, 2],
      [1, 1],
    ]);
  });

  it('never slides a crop back and forth', () => {
    for (let seed = 1; seed <= 50; seed++) {
      const { solutionRow } = shuffledRound({ seed, steps: 20 });
      // The last crop is compared with undefined, which never matches.
      expect(solutionRow.some((crop, i) => crop === solutionRow[i + 1])).toBe(false);
    }
  });
});

it('pictures come back only when all have been shown', () => {
  const order = new PictureOrder();
  const draws = new SeededDraws(1);
  const shown = Array.from({ length: 25 }, () => order.next(draws));
  expect(shown[0]).toBe(19);
  expect(new Set(shown).size).toBe(25);
  // The 26th draw finds the list empty and must shuffle a new one.
  expect(order.next(draws)).toBeGreaterThan(0);
});

it('only crops beside the gap can move: two in a corner, up and down before left and right', () => {
  const round = shuffledRound({ steps: 0 });
  expect([round.emptySlice.pX, round.emptySlice.pY]).toEqual([2, 2]);
  expect(movingPieces(round).map(({ pX, pY }) => [pX, pY])).toEqual([
    [2, 1],
    [1, 2],
  ]);
});

it('the slides in reverse make the picture whole', () => {
  const round = shuffledRound();
  for (const crop of [...round.solutionRow].reverse()) {
    expect(isWhole(round)).toBe(false);
    expect(moveCrop(round, crop)).toBe('slid');
  }
  expect(isWhole(round)).toBe(true);
});

it('a move beyond the limit counts and slides nothing, and moves taken back stay counted', () => {
  const round = shuffledRound();
  const cells = () => round.crops.map(({ pX, pY }) => [pX, pY]);
  const before = cells();
  const crop = movingPieces(round)[0];
  // A crop that has slid is still beside the gap, so it can go back and forth. Six slides, an even
  // number, leave every crop where it was; the seventh move only raises the count.
  for (let move = 0; move < 6; move++) expect(moveCrop(round, crop)).toBe('slid');
  moveCrop(round, crop);
  expect(round.currentNumberOfSteps).toBe(7);
  expect(cells()).toEqual(before);

  // Ends when the row is empty and takeBack answers undefined.
  while (takeBack(round, 'userRow'));
  expect(cells()).toEqual(before);
  expect(round.currentNumberOfSteps).toBe(7);
  while (takeBack(round, 'solutionRow'));
  expect(isWhole(round)).toBe(true);
});
