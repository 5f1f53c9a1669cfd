/// <reference types="phaser" />
import { addressValue } from '#task-framework/core/standalone-run';
import type { TaskOptions } from '#task-framework/core/task-options';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';
import type { GameSound } from '#task-framework/game/game-sound';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { VideoTutorialController } from '#task-framework/tutorials/video/video-player';
import { QuorvVideoTutorial } from '#task-framework/tutorials/video/video-tutorial';
import type { levelsConfig } from './levels';
import { Meadow } from './meadow';
import { SampleTutorial } from './tutorial';
import { StandInVideo } from './video';

/** Right taps that lead to the next sublevel. */
const FLOWERS_TO_FIND = 3;

/** A small game that plays the parts of all others in browser tests: the player finds the open flower among buds. */
export class SampleTask extends Canvas2DTask {
  /** With "?tutorial=combined" in the page's address the step tutorial plays the videos itself. */
  static override options: TaskOptions =
    addressValue('tutorial') === 'combined' ? { tutorial: 'combined' } : {};

  declare factory?: Meadow;
  declare currentSettings: LevelSettings<typeof levelsConfig>;
  declare tutorial?: SampleTutorial;
  declare soundCorrect: GameSound;
  declare soundFail: GameSound;
  declare found: number;

  override onCreate(): void {
    this.found = 0;
    this.factory = new Meadow(this);
    this.factory.on('factory:right', () => this.onRight());
    this.factory.on('factory:wrong', () => this.onWrong());
    this.tutorial = new SampleTutorial(this);
    this.prepareVideos();
    super.onCreate();
  }

  override setupLevel(): void {
    super.setupLevel();
    this.found = 0;
    this.startTrial();
  }

  /** There are videos of the levels 1 and 2. That of level 3 is missing, so that a failure can be seen too. */
  private prepareVideos(): void {
    VideoTutorialController.VIDEO_TUTORIAL_URL_PREFIX = this.urlOf('GAMES_TUTORIAL');
    if (this.options.tutorial === 'split') this.videoTutorial = new QuorvVideoTutorial(this);
    else if (addressValue('video') === 'stand-in')
      this.tutorial!.videoPlayer = new StandInVideo(this);
    else this.tutorial!.videoPlayer = new VideoTutorialController(this);
  }

  private startTrial(): void {
    this.factory?.grow(this.currentSettings.level.buds);
  }

  private onRight(): void {
    this.soundCorrect.play();
    if (this.isTutorial()) return;
    this.found++;
    this.levels.addScore(this.levels.getLevel());
    if (this.found === FLOWERS_TO_FIND) this.levels.follow('up', this.checkGameState);
    else this.startTrial();
  }

  private onWrong(): void {
    this.soundFail.play();
    if (!this.isTutorial()) this.levels.follow('down', this.checkGameState);
  }
}
