import { Emitter } from '#task-framework/core/emitter';
import type { Point } from '#task-framework/core/screen-points';
import { findText, getText } from '#task-framework/core/texts';
import { isUpright, placeParts } from '#task-framework/game/phaser/fit';
import { dropOtherPictures } from '#task-framework/game/pictures';
import { showPoints } from '#task-framework/game/show-points';
import { Button } from './button';
import { Column } from './column';
import type { Game } from './game';
import { type LetterTile, generateGrid, getDirections } from './grid';
import { BESIDE_PICTURES, COLUMN, SOUP, UPRIGHT } from './layout';
import { Loader } from './loader';
import { FOLDER, loadPictures, pictureOf } from './pictures';
import { SHOW_MODE_ALL, TOTAL_WORDS, newRound } from './rules';
import { Soup } from './soup';
import { swipeOf } from './swipe';
import { type WordsPool, readWordsPool } from './word-pool';

const HINT_Y = 872;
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

/** Those of the factory lead the tutorial, those of the trial cost points. */
interface QuestEvents {
  'factory:start': void;
  'factory:hint': void;
  'factory:word': { isCorrect: boolean };
  /** The trial leads down from the first sublevel of a level, or up from its last one. */
  'factory:sublevel0': void;
  'factory:sublevel6': void;
  'trial:letter': { isCorrect: boolean; place: Point };
  'trial:help': { place: Point };
}

/** A finger on the page, or the mouse. */
export interface Finger {
  /** Where it was on the table at the last step. */
  place: Point;
  /** The letter under it. */
  tile?: LetterTile;
  hasSwiped: boolean;
}

/** What all trials share: the scene around the letters, the words and the player's fingers. */
export class Factory extends Emitter<QuestEvents> {
  soup?: Soup;
  readonly column: Column;
  /** The letters, and what shows over them. */
  readonly table: Phaser.GameObjects.Container;
  private readonly wordsPool: WordsPool;
  private readonly buttons: readonly Button[];
  private readonly buttonGroup: Phaser.GameObjects.Container;
  private readonly loader: Loader;
  private readonly blocks = new Set<object>();
  private readonly fingers = new Map<Phaser.Input.Pointer, Finger>();

  constructor(private readonly task: Game) {
    super();
    const { scene, languageBundle } = task;
    this.wordsPool = readWordsPool((key) => findText(languageBundle, key));
    this.column = new Column(task, (step) => this.soup?.turnPictures(step));
    const labelOf = (key: string) => this.wordTranslate(getText(languageBundle, key));
    this.buttons = [
      new Button(task, HINT_Y, labelOf('TEXT_HINT'), () => this.soup?.showHint()),
      new Button(task, SKIP_Y, labelOf('TEXT_SKIP'), () => this.soup?.skipWord()),
    ];
    const buttonGroups = this.buttons.map(({ group }) => group);
    this.buttonGroup = scene.add.container(0, 0, buttonGroups);
    this.column.group.add(this.buttonGroup);
    // Over the column, whose pictures come from behind it on a page held upright.
    this.table = scene.add.container();
    this.loader = new Loader(task);
    scene.input.on('pointerdown', (pointer: Phaser.Input.Pointer) => this.onPointerDown(pointer));
  }

  startTrial({ levelId, matrixSize, wordsIndex, showMode, directionsKey }: WordQuestTrial): void {
    const { task, column } = this;
    const isTutorial = task.isTutorial();
    this.soup?.destroy();
    this.fingers.clear();
    this.block();
    const grid = generateGrid({
      length: matrixSize,
      pool: this.wordsPool[wordsIndex],
      totalWords: isTutorial ? 1 : TOTAL_WORDS,
      directions: getDirections(directionsKey),
      alphabet: getText(task.languageBundle, 'LETTERS').split(','),
      toUpperCase: (text) => this.wordTranslate(text),
    });
    const soup = (this.soup = new Soup(task, this, newRound(grid, showMode), levelId));
    column.hasArrows = showMode === SHOW_MODE_ALL;
    for (const button of this.buttons) button.isOn = !isTutorial;

    this.loader.show(true);
    void loadPictures(task, grid.words).then(() => {
      // Another trial may have begun meanwhile, or the task have ended.
      if (soup !== this.soup || task.destroyed) return;
      soup.start();
      column.carousel.start(soup.round);
      const kept = grid.words.map(({ key }) => pictureOf(key));
      dropOtherPictures(task.scene, FOLDER, kept);
      this.loader.show(false);
      this.blocks.clear();
      this.emit('factory:start');
      task.connections.sync();
    });
  }

  /** Both parts show as they were designed, but on a page held upright. */
  layOut(): void {
    const { table, column, buttonGroup } = this;
    const { world } = this.task.game!;
    if (isUpright(world)) {
      const { board, panel } = placeParts(world, UPRIGHT);
      table.setPosition(board.x + (board.width - SOUP.side) / 2 - SOUP.x, board.y);
      column.group.setPosition(panel.x - COLUMN.x, panel.y - COLUMN.y);
      buttonGroup.setPosition(BESIDE_PICTURES.x, BESIDE_PICTURES.y);
    } else {
      for (const part of [table, column.group, buttonGroup]) part.setPosition(0);
    }
    this.soup?.onMoved();
    // Other letters lie under them now.
    for (const pointer of this.fingers.keys()) this.lift(pointer);
  }

  /** One step of play. */
  updateTrial(): void {
    for (const [pointer, finger] of this.fingers) this.follow(pointer, finger);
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

  showPoints(points: number, { x, y }: Point): void {
    showPoints(this.task, points, x, y, { parent: this.table });
  }

  /** Upper case as the player's language has it: Turkish has an i with a dot. */
  private wordTranslate(text: string): string {
    const isTurkish = this.task.languageBundle['languageKey'] === 'tr_TR';
    return isTurkish ? text.toLocaleUpperCase('tr') : text.toUpperCase();
  }

  /** Each finger chooses letters by itself: another one may rest on the page. */
  private onPointerDown(pointer: Phaser.Input.Pointer): void {
    // The engine may use it for a new finger before a step has seen the last one leave.
    this.lift(pointer);
    const finger = { place: this.placeOf(pointer), hasSwiped: false };
    this.fingers.set(pointer, finger);
    this.soup?.press(finger);
  }

  private follow(pointer: Phaser.Input.Pointer, finger: Finger): void {
    const { x, y, downX, downY, isDown } = pointer;
    this.soup?.drag(finger, this.placeOf(pointer));
    if (!isDown) this.lift(pointer);
    const swipe = finger.hasSwiped ? undefined : swipeOf(x - downX, y - downY);
    if (!swipe) return;
    finger.hasSwiped = true;
    const isOnPictures = this.isOnPictures({ x: downX, y: downY });
    if (isOnPictures && swipe !== 'aside' && this.column.hasArrows) {
      this.soup?.turnPictures(swipe === 'up' ? 1 : -1);
    }
  }

  private lift(pointer: Phaser.Input.Pointer): void {
    const finger = this.fingers.get(pointer);
    if (finger) this.soup?.lift(finger);
    this.fingers.delete(pointer);
  }

  private isOnPictures(point: Point): boolean {
    const { x, y: down } = this.column.group.pointToContainer(point);
    const across = x - COLUMN.x;
    return across > 0 && across < COLUMN.width && down > 0 && down < SWIPE_END;
  }

  /** Where a point of the canvas lies on the table. */
  private placeOf(point: Point): Point {
    return this.table.pointToContainer(point);
  }
}
