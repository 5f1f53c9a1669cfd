import type { PlayingAreaBox } from '#host-contract/task-actions';
import { GAME_SIZE, TEST_SIZE } from '#host-contract/task-keys';
import type { GameTask } from './game-task';
import { loadPicture } from './pictures';
import { type EngineAsset, hasArrived, toEngineAsset } from './phaser/assets';
import {
  type Size,
  type View,
  isUpright,
  largestCanvasSize,
  placeParts,
  worldFilling,
} from './phaser/fit';
import { type EngineGame, Stage } from './phaser/stage';

// Classes can only be extended by a function when their constructor takes anything.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
type TaskClass = new (...values: any[]) => GameTask;

/** Puts a kind of task on the 2D engine: its files, its canvas and its scene. */
export function onPhaser<Base extends TaskClass>(TaskBase: Base) {
  return class PhaserTask extends TaskBase {
    declare game?: EngineGame;
    declare stage?: Stage;
    /** Games build all their objects in it. */
    scene!: Phaser.Scene;

    onInit?(): void;
    /** Called once the board is there, and whenever the canvas has got another size or place. */
    onViewChange?(view: View): void;

    /** How the game lies in the page; there from `onCreate` on. */
    get view(): View | undefined {
      return this.stage?.view;
    }

    get designSize(): Size {
      return this.options.designSize ?? (this.isGame ? GAME_SIZE : TEST_SIZE);
    }

    /** The size of the game's world on a page that it fills. Where there is none, `fit` places the game. */
    worldFor(page: Size): Size | undefined {
      const { upright } = this.options;
      if (!upright || !isUpright(page)) return undefined;
      return 'board' in upright ? placeParts(page, upright).world : worldFilling(page, upright);
    }

    /** The kind of renderer that is drawing. */
    get renderType(): number | undefined {
      return this.game?.renderer?.type;
    }

    /** Creates the engine; it calls `init`, and `create` when the files are there. */
    setup(): void {
      const container = this.prepareStage();
      let loadingSince = 0;
      let files: EngineAsset[] = [];
      this.stage = new Stage(
        {
          container,
          design: this.designSize,
          fit: this.options.fit,
          largest: this.largestCanvas,
          headless: this._actions.renderType === 'headless',
          frameTweens: this.options.frameTweens,
        },
        {
          init: () => this.init(),
          assets: () => {
            loadingSince = performance.now();
            files = this.engineFiles.map((file) => toEngineAsset(file, (path) => this.urlOf(path)));
            return files;
          },
          progress: (fraction) => this.dispatchLoadingProgress(fraction),
          fileFailed: (url) => this.dispatchLoadingError(url),
          create: () => {
            console.log(`Preload time: ${performance.now() - loadingSince}ms`);
            // Most of what can be seen comes in atlases. Another lost file only leaves a gap.
            const isDrawable = files.every(
              (file) => !file.type.startsWith('atlas') || hasArrived(this.game!, file),
            );
            if (!isDrawable) return this.connections.loadingFailedFunction();
            this.scene.scene.setVisible(true);
            this.smoothCanvas();
            this.create();
          },
          update: (time, delta) => this.step(time, delta),
          render: () => this.render(),
          fitted: (view) => this.fitWorld(view),
        },
      );
      this.game = this.stage.game;
    }

    init(): void {
      this.scene = this.stage!.scene!;
      this.watchCanvas();
      this.onInit?.();
    }

    /** Gives the world the size that it has in the present container. */
    fitWorld(view: View): void {
      const { clientWidth, clientHeight } = this.getHTMLContainer()!;
      const filling = this.worldFor({ width: clientWidth, height: clientHeight });
      const wanted = filling ?? this.designSize;
      const { width, height } = this.game!.world;
      // This comes back here, with the new size.
      if (wanted.width !== width || wanted.height !== height) this.stage!.fill(filling);
      else this.onFitted(view);
    }

    onFitted(view: View): void {
      if (this.factory) this.onViewChange?.(view);
    }

    override takeInsets(box: PlayingAreaBox): void {
      super.takeInsets(box);
      this.stage?.setInsets(this.paddings);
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
      // The entry object may keep an ended task, and with it a whole engine.
      delete (this as Partial<PhaserTask>).scene;
      super.release();
    }

    /** Where WebGL is missing, pictures would be scaled roughly. */
    private smoothCanvas(): void {
      if (this.renderType !== Phaser.CANVAS) return;
      const { gameContext } = this.game!.renderer as Phaser.Renderer.Canvas.CanvasRenderer;
      gameContext.imageSmoothingQuality = 'high';
      console.log(`[LOG] QUALITY GAME: ${gameContext.imageSmoothingQuality}`);
    }
  };
}
