import type { Point } from '#task-framework/core/screen-points';
import type { Factory, Finger } from './board';
import type { Game } from './game';
import type { Cell, LetterTile } from './grid';
import { middleOf } from './layout';
import { LetterGrid } from './letter-grid';
import {
  type Round,
  completeWord,
  currentWord,
  isOver,
  isRight,
  neighbourOf,
  pressLetter,
  selectWord,
  showHint,
  skipWord,
} from './rules';

/** How long the input rests after a wrong letter. */
const WRONG_LETTER_MS = 400;
const FADE_DELAY_MS = 400;
const TIMEOUT_TO_NEXT_WORD = 1000;

/** One trial: asks the rules, and shows what they answer. */
export class Soup {
  private readonly letters: LetterGrid;
  private isShowingWord = false;

  constructor(
    private readonly task: Game,
    private readonly factory: Factory,
    readonly round: Round,
    /** What each word brings. */
    private readonly points: number,
  ) {
    this.letters = new LetterGrid(task, round.grid);
    factory.table.add(this.letters.group);
  }

  destroy(): void {
    this.letters.destroy();
  }

  start(): void {
    this.letters.appear();
  }

  /** The page has another shape. */
  onMoved(): void {
    this.letters.onMoved();
  }

  press(finger: Finger): void {
    this.moveTo(finger, this.letters.getTileAtPosition(finger.place));
  }

  /** Called in every step, also for a finger that rests. */
  drag(finger: Finger, to: Point): void {
    for (const tile of this.letters.getTilesBetween(finger.place, to)) this.moveTo(finger, tile);
    finger.place = to;
    if (!this.letters.getTileAtPosition(to)) this.lift(finger);
    const { tile } = finger;
    // Whoever came while the input rested has waited for it. A wrong letter may just be where the last drag ended.
    if (tile && isRight(this.round, tile)) this.hoverTile(tile);
  }

  lift(finger: Finger): void {
    this.moveTo(finger, undefined);
  }

  /** Shows the tutorial's word. */
  showTutorialHint(): void {
    this.letters.paint(currentWord(this.round).cells, 'completed');
  }

  turnPictures(step: 1 | -1): void {
    // Another finger may still hold the last letter of a word: that one comes first.
    this.completeWords();
    if (!this.factory.uiBlocked) this.turnToNext(step);
  }

  showHint(): void {
    const { task, factory, round, letters } = this;
    if (factory.uiBlocked) return;
    factory.emit('factory:hint');
    const square = showHint(round);
    if (!square) return;
    letters.showHintSquare(square);
    task.soundFail.play();
    // Not at the letter itself: that would give it away.
    const middle = { row: square.row + 1, column: square.column + 1 };
    factory.emit('trial:help', { place: this.placeOf(middle) });
  }

  skipWord(): void {
    const { factory, round, letters } = this;
    if (factory.uiBlocked) return;
    const { cells } = currentWord(round);
    skipWord(round);
    letters.paint(cells, 'selected');
    factory.emit('trial:help', { place: this.middleOf(cells) });
    this.finishWord(false);
  }

  private moveTo(finger: Finger, tile?: LetterTile): void {
    const { tile: left } = finger;
    if (tile === left) return;
    finger.tile = tile;
    const wasWrong = left && !this.round.selected.has(left);
    // Whoever slips off a wrong letter pays for one, not for two.
    if (wasWrong) this.releaseTile(left);
    if (tile) this.hoverTile(tile);
    // A drag has completed its word when it touches the last letter.
    if (left && !wasWrong) this.releaseTile(left);
  }

  private hoverTile(tile: LetterTile): void {
    const { task, factory, round, letters } = this;
    if (factory.uiBlocked || letters.hasBubble(tile)) return;
    const press = pressLetter(round, tile);
    if (press === 'ignored') return;
    const isCorrect = press === 'right';
    letters.showBubble(tile, isCorrect);
    if (isCorrect) letters.paint([tile], 'selected');
    else task.soundFail.play();
    factory.emit('trial:letter', { isCorrect, place: this.placeOf(tile) });
  }

  private releaseTile(tile: LetterTile): void {
    const { task, factory, round, letters } = this;
    if (!letters.hideBubble(tile)) return;
    if (round.selected.has(tile)) this.completeWords();
    else task.trial.after(WRONG_LETTER_MS, factory.block());
  }

  /** One word after the other: a letter at a crossing may be the last of two. */
  private completeWords(): void {
    if (!this.isShowingWord && completeWord(this.round)) this.finishWord(true);
  }

  private finishWord(isCorrect: boolean): void {
    const { task, factory, round, letters, points } = this;
    const { carousel } = factory.column;
    const { cells } = currentWord(round);
    const unblock = factory.block();
    this.isShowingWord = true;
    letters.showHintSquare();

    const goOn = () => {
      unblock();
      this.isShowingWord = false;
      this.completeWords();
      // It may bring another board.
      factory.emit('factory:word', { isCorrect });
    };
    carousel.turnToCurrent(() => {
      (isCorrect ? task.soundCorrect : task.soundFail).play();
      carousel.showTick(isCorrect);
      if (isCorrect && !task.isTutorial()) factory.showPoints(points, this.middleOf(cells));
      task.trial.after(FADE_DELAY_MS, () => letters.fadeToCompleted(cells));
      task.trial.after(TIMEOUT_TO_NEXT_WORD, () => {
        if (isOver(round)) goOn();
        else this.turnToNext(1, goOn);
      });
    });
  }

  private turnToNext(step: 1 | -1, onEnd?: () => void): void {
    const { factory, round, letters } = this;
    const unblock = factory.block();
    selectWord(round, neighbourOf(round, round.current, step));
    letters.showHintSquare();
    factory.column.carousel.turn(step, () => {
      unblock();
      onEnd?.();
    });
  }

  private placeOf(cell: Cell): Point {
    return middleOf(this.round.grid.length, cell);
  }

  private middleOf(cells: readonly LetterTile[]): Point {
    const [first, last] = [cells[0], cells[cells.length - 1]].map((cell) => this.placeOf(cell));
    return { x: (first.x + last.x) / 2, y: (first.y + last.y) / 2 };
  }
}
