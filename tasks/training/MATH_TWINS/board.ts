import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { fadeOut, showMark } from '#task-framework/game/marks';
import { placeParts } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { Button } from '#task-framework/widgets/button';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import type { Game } from './game';
import { FRAME, PANEL, PARTS } from './layout';
import { css } from './new-level.css';
import { Operation } from './operation';
import { Panel } from './panel';
import { type Pair, type Round, type TwinsTrial, checkCombo, newRound } from './rules';
import { Timer } from './timer';
import { Tray } from './tray';

addStyleSheet('new-level', css);

const START_MS = 800;
const CLEARED_MS = 1000;
/** The tutorial shows the clock, and then takes all the time there is. */
const TUTORIAL_CLOCK_MS = 500;
const MARK_MS = 700;
const FADE_MS = 100;
/** Pixels of the page. */
const LEAST_BUTTON_HEIGHT = 36;
const MIDDLE = { x: FRAME.width / 2, y: FRAME.height / 2 };

/** Those of the trial are for the game, those of the factory lead the tutorial. */
interface TwinsEvents {
  'factory:start': void;
  /** The three pairs of the tutorial have been made. */
  'factory:step3': void;
  'factory:step4': void;
  'factory:step6': void;
  'factory:end': void;
  'trial:operation': Pair;
  'trial:completed': { isCorrect: boolean };
  [GAME_EVENTS]: { key: 'success' | 'failure' | 'timeout' };
}

/** The table: the board with its numbers, and the panel with the sum, the clock and the button for a new board. */
export class Factory extends Emitter<TwinsEvents> {
  /** While set, no number can be chosen. */
  uiBlocked = false;
  readonly tray: Tray;
  readonly timer: Timer;
  readonly operation: Operation;
  readonly new_level_button: Button;
  private readonly panel: Panel;
  private round!: Round;

  constructor(private readonly task: Game) {
    super();
    this.panel = new Panel(task);
    this.timer = new Timer(task, this.panel, () => this.outOfTime());
    this.tray = new Tray(task, (tile) => {
      if (!this.uiBlocked) this.operation.assignOperand(tile);
    });
    this.operation = new Operation(task, this.panel, this.tray, (pair) => this.onPair(pair));
    this.new_level_button = new Button(task, {
      id: 'new-level',
      className: 'hid',
      theme: 'black',
      anchor: { x: 0, y: 0 },
      text: 'TEXT_NEW',
      onMouseDown: () => this.onPressNew(),
    });
  }

  startTrial(trial: TwinsTrial): void {
    const isTutorial = this.task.isTutorial();
    this.timer.reset(trial.timeToComplete);
    this.dealBoard(trial);
    this.offerNewBoard(!isTutorial);
    if (isTutorial) this.task.trial.after(TUTORIAL_CLOCK_MS, () => this.timer.stop());
    this.task.trial.after(START_MS, () => this.emit('factory:start'));
  }

  /** Other numbers on the same level. The clock starts anew, with all that pairs have brought. */
  renewBoard(): void {
    this.task.trial.removeAll();
    this.dealBoard(this.round.trial);
  }

  /** Nothing is left to do on this board, and its verdict is on the way. */
  get isCleared(): boolean {
    return this.round.remainingTiles.size === 0;
  }

  offerNewBoard(isOffered: boolean): void {
    const { new_level_button: button } = this;
    if (isOffered) button.show();
    else button.hide();
    button.disable(!isOffered);
  }

  /** `pixels` of the table lie in one pixel of the page. */
  layOut(pixels: number): void {
    const { board, panel } = placeParts(this.task.game!.world, PARTS);
    this.tray.moveTo(board);
    this.panel.moveTo(panel);

    const height = Math.max((0.075 * PANEL.height) / pixels, LEAST_BUTTON_HEIGHT);
    this.new_level_button
      .setPosition(
        (panel.x + 0.07 * PANEL.width) / pixels,
        (panel.y + 0.79 * PANEL.height) / pixels,
      )
      .setSize((0.88 * PANEL.width) / pixels, height)
      .recalc()
      .element().style.fontSize = `${0.52 * height}px`;
  }

  /** Where the pair was made, or in the middle for the whole board. */
  showGain(points: number, pair?: Pair): void {
    const { x, y } = pair ? this.tray.pictureOf(pair.first).piece : MIDDLE;
    showPoints(this.task, points, x, y, { parent: this.tray.group });
  }

  private dealBoard(trial: TwinsTrial): void {
    this.round = newRound(trial, this.task.isTutorial());
    this.tray.load(this.round);
    this.operation.reset(this.round);
    this.timer.start();
    this.uiBlocked = false;
  }

  private onPair(pair: Pair): void {
    const { isCorrect } = pair;
    if (this.isCleared) this.completeBoard();
    this.emit('trial:operation', pair);
    this.emit(GAME_EVENTS, { key: isCorrect ? 'success' : 'failure' });
    const { bonusTime1, bonusTime2 } = this.round.trial;
    const bonus = isCorrect && [0, bonusTime1, bonusTime2][checkCombo(this.round, pair)];
    if (bonus) this.timer.addBonus(bonus);
  }

  private completeBoard(): void {
    this.uiBlocked = true;
    this.timer.stop();
    this.showVerdict(true);
    this.task.trial.after(CLEARED_MS, () => this.emit('trial:completed', { isCorrect: true }));
  }

  private outOfTime(): void {
    this.uiBlocked = true;
    this.showVerdict(false);
    this.task.soundFail.play();
    this.emit(GAME_EVENTS, { key: 'timeout' });
    this.emit('trial:completed', { isCorrect: false });
  }

  private onPressNew(): void {
    // The button lies in the page, and doesn't stand still with the game.
    if (this.task.stage?.isPaused) return;
    if (this.task.isTutorial()) this.emit('factory:end');
    else this.task.reset();
  }

  /** It stays while the next board is dealt. */
  private showVerdict(isRight: boolean): void {
    const { scene, engineClock } = this.task;
    const mark = scene.add.image(MIDDLE.x, MIDDLE.y, 'atlas');
    this.tray.group.add(mark);
    showMark(engineClock, mark, isRight);
    fadeOut(engineClock, mark, FADE_MS, MARK_MS);
  }
}
