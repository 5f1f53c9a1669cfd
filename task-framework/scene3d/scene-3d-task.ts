import { DeviceDetector } from '../core/device-detector';
import type { Task } from '../core/task';
import { QuorvGame } from '../game/quorv-game';
import { Pointer, type PointerOptions } from './pointer';
import type { Solids } from './solids';
import { SceneStage } from './stage';

/**
 * The base of 3D games. They put their scene together in `buildScene`, and then go the same way as 2D games on the
 * common game base. Steps of play are in seconds here; clocks count milliseconds, as everywhere.
 */
export class Scene3DTask extends QuorvGame {
  declare stage?: SceneStage;
  /** The engine's application. */
  app!: pc.AppBase;
  /** Games put everything in here. */
  scene!: pc.Entity;
  /** Looks at the scene; `buildScene` places it. */
  camera!: pc.Entity;
  /** Makes things of shapes and colours. */
  solids!: Solids;

  private pointers!: Pointer[];

  constructor(...values: ConstructorParameters<typeof Task>) {
    super(...values);
    DeviceDetector.checkWebGL();
  }

  override get version(): string {
    return 'SCENE3D';
  }

  /** Puts everything into the scene, before `onCreate`. */
  buildScene(): void {}

  onInit?(): void;

  override setup(): void {
    const container = this.prepareStage();
    this.pointers = [];
    try {
      this.stage = new SceneStage(container, {
        progress: (fraction) => this.dispatchLoadingProgress(fraction),
        fileFailed: (url) => this.dispatchLoadingError(url),
        build: () => this.buildScene(),
        create: () => {
          this.onInit?.();
          this.create();
        },
        update: (time, delta) => this.step(time, delta, delta * 1000),
        // Until play begins, its start sees to the size.
        resized: () => void (this.has_init_game && this.onResize()),
      });
    } catch (error) {
      console.error((error as Error).message);
      this.connections.graphicsMissingFunction();
      this.release();
      throw error;
    }
    console.log(`[PLAYCANVAS] v${pc.version}`);
    const { app, scene, camera, solids } = this.stage;
    Object.assign(this, { app, scene, camera, solids, game: scene });
    this.watchCanvas();
    this.stage.load(
      this.engineFiles
        .filter(({ type }) => type === 'audio')
        .map(({ id, path }) => ({ id: id ?? path, url: this.urlOf(path) })),
    );
  }

  getCamera(): pc.Entity {
    return this.camera;
  }

  /** Follows a finger or the mouse on the canvas, or on another element. A pause ends its drags. */
  followPointer(options: PointerOptions): Pointer {
    const element = options.element ?? this.getCanvas()!;
    const isHeld = () => this.stage?.isPaused ?? true;
    const pointer = new Pointer(element, options, isHeld, this.endSignal);
    this.pointers.push(pointer);
    return pointer;
  }

  override pauseTask(): void {
    super.pauseTask();
    for (const pointer of this.pointers) pointer.drop();
  }

  /** The canvas follows its container by itself. */
  override resizeCallback(): [] {
    this.onResize();
    return [];
  }

  override onResize(): void {
    super.onResize();
    this.stage?.draw();
  }

  /** The canvas reaches behind the insets; games keep their own things clear of them. */
  override _setPaddings(): void {}

  protected override release(): void {
    super.release();
    // The entry object may keep an ended task, and with it a whole engine.
    for (const name of ['app', 'camera', 'scene', 'solids'] as const)
      delete (this as Partial<Scene3DTask>)[name];
  }
}
