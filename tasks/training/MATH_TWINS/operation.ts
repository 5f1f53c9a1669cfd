import type { Timed } from '#task-framework/core/engine-clock';
import { fadeOut } from '#task-framework/game/marks';
import type { Game } from './game';
import { type Panel, BLACK, YELLOW, blink } from './panel';
import { type Pair, type Round, type Tile, checkCombo, chooseTile, finishPair } from './rules';
import type { Tray } from './tray';

const SHOWN_MS = 300;
const FADE_MS = 300;

/** The sum on the panel, and what happens to the pairs of which it is made. */
export class Operation {
  /** Set while a pair is announced, it keeps that pair on the board until `finishHeld`. */
  paused = false;
  readonly result: Phaser.GameObjects.Text;
  private readonly firstOperandText: Phaser.GameObjects.Text;
  private readonly secondOperandText: Phaser.GameObjects.Text;
  private readonly okLight: Phaser.GameObjects.Image;
  private readonly errorLight: Phaser.GameObjects.Image;
  private round!: Round;
  private blinking?: Timed;
  private finishHeldPair?: (isCleared: boolean) => void;

  constructor(
    private readonly task: Game,
    panel: Panel,
    private readonly tray: Tray,
    private readonly onPair: (pair: Pair) => void,
  ) {
    const look = { size: 60, isCentred: true };
    this.firstOperandText = panel.addText(0.2195, 0.28, { ...look, color: YELLOW });
    this.secondOperandText = panel.addText(0.5075, 0.28, { ...look, color: YELLOW });
    this.result = panel.addText(0.7925, 0.28, { ...look, color: BLACK });
    this.okLight = panel.addLamp(0.445, 0.721, 'green_light.png');
    this.errorLight = panel.addLamp(0.58, 0.721, 'red_light.png');
  }

  /** For a new board. */
  reset(round: Round): void {
    this.round = round;
    this.showOperands();
    this.result.setText(String(round.trial.targetNumber));
    for (const lamp of [this.okLight, this.errorLight]) lamp.setAlpha(0);
  }

  assignOperand(tile: Tile): void {
    const { round, tray } = this;
    const pair = chooseTile(round, tile);
    if (pair) {
      this.judge(pair);
      return;
    }
    const picture = tray.pictureOf(tile);
    if (round.chosen) picture.select();
    else picture.unselect();
    this.showOperands(round.chosen);
  }

  /** The tutorial also clears a wrong pair away. */
  finishHeld(isCleared: boolean): void {
    this.finishHeldPair?.(isCleared);
  }

  private judge(pair: Pair): void {
    const { task, tray } = this;
    const { trial } = task;
    const { first, second, isCorrect } = pair;
    tray.pictureOf(second).select();
    this.showOperands(first, second);

    this.paused = false;
    this.onPair(pair);
    trial.after(SHOWN_MS + FADE_MS, () => this.round.chosen ?? this.showOperands());
    const path = tray.showPath(pair);
    (isCorrect ? task.soundCorrect : task.soundFail).play();
    this.displayLight(isCorrect);
    if (!isCorrect) for (const tile of [first, second]) tray.pictureOf(tile).tint();

    const finish = (isCleared: boolean) => this.finish(pair, isCleared, path);
    if (this.paused) this.finishHeldPair = finish;
    else trial.after(SHOWN_MS, () => finish(isCorrect));
  }

  private finish(pair: Pair, isCleared: boolean, path?: Phaser.GameObjects.Container): void {
    const { round, tray } = this;
    const { trial } = this.task;
    if (path) {
      fadeOut(trial, path, FADE_MS);
      if (pair.isCorrect && checkCombo(round, pair) > 0) tray.displayCombo(pair);
    }
    trial.after(FADE_MS, () => {
      const pictures = [pair.first, pair.second].map((tile) => tray.pictureOf(tile));
      for (const picture of pictures) picture.unselect();
      if (!isCleared) finishPair(round, pair, false);
      else pictures.forEach((picture) => picture.leave(() => finishPair(round, pair, true)));
    });
  }

  private displayLight(isCorrect: boolean): void {
    const { trial } = this.task;
    if (trial.has(this.blinking)) return;
    this.blinking = blink(trial, isCorrect ? this.okLight : this.errorLight);
  }

  private showOperands(first?: Tile, second?: Tile): void {
    this.firstOperandText.setText(first ? String(first.number) : '');
    this.secondOperandText.setText(second ? String(second.number) : '');
  }
}
