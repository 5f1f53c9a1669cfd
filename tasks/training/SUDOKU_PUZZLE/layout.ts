import type { Point } from '#task-framework/core/screen-points';
import type { Parts, Size } from '#task-framework/game/phaser/fit';
import { type RegionShape, lengthOf } from './rules';

// Places and sizes are in pixels of the game. Points are upper left corners, but for the middles of cells.

/** Pixels of the drawings, and how large they are shown. */
export const TRAY = { width: 1375, height: 1325 };
export const ERRORS_BOX = { width: 852, height: 463 };
export const HINTS_BUTTON = { width: 723, height: 174 };
export const BUTTON = { width: 259, height: 174 };
export const WIDE_BUTTON = { width: 378, height: 174 };
export const BOARD_SCALE = 0.8;
export const PANEL_SCALE = 0.95;

/** The tray with the sudoku, and the panel with all buttons. */
const BOARD = { width: TRAY.width * BOARD_SCALE, height: 1080 };
export const MIDDLE = { x: BOARD.width / 2, y: BOARD.height / 2 };
export const PANEL = { width: ERRORS_BOX.width * PANEL_SCALE, height: 1070 };
export const PARTS: Parts = { board: BOARD, panel: PANEL };

export interface Measures {
  /** Pixels of the drawings. */
  box: Size;
  cell: number;
  border: number;
  /** Where the first cell lies in its box, and what is between two cells. */
  origin: Point;
  separation: Point;
  fontSize: number;
  fontSizeComment: number;
}

const SHAPES: Readonly<Record<string, Measures>> = {
  '2x2': {
    box: { width: 636, height: 636 },
    cell: 275,
    border: 309,
    origin: { x: 27, y: 27 },
    separation: { x: 15, y: 15 },
    fontSize: 200,
    fontSizeComment: 70,
  },
  '2x3': {
    box: { width: 428, height: 638 },
    cell: 180,
    border: 204,
    origin: { x: 27, y: 24 },
    separation: { x: 0, y: 15 },
    fontSize: 130,
    fontSizeComment: 50,
  },
  '3x2': {
    box: { width: 645, height: 420 },
    cell: 180,
    border: 204,
    origin: { x: 27, y: 24 },
    separation: { x: 15, y: 0 },
    fontSize: 130,
    fontSizeComment: 50,
  },
  '3x3': {
    box: { width: 428, height: 423 },
    cell: 120,
    border: 140,
    origin: { x: 22, y: 20 },
    separation: { x: 5, y: 5 },
    fontSize: 80,
    fontSizeComment: 35,
  },
};

export const measuresOf = ({ regionColumns, regionRows }: RegionShape): Measures =>
  SHAPES[`${regionColumns}x${regionRows}`];

/** The corners of the regions, row by row. */
export function boxPlaces(shape: RegionShape): Point[] {
  const { box } = measuresOf(shape);
  const [width, height] = [box.width * BOARD_SCALE, box.height * BOARD_SCALE];
  const { regionColumns: down, regionRows: across } = shape;
  return Array.from({ length: down * across }, (_, i) => ({
    x: MIDDLE.x + ((i % across) - across / 2) * width,
    y: MIDDLE.y + (Math.floor(i / across) - down / 2) * height,
  }));
}

/** The middles of the cells, row by row. */
export function cellPlaces(shape: RegionShape): Point[] {
  const { cell, origin, separation } = measuresOf(shape);
  const { regionColumns, regionRows } = shape;
  const boxes = boxPlaces(shape);
  const length = lengthOf(shape);
  const size = cell * BOARD_SCALE;
  return Array.from({ length: length ** 2 }, (_, i) => {
    const [row, column] = [Math.floor(i / length), i % length];
    const box =
      boxes[Math.floor(row / regionRows) * regionRows + Math.floor(column / regionColumns)];
    return {
      x: box.x + origin.x + (column % regionColumns) * (size + separation.x) + size / 2,
      y: box.y + origin.y + (row % regionRows) * (size + separation.y) + size / 2,
    };
  });
}

/** The corners of all that lies on the panel. */
export function panelPlaces(shape: RegionShape) {
  const length = lengthOf(shape);
  const isSmall = length === 4;
  const errorsBox = { x: 0, y: { 4: 154, 6: 77 }[length] ?? 0 };

  const [width, height] = [BUTTON.width * PANEL_SCALE, BUTTON.height * PANEL_SCALE];
  const top = errorsBox.y + ERRORS_BOX.height * PANEL_SCALE - (length > 6 ? 15 : 0);
  const numbers = Array.from({ length }, (_, i) => ({
    x: 35 + (i % 3) * width,
    y: top + Math.floor(i / 3) * (height - 10),
  }));

  const lowest = numbers[length - 1].y;
  // Four numbers leave room beside the last one.
  const eraser = isSmall ? { x: numbers[1].x, y: lowest } : { x: numbers[0].x, y: lowest + height };
  const eraserWidth = isSmall ? width : WIDE_BUTTON.width * PANEL_SCALE + 20;
  return { errorsBox, numbers, eraser, comment: { x: eraser.x + eraserWidth, y: eraser.y } };
}
