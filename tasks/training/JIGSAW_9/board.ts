import { GAME_SIZE } from '#host-contract/task-keys';
import { GAME_EVENTS } from '#task-framework/core/constants';
import { back } from '#task-framework/core/easings';
import { Emitter } from '#task-framework/core/emitter';
import { SeededDraws, randomBelow } from '#task-framework/core/random';
import type { View } from '#task-framework/game/phaser/fit';
import { dropOtherPictures } from '#task-framework/game/pictures';
import type { Piece } from '#task-framework/game/piece';
import { showPoints } from '#task-framework/game/show-points';
import { CropPicture, Grid, WINDOW } from './crop';
import type { Game } from './game';
import { PANEL_X, Panel } from './panel';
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
const POP_MS = 220;
/** Of the frame's window. */
const MIDDLE = { x: WINDOW.x + WINDOW.side / 2, y: WINDOW.y + WINDOW.side / 2 };

/** What has to be seen of the board: its size and middle, and how far the panel is moved. */
const LYING = { ...GAME_SIZE, x: GAME_SIZE.width / 2, y: GAME_SIZE.height / 2, panel: [0, 0] };
const UPRIGHT = {
  width: 1060,
  height: 1840,
  x: MIDDLE.x,
  y: 915,
  panel: [MIDDLE.x - PANEL_X, 880],
};

/** The framed picture. It tells the game of "trial:<result>", and the tutorial of "factory:<event>". */
export class Factory extends Emitter {
  readonly okko: Phaser.GameObjects.Image;
  round!: Round;
  private currentImageIndex = 0;
  /** For the next trial, instead of new ones; 0 for none. */
  private _level_seed_saved = 0;
  private _index_img_saved = 0;
  private options!: JigsawTrialOptions;
  private readonly draws = new SeededDraws(0);
  private readonly order = new PictureOrder();
  private readonly panel: Panel;
  private readonly table: Phaser.GameObjects.Container;
  private readonly cropGroup: Phaser.GameObjects.Container;
  private pictures = new Map<Crop, CropPicture>();

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    const frame = scene.add.image(207, 15, 'atlas', 'framework').setOrigin(0).setScale(0.8);
    this.cropGroup = scene.add.container();
    this.okko = scene.add.image(750, 540, 'atlas', 'ok').setVisible(false);
    this.panel = new Panel(task, {
      onRestart: () => this.restartPictureClick(),
      onNewPicture: () => this.newPictureClick(),
    });
    this.table = scene.add.container(0, 0, [frame, this.panel.group, this.cropGroup, this.okko]);
  }

  get restartButton(): Piece {
    return this.panel.restartButton;
  }

  get newPictureButton(): Piece {
    return this.panel.newPictureButton;
  }

  /** Lets the next trial repeat the picture and the slides of this one. */
  saveDraw(): void {
    this._level_seed_saved = this.draws.seed;
    this._index_img_saved = this.currentImageIndex;
  }

  /** The panel stands beside the picture, or below it on a page held upright. */
  layOut({ x: across, y: down }: View['pixels']): void {
    const page = { width: GAME_SIZE.width / across, height: GAME_SIZE.height / down };
    const { width, height, x, y, panel } = page.height > page.width ? UPRIGHT : LYING;
    const scale = Math.min(page.width / width, page.height / height, 1);
    this.table.setScale(scale * across, scale * down);
    this.table.x = GAME_SIZE.width / 2 - x * this.table.scaleX;
    this.table.y = GAME_SIZE.height / 2 - y * this.table.scaleY;
    this.panel.group.setPosition(...panel);
  }

  /** Seed and picture are drawn at once; the trial begins when the picture is there. */
  startTrial(options: JigsawTrialOptions): void {
    const { task, draws } = this;
    this.options = options;
    draws.seed = task.isTutorial()
      ? TUTORIAL_SEED
      : this._level_seed_saved || 1 + randomBelow(SEEDS);
    this.currentImageIndex = this._index_img_saved || this.order.next(draws);
    this._level_seed_saved = this._index_img_saved = 0;
    draws.counter = 0;
    this.holdInput();
    void this.load(options);
  }

  /** During the tutorial, whose first step starts them, the board makes no slides by itself. */
  planSlides(): void {
    const { resolveTime, displayTime } = this.options;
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
      parent: this.table,
    });
  }

  private async load(options: JigsawTrialOptions): Promise<void> {
    const { task, currentImageIndex } = this;
    const texture = await loadPoolPicture(task, options.poolIndex, currentImageIndex);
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
        new CropPicture(task, grid, crop, () => this.userMovesCrop(crop)),
      ]),
    );
    this.cropGroup.add([...this.pictures.values()].map(({ piece }) => piece));
    this.pictures.get(this.round.emptySlice)!.hide();
    this.panel.recommend(slidesOf(options));
    this.showMoves();
    if (!task.isTutorial()) this.planSlides();
    this.send('factory:start');
  }

  private computerMoves(): void {
    const { round, options } = this;
    this.send('factory:computer_turn');
    this.slide(slideAtRandom(round, this.draws), options.shuffleTime, () => {
      if (round.solutionRow.length < slidesOf(options)) this.computerMoves();
      else this.userTurn();
    });
  }

  private userTurn(): void {
    const { round, options, task } = this;
    this.buttonsEnable(options.showRestart && !task.isTutorial());
    for (const crop of movingPieces(round)) this.pictures.get(crop)!.canMove = true;
    if (isWhole(round)) {
      this.holdInput();
      for (const picture of this.pictures.values()) picture.join();
      this.endTrial('ok');
    }
    this.send('factory:user_turn');
  }

  private userMovesCrop(crop: Crop): void {
    this.holdInput();
    const move = moveCrop(this.round, crop);
    this.showMoves();
    if (move === 'over limit') {
      this.endTrial('ko', this.options.resolveTime);
      return;
    }
    this.slide(crop, MOVE_S, () => {
      this.send('factory:moveCrop');
      this.userTurn();
    });
  }

  private restartPictureClick(): void {
    const { round } = this;
    if (round.userRow.length > 0) {
      this.holdInput();
      for (let crop = takeBack(round, 'userRow'); crop; crop = takeBack(round, 'userRow')) {
        this.pictures.get(crop)!.slide();
      }
      this.userTurn();
    }
    this.send('factory:restart');
  }

  private newPictureClick(): void {
    const { resolveTime, shuffleTime } = this.options;
    this.holdInput();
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
    okko.setFrame(result).setVisible(true).setScale(1);
    // Wrong is said without a bounce.
    if (result === 'ok') {
      okko.setScale(0.6);
      task.trial.tween(okko, { scale: 1 }, POP_MS, { ease: back.out });
    }
    task.trial.after(delay * 1000, () => {
      okko.setVisible(false);
      const key = result === 'ok' ? 'trialRight' : 'trialWrong';
      this.dispatchEvent(new CustomEvent(GAME_EVENTS, { detail: { key } }));
      // The next trial begins in here, or the task ends.
      this.send(`trial:${result}`);
      this.send(`factory:${result}`);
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

  private send(name: string): void {
    this.dispatchEvent(new CustomEvent(name));
  }
}

function enable(button: Piece, isOn: boolean): void {
  button.setAlpha(isOn ? 1 : 0.5);
  button.input!.enabled = isOn;
}
