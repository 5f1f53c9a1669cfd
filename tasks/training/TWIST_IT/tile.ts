import { back, expo } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { randomFraction } from '#task-framework/core/random';
import type { Board } from './board';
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
    private readonly board: Board,
    readonly item: GridItem,
  ) {
    const { x, y } = board.getPosition(item.x, item.y);
    // It shows when it falls into its place.
    this.sprite = board.task.scene.add.image(x, y, '').setVisible(false);
    this.draw();
  }

  /** Shows the item as it is now. */
  draw(): void {
    const { item, board, selected, hint, isOver, unselectable } = this;
    const texture = textureOf(
      board.task.scene,
      {
        type: item.type,
        item: item.color && getItemKey(item.color, isOver || hint || item.isPower()),
        isSelected: selected || hint,
        isDark: unselectable,
      },
      {
        width: Math.round(OVERLAP * board.tileWidth),
        height: Math.round(OVERLAP * board.tileHeight),
      },
    );
    this.sprite.setTexture(texture);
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
    const { board, sprite } = this;
    this.show({ hint: true });
    board.tileGroup.bringToTop(sprite);
    const ends = { x: sprite.x - NUDGE.way, y: sprite.y - NUDGE.way };
    this.hintTween = board.clock.tween(sprite, ends, NUDGE.ms, {
      yoyo: true,
      repeat: NUDGE.times - 1,
      onEnd: () => this.unmarkAsHint(),
    });
    board.task.soundHint.play({ volume: 0.8 });
  }

  unmarkAsHint(): void {
    if (!this.hint) return;
    const { board, sprite, item } = this;
    board.clock.remove(this.hintTween);
    sprite.copyPosition(board.getPosition(item.x, item.y));
    this.show({ hint: false, isOver: false });
  }

  /** Glides to the cell of an item, its own or another one. */
  glideTo({ x, y }: GridItem, onEnd?: () => void): void {
    const { board, sprite } = this;
    board.clock.tween(sprite, board.getPosition(x, y), TILE_SWAP_TIME, { onEnd });
  }

  /** Falls into its cell from above. The delay counts in units. */
  drop(fromY: number, delay: number): void {
    const { board, sprite, item } = this;
    const { y } = board.getPosition(item.x, item.y);
    sprite.setY(fromY).setVisible(true);
    board.clock.after(delay * TILE_DELAY_TIME, () => {
      board.task.soundFall?.play({ volume: 0.5 });
      board.clock.tween(sprite, { y }, TILE_DROP_MS);
    });
  }

  /** Shrinks to nothing. */
  implode(delayMs = 0, makeSound = false): void {
    const { clock, task } = this.board;
    clock.after(delayMs, () => {
      if (makeSound) task.soundImplode.play({ volume: 0.5 });
      clock.tween(this.sprite, { scaleX: 0, scaleY: 0 }, TILE_IMPLODE_MS, {
        ease: back.in,
        onEnd: () => this.sprite.destroy(),
      });
    });
  }

  /** Bursts, and answers after how many milliseconds. */
  explode(): number {
    const { board, item, sprite } = this;
    const delayMs = randomFraction() * TILE_EXPLODE_MS;
    if (item.isPower() || item.isHyper()) board.task.soundExplode.play({ volume: 0.5 });
    board.clock.after(delayMs, () => {
      board.particles?.burst(sprite.x, sprite.y);
      sprite.destroy();
    });
    return delayMs;
  }

  /** Turns round, and shows its new colour from the moment on at which only its edge is seen. */
  flip(onFlipping: () => void, onFlipped: () => void): void {
    const { clock, task } = this.board;
    const turn = (scaleX: number, ease: (part: number) => number, onEnd: () => void) =>
      clock.tween(this.sprite, { scaleX }, TILE_FLIP_MS, { ease, onEnd });
    turn(0, expo.in, () => {
      onFlipping();
      this.draw();
      task.soundFlip.play({ volume: 0.8 });
      turn(1, expo.out, onFlipped);
    });
  }

  private show(
    state: Partial<Pick<Tile, 'hint' | 'selected' | 'unselectable'>> & { isOver?: boolean },
  ): void {
    Object.assign(this, state);
    this.draw();
  }
}
