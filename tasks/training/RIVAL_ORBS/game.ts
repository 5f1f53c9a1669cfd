import { DeviceDetector } from '#task-framework/core/device-detector';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory } from './board';
import type { levelsConfig } from './levels';
import { UPRIGHT } from './upright';
import { Tutorial } from './tutorial';

const REVERSED = 'TEXT_TOOLTIP_LOG_DIRECTION';

/** Let everything drift to its own side, through a gap that follows the pointer. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = {
    gameModes: false,
    gameEvents: true,
    tutorial: 'direct',
    fit: () => (DeviceDetector.isMobile() ? 'fill' : 'all'),
  };

  declare factory?: Factory;
  declare tutorial?: Tutorial;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare soundCorrect: GameSound;
  declare soundIncorrect: GameSound;

  override onCreate(): void {
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('score:up', () => this.updateScore(true));
    factory.on('score:down', () => this.updateScore(false));
    factory.on('trial:ok', () => this.levels.follow('up', this.checkGameState));
    factory.on('trial:ko', () => this.levels.follow('down', this.checkGameState));
    super.onCreate();
  }

  override onCreated(): void {
    this.tellOfReversedTrunks();
  }

  override worldFor(page: Size): Size | undefined {
    return isUpright(page) ? UPRIGHT : undefined;
  }

  override onViewChange(): void {
    this.factory?.layOut();
  }

  override setupLevel(): void {
    super.setupLevel();
    const { level, sublevel } = this.currentSettings;
    this.factory?.startTrial({ ...level, ...sublevel });
  }

  override checkGameState(operation?: string): void {
    super.checkGameState(operation);
    if (operation?.endsWith('_UP')) this.tellOfReversedTrunks();
  }

  override beforeFinish(): void {
    this.factory?.stop();
  }

  private updateScore(isGain: boolean): void {
    const { id } = this.currentSettings.level;
    (isGain ? this.soundCorrect : this.soundIncorrect).play();
    this.levels.addScore(isGain ? id : -id);
  }

  private tellOfReversedTrunks(): void {
    const { tutorial, currentSettings } = this;
    if (!currentSettings.sublevel.invertMouse || !tutorial?.notifier.shouldShow(REVERSED)) return;
    tutorial.popup(REVERSED, 'TEXT_NEXT');
  }
}
