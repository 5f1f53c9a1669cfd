import { ALL_DIRECTIONS, type Cell, type Grid, type Point } from './grid';

/** A place where slides end or turn, with the moves between such places. */
interface DirectedNode {
  readonly cell: Cell;
  ways: Link[];
  entries: Link[];
}

interface Link {
  readonly from: DirectedNode;
  readonly to: DirectedNode;
}

/** A maze as the slides that are possible in it. */
export class Graph {
  /** In the order of their discovery, the start first. */
  nodes: DirectedNode[] = [];
  start!: DirectedNode;

  constructor(private readonly grid: Grid) {}

  /** All slides that can follow one another from a cell on. */
  explore(start: Cell): void {
    const nodes = new Map<Cell, DirectedNode>();
    const nodeOn = (cell: Cell) => {
      const node = nodes.get(cell) ?? { cell, ways: [], entries: [] };
      nodes.set(cell, node);
      return node;
    };
    this.start = nodeOn(start);
    const visited = new Set<DirectedNode>();
    const stack = [this.start];
    while (stack.length > 0) {
      const node = stack.pop()!;
      if (visited.has(node)) continue;
      visited.add(node);
      for (const direction of ALL_DIRECTIONS) {
        const { path } = this.grid.slideToWall(node.cell, direction);
        if (path.length === 0) continue;
        const stops = path.flatMap((cell) => (cell.kind === 'portal' ? [cell, cell.exit!] : cell));
        stack.push(stops.map(nodeOn).reduce(connect, node));
      }
    }
    this.keepReachable();
    this.findStart();
  }

  /** Keeps what can be reached from the start. */
  keepReachable(): void {
    const met = new Set([this.start]);
    const stack = [this.start];
    while (stack.length > 0) {
      for (const { to } of stack.pop()!.ways) {
        if (met.has(to)) continue;
        met.add(to);
        stack.push(to);
      }
    }
    this.nodes = [...met];
  }

  /** The penguin begins where as many ways come in as go out. Without such a place the start stays. */
  findStart(): Cell {
    const isGood = ({ cell, entries, ways }: DirectedNode) =>
      cell.kind === 'floor' && entries.length === ways.length && entries.length >= 2;
    this.start = this.nodes.find(isGood) ?? this.start;
    return this.start.cell;
  }

  /** Takes out the places from which there may be no way back, and answers their number. */
  removeTraps(): number {
    const kept = this.nodes.filter((node) => {
      const isDangerous = this.isTrap(node);
      if (isDangerous) unlink(node);
      return !isDangerous;
    });
    const removed = this.nodes.length - kept.length;
    this.nodes = kept;
    return removed;
  }

  /** The cells that a move crosses. Nothing lies between two portals. */
  crossedCells(): Set<Cell> {
    const crossed = new Set<Cell>();
    for (const link of this.nodes.flatMap(({ ways }) => ways)) {
      const [from, to] = [link.from.cell, link.to.cell];
      const isJump = from.kind === 'portal' && to.kind === 'portal';
      for (const cell of isJump ? [from, to] : this.grid.segment(from, to)) crossed.add(cell);
    }
    return crossed;
  }

  private isTrap(node: DirectedNode): boolean {
    return node.entries.length < node.ways.length && !this.leadsBack(node);
  }

  /** Whether every way out leads back. */
  private leadsBack({ cell, ways }: DirectedNode): boolean {
    return ways.every(({ to }) => canReach(this.grid, to.cell, cell));
  }
}

function connect(from: DirectedNode, to: DirectedNode): DirectedNode {
  const link = { from, to };
  from.ways.push(link);
  to.entries.push(link);
  return to;
}

function unlink(node: DirectedNode): void {
  for (const { to } of node.ways) to.entries = to.entries.filter(({ from }) => from !== node);
  for (const { from } of node.entries) from.ways = from.ways.filter(({ to }) => to !== node);
  node.ways = node.entries = [];
}

/** A step of the route search. */
interface ANode {
  from?: ANode;
  path: readonly Cell[];
  cell: Cell;
  /** The way so far, and what is left at least. */
  way: number;
  rest: number;
}

const distance = (a: Point, b: Point) => Math.abs(a.x - b.x) + Math.abs(a.y - b.y);

/**
 * Looks for a way, nearest first. A slide over the goal is enough. Which mazes there are follows from this search:
 * its order must not change.
 */
function canReach(grid: Grid, start: Cell, goal: Cell): boolean {
  if (start === goal) return true;
  const first: ANode = { path: [start], cell: start, way: 0, rest: distance(start, goal) };
  const best = new Map([[start, first]]);
  const open = [first];
  while (open.length > 0) {
    const record = open.pop()!;
    if (record.from && crosses(record, goal)) return true;

    const { cell } = record;
    for (const direction of cell.kind === 'arrow' ? [cell.arrow!] : ALL_DIRECTIONS) {
      const slide = grid.slideToWall(cell, direction);
      if (slide.distance === 0) continue;
      const firstArrow = slide.path.findIndex(({ kind }) => kind === 'arrow');
      const path = firstArrow < 0 ? slide.path : slide.path.slice(0, firstArrow + 1);
      const end = path.at(-1)!;
      const way = record.way + slide.distance;
      if (way >= (best.get(end)?.way ?? Infinity)) continue;
      const next = { from: record, path, cell: end, way, rest: distance(end, goal) };
      best.set(end, next);
      open.push(next);
    }
    open.sort((a, b) => b.way + b.rest - (a.way + a.rest));
  }
  return false;
}

function crosses({ from, path }: ANode, goal: Point): boolean {
  let start = from!.cell;
  return path.some((cell) => {
    const [dx, dy] = [cell.x - start.x, cell.y - start.y];
    const [ex, ey] = [goal.x - start.x, goal.y - start.y];
    const along = dx * ex + dy * ey;
    start = cell.kind === 'portal' ? cell.exit! : cell;
    return dx * ey === dy * ex && along >= 0 && along <= dx * dx + dy * dy;
  });
}
