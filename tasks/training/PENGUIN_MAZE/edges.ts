import type { SeededDraws } from '#task-framework/core/random';
import type { Cell, Grid } from './grid';

type EdgeGroup =
  | `${'OUTER' | 'INNER'}_${'TOP' | 'BOTTOM'}_${'LEFT' | 'RIGHT'}`
  | 'TOP'
  | 'BOTTOM'
  | 'LEFT'
  | 'RIGHT';

/** The frames of a sheet of tiles for each kind of edge. */
export type EdgeGroups = Readonly<Record<EdgeGroup, readonly number[]>>;

export const TILES: EdgeGroups = {
  OUTER_TOP_LEFT: [0],
  OUTER_TOP_RIGHT: [3],
  OUTER_BOTTOM_LEFT: [24],
  OUTER_BOTTOM_RIGHT: [27],
  TOP: [1, 2, 29, 30],
  BOTTOM: [5, 6, 25, 26],
  LEFT: [8, 16, 15, 23],
  RIGHT: [11, 12, 19, 20],
  INNER_TOP_LEFT: [4],
  INNER_TOP_RIGHT: [7],
  INNER_BOTTOM_LEFT: [28],
  INNER_BOTTOM_RIGHT: [31],
};

export const BALLS: EdgeGroups = {
  OUTER_TOP_LEFT: [0],
  OUTER_TOP_RIGHT: [3],
  OUTER_BOTTOM_LEFT: [21],
  OUTER_BOTTOM_RIGHT: [24],
  TOP: [1, 2, 19],
  BOTTOM: [5, 22, 23],
  LEFT: [7, 14, 13],
  RIGHT: [10, 11, 17],
  INNER_TOP_LEFT: [4],
  INNER_TOP_RIGHT: [6],
  INNER_BOTTOM_LEFT: [18],
  INNER_BOTTOM_RIGHT: [20],
};

export const SHADOW: EdgeGroups = {
  OUTER_TOP_LEFT: [0],
  OUTER_TOP_RIGHT: [1],
  OUTER_BOTTOM_LEFT: [7],
  OUTER_BOTTOM_RIGHT: [8],
  TOP: [17],
  BOTTOM: [3],
  LEFT: [11],
  RIGHT: [9],
  INNER_TOP_LEFT: [2],
  INNER_TOP_RIGHT: [4],
  INNER_BOTTOM_LEFT: [16],
  INNER_BOTTOM_RIGHT: [18],
};

/** A quarter of a cell, and the frames that suit its edge. */
export interface Edge {
  right: 0 | 1;
  below: 0 | 1;
  frames: readonly number[];
}

export interface EdgeOptions {
  groups: EdgeGroups;
  /** Edges of open cells towards rock, instead of those of rock towards open cells. */
  isInverted?: boolean;
  /** One quarter in so many gets an edge, and one of a cell at most. 0: all of them. */
  chance?: number;
}

/** The edges of a cell, quarter by quarter, by its neighbours on both sides and between them. */
export function edgesOf(
  grid: Grid,
  draws: SeededDraws,
  { x, y }: Cell,
  { groups, isInverted = false, chance = 0 }: EdgeOptions,
): Edge[] {
  const isEdge = (dx: number, dy: number) => grid.at(x + dx, y + dy).isWall() === isInverted;
  const edges: Edge[] = [];
  let isDone = false;
  for (const below of [0, 1] as const) {
    for (const right of [0, 1] as const) {
      const isDrawn = draws.hash11(chance) === 0 && !isDone;
      if (!isDrawn) continue;
      isDone = chance > 0;
      const [dx, dy] = [2 * right - 1, 2 * below - 1];
      const group = groupOf(right, below, {
        beside: isEdge(dx, 0),
        over: isEdge(0, dy),
        diagonal: isEdge(dx, dy),
      });
      if (group) edges.push({ right, below, frames: groups[group] });
    }
  }
  return edges;
}

function groupOf(
  right: 0 | 1,
  below: 0 | 1,
  { beside, over, diagonal }: Record<'beside' | 'over' | 'diagonal', boolean>,
): EdgeGroup | undefined {
  const side = right ? 'RIGHT' : 'LEFT';
  const height = below ? 'BOTTOM' : 'TOP';
  if (beside && over) return `OUTER_${height}_${side}`;
  if (over) return height;
  if (beside) return side;
  if (!diagonal) return undefined;
  // An inner corner has its name from where the rock lies.
  return `INNER_${below ? 'TOP' : 'BOTTOM'}_${right ? 'LEFT' : 'RIGHT'}`;
}
