import { describe, expect, it } from 'vitest';
import { insertBeside } from './line';
import { type Round, type TrialOptions, newRound } from './round';
import { type Happening, step } from './rules';
import { shoot } from './shots';
import { type LayoutId, trackPath } from './track';

const options = (numbers: readonly number[], more: Partial<TrialOptions> = {}): TrialOptions => ({
  level: 1,
  graphics: 1,
  speed: 3,
  targetNumber: 10,
  forms: 4,
  colors: 4,
  itemsAmount: numbers.length,
  itemsInitial: 12,
  numbers,
  ...more,
});

/** Plays on until nothing has happened for so long. */
function settle(round: Round, steps = 60): Happening[] {
  const all: Happening[] = [];
  for (let quiet = 0; quiet < steps; quiet++) {
    const happenings = step(round);
    if (happenings.length > 0) quiet = 0;
    all.push(...happenings);
    if (happenings.some(({ type }) => type === 'end')) break;
  }
  return all;
}

/** Lets a number fall between the token at an index and the one behind it. */
function drop(round: Round, number: number, index: number): Happening[] {
  const [ahead, behind] = [round.collection[index], round.collection[index + 1] ?? {}];
  const place = { x: (ahead.x + (behind.x ?? ahead.x + 80)) / 2, y: ahead.y + 60 };
  round.bullet.number = number;
  shoot(round, place, 0);
  return settle(round);
}

const pointsOf = (happenings: readonly Happening[]) =>
  happenings.flatMap((happening) => {
    if (happening.type === 'miss') return -1;
    return happening.type === 'removal' ? happening.points : [];
  });
const numbersOf = (round: Round) => round.collection.map(({ number }) => number);

describe('a fired token', () => {
  it.each([
    { line: [1, 5, 5, 2], fired: 5, at: 1, left: [1, 2], points: [2] },
    // A run of equal numbers, up to the first other one.
    { line: [3, 7, 7, 7, 2], fired: 3, at: 1, left: [3, 2], points: [3] },
    { line: [1, 2, 3], fired: 4, at: 0, left: [1, 4, 2, 3], points: [-1] },
    // The gap closes, and the new neighbours make the target, too.
    { line: [9, 4, 3, 6, 9], fired: 7, at: 2, left: [9, 9], points: [1, 2] },
    { line: [1, 2, 3], fired: 7, at: 2, left: [1, 2], points: [1] },
  ])('$fired into $line leaves $left', ({ line, fired, at, left, points }) => {
    const round = newRound(options(line));
    expect(pointsOf(drop(round, fired, at))).toEqual(points);
    expect(numbersOf(round)).toEqual(left);
  });

  it('costs nothing when it misses first after a removal at the front', () => {
    const round = newRound(options([1, 2, 3, 2]));
    expect(pointsOf(drop(round, 9, 0))).toEqual([1]);
    expect(pointsOf(drop(round, 4, 0))).toEqual([]);
    expect(pointsOf(drop(round, 4, 0))).toEqual([-1]);
  });

  it('flies through faded tokens and out of the world', () => {
    const round = newRound(options([1, 2, 3]));
    for (const token of round.collection) token.isFaded = true;
    const [out, ...others] = drop(round, 4, 0);
    expect(out).toMatchObject({ type: 'out', edges: { top: true, right: false } });
    expect(others).toEqual([]);
    expect(round.shotBullets).toEqual([]);
  });

  it('stays on the track where tokens stand out of order', () => {
    const round = newRound(options([1, 2, 3]));
    round.static_conga = true;
    [90, 1, 60].forEach((point, i) =>
      Object.assign(round.collection[i], round.path[point], { positionInPath: point }),
    );
    shoot(round, round.path[90], 0);
    insertBeside(round, round.shotBullets[0].token, 1);
    expect(() => settle(round)).not.toThrow();
  });

  it('stays on the track when the line reaches the hole before it lands', () => {
    const round = newRound(options([1, 2, 3, 5]));
    const end = round.path.length - 1;
    round.collection.forEach((token, i) => {
      const point = end - 5 - 115 * i;
      Object.assign(token, round.path[point], { positionInPath: point, moving: true });
    });
    const [hit, miss] = drop(round, 4, 0);
    expect(hit.type).toBe('hit');
    expect(miss).toEqual({ type: 'miss', place: round.path[end] });
    expect(round.lost).toBe(true);
  });

  it('hits nothing below the walkway', () => {
    const shots = [false, true].map((obstacles) => {
      const round = newRound(options([1, 2], { graphics: 5, level: 3, obstacles }));
      const point = round.path.findIndex(({ x, y }) => x < 300 && y > 240);
      round.collection.forEach((token, i) => {
        Object.assign(token, round.path[point], { positionInPath: point - 90 * i });
      });
      round.static_conga = true;
      shoot(round, round.path[point], 90);
      return step(round).map(({ type }) => type);
    });
    expect(shots).toEqual([['hit'], []]);
  });

  it('changes all numbers when its gap has closed, on levels that say so', () => {
    const line = [1, 1, 1, 1, 1, 1, 3, 1, 1, 1, 1, 1];
    const round = newRound(options(line, { dynamicNumbers: true }));
    drop(round, 7, 6);
    expect(new Set(numbersOf(round)).size).toBeGreaterThan(1);
  });
});

describe('a trial', () => {
  it('is won when the line is empty', () => {
    const round = newRound(options([4]));
    const happenings = drop(round, 6, 0);
    expect(happenings.at(-1)).toEqual({ type: 'end' });
    expect(round.lost).toBe(false);
    // The cannon can still be loaded.
    expect(round.bullet.number).toBeGreaterThan(0);
  });

  it('is lost at the hole, and the other tokens rush after the first', () => {
    const round = newRound(options([1, 2, 3]));
    round.collection[0].positionInPath = round.path.length - 5;
    expect(settle(round, 1000)).toEqual([{ type: 'end' }]);
    expect(round.lost).toBe(true);
  });
});

it.each<[LayoutId, number[], number[]]>([
  [1, [1573.5, 148.9], [1208.6, 545.0]],
  [2, [443.2, 168.5], [1119.5, 504.9]],
  [3, [861.5, 162.3], [1084.3, 149.0]],
  [5, [1724.8, 162.3], [1706.9, 340.3]],
  [7, [389.8, 900.0], [1569.0, 763.8]],
])('track %i leads from its gate to its hole', (layout, start, end) => {
  const path = trackPath(layout, 4);
  const rounded = [path[0], path.at(-1)!].map(({ x, y }) => [x, y].map((n) => Math.round(n)));
  expect(rounded).toEqual([start, end].map((point) => point.map((n) => Math.round(n))));
});
