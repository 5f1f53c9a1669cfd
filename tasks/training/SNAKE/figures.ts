import { elastic } from '#task-framework/core/easings';
import { random } from '#task-framework/core/random';
import type { Board } from './board';
import type { Cell, Direction } from './grid';
import type { Obstacle, Portal, TimeStopper, Transporter } from './items';

/** The picture of one thing on the board. */
export interface Figure {
  /** What tooltips point at. */
  readonly picture: Phaser.GameObjects.GameObject;
  /** Follows what has happened to the thing. */
  update?(): void;
  remove(): void;
}

export const FADE_MS = 300;
const GROW_MS = 400;
const GROW_AFTER_MS = 200;
const NEXT_GROWS_AFTER_MS = 120;
const ARROW_MS = 650;
const ARROW_WAY = 5;

/** Degrees from a picture that looks to the right. */
export const ANGLES: Readonly<Record<Direction, number>> = {
  right: 0,
  down: 90,
  left: 180,
  up: 270,
};

/** Adds a picture in the middle of a cell, as wide as the cell is. */
export function addPicture(board: Board, frame: string, cell: Cell, below = 0) {
  const { task, ground, tileWidth } = board;
  const { x, y } = board.getCoordinates(cell);
  const picture = task.scene.make.image({ key: 'atlas_items', frame, x, y: y + below }, false);
  ground.add(picture.setScale(tileWidth / picture.width));
  return picture;
}

/** Things come one after the other, not all at once. */
export const showLater = ({ task }: Board, picture: Phaser.GameObjects.Image) =>
  task.trial.tween(picture.setAlpha(0), { alpha: 1 }, FADE_MS, { delay: random(200, 500) });

export function addObstacle(board: Board, { cells }: Obstacle): Figure {
  const isDesktop = board.task.game!.useDesktopRules;
  const blocks = cells.map((cell) => addPicture(board, 'block', cell, 5));
  for (const block of blocks) block.setScale(block.scaleX + (isDesktop ? 0.104 : 0.19));
  grow(board, blocks);
  return { picture: blocks[0], remove: () => blocks.forEach((block) => block.destroy()) };
}

/** Arrows run over the belt. */
export function addTransporter(board: Board, { cells, direction }: Transporter): Figure {
  const { task, ground } = board;
  const tiles = cells.map((cell) => {
    const tile = addPicture(board, 'transporter', cell);
    const scale = tile.scaleX + (task.game!.useDesktopRules ? 0.029 : 0.015);
    const arrow = task.scene.make.image({ key: 'atlas_items', frame: 'transporter_arrow' }, false);
    const { x, y } = tile;
    const piece = task.scene.make.container({ x, y }, false).setAngle(ANGLES[direction]);
    ground.add(piece.add([tile.setPosition(0).setScale(1), arrow]).setScale(scale));
    return { piece, arrow, tile };
  });
  grow(
    board,
    tiles.map(({ piece }) => piece),
  );
  const slide = { x: -ARROW_WAY };
  const onUpdate = () => tiles.forEach(({ arrow }) => arrow.setX(slide.x));
  const sliding = task.trial.tween(slide, { x: ARROW_WAY }, ARROW_MS, {
    repeat: Infinity,
    onUpdate,
  });
  return {
    picture: tiles[0].tile,
    remove: () => {
      task.trial.remove(sliding);
      tiles.forEach(({ piece }) => piece.destroy());
    },
  };
}

export function addHole(board: Board, { cell }: Portal): Figure {
  const picture = addPicture(board, 'hole', cell);
  showLater(board, picture);
  return { picture, remove: () => picture.destroy() };
}

export function addTime(board: Board, timeStopper: TimeStopper): Figure {
  const picture = addPicture(board, 'time', timeStopper.cell!, 3);
  board.task.trial.tween(picture.setAlpha(0), { alpha: 1 }, FADE_MS);
  return {
    picture,
    update: () => picture.setPosition(...placeOf(board, timeStopper.cell!, 3)),
    remove: () => picture.destroy(),
  };
}

export function placeOf(board: Board, cell: Cell, below: number): [x: number, y: number] {
  const { x, y } = board.getCoordinates(cell);
  return [x, y + below];
}

type Growing = Phaser.GameObjects.Image | Phaser.GameObjects.Container;

/** The pieces of a group spring up one after the other. */
function grow({ task: { trial } }: Board, pieces: readonly Growing[]): void {
  pieces.forEach((piece, i) => {
    const scale = piece.scaleX;
    trial.tween(piece.setScale(0), { scaleX: scale, scaleY: scale }, GROW_MS, {
      delay: GROW_AFTER_MS + i * NEXT_GROWS_AFTER_MS,
      ease: elastic.inOut,
    });
  });
}
