/// <reference types="phaser" />
import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Board } from './board';
import type { levelsConfig } from './levels';

/** The player taps one ball after the other. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE };

  declare factory?: Board;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  private ballsLeft!: number;

  override onCreate(): void {
    this.factory = new Board(this);
    this.factory.addEventListener('factory:tap', () => this.onTap());
    super.onCreate();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.ballsLeft = this.currentSettings.level.balls;
    this.factory?.showBall();
  }

  private onTap(): void {
    this.soundCorrect.play();
    this.levels.setScore(this.levels.getScore() + this.levels.getLevel());
    this.ballsLeft--;
    if (this.ballsLeft > 0) this.factory?.showBall();
    else this.levels.update('SUBLEVEL_UP', () => this.checkGameState());
  }
}
