import type { PlayingAreaBox, TaskAsset } from '#host-contract/task-actions';
import { GAME_SIZE, TEST_SIZE } from '#host-contract/task-keys';
import { findMusic } from '../core/asset-url';
import { GAME_EVENTS, TIMER_REASONS } from '../core/constants';
import { EngineClock } from '../core/engine-clock';
import type { GameTask } from './game-task';
import { KeyMap } from './key-map';
import { loadPicture } from './pictures';
import { type EngineAsset, toEngineAsset } from './phaser/assets';
import { largestCanvasSize, type Size, type View } from './phaser/fit';
import type { GameSound } from './phaser/sounds';
import { type EngineGame, Stage } from './phaser/stage';

// Classes can only be extended by a function when their constructor takes anything.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type TaskClass = new (...values: any[]) => GameTask;

/** An entry as the build leaves it in the bundle: with the size at which its picture was drawn. */
type DrawnAsset = TaskAsset & { scale?: number };

/** Puts a kind of task on the 2D engine: its files, canvas, sounds, pauses, keys and end. */
export function onPhaser<Base extends TaskClass>(TaskBase: Base) {
  return class PhaserTask extends TaskBase {
    declare game?: EngineGame;
    stage?: Stage;
    /** Games build all their objects in it. */
    scene!: Phaser.Scene;
    /** Keys of this step of play. */
    keys!: KeyMap;
    _soundWasOn?: boolean;

    onInit?(): void;
    /** Called with a new `view` once there is a board: the canvas has another size or place. */
    onViewChange?(view: View): void;

    /** How the game lies in the page; there from `onCreate` on. */
    get view(): View | undefined {
      return this.stage?.view;
    }

    get designSize(): Size {
      return this.options.designSize ?? (this.isGame ? GAME_SIZE : TEST_SIZE);
    }

    /** The kind of renderer that is drawing. */
    get renderType(): number | undefined {
      return this.game?.renderer?.type;
    }

    /** Creates the engine; it calls `init`, and `create` when the files are there. */
    setup(): void {
      const { initialSound, externalContainer, renderType } = this._actions;
      this.initialSound = initialSound;
      this.externalContainer = externalContainer;
      const container = this.getHTMLContainer();
      if (!container) throw new Error('The page has no element "taskContainer" for the task');

      this.engineClock = new EngineClock();
      this.trial = this.engineClock.branch();
      this.keys = new KeyMap();
      let loadingSince = 0;
      this.stage = new Stage(
        {
          container,
          design: this.designSize,
          fit: this.options.fit,
          largest: this.largestCanvas,
          headless: renderType === 'headless',
          frameTweens: this.options.frameTweens,
        },
        {
          init: () => this.init(),
          assets: () => {
            loadingSince = performance.now();
            return this.engineAssets();
          },
          progress: (fraction) => this.dispatchLoadingProgress(fraction),
          fileFailed: (url) => this.dispatchLoadingError(url),
          create: () => {
            console.log(`Preload time: ${performance.now() - loadingSince}ms`);
            this.scene.scene.setVisible(true);
            this.smoothCanvas();
            this.create();
          },
          update: (time, delta) => this.step(time, delta),
          render: () => this.render(),
          fitted: (view) => this.onFitted(view),
        },
      );
      this.game = this.stage.game;
    }

    init(): void {
      this.scene = this.stage!.scene!;
      // A canvas whose picture stays outlives its task.
      this.getCanvas()?.addEventListener(
        'onPlayingAreaBoxChange',
        (event) => this._onPlayingAreaBoxChange(event as CustomEvent<PlayingAreaBox>),
        { signal: this.endSignal },
      );
      this.onInit?.();
    }

    onFitted(view: View): void {
      if (this.factory) this.onViewChange?.(view);
    }

    override takeInsets(box: PlayingAreaBox): void {
      super.takeInsets(box);
      this.stage?.setInsets(this.paddings);
    }

    dispatchLoadingProgress(fraction: number): void {
      this.connections?.loadProgressFunction(fraction);
    }

    dispatchLoadingError(url: string): void {
      console.error(`${url} could not be loaded`);
      this.connections?.loadingFinishedFunction(false);
    }

    /** Makes each loaded sound a member of the task, by its id. */
    override onStartUpSounds(): void {
      const sounds = this.stage?.sounds.createAll() ?? new Map<string, GameSound>();
      this._sounds_name = [...sounds.keys()];
      Object.assign(this, Object.fromEntries(sounds));
      this.startUpSounds();
    }

    override setSound(isOn: boolean): void {
      if (this.stage) this.stage.sounds.isOn = isOn;
    }

    isTaskSoundOn(): boolean {
      return this.stage?.sounds.isOn ?? false;
    }

    override pauseTask(): void {
      super.pauseTask();
      if (!this.stage) return;
      this._soundWasOn = this.sound.isOn();
      this.stage.pause();
      this.keys.clear();
    }

    override resumeTask(): void {
      super.resumeTask();
      // The game stands still behind a video.
      if (!this.stage || this.videoTutorial?.hasStarted()) return;
      const wasPaused = this.stage.resume();
      if (!wasPaused) return;
      // The press that closed a message is none for the game.
      this.keys.clear();
      if (this._soundWasOn) this.sound.on('resume');
      this.after(500, () => this.wakeSound());
    }

    override finishTask(): void {
      if (this.factory) this.factory.removeEventListener?.(GAME_EVENTS, this.listenGameEvent);
      else this.log('Unable to remove game:events listener from undefined Factory', 'warn');
      this.stage?.blockInput();
    }

    override getCanvas(): HTMLCanvasElement | undefined {
      return this.game?.canvas;
    }

    getCamera(): Phaser.Cameras.Scene2D.Camera | undefined {
      return this.scene?.cameras.main;
    }

    /** The frame's page hands its key presses on; games hear them as "keypress" of the scene. */
    keyboardController({ keyCode }: KeyboardEvent): void {
      this.scene?.input.keyboard?.emit('keypress', { key: keyCode });
    }

    /** Loads a picture of the task's folder in play, and answers its texture's key: the path. */
    loadPicture(path: string, scale?: number): Promise<string> {
      return loadPicture(this.scene, this.urlOf(path), { key: path, scale });
    }

    get largestCanvas(): Size {
      return largestCanvasSize(this.designSize);
    }

    /** The engine has loaded the level files already. */
    protected override loadConfig(file: string): Promise<Document | undefined> {
      return Promise.resolve(this.game?.cache.xml.get(file) as Document | undefined);
    }

    protected override release(): void {
      if (this.options.clock === 'stack') this.pause(TIMER_REASONS.ON_DESTROY);
      this.stage?.destroy(this.options.keepPicture);
      this.stage = undefined;
      // The entry object may keep an ended task, and with it a whole engine.
      delete (this as Partial<PhaserTask>).scene;
      this.keys.destroy();
      this.engineClock.destroy();
      super.release();
    }

    /** Where WebGL is missing, pictures would be scaled roughly. */
    private smoothCanvas(): void {
      if (this.renderType !== Phaser.CANVAS) return;
      const { gameContext } = this.game!.renderer as Phaser.Renderer.Canvas.CanvasRenderer;
      gameContext.imageSmoothingQuality = 'high';
      console.log(`[LOG] QUALITY GAME: ${gameContext.imageSmoothingQuality}`);
    }

    private step(time: number, delta: number): void {
      this.engineClock.advance(delta);
      if (this.levels && !this.levels.is_locked) this.onUpdate(time, delta);
      this.keys.endStep();
    }

    private engineAssets(): EngineAsset[] {
      const assets: readonly DrawnAsset[] = this._actions.taskAssets ?? [];
      // The host alone plays the music.
      const music = findMusic(assets);
      const mode = this.levels.getTimerMode();
      return assets
        .filter(
          ({ id, avoidModes }) => id !== '' && !avoidModes?.some((avoided) => avoided === mode),
        )
        .filter((asset) => asset !== music)
        .map((asset) => ({ ...asset, ...this.skinConfig[asset.id ?? ''] }))
        .map((asset) => toEngineAsset(asset, (path) => this.urlOf(path)));
    }

    /** Phones suspend or interrupt the sound for good while a game stands still. */
    private wakeSound(): void {
      const state: string | undefined = this.stage?.sounds.contextState;
      if (state === 'suspended' || state === 'interrupted') {
        this.log(`Resuming audio after pause, was ${state}`, 'info', 'GAME');
        void this.stage?.sounds.wake();
      } else {
        this.log('Audio context seems to have been resumed by itself, continue', 'info', 'GAME');
      }
    }
  };
}
