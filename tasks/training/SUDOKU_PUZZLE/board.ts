import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { getRandom } from '#task-framework/core/random';
import type { SudokuCell } from './cell';
import { Controls } from './controls';
import { SudokuDataGrid } from './data-grid';
import { ErrorsPanel } from './errors-panel';
import type { Game } from './game';
import { readKeys } from './keyboard';
import { panelPlaces } from './layout';
import {
  type Cell,
  type SudokuTrial,
  completedUnits,
  enterNumber,
  eraseNumber,
  isWrong,
  reveal,
  toggleComment,
} from './rules';
import { Table } from './table';

/** What can be used while the tutorial shows something. */
interface Allowed {
  /** By their index. */
  cells?: readonly number[];
  /** Other cells that are worth a look. */
  isLit?(cell: Cell): boolean;
  numbers?: readonly number[];
  eraser?: boolean;
  comment?: boolean;
}

/** Those of the trial are for the game, those of the factory lead the tutorial. */
interface SudokuEvents {
  'factory:start': void;
  'factory:select': { index: number };
  'factory:button_click': { index: number };
  'factory:number': { number: number; ok: boolean };
  'factory:highlight': { number: number };
  /** Notes are taken in the selected cell. */
  'factory:comment': void;
  'factory:commented': { number: number; index: number };
  'factory:eraser': void;
  'trial:number-ok': void;
  'trial:number-ko': void;
  /** What the number has completed. */
  'trial:extratime': { column?: true; row?: true; region?: true };
  'trial:finished': void;
  [GAME_EVENTS]: { key: 'success' | 'failure' };
}

/** Turns taps into moves on the sudoku. The last move may end the task while it is told. */
export class Factory extends Emitter<SudokuEvents> {
  /** The board is decided, and the next one on its way. */
  uiBlocked = false;
  currentErrors = 0;
  readonly table: Table;
  sudokuDataGrid!: SudokuDataGrid;
  controls!: Controls;
  private trial!: SudokuTrial;
  private currentHints = 0;
  private eraserMode = false;
  private commentMode = false;
  private readonly errorsPanel: ErrorsPanel;

  constructor(private readonly task: Game) {
    super();
    this.table = new Table(task, (place) => this.handleClick(this.sudokuDataGrid.cellAt(place)));
    this.errorsPanel = new ErrorsPanel(task, this.table.panel, () => this.handleHintClick());
  }

  startTrial(trial: SudokuTrial): void {
    this.finishTrial();
    this.trial = trial;
    this.currentErrors = this.currentHints = 0;
    this.eraserMode = this.commentMode = this.uiBlocked = false;
    this.errorsPanel.group.y = panelPlaces(trial).errorsBox.y;
    this.updateCounts();
    this.sudokuDataGrid = new SudokuDataGrid(this.task, this.table.tray, trial);
    this.controls = new Controls(this.task, this.table.panel, trial, {
      onNumber: (i) => this.handleButtonClick(i),
      onEraser: () => this.handleEraserClick(),
      onComment: () => this.handleCommentClick(),
    });
    this.emit('factory:start');
  }

  /** One step of play. */
  updateTrial(): void {
    if (!this.uiBlocked) readKeys(this.task.keys, this, this.trial.symbol);
  }

  /** The tutorial locks all but what it speaks of. */
  allowOnly({ cells = [], isLit, numbers = [], eraser = false, comment = false }: Allowed): void {
    const { numberButtons, eraserButton, commentButton } = this.controls;
    for (const view of this.sudokuDataGrid.gridCells) {
      const isAllowed = cells.includes(view.cell.index);
      view.enable(isAllowed, isAllowed || isLit?.(view.cell));
    }
    numberButtons.forEach((button, i) => button.enable(numbers.includes(i + 1)));
    eraserButton.enable(eraser);
    commentButton.enable(comment);
    this.errorsPanel.hintsButton.enable(false);
  }

  allowAll(): void {
    const { numberButtons, eraserButton, commentButton } = this.controls;
    for (const cell of this.sudokuDataGrid.gridCells) cell.enable();
    for (const button of [...numberButtons, eraserButton, commentButton]) button.enable();
    this.errorsPanel.hintsButton.enable();
  }

  handleClick(view: SudokuCell): void {
    if (this.uiBlocked || !view.isEnabled) return;
    const { sudokuDataGrid: grid } = this;
    const { revealed, answer, index } = view.cell;
    grid.unmarkCells();
    if (this.eraserMode) this.erase(view);
    this.eraserMode = false;
    if (revealed) {
      this.commentMode = false;
      grid.highlightCellsWithNumber(answer);
    } else {
      grid.mark(view);
    }
    this.showMode();
    if (!revealed) this.emit('factory:select', { index });
  }

  /** Answers whether the number is right and new. */
  checkNumber(view: SudokuCell, value: number): boolean {
    const isRight = enterNumber(view.cell, value);
    if (isRight) {
      view.showFound();
      this.emit('trial:number-ok');
      this.checkRowColumnAndRegion(view.cell);
    } else if (isRight === false) {
      view.update();
      view.flash('wrongCell');
      this.emit('trial:number-ko');
    }
    return isRight ?? false;
  }

  /** Answers whether the last permitted error has been made. */
  increaseError(): boolean {
    this.currentErrors++;
    this.updateCounts();
    return this.currentErrors >= this.trial.errorsPermitted;
  }

  /** Shows how the board has ended. From now on it takes no input. */
  close(isSolved: boolean): void {
    this.uiBlocked = true;
    this.table.putFinalSprite(isSolved);
  }

  /** Where the last number went, or in the middle. */
  showGain(points: number): void {
    this.table.showGain(points, this.sudokuDataGrid.markedCell?.sprite);
  }

  initCommentMode(): void {
    const { markedCell } = this.sudokuDataGrid;
    this.commentMode = true;
    this.showMode();
    if (markedCell) this.emit('factory:comment');
  }

  exitCommentMode(): void {
    this.commentMode = false;
    this.showMode();
  }

  private finishTrial(): void {
    this.sudokuDataGrid?.destroy();
    this.controls?.destroy();
    this.table.removeFinalSprite();
  }

  private handleButtonClick(index: number): void {
    const { sudokuDataGrid: grid } = this;
    const { markedCell } = grid;
    const number = index + 1;
    this.emit('factory:button_click', { index });
    this.eraserMode = false;
    if (!markedCell) {
      this.commentMode = false;
      this.showMode();
      grid.unmarkCells();
      grid.highlightCellsWithNumber(number);
      this.emit('factory:highlight', { number });
    } else if (this.commentMode) {
      const isNoted = toggleComment(markedCell.cell, number);
      markedCell.update();
      this.showMode();
      if (isNoted) this.emit('factory:commented', { number, index });
    } else {
      this.showMode();
      this.enter(markedCell, number);
    }
  }

  private enter(view: SudokuCell, number: number): void {
    const ok = this.checkNumber(view, number);
    this.emit('factory:number', { number, ok });
    if (ok) this.removeEmptyCell(view.cell);
    this.emit(GAME_EVENTS, { key: ok ? 'success' : 'failure' });
  }

  /** Complete lines and regions light up, in the end the whole board. */
  private checkRowColumnAndRegion(cell: Cell): void {
    const { sudoku, gridCells } = this.sudokuDataGrid;
    const units = completedUnits(sudoku, cell);
    const isFinished = sudoku.emptyCells.length <= 1;
    const lit = new Set(isFinished ? sudoku.cells : Object.values(units).flat());
    for (const { index } of lit) gridCells[index].flash('rightCell');
    const completed = Object.keys(units).map((unit) => [unit, true] as const);
    this.emit('trial:extratime', Object.fromEntries(completed));
  }

  private removeEmptyCell(cell: Cell): void {
    const { emptyCells } = this.sudokuDataGrid.sudoku;
    emptyCells.splice(emptyCells.indexOf(cell), 1);
    if (emptyCells.length === 0) this.emit('trial:finished');
  }

  private handleHintClick(): void {
    const { sudokuDataGrid: grid } = this;
    this.eraserMode = this.commentMode = false;
    this.showMode();
    const cell = getRandom(grid.sudoku.emptyCells);
    if (!cell || this.currentHints >= this.trial.hints) return;

    reveal(cell);
    this.currentHints++;
    this.updateCounts();
    grid.unmarkCells();
    const view = grid.gridCells[cell.index];
    view.update();
    view.highlight();
    this.removeEmptyCell(cell);
  }

  private handleEraserClick(): void {
    const { sudokuDataGrid: grid } = this;
    const { markedCell } = grid;
    this.commentMode = false;
    if (markedCell && isWrong(markedCell.cell)) {
      this.erase(markedCell);
      this.showMode();
      this.emit('factory:eraser');
      return;
    }
    // The next cell that is tapped loses its wrong number.
    grid.unmarkCells();
    this.eraserMode = grid.highlightWrongCells();
    this.showMode();
  }

  private erase(view: SudokuCell): void {
    eraseNumber(view.cell);
    view.update();
  }

  private handleCommentClick(): void {
    this.eraserMode = false;
    if (this.commentMode) this.exitCommentMode();
    else this.initCommentMode();
  }

  private showMode(): void {
    const { eraserMode, commentMode } = this;
    const comments = this.sudokuDataGrid.markedCell?.cell.comments;
    this.controls.showMode({ eraserMode, commentMode, comments });
  }

  private updateCounts(): void {
    const { errorsPermitted, hints } = this.trial;
    this.errorsPanel.updateErrorsText(this.currentErrors, errorsPermitted);
    this.errorsPanel.updateHintsText(this.currentHints, hints);
  }
}
