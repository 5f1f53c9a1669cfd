/*
 * Runs a first-generation test on a `Stage` inside the page's task container. The constructor
 * gathers the files, shows the background and builds the stage, whose hooks then lead on: a timer
 * reports the progress of loading, and `create` either tells the host that loading failed or hands
 * the scene to the task. After that the task gets the scene's updates; it also hears of drawn
 * frames and of the engine's pauses.
 */
import type { TaskAsset } from '#host-contract/task-actions';
import { TEST_SIZE } from '#host-contract/task-keys';
import { assetUrl, findPicture } from '../../core/asset-url';
import { GAME_DEFAULTS } from '../../core/constants';
import { coverWith } from '../../core/page-elements';
import { type EngineAsset, toEngineAsset } from '../../game/phaser/assets';
import { largestCanvasSize } from '../../game/phaser/fit';
import type { GameSound } from '../../game/game-sound';
import { type EngineGame, Stage } from '../../game/phaser/stage';
import { canStart } from '../needed-files';
import type { FirstGenerationTask, TestCanvas } from './task';

const PROGRESS_INTERVAL_MS = 30;

/** Puts a first-generation test on the 2D engine. */
export class EngineCanvas implements TestCanvas {
  private readonly stage: Stage;
  private readonly assets: EngineAsset[];
  /**
   * The fraction that the stage last told; the timer passes it on at its own pace.
   */
  private loaded = 0;
  private reporting?: ReturnType<typeof setInterval>;
  private sounds?: Map<string, GameSound>;

  constructor(
    private readonly task: FirstGenerationTask,
    files: readonly TaskAsset[],
  ) {
    const container = document.getElementById('taskContainer');
    if (!container) throw new Error('The page has no element "taskContainer" for the task');

    this.assets = [...files, ...(task.moreAssets?.() ?? [])].map((asset) =>
      toEngineAsset(asset, (path) => this.urlOf(path)),
    );
    this.showBackground(container, files);
    // Several hooks reach the engine through `this.stage`, so they can only work once this
    // assignment is done.
    this.stage = new Stage(
      { container, design: TEST_SIZE, largest: largestCanvasSize(TEST_SIZE) },
      {
        init: () => this.connect(),
        assets: () => {
          this.reporting = setInterval(() => this.reportProgress(), PROGRESS_INTERVAL_MS);
          return this.assets;
        },
        progress: (fraction) => (this.loaded = fraction),
        fileFailed: (url) => console.error(`${url} could not be loaded`),
        create: () => this.create(),
        render: () => task.times.frameDrawn(this.game.loop.now),
      },
    );
  }

  get game(): EngineGame {
    return this.stage.game;
  }

  /**
   * The first call creates the sounds; later calls wake the sound again and return the same map.
   */
  startUpSounds(): ReadonlyMap<string, GameSound> {
    void this.stage.sounds.wake();
    return (this.sounds ??= this.stage.sounds.createAll());
  }

  pause(): void {
    this.stage.pause();
  }

  resume(): void {
    this.stage.resume();
  }

  blockInput(): void {
    this.stage.blockInput();
  }

  /**
   * The timer is still running if the test is destroyed while it loads.
   */
  destroy(): void {
    clearInterval(this.reporting);
    this.stage.destroy();
  }

  private connect(): void {
    const { task, game } = this;
    game.events.on('pause', () => task.onEnginePause());
    game.events.on('resume', () => task.onEngineResume());
  }

  private create(): void {
    // Comes first, since the early returns below must not leave the timer running.
    clearInterval(this.reporting);
    const { scene, game } = this.stage;
    if (!scene) return;
    if (!canStart(game, this.assets)) return this.task.settings.host.whenLoadingFailed();
    scene.scene.setVisible(true);
    // Frames come as often as the display draws them: the steps of play are too coarse to measure by.
    scene.events.on('update', (time: number) => this.task.update(time));
    this.task.create(scene);
  }

  private reportProgress(): void {
    const { settings, options } = this.task;
    // Once everything is loaded the host gets `fullProgress` itself; before that, the same
    // fraction of it.
    settings.host.whenLoadingProgress(this.loaded * options.fullProgress);
  }

  private showBackground(container: HTMLElement, files: readonly TaskAsset[]): void {
    // Without such a picture the container stays as it is.
    const picture = findPicture(files, GAME_DEFAULTS.BACKGROUND);
    if (picture) coverWith(container, this.urlOf(picture.path));
  }

  private urlOf(path: string): string {
    return assetUrl(this.task.settings.assetsPath, path);
  }
}
