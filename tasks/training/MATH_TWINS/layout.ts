import { type Size, worldFilling } from '#task-framework/game/phaser/fit';
import type { CellCoord } from './path-finder';

/** The pictures of the board and of the panel with the operation. */
export const FRAME = { width: 1128, height: 1080 };
export const PANEL = { width: 790, height: 1080 };

const BESIDE = { width: FRAME.width + PANEL.width, height: FRAME.height };
const BELOW = { width: FRAME.width, height: FRAME.height + PANEL.height };

const scaleIn = (page: Size, table: Size) =>
  Math.min(page.width / table.width, page.height / table.height);
/** The panel lies beside the board, or below it on a page held upright. */
const isPanelBelow = (page: Size) => scaleIn(page, BELOW) > scaleIn(page, BESIDE);

/** The size of the table in pixels of the board, so that it fills the page and holds both. */
export const tableFor = (page: Size): Size =>
  worldFilling(page, isPanelBelow(page) ? BELOW : BESIDE);

/** The upper left corners on the table. */
export function placesOn(table: Size) {
  const isBelow = isPanelBelow(table);
  const { width, height } = isBelow ? BELOW : BESIDE;
  const board = { x: (table.width - width) / 2, y: (table.height - height) / 2 };
  const panel = isBelow
    ? { x: (table.width - PANEL.width) / 2, y: board.y + FRAME.height }
    : { x: board.x + FRAME.width, y: board.y };
  return { board, panel };
}

const LEFT_GAP = 0.048 * FRAME.height;
const TOP_GAP = 0.0245 * FRAME.height;

/** The side of a cell on a board of so many cells across. */
export const tileSizeOf = (length: number) => (FRAME.height - 2 * LEFT_GAP - 4) / length;

/** The middle of a cell on the picture of its board. */
export function middleOf([x, y]: CellCoord, length: number) {
  const tileSize = tileSizeOf(length);
  const step = 1.065 * tileSize - 0.5;
  return { x: LEFT_GAP + x * step + tileSize / 2, y: TOP_GAP + y * step + tileSize / 2 };
}
