import { GAME_SIZE } from '#host-contract/task-keys';
import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Point } from '#task-framework/core/screen-points';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import { type Size, isUpright, worldFilling } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type MathLinesTrial } from './board';
import type { levelsConfig } from './levels';
import { addPhoneControls } from './phone-controls';
import type { LayoutId } from './track';
import { Tutorial } from './tutorial';

/** Shoot numbers into a line so that neighbours make the target, before the line reaches its hole. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE, frameTweens: true };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare oldSettings?: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundIncorrect: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('factory:collision', ({ score, place }) => this.onCollision(score, place));
    factory.on('factory:bonus', ({ extra }) => {
      if (!this.isTutorial()) this.addExtraTime(extra);
    });
    factory.on('trial:finished', () => this.onSublevelFinished());
    if (DeviceDetector.isMobile()) {
      factory.on('factory:start', () => addPhoneControls(this), { once: true });
    }
    super.onCreate();
  }

  /** On a page held upright the track lies on its side. */
  override worldFor(page: Size): Size {
    const { width, height } = GAME_SIZE;
    return worldFilling(page, isUpright(page) ? { width: height, height: width } : GAME_SIZE);
  }

  override onViewChange(): void {
    this.factory?.table?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): MathLinesTrial {
    const { level, sublevel } = this.currentSettings;
    return {
      ...level,
      ...sublevel,
      level: level.id,
      sublevel: sublevel.id,
      graphics: level.graphics as LayoutId,
    };
  }

  private onCollision(score: number, place: Point): void {
    (score > 0 ? this.soundCorrect : this.soundIncorrect).play();
    const change = this.levels.addScore(score);
    if (change !== 0) this.factory?.table?.showPoints(change, place);
  }

  private onSublevelFinished(): void {
    if (this.isTutorial()) return;
    const { lost } = this.factory!.round;
    if (lost) this.soundIncorrect.play();
    this.levels.follow(!lost, this.checkGameState);
  }
}
