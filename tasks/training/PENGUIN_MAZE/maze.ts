import { SeededDraws } from '#task-framework/core/random';
import { type MapItem, carve } from './carve';
import { Graph } from './graph';
import { type Cell, type Direction, Grid, type Slide } from './grid';

export interface MazeOptions {
  readonly mazeWidth: number;
  readonly mazeHeight: number;
  readonly seed: number;
  readonly directioner: boolean;
  readonly teleports: boolean;
}

const MOVES_PER_NODE = 1.45;
/** No coins lie closer to the start than this, squared. */
const LEAST_COIN_WAY = 6;

/** A maze out of rock, snow and ice. The same options always make the same one. */
export class Maze {
  readonly grid: Grid;
  /** What is drawn after the building, such as the edges' looks, goes on in the same order. */
  readonly draws: SeededDraws;
  readonly start: Cell;
  readonly moveLimit: number;
  readonly cellsToClean: number;
  uncleaned: number;
  isTurned = false;

  constructor({ mazeWidth, mazeHeight, seed, directioner, teleports }: MazeOptions) {
    this.grid = new Grid(mazeWidth, mazeHeight);
    this.draws = new SeededDraws(seed);
    const items: MapItem[] = [
      ...(directioner ? (['directioner'] as const) : []),
      ...(teleports ? (['teleports'] as const) : []),
    ];
    const graph = new Graph(this.grid);
    graph.explore(carve(this.grid, this.draws, items));
    do this.start = graph.findStart();
    while (graph.removeTraps() > 0);
    graph.keepReachable();
    this.moveLimit = Math.floor(MOVES_PER_NODE * graph.nodes.length);
    this.finish(graph.crossedCells());
    this.cellsToClean = this.uncleaned = this.cells.filter((cell) => cell.holdsSnow()).length;
  }

  get cells(): Cell[] {
    return this.grid.inner.filter((cell) => !cell.isWall());
  }

  /** The part of the grid that is open. */
  get extent(): { left: number; top: number; width: number; height: number } {
    const xs = this.cells.map(({ x }) => x);
    const ys = this.cells.map(({ y }) => y);
    const [left, top] = [Math.min(...xs), Math.min(...ys)];
    return { left, top, width: Math.max(...xs) - left + 1, height: Math.max(...ys) - top + 1 };
  }

  /** Lays it upright, or as it was made. */
  turn(): void {
    this.isTurned = !this.isTurned;
    this.grid.transpose();
  }

  slideToWall(direction: Direction, from: Cell): Slide {
    return this.grid.slideToWall(from, direction);
  }

  /** Answers whether there was snow. */
  clean(cell: Cell): boolean {
    if (!cell.isCleanable()) return false;
    cell.isClean = true;
    this.uncleaned--;
    return true;
  }

  /** Walls up what no slide crosses, and strews coins. */
  private finish(crossed: ReadonlySet<Cell>): void {
    const { start, draws } = this;
    for (const cell of this.grid.inner) {
      if (!crossed.has(cell)) cell.putWall();
      else if (cell.kind === 'floor') {
        const [dx, dy] = [cell.x - start.x, cell.y - start.y];
        const isLucky = draws.hash11(5) === 0;
        if (!isLucky || dx * dx + dy * dy < LEAST_COIN_WAY || (cell.x + cell.y) % 2 !== 0) continue;
        const way = Math.abs(dx) + Math.abs(dy);
        cell.coinSeconds = way + draws.hash11(2 * way) + 2;
      }
    }
  }
}
