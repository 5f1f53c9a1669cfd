import { describe, expect, it } from 'vitest';
import { setRandomSource } from '#task-framework/core/random';
import { levelsConfig } from './levels';
import { SHAPES, type Triple, drawShape } from './pieces';
import {
  type Axis,
  type Piece,
  type Pit,
  canMove,
  clearLayers,
  drop,
  facedCells,
  fall,
  land,
  newPiece,
  newPit,
  turn,
  usedLayers,
} from './rules';

const pieceOf = (...cells: Triple[]): Piece => {
  const cubes = cells.map(([x, y, z]) => ({ x, y, z }));
  return { pivot: { ...cubes[0] }, cubes, isFalling: true };
};
const cellsOf = ({ cubes }: Piece) => cubes.map(({ x, y, z }) => [x, y, z].join('')).join(' ');

/** A pit of 3 × 2 cells and 5 layers. */
function pitOf({ landed = [], active }: { landed?: Piece[]; active?: Piece }): Pit {
  return { ...newPit({ width: 3, depth: 2, height: 5 }), landed, active };
}
/** All cells of a layer but those that are left out, as one piece. */
const layerOf = (y: number, ...gaps: string[]) =>
  pieceOf(
    ...[0, 1, 2]
      .flatMap((x) => [0, 1].map((z): Triple => [x, y, z]))
      .filter(([x, , z]) => !gaps.includes(`${x}${z}`)),
  );

describe('a new piece', () => {
  it.each([
    { draw: 0.945, shares: '95,5,0', group: 0 },
    { draw: 0.95, shares: '95,5,0', group: 1 },
    { draw: 0.99, shares: '100,0,0', group: 0 },
    { draw: 0, shares: '0,0,100', group: 2 },
  ])('is of group $group for $draw of $shares', ({ draw, shares, group }) => {
    setRandomSource(() => draw);
    expect(SHAPES[group]).toContain(drawShape(shares));
    setRandomSource();
  });

  it('has room in each pit in which it comes', () => {
    for (const { maxCellsX, maxCellsY, maxCellsZ, sublevels } of levelsConfig.levels) {
      const pit = newPit({ width: maxCellsX, depth: maxCellsY, height: maxCellsZ });
      SHAPES.filter((_, group) =>
        sublevels.some(({ percentageTypeBlocks }) => percentageTypeBlocks[group] > 0),
      )
        .flat()
        .map((shape) => newPiece(pit, shape))
        .forEach((piece) => {
          const isInside = piece.cubes.every(
            ({ x, z }) => x >= 0 && x < pit.width && z >= 0 && z < pit.depth,
          );
          expect([cellsOf(piece), isInside]).toEqual([cellsOf(piece), true]);
        });
    }
  });
});

describe('a turn', () => {
  const bar = () => pieceOf([1, 2, 0], [2, 2, 0]);

  it.each([
    { axis: 'x', way: 1, piece: bar(), to: '120 220' },
    { axis: 'y', way: -1, piece: bar(), to: '120 121' },
    { axis: 'z', way: 1, piece: bar(), to: '120 130' },
    // Back over the wall.
    { axis: 'y', way: 1, piece: bar(), to: '121 120' },
    { axis: 'y', way: 1, piece: pieceOf([0, 0, 1], [0, 0, 0]), to: '101 001' },
    // Nothing goes below the floor.
    { axis: 'z', way: -1, piece: pieceOf([0, 0, 0], [1, 0, 0]), to: '000 000' },
  ] as const)('about $axis by $way gives $to', ({ axis, way, piece, to }) => {
    turn(pitOf({ active: piece }), piece, axis as Axis, way);
    expect(cellsOf(piece)).toBe(to);
  });

  it('leaves a cube outside when others are in the way back', () => {
    const active = bar();
    turn(pitOf({ landed: [pieceOf([1, 2, 1])], active }), active, 'y', 1);
    expect(cellsOf(active)).toBe('120 12-1');
  });
});

describe('the fall', () => {
  it('ends on another piece, which is found at the next tick', () => {
    const active = pieceOf([0, 3, 0], [1, 3, 0]);
    const tower = pieceOf([0, 0, 0], [0, 1, 0]);
    const pit = pitOf({ landed: [tower], active });
    fall(pit);
    expect([cellsOf(active), active.isFalling]).toEqual(['020 120', true]);
    fall(pit);
    expect([cellsOf(active), active.isFalling]).toEqual(['020 120', false]);
    land(pit);
    expect(pit.landed).toEqual([tower, active]);
  });

  it('is over for a piece that has lost all its cubes', () => {
    const active = pieceOf([2, 1, 1]);
    const pit = pitOf({ landed: [layerOf(1, '21'), pieceOf([0, 0, 0])], active });
    expect([...clearLayers(pit)]).toHaveLength(1);
    expect(canMove(pit, active, 'y', -1)).toBe(false);
    drop(pit, active);
    fall(pit);
    expect(active.isFalling).toBe(false);
    land(pit);
    expect(pit.landed.map(cellsOf)).toEqual(['000']);
  });
});

describe('a full layer', () => {
  it('goes with the cubes of the falling piece, and what lies above sinks as a whole', () => {
    const active = pieceOf([2, 0, 1], [2, 1, 1]);
    const hook = pieceOf([0, 1, 0], [0, 2, 0]);
    const pit = pitOf({ landed: [layerOf(0, '21'), hook], active });
    expect([...clearLayers(pit)].map(({ length }) => length)).toEqual([6]);
    expect([cellsOf(active), cellsOf(hook)]).toEqual(['211', '000 010']);
  });

  it('can fill the next one, unless the trial ends with it', () => {
    const landed = () => [layerOf(0), layerOf(2, '00'), pieceOf([0, 1, 0])];
    const pit = pitOf({ landed: landed() });
    expect([...clearLayers(pit)]).toHaveLength(1);
    expect([...usedLayers(pit)]).toEqual([1, 0]);

    const ended = pitOf({ landed: landed() });
    clearLayers(ended).next();
    expect([...usedLayers(ended)]).toEqual([2, 1]);
  });

  it('is never the top one', () => {
    expect([...clearLayers(pitOf({ landed: [layerOf(4)] }))]).toEqual([]);
  });
});

it('a piece faces the walls to which nothing stands in its way', () => {
  const pit = pitOf({ landed: [pieceOf([0, 1, 0])], active: pieceOf([1, 1, 0]) });
  expect(facedCells(pit).map(({ wall }) => wall)).toEqual(['right', 'back', 'front']);
});
