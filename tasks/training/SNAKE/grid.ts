import { getRandom, random } from '#task-framework/core/random';

/** Column and row, from the upper left corner. */
export interface Cell {
  readonly x: number;
  readonly y: number;
}

export type Direction = 'up' | 'down' | 'left' | 'right';

export const DIRECTIONS: Readonly<Record<Direction, Cell>> = {
  left: { x: -1, y: 0 },
  right: { x: 1, y: 0 },
  up: { x: 0, y: -1 },
  down: { x: 0, y: 1 },
};

export const neighbourOf = ({ x, y }: Cell, direction: Direction): Cell => ({
  x: x + DIRECTIONS[direction].x,
  y: y + DIRECTIONS[direction].y,
});

export const isSameCell = (a: Cell, b: Cell) => a.x === b.x && a.y === b.y;

/** Cells to keep free at the edges. */
export interface Margins {
  right?: number;
  bottom?: number;
  left?: number;
  top?: number;
}

const MOST_DRAWS = 1000;

/** Which object lies on which cell: one at most. */
export class CellGrid<Item extends object> {
  private readonly items = new Map<number, Item>();

  constructor(
    readonly width: number,
    readonly height: number,
    /** Objects that keep their cells, whatever comes over them. */
    private readonly isFixed: (item: Item) => boolean = () => false,
  ) {}

  inBounds({ x, y }: Cell): boolean {
    return x >= 0 && x < this.width && y >= 0 && y < this.height;
  }

  getObject(cell: Cell): Item | undefined {
    return this.inBounds(cell) ? this.items.get(this.indexOf(cell)) : undefined;
  }

  setObject(cell: Cell, item: Item): void {
    const present = this.getObject(cell);
    if (this.inBounds(cell) && !(present && this.isFixed(present))) {
      this.items.set(this.indexOf(cell), item);
    }
  }

  /** Frees a cell, unless another object has taken it meanwhile. */
  removeObject(cell: Cell, item: Item): void {
    if (this.getObject(cell) === item) this.items.delete(this.indexOf(cell));
  }

  isFree(cell: Cell): boolean {
    return this.inBounds(cell) && !this.items.has(this.indexOf(cell));
  }

  /** A random place for a shape, all of whose cells are free; nothing when there is none. */
  drawPlace(
    shapeAt: (start: Cell) => readonly Cell[],
    { right = 0, bottom = 0, left = 0, top = 0 }: Margins = {},
    isAllowed: (cell: Cell) => boolean = () => true,
  ): readonly Cell[] | undefined {
    const fits = (cells: readonly Cell[]) =>
      cells.every((cell) => this.isFree(cell) && isAllowed(cell));
    const [lastX, lastY] = [this.width - 1 - right, this.height - 1 - bottom];

    for (let draw = 0; draw < MOST_DRAWS; draw++) {
      const place = shapeAt({ x: random(left, lastX), y: random(top, lastY) });
      if (fits(place)) return place;
    }
    // The board is nearly full.
    const places = this.cells()
      .filter(({ x, y }) => x >= left && x <= lastX && y >= top && y <= lastY)
      .map(shapeAt);
    return getRandom(places.filter(fits));
  }

  cells(): Cell[] {
    return Array.from({ length: this.width * this.height }, (_, i) => ({
      x: i % this.width,
      y: Math.floor(i / this.width),
    }));
  }

  private indexOf({ x, y }: Cell): number {
    return y * this.width + x;
  }
}
