import { Emitter } from '#task-framework/core/emitter';
import { findText, getText } from '#task-framework/core/texts';
import { dropOtherPictures } from '#task-framework/game/pictures';
import { WordQuestBoard } from './board';
import { Button } from './button';
import { Column } from './column';
import type { Game } from './game';
import { generateGrid, getDirections } from './grid';
import { COLUMN, type Point, SOUP } from './layout';
import { Loader } from './loader';
import { FOLDER, loadPictures, pictureOf } from './pictures';
import { SHOW_MODE_ALL, TOTAL_WORDS, newRound } from './rules';
import { swipeOf } from './swipe';
import { type WordsPool, readWordsPool } from './word-pool';

const HINT_Y = 885;
const SKIP_Y = 1010;
/** Swipes turn the pictures from here upwards. */
const SWIPE_END = 805;

interface WordQuestTrial {
  /** What each word brings. */
  levelId: number;
  /** Letters on each side. */
  matrixSize: number;
  /** The list of words, from 0. */
  wordsIndex: number;
  showMode: number;
  directionsKey: number;
}

/** What all trials share: the scene around the letters, the words and the player's finger. */
export class Factory extends Emitter {
  board?: WordQuestBoard;
  readonly column: Column;
  private readonly wordsPool: WordsPool;
  private readonly buttons: readonly Button[];
  private readonly loader: Loader;
  private readonly blocks = new Set<object>();
  private finger?: Phaser.Input.Pointer;
  /** Where the finger was at the last step. */
  private fingerPlace!: Point;
  private hasSwiped!: boolean;

  constructor(private readonly task: Game) {
    super();
    const { scene, languageBundle } = task;
    this.wordsPool = readWordsPool((key) => findText(languageBundle, key));
    this.column = new Column(task, (step) => this.board?.turnPictures(step));
    const labelOf = (key: string) => this.wordTranslate(getText(languageBundle, key));
    this.buttons = [
      new Button(task, HINT_Y, labelOf('TEXT_HINT'), () => this.board?.showHint()),
      new Button(task, SKIP_Y, labelOf('TEXT_SKIP'), () => this.board?.skipWord()),
    ];
    this.column.group.add(this.buttons.map(({ group }) => group));
    // Over the column, whose pictures come from behind it on a page held upright.
    scene.add
      .image(SOUP.x, SOUP.y, 'atlas', 'soup_holder')
      .setOrigin(0)
      .setDisplaySize(SOUP.side, SOUP.side);
    this.loader = new Loader(task);
    scene.input.on('pointerdown', (pointer: Phaser.Input.Pointer) => this.onPointerDown(pointer));
  }

  startTrial({ levelId, matrixSize, wordsIndex, showMode, directionsKey }: WordQuestTrial): void {
    const { task, column } = this;
    const isTutorial = task.isTutorial();
    this.board?.destroy();
    this.finger = undefined;
    this.block();
    const grid = generateGrid({
      length: matrixSize,
      pool: this.wordsPool[wordsIndex],
      totalWords: isTutorial ? 1 : TOTAL_WORDS,
      directions: getDirections(directionsKey),
      alphabet: getText(task.languageBundle, 'LETTERS').split(','),
      toUpperCase: (text) => this.wordTranslate(text),
    });
    const board = (this.board = new WordQuestBoard(task, this, newRound(grid, showMode), levelId));
    column.hasArrows = showMode === SHOW_MODE_ALL;
    for (const button of this.buttons) button.isOn = !isTutorial;

    this.loader.show(true);
    void loadPictures(task, grid.words).then(() => {
      // Another trial may have begun meanwhile, or the task have ended.
      if (board !== this.board || task.destroyed) return;
      board.start();
      column.carousel.start(board.round);
      const kept = grid.words.map(({ key }) => pictureOf(key));
      dropOtherPictures(task.scene, FOLDER, kept);
      this.loader.show(false);
      this.blocks.clear();
      this.send('factory:start');
      task.connections.sync();
    });
  }

  /** The page has another shape. A drag ends, since other letters lie under the finger now. */
  moveColumn({ x, y }: Point): void {
    this.column.group.setPosition(x, y);
    this.board?.lift();
    this.finger = undefined;
  }

  /** One step of play. */
  updateTrial(): void {
    const { finger } = this;
    if (finger) this.followFinger(finger);
  }

  /** While anything blocks it, the game takes no input. */
  get uiBlocked(): boolean {
    return this.blocks.size > 0;
  }

  /** Answers what lifts this one block. The start of a trial lifts all. */
  block(): () => void {
    const block = {};
    this.blocks.add(block);
    return () => this.blocks.delete(block);
  }

  send(name: string, detail?: object): void {
    this.dispatchEvent(new CustomEvent(name, { detail }));
  }

  /** Upper case as the player's language has it: Turkish has an i with a dot. */
  private wordTranslate(text: string): string {
    const isTurkish = this.task.languageBundle['languageKey'] === 'tr_TR';
    return isTurkish ? text.toLocaleUpperCase('tr') : text.toUpperCase();
  }

  /** Letters follow one finger at a time. */
  private onPointerDown(pointer: Phaser.Input.Pointer): void {
    if (this.finger?.isDown) return;
    this.board?.lift();
    this.finger = pointer;
    this.fingerPlace = this.placeOf(pointer);
    this.hasSwiped = false;
    this.board?.press(this.fingerPlace);
  }

  private followFinger(finger: Phaser.Input.Pointer): void {
    const { x, y, downX, downY, isDown } = finger;
    const place = this.placeOf(finger);
    this.board?.drag(this.fingerPlace, place);
    this.fingerPlace = place;
    if (!isDown) {
      this.board?.lift();
      this.finger = undefined;
    }
    const swipe = this.hasSwiped ? undefined : swipeOf(x - downX, y - downY);
    if (!swipe) return;
    this.hasSwiped = true;
    const isOnPictures = this.isOnPictures(this.placeOf({ x: downX, y: downY }));
    if (isOnPictures && swipe !== 'aside' && this.column.hasArrows) {
      this.board?.turnPictures(swipe === 'up' ? 1 : -1);
    }
  }

  private isOnPictures({ x, y }: Point): boolean {
    const { group } = this.column;
    const across = x - group.x - COLUMN.x;
    const down = y - group.y;
    return across > 0 && across < COLUMN.width && down > 0 && down < SWIPE_END;
  }

  /** Where a point of the canvas lies in the game. */
  private placeOf({ x, y }: Point): Point {
    const { scrollX, scrollY } = this.task.getCamera()!;
    return { x: x + scrollX, y: y + scrollY };
  }
}
