import type { Grid } from './grid';
import type { GridItem } from './items';

/** A move that makes a line. */
export interface Move {
  /** All cells of the line, with the gap that is still of another colour. */
  line: GridItem[];
  gap: GridItem;
  /** The neighbour of the gap that belongs into it. */
  swap: GridItem;
}

/** The first move for a line of so many, looked for from the upper left: upright lines first, none along the edges. */
export function findMove(grid: Grid, length: number): Move | undefined {
  const { width, height } = grid;
  for (let y = 0; y < height - length; y++) {
    for (let x = 1; x < width - 1; x++) {
      const move = moveFrom(grid, length, x, y, true);
      if (move) return move;
    }
  }
  for (let x = 0; x < width - length; x++) {
    for (let y = 1; y < height - 1; y++) {
      const move = moveFrom(grid, length, x, y, false);
      if (move) return move;
    }
  }
  return undefined;
}

/** A line that begins here and lacks one flower, which stands beside it: to the right or below first. */
function moveFrom(
  grid: Grid,
  length: number,
  x: number,
  y: number,
  isVertical: boolean,
): Move | undefined {
  const [dx, dy] = isVertical ? [0, 1] : [1, 0];
  const line = Array.from({ length }, (_, i) => grid.getItem(x + i * dx, y + i * dy)!);
  const { color } = line[0];
  const gaps = line.filter((item) => item.color !== color);
  if (gaps.length !== 1) return undefined;
  const [gap] = gaps;
  const swap = [1, -1]
    .map((side) => grid.getItem(gap.x + side * dy, gap.y + side * dx))
    .find((item) => item?.color === color);
  return swap && { line, gap, swap };
}
