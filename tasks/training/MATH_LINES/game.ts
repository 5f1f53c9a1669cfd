import { GAME_SIZE } from '#host-contract/task-keys';
import { DeviceDetector } from '#task-framework/core/device-detector';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { View } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type MathLinesTrial } from './factory';
import type { levelsConfig } from './levels';
import { addPhoneControls } from './phone-controls';
import type { LayoutId } from './track';
import { Tutorial } from './tutorial';

/** Shoot numbers into a line so that neighbours make the target, before the line reaches its hole. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { designSize: GAME_SIZE, fit: 'fill', frameTweens: true };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare oldSettings?: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundIncorrect: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.addEventListener<{ score: number }>('factory:collision', ({ detail }) =>
      this.onCollision(detail.score),
    );
    factory.addEventListener<{ extra: number }>('factory:bonus', ({ detail }) => {
      if (!this.isTutorial()) this.addExtraTime(detail.extra);
    });
    factory.addEventListener('trial:finished', () => this.onSublevelFinished());
    if (DeviceDetector.isMobile()) {
      factory.addEventListener('factory:start', () => addPhoneControls(this), { once: true });
    }
    if (this.view) this.onViewChange(this.view);
    super.onCreate();
  }

  override onViewChange({ pixels }: View): void {
    this.factory?.layOut(pixels);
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

  private onCollision(score: number): void {
    (score > 0 ? this.soundCorrect : this.soundIncorrect).play();
    if (!this.isTutorial()) this.levels.setScore(this.levels.getScore() + score);
  }

  private onSublevelFinished(): void {
    if (this.isTutorial()) return;
    const operation = this.factory?.round.lost ? 'SUBLEVEL_DOWN' : 'SUBLEVEL_UP';
    this.levels.update(operation, this.checkGameState);
  }
}
