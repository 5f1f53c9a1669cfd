import { GAME_SIZE } from '#host-contract/task-keys';
import { type Size, isUpright, worldFilling } from '#task-framework/game/phaser/fit';
import type { Point } from './grid';

/** The upper left corner of a picture, and its scale. */
export interface Place extends Point {
  scale: number;
}

export type SceneLayout = Readonly<Record<'board' | 'endPipe' | 'monster' | 'tank', Place>> & {
  readonly bar: Place & BarShape;
  /** Pipes join the board with the tank and the monster. Upright pages have no room for them. */
  hasConnectors: boolean;
};

/** The picture behind the pipes to choose from, and the rows in which they stand. */
interface BarShape {
  frame: string;
  height: number;
  rows: number;
}
const BAR: BarShape = { frame: 'top_bar', height: 185, rows: 1 };
/** Its pipes are large enough for a thumb. */
const HIGH_BAR: BarShape = { frame: 'top_bar_high', height: 426, rows: 2 };

const END_PIPE = { width: 154, height: 874 };
const MONSTER_HEIGHT = 350;
const TANK = { width: 240, height: 1044 };

/** The picture under the tiles. */
export interface Plate extends Size {
  frame: string;
}
const PLATE: Plate = { frame: 'board', width: 1200, height: 760 };
/** For phones that lie. */
const LOW_PLATE: Plate = { frame: 'board_mobile', width: 1200, height: 630 };

export const plateFor = (page: Size, isDesktop: boolean): Plate =>
  isDesktop || isUpright(page) ? PLATE : LOW_PLATE;

/** Margins are shares of the design's width or height. */
const AROUND_PLATE = {
  top: 0.07,
  bottom: 0.055,
  monster: { left: 0.02, below: 0.0325, scale: 0.9 },
  beside: 50,
  tankMargin: 0.048,
  endPipeHeight: 1.15,
};
const AROUND_LOW_PLATE: typeof AROUND_PLATE = {
  top: 0.08,
  bottom: 0.08,
  monster: { left: 0.002, below: 0.095, scale: 0.7 },
  beside: 30,
  tankMargin: 0.02,
  endPipeHeight: 1.08,
};

/** An upright page is as wide as the board. */
const UPRIGHT_SIZE = { width: 1240, height: 1760 };

/** The size at which a container shows the whole scene, as large as it can. */
export const sceneSize = (container: Size): Size =>
  worldFilling(container, isUpright(container) ? UPRIGHT_SIZE : GAME_SIZE);

export const layOutScene = (page: Size, plate: Plate): SceneLayout =>
  isUpright(page) ? layOutUpright(page, plate) : layOutAcross(page, plate);

/** Monster, board and tank side by side, in the middle of the page. */
function layOutAcross(page: Size, plate: Plate): SceneLayout {
  const { top, bottom, monster, beside, tankMargin, endPipeHeight } =
    plate === PLATE ? AROUND_PLATE : AROUND_LOW_PLATE;
  const { width, height } = GAME_SIZE;
  const scale = (height * (1 - top - bottom) - BAR.height) / plate.height;
  const left = 0.58 * (width - scale * plate.width);
  const board = { x: left - RIM, y: height * top + scale * BAR.height + 4, scale };
  const right = board.x + scale * plate.width;
  const lower = board.y + scale * plate.height;
  const tankScale = (width * (1 - tankMargin) - right - beside) / TANK.width;
  const pipeScale = (endPipeHeight * scale * plate.height) / END_PIPE.height;

  const at = (x: number, y: number, pictureScale: number): Place => ({
    x: x + (page.width - width) / 2,
    y: y + (page.height - height) / 2,
    scale: pictureScale,
  });
  return {
    board: at(board.x, board.y, scale),
    bar: { ...at(left, height * top, scale), ...BAR },
    endPipe: at(
      board.x - beside - pipeScale * END_PIPE.width,
      lower - pipeScale * END_PIPE.height,
      pipeScale,
    ),
    monster: at(width * monster.left, height * (1 + monster.below) - MONSTER_HEIGHT, monster.scale),
    tank: at(right + beside, lower + 6 - tankScale * TANK.height, tankScale),
    hasConnectors: true,
  };
}

/** Monster and tank below the board. */
function layOutUpright(page: Size, plate: Plate): SceneLayout {
  const left = (page.width - plate.width) / 2;
  const labelHeight = 70;
  const upperHeight = labelHeight + HIGH_BAR.height + 4 + plate.height;
  const drinkHeight = 830;
  const scale = Math.min((page.height - upperHeight) / drinkHeight, 1.5);
  const top = (page.height - upperHeight - scale * drinkHeight) / 2 + labelHeight;
  const lower = top + HIGH_BAR.height + 4 + plate.height;
  const monster = { x: left + 40, y: lower + 485 * scale, scale: 0.9 * scale };
  const tankScale = 0.75 * scale;
  return {
    board: { x: left, y: lower - plate.height, scale: 1 },
    bar: { x: left + RIM, y: top, scale: 1, ...HIGH_BAR },
    // The spout hangs over the mouth.
    endPipe: { x: monster.x + 158 * scale, y: lower - 130 * scale, scale },
    monster,
    tank: {
      x: left + plate.width - 1.4 * TANK.width * tankScale,
      y: lower + 20 * scale,
      scale: tankScale,
    },
    hasConnectors: false,
  };
}

/** The board's picture has a rim at the left and the right. */
const RIM = 17;
const GAP = 2;

/** The cells in the board's picture. */
export interface CellLayout extends Size {
  /** The middle of a cell. */
  middleOf(cell: Point): Point;
  /** The cell at a point of the picture; its rims belong to the outer cells. */
  cellAt(point: Point): Point;
}

export function layOutCells({ width, height }: Size, columns: number, rows: number): CellLayout {
  const stepX = (width - 2 * RIM - GAP) / columns;
  const stepY = (height - 5 - GAP) / rows;
  const indexOf = (way: number, step: number, count: number) =>
    Math.max(0, Math.min(Math.floor(way / step), count - 1));
  return {
    width: stepX - GAP,
    height: stepY - GAP,
    middleOf: ({ x, y }) => ({
      x: RIM + GAP / 2 + (x + 0.5) * stepX,
      y: GAP + (y + 0.5) * stepY,
    }),
    cellAt: ({ x, y }) => ({
      x: indexOf(x - RIM, stepX, columns),
      y: indexOf(y, stepY, rows),
    }),
  };
}
