import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { View } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import { judgeAccuracy, percentRight } from '#task-framework/levels/accuracy';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { DESIGN, UPRIGHT } from './layout';
import type { levelsConfig } from './levels';
import { type CandyTrial, balanceOf } from './rules';
import { Tutorial } from './tutorial';

const TIMEOUT_TO_NEXT_TRIAL = 1000;

/** Which candy was in front of which pot? Blocks of trials lead up and down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    designSize: DESIGN,
    tutorial: 'combined',
    upright: UPRIGHT,
  };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCandyPlaced: GameSound;
  declare soundCheckBox: GameSound;
  declare soundClock: GameSound;
  declare soundCurtainDown: GameSound;
  declare soundSignIn: GameSound;
  /** Trials that have begun in the present block. */
  private trials!: number;
  /** The pots of the last refill: rightly filled or not. */
  private halfTrialAnswers!: boolean[];

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    this.factory = new Factory(this);
    this.factory.on('trial:half', ({ answers }) => this.onHalfTrial(answers));
    this.factory.on('trial:complete', ({ answers }) => this.onTrialFinished(answers));
    super.onCreate();
  }

  override onViewChange({ pixels }: View): void {
    this.factory?.layOut(pixels.x);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.trials = 0;
    this.nextTrial();
  }

  override trialObject(): CandyTrial {
    this.trials++;
    const { level, sublevel } = this.currentSettings;
    return {
      candy: level.candy,
      types: level.types,
      baskets: level.baskets,
      memorisingTime: level.seconds,
      answerTime: Math.trunc(sublevel.time / 1000),
    };
  }

  private nextTrial(): void {
    this.factory?.startTrial(this.trialObject());
  }

  private onHalfTrial(answers: boolean[]): void {
    this.scoreAnswers(answers);
    this.halfTrialAnswers = answers;
  }

  private onTrialFinished(answers: boolean[]): void {
    this.scoreAnswers(answers);
    if (this.trials < this.currentSettings.level.number_of_trials) {
      this.afterMarks(() => this.nextTrial());
    } else {
      this.endBlock();
    }
  }

  /** The level moves at once, since the time may be up before the next block. */
  private endBlock(): void {
    // Only the last refill of the block counts.
    const accuracy = percentRight(this.halfTrialAnswers);
    const verdict = judgeAccuracy(accuracy, this.currentSettings.level);
    this.levels.follow(verdict, () => this.afterMarks(() => this.checkGameState()));
  }

  /** The player has time to see what was right. */
  private afterMarks(run: () => void): void {
    this.trial.after(TIMEOUT_TO_NEXT_TRIAL, run);
  }

  /** Each right answer brings the number of the level, each wrong one costs it. */
  private scoreAnswers(answers: boolean[]): void {
    const change = this.levels.addScore(this.currentSettings.level.id * balanceOf(answers));
    if (change !== 0) this.factory?.showGain(change);
  }
}
