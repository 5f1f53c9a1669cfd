import type { Parts } from '#task-framework/game/phaser/fit';
import type { CellCoord } from './path-finder';

/** The pictures of the board and of the panel with the operation. */
export const FRAME = { width: 1128, height: 1080 };
export const PANEL = { width: 790, height: 1080 };
export const PARTS: Parts = { board: FRAME, panel: PANEL };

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
