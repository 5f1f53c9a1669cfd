/*
 * Plays levels in which balls move for a while and the player then picks one of them by a button.
 * A level is a chain of timers: the balls stand still, they move, the buttons come, and an answer
 * or the time limit closes it. After the mark has been seen the next level starts. The length of
 * `answers` is the progress counter: it picks the level, feeds the accuracy record and ends the
 * task. The balls move from frame updates while `isMoving` is set, so the timers merely switch
 * that flag.
 */
import type { AccuracyRecord } from '#host-contract/task-reports';
import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import { type Moment, passed } from '#task-framework/classic/times';
import type { Timed } from '#task-framework/core/engine-clock';
import { Metrics } from '#task-framework/core/metrics';
import { getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { BallsBoard } from './board';
import { type Course, startCourse } from './courses';
import { LEVELS, type Level, TOTAL_ITEMS } from './items';
import { type Answer, accuracyOf, buildResults } from './results';

/**
 * The balls stand at their starting places for this long before they move.
 */
const QUESTION_MS = 1500;
const MARK_MS = 1000;

/** Balls move at different speeds. The player watches them and then picks the one that is asked for. */
export class FastAndSlowTask extends Canvas2DTask {
  override metrics = new Metrics();
  readonly answers: Answer[] = [];
  board!: Pick<BallsBoard, keyof BallsBoard>;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  level!: Level;
  courses: Course[] = [];
  /** When the answer buttons came; nothing while there are none. */
  buttonsShown?: Moment;
  private isMoving = false;
  /**
   * Set just for levels with a time limit, and kept so that an answer can call it off.
   */
  private timeOut?: Timed;

  override onStart(): void {
    // Differs from the later records in its total: 0 here, 100 after an answer.
    this.connections.initAccuracyFunction({ ...this.record, accuracyTotal: 0 });
  }

  override onCreate(): void {
    const { connections, languageBundle: texts } = this;
    this.board = this.createBoard();
    connections.loadingFinishedFunction();
    const explanation = {
      title: getText(texts, 'ARE_YOU_READY'),
      text: getText(texts, 'TASK_EXPLANATION'),
      confirmButtonText: getText(texts, 'TEXT_NEXT'),
    };
    // The first level starts in the callback, so no level timer runs while the explanation is
    // open.
    connections.alertFunction(explanation, () => {
      this.startUpSounds();
      this.nextLevel();
      this.scene.scene.setVisible(true);
    });
  }

  override onUpdate(_time: number, deltaMs: number): void {
    if (!this.isMoving) return;
    for (const course of this.courses) course.move(deltaMs);
    this.board.placeBalls(this.courses);
  }

  /** `ball` is its place in the item, counted from 1, `timeStamp` that of the input event. */
  onPressButton(ball: number, timeStamp: number): void {
    const press = this.press(timeStamp);
    const { buttonsShown } = this;
    // `buttonsShown` is empty before the buttons come and again after an answer, so early and
    // second presses drop out here. A press stamped before the buttons were seen drops out too.
    // The wall clock decides the order, the running clock gives the answer time.
    if (!press || !buttonsShown || press.wall < buttonsShown.wall) return;
    this.answer(ball, passed(buttonsShown.running, press.running));
  }

  /** Trial runs put one without pictures in its place. */
  protected createBoard(): typeof this.board {
    return new BallsBoard(this.scene, this.languageBundle, (ball, timeStamp) =>
      this.onPressButton(ball, timeStamp),
    );
  }

  private nextLevel(): void {
    // Must come before LEVELS is read, as the number of answers is also the index of the next
    // level.
    if (this.answers.length === TOTAL_ITEMS) return this.finish();
    const { board, engineClock } = this;
    const level = (this.level = LEVELS[this.answers.length]);
    this.courses = level.balls.map(startCourse);
    board.showLevel(level);
    board.placeBalls(this.courses);
    engineClock.after(QUESTION_MS, () => {
      this.isMoving = true;
      // Counts from the start of the movement, so the buttons are called QUESTION_MS +
      // `timerAnswerNow` after the level was drawn.
      engineClock.after(level.timerAnswerNow, () => this.callForAnswer(level));
    });
  }

  private callForAnswer({ pauseOnAnswerNow, timerAnswerNow, timerMaxTimer }: Level): void {
    const { board, times } = this;
    // Without the pause the balls go on moving until the answer.
    if (pauseOnAnswerNow) this.isMoving = false;
    board.showButtons();
    times.whenShown((shown) => {
      this.buttonsShown = shown;
      if (timerMaxTimer === undefined) return;
      // Both times count from the start of the movement, so the difference is what is left: with
      // 4000 and 10000, the player has 6000 ms from the moment the buttons are seen.
      this.timeOut = times.running.after(timerMaxTimer - timerAnswerNow, () => this.answer());
    });
  }

  /** Without a ball the time was up. */
  private answer(ball?: number, time?: number): void {
    const { answers, board, connections, level, times } = this;
    // Shuts out further presses, and the timer is removed below, so that one level can't give two
    // answers and skip the next.
    this.buttonsShown = undefined;
    this.isMoving = false;
    times.running.remove(this.timeOut);
    const isCorrect = ball === level.correct;
    answers.push({ isCorrect, time });
    board.markAnswer(level.correct, ball);
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    // Has to follow the push, because the record is worked out from the answers: after the first
    // one, `items` is TOTAL_ITEMS - 1.
    connections.accuracyFunction(this.record);
    times.running.after(MARK_MS, () => this.nextLevel());
  }

  private finish(): void {
    this.scene.input.enabled = false;
    this.connections.finishFunction(buildResults(this.answers));
    this.end();
  }

  /**
   * Worked out anew at each reading. Without answers the accuracy is set to 0 instead of being
   * derived from an empty list.
   */
  private get record(): AccuracyRecord {
    const { answers } = this;
    return {
      title: 'ACCURACY',
      accuracyTotal: 100,
      accuracy: answers.length > 0 ? accuracyOf(answers) : 0,
      learning: false,
      subtitle: 'ITEMS',
      itemsType: 'COUNTDOWN',
      itemsStart: TOTAL_ITEMS,
      items: TOTAL_ITEMS - answers.length,
    };
  }
}
