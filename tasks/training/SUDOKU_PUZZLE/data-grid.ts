import type { Point } from '#task-framework/core/screen-points';
import { addStillLayer } from '#task-framework/game/phaser/still-layer';
import { SudokuCell } from './cell';
import { drawFigures } from './figures';
import { framesOf } from './frames';
import type { Game } from './game';
import { BOARD_SCALE, MIDDLE, boxPlaces, cellPlaces } from './layout';
import { type Sudoku, type SudokuTrial, isWrong, newSudoku, tutorialSudoku } from './rules';

/** What the first and the last cell of a group take in, in pixels of the tray. */
export function areaOf([first, last]: readonly SudokuCell[]) {
  const { x, y, displayWidth: size } = first.sprite;
  const [width, height] = [last.sprite.x - x + size, last.sprite.y - y + size];
  return { x: x - size / 2, y: y - size / 2, width, height };
}

/** The sudoku of one sublevel on the tray. */
export class SudokuDataGrid {
  readonly sudoku: Sudoku;
  readonly gridCells: readonly SudokuCell[];
  /** It takes the next number. */
  markedCell?: SudokuCell;
  /** The last one that was marked, from which the arrow keys go on. */
  lastCell: SudokuCell;
  private readonly group: Phaser.GameObjects.Container;

  constructor(
    private readonly task: Game,
    parent: Phaser.GameObjects.Container,
    trial: SudokuTrial,
  ) {
    const { scene } = task;
    this.sudoku = task.isTutorial() ? tutorialSudoku() : newSudoku(trial);
    this.group = scene.add.container();
    parent.add(this.group);

    const frames = framesOf(trial);
    const pictures = { frames, figures: drawFigures(scene, trial) };
    const ground = addStillLayer(scene);
    this.group.add(ground);
    ground.add(this.makeWood(boxPlaces(trial), frames.regionBox));
    const places = cellPlaces(trial);
    this.gridCells = this.sudoku.cells.map(
      (cell, i) => new SudokuCell(task, cell, places[i], pictures, ground),
    );
    this.lastCell = this.gridCells[0];
  }

  /** Cells are small on a phone: what falls beside them counts for the nearest one. */
  cellAt({ x, y }: Point): SudokuCell {
    const distanceTo = ({ sprite }: SudokuCell) => Math.hypot(sprite.x - x, sprite.y - y);
    return this.gridCells.reduce((a, b) => (distanceTo(b) < distanceTo(a) ? b : a));
  }

  mark(cell: SudokuCell): void {
    this.markedCell = this.lastCell = cell;
    cell.mark();
  }

  unmarkCells(): void {
    this.markedCell = undefined;
    for (const cell of this.gridCells) cell.unmark();
  }

  /** Wrong ones included. */
  highlightCellsWithNumber(value: number): void {
    for (const view of this.gridCells) if (view.cell.currentAnswer === value) view.highlight();
  }

  /** Answers whether there are any. */
  highlightWrongCells(): boolean {
    const wrong = this.gridCells.filter(({ cell }) => isWrong(cell));
    for (const cell of wrong) cell.highlight();
    return wrong.length > 0;
  }

  destroy(): void {
    this.group.destroy();
  }

  /** The tray and the boxes of the regions in it. */
  private makeWood(boxes: readonly Point[], regionBox: string): Phaser.GameObjects.Image[] {
    const { make } = this.task.scene;
    const tray = make.image(
      { key: 'atlas-background', frame: 'fondo-cajas.png', ...MIDDLE },
      false,
    );
    const regions = boxes.map((place) =>
      make.image({ key: 'atlas', frame: regionBox, ...place }, false).setOrigin(0),
    );
    return [tray, ...regions].map((image) => image.setScale(BOARD_SCALE));
  }
}
