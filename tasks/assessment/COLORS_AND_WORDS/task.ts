/*
 * Shows colour words one at a time and records whether the player reacted rightly, first in a
 * short practice and then to a fixed beat. `nextTrial` hands a word to the questions, and their
 * answer comes back to `processAnswer`, which marks or explains it and goes on. During the
 * practice each answer leads to the next step; once `isMeasuring` is set, `onUpdate` brings the
 * words by the clock. The lengths of `presentedTrials` and `responses` are the state that all
 * these steps share. The last answer calls `end`, which hands over raw data and results.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import type { AccuracyRecord } from '#host-contract/task-reports';
import { Canvas2DTask } from '#task-framework/classic/canvas-2d-task';
import type { UserAction, WordAnswer } from '#task-framework/classic/colour-words/answers';
import { AnswerButton, hearActions } from '#task-framework/classic/colour-words/controls';
import { WORD_INTERVAL_MS, WordQuestions } from '#task-framework/classic/colour-words/questions';
import { WORD_BOX, WordBox } from '#task-framework/classic/colour-words/word-box';
import {
  type ColourWord,
  MEASURED_WORDS,
  buildWords,
  practiceWord,
} from '#task-framework/classic/colour-words/words';
import { DOMContainer, PopupHTMLRenderer } from '#task-framework/classic/popups';
import { passed } from '#task-framework/classic/times';
import { getLocalToScreenPoint } from '#task-framework/core/screen-points';
import { getReplacedText, getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { accuracyOf, buildRawData, buildResults } from './results';

/**
 * `goOn` and `explain` count on exactly two words: the answer to the first leads to the second,
 * and that to the second leads to the measuring. With a third word here, nothing would bring it.
 */
const PRACTICE = [practiceWord('GREEN'), practiceWord('YELLOW', 'BLACK')];
const SECOND_WORD_DELAY_MS = 2000;
const MEASURING_DELAY_MS = 1500;
const REPORT_MS = 300;

const MIDDLE = { x: TEST_SIZE.width / 2, y: TEST_SIZE.height / 2 };
const BUTTON = {
  x: 0.12 * TEST_SIZE.width,
  y: 0.9 * TEST_SIZE.height,
  fontSize: 39,
  labelY: -3,
};

/** Names of colours appear. The player presses only when a word names the ink in which it is written. */
export class ColorsAndWordsTask extends Canvas2DTask {
  /**
   * The practice words have to stand first, with `MEASURED_WORDS` others after them: `onUpdate`
   * takes the practice off the count of words shown, and `goOn` ends the test at the full length.
   */
  readonly allTrials = buildWords(PRACTICE);
  readonly presentedTrials: ColourWord[] = [];
  readonly responses: WordAnswer[] = [];
  box!: Pick<WordBox, 'show' | 'showMark' | 'clear'>;
  questions!: WordQuestions;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  private hints!: DOMContainer;
  private hasStarted = false;
  /** On the page's steady clock, as `measuredSince`. */
  private startedAt = NaN;
  /**
   * Set with the first measured word, so the practice and the delay after it don't count.
   */
  private measuredSince = NaN;
  /** The practice is over: from now on the words come by the clock. */
  private isMeasuring = false;

  override onStart(): void {
    this.hasStarted = true;
    this.begin();
  }

  override onCreate(): void {
    const onAnswer = (answer: WordAnswer) => this.processAnswer(answer);
    // The questions write into the box, so it has to exist before them.
    this.box = this.createBox();
    this.questions = new WordQuestions(this.box, this.times, onAnswer);
    this.hints = new DOMContainer(this.getHTMLContainer()!);
    const { languageBundle: texts } = this;
    this.showHelp(
      getText(texts, 'TASK_EXPLANATION'),
      () => this.instructionsClosed(),
      getText(texts, 'OBJECTIVE'),
    );
  }

  override onUpdate(time: number): void {
    // How many measured words have been shown, which is also the number of the next one, counted
    // from 0. With 3 shown, the fourth is due 3 * `WORD_INTERVAL_MS` after the first.
    const next = this.presentedTrials.length - PRACTICE.length;
    // A word still being dealt with holds the next one back. Due times count from the first
    // measured word, so such a delay doesn't add up over the run.
    if (!this.isMeasuring || this.questions.isBusy || next === MEASURED_WORDS) return;
    if (next === 0) this.measuredSince = time;
    if (passed(this.measuredSince, time) >= next * WORD_INTERVAL_MS) this.nextTrial();
  }

  /** Ends without the usual steps: the last picture stays until the host takes the test away. */
  override end(): void {
    // One reading for both durations, so that they end at the same moment.
    const now = performance.now();
    this.richRawData = buildRawData({
      presented: this.presentedTrials,
      answers: this.responses,
      seconds: (now - this.startedAt) / 1000,
      measuredSeconds: (now - this.measuredSince) / 1000,
    });
    this.connections.finishFunction(buildResults(this.responses));
  }

  /** `timeStamp` is that of the input event. */
  userAction(action: UserAction, timeStamp: number): void {
    // `press` can come back with nothing, and then the action is dropped.
    const press = this.press(timeStamp);
    if (press) this.questions.answer(action, press);
  }

  /** Trial runs put one without pictures in its place. */
  protected createBox(): typeof this.box {
    const { scene, languageBundle: texts, game } = this;
    const onAction = (action: UserAction, timeStamp: number) => this.userAction(action, timeStamp);
    // If the game doesn't say which rules hold, the player gets the button.
    const hasKeyboard = game!.useDesktopRules ?? false;
    hearActions(scene, hasKeyboard, onAction);
    if (!hasKeyboard) new AnswerButton(scene, 'OK', BUTTON, onAction);
    return new WordBox(scene, texts, { ...MIDDLE, frame: 'banner.png', wordY: 4 });
  }

  private instructionsClosed(): void {
    this.userReady = true;
    this.startUpSounds();
    this.begin();
  }

  /** The host starts the test before the player has read what to do. */
  private begin(): void {
    // Called from `onStart` and from `instructionsClosed`. The earlier call finds the other
    // condition unmet and returns, the later one starts the test.
    if (!this.hasStarted || !this.userReady) return;
    this.scene.scene.setVisible(true);
    this.startedAt = performance.now();
    // The own values stand after the spread, since they replace those of `recordAt`.
    this.connections.initAccuracyFunction({
      ...this.recordAt(0),
      accuracyTotal: MEASURED_WORDS,
      learningMessage: this.getPracticeText('ITEM_LEFT_BEFORE_MEASURING', 1),
    });
    this.connections.loadingFinishedFunction();
    this.nextTrial();

    // Counts the played time from here on; each report shows it in whole seconds, so 2750 ms
    // become 2.
    const played = this.times.running.branch();
    played.every(REPORT_MS, () => this.connections.accuracyFunction(this.recordAt(played.ms)));
  }

  private nextTrial(): void {
    // The count of words shown is the index of the next, so it has to be read before the push.
    const trial = this.allTrials[this.presentedTrials.length];
    this.presentedTrials.push(trial);
    this.hints.clear();
    this.questions.ask(trial);
  }

  private processAnswer(answer: WordAnswer): void {
    const { isCorrect, word } = answer;
    // Has to come first: `goOn` and `explain` both decide by the number of answers, this one
    // included.
    this.responses.push(answer);
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    if (word.isTutorial && !isCorrect) this.explain(word);
    else this.questions.showMark(isCorrect, () => this.goOn());
  }

  private goOn(): void {
    // Answer 1 leads to the second practice word after 2 s, answer 2 to the measuring, the last
    // one to the end. After the others nothing is done here, as `onUpdate` brings the next word.
    const { responses, times } = this;
    if (responses.length === 1) {
      this.showHint();
      times.page.after(SECOND_WORD_DELAY_MS, () => this.nextTrial());
    } else if (responses.length === PRACTICE.length) this.startMeasuringSoon();
    else if (responses.length === this.allTrials.length) this.end();
  }

  /** After a wrong practice answer. */
  private explain({ shouldPress }: ColourWord): void {
    const { languageBundle: texts, responses } = this;
    const text = shouldPress ? getText(texts, 'PRESS_SPACE') : getText(texts, 'DO_NOT_PRESS_SPACE');
    // After the first word the second replaces it at once when the window closes. After the second
    // no word follows directly, so the box is cleared.
    if (responses.length === 1) return this.showHelp(text, () => this.nextTrial());
    this.box.clear();
    this.showHelp(text, () => this.startMeasuringSoon());
  }

  private startMeasuringSoon(): void {
    // Just raises the flag; the next `onUpdate` shows the first measured word.
    this.times.page.after(MEASURING_DELAY_MS, () => (this.isMeasuring = true));
  }

  private showHelp(
    text: string,
    onClose: () => void,
    title = getText(this.languageBundle, 'INFO'),
  ): void {
    this.connections.alertFunction({ title, text, confirmButtonText: 'OK' }, onClose);
  }

  /** Below the box: the next word takes a moment. */
  private showHint(): void {
    const { world, canvas } = this.game!;
    // 10 canvas units under the lower edge of the box. The hint is HTML and not part of the
    // canvas, so the point is converted to screen coordinates.
    const below = { x: MIDDLE.x, y: MIDDLE.y + WORD_BOX.height / 2 + 10 };
    const { x: left, y: top } = getLocalToScreenPoint(below, { world, canvas });
    const text = getText(this.languageBundle, 'WAIT_FOR_NEXT_COLOR');
    const hint = { text, className: 'arrow_top centerX', position: { left, top } };
    this.hints.append(new PopupHTMLRenderer().render(hint));
  }

  private recordAt(playedMs: number): AccuracyRecord {
    // 2, 1, then 0 with the second practice answer, which ends the learning phase; below 0 after
    // that.
    const practiceLeft = PRACTICE.length - this.responses.length;
    return {
      title: 'ACCURACY',
      accuracyTotal: 100,
      accuracy: accuracyOf(this.responses),
      learning: practiceLeft > 0,
      learningMessage: this.getPracticeText('ITEMS_LEFT_BEFORE_MEASURING', practiceLeft),
      subtitle: 'ITEMS',
      itemsType: 'SECONDS_COUNTDOWN',
      itemsStart: 0,
      items: Math.floor(playedMs / 1000),
    };
  }

  private getPracticeText(key: string, left: number): string {
    return getReplacedText(this.languageBundle, key, [['%lu', left]]);
  }
}
