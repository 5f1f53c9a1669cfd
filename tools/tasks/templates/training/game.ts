/// <reference types="phaser" />
import { GAME_SIZE } from '#host-contract/task-keys';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import { type Size, worldFilling } from '#task-framework/game/phaser/fit';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Board } from './board';
import type { levelsConfig } from './levels';
import { type Trial, countBall, newTrial } from './rules';
import { Tutorial } from './tutorial';

/** Tap each ball before it goes. How many were tapped leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE, tutorial: 'direct' };

  declare factory?: Board;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  private round!: Trial;

  override onCreate(): void {
    this.factory = new Board(this);
    this.factory.on('factory:tapped', () => this.onBall(true));
    this.factory.on('factory:missed', () => this.onBall(false));
    this.tutorial = new Tutorial(this);
    super.onCreate();
  }

  /** The world has the shape of the page, and is never smaller than this. */
  override worldFor(page: Size): Size {
    return worldFilling(page, { width: 1000, height: 1000 });
  }

  /** The page may be turned while a ball is there. */
  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    const { level, sublevel } = this.currentSettings;
    this.round = newTrial(sublevel.balls, level);
    this.showBall();
  }

  private showBall(): void {
    this.factory?.showBall(this.isTutorial() ? undefined : this.currentSettings.level.shownMs);
  }

  private onBall(isTapped: boolean): void {
    (isTapped ? this.soundCorrect : this.soundFail).play();
    // The tutorial's ball doesn't count.
    if (this.isTutorial()) return;

    if (isTapped) {
      const points = this.levels.getLevel();
      this.levels.addScore(points);
      this.factory?.showGain(points);
    }
    const verdict = countBall(this.round, isTapped);
    if (verdict) this.levels.follow(verdict, this.checkGameState);
    else this.showBall();
  }
}
