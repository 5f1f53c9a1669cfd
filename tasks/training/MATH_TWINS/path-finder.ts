/** A cell of the board: column and row, from 0 at the top left. */
export type CellCoord = readonly [x: number, y: number];

export const isSameCell = ([x1, y1]: CellCoord, [x2, y2]: CellCoord) => x1 === x2 && y1 === y2;

/**
 * The way from one cell of a square board to another: through free cells, with at most two turns, and with as few as
 * possible. Empty when there is none. Among equals the first of `routesBetween` wins.
 */
export function findPath(
  from: CellCoord,
  to: CellCoord,
  length: number,
  isFree: (cell: CellCoord) => boolean,
): CellCoord[] {
  for (const corners of routesBetween(from, to, length)) {
    const path = cellsAlong(corners);
    if (path.slice(1, -1).every(isFree)) return path;
  }
  return [];
}

/** All lines with at most two turns, as the cells where they begin, turn and end. */
function* routesBetween(from: CellCoord, to: CellCoord, length: number): Generator<CellCoord[]> {
  const [x1, y1] = from;
  const [x2, y2] = to;
  if (x1 === x2 || y1 === y2) yield [from, to];
  yield [from, [x2, y1], to];
  yield [from, [x1, y2], to];
  for (const x of outwards(x1, length)) yield [from, [x, y1], [x, y2], to];
  for (const y of outwards(y1, length)) yield [from, [x1, y], [x2, y], to];
}

/** The other places of a line: down to 0, and then up to its end. */
function* outwards(place: number, length: number): Generator<number> {
  for (let i = place - 1; i >= 0; i--) yield i;
  for (let i = place + 1; i < length; i++) yield i;
}

function cellsAlong([start, ...corners]: readonly CellCoord[]): CellCoord[] {
  const path = [start];
  let [x, y] = start;
  for (const [nextX, nextY] of corners) {
    while (x !== nextX || y !== nextY) {
      x += Math.sign(nextX - x);
      y += Math.sign(nextY - y);
      path.push([x, y]);
    }
  }
  return path;
}

/** The cells where a path begins, turns and ends. */
export const cornersOf = (path: readonly CellCoord[]): CellCoord[] =>
  path.filter((_, i) => {
    const [before, after] = [path[i - 1], path[i + 1]];
    return !before || !after || (before[0] !== after[0] && before[1] !== after[1]);
  });
