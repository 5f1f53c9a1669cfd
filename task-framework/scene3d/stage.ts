import { DeviceDetector } from '../core/device-detector';
import { addressValue } from '../core/standalone-run';
import { FrameSteps, STEP_MS } from '../game/frame-steps';
import type { GameStage } from '../game/game-stage';
import { Sharpness } from './sharpness';
import { type Solids, solids } from './solids';
import { SceneSounds } from './sounds';

/** Without a graphics card most of the time goes into sharpness, smooth edges and shadows: tests do without them. */
export const isPlain = addressValue('graphics') === 'plain';

interface SoundFile {
  id: string;
  url: string;
}

/** What the stage calls, in this order; `update` and `resized` again and again. */
export interface SceneHooks {
  /** From 0 to 1, after each file. */
  progress(fraction: number): void;
  /** A file that didn't arrive or can't be read. Loading goes on without it. */
  fileFailed(url: string): void;
  /** The sounds are there: now everything is put into the scene. */
  build(): void;
  create(): void;
  /** One step of play, 60 times a second on any display. Both times in seconds. */
  update(time: number, delta: number): void;
  resized(): void;
}

/**
 * A 3D engine that runs one scene for one task: it loads the task's sounds, fills the container with its canvas,
 * steps the game at a fixed rate, pauses and ends. It knows nothing of tasks.
 */
export class SceneStage implements GameStage {
  readonly canvas = document.createElement('canvas');
  readonly app: pc.AppBase;
  /** Everything is put in here. */
  readonly scene: pc.Entity;
  readonly camera: pc.Entity;
  readonly solids: Solids;
  readonly sounds: SceneSounds;
  isPaused = false;

  private readonly steps = new FrameSteps();
  private readonly sharpness: Sharpness;
  private readonly resizes = new ResizeObserver(() => this.hooks.resized());
  private time = 0;
  private hasStarted = false;
  private ended = false;

  constructor(
    container: HTMLElement,
    private readonly hooks: SceneHooks,
  ) {
    const { canvas } = this;
    canvas.style.cssText = 'display: block; width: 100%; height: 100%; touch-action: none';
    // The page sends its events to the first canvas.
    container.prepend(canvas);

    const options = new pc.AppOptions();
    options.graphicsDevice = openGraphics(canvas);
    options.soundManager = new pc.SoundManager();
    options.componentSystems = [
      pc.RenderComponentSystem,
      pc.CameraComponentSystem,
      pc.LightComponentSystem,
    ];
    options.resourceHandlers = [pc.AudioHandler];
    options.devtools = false;

    this.app = new pc.AppBase(canvas);
    // The task pauses its sounds by itself.
    Object.assign(this.app, { onVisibilityChange() {} });
    this.app.init(options);
    this.app.setCanvasFillMode(pc.FILLMODE_NONE);
    this.app.setCanvasResolution(pc.RESOLUTION_AUTO);
    // One light needs no table of lights.
    this.app.scene.clusteredLightingEnabled = false;
    this.app.on('update', (seconds: number) => this.onFrame(seconds));
    options.graphicsDevice.on('devicerestored', () => this.draw());
    this.solids = solids(this.app);
    const root = this.app.root as pc.Entity;
    this.scene = this.solids.group(root, { name: 'Game' });
    this.camera = this.solids.group(root, { name: 'Camera' });
    // The page's background shows through.
    this.camera.addComponent('camera', { clearColor: new pc.Color(0, 0, 0, 0) });
    this.sounds = new SceneSounds(options.soundManager, this.app.assets);
    this.sharpness = new Sharpness(options.graphicsDevice, {
      isMobile: DeviceDetector.isMobile(),
      sharpest: isPlain ? 0.5 : undefined,
    });
  }

  /** Loads the sounds. Then the scene is built, and the game begins. */
  load(files: readonly SoundFile[]): void {
    const { app, hooks } = this;
    app.on('preload:progress', (fraction: number) => hooks.progress(fraction));
    app.assets.on('error', (_reason: unknown, { file }: { file: SoundFile }) =>
      hooks.fileFailed(file.url),
    );
    for (const { id, url } of files) {
      const asset = new pc.Asset(id, 'audio', { url });
      asset.preload = true;
      app.assets.add(asset);
    }
    // Each try takes twice as long as the one before, and a game can do without a sound.
    app.loader.enableRetry(3);
    // Without files the engine is ready at once, before the task itself is.
    app.preload(() => queueMicrotask(() => this.begin()));
  }

  pause(): void {
    if (this.isPaused || this.ended) return;
    this.isPaused = true;
    this.app.timeScale = 0;
    this.app.autoRender = false;
    this.sounds.pause();
    this.draw();
  }

  resume(): boolean {
    if (!this.isPaused || this.ended) return false;
    this.isPaused = false;
    this.app.timeScale = 1;
    this.app.autoRender = true;
    this.sounds.resume();
    this.draw();
    return true;
  }

  /** Draws at once: a pause has no frames, and a new size would stretch the last one. */
  draw(): void {
    if (this.hasStarted && !this.ended && !this.app.graphicsDevice.contextLost) this.app.render();
  }

  blockInput(): void {
    this.canvas.style.pointerEvents = 'none';
  }

  destroy(keepPicture = false): void {
    if (this.ended) return;
    this.ended = true;
    this.resizes.disconnect();
    this.sounds.destroy();
    if (!keepPicture) {
      this.canvas.remove();
      this.giveContextBack();
    }
    // Within a frame the engine waits for its end.
    this.app.destroy();
  }

  private begin(): void {
    if (this.ended) return;
    this.hooks.build();
    this.app.start();
    this.hasStarted = true;
    this.resizes.observe(this.canvas);
    this.hooks.create();
  }

  private onFrame(seconds: number): void {
    // The engine goes on counting frames in a pause, without time.
    if (this.isPaused || this.ended) return;
    this.steps.add(seconds * 1000);
    this.sharpness.add(this.steps.frameMs);
    this.sounds.clock.advance(this.steps.frameMs);
    this.steps.run(
      () => this.hooks.update((this.time += STEP_MS / 1000), STEP_MS / 1000),
      () => this.isPaused || this.ended,
    );
  }

  /** Browsers keep few contexts at a time, and take away the oldest ones in use. */
  private giveContextBack(): void {
    const { gl } = this.app.graphicsDevice as pc.WebglGraphicsDevice;
    const lose = () => gl.getExtension('WEBGL_lose_context')?.loseContext();
    // The engine still needs it for its own end.
    this.app.once('destroy', () => queueMicrotask(lose));
  }
}

/** Fails with a reason for the log where the device can't draw in 3D. */
function openGraphics(canvas: HTMLCanvasElement): pc.WebglGraphicsDevice {
  try {
    return new pc.WebglGraphicsDevice(canvas, { alpha: true, antialias: !isPlain });
  } catch (error) {
    canvas.remove();
    throw new Error(whyNot(error as Error), { cause: error });
  }
}

function whyNot(error: Error): string {
  if (!('WebGL2RenderingContext' in window)) {
    return 'This page requires a browser that supports WebGL.';
  }
  if (error.message === 'WebGL not supported') {
    return "It doesn't appear your computer can support WebGL.";
  }
  return `Could not initialize application. Error: ${error}`;
}
