import type { Shape } from './pieces';

/** Cells count from 0: x to the right, y up from the floor, z towards the lower edge of the screen. */
export interface Cell {
  x: number;
  y: number;
  z: number;
}
export type Axis = keyof Cell;

export interface Piece {
  /** It turns about this cell. */
  readonly pivot: Cell;
  cubes: Cell[];
  /** Until a tick of the fall finds that it can't go down. */
  isFalling: boolean;
}

export interface PitSize {
  readonly width: number;
  readonly depth: number;
  readonly height: number;
}

export interface Pit extends PitSize {
  /** In the order in which they have landed. */
  landed: Piece[];
  active?: Piece;
}

/** A piece that hangs over a wall's edge is moved back by so many cells at most. */
const MOST_NUDGES = 5;

export const newPit = ({ width, depth, height }: PitSize): Pit => ({
  width,
  depth,
  height,
  landed: [],
});

/** A new piece, where it comes into the pit. */
export function newPiece({ width, depth, height }: PitSize, shape: Shape): Piece {
  const pivot = { x: Math.floor(width / 2), y: height - 1, z: Math.floor(depth / 2) };
  const cubes = shape.map(([x, y, z]) => ({ x: pivot.x + x, y: pivot.y + y, z: pivot.z + z }));
  return { pivot, cubes, isFalling: true };
}

/** A turn can push cubes into others. Then the one that landed first stands for the cell. */
function cubeAt({ landed, active }: Pit, x: number, y: number, z: number): Cell | undefined {
  const isThere = (cube: Cell) => cube.x === x && cube.y === y && cube.z === z;
  for (const { cubes } of landed) {
    const found = cubes.find(isThere);
    if (found) return found;
  }
  return active?.cubes.find(isThere);
}

/** Moves a piece by one cell, if nothing is in its way. */
export function tryMove(pit: Pit, piece: Piece, axis: Axis, step: 1 | -1): boolean {
  if (!canMove(pit, piece, axis, step)) return false;
  for (const cell of [piece.pivot, ...piece.cubes]) cell[axis] += step;
  if (axis === 'y') liftToFloor(piece);
  return true;
}

/** A piece that has lost all its cubes can't move any more. */
export function canMove(pit: Pit, piece: Piece, axis: Axis, step: 1 | -1): boolean {
  const last = { x: pit.width - 1, y: Infinity, z: pit.depth - 1 }[axis];
  const isFree = (cube: Cell) => {
    const next = { ...cube, [axis]: cube[axis] + step };
    // Cubes that a turn has put outside may come back in.
    if (step > 0 ? next[axis] > last : next[axis] < 0) return false;
    const other = cubeAt(pit, next.x, next.y, next.z);
    return !other || piece.cubes.includes(other);
  };
  return piece.cubes.length > 0 && piece.cubes.every(isFree);
}

/** Turns a piece by 90° about an axis, against the clock as seen from the axis' end. Only walls push it back. */
export function turn(pit: Pit, piece: Piece, axis: Axis, way: 1 | -1): void {
  const { pivot } = piece;
  const [from, to] = PLANES[axis];
  for (const cube of piece.cubes) {
    const [a, b] = [cube[from] - pivot[from], cube[to] - pivot[to]];
    cube[from] = pivot[from] - way * b;
    cube[to] = pivot[to] + way * a;
  }
  let nudges = 0;
  while (nudges < MOST_NUDGES && nudge(pit, piece)) nudges++;
  liftToFloor(piece);
}

const PLANES = { x: ['y', 'z'], y: ['z', 'x'], z: ['x', 'y'] } as const;

/** Moves a piece by one cell away from the first wall that it is stuck in. */
function nudge(pit: Pit, piece: Piece): boolean {
  return piece.cubes.some(
    ({ x, z }) =>
      (z >= pit.depth && tryMove(pit, piece, 'z', -1)) ||
      (z < 0 && tryMove(pit, piece, 'z', 1)) ||
      (x >= pit.width && tryMove(pit, piece, 'x', -1)) ||
      (x < 0 && tryMove(pit, piece, 'x', 1)),
  );
}

function liftToFloor({ cubes }: Piece): void {
  for (const cube of cubes) cube.y = Math.max(cube.y, 0);
}

export function drop(pit: Pit, piece: Piece): void {
  let steps = 0;
  while (steps < pit.height && tryMove(pit, piece, 'y', -1)) steps++;
}

/** One tick of the fall: every piece that has room goes down by a layer. */
export function fall(pit: Pit): void {
  const { active, landed } = pit;
  if (active?.isFalling) active.isFalling = tryMove(pit, active, 'y', -1);
  for (const piece of landed) tryMove(pit, piece, 'y', -1);
}

/** The active piece becomes one of the landed. */
export function land(pit: Pit): Piece {
  const piece = pit.active!;
  pit.active = undefined;
  if (piece.cubes.length > 0) pit.landed.push(piece);
  return piece;
}

/**
 * Takes the full layers away, one after the other, and hands each one out. What lies above sinks only when the next one
 * is asked for: so whoever ends the trial with a layer leaves the rest as it is. The top layer is never full.
 */
export function* clearLayers(pit: Pit): Generator<Cell[]> {
  for (let y = 0; y < pit.height - 1; y++) {
    const layer = fullLayer(pit, y);
    if (!layer) continue;
    for (const piece of [...pit.landed, pit.active]) {
      if (piece) piece.cubes = piece.cubes.filter((cube) => !layer.includes(cube));
    }
    pit.landed = pit.landed.filter(({ cubes }) => cubes.length > 0);
    yield layer;
    for (const piece of pit.landed) tryMove(pit, piece, 'y', -1);
    yield* clearLayers(pit);
  }
}

function fullLayer(pit: Pit, y: number): Cell[] | undefined {
  const layer = [];
  for (let z = 0; z < pit.depth; z++) {
    for (let x = 0; x < pit.width; x++) {
      const cube = cubeAt(pit, x, y, z);
      if (!cube) return undefined;
      layer.push(cube);
    }
  }
  return layer;
}

/** The layers in which there are cubes. */
export function usedLayers({ landed, active }: Pit): Set<number> {
  return new Set([...landed, active].flatMap((piece) => piece?.cubes.map(({ y }) => y) ?? []));
}

export type Wall = 'left' | 'right' | 'back' | 'front';

const WALLS: readonly [wall: Wall, axis: 'x' | 'z', step: 1 | -1][] = [
  ['left', 'x', -1],
  ['right', 'x', 1],
  ['back', 'z', -1],
  ['front', 'z', 1],
];

/** The cells of the walls that face the active piece, with nothing in between. */
export function facedCells(pit: Pit): { wall: Wall; cell: Cell }[] {
  const cubes = pit.active?.cubes ?? [];
  return WALLS.flatMap(([wall, axis, step]) =>
    cubes.filter((cube) => isSeenFrom(pit, cube, axis, step)).map((cell) => ({ wall, cell })),
  );
}

function isSeenFrom(pit: Pit, cube: Cell, axis: 'x' | 'z', step: 1 | -1): boolean {
  const next = { ...cube };
  const end = axis === 'x' ? pit.width : pit.depth;
  for (next[axis] += step; next[axis] >= 0 && next[axis] < end; next[axis] += step) {
    if (cubeAt(pit, next.x, next.y, next.z)) return false;
  }
  return true;
}
