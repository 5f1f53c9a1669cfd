import { ALL_DIRECTIONS, type Cell, type Grid, type Point } from './grid';

/** A place where slides end or turn, with the moves between such places. */
interface DirectedNode {
  readonly _cell: Cell;
  _out: Link[];
  _in: Link[];
}

interface Link {
  readonly _from: DirectedNode;
  readonly _to: DirectedNode;
}

/** A maze as the slides that are possible in it. */
export class Graph {
  /** In the order of their discovery, the start first. */
  _nodes: DirectedNode[] = [];
  _start!: DirectedNode;

  constructor(private readonly grid: Grid) {}

  /** All slides that can follow one another from a cell on. */
  generate_directed_graph(start: Cell): void {
    const nodes = new Map<Cell, DirectedNode>();
    const nodeOn = (_cell: Cell) => {
      const node = nodes.get(_cell) ?? { _cell, _out: [], _in: [] };
      nodes.set(_cell, node);
      return node;
    };
    this._start = nodeOn(start);
    const visited = new Set<DirectedNode>();
    const stack = [this._start];
    while (stack.length > 0) {
      const node = stack.pop()!;
      if (visited.has(node)) continue;
      visited.add(node);
      for (const direction of ALL_DIRECTIONS) {
        const { path } = this.grid.slide_2_wall(node._cell, direction);
        if (path.length === 0) continue;
        const stops = path.flatMap((cell) => (cell.kind === 'portal' ? [cell, cell._link!] : cell));
        stack.push(stops.map(nodeOn).reduce(connect, node));
      }
    }
    this.collect_nodes();
    this.calculate_start();
  }

  /** Keeps what can be reached from the start. */
  collect_nodes(): void {
    const met = new Set([this._start]);
    const stack = [this._start];
    while (stack.length > 0) {
      for (const { _to } of stack.pop()!._out) {
        if (met.has(_to)) continue;
        met.add(_to);
        stack.push(_to);
      }
    }
    this._nodes = [...met];
  }

  /** The penguin begins where as many ways come in as go out. Without such a place the start stays. */
  calculate_start(): Cell {
    const isGood = ({ _cell, _in, _out }: DirectedNode) =>
      _cell.kind === 'floor' && _in.length === _out.length && _in.length >= 2;
    this._start = this._nodes.find(isGood) ?? this._start;
    return this._start._cell;
  }

  /** Takes out the places from which there may be no way back, and answers their number. */
  make_solvable(): number {
    const kept = this._nodes.filter((node) => {
      const isDangerous = this.dangerous_node(node);
      if (isDangerous) unlink(node);
      return !isDangerous;
    });
    const removed = this._nodes.length - kept.length;
    this._nodes = kept;
    return removed;
  }

  /** The cells that a move crosses. Nothing lies between two portals. */
  matrix(): Set<Cell> {
    const crossed = new Set<Cell>();
    for (const { _from, _to } of this._nodes.flatMap(({ _out }) => _out)) {
      const [from, to] = [_from._cell, _to._cell];
      const isJump = from.kind === 'portal' && to.kind === 'portal';
      for (const cell of isJump ? [from, to] : this.grid.segment(from, to)) crossed.add(cell);
    }
    return crossed;
  }

  private dangerous_node(node: DirectedNode): boolean {
    return node._in.length < node._out.length && !this.in_out_flux(node);
  }

  /** Whether every way out leads back. */
  private in_out_flux({ _cell, _out }: DirectedNode): boolean {
    return _out.every(({ _to }) => canReach(this.grid, _to._cell, _cell));
  }
}

function connect(_from: DirectedNode, _to: DirectedNode): DirectedNode {
  const link = { _from, _to };
  _from._out.push(link);
  _to._in.push(link);
  return _to;
}

function unlink(node: DirectedNode): void {
  for (const { _to } of node._out) _to._in = _to._in.filter(({ _from }) => _from !== node);
  for (const { _from } of node._in) _from._out = _from._out.filter(({ _to }) => _to !== node);
  node._out = node._in = [];
}

/** A step of the route search. */
interface ANode {
  _from?: ANode;
  _path: readonly Cell[];
  _cell: Cell;
  /** The way so far, and what is left at least. */
  _g: number;
  _h: number;
}

const distance = (a: Point, b: Point) => Math.abs(a.x - b.x) + Math.abs(a.y - b.y);

/**
 * Looks for a way, nearest first. A slide over the goal is enough. Which mazes there are follows from this search:
 * its order must not change.
 */
function canReach(grid: Grid, start: Cell, goal: Cell): boolean {
  if (start === goal) return true;
  const first: ANode = { _path: [start], _cell: start, _g: 0, _h: distance(start, goal) };
  const best = new Map([[start, first]]);
  const open = [first];
  while (open.length > 0) {
    const record = open.pop()!;
    if (record._from && crosses(record, goal)) return true;

    const { _cell, _g } = record;
    for (const direction of _cell.kind === 'arrow' ? [_cell._direction!] : ALL_DIRECTIONS) {
      const slide = grid.slide_2_wall(_cell, direction);
      if (slide.distance === 0) continue;
      const firstArrow = slide.path.findIndex(({ kind }) => kind === 'arrow');
      const _path = firstArrow < 0 ? slide.path : slide.path.slice(0, firstArrow + 1);
      const end = _path.at(-1)!;
      const way = _g + slide.distance;
      if (way >= (best.get(end)?._g ?? Infinity)) continue;
      const next = { _from: record, _path, _cell: end, _g: way, _h: distance(end, goal) };
      best.set(end, next);
      open.push(next);
    }
    open.sort((a, b) => b._g + b._h - (a._g + a._h));
  }
  return false;
}

function crosses({ _from, _path }: ANode, goal: Point): boolean {
  let start = _from!._cell;
  return _path.some((cell) => {
    const [dx, dy] = [cell.x - start.x, cell.y - start.y];
    const [ex, ey] = [goal.x - start.x, goal.y - start.y];
    const along = dx * ex + dy * ey;
    start = cell.kind === 'portal' ? cell._link! : cell;
    return dx * ey === dy * ex && along >= 0 && along <= dx * dx + dy * dy;
  });
}
