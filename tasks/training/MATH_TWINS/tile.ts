import { back, circ } from '#task-framework/core/easings';
import type { StillLayer } from '#task-framework/game/phaser/still-layer';
import type { Game } from './game';
import { middleOf, tileSizeOf } from './layout';
import type { Color, Shape, Tile } from './rules';

/** Pixels of the drawings. A piece's picture is shown as wide as its cell. */
export const PIECE_SIZE = 170;
export const HOLDER = { width: 150, height: 190 };
export const NUMBER = { width: 116, height: 80, fontSize: 84 };

const OVER_SCALE = 1.12;
const WRONG_TINT = 0xff6565;
const SWING_ANGLE = 25;
const LANDING_MS = 220;
const FADE_MS = 200;
/** In the upper rows there is no room above a tile. */
const ROWS_WITH_HOLDER_BELOW = 2;

export const lookOf = (color: Color, shape: Shape, isOver: boolean) =>
  `${color}_${shape}${isOver ? '_over' : ''}.png`;
export const numberFrame = (number: number) => `number_${number}`;
export const holderOf = (color: Color) => `${color}_holder.png`;

/** A tile as it lies on the board. */
export class TilePicture {
  readonly piece: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;
  private readonly tileSize: number;
  private isSelected = false;
  private isSwinging = false;
  private numberAmplifier?: Phaser.GameObjects.Container;

  constructor(
    private readonly task: Game,
    readonly tile: Tile,
    private readonly length: number,
    /** Where it lies until it is chosen. */
    private readonly still: StillLayer,
    /** What lies above all tiles. */
    private readonly front: Phaser.GameObjects.Container,
  ) {
    const { scene } = task;
    const { x, y } = middleOf(tile.coord, length);
    const size = (this.tileSize = tileSizeOf(length));
    this.picture = scene.make.image({ key: 'atlas' }, false);
    const number = this.makeNumber(500 / length).setY(0.02 * size);
    this.piece = scene.add
      .container(x, y, [this.picture, number])
      .setSize(size, size)
      .setInteractive({ cursor: 'pointer' });
    still.add(this.piece);
    this.show(false);
  }

  /** A new board grows column by column. */
  land(delay: number): void {
    this.piece.setScale(0);
    const onUpdate = () => this.still.redraw();
    const ends = { scaleX: 1, scaleY: 1 };
    this.task.trial.tween(this.piece, ends, LANDING_MS, { delay, ease: back.out, onUpdate });
  }

  /** The pointer is on it, or a finger has just been. */
  hover(): void {
    if (this.tile.unselectable) return;
    if (!this.isSelected) this.show(true);
    // A finger hides the number.
    if (!this.task.game!.useDesktopRules) this.numberAmplifier ??= this.createNumberAmplifier();
  }

  release(): void {
    if (!this.isSelected) this.show(false);
    this.numberAmplifier?.destroy();
    this.numberAmplifier = undefined;
  }

  select(): void {
    this.isSelected = true;
    this.front.addAt(this.piece, 0);
    this.show(true);
    if (this.isSwinging) return;
    this.isSwinging = true;
    const options = { ease: circ.out, onEnd: () => this.swing() };
    this.task.trial.tween(this.piece, { angle: -SWING_ANGLE }, 250, options);
  }

  unselect(): void {
    this.isSelected = false;
    this.release();
  }

  /** The pair was wrong. It shows until the tile is let go. */
  tint(): void {
    this.picture.setTint(WRONG_TINT);
  }

  /** Goes off the board. */
  leave(onEnd: () => void): void {
    const ends = { alpha: 0, scaleX: 0.6, scaleY: 0.6 };
    this.piece.disableInteractive();
    this.task.trial.tween(this.piece, ends, FADE_MS, {
      onEnd: () => {
        this.piece.destroy();
        onEnd();
      },
    });
  }

  private show(isOver: boolean): void {
    const { color, shape } = this.tile;
    this.picture
      .setFrame(lookOf(color, shape, isOver))
      .setScale(((isOver ? OVER_SCALE : 1) * this.tileSize) / PIECE_SIZE)
      .clearTint();
    this.still.redraw();
  }

  /** To the right and back, as long as the tile is chosen. */
  private swing(): void {
    const { trial } = this.task;
    if (this.isSelected) {
      const options = { ease: circ.out, yoyo: true, onEnd: () => this.swing() };
      trial.tween(this.piece, { angle: SWING_ANGLE }, 500, options);
    } else {
      this.isSwinging = false;
      trial.tween(this.piece, { angle: 0 }, 250, { ease: circ.out, onEnd: () => this.lieDown() });
    }
  }

  private lieDown(): void {
    // It may have been chosen again, or have left the board.
    if (this.isSwinging || !this.piece.active) return;
    this.still.add(this.piece);
    this.still.redraw();
  }

  private makeNumber(fontSize: number): Phaser.GameObjects.Image {
    const frame = numberFrame(this.tile.number);
    const number = this.task.scene.make.image({ key: 'atlas', frame }, false);
    return number.setScale(fontSize / NUMBER.fontSize);
  }

  /** Shows the number above the finger, or below it. */
  private createNumberAmplifier(): Phaser.GameObjects.Container {
    const { tile, length, tileSize } = this;
    const { scene } = this.task;
    const isBelow = tile.coord[1] < ROWS_WITH_HOLDER_BELOW;
    const offset = 800 / length;
    const top = this.piece.y - tileSize / 2;
    const y = isBelow ? top + offset + HOLDER.height / 2 : top + 0.4 * offset - HOLDER.height / 2;
    const key = 'atlas';
    const holder = scene.make.image({ key, frame: holderOf(tile.color) }, false);
    const number = this.makeNumber(80).setY(isBelow ? 6 : 2);
    const amplifier = scene.add.container(this.piece.x, y, [holder.setFlipY(isBelow), number]);
    this.front.add(amplifier);
    return amplifier;
  }
}
