import { TEST_SIZE } from '#host-contract/task-keys';
import {
  type UserAction,
  type WordAnswer,
  isPress,
} from '#task-framework/classic/colour-words/answers';
import { AnswerButton, hearActions } from '#task-framework/classic/colour-words/controls';
import { WORD_INTERVAL_MS, WordQuestions } from '#task-framework/classic/colour-words/questions';
import { WORD_BOX, WordBox } from '#task-framework/classic/colour-words/word-box';
import {
  COLOURS,
  type ColourWord,
  buildWords,
  practiceWord,
} from '#task-framework/classic/colour-words/words';
import { CORNERS, type PathPoint } from '#task-framework/classic/tracking/ball-path';
import { FrameSampler } from '#task-framework/classic/tracking/frame-sampler';
import { TrackingTask, type TrackingOptions } from '#task-framework/classic/tracking/tracking-task';
import type { Timed } from '#task-framework/core/engine-clock';
import { Metrics } from '#task-framework/core/metrics';
import { getRandom } from '#task-framework/core/random';
import { type Point, getLocalToScreenPoint } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { SPEED, buildCourse, indexAt, placeForWords } from './course';
import { LOOK_DELAY_MS, LateLooks } from './late-looks';
import { buildRawData } from './raw-data';
import { MEASURED_VARIABLES, accuracyOf, buildResults } from './results';

const HINT_FADE_MS = 300;

const BUTTON = { x: 300, y: 600, fontSize: 40, labelY: 5 };
/** From the lower edge of the field to the upper edge of the button. */
const BUTTON_HEIGHT = 106;

/**
 * The player keeps a cursor on a moving ball, and presses when a word names the colour of its ink.
 * The ball waits until one word has been answered for practice.
 */
export class TheBallAndTheColorsTask extends TrackingTask {
  declare path: readonly PathPoint[];
  override metrics = new Metrics({}, MEASURED_VARIABLES);
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  protected readonly options: TrackingOptions = {
    board: {
      atlas: 'atlas',
      frames: { off: 'ball_ko.png', near: 'ball_default.png', on: 'ball_ok.png' },
      ballScale: 0.45,
      cursorScale: 0.5,
      // The text stands above the arrow, clear of the words.
      hint: { x: 0, y: 0.62, origin: { x: 1, y: 1 } },
    },
    bounds: { on: 10, near: 42 },
    startsWhen: ['near'],
    speed: SPEED,
    reminderMs: { mouse: 4000, joystick: 8000 },
    seconds: 50,
    title: 'ARE_YOU_READY',
    button: 'continueButton',
  };

  readonly words = buildWords([practiceWord(getRandom(COLOURS)!)]);
  readonly presented: ColourWord[] = [];
  readonly answers: WordAnswer[] = [];
  readonly wordDistances: number[] = [];
  readonly pressDistances: number[] = [];
  questions!: WordQuestions;

  private readonly corner = getRandom(CORNERS)!;
  private readonly wordPlace = placeForWords(this.corner);
  private readonly sampler = new FrameSampler();
  private readonly wordLooks = new LateLooks();
  private readonly spacebarLooks = new LateLooks();
  private answerButton?: AnswerButton;
  private distanceTimer?: Timed;
  private hasPractised = false;
  /** On the page's steady clock, as `measuredSince`. */
  private openedAt = NaN;
  private measuredSince = NaN;

  override onStart(): void {
    this.openedAt = performance.now();
    super.onStart();
  }

  override onUpdate(time: number): void {
    if (this.hasPractised && this.phase === 'idle') {
      this.measuredSince = time;
      this.startTracking(time);
    }
    super.onUpdate(time);
  }

  /** `timeStamp` is that of the input event. */
  userAction(action: UserAction, timeStamp: number): void {
    const press = this.press(timeStamp);
    // The practice waits for the right key.
    if (press && (this.hasPractised || isPress(action))) this.questions.answer(action, press);
  }

  protected buildPath() {
    return buildCourse(this.corner);
  }

  protected override drawGround(): void {
    const onAnswer = (answer: WordAnswer) => this.processAnswer(answer);
    this.questions = new WordQuestions(this.createBox(), this.times, onAnswer);
  }

  /** Trial runs put one without pictures in its place. */
  protected createBox(): Pick<WordBox, 'show' | 'showMark' | 'clear'> {
    const { scene, languageBundle: texts, game } = this;
    const onAction = (action: UserAction, timeStamp: number) => this.userAction(action, timeStamp);
    const hasKeyboard = game!.useDesktopRules ?? false;
    hearActions(scene, hasKeyboard, onAction);
    if (!hasKeyboard) {
      const label = getText(texts, 'TEXT_MATCHES_COLOR').toUpperCase();
      this.answerButton = new AnswerButton(scene, label, BUTTON, onAction);
      this.answerButton.setVisible(false);
    }
    return new WordBox(scene, texts, { ...this.wordPlace, frame: 'button.png', wordY: 6 });
  }

  protected override onArrival(): void {
    this.phase = 'idle';
    this.showNextWord(Infinity);
    this.showPracticeHint();
  }

  protected override onTracking(ms: number): void {
    const now = this.measuredSince + ms;
    const next = this.presented.length;
    // The practice word came first, and the next one at once.
    if (next < this.words.length && ms >= (next - 1) * WORD_INTERVAL_MS) this.changeWord(now);
    this.sampler.look(ms, this.path[this.pathIndex], this.board.cursor);
    this.lookAfterEvents(now);
  }

  protected override nextIndex(ms: number): number {
    return Math.max(super.nextIndex(ms), indexAt(ms));
  }

  protected override get accuracy(): number {
    return accuracyOf(this);
  }

  protected override get record() {
    return { ...super.record, accuracyTotal: 100 };
  }

  protected getResults() {
    const results = buildResults(this);
    this.metrics.params = Object.fromEntries(results.map(({ id, value }) => [id, value]));
    return results;
  }

  protected override getRawData() {
    const now = performance.now();
    return buildRawData({
      seconds: (now - this.openedAt) / 1000,
      measuredSeconds: (now - this.measuredSince) / 1000,
      wordLooks: this.wordLooks.looks,
      spacebarLooks: this.spacebarLooks.looks,
      frames: this.sampler.samples,
      presented: this.presented,
      answers: this.answers,
    });
  }

  protected override hideHints(): void {
    this.showHint();
    this.engineClock.tween(this.board.hint, { alpha: 0 }, HINT_FADE_MS);
  }

  /** Below the box, or beside the button, which comes with it. */
  private showPracticeHint(): void {
    const { languageBundle: texts, answerButton, wordPlace } = this;
    if (!answerButton) {
      const text = getText(texts, 'USE_THE_SPACEBAR');
      const below = { x: wordPlace.x, y: wordPlace.y + WORD_BOX.height / 2 + 10 };
      this.showHint(() => {
        const { x: left, y: top } = this.pageAt(below);
        return { text, className: 'arrow_top centerX', position: { left, top } };
      });
      return;
    }
    answerButton.setVisible(true);
    const text = getText(texts, 'USE_THE_NAMELESS_BUTTON');
    this.showHint((upright) => {
      // Above the button it would hide the word on narrow pages.
      if (upright) {
        const { x: left, y: top } = this.pageAt({ x: 10, y: TEST_SIZE.height });
        return { text, className: 'arrow_top', position: { left, top: top + 10 } };
      }
      // The canvas lies in the middle of the page: what holds from the top holds from the bottom.
      const { x: left, y: bottom } = this.pageAt({ x: 10, y: BUTTON_HEIGHT });
      return { text, className: 'arrow_bottom', position: { left, bottom: bottom + 12 } };
    });
  }

  private pageAt(point: Point): Point {
    const { world, canvas } = this.game!;
    return getLocalToScreenPoint(point, { world, canvas });
  }

  private showNextWord(limitMs?: number): void {
    const word = this.words[this.presented.length];
    this.presented.push(word);
    this.questions.ask(word, limitMs);
  }

  /** `now` is on the page's steady clock. */
  private changeWord(now: number): void {
    const { questions, times } = this;
    // After a stall the last word may still be open.
    if (questions.isOpen) questions.answer('timeout', times.at(now));
    if (questions.isBusy) return;
    this.showNextWord();
    times.whenShown(({ wall }) => this.wordLooks.expect(wall));
    this.measureDistance(this.wordDistances);
  }

  private processAnswer(answer: WordAnswer): void {
    const { word, userAction, isCorrect, reactionTime } = answer;
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    if (word.isTutorial) {
      this.questions.showMark(isCorrect, () => (this.hasPractised = true));
      return;
    }
    this.questions.showMark(isCorrect);
    this.answers.push(answer);
    if (isPress(userAction)) this.measureDistance(this.pressDistances);
    if (userAction === 'hotkey')
      this.spacebarLooks.expect(this.questions.shown!.wall + reactionTime);
  }

  /** A press right after a word takes the place of the word. */
  private measureDistance(distances: number[]): void {
    const { running } = this.times;
    running.remove(this.distanceTimer);
    this.distanceTimer = running.after(LOOK_DELAY_MS, () => distances.push(this.distance));
  }

  private lookAfterEvents(now: number): void {
    const { ball, cursor } = this.board;
    const look = {
      wordIndex: this.presented.length - 1,
      segmentIndex: this.path[this.pathIndex].segmentIndex + 1,
      ballX: ball.x,
      ballY: ball.y,
      mouseX: cursor.x,
      mouseY: cursor.y,
    };
    this.wordLooks.look(now, look);
    this.spacebarLooks.look(now, look);
  }
}
