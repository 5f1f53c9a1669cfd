import { type EngineAsset, isSound, queueAssets } from './assets';
import { type Fit, type Placement, type Size, type View, placeCanvas, viewOf } from './fit';
import { attempt } from '../../core/attempt';
import type { Point } from '../../core/screen-points';
import { FrameSteps, LONGEST_FRAME_MS, STEP_MS } from '../frame-steps';
import type { GameStage } from '../game-stage';
import { type Insets, NO_INSETS } from '../insets';
import { enlargement, sharpenScene, smoothPictures } from './sharpness';
import { Sounds } from './sounds';

export interface StageOptions {
  container: HTMLElement;
  design: Size;
  fit?: Fit;
  /** Largest size at which the canvas is shown whole; the design size when left out. */
  largest?: Size;
  /** Without a picture, for tests. */
  headless?: boolean;
  /** The engine's tweens advance with the steps of play, not with the time between frames. */
  frameTweens?: boolean;
}

/** What the engine calls, in this order; `update` and `render` again and again. */
export interface StageHooks {
  init?(): void;
  /** The files to load, asked for when the engine is ready to take them. */
  assets(): readonly EngineAsset[];
  progress?(fraction: number): void;
  fileFailed?(url: string): void;
  create(): void;
  /** One step of play, 60 times a second on any display. `time` is on the clock of `performance.now()`. */
  update?(time: number, deltaMs: number): void;
  render?(): void;
  /** The canvas has a new size or place in the page. */
  fitted?(view: View): void;
}

/** The engine's game as tasks see it: with the design size, whatever size the canvas has. */
export type EngineGame = Phaser.Game & { world: Size };

/** The engine's types leave this out. */
type DragInput = Phaser.Input.InputPlugin & {
  processDragUpEvent(pointer: Phaser.Input.Pointer): number;
};

/**
 * A 2D engine that runs one scene for one task: it loads the task's files, fits the canvas to its
 * container, steps the game at a fixed rate, pauses and ends. It knows nothing of tasks.
 */
export class Stage implements GameStage {
  readonly game: EngineGame;
  readonly sounds: Sounds;
  scene?: Phaser.Scene;
  view?: View;

  private readonly steps = new FrameSteps();
  private readonly enlargement: number;
  private readonly resizes: ResizeObserver;
  /** What the canvas is placed by at present. */
  private placing: Pick<StageOptions, 'design' | 'fit'>;
  private insets: Insets = { ...NO_INSETS };
  private created = false;
  private paused = false;
  private ended = false;

  constructor(
    private readonly options: StageOptions,
    private readonly hooks: StageHooks,
  ) {
    const { container, design, headless } = options;
    this.placing = options;
    const shownWidth = this.place().width * (window.devicePixelRatio || 1);
    this.enlargement = headless ? 1 : enlargement(design, shownWidth);
    const game = new Phaser.Game({
      type: headless ? Phaser.HEADLESS : Phaser.AUTO,
      parent: container,
      width: design.width,
      height: design.height,
      scale: { mode: Phaser.Scale.NONE },
      transparent: true,
      banner: false,
      // The task decides when its canvas takes the focus.
      autoFocus: false,
      input: {
        // Page elements above the canvas keep their presses to themselves.
        windowEvents: false,
        activePointers: 3,
        // The document hears a key before the window, where the frame's page may prevent it.
        keyboard: { target: document },
      },
      loader: {
        crossOrigin: 'anonymous',
        // An app's own files come with status 0, under the scheme of its pages.
        localScheme: ['file:', location.protocol],
      },
      render: { antialias: true, roundPixels: true, mipmapFilter: 'LINEAR_MIPMAP_LINEAR' },
      scene: {
        init: () => this.onInit(),
        preload: () => this.onPreload(),
        create: () => this.onCreate(),
        update: (time: number) => this.onUpdate(time),
      },
    });
    // The engine counts no frame as longer than 1/60 s at the start and while the page lacks focus.
    game.loop.smoothDelta = (delta) => Math.min(delta, LONGEST_FRAME_MS);
    // It asks for its next frame only at the end of the last, and one that fails would have no end.
    const frame = game.step.bind(game);
    game.step = (time, delta) => attempt(() => frame(time, delta));

    this.game = Object.assign(game, { world: { ...design } });
    this.sounds = new Sounds(game);
    this.resizes = new ResizeObserver(() => this.refit());
    this.resizes.observe(container);
  }

  get canvas(): HTMLCanvasElement {
    return this.game.canvas;
  }

  get isPaused(): boolean {
    return this.paused;
  }

  /** Page pixels that the host keeps free inside the container. */
  setInsets(insets: Insets): void {
    this.insets = { ...insets };
    this.refit();
  }

  /** Gives the canvas another design size, with which it fills the container; without one it is as at first. */
  fill(size?: Size): void {
    if (this.ended) return;
    this.placing = size ? { design: size, fit: 'fill' } : this.options;
    const { width, height } = this.placing.design;
    Object.assign(this.game.world, { width, height });
    this.game.scale.resize(width, height);
    // The engine leaves a camera alone whose size isn't exactly the old one.
    this.scene?.cameras.main.setViewport(0, 0, width, height);
    this.refit();
  }

  /** Fits the canvas to the container as that is now. */
  refit(): void {
    const { canvas, scale } = this.game;
    const { clientWidth: width, clientHeight: height } = this.options.container;
    if (this.ended || !canvas || width === 0 || height === 0) return;

    const place = this.place();
    canvas.style.width = `${place.width}px`;
    canvas.style.height = `${place.height}px`;
    canvas.style.marginLeft = `${place.left}px`;
    canvas.style.marginTop = `${place.top}px`;
    // Without this the engine goes on turning presses into places by the old size.
    scale.getParentBounds();
    scale.refresh();

    this.view = viewOf(this.placing.design, place, { width, height }, this.insets);
    this.hooks.fitted?.(this.view);
  }

  /** Lets the main camera show the part of the canvas that the container shows. */
  fitCamera(): void {
    const camera = this.scene?.cameras.main;
    const { scale, canvas } = this.game;
    if (this.ended || !camera || !canvas) return;

    const { left, top, width, height } = this.place();
    const { clientWidth, clientHeight } = this.options.container;
    const { x, y } = scale.displayScale;
    camera.setViewport(
      Math.max(0, -left) * x,
      Math.max(0, -top) * y,
      Math.min(width, clientWidth) * x,
      Math.min(height, clientHeight) * y,
    );
  }

  pause(): void {
    if (this.paused || this.ended) return;
    this.paused = true;
    this.sounds.pause();
    if (this.created) this.scene?.scene.pause();
  }

  resume(): boolean {
    if (!this.paused || this.ended) return false;
    this.paused = false;
    this.sounds.resume();
    if (this.created) this.scene?.scene.resume();
    return true;
  }

  blockInput(): void {
    this.game.input.enabled = false;
  }

  destroy(keepPicture = false): void {
    if (this.ended) return;
    this.ended = true;
    this.resizes.disconnect();
    this.sounds.destroy();
    this.blockInput();
    // The engine keeps canvases without WebGL for its next game.
    this.canvas?.removeEventListener('pointerdown', capturePointer);
    this.game.destroy(!keepPicture);
    // The engine goes at its next frame, and a hidden page has none.
    if (document.hidden) setTimeout(() => this.game.loop.running && this.game.loop.tick());
    this.scene = undefined;
  }

  private place(): Placement {
    const { container, largest } = this.options;
    const { design, fit = 'all' } = this.placing;
    const size = { width: container.clientWidth, height: container.clientHeight };
    const mode = typeof fit === 'function' ? fit(size, this.insets) : fit;
    return placeCanvas(mode, design, size, largest);
  }

  /** Canvas pixels per design pixel, across and down. */
  private sharpness(): Point {
    const most = this.enlargement;
    if (this.game.renderer.type !== Phaser.CANVAS) return { x: most, y: most };
    // Without WebGL each pixel takes its time in every frame: the canvas has no more of them than the screen shows.
    const { width, height } = this.place();
    const { design } = this.placing;
    const ratio = window.devicePixelRatio || 1;
    // A hidden page has no size.
    const shown = (share: number) => Math.min(most, share * ratio || 1);
    return { x: shown(width / design.width), y: shown(height / design.height) };
  }

  private onInit(): void {
    if (this.ended) return;
    const scene = (this.scene = this.game.scene.scenes[0]);
    const { renderer } = this.game;
    const isPlain = renderer.type === Phaser.CANVAS;
    // Without WebGL it means pictures half a pixel larger, which then have to be scaled in every frame.
    if (isPlain) scene.cameras.main.setRoundPixels(false);
    // Shown by the task once it has something to show.
    scene.scene.setVisible(false);
    if (isPlain) smoothPictures(renderer as Phaser.Renderer.Canvas.CanvasRenderer);
    if (isPlain || this.enlargement > 1) sharpenScene(scene, () => this.sharpness());
    this.driveTweens(scene);
    const { canvas } = this.game;
    // Otherwise a mouse button that is let go outside the canvas counts as pressed for good.
    canvas.addEventListener('pointerdown', capturePointer);
    scene.events.on('preupdate', (_time: number, delta: number) => {
      this.steps.add(delta);
      this.sounds.clock.advance(delta);
    });
    scene.events.on('render', () => this.hooks.render?.());
    // Not until now, a frame after `resume`, does the engine hear fingers again.
    scene.events.on('resume', () => this.endLostDrags());
    this.refit();
    this.hooks.init?.();
  }

  private onPreload(): void {
    if (!this.scene) return;
    const assets = this.hooks.assets();
    this.sounds.files = assets.filter(isSound).map(({ id }) => id);
    queueAssets(this.scene, assets, this.hooks);
  }

  private onCreate(): void {
    if (this.ended) return;
    this.hooks.create();
    // The engine refuses a pause while it loads: what was asked for until now holds from here on.
    this.created = true;
    if (this.paused) this.scene?.scene.pause();
  }

  private onUpdate(time: number): void {
    this.steps.run(
      () => this.hooks.update?.(time, STEP_MS),
      () => this.paused || this.ended,
    );
  }

  /** The engine's tweens read the wall clock, and would jump by the length of every pause. */
  private driveTweens(scene: Phaser.Scene): void {
    const { frameTweens } = this.options;
    scene.tweens.getDelta = () => (frameTweens ? this.steps.due * STEP_MS : this.steps.frameMs);
  }

  /** A finger lifted during a pause ended its drag unheard; the next press would go on with it. */
  private endLostDrags(): void {
    const input = this.scene?.input as DragInput | undefined;
    if (!input) return;
    for (const pointer of input.manager.pointers) {
      if (pointer.isDown || input.getDragState(pointer) === 0) continue;
      input.processDragUpEvent(pointer);
      input.setDragState(pointer, 0);
    }
  }
}

function capturePointer({ currentTarget, pointerId }: PointerEvent): void {
  (currentTarget as Element).setPointerCapture(pointerId);
}
