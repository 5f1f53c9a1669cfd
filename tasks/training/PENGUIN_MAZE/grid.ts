export interface Point {
  readonly x: number;
  readonly y: number;
}

const transposed = ({ x, y }: Point): Point => ({ x: y, y: x });

/** A step to a neighbour. */
export type Direction = Point;

export const ALL_DIRECTIONS: readonly Direction[] = [
  { x: 1, y: 0 },
  { x: -1, y: 0 },
  { x: 0, y: 1 },
  { x: 0, y: -1 },
];

export type CellKind = 'rock' | 'floor' | 'arrow' | 'portal';

export class Cell implements Point {
  kind: CellKind = 'rock';
  /** The look of the snow, from 0 to 14. */
  variant = 0;
  /** Where an arrow sends the penguin. */
  arrow?: Direction;
  /** The portal where the penguin comes out. */
  exit?: Cell;
  isClean = false;
  /** Seconds until its coin fades. */
  coinSeconds?: number;

  constructor(
    public x: number,
    public y: number,
  ) {}

  putFloor(variant: number): void {
    this.kind = 'floor';
    this.variant = variant;
  }

  putWall(): void {
    this.kind = 'rock';
  }

  /** Both become portals, each leading to the other. */
  teleport(other: Cell): void {
    this.kind = other.kind = 'portal';
    this.exit = other;
    other.exit = this;
  }

  putArrow(direction: Direction): void {
    this.kind = 'arrow';
    this.arrow = direction;
  }

  transpose(): void {
    Object.assign(this, transposed(this));
    if (this.arrow) this.arrow = transposed(this.arrow);
  }

  isWall(): boolean {
    return this.kind === 'rock';
  }

  holdsSnow(): boolean {
    return this.kind === 'floor' || this.kind === 'arrow';
  }

  isCleanable(): boolean {
    return this.holdsSnow() && !this.isClean;
  }
}

export interface Slide {
  /** The portals entered, the arrows followed, and last where the penguin stops. Empty: there is no way. */
  readonly path: readonly Cell[];
  /** Steps from cell to cell. A jump through a portal is none. */
  readonly distance: number;
}

/** Rock all round the maze: one ring of it is seen, one isn't. */
export const MAP_PAD = 2;

export class Grid {
  private rows: readonly (readonly Cell[])[];

  constructor(
    public width: number,
    public height: number,
  ) {
    this.rows = Array.from({ length: height + 2 * MAP_PAD }, (_row, y) =>
      Array.from({ length: width + 2 * MAP_PAD }, (_column, x) => new Cell(x, y)),
    );
  }

  /** Makes its rows columns. All slides stay as they are, each in its new direction. */
  transpose(): void {
    [this.width, this.height] = [this.height, this.width];
    this.rows = this.rows[0].map((_cell, x) => this.rows.map((row) => row[x]));
    for (const cell of this.rows.flat()) cell.transpose();
  }

  at(x: number, y: number): Cell {
    return this.rows[y][x];
  }

  /** The cells that can be open, row by row. */
  get inner(): Cell[] {
    const part = <T>(list: readonly T[]) => list.slice(MAP_PAD, -MAP_PAD);
    return part(this.rows).flatMap(part);
  }

  /** The same with a ring of rock around them. */
  get drawn(): Cell[] {
    const part = <T>(list: readonly T[]) => list.slice(1, -1);
    return part(this.rows).flatMap(part);
  }

  next({ x, y }: Point, direction: Direction): Cell {
    return this.at(x + direction.x, y + direction.y);
  }

  /** The cells from one to another in the same row or column, both with them. */
  segment(from: Point, to: Point): Cell[] {
    const [dx, dy] = [to.x - from.x, to.y - from.y];
    return Array.from({ length: Math.abs(dx) + Math.abs(dy) + 1 }, (_, k) =>
      this.at(from.x + k * Math.sign(dx), from.y + k * Math.sign(dy)),
    );
  }

  /** Nothing but rock stops the penguin. Each portal and each arrow acts once. */
  slideToWall(from: Point, towards: Direction): Slide {
    const path: Cell[] = [];
    let cell = this.at(from.x, from.y);
    let direction = towards;
    let distance = 0;
    for (;;) {
      const next = this.next(cell, direction);
      if (next.isWall()) break;
      cell = next;
      distance++;
      if (path.includes(cell)) continue;
      if (cell.kind === 'portal') {
        path.push(cell);
        cell = cell.exit!;
      } else if (cell.kind === 'arrow') {
        path.push(cell);
        direction = cell.arrow!;
      }
    }
    if (distance > 0) path.push(cell);
    return { path, distance };
  }
}
