import { getRandom, random, randomBelow } from '#task-framework/core/random';
import { type Cell, CellGrid, DIRECTIONS, type Direction, type Margins, isSameCell } from './grid';
import {
  type Bomb,
  type Item,
  type ItemGrid,
  type Neuron,
  type Obstacle,
  type Portal,
  type TimeStopper,
  type Transporter,
  layItem,
} from './items';
import { type Snake, newSnake, placeSnake } from './snake';
import { type Color, type Targets, newTargets } from './targets';
import type { BoardSize, TrialSettings } from './trial';

/** The board of one trial, with all that lies and moves on it. */
export interface Field {
  readonly settings: TrialSettings;
  readonly grid: ItemGrid;
  readonly targets: Targets;
  readonly player: Snake;
  enemy?: Snake;
  /** Those that nobody has eaten yet, the oldest first. */
  readonly neurons: Neuron[];
  readonly obstacles: Obstacle[];
  readonly transporters: Transporter[];
  readonly portals: Portal[];
  bomb?: Bomb;
  timeStopper?: TimeStopper;
}

/** So long after its death a snake comes back, and after it was eaten a neuron is replaced. */
export const RETURN_MS = 1000;

const BLOCKS = 4;
/** Nothing in the first row stands in the way of a snake that starts there. */
const BELOW_FIRST_ROW = 1;
const PORTAL_OFFSET = 2;

const NEURON_MIN_CHANGE_TIME = 20;
const NEURON_MAX_CHANGE_TIME = 40;
const PLACED_NEURONS_PLAYER_OFFSET = 2;

/** A board with nothing but the snakes, which wait at their start. */
export function newField(settings: TrialSettings, { width, height, slots }: BoardSize): Field {
  const { neuronsToPick, neuronColors, target, enemy } = settings;
  const isFixed = ({ kind }: Item) => kind === 'portal' || kind === 'transporter';
  const field: Field = {
    settings,
    grid: new CellGrid<Item>(width, height, isFixed),
    targets: newTargets(neuronsToPick, neuronColors, target, slots),
    player: newSnake(),
    enemy: enemy ? newSnake(true) : undefined,
    neurons: [],
    obstacles: [],
    transporters: [],
    portals: [],
  };
  placeSnake(field, field.player);
  if (field.enemy) placeSnake(field, field.enemy);
  return field;
}

export function fillField(field: Field): void {
  const { settings } = field;
  for (let i = 0; i < settings.obstacles; i++) {
    const cells = drawObstacle(field.grid);
    if (cells) addObstacle(field, cells);
  }
  for (let i = 0; i < settings.transporters; i++) {
    const direction = getRandom(Object.keys(DIRECTIONS) as Direction[])!;
    const cells = drawLine(field.grid, direction === 'left' || direction === 'right');
    if (cells) addTransporter(field, cells, direction);
  }
  if (settings.bomb) field.bomb = { kind: 'bomb', steps: 0 };
  if (settings.timeStopper) field.timeStopper = { kind: 'timeStopper' };
  if (settings.portals) {
    const [a] = drawPortal(field.grid) ?? [];
    const [b] = drawPortal(field.grid, a) ?? [];
    if (a && b) addPortals(field, a, b);
  }
  fillWithNeurons(field);
}

export function fillWithNeurons(field: Field): void {
  for (let i = 0; i < field.settings.neuronsInScreen; i++) addNeuron(field);
}

export function addNeuron(field: Field, color = getRandom(field.settings.neuronColors)!): void {
  const cell = safeCell(field);
  if (!cell) return;
  const neuron: Neuron = {
    kind: 'neuron',
    type: getRandom(field.settings.neuronTypes)!,
    color,
    cell,
    timeToChange: NEURON_MIN_CHANGE_TIME + random(NEURON_MAX_CHANGE_TIME),
    timeCount: 0,
  };
  field.neurons.push(neuron);
  field.grid.setObject(cell, neuron);
}

/** The colour for the neuron that replaces an eaten one: the current target's when there is none of it left. */
export function replacementColor({ neurons, targets }: Field): Color | undefined {
  const wanted = targets.current?.color;
  return neurons.some(({ color }) => color === wanted) ? undefined : wanted;
}

export function addObstacle({ obstacles, grid }: Field, cells: readonly Cell[]): void {
  obstacles.push(layItem(grid, { kind: 'obstacle', cells }));
}

export function addTransporter(
  { transporters, grid }: Field,
  cells: readonly Cell[],
  direction: Direction,
): void {
  transporters.push(layItem(grid, { kind: 'transporter', cells, direction }));
}

export function addPortals({ portals, grid }: Field, a: Cell, b: Cell): void {
  for (const [cell, nexus] of [
    [a, b],
    [b, a],
  ]) {
    const portal: Portal = { kind: 'portal', cell, nexus };
    portals.push(portal);
    grid.setObject(cell, portal);
  }
}

/** Not right before the player. */
export function safeCell({ grid, player }: Field): Cell | undefined {
  const { x, y } = player.head.cell;
  const isBeforePlayer = (cell: Cell) =>
    player.alive &&
    player.moving &&
    Math.abs(cell.x - x) <= PLACED_NEURONS_PLAYER_OFFSET &&
    cell.y >= y &&
    cell.y <= y + PLACED_NEURONS_PLAYER_OFFSET;
  return grid.drawPlace(
    (cell) => [cell],
    {},
    (cell) => !isBeforePlayer(cell),
  )?.[0];
}

function drawObstacle(grid: ItemGrid): readonly Cell[] | undefined {
  switch (randomBelow(4)) {
    case 0:
      return drawLine(grid, true);
    case 1:
      return drawLine(grid, false);
    case 2: {
      const margins = { right: 1, bottom: 1, top: BELOW_FIRST_ROW };
      const square = ({ x, y }: Cell) =>
        Array.from({ length: BLOCKS }, (_, i) => ({ x: x + (i % 2), y: y + Math.floor(i / 2) }));
      return grid.drawPlace(square, margins);
    }
    default: {
      // Two may fall on one cell.
      const cells = Array.from({ length: BLOCKS }, () =>
        grid.drawPlace((cell) => [cell], { top: BELOW_FIRST_ROW }),
      );
      return cells.flatMap((place) => place ?? []);
    }
  }
}

function drawLine(grid: ItemGrid, isAcross: boolean): readonly Cell[] | undefined {
  const margins: Margins = { top: BELOW_FIRST_ROW, [isAcross ? 'right' : 'bottom']: BLOCKS };
  return grid.drawPlace((start) => lineFrom(start, isAcross), margins);
}

export const lineFrom = ({ x, y }: Cell, isAcross: boolean): Cell[] =>
  Array.from({ length: BLOCKS }, (_, i) => (isAcross ? { x: x + i, y } : { x, y: y + i }));

function drawPortal(grid: ItemGrid, other?: Cell): readonly Cell[] | undefined {
  const [right, bottom, left, top] = Array<number>(4).fill(PORTAL_OFFSET);
  return grid.drawPlace(
    (cell) => [cell],
    { right, bottom, left, top },
    (cell) => !other || !isSameCell(cell, other),
  );
}
