import { getText } from '#task-framework/core/texts';
import { isUpright } from '#task-framework/game/phaser/fit';
import type { SenseChoice, Side } from '#task-framework/tutorials/placing';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';
import { type CellCoord, isSameCell } from './path-finder';
import type { Pair } from './rules';

/** The pairs of the tutorial's board, and where the ways of the last two turn. */
const TUTORIAL_NUMBERS_SHORT: readonly (readonly [CellCoord, CellCoord])[] = [
  [
    [3, 3],
    [3, 4],
  ],
  [
    [4, 2],
    [4, 4],
  ],
  [
    [2, 1],
    [1, 2],
  ],
];
const TUTORIAL_OK_TURNS_SHORT: readonly CellCoord[] = [
  [5, 2],
  [5, 4],
];
const TUTORIAL_ERROR_TURNS_SHORT: readonly CellCoord[] = [
  [2, 0],
  [0, 0],
  [0, 2],
];
/** Each pair ends a step. */
const PAIR_EVENTS = ['step3', 'step4', 'step6'] as const;
const TURN_KEYS = [
  'TEXT_INTERACTIVE_FIRST_TURN',
  'TEXT_INTERACTIVE_SECOND_TURN',
  'TEXT_INTERACTIVE_THIRD_TURN',
];

/** The popups leave the pairs and their ways in sight. */
const ON_PANEL = { position: { x: '98%', y: '98%' }, anchor: { x: 1, y: 1 } };
const AT_THE_SIDE = {
  position: { x: '2%', y: byShape('50%', '28%') },
  anchor: { x: 0, y: 0.5 },
  style: { maxWidth: '15em' },
};
const bouncing = { className: 'hid bounce' };

/** The side of a tooltip that leaves the other cell in sight. There is room below only on upright pages. */
function awayFrom([x1, y1]: CellCoord, [x2, y2]: CellCoord, upright: boolean): Side {
  if (upright && y1 > y2) return 'top';
  return (x1 - x2 || y1 - y2) < 0 ? 'right' : 'left';
}

/** Two right pairs and a wrong one, and later a word on the player's first mistake. */
export class Tutorial extends QuorvTutorial<Game> {
  private showHintPopup = true;

  override create(): void {
    const { factory } = this;
    factory.on('trial:operation', (pair) => this.operationEvent(pair));

    // Beside the board, if there is room, they leave the way in sight.
    const inShape = (lying: Side, upright: Side) => () => (this.isUpright ? upright : lying);
    const sidesOfOk = [inShape('left', 'bottom'), inShape('left', 'top')];
    const sidesOfError = ['left', inShape('right', 'top'), 'top'] as const;

    this.addSteps([
      {
        on: 'start',
        explain: { key: 'TEXT_INTERACTIVE_TUTORIAL_1', ...AT_THE_SIDE },
        beside: [
          {
            at: () => factory.operation.result,
            key: 'TEXT_INTERACTIVE_OPERATION',
            side: 'bottom',
            ...bouncing,
          },
          {
            at: () => factory.timer.timerText.group,
            key: 'TEXT_INTERACTIVE_TIMER',
            side: 'top',
            ...bouncing,
          },
        ],
      },
      this.askFor(0, 'TEXT_INTERACTIVE_TUTORIAL_2', ['right', 'left'], 'step3'),
      this.askFor(1, 'TEXT_INTERACTIVE_TUTORIAL_3', ['left', 'left'], 'step4'),
      // The way shows for a moment before it is explained.
      { show: this.turns(TUTORIAL_OK_TURNS_SHORT, sidesOfOk), forMs: 1000 },
      {
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_4',
          ...AT_THE_SIDE,
          // Below the board on a page held upright.
          position: { x: '2%', y: byShape('62%', '76%') },
        },
        beside: this.turns(TUTORIAL_OK_TURNS_SHORT, sidesOfOk, 'bounce'),
        then: () => factory.operation.finishHeld(true),
      },
      this.askFor(2, 'TEXT_INTERACTIVE_TUTORIAL_5', ['left', 'right'], 'step6'),
      {
        delayMs: 1000,
        explain: {
          key: 'TEXT_INTERACTIVE_TUTORIAL_6',
          position: { x: '20px', y: '100% - 20px' },
          anchor: { x: 0, y: 1 },
        },
      },
      {
        show: this.turns(TUTORIAL_ERROR_TURNS_SHORT, sidesOfError),
        forMs: 4000,
        then: () => factory.operation.finishHeld(true),
      },
      {
        first: () => {
          factory.tray.allowedTutorialCoords = [];
          factory.offerNewBoard(true);
        },
        ask: [
          { key: 'TEXT_INTERACTIVE_TUTORIAL_7', ...AT_THE_SIDE },
          {
            at: () => factory.new_level_button.element(),
            key: 'TEXT_INTERACTIVE_PRESS_RESET',
            side: 'bottom',
          },
        ],
        until: 'end',
      },
    ]);
  }

  private askFor(
    pair: number,
    key: string,
    sides: readonly [Side, Side],
    until: (typeof PAIR_EVENTS)[number],
  ) {
    const { tray } = this.factory;
    const cells = TUTORIAL_NUMBERS_SHORT[pair];
    return {
      first: () => (tray.allowedTutorialCoords = cells),
      ask: [
        // On a phone that lies the tooltips reach into the panel.
        { key, ...ON_PANEL, style: { maxWidth: byShape('min(30vw, 21em)', '21em') } },
        ...cells.map((cell, i) => ({
          at: () => tray.cellAt(cell),
          key: 'TEXT_INTERACTIVE_PRESS_NUMBER',
          side: sides[i],
        })),
      ],
      until,
    };
  }

  private turns(
    cells: readonly CellCoord[],
    sides: readonly SenseChoice[],
    className = 'hid bounce',
  ) {
    return cells.map((cell, i) => ({
      at: () => this.factory.tray.cellAt(cell),
      key: TURN_KEYS[i],
      side: sides[i],
      className,
      // On a page held upright they lie on the board: a single line hides less of it.
      style: { maxWidth: byShape('7em', '10em') },
    }));
  }

  private get isUpright(): boolean {
    return isUpright(this.task.game!.world);
  }

  private operationEvent(pair: Pair): void {
    if (this.task.isTutorial()) this.followPair(pair);
    else if (!pair.isCorrect && this.showHintPopup) this.hintPopup(pair);
  }

  /** The second and the third pair stay until they have been explained. */
  private followPair({ first, second }: Pair): void {
    const { factory, task } = this;
    const pair = TUTORIAL_NUMBERS_SHORT.findIndex((cells) =>
      cells.every((cell) => [first, second].some(({ coord }) => isSameCell(cell, coord))),
    );
    factory.operation.paused = pair > 0;
    task.trial.after(pair > 0 ? 400 : 800, () => factory.emit(`factory:${PAIR_EVENTS[pair]}`));
  }

  /** Says what was wrong with the first wrong pair of the run. Meanwhile the clock stands. */
  private hintPopup({ first, second }: Pair): void {
    const { factory, task } = this;
    const { timer, operation, tray } = factory;
    const text = (key: string) => getText(task.languageBundle, key);
    this.showHintPopup = false;
    operation.paused = true;
    factory.uiBlocked = true;
    factory.new_level_button.disable();
    const msRemaining = timer.getRemainingTime();
    timer.stop();

    this.clear();
    for (const [tile, other] of [
      [first, second],
      [second, first],
    ]) {
      const options = { text: `${text('TEXT_NUMBER')} ${tile.number}` };
      const side = () => awayFrom(tile.coord, other.coord, this.isUpright);
      this.tooltip(tray.cellAt(tile.coord), '', side, options);
    }
    const sum = first.number + second.number;
    const hint =
      sum === task.currentSettings.level.targetNumber
        ? text('TEXT_INTERACTIVE_WRONG_PATH')
        : `${text('TEXT_INTERACTIVE_WRONG_OPERATION')}\n${first.number} + ${second.number} = ${sum}`;
    const onButtonPressed = () => {
      factory.uiBlocked = false;
      factory.new_level_button.disable(false);
      operation.finishHeld(false);
      timer.time = msRemaining;
      timer.start();
    };
    task.trial.after(1000, () =>
      this.popup('', 'TEXT_NEXT', {
        text: hint,
        className: 'hid slide_top',
        ...ON_PANEL,
        onButtonPressed,
      }),
    );
  }
}
