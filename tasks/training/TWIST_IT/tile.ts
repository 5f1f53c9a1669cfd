import { back, expo } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { randomFraction } from '#task-framework/core/random';
import type { TweenEnds, TweenOptions } from '#task-framework/core/tween';
import type { Bed } from './bed';
import type { GridItem } from './items';
import { getItemKey, textureOf } from './looks';

/** A delay of 1 when tiles fall. */
export const TILE_DELAY_TIME = 200;
export const TILE_DROP_MS = 200;
export const TILE_SWAP_TIME = 200;
export const TILE_IMPLODE_MS = 300;
const TILE_EXPLODE_MS = 200;
const TILE_FLIP_MS = 400;
/** When the board is cleared, tiles vanish one by one within this time. */
export const MAX_UNDRAW_DELAY = 500;

/** Tiles overlap a little, so that no gap shows between them. */
const OVERLAP = 1.04;
const NUDGE = { way: 10, ms: 300, times: 4 };

/** Shows what lies in one cell, and moves it. */
export class Tile {
  readonly sprite: Phaser.GameObjects.Image;
  /** Its hint is playing. */
  hint = false;
  selected = false;
  /** The tutorial has put it in the dark. */
  unselectable = false;
  private isOver = false;
  private hintTween?: Timed;

  constructor(
    private readonly bed: Bed,
    readonly item: GridItem,
  ) {
    const { x, y } = bed.getPosition(item.x, item.y);
    // It shows when it falls into its place.
    this.sprite = bed.task.scene.add.image(x, y, '').setVisible(false);
    this.draw();
  }

  /** Shows the item as it is now. */
  draw(): void {
    const { item, bed, selected, hint, isOver, unselectable } = this;
    const texture = textureOf(
      bed.task.scene,
      {
        type: item.type,
        item: item.color && getItemKey(item.color, isOver || hint || item.isPower()),
        isSelected: selected || hint,
        isDark: unselectable,
      },
      {
        width: Math.round(OVERLAP * bed.tileWidth),
        height: Math.round(OVERLAP * bed.tileHeight),
      },
    );
    this.sprite.setTexture(texture);
    bed.tileGroup.redraw();
  }

  hover(): void {
    if (!this.selected) this.show({ isOver: true });
  }

  /** The pointer has left. What is chosen keeps its glow. */
  release(): void {
    if (!this.selected && !this.hint) this.show({ isOver: false });
  }

  select(): void {
    this.unmarkAsHint();
    this.show({ selected: true });
  }

  unselect(): void {
    this.show({ selected: false, isOver: false });
  }

  tutorialHide(): void {
    this.show({ unselectable: true });
  }

  tutorialShow(): void {
    this.show({ unselectable: false });
  }

  /** Beckons four times. */
  markAsHint(): void {
    const { bed, sprite } = this;
    this.show({ hint: true });
    bed.tileGroup.bringToTop(sprite);
    const ends = { x: sprite.x - NUDGE.way, y: sprite.y - NUDGE.way };
    this.hintTween = this.move(ends, NUDGE.ms, {
      yoyo: true,
      repeat: NUDGE.times - 1,
      onEnd: () => this.unmarkAsHint(),
    });
    bed.task.soundHint.play({ volume: 0.8 });
  }

  unmarkAsHint(): void {
    if (!this.hint) return;
    const { bed, sprite, item } = this;
    bed.clock.remove(this.hintTween);
    sprite.copyPosition(bed.getPosition(item.x, item.y));
    this.show({ hint: false, isOver: false });
  }

  /** Glides to the cell of an item, its own or another one. */
  glideTo({ x, y }: GridItem, onEnd?: () => void): void {
    this.move(this.bed.getPosition(x, y), TILE_SWAP_TIME, { onEnd });
  }

  /** Falls into its cell from above. The delay counts in units. */
  drop(fromY: number, delay: number): void {
    const { bed, sprite, item } = this;
    const { y } = bed.getPosition(item.x, item.y);
    sprite.setY(fromY).setVisible(true);
    bed.clock.after(delay * TILE_DELAY_TIME, () => {
      bed.task.soundFall?.play({ volume: 0.5 });
      this.move({ y }, TILE_DROP_MS);
    });
  }

  /** Shrinks to nothing. */
  implode(delayMs = 0, makeSound = false): void {
    const { clock, task } = this.bed;
    clock.after(delayMs, () => {
      if (makeSound) task.soundImplode.play({ volume: 0.5 });
      this.move({ scaleX: 0, scaleY: 0 }, TILE_IMPLODE_MS, {
        ease: back.in,
        onEnd: () => this.sprite.destroy(),
      });
    });
  }

  /** Bursts, and answers after how many milliseconds. */
  explode(): number {
    const { bed, item, sprite } = this;
    const delayMs = randomFraction() * TILE_EXPLODE_MS;
    if (item.isPower() || item.isHyper()) bed.task.soundExplode.play({ volume: 0.5 });
    bed.clock.after(delayMs, () => {
      bed.particles?.burst(sprite.x, sprite.y);
      sprite.destroy();
      bed.tileGroup.redraw();
    });
    return delayMs;
  }

  /** Turns round, and shows its new colour from the moment on at which only its edge is seen. */
  flip(onFlipping: () => void, onFlipped: () => void): void {
    const { task } = this.bed;
    const turn = (scaleX: number, ease: (part: number) => number, onEnd: () => void) =>
      this.move({ scaleX }, TILE_FLIP_MS, { ease, onEnd });
    turn(0, expo.in, () => {
      onFlipping();
      this.draw();
      task.soundFlip.play({ volume: 0.8 });
      turn(1, expo.out, onFlipped);
    });
  }

  private move(
    ends: TweenEnds<Phaser.GameObjects.Image>,
    ms: number,
    options: TweenOptions = {},
  ): Timed {
    const { clock, tileGroup } = this.bed;
    return clock.tween(this.sprite, ends, ms, { ...options, onUpdate: () => tileGroup.redraw() });
  }

  private show(
    state: Partial<Pick<Tile, 'hint' | 'selected' | 'unselectable'>> & { isOver?: boolean },
  ): void {
    Object.assign(this, state);
    this.draw();
  }
}
