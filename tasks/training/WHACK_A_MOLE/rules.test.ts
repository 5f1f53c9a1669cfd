import { afterEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Color, type Mole, hitMole, isObjective, newMoles, nextTarget } from './rules';

afterEach(() => setRandomSource());

const colors: Color[] = ['amber', 'teal', 'violet'];

/** What holds for every draw is tried with many. */
function manyBoards(...options: Parameters<typeof newMoles>): Mole[][] {
  return Array.from({ length: 200 }, (_, seed) => {
    setRandomSource(seededSource(seed));
    return newMoles(...options);
  });
}

describe('the moles of a trial', () => {
  it.each([
    { bomb: 0, helmet: 0, mostOfTarget: 1 },
    { bomb: 0, helmet: 100, mostOfTarget: 1 },
    // The second one carries a bomb.
    { bomb: 100, helmet: 0, mostOfTarget: 2 },
    { bomb: 50, helmet: 50, mostOfTarget: 2 },
  ])(
    'hold one to hit, with $bomb % bombs and $helmet % helmets',
    ({ mostOfTarget, ...chances }) => {
      const boards = manyBoards(5, colors, 'teal', chances);
      const ofTarget = boards.map((moles) => moles.filter(({ moleColor }) => moleColor === 'teal'));
      expect(Math.max(...ofTarget.map(({ length }) => length))).toBe(mostOfTarget);
      for (const [first, ...others] of ofTarget) {
        expect(first.hasBomb).toBe(false);
        expect(others.every(({ hasBomb }) => hasBomb)).toBe(true);
      }
      expect(boards.flat().every(({ hasBomb, hasHelmet }) => !(hasBomb && hasHelmet))).toBe(true);
    },
  );

  it('wear helmets and carry bombs as often as the level says', () => {
    const share = (name: 'hasBomb' | 'hasHelmet', chances: { bomb: number; helmet: number }) => {
      const moles = manyBoards(5, colors, 'teal', chances).flat();
      return moles.filter((mole) => mole[name]).length / moles.length;
    };
    expect(share('hasHelmet', { bomb: 0, helmet: 30 })).toBeCloseTo(0.3, 1);
    expect(share('hasHelmet', { bomb: 0, helmet: 100 })).toBe(1);
    expect(share('hasBomb', { bomb: 0, helmet: 0 })).toBe(0);
    // One that isn't of the target's colour, and often a second one that is.
    expect(share('hasBomb', { bomb: 100, helmet: 0 })).toBeGreaterThan(0.2);
  });

  it('have the one to hit at the same place throughout the tutorial', () => {
    for (const moles of manyBoards(5, colors, 'teal', { bomb: 0, helmet: 0 }, true)) {
      expect(moles.findIndex((mole) => isObjective(mole, 'teal'))).toBe(2);
    }
  });
});

it.each([
  { mole: { moleColor: 'teal' }, hits: ['right'] },
  { mole: { moleColor: 'amber' }, hits: ['wrong'] },
  { mole: { moleColor: 'teal', hasHelmet: true }, hits: ['helmet', 'right'] },
  { mole: { moleColor: 'amber', hasHelmet: true }, hits: ['helmet', 'wrong'] },
  { mole: { moleColor: 'teal', hasBomb: true }, hits: ['bomb'] },
] as const)('hits on $mole are $hits', ({ mole, hits }) => {
  const hit = { hasHelmet: false, hasBomb: false, ...mole };
  expect(hits.map(() => hitMole(hit, 'teal'))).toEqual(hits);
});

it('never asks for the same colour twice in a row', () => {
  for (let i = 0; i < 50; i++) expect(nextTarget(colors, 'amber')).not.toBe('amber');
});
