/*
 * Carries a 2D game from construction to play, and keeps its canvas fitted to the window. The
 * constructor runs `setup`, which prepares the scale hooks. `create` then marks the engine with
 * the host's kind, measures the free space and refits the stage. `onCreate` holds the game while
 * the levels are read, and starts play after that. Later changes of view or insets go through the
 * base class first and then on to the scale hooks.
 */
import type { PlayingAreaBox } from '#host-contract/task-actions';
import { DeviceDetector } from '../core/device-detector';
import type { LogLevel } from '../core/logger';
import type { SavedGame } from '../core/saved-game';
import type { Task } from '../core/task';
import { GameTask } from './game-task';
import { onPhaser } from './on-phaser';
import type { View } from './phaser/fit';
import { type FreeSpace, freeSpaceIn } from './phaser/free-space';
import type { EngineGame } from './phaser/stage';
import { ScaleHooks, type ScaledGame } from './scale-hooks';

/** Tells games whether they run as a web page on a desktop. */
interface HostFlags {
  isInsideSite?: boolean;
  isInsideMobileBrowser?: boolean;
  useDesktopRules?: boolean;
}

/** The base of most 2D games: they set up and score their levels themselves. */
export class Canvas2DTask extends onPhaser(GameTask) implements Partial<FreeSpace>, ScaledGame {
  /** The canvas has been fitted since the present task was set up. */
  static scaleFactorIsSet?: boolean;

  /**
   * `declare` narrows the type without emitting a field, which could reset what the base
   * constructor has stored.
   */
  declare game?: EngineGame & HostFlags;
  canvasWidth!: number;
  canvasHeight!: number;

  aspectRatio?: number;
  horizontalFreeSpace?: number;
  verticalFreeSpace?: number;
  marginTop?: number;
  marginLeft?: number;
  marginBottom?: number;
  marginRight?: number;

  _setScale?: ScaledGame['_setScale'];
  _updatePlayingAreaBox?: ScaledGame['_updatePlayingAreaBox'];

  private scaleHooks!: ScaleHooks;

  constructor(...values: ConstructorParameters<typeof Task>) {
    super(...values);
    this.has_init_game = false;
    // Comes after `super`, so the fields of this class are initialised by now. Those of a subclass
    // are not: their initialisers run when this constructor has returned, so an override of
    // `setup` can't read them yet.
    this.setup();
  }

  /** Settles once the canvas has its size in the page: only then can page elements be laid over it. */
  static isScaleFactorSet(game: Phaser.Game): Promise<void> {
    // The flag is static and so shared by all tasks; `setup` clears it to make the next one wait
    // for a resize of its own.
    if (Canvas2DTask.scaleFactorIsSet) return Promise.resolve();
    return new Promise((resolve) => {
      game.scale.once('resize', () => {
        Canvas2DTask.scaleFactorIsSet = true;
        resolve();
      });
    });
  }

  override get version(): string {
    return 'CANVAS2D_V2';
  }

  override setup(): void {
    Canvas2DTask.scaleFactorIsSet = undefined;
    // `onFitted` and `takeInsets` use the hooks unchecked, so they have to exist before either is
    // called.
    this.scaleHooks = new ScaleHooks(this);
    const { width, height } = this.designSize;
    this.canvasWidth = width;
    this.canvasHeight = height;
    super.setup();
  }

  override create(): void {
    const isInsideSite = DeviceDetector.isInsideSite();
    const isInsideMobileBrowser = DeviceDetector.isMobileBrowser();
    Object.assign(this.game!, {
      isInsideSite,
      isInsideMobileBrowser,
      useDesktopRules: isInsideSite && !isInsideMobileBrowser,
    });
    // Called for its listener, which sets the flag; the promise itself isn't needed. It listens
    // before the refit below, so a resize set off by that isn't missed.
    void Canvas2DTask.isScaleFactorSet(this.game!);
    this.handleScreenSize();
    super.create();
  }

  /** Reads the levels and starts play. */
  override onCreate(): void {
    this.takeInsets(this.container_paddings);
    this.holdUntilPlay();
    void this.begin();
  }

  /** Play has begun. */
  onCreated(): void {}

  handleScreenSize(): void {
    const window = { width: innerWidth, height: innerHeight };
    Object.assign(this, freeSpaceIn(window, this.largestCanvas, this.designSize));
    this.stage?.refit();
  }

  /** Goes on at a saved position; the place of the tutorial stands for the sublevel after it. */
  override setupFromSave(save?: SavedGame): void {
    // A save at level 1, sublevel 0 goes on at level 1, sublevel 1. `Number` lets ids that are
    // text match too. Outside training, a game with modes keeps its present level but still takes
    // the score and the saved state.
    if (!save) return;
    if (this.isTrainingMode || !this.gameMode) {
      const { level, sublevel } = save.settings;
      const isTutorialsPlace = Number(level?.id) === 1 && Number(sublevel?.id) === 0;
      if (isTutorialsPlace) this.levels.setLevel(1, 1);
      else this.levels.setLevel(level?.id, sublevel?.id);
    }
    this.levels.setScore(save.score);
    this.setupLevel(save.save);
  }

  override log(message: string, level?: LogLevel, sender = 'GAME'): void {
    super.log(message, level, sender);
  }

  override onFitted(view: View): void {
    super.onFitted(view);
    this.scaleHooks.onCanvasSize(view.pixels);
    const container = this.getHTMLContainer();
    if (!container) return;
    this.scaleHooks.onContainerSize({
      width: container.clientWidth,
      height: container.clientHeight,
    });
  }

  override takeInsets(box: PlayingAreaBox): void {
    super.takeInsets(box);
    // Hands on `paddings` as they stand after the base class has taken the box, not the box
    // itself.
    this.scaleHooks.onInsets(this.paddings);
  }

  protected override showBackground(): boolean {
    const isShown = super.showBackground();
    if (!isShown) {
      this.log(
        'Unable to find row with id equal to css_background on selected XML, no background will be added',
        'warn',
        'Canvas2DTask',
      );
    }
    return isShown;
  }

  private async begin(): Promise<void> {
    const levels = await this.readLevels();
    // The game may end during either wait, hence a check after each one. Without levels play
    // doesn't start, and `onCreated` isn't called.
    if (!levels || this.destroyed) return;
    this.tutorial?.create();
    await this.startPlay();
    if (!this.destroyed) this.onCreated();
  }
}
