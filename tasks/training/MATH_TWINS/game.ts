import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, type View, placeParts } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import { PARTS } from './layout';
import type { levelsConfig } from './levels';
import type { Pair, TwinsTrial } from './rules';
import { Tutorial } from './tutorial';

/** Find two numbers that add up to the target and can meet. Each board leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    clock: 'single',
    tutorial: 'direct',
  };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  /** What the pairs of the present board have brought. Unlike the score it may be negative. */
  accumulated_points!: number;

  override onCreate(): void {
    const factory = (this.factory = new Factory(this));
    this.tutorial = new Tutorial(this);
    factory.on('trial:operation', (pair) => this.onOperationCompleted(pair));
    factory.on('trial:completed', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override worldFor(page: Size): Size {
    return placeParts(page, PARTS).world;
  }

  override onViewChange({ pixels }: View): void {
    this.factory?.layOut(pixels.x);
  }

  override setupLevel(): void {
    super.setupLevel();
    this.accumulated_points = 0;
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): TwinsTrial {
    const { level, sublevel } = this.currentSettings;
    return {
      targetNumber: level.targetNumber,
      shapes: level.forms,
      colors: level.colors,
      linkShapeToNumber: sublevel.linkFormToNumber,
      linkColorToNumber: sublevel.linkColorToNumber,
      gridSize: sublevel.gridSize,
      gridDistribution: sublevel.gridDistribution,
      reescaleBoard: level.reescaleBoard,
      timeToComplete: sublevel.timeToComplete,
      bonusTime1: level.bonusTime1,
      bonusTime2: level.bonusTime2,
    };
  }

  /** A new board on the same sublevel takes the gains of the old one back. */
  reset(): void {
    if (!this.factory || this.factory.isCleared) return;
    this.levels.addScore(-Math.max(0, this.accumulated_points));
    this.accumulated_points = 0;
    this.factory.renewBoard();
  }

  /** The engine goes on for a moment after the end. */
  override beforeFinish(): void {
    this.trial.stop();
    this.factory?.offerNewBoard(false);
  }

  private onOperationCompleted(pair: Pair): void {
    const points = (pair.isCorrect ? 2 : -2) * this.currentSettings.level.scorePerAnswer;
    this.accumulated_points += points;
    if (this.isTutorial()) return;
    const change = this.levels.addScore(points);
    if (change !== 0) this.factory?.showGain(change, pair);
  }

  private onTrialCompleted(isCorrect: boolean): void {
    const { level, sublevel } = this.currentSettings;
    if (isCorrect) {
      this.levels.addScore(level.id);
      this.factory?.showGain(level.id);
      this.addExtraTime(sublevel.extraTimeLevel);
    }
    this.levels.follow(isCorrect, this.checkGameState);
  }
}
