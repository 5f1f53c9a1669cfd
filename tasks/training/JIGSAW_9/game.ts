/*
 * Runs one trial after another: the settings of the current sublevel go to the factory as trial
 * options, and the factory's 'trial:ok' or 'trial:ko' event brings the result back. That result
 * changes the score and then goes to the levels. The listeners are attached before the base
 * class's own onCreate runs.
 */
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, UPRIGHT } from './board';
import type { levelsConfig } from './levels';
import type { JigsawTrialOptions } from './rules';
import { Tutorial } from './tutorial';

/** Pieces of a picture slide out of place, and the player slides them back. Each picture leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
    upright: UPRIGHT,
  };

  /**
   * Unset until onCreate, hence the optional calls below. With declare no field is emitted, so a
   * value from the base constructor can't be reset to undefined.
   */
  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    this.factory = new Factory(this);
    this.factory.on('trial:ok', () => this.onTrialCompleted(true));
    this.factory.on('trial:ko', () => this.onTrialCompleted(false));
    super.onCreate();
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): JigsawTrialOptions {
    const { level, sublevel } = this.currentSettings;
    return { ...sublevel, poolIndex: level.pool_index };
  }

  private onTrialCompleted(isRight: boolean): void {
    const step = this.currentSettings.level.id;
    // Level 3 asks for +3 after a win and -3 after a loss.
    const change = this.levels.addScore(isRight ? step : -step);
    if (change !== 0) this.factory?.showGain(change);
    this.levels.follow(isRight, this.checkGameState);
  }
}
