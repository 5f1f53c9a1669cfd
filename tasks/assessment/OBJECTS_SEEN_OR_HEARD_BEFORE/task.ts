/*
 * Runs through a row of objects, some of them spoken, and has the player say whether each was seen
 * before, heard before or neither. An item goes from `nextLevel` through `present` and
 * `enableUserInterface` to `judge`, which moves on or, after a wrong practice answer, has the same
 * item presented again. `currentLevel` picks the item, and `buttonsShown` is set only while an
 * answer is waited for, which keeps out early and repeated presses. Items judged after the
 * practice go into `responses`, from which the accuracy and the final results are built.
 */
import type { AccuracyRecord } from '#host-contract/task-reports';
import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import { speak, wordSounds } from '#task-framework/classic/spoken-words';
import { type Moment, passed } from '#task-framework/classic/times';
import type { Timed } from '#task-framework/core/engine-clock';
import type { InitValues } from '#task-framework/core/entry';
import { Metrics } from '#task-framework/core/metrics';
import { getReplacedText, getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { ObjectsBoard } from './board';
import {
  AUDIOS,
  type Answer,
  LEVEL_SETTINGS,
  PRACTICE_ITEMS,
  TOTAL_LEVELS,
  getCorrectAnswer,
} from './items';
import { type Response, TIMEOUT, accuracyOf, buildResults } from './results';

/** A picture can be seen for so long before the player may answer. */
const TIME_TO_SHOW_BUTTONS = 1500;
const TIME_BEFORE_SHOW_NEXT_QUESTION = 1000;

/** Why another answer would have been right. */
const CORRECTIONS: Record<Answer, string> = {
  SEEN: 'SHOULD_PRESS_PRESENTED_AS_PICTURE',
  HEARD: 'SHOULD_PRESS_PRESENTED_AS_SPOKEN_WORD',
  NOT_SEEN_OR_HEARD: 'SHOULD_PRESS_NOT_PRESENTED_BEFORE',
};

/** The player says of each object whether it was seen before, heard before, or neither. */
export class ObjectsTask extends Canvas2DTask {
  override metrics = new Metrics();
  /** To the measured items. */
  readonly responses: Response[] = [];
  /**
   * `keyof` covers public members only, so a board from an override of `createBoard` needs none of
   * the private ones.
   */
  board!: Pick<ObjectsBoard, keyof ObjectsBoard>;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  /**
   * Stands before the first item, as `nextLevel` counts up before it reads: -1 becomes 0.
   */
  currentLevel = -1;
  /** When the answer buttons came; nothing while no answer is waited for. */
  buttonsShown?: Moment;
  private timeout?: Timed;

  constructor(...values: InitValues) {
    const { 1: texts, 6: actions } = values;
    const words = wordSounds(AUDIOS, texts['languageKey']);
    // Has to come before `super`, which is given the same `actions` object, now with the word
    // sounds in its list.
    actions.taskAssets = [...(actions.taskAssets ?? []), ...words];
    super(...values);
  }

  override onStart(): void {
    this.connections.initAccuracyFunction({ ...this.recordAfter(0), accuracyTotal: 0 });
  }

  override onCreate(): void {
    this.board = this.createBoard();
    this.scene.scene.setVisible(true);
    this.connections.loadingFinishedFunction();
    this.pauseGame();
    this.showAlert('ARE_YOU_READY', 'TASK_EXPLANATION', () => {
      this.resumeGame();
      this.startUpSounds();
      this.nextLevel();
    });
  }

  /** `timeStamp` is that of the input event. */
  onPressButton(answer: Answer, timeStamp: number): void {
    const press = this.press(timeStamp);
    const { buttonsShown } = this;
    // `wall` settles whether the press came after the buttons; the answer time itself is taken
    // from `running`.
    if (!press || !buttonsShown || press.wall < buttonsShown.wall) return;
    this.judge(passed(buttonsShown.running, press.running), answer);
  }

  /** Trial runs put one without pictures in its place. */
  protected createBoard(): typeof this.board {
    return new ObjectsBoard(this.scene, this.languageBundle, (answer, timeStamp) =>
      this.onPressButton(answer, timeStamp),
    );
  }

  private nextLevel(): void {
    this.currentLevel++;
    if (this.currentLevel < TOTAL_LEVELS) this.present();
    else this.finished();
  }

  private present(): void {
    const target = LEVEL_SETTINGS[this.currentLevel];
    const onEnd = () => this.enableUserInterface();
    this.board.showQuestion(target);
    if (target.spoken) speak(this, target.name, onEnd);
    else this.times.running.after(TIME_TO_SHOW_BUTTONS, onEnd);
  }

  private enableUserInterface(): void {
    const { board, times } = this;
    board.showButtons();
    // The answer time and the timeout both start in this callback, not with the call of
    // `showButtons`. A press until then finds `buttonsShown` unset and is dropped.
    times.whenShown((shown) => {
      this.buttonsShown = shown;
      this.timeout = times.running.after(TIMEOUT, () => this.judge(TIMEOUT));
    });
  }

  /** Without an answer the time is over. */
  private judge(time: number, answer?: Answer): void {
    const { board, connections, currentLevel, responses, times } = this;
    // Cleared together with the timer, so neither a second press nor a late timeout can judge the
    // item again.
    this.buttonsShown = undefined;
    times.running.remove(this.timeout);

    const type = getCorrectAnswer(LEVEL_SETTINGS, currentLevel);
    const correct = answer === type;
    board.markAnswer(type, answer);
    (correct ? this.soundCorrect : this.soundFail)?.play();

    if (currentLevel >= PRACTICE_ITEMS) {
      responses.push({ time, audio: LEVEL_SETTINGS[currentLevel].spoken, type, correct });
    } else if (!correct) {
      // Practice goes on only after a right answer: `currentLevel` stays, no record is sent, and
      // closing the message presents the item again. When the time ran out, general help takes the
      // place of a correction.
      const help = answer ? CORRECTIONS[type] : 'TASK_HELP';
      return this.showAlert('INFO', help, () => this.present());
    }
    connections.accuracyFunction(this.recordAfter(currentLevel + 1));
    times.running.after(TIME_BEFORE_SHOW_NEXT_QUESTION, () => this.nextLevel());
  }

  private showAlert(title: string, text: string, onClose: () => void): void {
    const { connections, languageBundle: texts } = this;
    const alert = {
      title: getText(texts, title),
      text: getText(texts, text),
      confirmButtonText: getText(texts, 'TEXT_NEXT'),
    };
    connections.alertFunction(alert, onClose);
  }

  /**
   * During practice the accuracy is held at 0 and `itemsStart` equals `items`; afterwards the
   * start is the full number. With, say, 4 practice items among 20, one answer gives 19 of 19 and
   * five answers give 15 of 20.
   */
  private recordAfter(answered: number): AccuracyRecord {
    const practiceLeft = PRACTICE_ITEMS - answered;
    const learning = practiceLeft > 0;
    const items = TOTAL_LEVELS - answered;
    return {
      title: 'ACCURACY',
      accuracyTotal: 100,
      accuracy: learning ? 0 : accuracyOf(this.responses),
      learning,
      learningMessage: getReplacedText(this.languageBundle, 'ITEMS_LEFT_BEFORE_MEASURING', [
        ['%lu', practiceLeft],
      ]),
      subtitle: 'ITEMS',
      itemsType: 'COUNTDOWN',
      itemsStart: learning ? items : TOTAL_LEVELS,
      items,
    };
  }

  private finished(): void {
    this.connections.finishFunction(buildResults(this.responses));
    this.end();
  }
}
