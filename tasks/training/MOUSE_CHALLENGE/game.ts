import { coverWith } from '#task-framework/core/page-elements';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { Size } from '#task-framework/game/phaser/fit';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { placeOf } from './assets';
import { Factory } from './board';
import { worldOn } from './field';
import type { levelsConfig } from './levels';
import { type Window, HUNT, addResult, newWindow } from './rules';
import { Tutorial } from './tutorial';

/** Choose things in their order with a pointer that doesn't always obey. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    clock: 'single',
    tutorial: 'direct',
    popupInput: true,
  };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  private window!: Window;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('trial:ok', () => this.onTrialCompleted(true));
    factory.on('trial:ko', () => this.onTrialCompleted(false));
    super.onCreate();
  }

  override worldFor(page: Size): Size | undefined {
    return worldOn(page);
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.window = newWindow();
    coverWith(this.getHTMLContainer()!, this.urlOf(placeOf(this.currentSettings.level.id)));
    this.startTrial();
  }

  private startTrial(): void {
    const { level, sublevel } = this.currentSettings;
    this.factory?.startTrial({
      cursorX: sublevel.mouseBehavX,
      cursorY: sublevel.mouseBehavY,
      level: level.id,
      sublevel: sublevel.id,
    });
  }

  private onTrialCompleted(isRight: boolean): void {
    if (this.isTutorial()) return;
    const { levels } = this;
    const { level } = this.currentSettings;
    const { points, operation } = addResult(this.window, isRight, level);
    const change = levels.addScore(points);
    if (change !== 0) this.factory?.showPoints(change);
    if (operation) levels.update(operation, this.checkGameState);
    else if (isRight && level.id !== HUNT) this.startTrial();
  }
}
