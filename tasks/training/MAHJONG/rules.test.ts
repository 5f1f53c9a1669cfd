import { afterEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import {
  type Position,
  type Round,
  TUTORIAL_POSITIONS,
  getFrameNamesFromSuits,
  isGoodExample,
  judgeBoard,
  newRound,
  shuffle,
  takeHint,
  tapToken,
  updateFree,
} from './rules';

afterEach(() => setRandomSource());

/** A round with these faces at these places, as in "0,12,4 blue1". */
function roundOf(...tokens: string[]): Round {
  const round: Round = {
    startingPositions: [],
    initialTokens: tokens.length,
    tokens: tokens.map((text) => {
      const [place, face = 'blue1'] = text.split(' ');
      const [layer, x, y] = place.split(',').map(Number);
      return { layer, x, y, face, isFree: false };
    }),
    freePairs: [],
    correctsCount: 0,
    hintCount: 1,
  };
  updateFree(round.tokens);
  return round;
}

/** Places in a row, as far apart as they must be not to touch. */
const apart = (...faces: string[]) => roundOf(...faces.map((face, i) => `0,${4 * i},0 ${face}`));

describe('a token', () => {
  it.each([
    { others: ['0,10,4', '0,14,4'], isFree: false, why: 'stands between two' },
    { others: ['0,10,4'], isFree: true, why: 'has an open side' },
    { others: ['0,10,3', '0,14,5'], isFree: false, why: 'stands between two, half a token off' },
    { others: ['0,9,4', '0,15,4'], isFree: true, why: 'has no neighbour that touches it' },
    { others: ['1,13,5'], isFree: false, why: 'lies under a quarter of another' },
    { others: ['1,14,4'], isFree: true, why: 'lies beside a higher one' },
  ])('that $why is free: $isFree', ({ others, isFree }) => {
    expect(roundOf('0,12,4', ...others).tokens[0].isFree).toBe(isFree);
  });

  it.each([
    { faces: ['seasons1', 'seasons4'], tap: 'matched' },
    { faces: ['flower1', 'flower3'], tap: 'matched' },
    { faces: ['seasons1', 'flower1'], tap: 'mismatched' },
    { faces: ['dragon1', 'dragon2'], tap: 'mismatched' },
    { faces: ['blue1', 'blue1'], tap: 'matched' },
    { faces: ['blue1', 'blue2'], tap: 'mismatched' },
  ])('$faces: $tap', ({ faces, tap }) => {
    const round = apart(...faces);
    const [first, second] = round.tokens;
    tapToken(round, first);
    expect(tapToken(round, second)).toBe(tap);
  });
});

it('keeps the last tapped token selected, and never matches it with itself', () => {
  const round = apart('red1', 'red2', 'red1');
  const [a, b, c] = round.tokens;
  expect([a, a, a, b, b, c, a, a].map((token) => tapToken(round, token))).toEqual([
    ...['selected', 'unselected', 'selected', 'mismatched', 'unselected'],
    ...['selected', 'matched', 'ignored'],
  ]);
  expect(round.tokens).toEqual([b]);
});

it('drops the selection that a hint is about, and spends nothing without a pair', () => {
  const round = apart('red1', 'red1', 'red2');
  const [a, b] = round.tokens;
  expect([takeHint(round), round.hintCount]).toEqual([undefined, 1]);
  round.freePairs = [[a, b]];
  tapToken(round, a);
  expect([takeHint(round), round.hintCount]).toEqual([[a, b], 0]);
  expect(tapToken(round, a)).toBe('selected');
  expect(takeHint(round)).toBeUndefined();
});

describe('the deal', () => {
  /** A row: only its two ends are free. */
  const row = (length: number): Position[] =>
    Array.from({ length }, (_, i) => ({ layer: 0, x: 2 * i, y: 0 }));
  const suit = [{ SuitName: 'BambooSuit', TotalFaces: 30, NumberOfEachFace: 2 }];
  const places = ({ tokens }: Round) => tokens.map(({ layer, x, y }) => [layer, x, y]);

  it('always leaves a pair to take, whatever chance says', () => {
    for (let seed = 0; seed < 20; seed++) {
      setRandomSource(seededSource(seed));
      // One deal in 59 has a pair at the ends, and a source without chance has none.
      const round = newRound({ positions: row(60), suit, hintCount: 0 });
      expect(round.freePairs).toHaveLength(1);
      expect(new Set(round.tokens.map(({ face }) => face)).size).toBe(30);
    }
    setRandomSource(() => 0.999);
    expect(newRound({ positions: row(60), suit, hintCount: 0 }).freePairs).toHaveLength(1);
  });

  it('gives the tutorial pairs to mark one after the other, between columns that are free', () => {
    for (let seed = 0; seed < 50; seed++) {
      setRandomSource(seededSource(seed));
      const faces = [{ SuitName: 'BambooSuit', TotalFaces: 9, NumberOfEachFace: 2 }];
      const round = newRound({ positions: [], suit: faces, hintCount: 0 }, true);
      expect(round.tokens.filter(({ isFree }) => !isFree).map(({ x }) => x)).toEqual(
        Array(6).fill(14),
      );
      expect(round.tokens).toHaveLength(TUTORIAL_POSITIONS.length);
      for (let pair = 0; pair < 2; pair++) {
        round.freePairs.find(isGoodExample)!.forEach((token) => tapToken(round, token));
      }
      expect(round.correctsCount).toBe(2);
    }
  });

  it('moves what is left onto the first places', () => {
    const round = newRound({
      positions: row(10),
      suit: [{ ...suit[0], TotalFaces: 5 }],
      hintCount: 0,
    });
    round.freePairs[0].forEach((token) => tapToken(round, token));
    const faces = round.tokens.map(({ face }) => face).sort();
    tapToken(round, round.tokens[0]);
    shuffle(round);
    expect(places(round)).toEqual(row(8).map(({ layer, x, y }) => [layer, x, y]));
    expect(round.tokens.map(({ face }) => face).sort()).toEqual(faces);
    expect([round.tokenSelected, round.correctsCount, round.freePairs.length]).toEqual([
      undefined,
      1,
      1,
    ]);
  });

  it('takes the common faces in their order, through all common suits', () => {
    const faces = getFrameNamesFromSuits([
      { SuitName: 'BambooSuit', TotalFaces: 2, NumberOfEachFace: 1 },
      { SuitName: 'SeasonSuit', TotalFaces: 2, NumberOfEachFace: 1 },
      { SuitName: 'BallSuit', TotalFaces: 4, NumberOfEachFace: 2 },
    ]);
    expect(faces.join(' ')).toBe(
      'blue1 green1 seasons1 seasons2 pink1 pink1 red1 red1 yellow1 yellow1 blue2 blue2',
    );
  });
});

it.each([
  { left: 36, pairs: 1, verdict: 'open' },
  { left: 36, pairs: 0, verdict: 'blocked' },
  { left: 38, pairs: 0, verdict: 'abandoned' },
  { left: 0, pairs: 0, verdict: 'cleared' },
])('a board of 144 with $left tokens and $pairs pairs is $verdict', ({ left, pairs, verdict }) => {
  const { tokens } = apart(...Array<string>(left).fill('blue1'));
  const [a, b] = tokens;
  const round = {
    ...apart(),
    tokens,
    initialTokens: 144,
    freePairs: pairs ? [[a, b] as const] : [],
  };
  expect(judgeBoard(round, { bloquedTolerance: 0.25 })).toBe(verdict);
});
