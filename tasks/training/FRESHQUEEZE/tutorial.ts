import { isUpright } from '#task-framework/game/phaser/fit';
import type { StepRecord, TooltipRecord } from '#task-framework/tutorials/step-records';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { BoardTile } from './board-tile';
import type { Game } from './game';
import { type Point, layStone } from './grid';
import { TUTORIAL_ENDS, TUTORIAL_PLACE_POINTS, TUTORIAL_STONE } from './tutorial-path';

const BESIDE = { side: 'horizontal', className: 'hid' } as const;
const BELOW = { side: 'vertical', className: 'hid' } as const;
const PRESS = { ...BELOW, hand: true };
/** Above the cell, since pipes lead to it from below or from the right. */
const PRESS_IN_ROW = { ...PRESS, side: 'bottom' } as const;

/** On a free cell, or over another pipe. */
type Laid = 'placed' | 'replaced';

/** One guided board: pipe by pipe from the start to the finish, and then the juice. */
export class Tutorial extends QuorvTutorial<Game> {
  private substep!: number;

  /** The only cell that takes a pipe now. */
  get placePoint(): Point | undefined {
    return TUTORIAL_PLACE_POINTS[this.substep];
  }

  override create(): void {
    const { factory } = this;
    const { pipeBar, tank } = factory;
    /** Above the cell lie the pipes that lead to it. Below it there is room only on pages held upright. */
    const inLastRow: Partial<TooltipRecord> = {
      ...PRESS,
      side: () => (isUpright(this.task.game!.world) ? 'top' : 'right'),
    };
    this.addSteps([
      {
        on: 'start',
        first: () => {
          factory.uiTileBlocked = true;
          factory.uiBlocked = true;
          factory.uiSendBlocked = true;
        },
        pointOut: {
          at: () => pipeBar.minRectangle,
          key: 'TEXT_POPUP_MINIMUM',
          ...BELOW,
          // On phones the arrow would lie on the number.
          shift: { x: '0px', y: '10px' },
        },
        hold: 'clock',
      },
      {
        // It stays away for the rest of the tutorial.
        first: () => factory.countdown.stop(),
        explain: { key: 'TEXT_TUTORIAL_1', position: { x: '50%', y: '22%' } },
        beside: [
          { at: () => this.cellAt(TUTORIAL_ENDS.start), key: 'TEXT_START', ...BESIDE },
          { at: () => this.cellAt(TUTORIAL_ENDS.finish), key: 'TEXT_FINISH', ...BESIDE },
        ],
      },
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_1'),
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_21'),
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_21'),
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_23', inLastRow),
      {
        first: () => {
          factory.uiBlocked = true;
          factory.uiArrowBlocked = false;
        },
        ask: [{ at: () => pipeBar.arrow, key: 'TEXT_INTERACTIVE_TUTORIAL_5', ...PRESS }],
        until: 'arrowPressed',
      },
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_6', inLastRow, 'replaced'),
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_7', inLastRow),
      {
        first: () => {
          this.substep++;
          factory.uiArrowBlocked = true;
          factory.uiBlocked = true;
          const { tile } = this.guidedTile;
          layStone(tile, { type: TUTORIAL_STONE, color: this.juiceColor });
          this.guidedTile.update();
        },
        pointOut: {
          at: () => this.guidedTile.background,
          key: 'TEXT_INTERACTIVE_TUTORIAL_8',
          ...BELOW,
        },
        hold: 'clock',
      },
      {
        first: () => {
          factory.uiTileBlocked = false;
          factory.uiArrowBlocked = false;
          factory.uiBlocked = false;
        },
        ask: [
          { at: () => pipeBar.tiles[3].background, key: 'TEXT_INTERACTIVE_TUTORIAL_9', ...PRESS },
        ],
        until: 'changed',
      },
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_10', PRESS),
      this.layPipe('TEXT_INTERACTIVE_TUTORIAL_11'),
      {
        first: () => {
          factory.uiBlocked = true;
          factory.uiSendBlocked = false;
        },
        ask: [
          {
            at: () => tank.clock,
            key: 'TEXT_TIMER',
            ...BESIDE,
            // The arrow would lie on the first digit.
            shift: { x: '-8px', y: '0px' },
          },
          { at: () => tank.sendButton, key: 'TEXT_INTERACTIVE_TUTORIAL_12', ...BESIDE, hand: true },
        ],
        until: 'completed',
      },
      {
        notice: 'TEXT_INSTRUCTIONS_6',
        on: 'start',
        once: true,
        when: () => {
          const { levels } = this.task;
          return !this.hasStarted() && levels.getLevel() === 3 && levels.getSublevel() === 0;
        },
      },
    ]);
    // Its last messages have done their part.
    factory.on('board:startFlow', () => this.hasStarted() && this.clear());
  }

  override onStart(): void {
    this.factory.uiSendBlocked = true;
    this.substep = -1;
  }

  override onEnd(): void {
    const { factory } = this;
    factory.uiBlocked = false;
    factory.uiArrowBlocked = false;
    factory.uiSendBlocked = false;
  }

  /** Leads to the next cell. */
  private layPipe(
    key: string,
    look: Partial<TooltipRecord> = PRESS_IN_ROW,
    until: Laid = 'placed',
  ): StepRecord<Laid> {
    const { factory } = this;
    return {
      first: () => {
        this.substep++;
        factory.uiTileBlocked = true;
        factory.uiArrowBlocked = true;
        factory.uiBlocked = false;
      },
      ask: [{ at: () => this.guidedTile.background, key, ...look }],
      until,
    };
  }

  private get guidedTile(): BoardTile {
    return this.factory.board!.tileOf(this.placePoint!);
  }

  private get juiceColor() {
    return this.factory.board!.grid.starts[0].io!.color;
  }

  private cellAt(cell: Point) {
    return this.factory.board!.tileOf(cell).background;
  }
}
