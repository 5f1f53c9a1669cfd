import type { MotionReading, PlayingAreaBox } from '#host-contract/task-actions';
import { GameTask } from './game-task';
import type { TrialBoard } from './trial-board';

/** A font of the task: the name under which the page knows it, and its file. */
export type FontEntry = [alias: string, relativePath: string];

type MeasuredContainer = HTMLElement & { oldWidth?: number; oldHeight?: number };

const SIZE_CHECK_MS = 250;

/** What a game on the game base has to do with the page around it: fonts, size, insets, cursor, motion. */
export class GamePage extends GameTask {
  /** The canvas fills the window; games keep their own elements inside the playing area. */
  static override extendPlayingAreaBoxToDeviceEdges = true;

  declare factory?: TrialBoard;

  /** The game wants no cursor; while it is paused the cursor shows all the same. */
  has_hidden_cursor!: boolean;
  is_paused_task!: boolean;
  private _gyroscope?: Promise<void>;

  onPreloadFonts(): FontEntry[] {
    return [['Vezivozi', 'fonts/Roboto-Regular.ttf']];
  }

  /** Never fails: a game without one of its fonts is still playable. */
  async fetchFont(alias: string, relativePath: string): Promise<void> {
    if (typeof relativePath !== 'string') {
      console.error(`[QUORVGAME] Relative path of "${alias}" font is not a string`);
      return;
    }
    try {
      const source = `url("${this.urlOf(relativePath)}") format('truetype')`;
      document.fonts.add(await new FontFace(alias, source).load());
    } catch {
      console.error(`[QUORVGAME] Font ${alias} could not be loaded from ${relativePath}`);
    }
  }

  /** Resizes at once, and again at each later check that finds another container. */
  resizeCallback(checks = 0): Promise<void>[] {
    this.onResize();
    return Array.from(
      { length: checks },
      (_, i) =>
        new Promise((resolve) => {
          this.after(i * SIZE_CHECK_MS, () => {
            this.checkSize();
            resolve();
          });
        }),
    );
  }

  private checkSize(): void {
    const container: MeasuredContainer | null = this.getHTMLContainer();
    if (!container) return;
    const { clientWidth: width, clientHeight: height, oldWidth, oldHeight } = container;
    if (width * height === 0 || width === oldWidth || height === oldHeight) return;
    container.oldWidth = width;
    container.oldHeight = height;
    this.onResize();
  }

  onResize(): void {
    this.tutorial?.resize();
    this.factory?.resize?.();
  }

  override pauseTask(): void {
    this.showCursor();
    this.is_paused_task = true;
    super.pauseTask();
  }

  override resumeTask(): void {
    this.is_paused_task = false;
    if (this.has_hidden_cursor) this.hideCursor();
    else this.showCursor();
    super.resumeTask();
  }

  override hideCursor(): void {
    if (!this.is_paused_task) super.hideCursor();
    this.has_hidden_cursor = true;
  }

  override showCursor(): void {
    if (!this.is_paused_task) super.showCursor();
    this.has_hidden_cursor = false;
  }

  override _onPlayingAreaBoxChange(event: CustomEvent<PlayingAreaBox>): void {
    super._onPlayingAreaBoxChange(event);
    void this.resizeCallback();
  }

  /** Keeps the whole container inside the playing area, unless the game places its parts itself. */
  override _setPaddings({ top, right, bottom, left }: PlayingAreaBox): void {
    const container = this.getHTMLContainer();
    if (container) container.style.margin = `${top}px ${right}px ${bottom}px ${left}px`;
  }

  _getPaddings(): PlayingAreaBox {
    return this.paddings;
  }

  /** Asks the host once for the device's motion; `gyroscopeCallback` then gets every reading. */
  enableGyroscope({ frequency }: { frequency?: number } = {}): Promise<void> {
    if (!this.connections) return Promise.reject();
    this._gyroscope ??= this.connections
      .getNativeGyroscope(
        { frequency: typeof frequency === 'number' ? frequency : 1000 / 30 },
        (reading) => this.gyroscopeCallback(reading),
      )
      .then(
        () => console.error('[QUORVGAME] Enabled Gyroscope.'),
        () => {
          console.error('[QUORVGAME] Enabling Gyroscope has failed.');
          return Promise.reject();
        },
      );
    return this._gyroscope;
  }

  gyroscopeCallback(_reading: MotionReading): void {}

  /** The frame's page hands key presses on. */
  keyboardController(_event: KeyboardEvent): void {}

  protected showCanvas(isVisible: boolean): void {
    const canvas = this.getCanvas();
    if (canvas) canvas.style.visibility = isVisible ? '' : 'hidden';
  }
}
