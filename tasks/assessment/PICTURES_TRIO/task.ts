import type { TaskAsset } from '#host-contract/task-actions';
import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import {
  FirstGenerationTask,
  type Help,
  type TestOptions,
} from '#task-framework/classic/first-generation/task';
import { type Moment, passed } from '#task-framework/classic/times';
import type { Timed } from '#task-framework/core/engine-clock';
import { getRandom } from '#task-framework/core/random';
import type { GameSound } from '#task-framework/game/game-sound';
import { POOLS, poolAssets } from './assets';
import { TrioBoard } from './board';
import { type Answer, SCORED_VARIABLES, accuracyOf, buildResults } from './results';
import { SKINS } from './skins';
import { PRACTICE_TRIALS, type Trial, buildTrials } from './trials';

const ANSWER_MS = 5000;
const MARK_MS = 500;
/** After the first trial went wrong, the player sees the mark before the help comes. */
const HELP_DELAY_MS = 1000;

/** The player sees three pictures for a moment and finds the card that shows the same ones. */
export class PicturesTrio extends FirstGenerationTask {
  static override options: TestOptions = { fullProgress: 100, engineStops: 'in pauses' };

  readonly scoredVariables = SCORED_VARIABLES;
  readonly trials = buildTrials(SKINS[this.settings.skin].rows);
  readonly responses: Answer[] = [];
  board!: Pick<TrioBoard, 'showModel' | 'showCards' | 'showMark'>;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  currentTrialIndex = -1;
  /** When the cards came. Missing while there is nothing to answer: taps count for nothing then. */
  private shownAt?: Moment;
  private timeOut?: Timed;

  get firstHelp(): Help {
    return {
      title: this.getText('ARE_YOU_READY'),
      text: this.getText('TASK_EXPLANATION'),
      button: this.getText('OK'),
      soundPath: `${this.settings.assetsPath}/assets/sound/objective.mp3`,
    };
  }

  /** Each run draws its pictures anew: those of an earlier one would be easier. */
  override moreAssets(): TaskAsset[] {
    const pool = getRandom(POOLS)!;
    console.log(`Will use: ${pool}`);
    return poolAssets(pool);
  }

  protected createScene(scene: Phaser.Scene): void {
    const onTap = (card: number, timeStamp: number) => this.onTap(card, timeStamp);
    this.board = new TrioBoard(scene, SKINS[this.settings.skin], onTap);
  }

  protected onStart(): void {
    this.nextTrial();
  }

  protected getInitialRecord(): AccuracyRecord {
    return { ...this.getRecord(), items: this.trials.length - 1 };
  }

  protected getRecord(): AccuracyRecord {
    this.partialAccuracyValue = accuracyOf(this.responses);
    const { trials, responses } = this;
    const practiceLeft = PRACTICE_TRIALS - responses.length;
    return {
      title: 'ACCURACY',
      accuracyTotal: 100,
      accuracy: this.partialAccuracyValue,
      subtitle: 'ITEMS',
      learning: practiceLeft > 0,
      learningMessage: this.getLearningMessage(practiceLeft),
      itemsType: 'ITEMS_LEFT',
      itemsStart: trials.length - 1,
      items: trials.length - responses.length,
    };
  }

  protected getResult(): AssessmentResultVariable[] {
    return buildResults(this.responses);
  }

  get currentTrial(): Trial | undefined {
    return this.trials[this.currentTrialIndex];
  }

  private nextTrial(): void {
    this.currentTrialIndex++;
    if (this.currentTrial && !this.settings.debugMode) this.showModel(this.currentTrial);
    else this.end();
    this.displayAccuracy();
  }

  private showModel(trial: Trial): void {
    this.board.showModel(trial);
    this.times.whenShown(() => {
      this.times.running.after(trial.modelMs, () => this.showCards(trial));
    });
  }

  private showCards(trial: Trial): void {
    this.board.showCards(trial);
    this.times.whenShown((shown) => {
      this.shownAt = shown;
      this.timeOut = this.times.running.after(ANSWER_MS, () => this.userTimeOut());
    });
    this.displayAccuracy();
  }

  /** `timeStamp` is that of the input event. */
  onTap(card: number, timeStamp: number): void {
    const tap = this.press(timeStamp);
    const { shownAt } = this;
    if (!tap || !shownAt || tap.wall < shownAt.wall) return;
    this.answer(passed(shownAt.running, tap.running), card);
  }

  private userTimeOut(): void {
    if (this.currentTrialIndex > 0) this.answer(ANSWER_MS);
    // The cards of the first trial stay until the player has chosen one.
    else this.showHint(this.getText('CLICK_CARD_SHOWS'), () => this.displayAccuracy());
  }

  /** Without a card the time was up. */
  private answer(responseTime: number, card?: number): void {
    const { currentTrial: trial, currentTrialIndex: index } = this;
    if (!trial) return;
    this.times.running.remove(this.timeOut);
    this.shownAt = undefined;

    const isCorrect = card === undefined ? undefined : card === trial.correctCard;
    // The second trial is still practice: its mark always stands on the right card.
    const marked = card === undefined || index === 1 ? trial.correctCard : card;
    this.responses.push({ trial, isCorrect, responseTime });
    this.board.showMark(isCorrect ?? false, marked);
    (isCorrect ? this.soundCorrect : this.soundFail)?.play();
    this.displayAccuracy();

    if (index === 0 && !isCorrect) this.times.page.after(HELP_DELAY_MS, () => this.explainAgain());
    else this.times.running.after(MARK_MS, () => this.nextTrial());
  }

  private explainAgain(): void {
    this.showHint(this.getText('TASK_HELP'), () => this.nextTrial());
  }

  private showHint(text: string, onClose: () => void): void {
    this.showHelp({ title: this.getText('INFO'), text, button: this.getText('OK') }, onClose);
  }
}
