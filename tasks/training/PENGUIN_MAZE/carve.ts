import type { SeededDraws } from '#task-framework/core/random';
import { type Cell, type Direction, type Grid, MAP_PAD, type Point } from './grid';

export type MapItem = 'directioner' | 'teleports';

/** The share of the maze that is carved out of the rock. */
const OPEN_SHARE = 0.4;
/** So many rectangles in a row that add nothing, and the maze stays as it is. */
const MOST_VAIN_RECTANGLES = 200;
/** Shorter sides are straight; longer ones run round a block of rock. */
const LEAST_BRIDGED = 5;
const LEAST_SIDE = 3;
const VARIANTS = 15;

/** Carves a maze out of solid rock, rectangle by rectangle, and answers where it began. */
export function carve(grid: Grid, draws: SeededDraws, items: readonly MapItem[]): Cell {
  const { width, height } = grid;
  const y = MAP_PAD + draws.hash11(height);
  const start = grid.at(MAP_PAD + draws.hash11(width), y);
  start.putFloor(draws.hash11(VARIANTS));

  const corners: Point[] = [start];
  let carved = 1;
  let vain = 0;
  while (carved < OPEN_SHARE * width * height && vain < MOST_VAIN_RECTANGLES) {
    const added = addRectangle(grid, draws, items, corners);
    carved += added;
    vain = added > 0 ? 0 : vain + 1;
  }
  return start;
}

const keyOf = ({ x, y }: Point) => x + 100 * y;

/** Adds a rectangle at one of the corners there are. Answers how many cells it has opened. */
function addRectangle(
  grid: Grid,
  draws: SeededDraws,
  items: readonly MapItem[],
  corners: Point[],
): number {
  corners.sort((a, b) => keyOf(a) - keyOf(b));
  const a = draws.pick(corners);
  const across = reach(draws, a.x, grid.width);
  const down = reach(draws, a.y, grid.height);
  const b = { x: a.x + across.step * across.length, y: a.y };
  const c = { x: a.x, y: a.y + down.step * down.length };
  const d = { x: b.x, y: c.y };

  const right = { x: across.step, y: 0 };
  const left = { x: -across.step, y: 0 };
  const below = { x: 0, y: down.step };
  const above = { x: 0, y: -down.step };
  const side = (from: Point, along: Direction, length: number, inwards: Direction) =>
    cellsOfSide(grid, draws, { from, along, length, inwards });

  const horizontal = [side(a, right, across.length, below), side(c, right, across.length, above)];
  putItem(draws, items, horizontal, left);
  const vertical = [side(a, below, down.length, right), side(b, below, down.length, left)];
  putItem(draws, items, vertical, right);

  const cells = new Set([...horizontal, ...vertical].flat());
  for (const cell of cells) if (cell.isWall()) cell.putFloor(draws.hash11(VARIANTS));
  for (const corner of [b, c, d]) {
    if (!corners.some((known) => keyOf(known) === keyOf(corner))) corners.push(corner);
  }
  return cells.size;
}

/** How far a side goes towards the farther edge. */
function reach(draws: SeededDraws, from: number, size: number) {
  const edge = from - MAP_PAD >= size / 2 ? MAP_PAD : size + MAP_PAD - 1;
  const way = edge - from;
  return { step: Math.sign(way), length: Math.max(LEAST_SIDE, draws.hash11(Math.abs(way))) };
}

interface Side {
  from: Point;
  along: Direction;
  length: number;
  /** Where its bridge bends. */
  inwards: Direction;
}

/** The rock cells on a side. */
function cellsOfSide(
  grid: Grid,
  draws: SeededDraws,
  { from, along, length, inwards }: Side,
): readonly Cell[] {
  const isBridged = length >= LEAST_BRIDGED;
  const first = 2 + draws.hash11(Math.max(length - 5, 0));
  const last = isBridged ? first + 1 + draws.hash11(Math.max(length - first - 2, 0)) : first;

  const list: Cell[] = [];
  const walk = (begin: number, end: number, shift: Direction) => {
    for (let k = begin; k <= end; k++) {
      const cell = grid.at(from.x + k * along.x + shift.x, from.y + k * along.y + shift.y);
      if (cell.isWall()) list.push(cell);
    }
  };
  const straight = { x: 0, y: 0 };
  walk(0, first - 1, straight);
  if (isBridged) walk(first - 1, last, inwards);
  walk(last, length, straight);
  return list;
}

/** Every other pair of sides gets an arrow or a pair of portals, where the level has them. */
function putItem(
  draws: SeededDraws,
  items: readonly MapItem[],
  [first, second]: readonly (readonly Cell[])[],
  arrow: Direction,
): void {
  if (items.length === 0 || draws.hash11() !== 0) return;
  if (first.length < 2 || second.length < 2) return;
  if (draws.pick(items) === 'directioner') {
    first.at(-1)!.putArrow(arrow);
  } else {
    const within = (side: readonly Cell[]) => side[1 + draws.hash11(side.length - 2)];
    const [entry, exit] = [within(first), within(second)];
    entry.teleport(exit);
  }
}
