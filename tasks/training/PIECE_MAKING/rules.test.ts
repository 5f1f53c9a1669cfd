import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { PIECES_FRAMENAMES_BORDER, PIECES_FRAMENAMES_CENTER, judgeBlock, newRound } from './rules';

describe('a round', () => {
  beforeAll(() => {
    setRandomSource(seededSource(1));
    return () => setRandomSource();
  });

  it('offers the creature of the totem and three that differ in one piece, each in another one', () => {
    for (let i = 0; i < 50; i++) {
      const { target, answers } = newRound({ distance: ['110'] });
      const changes = answers.map((answer) =>
        answer.flatMap((piece, place) => (piece === target[place] ? [] : [place])),
      );
      expect(changes.sort()).toEqual([[], [0], [1], [2]]);
      for (const [left, body, right] of answers) {
        expect(PIECES_FRAMENAMES_CENTER).toContain(body);
        expect(PIECES_FRAMENAMES_BORDER).toEqual(expect.arrayContaining([left, right]));
        expect(left).not.toBe(right);
      }
    }
  });

  it.each([
    ['100', 250], // Nearer, the stones would touch.
    ['150', 330],
  ])('with a distance of %s sets the stones %i pixels apart', (distance, spacing) => {
    expect(newRound({ distance: [distance] }).spacing).toBeCloseTo(spacing);
  });
});

const block = { eventsToAnalyze: 5, minAccuracy: 40, maxAccuracy: 80 };

it.each([
  { right: 5, wrong: 0, verdict: 'up' },
  { right: 4, wrong: 1, verdict: 'stay' },
  { right: 2, wrong: 3, verdict: 'stay' },
  { right: 1, wrong: 4, verdict: 'down' },
  { right: 4, wrong: 0, verdict: undefined },
])('$right right and $wrong wrong answers: $verdict', ({ right, wrong, verdict }) => {
  const answers = [...Array<boolean>(right).fill(true), ...Array<boolean>(wrong).fill(false)];
  expect(judgeBlock(answers, block)).toBe(verdict);
});
