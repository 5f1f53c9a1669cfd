import { GAME_SIZE, TEST_SIZE } from '#host-contract/task-keys';
import { assetUrl, findMusic, findPicture } from '../core/asset-url';
import { GAME_DEFAULTS } from '../core/constants';
import { EngineClock } from '../core/engine-clock';
import type { InitValues } from '../core/entry';
import { coverWith, removeOverlays } from '../core/page-elements';
import { type EngineAsset, toEngineAsset } from '../game/phaser/assets';
import { type FreeSpace, freeSpaceIn } from '../game/phaser/free-space';
import { type EngineGame, Stage, type StageHooks, type StageOptions } from '../game/phaser/stage';
import { canStart } from './needed-files';
import { playDespiteSilentSwitch } from './spoken-words';
import { Task } from './task';
import { type Moment, TestTimes } from './times';

/** Where the task runs, as games read it from the engine's game. */
interface PlaceFlags {
  isInsideSite?: boolean;
  isInsideMobileBrowser?: boolean;
  /** Mouse and keyboard instead of touch. */
  useDesktopRules?: boolean;
}

const PROGRESS_INTERVAL_MS = 30;

/**
 * Puts a classic task on the 2D engine. It builds its scene in `onCreate` and makes it visible, by
 * `scene.scene.setVisible(true)`, when it has something to show.
 */
export class Canvas2DTask extends Task implements Partial<FreeSpace> {
  private static fitted: Promise<void>;

  declare game?: EngineGame & PlaceFlags;
  stage?: Stage;
  scene!: Phaser.Scene;
  /** Time of play, in steps of 1/60 s: for what moves on the canvas and goes with it. */
  engineClock!: EngineClock;
  /** Exact times of frames and presses: for what is measured. */
  times!: TestTimes;
  canvasWidth!: number;
  canvasHeight!: number;
  /** Whether the host wants sound at the start; absent leaves it as it is. */
  initialSound?: boolean;
  /** Stands in for the page's own container. */
  externalContainer?: HTMLElement;

  aspectRatio?: number;
  horizontalFreeSpace?: number;
  verticalFreeSpace?: number;
  marginTop?: number;
  marginLeft?: number;
  marginBottom?: number;
  marginRight?: number;

  private loopProgress?: ReturnType<typeof setInterval>;
  private soundIds: string[] = [];
  private obeySilentSwitch?: () => void;

  onInit?(): void;
  /** More files may be queued here. */
  onPreload?(): void;
  onCreate?(): void;
  /** One step of play, 60 times a second. `time` is on the clock of `performance.now()`. */
  onUpdate?(time: number, deltaMs: number): void;
  onRender?(): void;
  /** The player has touched the task for the first time. */
  onStartUpSounds?(): void;

  constructor(...values: InitValues) {
    super(...values);
    const { initialSound, externalContainer } = values[6];
    this.initialSound = initialSound;
    this.externalContainer = externalContainer;
    this.setup();
  }

  /** Settles once the canvas has its size in the page: only then can page elements be laid over it. */
  static isScaleFactorSet(): Promise<void> {
    return Canvas2DTask.fitted;
  }

  /** Creates the engine; it calls `init`, and `create` when the files are there. */
  setup(): void {
    const container = this.getHTMLContainer();
    if (!container) throw new Error('The page has no element "taskContainer" for the task');

    const design = this.isGame ? GAME_SIZE : TEST_SIZE;
    this.canvasWidth = design.width;
    this.canvasHeight = design.height;
    this.engineClock = new EngineClock();
    this.times = new TestTimes();
    let onFitted = () => {};
    Canvas2DTask.fitted = new Promise((resolve) => (onFitted = resolve));
    let progress = 0;
    this.stage = this.makeStage(
      { container, design },
      {
        init: () => this.init(),
        assets: () => {
          const report = () => this.connections.loadProgressFunction(progress * 100);
          this.loopProgress = setInterval(report, PROGRESS_INTERVAL_MS);
          this.onPreload?.();
          return this.engineAssets();
        },
        progress: (fraction) => (progress = fraction),
        fileFailed: (url) => console.error(`${url} could not be loaded`),
        create: () => this.create(),
        update: (time, deltaMs) => {
          this.times.moveTo(time);
          this.engineClock.advance(deltaMs);
          this.onUpdate?.(time, deltaMs);
        },
        render: () => {
          this.times.frameDrawn(this.game!.loop.now);
          this.onRender?.();
        },
        fitted: () => onFitted(),
      },
    );
    this.game = this.stage.game;
  }

  init(): void {
    this.scene = this.stage!.scene!;
    // A page that can't be seen has no frames.
    this.game!.events.on('pause', () => this.times.pause());
    this.game!.events.on('resume', () => this.stage?.isPaused || this.times.resume());
    this.onInit?.();
  }

  /** The engine has loaded what it could. Whether the task is ready is for the task to tell the host. */
  create(): void {
    console.log('Quorvane Games Lib *LEGACY*');
    clearInterval(this.loopProgress);
    const assets = this.engineAssets();
    if (!canStart(this.game!, assets)) return this.connections.loadingFailedFunction();
    if (assets.some(({ isSpoken }) => isSpoken)) this.obeySilentSwitch = playDespiteSilentSwitch();
    const { isInsideSite, isInsideMobileBrowser } = this;
    const useDesktopRules = isInsideSite && !isInsideMobileBrowser;
    Object.assign(this.game!, { isInsideSite, isInsideMobileBrowser, useDesktopRules });
    this.showBackground();
    this.handleScreenSize();
    this.makeSounds();
    if (this.initialSound !== undefined) this.setSound(this.initialSound);
    // The host may have put its own operation in the place of this one by then.
    this.scene.input.once('pointerdown', () => this.startUpSounds());
    this.onCreate?.();
  }

  getHTMLContainer(): HTMLElement | null {
    return this.externalContainer ?? document.getElementById('taskContainer');
  }

  handleScreenSize(): void {
    const design = { width: this.canvasWidth, height: this.canvasHeight };
    const window = { width: innerWidth, height: innerHeight };
    Object.assign(this, freeSpaceIn(window, design, design));
    this.stage?.refit();
  }

  override setSound(isOn: boolean): void {
    if (this.stage) this.stage.sounds.isOn = isOn;
  }

  /** The button of an alert lies in the host's page: browsers don't count it as a press in this one. */
  startUpSounds(): void {
    void this.stage?.sounds.wake();
    this.onStartUpSounds?.();
  }

  /** The moment of a press, or nothing in a pause. What was due before it happens first. */
  press(timeStamp: number): Moment | undefined {
    this.times.moveTo(timeStamp);
    return this.stage && !this.stage.isPaused ? this.times.at(timeStamp) : undefined;
  }

  /** The host plays the music from here. */
  fetchBackgroundMusicPath(): string {
    const music = findMusic(this.connections.taskAssets);
    return music ? this.urlOf(music.path) : '';
  }

  /** The address of one of the task's files. */
  urlOf(path: string): string {
    return assetUrl(this.assetsPath, path, this.languageBundle['languageKey']);
  }

  override destroy(): void {
    try {
      super.destroy();
    } finally {
      this.release();
    }
  }

  override pauseGame(): void {
    this.stage?.pause();
    this.times.pause();
  }

  override resumeGame(): void {
    this.stage?.resume();
    this.times.resume();
  }

  /** Trial runs put a stage without an engine in its place. */
  protected makeStage(options: StageOptions, hooks: StageHooks): Stage {
    return new Stage(options, hooks);
  }

  /** The entry object keeps the task, and would keep a whole engine with it. */
  private release(): void {
    clearInterval(this.loopProgress);
    if (!this.stage) return;
    this.stage.destroy();
    this.engineClock.destroy();
    this.times.end();
    this.obeySilentSwitch?.();
    removeOverlays(this.getHTMLContainer());
    const members = this as Record<string, unknown>;
    for (const name of [...this.soundIds, 'stage', 'scene', 'game']) delete members[name];
  }

  private showBackground(): void {
    const picture = findPicture(this.connections.taskAssets, GAME_DEFAULTS.BACKGROUND);
    const container = this.getHTMLContainer();
    if (picture && container) coverWith(container, this.urlOf(picture.path));
  }

  /** Makes each sound a member of the task, by its id. */
  private makeSounds(): void {
    const sounds = this.stage!.sounds.createAll();
    this.soundIds = [...sounds.keys()];
    Object.assign(this, Object.fromEntries(sounds));
  }

  private engineAssets(): EngineAsset[] {
    const assets = this.connections.taskAssets ?? [];
    // The host alone plays the music.
    const music = findMusic(assets);
    return assets
      .filter((asset) => asset !== music)
      .map((asset) => toEngineAsset(asset, (path) => this.urlOf(path)));
  }
}
