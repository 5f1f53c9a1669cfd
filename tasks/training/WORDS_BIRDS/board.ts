import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { getText } from '#task-framework/core/texts';
import { isUpright } from '#task-framework/game/phaser/fit';
import { dropOtherPictures } from '#task-framework/game/pictures';
import { showPoints } from '#task-framework/game/show-points';
import { EssentialBoardGraphics, FLIGHT_MS, KidsBoardGraphics } from './board-graphics';
import type { Game } from './game';
import { InfoPanel } from './info-panel';
import { uprightPlaces } from './layout';
import { type Arrow, type Board, isSolved, newBoard } from './rules';
import {
  POOL,
  type WordMap,
  drawWord,
  parseWordMap,
  pictureOf,
  tutorialWord,
  wordOf,
} from './word-pool';

const START_MS = 750;
/** So many words may lack their picture; the next one is played without. */
const MOST_LOST_PICTURES = 5;
/** The strip ends here from the middle of the panel, in shares of the panel's width. */
const STRIP_END = 0.39;

interface BirdsEvents {
  /** The birds sit. */
  'factory:start': void;
  'factory:resize': void;
  /** The tutorial's word is over. */
  'factory:trial': void;
  /** The picture has come, too: the player's turn. */
  'trial:ready': void;
  'trial:ok': void;
  'trial:ko': void;
  [GAME_EVENTS]: { key: 'movement' | 'levelOK' | 'levelKO' };
}

export interface BirdsTrial {
  /** Percentages of the types, as in "70:20:10". */
  birds: string;
  /** Letters of the word. */
  columns: number;
}

/** Runs the trials: a word and its picture, a board of birds, the player's moves, and the end. */
export class Factory extends Emitter<BirdsEvents> {
  readonly panel: InfoPanel;
  private board?: Board;
  private readonly graphics: KidsBoardGraphics | EssentialBoardGraphics;
  private readonly container: Phaser.GameObjects.Container;
  private readonly words: WordMap;
  /** The words that have been played. */
  private readonly shown = new Set<string>();
  private readonly alphabet: readonly string[];

  constructor(private readonly task: Game) {
    super();
    const { scene, languageBundle, skin } = task;
    this.words = parseWordMap(getText(languageBundle, 'WORDS'));
    this.alphabet = getText(languageBundle, 'ALPHABET_LETTERS').split(',');
    // Another word takes the place of one whose picture fails, so there is no need to try for long.
    scene.load.maxRetries = 2;
    const Graphics = skin === 'kids' ? KidsBoardGraphics : EssentialBoardGraphics;
    this.graphics = new Graphics(task, {
      onArrowPressed: (arrow) => this.onArrowPressed(arrow),
      onBirdHide: () => task.soundBirdWing.play(),
      onBirdMove: () => task.soundBirdJump.play(),
      onBirdMoved: () => this.check(),
    });
    this.panel = new InfoPanel(task, this.graphics.look, () => this.onSkip());
    const [strip, ...others] = this.graphics.parts;
    this.container = scene.add.container(0, 0, [strip, this.panel.group, ...others]);
  }

  /** Letters of the present word. */
  get columns(): number | undefined {
    return this.board?.word.length;
  }

  startTrial(trial: BirdsTrial, lostPictures = 0): void {
    const { task, graphics, panel, words, shown } = this;
    // A word that lost its picture leaves birds in the air.
    task.trial.removeAll();
    task.scene.input.enabled = false;
    task.soundBirdFlying.play();
    const entry = task.isTutorial()
      ? tutorialWord(words, shown)
      : drawWord(words, trial.columns, shown);
    const letters = [...wordOf(entry)];
    if (task.isR2L) letters.reverse();
    const board = (this.board = newBoard(letters.join(''), trial.birds, this.alphabet));
    // Lays out the new board.
    task.stage!.refit();
    graphics.start(board);
    panel.start();
    task.trial.after(START_MS, () => this.emit('factory:start'));

    const picture = pictureOf(entry);
    let isHalfReady = false;
    const onReady = () => {
      if (isHalfReady) this.loadImage(picture);
      isHalfReady = true;
    };
    task.trial.after(FLIGHT_MS, onReady);
    void this.load(picture).then((hasCome) => {
      // The picture may come so late that its trial is over.
      if (board !== this.board || task.destroyed) return;
      if (hasCome || lostPictures === MOST_LOST_PICTURES) task.trial.after(0, onReady);
      else this.startTrial(trial, lostPictures + 1);
    });
  }

  /** Ends the trial, whatever the birds are doing. */
  finish(result: 'trial:ok' | 'trial:ko'): void {
    const { task, graphics, panel } = this;
    const isOk = result === 'trial:ok';
    task.scene.input.enabled = false;
    task.trial.removeAll();
    (isOk ? task.soundCorrect : task.soundFail).play();
    this.emit(GAME_EVENTS, { key: isOk ? 'levelOK' : 'levelKO' });
    panel.showFrame(isOk ? 'good' : 'wrong');
    graphics.finish(
      isOk,
      () => task.soundBirdFlying.play(),
      () => {
        panel.image.setVisible(false);
        this.emit(result);
      },
    );
  }

  /** What the word has brought, in the place of its picture. */
  showGain(points: number): void {
    const { container, panel, task } = this;
    const { x, y } = panel.middleOfImage;
    showPoints(task, points, container.x + x, y);
  }

  layOut(): void {
    const { graphics, panel, columns } = this;
    if (columns === undefined) return;
    const { world } = this.task.game!;
    if (isUpright(world)) {
      const places = uprightPlaces(world, columns);
      panel.lieAt(places.panel, places.panelScale);
      graphics.layOut(places.board, columns, world.width);
    } else {
      const places = graphics.look.places[columns];
      const y = world.height / 2;
      panel.standAt({ x: places.panel * world.width, y });
      const stripEnd = panel.group.x - STRIP_END * panel.width;
      graphics.layOut({ x: places.board * world.width, y }, columns, stripEnd);
    }
    this.emit('factory:resize');
  }

  /** `right` is what the host keeps free there. */
  updatePlayingAreaBox({ right }: { right: number }): void {
    this.container.x = -right;
  }

  private async load(picture: string): Promise<boolean> {
    try {
      await this.task.loadPicture(picture);
      return true;
    } catch (error) {
      if (!this.task.destroyed) this.task.log((error as Error).message, 'error');
      return false;
    }
  }

  /** The birds sit, and the picture has come: the player's turn. */
  private loadImage(picture: string): void {
    const { task, graphics, panel } = this;
    if (task.scene.textures.exists(picture)) panel.showImage(picture);
    dropOtherPictures(task.scene, POOL, [picture]);
    task.soundWordChange.play();
    task.scene.input.enabled = true;
    graphics.wake();
    this.emit('trial:ready');
  }

  /** Answers whether the birds follow. */
  private onArrowPressed(arrow: Arrow): boolean {
    const { task, graphics } = this;
    if (graphics.isMoving) return false;
    task.soundBirdJump.play();
    graphics.shift(
      arrow,
      () => this.emit(GAME_EVENTS, { key: 'movement' }),
      () => this.check(),
    );
    return true;
  }

  private check(): void {
    if (isSolved(this.board!)) this.finish('trial:ok');
  }

  private onSkip(): void {
    if (!this.task.isTutorial()) this.finish('trial:ko');
  }
}
