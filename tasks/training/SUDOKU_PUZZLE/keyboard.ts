import type { KeyMap } from '#task-framework/game/key-map';
import type { Factory } from './board';
import { type SymbolSet, emptyCellTowards } from './rules';

const BACKSPACE = 8;
const DELETE = 46;
/** Arrow keys with the rows and columns that they go. */
const ARROWS = [
  [37, 0, -1],
  [38, -1, 0],
  [39, 0, 1],
  [40, 1, 0],
] as const;
/** The keys before "1", in the row of digits and in their block, and that before "A". */
const BEFORE_DIGITS = [48, 96];
const BEFORE_LETTERS = 64;

/** Arrow keys go from one empty cell to the next; digits, letters and "delete" stand for their buttons. */
export function readKeys(keys: KeyMap, factory: Factory, symbol: SymbolSet): void {
  const { sudoku, gridCells, lastCell } = factory.sudokuDataGrid;
  for (const [key, down, right] of ARROWS) {
    if (!keys.wasPressed(key)) continue;
    const cell = emptyCellTowards(sudoku, lastCell.cell, down, right);
    if (cell) factory.handleClick(gridCells[cell.index]);
  }

  const { numberButtons, eraserButton } = factory.controls;
  const before = symbol === 'character' ? [...BEFORE_DIGITS, BEFORE_LETTERS] : BEFORE_DIGITS;
  numberButtons.forEach((button, i) => {
    if (before.some((key) => keys.wasPressed(key + i + 1))) button.press();
  });
  if (keys.wasPressed(BACKSPACE) || keys.wasPressed(DELETE)) eraserButton.press();
}
