import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import { FirstGenerationTask, type Help } from '#task-framework/classic/first-generation/task';
import type { Timed } from '#task-framework/core/engine-clock';
import { getReplacedText } from '#task-framework/core/texts';
import { SquareBoard } from './board';
import { Pace } from './pace';
import { SCORED_VARIABLES, type Tap, buildRawData, buildResults } from './results';

const RUN_MS = 15_000;
/** The last part of the run, after the warm-up. */
const MEASURED_MS = 10_000;
const REMINDER_MS = 5000;
/** With this time between two taps nothing is left of the dexterity. */
const SLOWEST_TAP_MS = 600;

/** The player taps one large button as often as possible. */
export class TheBlueSquare extends FirstGenerationTask {
  readonly scoredVariables = SCORED_VARIABLES;
  readonly taps: Tap[] = [];
  board!: Pick<SquareBoard, 'setPraise' | 'raisePraise'>;

  private readonly pace = new Pace();
  private isPraising = false;
  private reminder?: Timed;
  /** Running time of the first tap, which starts the run. */
  private startedAt?: number;
  private lastFrameAt = 0;

  get firstHelp(): Help {
    return this.instructions('OBJECTIVE');
  }

  protected createScene(scene: Phaser.Scene): void {
    this.board = new SquareBoard(scene, this.getText('CLICK_FAST').toUpperCase(), (...tap) =>
      this.onTap(...tap),
    );
  }

  protected onStart(): void {
    if (this.settings.debugMode) return this.end();
    const remind = () => this.showHelp(this.instructions('INFO'));
    this.reminder = this.times.running.after(REMINDER_MS, remind);
  }

  /** `timeStamp` is that of the input event. */
  onTap(isOnButton: boolean, timeStamp: number): void {
    const tap = this.press(timeStamp);
    if (!tap) return;
    this.taps.push({ isOnButton, wall: tap.wall });
    if (!isOnButton) return;

    if (this.startedAt === undefined) this.startRun(tap.running);
    if (this.pace.isWorthPraise) this.praise(true);
    this.pace.tap();
  }

  protected override onUpdate(): void {
    if (this.startedAt === undefined || this.sceneStatus !== 'ready') return;
    const { ms } = this.times.running;
    this.board.setPraise(this.getText(this.pace.rating).toUpperCase());
    this.pace.fade(ms - this.lastFrameAt);
    this.lastFrameAt = ms;
    if (!this.pace.isWorthPraise) this.praise(false);
    this.displayAccuracy();
  }

  /** The test is still there for a moment, but its last record has been sent. */
  protected override onEnd(): void {
    this.sceneStatus = 'finished';
  }

  protected getInitialRecord(): AccuracyRecord {
    return {
      title: this.getText('DEXTERITY'),
      accuracyTotal: 100,
      accuracy: 0,
      subtitle: this.getText('TIME'),
      itemsType: 'COUNTDOWN',
      itemsStart: MEASURED_MS / 1000,
      items: MEASURED_MS / 1000,
    };
  }

  protected getRecord(): AccuracyRecord {
    const hits = this.taps.filter(({ isOnButton }) => isOnButton).length;
    const msPerTap = this.playedMs / hits;
    const msLeft = RUN_MS - this.playedMs;
    const secondsLeft = Math.floor(msLeft / 1000);
    this.partialAccuracyValue = Math.max(0, 100 - (100 * msPerTap) / SLOWEST_TAP_MS);
    return {
      ...this.getInitialRecord(),
      accuracy: this.partialAccuracyValue,
      items: Math.max(secondsLeft, 0),
      learning: msLeft > MEASURED_MS,
      learningMessage: this.warmUpMessage(Math.abs(MEASURED_MS / 1000 - secondsLeft)),
    };
  }

  protected getResult(): AssessmentResultVariable[] {
    const last = { learning: false, learningMessage: '', itemsStart: 0, items: 0 };
    const accuracy = this.partialAccuracyValue;
    this.settings.host.whenAccuracy({ ...this.getInitialRecord(), accuracy, ...last });
    this.richRawData = buildRawData(this.taps);
    return buildResults(this.taps, this.playedMs);
  }

  private get playedMs(): number {
    return this.startedAt === undefined ? 0 : this.times.running.ms - this.startedAt;
  }

  private startRun(ms: number): void {
    const { running } = this.times;
    running.remove(this.reminder);
    running.after(RUN_MS, () => this.end());
    this.startedAt = ms;
    this.lastFrameAt = ms;
  }

  private praise(isRaised: boolean): void {
    if (isRaised === this.isPraising) return;
    this.isPraising = isRaised;
    this.board.raisePraise(isRaised);
  }

  private instructions(title: string): Help {
    const text = this.getText('CLICK_BLUE_RECTANGLE');
    return { title: this.getText(title), text, button: this.getText('OK') };
  }

  private warmUpMessage(seconds: number): string {
    const key = seconds === 1 ? 'SECOND_LEFT_BEFORE_MEASURING' : 'SECONDS_LEFT_BEFORE_MEASURING';
    return getReplacedText(this.settings.languageBundle, key, [['%lu', seconds]]);
  }
}
