import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import {
  FirstGenerationTask,
  type Help,
  type TestOptions,
} from '#task-framework/classic/first-generation/task';
import { type Moment, passed } from '#task-framework/classic/times';
import type { EngineClock, Timed } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { getReplacedText } from '#task-framework/core/texts';
import type { GameSound } from '#task-framework/game/game-sound';
import { BallBoard, type Target } from './board';
import {
  type Answer,
  BALL_MS,
  SCORED_VARIABLES,
  type Touch,
  accuracyOf,
  buildResults,
  judge,
} from './results';
import { SKINS } from './skins';
import { type Trial, buildTrials } from './trials';

const NEXT_BALL_MS = 450;
const PRACTICE_BALLS = 3;

/** A ball that can be touched. */
interface OpenBall {
  trial: Trial;
  /** On the page's clock. */
  shownAt: number;
  /** Running time from which its own clock counts. */
  clockStart: number;
  timeOut: Timed;
  reachTime?: number;
  /** Something else was touched before it. */
  wasMissed?: boolean;
}

/** The player touches one ball after the other, as fast and as near to its middle as possible. */
export class TheBlueBall extends FirstGenerationTask {
  static override options: TestOptions = { fullProgress: 100, engineStops: 'in pauses' };

  readonly scoredVariables = SCORED_VARIABLES;
  trials: Trial[] = [];
  responses: Answer[] = [];
  /** Touches that hit no ball, also those between two balls. */
  missedClicks = 0;
  board!: Pick<BallBoard, 'show' | 'showCross' | 'endTrial'>;
  soundCorrect?: GameSound;
  soundFail?: GameSound;

  /** Missing from the end of a ball to the frame that shows the next one. */
  private ball?: OpenBall;
  /** Outlives a restart: the way to the next ball begins there. */
  private previousBall?: Point;
  /** The time on the score bar. */
  private elapsed?: EngineClock;

  get firstHelp(): Help {
    return {
      title: this.getText('OBJECTIVE'),
      text: this.getText('TASK_EXPLANATION'),
      button: this.getText('OK'),
      soundPath: `${this.settings.assetsPath}/assets/sound/objective.mp3`,
    };
  }

  protected createScene(scene: Phaser.Scene): void {
    this.board = new BallBoard(scene, SKINS[this.settings.skin], {
      press: (target, at, timeStamp) => this.onPress(target, at, timeStamp),
      reach: (timeStamp) => this.onReach(timeStamp),
    });
  }

  protected onStart(): void {
    this.trials = buildTrials(SKINS[this.settings.skin].spread);
    this.responses = [];
    this.missedClicks = 0;
    this.nextTrial();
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
      itemsStart: 90_000,
    };
  }

  protected getRecord(): AccuracyRecord | undefined {
    if (this.sceneStatus !== 'ready') return undefined;
    this.partialAccuracyValue = accuracyOf(this.responses);
    const practiceLeft = PRACTICE_BALLS - this.responses.length;
    return {
      ...this.getInitialRecord(),
      accuracy: this.partialAccuracyValue,
      items: this.elapsed?.ms ?? 0,
      learning: practiceLeft > 0,
      learningMessage: getReplacedText(
        this.settings.languageBundle,
        'ITEMS_LEFT_BEFORE_MEASURING',
        [['%lu', practiceLeft]],
      ),
    };
  }

  protected getResult(): AssessmentResultVariable[] {
    return buildResults(this.responses, this.missedClicks);
  }

  /** After a touch the ball's clock has begun already: the norms count from there. */
  private nextTrial(clockStart?: number): void {
    const trial = this.trials[this.responses.length];
    if (!trial || this.settings.debugMode) return this.end();

    this.board.show(trial);
    this.times.whenShown(({ wall, running }) => {
      const start = clockStart ?? running;
      const left = start + BALL_MS - running;
      const timeOut = this.times.running.after(left, () => this.userTimeOut());
      this.ball = { trial, shownAt: wall, clockStart: start, timeOut };
      if (this.responses.length === PRACTICE_BALLS) this.elapsed = this.times.running.branch();
    });
  }

  onReach(timeStamp: number): void {
    const moment = this.press(timeStamp);
    const ball = moment && this.ballAt(moment);
    if (ball) ball.reachTime ??= passed(ball.clockStart, moment.running);
  }

  onPress(target: Target, at: Point, timeStamp: number): void {
    const press = this.press(timeStamp);
    if (!press) return;
    const ball = this.ballAt(press);
    if (ball && target === 'BALL') return this.ballClick(ball, at, press);

    this.missedClicks++;
    if (ball) ball.wasMissed = true;
    if (target !== 'DISTRACTOR') return;
    this.soundFail?.play();
    this.board.showCross();
  }

  /** The ball that could be seen at this moment. */
  private ballAt({ wall }: Moment): OpenBall | undefined {
    return this.ball && wall >= this.ball.shownAt ? this.ball : undefined;
  }

  private ballClick({ trial, clockStart }: OpenBall, at: Point, { running }: Moment): void {
    const offset = { x: at.x - trial.ball.x, y: at.y - trial.ball.y };
    const verdict = judge(offset);
    const words = this.getText(verdict === 'precise' ? 'TASK_GOOD' : 'TASK_BAD');
    this.soundCorrect?.play();
    this.board.endTrial({ at, verdict, words });
    this.answer({ time: passed(clockStart, running), offset });
    this.times.page.after(NEXT_BALL_MS, () => this.nextTrial(running));
  }

  private userTimeOut(): void {
    if (this.responses.length > 0) this.ballTimeOut();
    else this.showHint('TASK_HELP', () => this.ballTimeOut());
  }

  private ballTimeOut(): void {
    this.board.endTrial();
    this.answer();
    const { responses } = this;
    const isLost = responses.length === PRACTICE_BALLS && !responses.some(({ isClean }) => isClean);
    if (isLost) this.showHint('USER_DEAD', () => this.start());
    else this.nextTrial();
  }

  private answer(touch?: Touch): void {
    const { trial, timeOut, wasMissed, reachTime } = this.ball!;
    this.times.running.remove(timeOut);
    this.responses.push({
      trial,
      previous: this.previousBall,
      touch,
      isClean: touch !== undefined && !wasMissed,
      // On a touch screen the pointer comes with the touch.
      reachTime: reachTime ?? touch?.time,
    });
    this.previousBall = trial.ball;
    this.ball = undefined;
  }

  private showHint(key: string, onClose: () => void): void {
    const [title, text, button] = ['INFO', key, 'OK'].map((name) => this.getText(name));
    this.showHelp({ title, text, button }, onClose);
  }
}
