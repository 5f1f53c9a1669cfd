import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { checkLevels, levelsConfig } from './levels';
import { type Shape, type Triple, drawShape } from './pieces';
import {
  type Axis,
  type Pit,
  clearLayers,
  drop,
  fall,
  land,
  newPiece,
  newPit,
  tryMove,
  turn,
} from './rules';

const { positions, settingsAt } = playable(levelsConfig);
type Settings = LevelSettings<typeof levelsConfig>;

/** What a quick player takes for a piece, from one that lands to the next. */
const PIECE_S = 3.5;

const QUARTERS: Record<Axis, (cell: Triple) => Triple> = {
  x: ([x, y, z]) => [x, -z, y],
  y: ([x, y, z]) => [z, y, -x],
  z: ([x, y, z]) => [-y, x, z],
};

/** All ways to hold a piece, each with the fewest turns. */
function waysToHold(shape: Shape): { turns: Axis[]; shape: Shape }[] {
  const ways = [{ turns: [] as Axis[], shape }];
  const seen = new Set([shape.join(' ')]);
  for (const way of ways) {
    for (const axis of ['x', 'y', 'z'] as const) {
      const turned = way.shape.map(QUARTERS[axis]);
      if (seen.has(turned.join(' '))) continue;
      seen.add(turned.join(' '));
      ways.push({ turns: [...way.turns, axis], shape: turned });
    }
  }
  return ways;
}

const keyOf = (...cell: Triple) => cell.join(' ');

/** How bad it is to let a piece fall at a place: it should lie low and close, and cover no gaps. */
function costOf({ width, depth, height }: Pit, filled: Set<string>, shape: Shape): number {
  const isWall = (x: number, z: number) => x < 0 || x >= width || z < 0 || z >= depth;
  const isFull = (x: number, y: number, z: number) =>
    isWall(x, z) || y < 0 || filled.has(keyOf(x, y, z));
  if (shape.some(([x, , z]) => isWall(x, z))) return Infinity;

  let bottom = height;
  while (shape.every(([x, y, z]) => !isFull(x, bottom + y - 1, z))) bottom--;
  const cells = shape.map(([x, y, z]): Triple => [x, bottom + y, z]);
  const own = new Set(cells.map((cell) => keyOf(...cell)));
  let cost = 0;
  for (const [x, y, z] of cells) {
    cost += 3 * y;
    for (let gap = y - 1; !isFull(x, gap, z) && !own.has(keyOf(x, gap, z)); gap--) cost += 12;
    for (const step of [1, -1]) {
      if (isFull(x + step, y, z)) cost--;
      if (isFull(x, y, z + step)) cost--;
    }
  }
  return cost;
}

/** The turns and the cell that suit a piece best. */
function choosePlace(pit: Pit, shape: Shape) {
  const cubes = pit.landed.flatMap((piece) => piece.cubes);
  const filled = new Set(cubes.map(({ x, y, z }) => keyOf(x, y, z)));
  let best = { turns: [] as Axis[], x: 0, z: 0, cost: Infinity };
  for (const { turns, shape: held } of waysToHold(shape)) {
    for (let x = 0; x < pit.width; x++) {
      for (let z = 0; z < pit.depth; z++) {
        const there = held.map(([a, b, c]): Triple => [x + a, b, z + c]);
        const cost = costOf(pit, filled, there);
        if (cost < best.cost) best = { turns, x, z, cost };
      }
    }
  }
  return best;
}

/** Plays in an empty pit. Answers how many pieces it took, or nothing when the pit was full before. */
function countPieces({ level, sublevel }: Settings): number | undefined {
  const { maxCellsX: width, maxCellsY: depth, maxCellsZ: height } = level;
  const pit = newPit({ width, depth, height });
  let cleared = 0;
  for (let pieces = 1; ; pieces++) {
    const shape = drawShape(sublevel.percentageTypeBlocks);
    const piece = (pit.active = newPiece(pit, shape));
    if (!tryMove(pit, piece, 'y', -1)) return undefined;

    const { turns, ...place } = choosePlace(pit, shape);
    for (const axis of turns) turn(pit, piece, axis, 1);
    for (const axis of ['x', 'z'] as const) {
      const step = () => (piece.pivot[axis] < place[axis] ? 1 : -1);
      while (piece.pivot[axis] !== place[axis] && tryMove(pit, piece, axis, step()));
    }
    drop(pit, piece);
    fall(pit);
    cleared += [...clearLayers(pit)].length;
    if (cleared >= sublevel.framesToComplete) return pieces;
    land(pit);
  }
}

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won in its time', (position) => {
    const settings = settingsAt(position);
    const most = settings.sublevel.gameTime / PIECE_S;
    expect(countPieces(settings)).toBeLessThanOrEqual(most);
  });

  it('have three shares of pieces that make up the whole', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, ...others] = levelsConfig.levels;
    const sublevels = [{ ...first.sublevels[0], percentageTypeBlocks: [60, 30] }];
    expect(checkLevels({ ...levelsConfig, levels: [{ ...first, sublevels }, ...others] })).toEqual([
      '1.0: percentageTypeBlocks is 60,30, but takes three shares of 100',
    ]);
  });
});
