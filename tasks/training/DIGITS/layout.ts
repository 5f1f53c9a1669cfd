import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import {
  type Parts,
  type Place,
  type Size,
  isUpright,
  placeParts,
} from '#task-framework/game/phaser/fit';
import { type DigitsTrial, ordersOf } from './rules';

/** Sizes of the drawings: a key, the panel for one order and that for both, the clock. */
export const KEY = 180;
export const PANEL = { width: 400, height: 356 };
export const LARGE_PANEL = { width: 400, height: 505 };
export const CLOCK = 180;
/** The time hangs below the clock on a cord. */
export const SIGN = { width: 214, height: 134, cord: 50 };
/** So far the light ground of the grid reaches beyond its keys. */
export const TRAY_EDGE = 8;

/** Columns, rows and the scale of the keys for each count of numbers. */
const GRIDS: Readonly<Record<number, readonly [columns: number, rows: number, scale: number]>> = {
  8: [4, 2, 0.7],
  12: [4, 3, 0.7],
  16: [4, 4, 0.6],
  20: [5, 4, 0.6],
  24: [6, 4, 0.58],
  25: [5, 5, 0.5],
  28: [7, 4, 0.55],
  30: [6, 5, 0.55],
  32: [8, 4, 0.48],
  35: [7, 5, 0.5],
  40: [8, 5, 0.48],
  42: [8, 5, 0.48],
  46: [8, 5, 0.48],
  50: [8, 5, 0.48],
  54: [8, 5, 0.48],
};

/** On a page held upright panel and clock stand above the grid, which takes all the room below them. */
export const UPRIGHT: Parts = {
  board: { width: 700, height: 700 },
  panel: { width: 700, height: 290 },
  panelIsAbove: true,
  boardGrows: true,
};
/** More columns than these are turned into rows there. */
const UPRIGHT_COLUMNS = 4;

/** Where everything has its middle, and how large it is drawn. */
export interface Layout {
  panel: Point & { scale: number };
  /** Below the panel. */
  clock: Point & { scale: number };
  /** Row by row. */
  keys: readonly Point[];
  keyScale: number;
  /** The middle of the keys. */
  middle: Point;
}

export interface Page {
  /** The game's size in it. */
  world: Size;
  isMobile: boolean;
  /** The panel then stands at the right. */
  isR2L: boolean;
}

/** The number of keys for a count of numbers; nothing for a count that has no grid. */
export function keysFor(numbers: number): number | undefined {
  const grid = GRIDS[numbers];
  return grid && grid[0] * grid[1];
}

export function layOut(trial: DigitsTrial, page: Page): Layout {
  const { width, height } = page.world;
  const fromSide = (x: number) => (page.isR2L ? width - x : x);
  const scale = page.isMobile ? 0.45 : 0.38;
  const panelScale = scale + 0.1;
  const clockScale = 1.5 * scale;
  const [columns, rows, keyScale] = GRIDS[trial.numbers];

  if (isUpright(page.world)) {
    const { board, panel } = placeParts(page.world, UPRIGHT);
    const fromMiddle = trial.timeconstraint > 0 ? panel.width / 5 : 0;
    const picture = ordersOf(trial).length > 1 ? LARGE_PANEL : PANEL;
    const y = panel.y + panel.height / 2;
    const grid = columns > UPRIGHT_COLUMNS ? [rows, columns] : [columns, rows];
    return {
      panel: {
        x: fromSide(width / 2 - fromMiddle),
        y,
        scale: (panel.height - 10) / picture.height,
      },
      // Its sign hangs below it.
      clock: { x: fromSide(width / 2 + fromMiddle), y: y - SIGN.height / 2, scale: clockScale },
      ...fillWithKeys(board, grid[0], grid[1]),
    };
  }

  const panel = placePanel(trial, panelScale);
  const x = fromSide(panel.x);
  const middle = { x: fromSide((panel.gridFrom + width) / 2), y: height / 2 };
  return {
    panel: { x, y: panel.y, scale: panelScale },
    clock: { x, y: panel.bottom + (CLOCK * clockScale) / 2 + 10, scale: clockScale },
    ...placeKeys(middle, columns, rows, keyScale),
  };
}

/** Keys as large as they can be, but not larger than they are drawn. */
function fillWithKeys({ x, y, width, height }: Place, columns: number, rows: number) {
  const step = Math.min((width - 2 * TRAY_EDGE) / columns, (height - 2 * TRAY_EDGE) / rows, KEY);
  return placeKeys({ x: x + width / 2, y: y + height / 2 }, columns, rows, step / KEY);
}

function placeKeys(middle: Point, columns: number, rows: number, keyScale: number) {
  const step = KEY * keyScale;
  const keys = Array.from({ length: columns * rows }, (_, i) => ({
    x: middle.x + step * ((i % columns) - (columns - 1) / 2),
    y: middle.y + step * (Math.floor(i / columns) - (rows - 1) / 2),
  }));
  return { keys, keyScale, middle };
}

/** As it stands at the left: below it is room for the clock, beside it begins that for the grid. */
function placePanel(trial: DigitsTrial, scale: number) {
  const middle = TEST_SIZE.height / 2;
  const orders = ordersOf(trial);
  if (orders.length > 1) {
    const [width, height] = [LARGE_PANEL.width * scale, LARGE_PANEL.height * scale];
    const [x, y] = [110, middle - 170 + height / 3];
    return { x, y, bottom: y + height / 2, gridFrom: x + width / 2 - 80 };
  }
  const [width, height] = [PANEL.width * scale, PANEL.height * scale];
  const raisedBy = trial.timeconstraint > 0 ? height / 4 : 0;
  const y = orders[0] === 'descending' ? middle - 120 + height / 4 : middle - raisedBy;
  return { x: width / 2, y, bottom: y + height / 2, gridFrom: width - 15 };
}
