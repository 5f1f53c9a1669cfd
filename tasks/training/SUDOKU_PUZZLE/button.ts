import type { Point } from '#task-framework/core/screen-points';
import type { Game } from './game';
import { PANEL_SCALE } from './layout';

const PRESS_MS = 120;
const PRESSED_SCALE = 0.94;
export const OFF_ALPHA = 0.5;
/** The face of a button lies a little higher than its middle. */
export const FACE_Y = -6;

/** A button of the panel, with whatever lies on it. */
export class PanelButton {
  readonly group: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;
  private isEnabled = true;
  private alpha = 1;

  constructor(
    private readonly task: Game,
    panel: Phaser.GameObjects.Container,
    frame: string,
    { x, y }: Point,
    private readonly onPress: () => void,
  ) {
    const { scene } = task;
    this.picture = scene.make.image({ key: 'atlas', frame, scale: PANEL_SCALE }, false);
    const { displayWidth, displayHeight } = this.picture;
    this.group = scene.add.container(x + displayWidth / 2, y + displayHeight / 2, this.picture);
    this.picture.setInteractive({ cursor: 'pointer' }).on('pointerdown', () => this.press());
    panel.add(this.group);
  }

  /** Also for its key. */
  press(): void {
    if (!this.isEnabled || this.task.factory!.uiBlocked) return;
    this.group.setScale(PRESSED_SCALE);
    this.task.engineClock.tween(this.group, { scaleX: 1, scaleY: 1 }, PRESS_MS);
    this.onPress();
  }

  show(frame: string): void {
    this.picture.setFrame(frame);
  }

  enable(isEnabled = true): void {
    this.isEnabled = isEnabled;
    this.picture.input!.enabled = isEnabled;
    this.updateAlpha();
  }

  /** Below 1 it looks used, and still takes presses. */
  dim(alpha: number): void {
    this.alpha = alpha;
    this.updateAlpha();
  }

  private updateAlpha(): void {
    this.group.setAlpha(this.isEnabled ? this.alpha : OFF_ALPHA);
  }
}
