import type { Cell, CellGrid, Direction } from './grid';
import type { Snake } from './snake';
import type { Color } from './targets';

/** Some neurons change their colour or their cell from time to time. */
export const NEURON_TYPES = ['normal', 'color', 'movable'] as const;
export type NeuronType = (typeof NEURON_TYPES)[number];

export interface Neuron {
  readonly kind: 'neuron';
  readonly type: NeuronType;
  color: Color;
  cell: Cell;
  /** In steps of the snakes, like all times of the board. */
  readonly timeToChange: number;
  timeCount: number;
}

/** Blocks. */
export interface Obstacle {
  readonly kind: 'obstacle';
  readonly cells: readonly Cell[];
}

/** A belt that carries snakes along. */
export interface Transporter {
  readonly kind: 'transporter';
  readonly cells: readonly Cell[];
  readonly direction: Direction;
}

export interface Portal {
  readonly kind: 'portal';
  readonly cell: Cell;
  /** Where a snake comes out. */
  readonly nexus: Cell;
}

/** It has a cell while it is on the board. */
export interface Bomb {
  readonly kind: 'bomb';
  cell?: Cell;
  /** Since it came or went. */
  steps: number;
}

/** It has a cell until a snake takes it, and then slows all snakes down for a while. */
export interface TimeStopper {
  readonly kind: 'timeStopper';
  cell?: Cell;
  activeSteps?: number;
}

export type Item = Neuron | Obstacle | Transporter | Portal | Bomb | TimeStopper | Snake;
export type ItemGrid = CellGrid<Item>;

/** Gives a thing of several cells its places in the grid. */
export function layItem<Laid extends Obstacle | Transporter>(grid: ItemGrid, item: Laid): Laid {
  for (const cell of item.cells) grid.setObject(cell, item);
  return item;
}

/** Puts what lies on one cell onto another one. */
export function moveItem(grid: ItemGrid, item: Neuron | Bomb | TimeStopper, cell: Cell): void {
  if (item.cell) grid.removeObject(item.cell, item);
  item.cell = cell;
  grid.setObject(cell, item);
}
