/*
 * Runs the trials of a sliding picture puzzle. A trial goes from startTrial through the loading of
 * its texture to startNewTrial, then the computer slides crops until the solution row is long
 * enough, and after that user turns follow each other until the picture is whole, the move limit
 * is passed or a new picture is asked for. The round holds the state of the puzzle, and a map
 * leads from each of its crops to the picture on screen. Input is held before a user's move is
 * carried out and opened again by userTurn. Other code follows along through the emitted events.
 */
import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { SeededDraws, randomBelow } from '#task-framework/core/random';
import { showMark } from '#task-framework/game/marks';
import { type Parts, isUpright, placeParts } from '#task-framework/game/phaser/fit';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { dropOtherPictures } from '#task-framework/game/pictures';
import type { Piece } from '#task-framework/game/piece';
import { showPoints } from '#task-framework/game/show-points';
import { CropPicture, Grid, WINDOW } from './crop';
import type { Game } from './game';
import { Panel } from './panel';
import { FOLDER, loadPoolPicture } from './pool';
import {
  type Crop,
  type JigsawTrialOptions,
  PictureOrder,
  type Round,
  isWhole,
  moveCrop,
  movingPieces,
  newRound,
  slideAtRandom,
  slidesOf,
  takeBack,
} from './rules';

const TUTORIAL_SEED = 1;
const SEEDS = 9999;
const MOVE_S = 0.2;
const RESULT_S = 1;
/** Of the frame's window. */
const MIDDLE = { x: WINDOW.x + WINDOW.side / 2, y: WINDOW.y + WINDOW.side / 2 };

/** On a page held upright the panel stands below the picture. */
export const UPRIGHT: Parts = {
  board: { width: 1060, height: 1070 },
  panel: { width: 1060, height: 770 },
};

interface JigsawEvents {
  'factory:start': void;
  'factory:computer_turn': void;
  'factory:user_turn': void;
  'factory:moveCrop': void;
  'factory:restart': void;
  'factory:ok': void;
  'factory:ko': void;
  'trial:ok': void;
  'trial:ko': void;
  [GAME_EVENTS]: { key: 'trialRight' | 'trialWrong' };
}

/** The framed picture, which runs the trials. */
export class Factory extends Emitter<JigsawEvents> {
  readonly okko: Phaser.GameObjects.Image;
  round!: Round;
  private pictureNumber = 0;
  /** What the next trial repeats instead of drawing anew. */
  private saved?: { seed: number; pictureNumber: number };
  private options!: JigsawTrialOptions;
  private readonly draws = new SeededDraws(0);
  private readonly order = new PictureOrder();
  private readonly panel: Panel;
  /** The frame with its crops, and what shows over them. */
  private readonly pictureGroup: StillLayer;
  private readonly markGroup: Phaser.GameObjects.Container;
  /**
   * Keyed by the crop objects themselves, so the functions that work on the round must hand back
   * those same objects; a copy would find no picture.
   */
  private pictures = new Map<Crop, CropPicture>();

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    this.pictureGroup = addStillLayer(scene);
    const frame = scene.add.image(207, 15, 'atlas', 'framework').setOrigin(0).setScale(0.8);
    this.pictureGroup.add(frame);
    this.panel = new Panel(task, {
      onRestart: () => this.restartPictureClick(),
      onNewPicture: () => this.newPictureClick(),
    });
    this.okko = scene.add.image(750, 540, 'atlas', 'ok').setVisible(false);
    this.markGroup = scene.add.container(0, 0, this.okko);
    // Has to come last: it moves the picture group, the mark group and the panel, which must all
    // exist by then.
    this.layOut();
  }

  get restartButton(): Piece {
    return this.panel.restartButton;
  }

  get newPictureButton(): Piece {
    return this.panel.newPictureButton;
  }

  /** Lets the next trial repeat the picture and the slides of this one. */
  saveDraw(): void {
    this.saved = { seed: this.draws.seed, pictureNumber: this.pictureNumber };
  }

  /** Both parts are drawn for a page that lies, and stand elsewhere on one held upright. */
  layOut(): void {
    const { world } = this.task.game!;
    const { board, panel } = placeParts(world, UPRIGHT);
    // Drawn coordinates already fit a lying page, hence no shift there. Upright, the frame's
    // middle moves to the middle of the board's part. Both groups get the same shift, or the marks
    // would leave the picture.
    const [x, y] = isUpright(world) ? [board.x + board.width / 2 - MIDDLE.x, board.y] : [0, 0];
    this.pictureGroup.setPosition(x, y).redraw();
    this.markGroup.setPosition(x, y);
    this.panel.layOut(isUpright(world) ? panel : undefined);
  }

  /** Seed and picture are drawn at once; the trial begins when the picture is there. */
  startTrial(options: JigsawTrialOptions): void {
    const { task, draws, saved } = this;
    this.options = options;
    // The seed must be set before order.next takes from the same draws. The tutorial's fixed seed
    // wins even over a saved one.
    draws.seed = task.isTutorial() ? TUTORIAL_SEED : (saved?.seed ?? 1 + randomBelow(SEEDS));
    this.pictureNumber = saved?.pictureNumber ?? this.order.next(draws);
    this.saved = undefined;
    // A saved picture skips order.next, so the counter could differ here. Starting from 0 in both
    // cases lets a repeated trial get the same slides.
    draws.counter = 0;
    this.okko.setVisible(false);
    // The crops of the last trial stay on screen while the texture loads and must not take taps.
    this.holdInput();
    void this.load(options);
  }

  /** During the tutorial, whose first step starts them, the board makes no slides by itself. */
  planSlides(): void {
    const { resolveTime, displayTime } = this.options;
    // The times in options are seconds and the timer takes milliseconds: 1 and 2 make the first
    // slide wait 3000.
    this.task.trial.after((resolveTime + displayTime) * 1000, () => this.computerMoves());
  }

  restartEnable(isOn = true): void {
    enable(this.restartButton, isOn);
  }

  buttonsEnable(isOn = true): void {
    this.restartEnable(isOn);
    enable(this.newPictureButton, isOn);
  }

  /** Greys all crops out: they take no taps until the next trial. */
  greyOutPieces(): void {
    for (const picture of this.pictures.values()) picture.greyOut();
  }

  /** Points rise or sink above the result. */
  showGain(points: number): void {
    showPoints(this.task, points, MIDDLE.x, MIDDLE.y - 170, {
      size: 110,
      parent: this.markGroup,
    });
  }

  /**
   * Trials are told apart by the identity of their options, so each call of startTrial needs an
   * object of its own.
   */
  private async load(options: JigsawTrialOptions): Promise<void> {
    const { task, pictureNumber } = this;
    const texture = await loadPoolPicture(task, options.poolIndex, pictureNumber);
    // Meanwhile another trial may have begun.
    if (options === this.options && !task.destroyed) this.startNewTrial(texture);
  }

  private startNewTrial(texture: string): void {
    const { task, options, draws } = this;
    const { scene } = task;
    for (const picture of this.pictures.values()) picture.destroy();
    dropOtherPictures(scene, FOLDER, [texture]);

    this.round = newRound(options, draws);
    const grid = new Grid(scene.textures.get(texture), options.numPieces);
    this.pictures = new Map(
      this.round.crops.map((crop) => [
        crop,
        new CropPicture(task, this.pictureGroup, grid, crop, () => this.userMovesCrop(crop)),
      ]),
    );
    this.pictures.get(this.round.emptySlice)!.hide();
    this.panel.recommend(slidesOf(options));
    this.showMoves();
    if (!task.isTutorial()) this.planSlides();
    this.emit('factory:start');
  }

  /**
   * Calls itself after each slide and checks the length only then, so at least one slide is made.
   * The computer_turn event comes once per slide, not once per trial.
   */
  private computerMoves(): void {
    const { round, options } = this;
    this.emit('factory:computer_turn');
    this.slide(slideAtRandom(round, this.draws), options.shuffleTime, () => {
      if (round.solutionRow.length < slidesOf(options)) this.computerMoves();
      else this.userTurn();
    });
  }

  private userTurn(): void {
    const { round, options, task } = this;
    this.buttonsEnable(options.showRestart && !task.isTutorial());
    for (const crop of movingPieces(round)) this.pictures.get(crop)!.canMove = true;
    // Checked after the crops and buttons are opened, so they have to be held again here. The
    // user_turn event below is sent even when the picture is whole.
    if (isWhole(round)) {
      this.holdInput();
      for (const picture of this.pictures.values()) picture.join();
      this.endTrial('ok');
    }
    this.emit('factory:user_turn');
  }

  private userMovesCrop(crop: Crop): void {
    this.holdInput();
    const move = moveCrop(this.round, crop);
    this.showMoves();
    // A move over the limit isn't shown as a slide, and the result stays for resolveTime instead
    // of the usual RESULT_S.
    if (move === 'over limit') {
      this.endTrial('ko', this.options.resolveTime);
      return;
    }
    this.slide(crop, MOVE_S, () => {
      this.emit('factory:moveCrop');
      this.userTurn();
    });
  }

  private restartPictureClick(): void {
    const { round } = this;
    if (round.userRow.length > 0) {
      this.holdInput();
      // These slides get no duration and no callback, so the loop doesn't wait between them and
      // userTurn follows directly. The restart event goes out even if there was nothing to take
      // back.
      for (let crop = takeBack(round, 'userRow'); crop; crop = takeBack(round, 'userRow')) {
        this.pictures.get(crop)!.slide();
      }
      this.userTurn();
    }
    this.emit('factory:restart');
  }

  private newPictureClick(): void {
    const { resolveTime, shuffleTime } = this.options;
    this.holdInput();
    // The user's moves came after the computer's, so they must be undone first. With no user
    // moves, undo calls onEnd at once and goes straight on to the solution row.
    this.undo('userRow', resolveTime, () =>
      this.undo('solutionRow', shuffleTime, () => this.endTrial('ko')),
    );
  }

  /** Slides back what a row holds, one after the other. */
  private undo(row: 'userRow' | 'solutionRow', seconds: number, onEnd: () => void): void {
    const crop = takeBack(this.round, row);
    if (crop) this.slide(crop, seconds, () => this.undo(row, seconds, onEnd));
    else onEnd();
  }

  private slide(crop: Crop, seconds: number, onEnd: () => void): void {
    this.pictures.get(crop)!.slide(seconds, onEnd);
  }

  private endTrial(result: 'ok' | 'ko', delay = RESULT_S): void {
    const { task, okko } = this;
    (result === 'ok' ? task.soundCorrect : task.soundFail).play();
    showMark(task.trial, okko, result === 'ok');
    task.trial.after(delay * 1000, () => {
      this.emit(GAME_EVENTS, { key: result === 'ok' ? 'trialRight' : 'trialWrong' });
      // The next trial begins in here, or the task ends.
      this.emit(`trial:${result}`);
      // By now startTrial may have replaced the options, so a listener to this event can't count
      // on finding those of the trial that ended.
      this.emit(`factory:${result}`);
    });
  }

  /** Nothing can be pressed until the next turn. */
  private holdInput(): void {
    this.buttonsEnable(false);
    for (const picture of this.pictures.values()) picture.canMove = false;
  }

  private showMoves(): void {
    const { currentNumberOfSteps, maxFactorSteps } = this.round;
    this.panel.showMoves(currentNumberOfSteps, maxFactorSteps);
  }
}

/**
 * Dims the button and blocks its input together. Phaser gives an object its input only once it is
 * interactive, so the button must be that before it comes here.
 */
function enable(button: Piece, isOn: boolean): void {
  button.setAlpha(isOn ? 1 : 0.5);
  button.input!.enabled = isOn;
}
