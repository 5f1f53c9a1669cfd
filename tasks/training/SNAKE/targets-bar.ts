import { quint } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import { neuronFrame } from './frames';
import type { Game } from './game';
import { type Target, type Targets, slotOf } from './targets';

/** Rims of the bar's picture, as shares of its height and width. */
const RIM = { top: 0.06, bottom: 0.09, side: 0.006 };

const FADE_MS = 300;
const QUICK_FADE_MS = 100;
/** Seconds for which a hidden colour shows, and then hides. */
const TARGETS_HIDE_TIME = 3;
const TARGETS_SHOW_TIME = 5;

type Picture = Phaser.GameObjects.Image;

/** The row of colours that are still to be eaten. */
export class TargetsBar {
  private readonly group: Phaser.GameObjects.Container;
  private readonly marker: Picture;
  private readonly pictures = new Map<Target, Picture>();
  private readonly clock: EngineClock;
  private readonly tileWidth: number;
  private targets!: Targets;
  /** Seconds since a hidden colour came or went. */
  private count = 0;

  constructor(
    private readonly task: Game,
    private readonly picture: Picture,
    slots: number,
  ) {
    const { scene, engineClock } = task;
    this.clock = engineClock.branch();
    this.tileWidth = ((1 - 2 * RIM.side) * picture.displayWidth) / slots;
    this.marker = scene.make.image({ key: 'atlas_items', frame: 'marker' }, false);
    const height = (1 - RIM.top - RIM.bottom) * picture.displayHeight;
    this.marker.setY(height / 2).setScale(this.tileWidth / this.marker.width + 0.2);
    this.group = scene.add.container(0, 0, [this.marker.setAlpha(0)]);
    this.layOut();
  }

  /** The bar's picture has another place. */
  layOut(): void {
    const { x, y, displayWidth, displayHeight } = this.picture;
    this.group.setPosition(x + RIM.side * displayWidth, y + RIM.top * displayHeight);
  }

  /** What tooltips point at. */
  get currentPicture(): Picture | undefined {
    return this.targets.current && this.pictures.get(this.targets.current);
  }

  /** Fills the bar for a trial. */
  init(targets: Targets): void {
    this.clock.removeAll();
    for (const picture of this.pictures.values()) picture.destroy();
    this.pictures.clear();
    this.targets = targets;
    for (const target of targets.left) this.show(target, slotOf(targets, target));
    this.clock.tween(this.marker, { alpha: 1 }, QUICK_FADE_MS);
    if (targets.current) this.marker.setX(this.markerPlace);
    this.count = 0;
    if (targets.type === 'HIDDEN') this.clock.every(1000, () => this.blink());
  }

  /** A target has been eaten: it goes, and the others move up. */
  update(): void {
    for (const [target, picture] of this.pictures) {
      if (this.targets.left.includes(target)) continue;
      this.pictures.delete(target);
      this.count = 0;
      this.clock.tween(picture, { alpha: 0 }, QUICK_FADE_MS, {
        onEnd: () => {
          picture.destroy();
          this.moveUp();
        },
      });
    }
  }

  removeAll(): void {
    this.clock.removeAll();
    for (const picture of [this.marker, ...this.pictures.values()]) {
      this.clock.tween(picture, { alpha: 0 }, QUICK_FADE_MS);
    }
  }

  private moveUp(): void {
    const { targets, clock, marker } = this;
    for (const target of targets.left) {
      const slot = slotOf(targets, target);
      // New ones come in from the right.
      if (!this.pictures.has(target)) this.show(target, slot, slot + 1);
      const picture = this.pictures.get(target);
      if (picture) clock.tween(picture, { x: this.placeOf(slot) }, FADE_MS);
    }
    if (!targets.current) return;
    clock.tween(marker, { x: this.markerPlace }, FADE_MS, { ease: quint.inOut });
  }

  private show(target: Target, slot: number, from = slot): void {
    if (slot >= this.targets.slots) return;
    const frame = neuronFrame(target.color);
    const picture = this.task.scene.make.image({ key: 'atlas_items', frame }, false);
    picture.setOrigin(0.5, 0).setScale(this.tileWidth / picture.width);
    this.group.addAt(picture.setPosition(this.placeOf(from), 1).setAlpha(0), 0);
    this.pictures.set(target, picture);
    this.clock.tween(picture, { alpha: 1 }, FADE_MS);
  }

  /** Shows the current colour for a while, and hides it for a while. */
  private blink(): void {
    const picture = this.currentPicture;
    this.count++;
    if (!picture || ![0, 1].includes(picture.alpha)) return;
    const isHidden = picture.alpha === 0;
    if (this.count < (isHidden ? TARGETS_SHOW_TIME : TARGETS_HIDE_TIME)) return;
    this.count = 0;
    this.clock.tween(picture, { alpha: Number(isHidden) }, FADE_MS);
  }

  private placeOf(slot: number): number {
    return (slot + 0.5) * this.tileWidth - 3;
  }

  private get markerPlace(): number {
    return (slotOf(this.targets, this.targets.current!) + 0.5) * this.tileWidth - 1;
  }
}
