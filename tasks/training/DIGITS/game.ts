/*
 * Ties the grid of the factory to score, sounds and levels. Each level start hands the current
 * sublevel to the factory as a trial. Right and wrong numbers then come in through the handlers
 * here, which move the score at once, and the end of the trial decides whether the levels lead up
 * or down.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { GAME_EVENTS } from '#task-framework/core/constants';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { UPRIGHT } from './layout';
import type { levelsConfig } from './levels';
import type { DigitsTrial } from './rules';
import { Tutorial } from './tutorial';

/** Numbers are to be found in their order. Each grid leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: TEST_SIZE, upright: UPRIGHT };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare oldSettings?: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundCorrectFlip: GameSound;
  declare soundFail: GameSound;

  /**
   * The factory and its listeners are in place before the base class goes on, so whatever that
   * starts finds them.
   */
  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    this.factory = new Factory(this);
    this.factory.on('onCorrectNumberFlip', () => this.onCorrectNumberFlip());
    this.factory.on('trialCompleted', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  /**
   * The rules know a sublevel's `id` as `sublevel`; all other settings go through unchanged.
   */
  override trialObject(): DigitsTrial {
    const { id, ...sublevel } = this.currentSettings.sublevel;
    return { ...sublevel, sublevel: id };
  }

  onCorrectNumber(points: number): void {
    this.factory?.emit(GAME_EVENTS, { key: 'correctNumber' });
    this.levels.addScore(points);
    this.soundCorrect.play();
  }

  private onCorrectNumberFlip(): void {
    this.factory?.emit(GAME_EVENTS, { key: 'correctNumberFlip' });
    this.levels.addScore(1);
    this.soundCorrectFlip.play();
  }

  onWrongNumber(): void {
    this.factory?.emit(GAME_EVENTS, { key: 'wrongNumber' });
    this.levels.addScore(-1);
    this.soundFail.play();
    const { timepenalization } = this.currentSettings.sublevel;
    // Last, since it may cost all the time that is left, and so the trial.
    if (timepenalization > 0) this.factory?.new_timer?.take(timepenalization);
  }

  /**
   * The tutorial changes neither score nor level. Elsewhere a grid with `scoreForLevel` 6 brings 6
   * points or costs 6.
   */
  private onTrialCompleted(isCorrect: boolean): void {
    if (this.isTutorial()) return;
    const { scoreForLevel } = this.currentSettings.sublevel;
    // What is shown later is the change that `addScore` answers, not the stake itself; a change of
    // 0 shows nothing.
    const change = this.levels.addScore(isCorrect ? scoreForLevel : -scoreForLevel);
    this.levels.follow(isCorrect, () => {
      this.checkGameState();
      if (change !== 0) this.factory?.showGain(change);
    });
  }
}
