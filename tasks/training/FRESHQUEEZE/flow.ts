import {
  type Grid,
  type Point,
  type Tile,
  getTotalTilesPlaced,
  isSame,
  portalAt,
  tileAt,
} from './grid';
import {
  DIRECTIONS,
  type Direction,
  type PipeColor,
  getOutDirection,
  isHorizontal,
  matchesColor,
} from './pipes';

export interface Juice {
  color: PipeColor;
  tile: Tile;
  direction: Direction;
  /** Missing while it runs. */
  end?: 'arrived' | 'spilled';
}

const STEPS: readonly Point[] = [
  { x: 0, y: -1 },
  { x: -1, y: 0 },
  { x: 0, y: 1 },
  { x: 1, y: 0 },
];

export const newJuices = ({ starts }: Grid): Juice[] =>
  starts.map((tile) => ({ color: tile.io!.color, tile, direction: DIRECTIONS.LEFT }));

/** The tile that lies in the juice's way, whether it takes the juice or not. */
export function tileAhead(grid: Grid, { tile, direction }: Juice): Tile | undefined {
  const step = STEPS[direction];
  return tileAt(grid, { x: tile.x + step.x, y: tile.y + step.y });
}

/** Lets the juice run into the next tile. Where it can't, it ends; at its finish, too. */
export function flow(grid: Grid, juice: Juice): void {
  const { color, direction } = juice;
  const next = tileAhead(grid, juice) ?? throughPortal(grid, juice);
  const out = next?.io && getOutDirection(next.io.type, direction);
  if (out === undefined || !matchesColor(next!.io!, color, direction)) {
    juice.end = 'spilled';
    return;
  }
  juice.tile = next!;
  juice.direction = out;
  if (next!.type === 'finish') juice.end = 'arrived';
}

function throughPortal(grid: Grid, { tile, direction }: Juice): Tile | undefined {
  const portal = portalAt(grid, tile);
  if (!portal || portal.checked) return undefined;
  // In a corner, the door may lie at the other edge.
  if (portal.first[isHorizontal(direction) ? 'x' : 'y'] !== 0) return undefined;
  portal.checked = true;
  return tileAt(grid, isSame(portal.first, tile) ? portal.second : portal.first);
}

/** Marks the tile, and answers whether it had no mark yet. */
export function mark(tile: Tile): boolean {
  const isNew = !tile.marked;
  tile.marked = true;
  return isNew;
}

export interface Verdict {
  /** Pipes that no juice has reached. */
  wrong: Tile[];
  /** All juices have arrived, and no pipe is left over. */
  isFlowCorrect: boolean;
  /** The player has laid too few pipes. */
  error_minimum: boolean;
}

export function judgeFlow(grid: Grid, juices: readonly Juice[], minimum: number): Verdict {
  const wrong = grid.tiles.filter(({ io, type, marked }) => io && type !== 'start' && !marked);
  const haveAllArrived = juices.every(({ end }) => end === 'arrived');
  return {
    wrong,
    isFlowCorrect: haveAllArrived && wrong.length === 0,
    error_minimum: getTotalTilesPlaced(grid) < minimum,
  };
}
