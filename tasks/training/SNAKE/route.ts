import { type Cell, DIRECTIONS, type Direction, isSameCell, neighbourOf } from './grid';

const ALL = Object.keys(DIRECTIONS) as Direction[];

/** How a cell is reached by a shortest way whose last step has one direction. */
interface Arrival {
  readonly cell: Cell;
  readonly direction?: Direction;
  readonly turns: number;
  readonly from?: Arrival;
}

/**
 * The cells of a shortest way, without the first one; among equal ways one with the fewest turns. Nothing when the end
 * can't be reached.
 */
export function findRoute(start: Cell, end: Cell, isOpen: (cell: Cell) => boolean): Cell[] {
  const seen = new Set([keyOf(start)]);
  let front: Arrival[] = [{ cell: start, turns: 0 }];
  while (front.length > 0) {
    const arrived = front.filter(({ cell }) => isSameCell(cell, end));
    if (arrived.length > 0) return wayTo(arrived.reduce(straighter));

    const next = new Map<string, Arrival>();
    for (const from of front) {
      for (const direction of ALL) {
        const cell = neighbourOf(from.cell, direction);
        if (seen.has(keyOf(cell)) || !(isSameCell(cell, end) || isOpen(cell))) continue;
        const isTurn = from.direction !== undefined && from.direction !== direction;
        const arrival = { cell, direction, turns: from.turns + Number(isTurn), from };
        const key = `${keyOf(cell)} ${direction}`;
        next.set(key, straighter(next.get(key) ?? arrival, arrival));
      }
    }
    front = [...next.values()];
    for (const { cell } of front) seen.add(keyOf(cell));
  }
  return [];
}

const keyOf = ({ x, y }: Cell) => `${x},${y}`;

const straighter = (a: Arrival, b: Arrival) => (b.turns < a.turns ? b : a);

function wayTo(end: Arrival): Cell[] {
  const way: Cell[] = [];
  for (let at = end; at.from; at = at.from) way.unshift(at.cell);
  return way;
}
