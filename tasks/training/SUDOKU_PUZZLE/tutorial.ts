import { isUpright } from '#task-framework/game/phaser/fit';
import { byShape } from '#task-framework/tutorials/popup-options';
import type { PopupRecord, StepRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import { areaOf } from './data-grid';
import type { Game } from './game';
import type { Cell, SymbolSet } from './rules';

/** Lie over a region, a column and a row. */
const RECTANGLES = [
  { cells: [22, 35], colour: 0x90e0dc },
  { cells: [1, 31], colour: 0xab0808 },
  { cells: [12, 17], colour: 0x287c28 },
] as const;

const isInRow = ({ x }: Cell) => x === 4;
const isAroundNote = ({ x, y, region }: Cell) => x === 3 || y === 4 || region === 6;

/** The first sudoku, with only what each step needs, and a word on each new set of symbols. */
export class Tutorial extends QuorvTutorial<Game> {
  private rectangleGroups?: Phaser.GameObjects.Graphics;
  private selected_buttons!: Set<number>;

  override onStart(): void {
    this.selected_buttons = new Set();
    this.factory.allowOnly({ isLit: () => true });
  }

  override onEnd(): void {
    this.hideRectangles();
    this.factory.allowAll();
  }

  override create(): void {
    const { factory } = this;
    const cell = (index: number) => () => factory.sudokuDataGrid.gridCells[index].sprite;
    const number = (value: number) => () => factory.controls.numberButtons[value - 1].group;

    this.addSteps([
      {
        on: 'start',
        delayMs: 500,
        first: () => this.showRectangles(),
        explain: { ...this.onPanel('01'), button: 'continueButton' },
        beside: [
          { at: cell(28), key: 'TEXT_TOOLTIP_REGION', side: 'right', className: 'hid slide_right' },
          { at: cell(1), key: 'TEXT_TOOLTIP_COL', side: 'left', className: 'hid slide_left' },
          { at: cell(17), key: 'TEXT_TOOLTIP_ROW', side: 'bottom', className: 'hid slide_bottom' },
        ],
        then: () => this.hideRectangles(),
      },
      {
        first: () => factory.allowOnly({ cells: [27], isLit: isInRow }),
        ask: [this.onPanel('02'), { at: cell(27), key: 'TEXT_TOOLTIP_FILL', side: 'top' }],
        until: 'select',
      },
      {
        first: () => factory.allowOnly({ cells: [27], isLit: isInRow, numbers: [6] }),
        ask: [this.onPanel('03'), { at: number(6), key: 'TEXT_TOOLTIP_ADDNUMBER', side: 'top' }],
        until: 'number',
      },
      {
        first: () => factory.allowOnly({ cells: [22], isLit: isAroundNote }),
        ask: [this.onPanel('04'), { at: cell(22), key: 'TEXT_TOOLTIP_NOTE', side: 'top' }],
        until: 'select',
      },
      {
        first: () => factory.allowOnly({ cells: [22], isLit: isAroundNote, comment: true }),
        ask: [
          {
            at: () => factory.controls.commentButton.group,
            key: 'TEXT_TOOLTIP_COMMENT',
            side: 'bottom',
          },
        ],
        until: 'comment',
      },
      {
        first: () => {
          // A second quick press has switched note mode off again.
          factory.initCommentMode();
          factory.allowOnly({
            cells: [22],
            isLit: isAroundNote,
            numbers: [1, 2].filter((value) => !this.selected_buttons.has(value)),
          });
        },
        ask: [this.onPanel('05')],
        until: 'commented',
        when: ({ detail }: CustomEvent<{ number: number }>) =>
          this.selected_buttons.add(detail.number).size === 2,
        then: () => factory.allowOnly({}),
      },
      // Both notes can be seen for a moment.
      {
        delayMs: 500,
        first: () => {
          factory.exitCommentMode();
          factory.sudokuDataGrid.unmarkCells();
          factory.allowOnly({ numbers: [5] });
        },
        ask: [
          this.onPanel('06'),
          // The text above it is long.
          { at: number(5), key: 'TEXT_TOOLTIP_NUMBERS', side: 'left' },
        ],
        until: 'highlight',
        then: () => factory.allowOnly({ isLit: ({ currentAnswer }) => currentAnswer === 5 }),
      },
      { show: [], forMs: 1000 },
      {
        first: () => this.playWrongMove(),
        ask: [
          this.onPanel('07'),
          { at: () => factory.controls.eraserButton.group, key: 'TITLE_ERASER', side: 'bottom' },
        ],
        until: 'eraser',
        then: () => factory.allowOnly({}),
      },
      { show: [], forMs: 1000 },

      this.explainSymbols('number', 'TEXT_DURINGTHEGAME_NUMBERS'),
      this.explainSymbols('character', 'TEXT_DURINGTHEGAME_LETTERS'),
      this.explainSymbols('symbol', 'TEXT_DURINGTHEGAME_CHARACTERS'),
    ]);
  }

  private explainSymbols(symbol: SymbolSet, key: string): StepRecord<'start'> {
    return {
      on: 'start',
      when: () => !this.hasStarted() && this.task.currentSettings.level.symbol === symbol,
      notice: { key, button: 'continueButton' },
      once: true,
    };
  }

  /**
   * Over the counts of errors and hints, which nobody needs yet. Beside the board it begins where the panel does,
   * and may be wider. It follows when the device is turned.
   */
  private onPanel(name: string): Exclude<PopupRecord, string> {
    const { factory, task } = this;
    const isBeside = () => !isUpright(task.game!.world);
    return {
      key: `TEXT_INTERACTIVETUTORIAL_${name}`,
      anchor: {
        get x() {
          return isBeside() ? 0 : 0.5;
        },
        y: 0,
      },
      minimize: false,
      position: {
        get x() {
          const { left, middle } = factory.table.panelInPage;
          return `${isBeside() ? left + 10 : middle}px`;
        },
        get y() {
          return `${factory.table.panelInPage.top + 10}px`;
        },
      },
      style: {
        get maxWidth() {
          const beside = `100vw - ${factory.table.panelInPage.left + 20}px`;
          return `min(22em, ${byShape(beside, '100vw - 20px')})`;
        },
      },
    };
  }

  /** The player takes it back. */
  private playWrongMove(): void {
    const { factory } = this;
    const cell = factory.sudokuDataGrid.gridCells[22];
    factory.allowOnly({ cells: [22], isLit: isAroundNote, eraser: true });
    factory.handleClick(cell);
    factory.checkNumber(cell, 5);
  }

  private showRectangles(): void {
    const { gridCells } = this.factory.sudokuDataGrid;
    const graphics = this.task.scene.add.graphics().setAlpha(0.5);
    for (const { cells, colour } of RECTANGLES) {
      const { x, y, width, height } = areaOf(cells.map((index) => gridCells[index]));
      graphics.fillStyle(colour).fillRoundedRect(x, y, width, height, 16);
    }
    this.factory.table.tray.add(graphics);
    this.rectangleGroups = graphics;
  }

  private hideRectangles(): void {
    this.rectangleGroups?.destroy();
    this.rectangleGroups = undefined;
  }
}
