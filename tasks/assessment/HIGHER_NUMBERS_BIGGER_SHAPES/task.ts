/*
 * Runs a test of two parts in which the bigger shape is right first and the higher number later.
 * Control goes round in a loop: nextLevel starts a part, nextTrial moves the index, showTrial puts
 * the trial on the board and starts its clock, and a tap or a timeout ends in answer, which marks
 * it and goes on to nextTrial. Past the last trial of a part nextTrial calls nextLevel, which
 * explains the second part or ends the task. Whether a trial can be answered hangs on shownAt, set
 * once the trial is visible and cleared by its answer.
 */
import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import {
  FirstGenerationTask,
  type Help,
  type TestOptions,
} from '#task-framework/classic/first-generation/task';
import { type Moment, passed } from '#task-framework/classic/times';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import type { GameSound } from '#task-framework/game/game-sound';
import { ShapesBoard, type TapPlace } from './board';
import { buildRawData } from './raw-data';
import { type Answer, accuracyOf, buildResults } from './results';
import { SKINS } from './skins';
import { type Trial, buildTrials } from './trials';
import { SCORED_VARIABLES, SKILL_SCORES } from './variables';

const ANSWER_MS = 5000;
const FIRST_ANSWER_MS = 7000;
const MARK_MS = 150;
const MARK_STEP_MS = 10;
const SECOND_PART_DELAY_MS = 400;
/**
 * Counts answers, not trials: a wrong first answer and its repeat use up two of the three.
 */
const PRACTICE_ANSWERS = 3;

/** The player taps the bigger shape, then the higher number, and must not be led by the other one. */
export class HigherNumbersBiggerShapes extends FirstGenerationTask {
  static override options: TestOptions = {
    defaultSkin: 'old',
    fullProgress: 100,
    skillScores: SKILL_SCORES,
  };

  readonly scoredVariables = SCORED_VARIABLES;
  readonly trials = buildTrials();
  readonly responses: Answer[] = [];
  board!: Pick<ShapesBoard, 'show' | 'showMark' | 'clear'>;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  /**
   * Both start at -1 because nextLevel and nextTrial add one before they look anything up.
   */
  currentLevel = -1;
  currentTrialIndex = -1;
  /** Missing from an answer to the next trial: taps count for nothing then. */
  private shownAt?: Moment;
  private timeOut?: Timed;
  /** The time on the score bar. */
  private measurement?: EngineClock;

  get firstHelp(): Help {
    return { title: this.getText('INFO'), text: this.getText('TASK_EXPLANATION_LEVEL_1') };
  }

  override showHelp(help: Help, onClose: () => void): void {
    super.showHelp({ button: this.getText('continueButton'), ...help }, onClose);
  }

  protected createScene(scene: Phaser.Scene): void {
    const onTap = (place: TapPlace, timeStamp: number) => this.onTap(place, timeStamp);
    this.board = new ShapesBoard(scene, SKINS[this.settings.skin], onTap);
  }

  protected onStart(): void {
    this.nextLevel();
  }

  protected override onUpdate(): void {
    this.displayAccuracy();
  }

  protected getInitialRecord(): AccuracyRecord {
    return {
      title: 'ACCURACY',
      accuracyTotal: 100,
      accuracy: 0,
      subtitle: 'TIME',
      itemsType: 'SECONDS_CONSUMED',
      itemsStart: 60000,
      items: 0,
    };
  }

  protected getRecord(): AccuracyRecord {
    // After one answer 3 - 1 = 2 are left to practise; from the third on it is 0 or less and
    // learning turns false.
    this.partialAccuracyValue = accuracyOf(this.responses);
    const practiceLeft = PRACTICE_ANSWERS - this.responses.length;
    return {
      ...this.getInitialRecord(),
      accuracy: this.partialAccuracyValue,
      items: this.measurement?.ms ?? 0,
      learning: practiceLeft > 0,
      learningMessage: this.getLearningMessage(practiceLeft),
    };
  }

  protected getResult(): AssessmentResultVariable[] {
    this.richRawData = buildRawData(this.responses);
    return buildResults(this.responses);
  }

  get currentTrial(): Trial | undefined {
    // Undefined past the end of a part, which is how nextTrial notices that the part is over.
    return this.trials[this.currentLevel]?.[this.currentTrialIndex];
  }

  private get isFirstTrial(): boolean {
    // Compares the object itself, so the repeat of the first trial counts as first too.
    return this.currentTrial === this.trials[0][0];
  }

  private nextLevel(): void {
    this.currentLevel++;
    this.currentTrialIndex = -1;
    // Debug mode ends the task here at the first call, before any trial.
    if (this.currentLevel === this.trials.length || this.settings.debugMode) this.end();
    else if (this.currentLevel === 0) this.nextTrial();
    else this.explainSecondPart();
  }

  private explainSecondPart(): void {
    const help = {
      title: this.getText('SECOND_PART'),
      text: this.getText('TASK_EXPLANATION_LEVEL_2'),
    };
    this.board.clear();
    this.showHelp(help, () => this.times.page.after(SECOND_PART_DELAY_MS, () => this.nextTrial()));
  }

  private nextTrial(): void {
    this.currentTrialIndex++;
    if (this.currentTrial) this.showTrial(this.currentTrial);
    else this.nextLevel();
  }

  private showTrial(trial: Trial): void {
    this.board.show(trial, trial.distractor && this.getText(trial.distractor).toUpperCase());
    this.times.whenShown((shown) => {
      const { running } = this.times;
      const limit = this.isFirstTrial ? FIRST_ANSWER_MS : ANSWER_MS;
      this.shownAt = shown;
      this.timeOut = running.after(limit, () => this.userTimeOut());
      // Each part starts this time anew: the first part at its fourth trial, as three are for
      // practice, and the second at its first.
      const isFirstMeasured =
        trial === this.trials[trial.part].find(({ isMeasured }) => isMeasured);
      if (isFirstMeasured) this.measurement = running.branch();
    });
  }

  /** `timeStamp` is that of the input event. */
  onTap(place: TapPlace, timeStamp: number): void {
    const tap = this.press(timeStamp);
    // The event may be older than the trial: a press made before this one stood must not answer
    // it.
    if (tap && this.shownAt && tap.wall >= this.shownAt.wall) this.answer(place, tap);
  }

  private userTimeOut(): void {
    // Only a timeout before any answer brings help, and it is recorded when the help is closed;
    // later ones count at once as TIMEOUT.
    if (!this.isFirstTrial || this.responses.length > 0) return this.answer('TIMEOUT');
    const help = { title: this.getText('OBJECTIVE'), text: this.getText('TASK_HELP') };
    this.showHelp(help, () => this.answer());
  }

  private answer(type?: Answer['type'], tap?: Moment): void {
    const { currentTrial: trial, shownAt, isFirstTrial } = this;
    if (!trial || !shownAt) return;
    // Left in place, the old limit could run out during the next trial and answer it.
    this.times.running.remove(this.timeOut);
    this.shownAt = undefined;

    const isCorrect = type === trial.correctSide;
    const responseTime = tap && passed(shownAt.running, tap.running);
    const wallTime = tap && passed(shownAt.wall, tap.wall);
    this.responses.push({ trial, type, isCorrect, responseTime, wallTime });
    const markMs = this.showMark(isCorrect, type);
    this.displayAccuracy();

    // Only a wrong tap brings the first trial back; a timeout moves on, even there.
    if (isFirstTrial && tap && !isCorrect) this.hintAt(trial);
    else this.times.running.after(markMs, () => this.nextTrial());
  }

  /** Returns how long the mark stands. */
  private showMark(isCorrect: boolean, type: Answer['type']): number {
    const { skin, gameFps } = this.settings;
    const steps = SKINS[skin].marks.right.length;
    // With 12 steps and more than 29 frames a second the mark takes 12 × 10 = 120 ms; otherwise it
    // stands still for 150.
    const isAnimated = steps > 1 && gameFps > 29;
    const side = type === 'LEFT' || type === 'RIGHT' ? type : undefined;
    this.board.showMark(isCorrect, side, isAnimated);
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    return isAnimated ? steps * MARK_STEP_MS : MARK_MS;
  }

  /** The first trial comes again until it is right. */
  private hintAt(trial: Trial): void {
    const text =
      trial.correctSide === 'RIGHT'
        ? this.getText('YOU_SHOULD_CLICK_RIGHT_BIGGER')
        : this.getText('YOU_SHOULD_CLICK_LEFT_BIGGER');
    this.showHelp({ title: this.getText('INFO'), text }, () => this.showTrial(trial));
  }
}
