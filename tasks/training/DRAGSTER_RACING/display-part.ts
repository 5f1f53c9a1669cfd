import type { Timed } from '#task-framework/core/engine-clock';
import type { TweenOptions } from '#task-framework/core/tween';
import type { Game } from './game';
import type { Layout, Spot, SpotName } from './layout';

/** A part of the display that fades in and out, and keeps its own shape on the stretched canvas. */
export class DisplayPart {
  readonly group: Phaser.GameObjects.Container;
  private fading?: Timed;

  /** Without a `spot` it is placed by itself, or by the part that it belongs to. */
  constructor(
    protected readonly task: Game,
    private readonly spot?: SpotName,
  ) {
    this.group = task.scene.add.container().setAlpha(0);
  }

  get isShown(): boolean {
    return this.group.alpha === 1;
  }

  layOut(layout: Layout): void {
    if (this.spot) this.putAt(layout[this.spot], layout.stretch);
  }

  show(ms: number, options?: TweenOptions): void {
    this.fade(1, ms, options);
  }

  /** Whoever waits until it is shown waits in vain. */
  hide(ms = 0): void {
    this.fade(0, ms);
  }

  protected putAt({ x, y, scale, angle = 0 }: Spot, stretch: number): void {
    this.group
      .setPosition(x, y)
      .setAngle(angle)
      .setScale(scale, scale * stretch);
  }

  protected add(frame: string, x = 0, y = 0): Phaser.GameObjects.Image {
    const picture = this.task.scene.add.image(x, y, 'atlas_items', frame);
    this.group.add(picture);
    return picture;
  }

  private fade(alpha: number, ms: number, options?: TweenOptions): void {
    const { trial } = this.task;
    trial.remove(this.fading);
    if (ms === 0) this.group.setAlpha(alpha);
    else this.fading = trial.tween(this.group, { alpha }, ms, options);
  }
}
