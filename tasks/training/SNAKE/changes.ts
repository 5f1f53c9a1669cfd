import { getRandom } from '#task-framework/core/random';
import { type Field, safeCell } from './field';
import { DIRECTIONS, type Direction, neighbourOf } from './grid';
import { type Neuron, moveItem } from './items';

/** In steps of the snakes. */
const BOMB_SHOW_TIME = 5;
const BOMB_HIDE_TIME = 10;
const TIME_STOPPER_DURATION_TIME = 20;
/** Milliseconds for a step. */
const TIME_STOPPER_SPEED = 350;

/** Milliseconds until the snakes take their next step. */
export const stepMs = ({ timeStopper, settings }: Field) =>
  timeStopper?.activeSteps === undefined ? settings.speed : TIME_STOPPER_SPEED;

/** One step of what comes, goes and changes by itself. Answers whether a bomb has come. */
export function stepItems(field: Field): boolean {
  const hasBombCome = stepBomb(field);
  stepTimeStopper(field);
  for (const neuron of field.neurons) stepNeuron(field, neuron);
  return hasBombCome;
}

function stepBomb(field: Field): boolean {
  const { bomb, grid } = field;
  if (!bomb) return false;
  bomb.steps++;
  if (bomb.steps <= (bomb.cell ? BOMB_HIDE_TIME : BOMB_SHOW_TIME)) return false;

  if (bomb.cell) grid.removeObject(bomb.cell, bomb);
  bomb.cell = bomb.cell ? undefined : safeCell(field);
  if (bomb.cell) grid.setObject(bomb.cell, bomb);
  bomb.steps = 0;
  return bomb.cell !== undefined;
}

function stepTimeStopper({ timeStopper, grid }: Field): void {
  if (!timeStopper || timeStopper.cell) return;
  if (timeStopper.activeSteps !== undefined) {
    timeStopper.activeSteps++;
    if (timeStopper.activeSteps > TIME_STOPPER_DURATION_TIME) timeStopper.activeSteps = undefined;
    return;
  }
  [timeStopper.cell] = grid.drawPlace((cell) => [cell]) ?? [];
  if (timeStopper.cell) grid.setObject(timeStopper.cell, timeStopper);
}

function stepNeuron({ grid, settings }: Field, neuron: Neuron): void {
  if (neuron.type === 'normal') return;
  neuron.timeCount++;
  if (neuron.timeCount <= neuron.timeToChange) return;
  neuron.timeCount = 0;
  if (neuron.type === 'color') {
    neuron.color = getRandom(settings.neuronColors)!;
    return;
  }
  const neighbours = (Object.keys(DIRECTIONS) as Direction[]).map((direction) =>
    neighbourOf(neuron.cell, direction),
  );
  const cell = getRandom(neighbours.filter((one) => grid.isFree(one)));
  if (cell) moveItem(grid, neuron, cell);
}
