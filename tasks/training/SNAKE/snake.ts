import type { Field } from './field';
import { type Cell, type Direction, isSameCell, neighbourOf } from './grid';
import { type Bomb, type Item, type Neuron, type TimeStopper, moveItem } from './items';
import { findRoute } from './route';
import { completeTarget } from './targets';

/** A cell of a snake's way, and the direction of the step that led there. */
export interface PathStep {
  readonly cell: Cell;
  readonly direction: Direction;
}

/** The player's snake, or its enemy. The neurons that it has eaten follow its head. */
export interface Snake {
  readonly kind: 'snake';
  readonly isEnemy: boolean;
  alive: boolean;
  /** It waits until it is told to go. */
  moving: boolean;
  /** Of the next step. */
  heading: Direction;
  head: PathStep;
  /** Where the head was before, the newest first: each neuron lies on one of them. */
  lastMovements: PathStep[];
  neurons: Neuron[];
  /** One turn counts in each step. */
  faceBlocked: boolean;
  transportingDirection?: Direction;
  teletransporting: boolean;
  /** It has grown in the last step, so its neurons stay where they are. */
  hasGrown: boolean;
  /** Only the enemy's: the cells on its way to a neuron. */
  route: Cell[];
}

/** Names of game events, by which the host knows them. */
export type Death =
  | 'killedByWall'
  | 'killedByEatenNeuron'
  | 'killedByObstable'
  | 'killedByBomb'
  | 'killedByEnemy'
  | 'killedByPlayer';

/** What has happened to a snake in a step. */
export interface Move {
  death?: Death;
  eaten?: { readonly neuron: Neuron; readonly isCorrect: boolean };
  entered?: 'portal' | 'timeStopper';
  /** The player's snake has eaten the last target. */
  isTrialOver?: boolean;
}

/** One place behind the tail shows where it comes from. */
const MAX_LAST_MOVEMENTS = 100;
const MOST_NEURONS = MAX_LAST_MOVEMENTS - 1;

export const newSnake = (isEnemy = false): Snake => ({
  kind: 'snake',
  isEnemy,
  alive: false,
  moving: false,
  heading: 'right',
  head: { cell: { x: 0, y: 0 }, direction: 'right' },
  lastMovements: [],
  neurons: [],
  faceBlocked: false,
  transportingDirection: undefined,
  teletransporting: false,
  hasGrown: false,
  route: [],
});

/** In the upper corners, towards the middle. */
const startOf = ({ grid }: Field, { isEnemy }: Snake): PathStep =>
  isEnemy
    ? { cell: { x: grid.width - 1, y: 0 }, direction: 'left' }
    : { cell: { x: 0, y: 0 }, direction: 'right' };

/** Puts a snake on the board, without a body. False while another one lies in its place. */
export function placeSnake(field: Field, snake: Snake, start = startOf(field, snake)): boolean {
  const { grid } = field;
  const present = grid.getObject(start.cell);
  if (present && isSnakes(field, present)) return false;
  if (present && isMovable(present)) {
    const [cell] = grid.drawPlace((one) => [one]) ?? [];
    if (cell) moveItem(grid, present, cell);
  }
  Object.assign(snake, newSnake(snake.isEnemy), {
    alive: true,
    heading: start.direction,
    head: start,
  });
  grid.setObject(start.cell, snake);
  return true;
}

/**
 * Turns a snake by a quarter, from its next step on. `isRelative` means its own left and right. Answers whether it
 * obeys: it does so once in a step, and not while something carries it.
 */
export function changeDirection(snake: Snake, direction: Direction, isRelative = false): boolean {
  const { alive, heading, head, faceBlocked, transportingDirection, teletransporting } = snake;
  if (!alive || faceBlocked || transportingDirection || teletransporting) return false;
  if (!isRelative && direction === head.direction) return false;
  const wanted = isRelative ? turnedFrom(heading, direction) : direction;
  if (isAcross(wanted) === isAcross(heading)) return false;
  snake.heading = wanted;
  snake.faceBlocked = true;
  return true;
}

/** One step of a snake. Nothing happens to one that is dead or waits. */
export function moveSnake(field: Field, snake: Snake): Move {
  if (!snake.alive || !snake.moving) return {};
  const move = enterCell(field, snake, nextCell(field, snake));
  if (move.death) {
    killSnake(field, snake);
    return move;
  }
  if (move.eaten && !snake.isEnemy && field.targets.left.length === 0) {
    snake.moving = false;
    move.isTrialOver = true;
  }
  snake.faceBlocked = false;
  return move;
}

/** Takes a snake off the board. The player's snake takes its enemy with it. */
export function killSnake(field: Field, snake: Snake): void {
  leaveCells(field, snake);
  const { head, heading } = snake;
  Object.assign(snake, newSnake(snake.isEnemy), { head, heading });
  if (!snake.isEnemy && field.enemy) killSnake(field, field.enemy);
}

function nextCell(field: Field, snake: Snake): Cell {
  if (snake.transportingDirection) snake.heading = snake.transportingDirection;
  else if (snake.isEnemy) steerToNeuron(field, snake);
  return neighbourOf(snake.head.cell, snake.heading);
}

/** Without a way to the nearest neuron the enemy goes straight on. */
function steerToNeuron({ grid, neurons }: Field, enemy: Snake): void {
  const from = enemy.head.cell;
  if (enemy.route.length === 0 && neurons.length > 0) {
    const distance = ({ cell: { x, y } }: Neuron) => (from.x - x) ** 2 + (from.y - y) ** 2;
    const nearest = neurons.reduce((a, b) => (distance(b) < distance(a) ? b : a));
    enemy.route = findRoute(from, nearest.cell, (cell) => grid.isFree(cell));
  }
  const next = enemy.route.shift();
  if (!next) return;
  if (next.x === from.x) enemy.heading = next.y < from.y ? 'up' : 'down';
  else enemy.heading = next.x < from.x ? 'left' : 'right';
}

function enterCell(field: Field, snake: Snake, cell: Cell): Move {
  const { grid } = field;
  if (!grid.inBounds(cell)) return { death: 'killedByWall' };
  // The tail counts where it was before this step.
  if (snake.neurons.some((_, i) => isSameCell(snake.lastMovements[i].cell, cell))) {
    return { death: 'killedByEatenNeuron' };
  }
  const item = grid.getObject(cell);
  const move: Move = {};
  let arrival = cell;
  snake.hasGrown = false;
  switch (item?.kind) {
    case undefined:
      snake.transportingDirection = undefined;
      snake.teletransporting = false;
      break;
    case 'obstacle':
      return { death: 'killedByObstable' };
    case 'bomb':
      grid.removeObject(cell, item);
      Object.assign(item, { cell: undefined, steps: 0 });
      return { death: 'killedByBomb' };
    case 'transporter':
      snake.transportingDirection = item.direction;
      break;
    case 'portal':
      snake.teletransporting = true;
      arrival = item.nexus;
      move.entered = 'portal';
      break;
    case 'timeStopper':
      grid.removeObject(cell, item);
      Object.assign(item, { cell: undefined, activeSteps: 0 });
      move.entered = 'timeStopper';
      break;
    case 'neuron':
      if (isSnakes(field, item)) return { death: 'killedByEnemy' };
      move.eaten = eatNeuron(field, snake, item);
      break;
    case 'snake':
      // The player's snake runs over its enemy's head.
      if (snake.isEnemy) return { death: 'killedByPlayer' };
  }
  goTo(field, snake, arrival);
  return move;
}

/** The enemy eats whatever it finds, and never what the row of targets asks for. */
function eatNeuron({ neurons, grid, targets }: Field, snake: Snake, neuron: Neuron): Move['eaten'] {
  const isCorrect = snake.isEnemy || neuron.color === targets.current?.color;
  neurons.splice(neurons.indexOf(neuron), 1);
  grid.removeObject(neuron.cell, neuron);
  if (isCorrect && !snake.isEnemy) completeTarget(targets);
  if (isCorrect && snake.neurons.length < MOST_NEURONS) {
    snake.neurons.unshift(neuron);
    snake.hasGrown = true;
  }
  return { neuron, isCorrect };
}

/** Head and neurons move up by one place. */
function goTo(field: Field, snake: Snake, cell: Cell): void {
  const { grid } = field;
  leaveCells(field, snake);
  snake.lastMovements = [snake.head, ...snake.lastMovements].slice(0, MAX_LAST_MOVEMENTS);
  snake.head = { cell, direction: snake.heading };
  snake.neurons.forEach((neuron, i) => moveItem(grid, neuron, snake.lastMovements[i].cell));
  grid.setObject(cell, snake);
}

function leaveCells({ grid }: Field, snake: Snake): void {
  grid.removeObject(snake.head.cell, snake);
  for (const neuron of snake.neurons) grid.removeObject(neuron.cell, neuron);
}

/** Part of a snake: its head, or a neuron that it has eaten. */
const isSnakes = ({ player, enemy }: Field, item: Item) =>
  [player, enemy].some(
    (snake) => snake && (item === snake || snake.neurons.includes(item as Neuron)),
  );

const isMovable = (item: Item): item is Neuron | Bomb | TimeStopper =>
  item.kind === 'neuron' || item.kind === 'bomb' || item.kind === 'timeStopper';

const isAcross = (direction: Direction) => direction === 'left' || direction === 'right';

/** A snake's own left and right, as seen on the board. */
function turnedFrom(heading: Direction, side: Direction): Direction {
  const [left, right] = {
    up: ['left', 'right'],
    down: ['right', 'left'],
    left: ['down', 'up'],
    right: ['up', 'down'],
  }[heading] as [Direction, Direction];
  return side === 'left' ? left : right;
}
