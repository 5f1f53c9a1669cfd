import { SudokuCell } from './cell';
import { drawFigures } from './figures';
import { framesOf } from './frames';
import type { Game } from './game';
import { BOARD_SCALE, MIDDLE, type Point, boxPlaces, cellPlaces } from './layout';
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
    const places = cellPlaces(trial);
    this.gridCells = this.sudoku.cells.map(
      (cell, i) => new SudokuCell(task, cell, places[i], pictures),
    );
    this.lastCell = this.gridCells[0];
    this.group.add(this.gridCells.map(({ sprite }) => sprite));
    this.drawTray(boxPlaces(trial), frames.regionBox);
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
  /** What stands still is one picture: the tray, and all cells until something happens to them. */
  private drawTray(boxes: readonly Point[], regionBox: string): void {
    const { scene } = this.task;
    const { x, y } = MIDDLE;
    const tray = scene.make.image(
      { key: 'atlas-background', frame: 'fondo-cajas.png', x, y },
      false,
    );
    const regions = boxes.map((place) =>
      scene.make.image({ key: 'atlas', frame: regionBox, ...place }, false).setOrigin(0),
    );
    const wood = [tray, ...regions].map((image) => image.setScale(BOARD_SCALE));
    // The tutorial dims cells, so they need nothing below them.
    const resting = this.task.isTutorial() ? [] : this.gridCells;
    const picture = scene.add.renderTexture(0, 0, 2 * x, 2 * y).setOrigin(0);
    // Shown at its own size. First, since it empties the picture.
    picture.texture.setFilter(Phaser.Textures.FilterMode.NEAREST);
    picture.draw([...wood, ...resting.map(({ sprite }) => sprite)]).render();
    for (const image of wood) image.destroy();
    for (const cell of resting) cell.rest();
    this.group.addAt(picture, 0);
  }
}
