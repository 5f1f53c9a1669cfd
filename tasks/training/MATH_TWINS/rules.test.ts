import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type CellCoord, cornersOf, findPath } from './path-finder';
import {
  type Round,
  type Tile,
  type TwinsTrial,
  checkCombo,
  chooseTile,
  finishPair,
  getPrettyTime,
  newRound,
} from './rules';

const trial: TwinsTrial = {
  targetNumber: 10,
  shapes: 2,
  colors: 2,
  gridSize: 4,
  gridDistribution: 'square',
  reescaleBoard: true,
  timeToComplete: 40,
  bonusTime1: 1,
  bonusTime2: 2,
};

const tileAt = ({ tiles }: Round, x: number, y: number): Tile =>
  [...tiles].find(({ coord }) => coord[0] === x && coord[1] === y)!;

/** Chooses two tiles of a round. */
const choose = (round: Round, [a, b]: readonly [CellCoord, CellCoord]) => {
  chooseTile(round, tileAt(round, ...a));
  return chooseTile(round, tileAt(round, ...b))!;
};

describe('a path', () => {
  it.each([
    { name: 'neighbours meet at once', board: ['.ab.'], path: '1,0 2,0' },
    { name: 'straight on', board: ['a..b'], path: '0,0 1,0 2,0 3,0' },
    {
      name: 'along the row first',
      board: ['a..', '...', '..b'],
      path: '0,0 1,0 2,0 2,1 2,2',
    },
    {
      name: 'above before below',
      board: ['...', 'axb', '...'],
      path: '0,1 0,0 1,0 2,0 2,1',
    },
    {
      name: 'at the left before the right',
      board: ['.a.', '.x.', '.b.'],
      path: '1,0 0,0 0,1 0,2 1,2',
    },
    {
      name: 'above, however far',
      board: ['....', '.x..', 'axxb', '....'],
      path: '0,2 0,1 0,0 1,0 2,0 3,0 3,1 3,2',
    },
    { name: 'never over the edge', board: ['axb', 'xxx', '...'], path: '' },
    { name: 'not with three turns', board: ['a.x.', 'xx..', '..xx', 'b...'], path: '' },
  ])('$name', ({ board, path }) => {
    const find = (letter: string): CellCoord => {
      const y = board.findIndex((row) => row.includes(letter));
      return [board[y].indexOf(letter), y];
    };
    const isFree = ([x, y]: CellCoord) => board[y]?.[x] === '.';
    const length = Math.max(board.length, board[0].length);
    expect(findPath(find('a'), find('b'), length, isFree).join(' ')).toBe(path);
  });

  it('turns at its corners', () => {
    const path = findPath([0, 0], [2, 2], 3, () => true);
    expect(cornersOf(path)).toEqual([
      [0, 0],
      [2, 0],
      [2, 2],
    ]);
  });
});

describe('a board', () => {
  beforeEach(() => {
    setRandomSource(seededSource(5));
    return () => setRandomSource();
  });

  it('holds twins in a square with a free ring, or anywhere', () => {
    for (const gridDistribution of ['square', 'random'] as const) {
      const { tiles, length } = newRound({ ...trial, gridDistribution });
      expect(length).toBe(6);
      const numbers = [...tiles].map(({ number }) => number).sort((a, b) => a - b);
      expect(numbers).toHaveLength(16);
      numbers.forEach((number, i) => expect(number + numbers.at(-1 - i)!).toBe(10));

      const places = new Set([...tiles].map(({ coord }) => String(coord)));
      expect(places.size).toBe(16);
      const isInRing = [...tiles].some(({ coord }) => coord.some((at) => at === 0 || at === 5));
      expect(isInRing).toBe(gridDistribution === 'random');
    }
  });

  it('gives equal numbers one colour where the level says so', () => {
    const { tiles } = newRound({ ...trial, colors: 3, linkColorToNumber: true });
    const looks = new Set([...tiles].map(({ number, color }) => `${number % 3} ${color}`));
    expect(looks.size).toBe(3);
  });
});

describe('a pair', () => {
  // 5 8 1 7
  // 2 9 5 6
  // 3 1 3 9
  // 7 6 7 4, from column 1 and row 1 on
  const board = () => newRound(trial, true);

  it.each([
    { pair: [[3, 3], [3, 4]], isCorrect: true, turns: 0 }, // prettier-ignore
    { pair: [[4, 2], [4, 4]], isCorrect: true, turns: 2 }, // prettier-ignore
    { pair: [[2, 1], [1, 2]], isCorrect: false, turns: 3 }, // prettier-ignore
    { pair: [[1, 1], [2, 1]], isCorrect: false, turns: -2 }, // prettier-ignore
  ] as const)('of the tutorial: $pair', ({ pair, isCorrect, turns }) => {
    const judged = choose(board(), pair);
    expect(judged.isCorrect).toBe(isCorrect);
    expect(cornersOf(judged.path).length - 2).toBe(turns);
  });

  it('is one tile twice: the tile is let go', () => {
    const round = board();
    const tile = tileAt(round, 1, 1);
    expect([chooseTile(round, tile), chooseTile(round, tile)]).toEqual([undefined, undefined]);
    expect(round.chosen).toBeUndefined();
  });

  it('is in the way until it has gone, and a wrong one stays', () => {
    const round = board();
    const right = choose(round, [[3, 3], [3, 4]]); // prettier-ignore
    expect(round.remainingTiles.size).toBe(14);
    expect(round.tiles.size).toBe(16);
    finishPair(round, right, true);
    expect(round.tiles.size).toBe(14);

    const wrong = choose(round, [[1, 1], [2, 1]]); // prettier-ignore
    expect(wrong.first.unselectable).toBe(true);
    finishPair(round, wrong, false);
    expect(wrong.first.unselectable).toBe(false);
    expect(round.remainingTiles.size).toBe(14);
  });

  it.each([
    { colors: 2, shapes: 2, same: ['color', 'shape'], shared: 2 },
    { colors: 1, shapes: 2, same: ['color', 'shape'], shared: 1 },
    { colors: 2, shapes: 2, same: ['shape'], shared: 1 },
    { colors: 1, shapes: 1, same: ['color', 'shape'], shared: 0 },
  ])('shares $same of $colors colours and $shapes shapes: $shared', (looks) => {
    const round = newRound({ ...trial, ...looks }, true);
    const pair = choose(round, [[3, 3], [3, 4]]); // prettier-ignore
    const look = (name: string) => ({
      color: looks.same.includes('color') || name === 'a' ? 'coral' : 'green',
      shape: looks.same.includes('shape') || name === 'a' ? 'circle' : 'square',
    });
    Object.assign(pair.first, look('a'));
    Object.assign(pair.second, look('b'));
    expect(checkCombo(round, pair)).toBe(looks.shared);
  });
});

it.each([
  [65_430, '01:05.43'],
  [59_999, '00:59.99'],
  [0, '00:00.00'],
])('%d ms are shown as %s', (ms, text) => {
  expect(getPrettyTime(ms)).toBe(text);
});
