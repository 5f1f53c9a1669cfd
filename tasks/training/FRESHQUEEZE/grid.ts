import { random, randomFraction } from '#task-framework/core/random';
import type { PipeColor, PipeIO } from './pipes';
import { type Dealer, getRandomIO } from './pipe-queue';

export interface Point {
  x: number;
  y: number;
}

/** A cell of the board, counted from the top left. Only on an open one the player lays pipes. */
export interface Tile extends Readonly<Point> {
  type: 'open' | 'start' | 'finish' | 'stone';
  io?: PipeIO;
  /** Juice has run through it or against it. */
  marked: boolean;
}

/** Two doors at opposite edges of the board. Juice that leaves by one comes in by the other, once. */
export interface Portal {
  /** In the top row or the left column. */
  first: Point;
  second: Point;
  checked: boolean;
}

export interface Grid {
  width: number;
  height: number;
  tiles: Tile[];
  /** One for each colour, in the order of the colours. */
  starts: Tile[];
  finishes: Tile[];
  portals: Portal[];
}

export interface GridOptions extends Dealer {
  /** Index of the board's size. */
  size: number;
  /** Pairs of doors. */
  portals: number;
  /** Stones. */
  fixedBlocks: number;
}

const SIZES = [
  { width: 8, height: 5 },
  { width: 9, height: 6 },
  { width: 10, height: 7 },
  { width: 15, height: 10 },
];

/** After so many draws a board does without a stone or a door. */
const MOST_DRAWS = 1000;

export const isSame = (a: Point, b: Point) => a.x === b.x && a.y === b.y;

export const tileAt = ({ width, tiles }: Grid, { x, y }: Point): Tile | undefined =>
  x >= 0 && x < width ? tiles[y * width + x] : undefined;

export const oppositeOf = ({ width, height }: Grid, { x, y }: Point): Point => ({
  x: width - 1 - x,
  y: height - 1 - y,
});

/** Cells that hold a pipe of the player's. */
export const getTotalTilesPlaced = ({ tiles }: Grid) =>
  tiles.filter(({ type, io }) => type === 'open' && io).length;

/** The fewest pipes that the player has to lay. */
export const minimumOf = ({ tiles }: Grid, percent: number) =>
  Math.ceil((percent * tiles.length) / 100);

export function emptyGrid(size: number): Grid {
  const { width, height } = SIZES[size] ?? SIZES[0];
  const tiles = Array.from({ length: width * height }, (_, i): Tile => ({
    x: i % width,
    y: Math.floor(i / width),
    type: 'open',
    marked: false,
  }));
  return { width, height, tiles, starts: [], finishes: [], portals: [] };
}

export function newGrid(options: GridOptions): Grid {
  const grid = emptyGrid(options.size);
  const { width, height } = grid;
  for (const color of options.colors) {
    const freeIn = (x: number) =>
      draw(
        () => ({ x, y: random(0, height - 1) }),
        (cell) => !isOccupied(grid, cell),
      )!;
    addEnds(grid, color, freeIn(width - 1), freeIn(0));
  }
  for (let i = 0; i < options.fixedBlocks; i++) {
    const cell = draw(
      () => ({ x: random(0, width - 1), y: random(0, height - 1) }),
      (place) => canTakeStone(grid, place),
    );
    if (cell) layStone(tileAt(grid, cell)!, getRandomIO(options));
  }
  for (let i = 0; i < options.portals; i++) addPortal(grid);
  return grid;
}

export function addEnds(grid: Grid, color: PipeColor, start: Point, finish: Point): void {
  const [from, to] = [tileAt(grid, start)!, tileAt(grid, finish)!];
  Object.assign(from, { type: 'start', io: { type: 'START', color } });
  Object.assign(to, { type: 'finish', io: { type: 'FINISH', color } });
  grid.starts.push(from);
  grid.finishes.push(to);
}

/** A pipe that stays. The juice must pass it like any other. */
export function layStone(tile: Tile, io: PipeIO): void {
  Object.assign(tile, { type: 'stone', io });
}

function draw(place: () => Point, isGood: (place: Point) => boolean): Point | undefined {
  for (let i = 0; i < MOST_DRAWS; i++) {
    const drawn = place();
    if (isGood(drawn)) return drawn;
  }
  return undefined;
}

const isOccupied = (grid: Grid, cell: Point) => tileAt(grid, cell)?.io !== undefined;

/** Stones keep off the border, the ends' ways out, all pipes and one another. */
function canTakeStone(grid: Grid, { x, y }: Point): boolean {
  const { width, height, tiles, starts, finishes } = grid;
  if (x === 0 || y === 0 || x === width - 1 || y === height - 1) return false;

  const isBeforeEnd = [...starts, ...finishes].some((end) => {
    const [ahead, aside] = [Math.abs(end.x - x), Math.abs(end.y - y)];
    return (ahead <= 2 && aside === 0) || (ahead === 1 && aside === 1);
  });
  const isNearPipe = tiles.some(
    (tile) =>
      tile.io && Math.abs(tile.x - x) + Math.abs(tile.y - y) <= (tile.type === 'stone' ? 2 : 1),
  );
  return !isBeforeEnd && !isNearPipe;
}

function addPortal(grid: Grid): void {
  const { width, height, portals } = grid;
  const first = draw(
    () =>
      randomFraction() < 0.5
        ? { x: 0, y: random(0, height - 1) }
        : { x: random(0, width - 1), y: 0 },
    (cell) =>
      [cell, oppositeOf(grid, cell)].every((end) => !isOccupied(grid, end) && !portalAt(grid, end)),
  );
  if (first) portals.push({ first, second: oppositeOf(grid, first), checked: false });
}

export const portalAt = ({ portals }: Grid, cell: Point) =>
  portals.find(({ first, second }) => isSame(first, cell) || isSame(second, cell));
