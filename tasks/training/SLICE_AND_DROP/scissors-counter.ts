import { quint } from '#task-framework/core/easings';
import { MAX_SLICES } from './assets';
import type { Game } from './game';

const UI_PADDING = 20;
const SCALE = { lying: 0.6, upright: 0.95 };
const SLIDE_MS = 300;
const ICON_Y = 35;
/** Between the sides of the panel and the outer icons. */
const ICON_MARGIN = 50;

/** Shows in the upper left corner how many cuts are left. */
export class ScissorsCounter {
  readonly panel: Phaser.GameObjects.Image;
  private remaining = 0;
  private readonly group: Phaser.GameObjects.Container;
  private readonly icons: readonly Phaser.GameObjects.Image[];

  constructor(private readonly task: Game) {
    const { scene } = task;
    this.panel = scene.add.image(0, 0, 'atlas_items', 'scissors_background_5').setOrigin(0);
    this.icons = Array.from({ length: MAX_SLICES }, () =>
      scene.add.image(0, ICON_Y, 'atlas_items', 'scissors').setOrigin(0.5, 0),
    );
    const margin = this.icons[0].width / 2 + ICON_MARGIN;
    const pitch = (this.panel.width - 2 * margin) / (MAX_SLICES - 1);
    this.icons.forEach((icon, i) => icon.setX(margin + i * pitch));
    this.group = scene.add.container(UI_PADDING, 0, [this.panel, ...this.icons]).setAlpha(0);
  }

  layOut(isUpright: boolean): void {
    this.group.setScale(isUpright ? SCALE.upright : SCALE.lying);
  }

  getRemaining(): number {
    return this.remaining;
  }

  /** For the next attempt. The counter shows it at the next `show`. */
  restart(count: number): void {
    this.remaining = Math.min(count, MAX_SLICES);
  }

  removeScissors(): void {
    if (this.remaining === 0) return;
    this.remaining--;
    this.hide(() => this.remaining > 0 && this.show());
  }

  hide(onEnd?: () => void): void {
    this.slide(this.hiddenY, 0, quint.in, onEnd);
  }

  show(): void {
    this.panel.setFrame(`scissors_background_${this.remaining}`);
    this.icons.forEach((icon, i) => icon.setVisible(i < this.remaining));
    this.task.scene.children.bringToTop(this.group);
    this.slide(UI_PADDING, 1, quint.out);
  }

  private get hiddenY(): number {
    return -this.panel.height * this.group.scale;
  }

  private slide(y: number, alpha: number, ease: (part: number) => number, onEnd?: () => void) {
    this.task.trial.tween(this.group, { y, alpha }, SLIDE_MS, { ease, onEnd });
  }
}
