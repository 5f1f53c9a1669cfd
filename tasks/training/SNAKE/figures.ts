import { elastic } from '#task-framework/core/easings';
import { random } from '#task-framework/core/random';
import type { FieldView } from './field-view';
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
export function addPicture(view: FieldView, frame: string, cell: Cell, below = 0) {
  const { task, ground, tileWidth } = view;
  const { x, y } = view.getCoordinates(cell);
  const picture = task.scene.make.image({ key: 'atlas_items', frame, x, y: y + below }, false);
  ground.add(picture.setScale(tileWidth / picture.width));
  return picture;
}

/** Things come one after the other, not all at once. */
export const showLater = ({ task }: FieldView, picture: Phaser.GameObjects.Image) =>
  task.trial.tween(picture.setAlpha(0), { alpha: 1 }, FADE_MS, { delay: random(200, 500) });

export function addObstacle(view: FieldView, { cells }: Obstacle): Figure {
  const isDesktop = view.task.game!.useDesktopRules;
  const blocks = cells.map((cell) => addPicture(view, 'block', cell, 5));
  for (const block of blocks) block.setScale(block.scaleX + (isDesktop ? 0.104 : 0.19));
  grow(view, blocks);
  return { picture: blocks[0], remove: () => blocks.forEach((block) => block.destroy()) };
}

/** Arrows run over the belt. */
export function addTransporter(view: FieldView, { cells, direction }: Transporter): Figure {
  const { task, ground } = view;
  const tiles = cells.map((cell) => {
    const tile = addPicture(view, 'transporter', cell);
    const scale = tile.scaleX + (task.game!.useDesktopRules ? 0.029 : 0.015);
    const arrow = task.scene.make.image({ key: 'atlas_items', frame: 'transporter_arrow' }, false);
    const { x, y } = tile;
    const piece = task.scene.make.container({ x, y }, false).setAngle(ANGLES[direction]);
    ground.add(piece.add([tile.setPosition(0).setScale(1), arrow]).setScale(scale));
    return { piece, arrow, tile };
  });
  grow(
    view,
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

export function addHole(view: FieldView, { cell }: Portal): Figure {
  const picture = addPicture(view, 'hole', cell);
  showLater(view, picture);
  return { picture, remove: () => picture.destroy() };
}

export function addTime(view: FieldView, timeStopper: TimeStopper): Figure {
  const picture = addPicture(view, 'time', timeStopper.cell!, 3);
  view.task.trial.tween(picture.setAlpha(0), { alpha: 1 }, FADE_MS);
  return {
    picture,
    update: () => picture.setPosition(...placeOf(view, timeStopper.cell!, 3)),
    remove: () => picture.destroy(),
  };
}

export function placeOf(view: FieldView, cell: Cell, below: number): [x: number, y: number] {
  const { x, y } = view.getCoordinates(cell);
  return [x, y + below];
}

type Growing = Phaser.GameObjects.Image | Phaser.GameObjects.Container;

/** The pieces of a group spring up one after the other. */
function grow({ task: { trial } }: FieldView, pieces: readonly Growing[]): void {
  pieces.forEach((piece, i) => {
    const scale = piece.scaleX;
    trial.tween(piece.setScale(0), { scaleX: scale, scaleY: scale }, GROW_MS, {
      delay: GROW_AFTER_MS + i * NEXT_GROWS_AFTER_MS,
      ease: elastic.inOut,
    });
  });
}
