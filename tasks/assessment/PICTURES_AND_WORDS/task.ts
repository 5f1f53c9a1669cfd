/*
 * Runs a memory test in two parts, the first asking in writing and the second by voice. `begin`
 * starts a part: its pictures fade in and out one by one, then `nextQuestion` and
 * `onPressDisplayOrNotButtons` take turns until six answers are in, and `onPressSelectButtons`
 * takes the player's estimate and starts the second part or finishes. `part` and `questionIndex`
 * say what is being asked, `buttonsShown` is set only while an answer is accepted, and `answers`
 * gathers both parts for the results. A help message comes when a question or the estimate waits
 * too long.
 */
import type { AccuracyRecord } from '#host-contract/task-reports';
import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import { speak, wordSounds } from '#task-framework/classic/spoken-words';
import { type Moment, passed } from '#task-framework/classic/times';
import { cubic } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import type { InitValues } from '#task-framework/core/entry';
import { Metrics } from '#task-framework/core/metrics';
import { getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { ASSETS } from './assets';
import { type AnswerName, PicturesBoard } from './board';
import { AUDIOS, PART_SIZE, type Part, spokenPart, writtenPart } from './parts';
import { type Answer, buildResults, countCorrect } from './results';

/** One fade of a picture, in or out. */
const IMAGE_TWEEN_TIME = 1000;
const REPEAT_DELAY = 500;
const TIMEOUT_FOR_HELP = 10_000;
const MARK_MS = 1000;

/** The player remembers six pictures and says for each of six words whether it was among them. */
export class PicturesAndWordsTask extends Canvas2DTask {
  override metrics = new Metrics();
  readonly answers: Answer[] = [];
  /** How many right answers the player guessed after each part. They don't count as a result. */
  readonly estimates: number[] = [];
  board!: Pick<PicturesBoard, keyof PicturesBoard>;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  part!: Part;
  questionIndex = -1;
  /** When the answer buttons came; nothing while there are none. */
  buttonsShown?: Moment;
  private helpDue?: Timed;

  constructor(...values: InitValues) {
    const { 1: texts, 6: actions } = values;
    // A host with files of its own has the words among them.
    if (actions.taskAssets === ASSETS.essential) {
      // A new list, so that the shared `ASSETS.essential` stays unchanged. It has to be in
      // `actions` before `super` is called with it.
      actions.taskAssets = [...ASSETS.essential, ...wordSounds(AUDIOS, texts['languageKey'])];
    }
    super(...values);
  }

  override onCreate(): void {
    this.board = this.createBoard();
    this.scene.scene.setVisible(true);
    this.connections.loadingFinishedFunction();
    this.connections.initAccuracyFunction({ ...recordOf(PART_SIZE), accuracy: 0 });
    this.begin(writtenPart(), 'TASK_EXPLANATION_LEVEL_1');
  }

  /** `timeStamp` is that of the input event, here and below. */
  onPressDisplayOrNotButtons(answer: AnswerName, timeStamp: number): void {
    const press = this.press(timeStamp);
    const { buttonsShown, part, questionIndex, answers } = this;
    // `wall` settles the order of buttons and press; the interval below is taken from `running`,
    // which leaves out the time a message was open.
    if (!press || !buttonsShown || press.wall < buttonsShown.wall) return;

    this.buttonsShown = undefined;
    const wasDisplayed = part.images.includes(part.questions[questionIndex]);
    // Right if both sides agree: `WAS_NOT_DISPLAYED` for a word that wasn't among the pictures
    // compares false with false.
    answers.push({
      interval: passed(buttonsShown.running, press.running),
      correct: (answer === 'WAS_DISPLAYED') === wasDisplayed,
    });
    this.connections.accuracyFunction(recordOf(questionIndex + 1));
    if (questionIndex + 1 < PART_SIZE) return this.nextQuestion();
    this.board.showHowManyCorrects();
    this.planHelp();
  }

  onPressSelectButtons(estimate: number, timeStamp: number): void {
    if (!this.press(timeStamp)) return;
    const { answers, board, estimates, part, scene, times } = this;
    // `answers` goes on growing through both parts, so only the last six belong to this one.
    const corrects = countCorrect(answers.slice(-PART_SIZE));
    // Keeps a second estimate out while the marks are shown; input returns with the first answer
    // buttons of the next part.
    scene.input.enabled = false;
    times.running.remove(this.helpDue);
    estimates.push(estimate);
    board.markEstimate(estimate, corrects);
    (estimate === corrects ? this.soundCorrect : this.soundFail)?.play();
    times.running.after(MARK_MS, () => {
      if (part.audio) this.finish();
      else this.begin(spokenPart(), 'TASK_EXPLANATION_LEVEL_2');
    });
  }

  /** Trial runs put one without pictures in its place. */
  protected createBoard(): typeof this.board {
    return new PicturesBoard(this.scene, this.languageBundle, {
      display: (answer, timeStamp) => this.onPressDisplayOrNotButtons(answer, timeStamp),
      select: (estimate, timeStamp) => this.onPressSelectButtons(estimate, timeStamp),
    });
  }

  private begin(part: Part, explanation: string): void {
    this.part = part;
    this.questionIndex = -1;
    // Comes before the message that pauses the run: the first picture is in place, but its fade
    // goes on only once the message is closed.
    this.showImages(part.images);
    this.showAlert('ARE_YOU_READY', explanation, () => this.startUpSounds());
  }

  /** One after the other, the last one first. */
  private showImages(names: readonly string[]): void {
    const { board, engineClock } = this;
    const left = names.slice(0, -1);
    board.showImage(names.at(-1)!);
    engineClock.tween(board.target, { alpha: 1 }, IMAGE_TWEEN_TIME, {
      ease: cubic.inOut,
      yoyo: true,
      // Runs after the fade out, 2 s after the picture was set. Each call passes on a list one
      // shorter, so `names` must not be empty at the start, and the call with a single name leads
      // to the first question. Six pictures take 6 × 2 s + 5 × 0.5 s = 14.5 s.
      onEnd: () => {
        if (left.length === 0) this.nextQuestion();
        else engineClock.after(REPEAT_DELAY, () => this.showImages(left));
      },
    });
  }

  private nextQuestion(): void {
    const { board, languageBundle, part } = this;
    const name = part.questions[++this.questionIndex];
    if (part.audio) {
      board.showListenSign();
      speak(this, name, () => this.showWasDisplayedButtons());
    } else {
      board.showWord(getText(languageBundle, name.toUpperCase()).toUpperCase());
      this.showWasDisplayedButtons();
    }
    // For a spoken word the 10 s include the time it takes to say it.
    this.planHelp();
  }

  private showWasDisplayedButtons(): void {
    this.scene.input.enabled = true;
    this.board.showAnswerButtons();
    // The answer time starts when the buttons are reported as shown, not with the call above.
    this.times.whenShown((shown) => (this.buttonsShown = shown));
  }

  private planHelp(): void {
    const { running } = this.times;
    // At most one help timer is kept: each question and the estimate replace the one before. The
    // message itself plans no new one, so help comes at most once for each of them.
    running.remove(this.helpDue);
    this.helpDue = running.after(TIMEOUT_FOR_HELP, () => this.showAlert('INFO', 'TASK_HELP'));
  }

  /** Everything stands still until the player has closed it. */
  private showAlert(title: string, text: string, onClose?: () => void): void {
    const { connections, languageBundle: texts } = this;
    this.pauseGame();
    const alert = {
      title: getText(texts, title),
      text: getText(texts, text),
      confirmButtonText: getText(texts, 'TEXT_NEXT'),
    };
    connections.alertFunction(alert, () => {
      this.resumeGame();
      onClose?.();
    });
  }

  private finish(): void {
    this.connections.finishFunction(buildResults(this.answers));
    this.end();
  }
}

/** After so many questions of a part. */
const recordOf = (answered: number): AccuracyRecord => ({
  title: 'STEPS',
  accuracyTotal: 100,
  accuracy: (100 * answered) / PART_SIZE,
  learning: false,
  subtitle: 'ITEMS',
  itemsType: 'COUNTDOWN',
  itemsStart: PART_SIZE,
  items: answered,
});
