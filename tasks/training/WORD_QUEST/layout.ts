import type { Point } from '#task-framework/core/screen-points';
import type { Parts } from '#task-framework/game/phaser/fit';
import type { Cell } from './grid';

// Places are in pixels of the game, 1920 × 1080, as it shows on a page that lies.

/** The board with the letters, as high as the game. Pictures and buttons stand in a column beside it. */
export const SOUP = { x: 154, y: 0, side: 1080 };
export const COLUMN = { x: 1334, y: 40, width: 432 };
export const BUTTON_X = COLUMN.x + 10 + COLUMN.width / 2;

/** On a page held upright the pictures lie below the letters, with the buttons beside them: so letters are largest. */
export const UPRIGHT: Parts = {
  board: { width: SOUP.side + 40, height: SOUP.side },
  panel: { width: 2 * COLUMN.width + 60, height: 720 },
};
/** How far the buttons are moved there. */
export const BESIDE_PICTURES: Point = { x: COLUMN.width + 50, y: -553 };

/** The sunk field in which the letters lie. */
const WIDTH = 0.904 * SOUP.side;
const HEIGHT = 0.92 * SOUP.side;
export const FIELD = {
  x: SOUP.x + 0.52 * (SOUP.side - WIDTH),
  y: SOUP.y + 0.52 * (SOUP.side - HEIGHT),
  width: WIDTH,
  height: HEIGHT,
};

/** With so many letters on a side. */
export const tileSize = (length: number) => ({
  width: FIELD.width / length,
  height: FIELD.height / length,
});

export function middleOf(length: number, { row, column }: Cell): Point {
  const { width, height } = tileSize(length);
  return { x: FIELD.x + (column + 0.5) * width, y: FIELD.y + (row + 0.5) * height };
}

export function cellAt(length: number, { x, y }: Point): Cell | undefined {
  const row = Math.floor(((y - FIELD.y) * length) / FIELD.height);
  const column = Math.floor(((x - FIELD.x) * length) / FIELD.width);
  const isInside = [row, column].every((place) => place >= 0 && place < length);
  return isInside ? { row, column } : undefined;
}

/** How far from a tile's middle a drag still touches it, across and down together, in tiles. */
const REACH = 0.6;
const PROBES_PER_TILE = 8;

/**
 * The cells that a finger passes between two points, however fast it is. The corners of a tile don't count: otherwise
 * a diagonal drag would touch the neighbours as well.
 */
export function cellsBetween(length: number, from: Point, to: Point): Cell[] {
  const { width, height } = tileSize(length);
  const way = Math.hypot(to.x - from.x, to.y - from.y);
  const probes = Math.ceil((way / width) * PROBES_PER_TILE);
  const cells: Cell[] = [];
  for (let i = 1; i <= probes; i++) {
    const point = {
      x: from.x + ((to.x - from.x) * i) / probes,
      y: from.y + ((to.y - from.y) * i) / probes,
    };
    const cell = cellAt(length, point);
    if (!cell) continue;
    const { x, y } = middleOf(length, cell);
    const distance = Math.abs(point.x - x) / width + Math.abs(point.y - y) / height;
    const last = cells.at(-1);
    const isNew = cell.row !== last?.row || cell.column !== last.column;
    if (distance <= REACH && isNew) cells.push(cell);
  }
  return cells;
}
