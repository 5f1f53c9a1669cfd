import { shuffleArray } from '#task-framework/core/random';

/** What may still stand in each cell, as digits in ascending order. Givens alone are such a record, too. */
export type Values = Record<string, string>;

interface Options {
  /** Which digit is tried first where the search has to guess. */
  chooseDigit?: 'min' | 'max' | 'random';
}

/**
 * Makes sudokus that can be solved without guessing. Cells are named by column and row: "2A" is the second one of the
 * top row. What contradicts itself comes back as false.
 */
export class SudokuGenerator {
  readonly digits: string;
  /** Column by column. */
  readonly squares: readonly string[];
  /** All rows, then all columns, then all regions. */
  readonly unitList: readonly (readonly string[])[];
  readonly units: Readonly<Record<string, readonly (readonly string[])[]>>;
  readonly peers: Readonly<Record<string, readonly string[]>>;

  /** With regions of so many rows and columns. */
  constructor(rows: number, cols: number) {
    this.digits = '123456789'.slice(0, rows * cols);
    const columnLabels = [...this.digits];
    const rowLabels = [...'ABCDEFGHI'.slice(0, rows * cols)];
    this.squares = cross(columnLabels, rowLabels);
    this.unitList = [
      ...rowLabels.map((row) => cross(columnLabels, [row])),
      ...columnLabels.map((column) => cross([column], rowLabels)),
      ...inGroups(columnLabels, cols).flatMap((columns) =>
        inGroups(rowLabels, rows).map((lines) => cross(columns, lines)),
      ),
    ];
    this.units = this.bySquare((key) => this.unitList.filter((unit) => unit.includes(key)));
    this.peers = this.bySquare((key) =>
      [...new Set(this.units[key].flat())].filter((other) => other !== key),
    );
  }

  /** Both texts go row by row; "x" in the first grid is an empty cell. Some grids need more givens than asked for. */
  generate(minSquares: number): { fullGrid: string; firstGrid: string } {
    const full = this.solve({}) as Values;
    const puzzle = { ...full };
    let filled = this.squares.length;
    for (const key of shuffleArray([...this.squares])) {
      delete puzzle[key];
      filled--;
      if (!this.isSolvableWithElimination(puzzle) || !this.isUnique(puzzle)) {
        puzzle[key] = full[key];
        filled++;
      }
      if (filled === minSquares) break;
    }
    return { fullGrid: this.serialize(full), firstGrid: this.serialize(puzzle) };
  }

  solve(grid: Values, options?: Options): Values | false {
    return this.search(this.parseGrid(grid), options);
  }

  /** The options hold for the first guess only. */
  search(values: Values | false, { chooseDigit = 'random' }: Options = {}): Values | false {
    if (!values || this.isSolved(values)) return values;
    const [key] = this.squares
      .filter((square) => values[square].length > 1)
      .sort((a, b) => values[a].length - values[b].length || (a < b ? -1 : 1));
    const digits = [...values[key]];
    if (chooseDigit === 'max') digits.reverse();
    if (chooseDigit === 'random') shuffleArray(digits);
    for (const digit of digits) {
      const solved = this.search(this.assign({ ...values }, key, digit));
      if (solved) return solved;
    }
    return false;
  }

  isUnique(grid: Values): boolean {
    const lowest = this.solve(grid, { chooseDigit: 'min' });
    const highest = this.solve(grid, { chooseDigit: 'max' });
    if (!lowest || !highest) throw new Error('Failed to solve');
    return this.squares.every((key) => lowest[key] === highest[key]);
  }

  /** The player never has to guess. */
  isSolvableWithElimination(grid: Values): boolean {
    return this.isSolved(this.parseGrid(grid));
  }

  isSolved(values: Values | false): boolean {
    return values && this.squares.every((key) => values[key].length === 1);
  }

  /** What the givens leave to each cell. */
  parseGrid(grid: Values): Values | false {
    const values = this.bySquare(() => this.digits);
    const agree = Object.entries(grid).every(([key, digit]) => this.assign(values, key, digit));
    return agree && values;
  }

  /** Changes the values and answers them. */
  assign(values: Values, key: string, digit: string): Values | false {
    const others = [...values[key]].filter((other) => other !== digit);
    return others.every((other) => this.eliminate(values, key, other)) && values;
  }

  eliminate(values: Values, key: string, digit: string): Values | false {
    if (!values[key].includes(digit)) return values;
    const left = (values[key] = values[key].replace(digit, ''));
    if (left === '') return false;
    if (left.length === 1 && !this.peers[key].every((peer) => this.eliminate(values, peer, left))) {
      return false;
    }
    const agree = this.units[key].every((unit) => {
      const places = unit.filter((place) => values[place].includes(digit));
      if (places.length === 1) return this.assign(values, places[0], digit);
      return places.length > 0;
    });
    return agree && values;
  }

  serialize(values: Values): string {
    const rows = this.unitList.slice(0, this.digits.length);
    return rows
      .flat()
      .map((key) => values[key] ?? 'x')
      .join('');
  }

  private bySquare<T>(valueOf: (key: string) => T): Record<string, T> {
    return Object.fromEntries(this.squares.map((key) => [key, valueOf(key)]));
  }
}

const cross = (columns: readonly string[], rows: readonly string[]) =>
  columns.flatMap((column) => rows.map((row) => column + row));

const inGroups = (labels: readonly string[], length: number) =>
  Array.from({ length: labels.length / length }, (_, i) =>
    labels.slice(i * length, (i + 1) * length),
  );
