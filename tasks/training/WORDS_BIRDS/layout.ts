import type { Point } from '#task-framework/core/screen-points';
import { type Size, worldFilling } from '#task-framework/game/phaser/fit';
import { LETTER_SPACE_X } from './bird-sprite';

/** With its arrows. */
const boardOf = (columns: number): Size => ({ width: LETTER_SPACE_X * columns + 170, height: 970 });
/** The panel that lies above the board, with the room around it. */
const PANEL: Size = { width: 840, height: 470 };
const SMALLEST_PANEL = 0.8;

/** The canvas on a page held upright: its birds are as large as a word of so many letters lets them be. */
export function uprightWorld(page: Size, columns: number): Size {
  const { width, height } = boardOf(columns);
  return worldFilling(page, { width, height: height + SMALLEST_PANEL * PANEL.height });
}

/** The middles of board and panel there. */
export function uprightPlaces(world: Size, columns: number) {
  const { height } = boardOf(columns);
  const panelScale = Math.min(world.width / PANEL.width, (world.height - height) / PANEL.height);
  const panelHeight = panelScale * PANEL.height;
  const gap = (world.height - height - panelHeight) / 3;
  const x = world.width / 2;
  const panel: Point = { x, y: gap + panelHeight / 2 };
  const board: Point = { x, y: world.height - gap - height / 2 };
  return { board, panel, panelScale };
}
