import { DeviceDetector } from '#task-framework/core/device-detector';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { View } from '#task-framework/game/phaser/fit';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { Factory, type RaceTrial } from './board';
import { UPRIGHT, layOut } from './layout';
import type { levelsConfig } from './levels';
import { Tutorial } from './tutorial';

/** Windows up to this height, in pixels, show little of the road. */
const SMALL_WINDOW = 415;

/** Drag races: start at green, keep the speed up, and brake in time. Each series leads up or down the levels. */
export class Game extends Canvas2DTask {
  static override options: TaskOptions = { fit: 'stretch', keepPicture: true, upright: UPRIGHT };

  declare factory?: Factory;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare bleep: GameSound;
  declare brake: GameSound;
  declare correct: GameSound;
  declare explosion: GameSound;
  declare finalBleep: GameSound;
  declare incorrect: GameSound;
  declare motor: GameSound;
  declare startVehicle: GameSound;
  /** Played with buttons on the screen, otherwise with keys and mouse. */
  isTouch!: boolean;

  override onCreate(): void {
    this.isTouch = DeviceDetector.isMobile();
    this.tutorial = new Tutorial(this);
    const factory = (this.factory = new Factory(this));
    factory.on('trial:points', ({ points }) => this.levels.addScore(points));
    factory.on('trial:completed', ({ isCorrect }) => this.onTrialCompleted(isCorrect));
    super.onCreate();
  }

  override onViewChange({ ratio }: View): void {
    this.factory?.layOut(layOut(this.game!.world, 1 / ratio, this.isTouch));
  }

  override setupLevel(): void {
    super.setupLevel();
    this.factory?.startTrial(this.trialObject());
  }

  override trialObject(): RaceTrial {
    const { level, sublevel } = this.currentSettings;
    const { types, acceleration, accelerateLapse, advantage, keyTime } = sublevel;
    return {
      firstLevel: level.id === 1 && sublevel.id === 0,
      stars: level.stars,
      keys: level.keys,
      mouse: level.mouse,
      keyTime,
      type: types,
      acceleration,
      accelerateLapse,
      advantage,
      isSmallWindow: innerHeight <= SMALL_WINDOW && !DeviceDetector.isInsideSite(),
    };
  }

  override setTutorialScoreBar(): void {
    this.levels.setForceScoreBar(false);
  }

  override setPointsScoreBar(): void {
    this.levels.setForceScoreBar(true);
  }

  private onTrialCompleted(isCorrect: boolean): void {
    const { id } = this.currentSettings.level;
    this.levels.addScore(isCorrect ? id : -id);
    this.levels.follow(isCorrect, this.checkGameState);
    if (isCorrect) this.addExtraTime();
  }
}
