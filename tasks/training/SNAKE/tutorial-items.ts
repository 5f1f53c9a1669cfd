import { type Field, addObstacle, addPortals, addTransporter, lineFrom, safeCell } from './field';
import { type Cell, isSameCell } from './grid';
import { moveItem } from './items';
import { newSnake, placeSnake } from './snake';

const cell = (x: number, y: number): Cell => ({ x, y });

/** Where the tutorial shows each kind of thing, so that the tooltips have room. */
const TUTORIAL_ITEMS = {
  desktop: {
    obstacles: [cell(17, 1), cell(18, 1), cell(19, 1), cell(19, 2)],
    transporter: cell(26, 10),
    bomb: cell(32, 24),
    portals: [cell(35, 6), cell(18, 20)],
    enemy: cell(13, 16),
  },
  phone: {
    obstacles: [cell(13, 1), cell(14, 1), cell(15, 1), cell(15, 2)],
    transporter: cell(18, 6),
    bomb: cell(3, 8),
    portals: [cell(21, 2), cell(2, 5)],
    enemy: cell(10, 13),
  },
} as const;

/** Lays one thing of each kind. Neurons that lie there make room. */
export function layTutorialItems(field: Field, isDesktop: boolean): void {
  const { obstacles, transporter, bomb, portals, enemy } =
    TUTORIAL_ITEMS[isDesktop ? 'desktop' : 'phone'];
  const belt = lineFrom(transporter, true);
  const taken = [...obstacles, ...belt, bomb, ...portals, enemy];
  for (const neuron of [...field.neurons]) {
    if (!taken.some((one) => isSameCell(one, neuron.cell))) continue;
    field.grid.removeObject(neuron.cell, neuron);
    field.neurons.splice(field.neurons.indexOf(neuron), 1);
  }
  addObstacle(field, obstacles);
  addTransporter(field, belt, 'right');
  addPortals(field, ...portals);
  field.bomb = { kind: 'bomb', steps: 0 };
  moveItem(field.grid, field.bomb, bomb);
  field.enemy = newSnake(true);
  const isPlaced = placeSnake(field, field.enemy, { cell: enemy, direction: 'right' });
  // The player's snake lies there.
  if (!isPlaced) placeSnake(field, field.enemy, { cell: safeCell(field)!, direction: 'right' });
}
