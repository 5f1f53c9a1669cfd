/*
 * Runs the rounds of the game. `setupLevel` sets the counters to zero and begins a trial; the
 * Factory plays it and reports back by events, which start the countdown, count the result and
 * lead to the next trial or to the judgement of the round. The tutorial uses the same events, but
 * has no running clock and no score.
 */
import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, type View, isUpright, worldFilling } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { type BirdsTrial, Factory } from './board';
import { uprightWorld } from './layout';
import type { levelsConfig } from './levels';
import { judgeRound } from './rules';
import { Tutorial } from './tutorial';

const NEXT_TRIAL_MS = 250;
const CLOCK_STEP_MS = 36;
/** The tutorial's clock stands still. */
const TUTORIAL_MS = 40_000;

/** Birds with letters: make the middle row spell the word of a picture. Each round leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    designSize: GAME_SIZE,
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
  };

  /**
   * `declare` gives only the type. A plain field could overwrite with undefined what the base
   * class has set.
   */
  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundBirdFlying: GameSound;
  declare soundBirdJump: GameSound;
  declare soundBirdWing: GameSound;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  declare soundWordChange: GameSound;
  /** Trials of the present round: begun, and solved. */
  private trials!: number;
  private trialsOK!: number;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    // The listeners are in place before `super.onCreate`, so nothing that it starts can be missed.
    factory.on('trial:ready', () => this.startCountdown());
    factory.on('trial:ok', () => this.trialFinished(true));
    factory.on('trial:ko', () => this.trialFinished(false));
    super.onCreate();
  }

  /** The wires reach both edges of any screen, and birds fly over all of it. */
  override worldFor(page: Size): Size {
    // Before the first board there is no word yet, so 4 letters are assumed.
    return isUpright(page)
      ? uprightWorld(page, this.factory?.columns ?? 4)
      : worldFilling(page, GAME_SIZE);
  }

  override onViewChange({ insets }: View): void {
    this.factory?.layOut();
    this.factory?.updatePlayingAreaBox(insets);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.trials = 0;
    this.trialsOK = 0;
    this.nextTrial();
  }

  override trialObject(): BirdsTrial {
    const { level, sublevel } = this.currentSettings;
    // The list has one entry per sublevel: from "70:20:10,60:20:20", id 1 takes "60:20:20".
    return { birds: level.birds.split(',')[sublevel.id], columns: level.columns };
  }

  private nextTrial(): void {
    // Counts trials as they begin, so the present one is included when `trialFinished` compares.
    this.trials++;
    this.trial.after(NEXT_TRIAL_MS, () => this.factory?.startTrial(this.trialObject()));
  }

  /** It ends with the trial, whose end takes everything off its clock. */
  private startCountdown(): void {
    const { trial, factory } = this;
    if (this.isTutorial()) {
      factory?.panel.updateSeconds(TUTORIAL_MS);
      return;
    }
    // Measured on the trial's own clock: 30 seconds begun at 2000 ms end at 32000.
    const end = trial.ms + 1000 * this.currentSettings.level.seconds;
    trial.every(CLOCK_STEP_MS, () => {
      const remaining = end - trial.ms;
      factory?.panel.updateSeconds(remaining);
      // `finish` clears the trial's clock, and this repeated step with it, so time runs out only
      // once.
      if (remaining < 0) factory?.finish('trial:ko');
    });
  }

  private trialFinished(isSolved: boolean): void {
    const { factory, levels } = this;
    if (this.isTutorial()) {
      factory?.emit('factory:trial');
      return;
    }
    const { id, number_of_trials, trialsEvals } = this.currentSettings.level;
    // A trial on level 4 asks for 4 points more or less. What comes back is the change to show,
    // and 0 shows nothing.
    const change = levels.addScore(isSolved ? id : -id);
    if (change !== 0) factory?.showGain(change);
    if (isSolved) this.trialsOK++;

    // With 3 trials in a round, the third finds 3 < 3 false and goes on to the judgement.
    if (this.trials < number_of_trials) {
      this.nextTrial();
      return;
    }
    levels.follow(judgeRound(this.trialsOK, trialsEvals), this.checkGameState);
  }
}
