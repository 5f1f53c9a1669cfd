import { fadeOut } from '#task-framework/game/marks';
import { BombFigure } from './bomb-figure';
import type { Field } from './field';
import { type Figure, addHole, addObstacle, addTime, addTransporter } from './figures';
import type { Game } from './game';
import type { Cell } from './grid';
import type { Item, Neuron } from './items';
import { NeuronFigure } from './neuron-figure';
import type { BoardSize } from './trial';

/** Rims of the board's picture, as shares of its height and width. */
const RIM = { top: 0.006, bottom: 0.008, left: 0.005, right: 0.006 };

const MARK_MS = 300;

/** Shows what lies on the field. */
export class FieldView {
  readonly tileWidth: number;
  readonly tileHeight: number;
  readonly ground: Phaser.GameObjects.Container;
  /** Above all other things, marks too: the player has to see where the head is. */
  readonly snakes: Phaser.GameObjects.Container;
  private readonly marks: Phaser.GameObjects.Container;
  private readonly figures = new Map<Item, Figure>();

  constructor(
    readonly task: Game,
    private readonly picture: Phaser.GameObjects.Image,
    { width, height }: BoardSize,
  ) {
    const { scene } = task;
    this.tileWidth = ((1 - RIM.left - RIM.right) * picture.displayWidth) / width;
    this.tileHeight = ((1 - RIM.top - RIM.bottom) * picture.displayHeight) / height;
    this.ground = scene.add.container();
    this.marks = scene.add.container();
    this.snakes = scene.add.container();
    this.layOut();
  }

  /** The board's picture has another place. */
  layOut(): void {
    const { x, y, displayWidth, displayHeight } = this.picture;
    for (const layer of [this.ground, this.snakes, this.marks]) {
      layer.setPosition(x + RIM.left * displayWidth, y + RIM.top * displayHeight);
    }
  }

  /** The middle of a cell, on the board's layers. */
  getCoordinates({ x, y }: Cell) {
    return { x: (x + 0.5) * this.tileWidth, y: (y + 0.5) * this.tileHeight };
  }

  /** Lets things come, change and go as they have on the field. */
  update(field: Field): void {
    const present = new Set(itemsOn(field));
    for (const [item, figure] of this.figures) {
      if (present.has(item)) continue;
      figure.remove();
      this.figures.delete(item);
    }
    for (const item of present) {
      const figure = this.figures.get(item);
      if (figure) figure.update?.();
      else this.figures.set(item, this.add(item));
    }
  }

  figureOf(item: Neuron): NeuronFigure;
  figureOf(item: Item): Figure | undefined;
  figureOf(item: Item): Figure | undefined {
    return this.figures.get(item);
  }

  /** A snake has run into the bomb. */
  explode(bomb: Item): void {
    const figure = this.figures.get(bomb);
    if (figure instanceof BombFigure) figure.explode();
    this.figures.delete(bomb);
  }

  /** Says beside an eaten neuron whether it was the right one. */
  mark(frame: 'ok' | 'error', cell: Cell): void {
    const { scene, engineClock } = this.task;
    const { x, y } = this.getCoordinates(cell);
    const mark = scene.make.image({ x, y, key: 'atlas_items', frame }, false);
    this.marks.add(mark.setScale(frame === 'ok' ? 1 : 0.7));
    // It may outlast its trial.
    fadeOut(engineClock, mark, MARK_MS, MARK_MS);
  }

  clear(): void {
    this.figures.clear();
    this.ground.removeAll(true);
    this.snakes.removeAll(true);
  }

  private add(item: Item): Figure {
    switch (item.kind) {
      case 'neuron':
        return new NeuronFigure(this, item);
      case 'obstacle':
        return addObstacle(this, item);
      case 'transporter':
        return addTransporter(this, item);
      case 'portal':
        return addHole(this, item);
      case 'bomb':
        return new BombFigure(this, item);
      case 'timeStopper':
        return addTime(this, item);
      case 'snake':
        throw new Error('Snakes have figures of their own');
    }
  }
}

function itemsOn(field: Field): Item[] {
  const { obstacles, transporters, portals, neurons, player, enemy, bomb, timeStopper } = field;
  return [
    ...obstacles,
    ...transporters,
    ...portals,
    ...neurons,
    ...player.neurons,
    ...(enemy?.neurons ?? []),
    ...[bomb, timeStopper].filter((item) => item?.cell !== undefined).map((item) => item!),
  ];
}
