import { quad } from '#task-framework/core/easings';
import type { StillLayer } from '#task-framework/game/phaser/still-layer';
import { type Piece, addPiece } from '#task-framework/game/piece';
import type { Game } from './game';
import type { Crop } from './rules';

/** The frame's window, in pixels of the board. */
export const WINDOW = { x: 307, y: 129, side: 815 };
/** Pixels of the picture. */
const GAP = 3;

const JOIN_MS = 220;

/** Where the crops of a picture lie, whatever its size. */
export class Grid {
  /** Of a crop, in pixels of the picture. */
  readonly side: number;
  readonly scale: number;

  constructor(
    readonly texture: Phaser.Textures.Texture,
    readonly count: number,
  ) {
    const { width } = texture.getSourceImage();
    this.side = Math.floor(width / count);
    this.scale = WINDOW.side / (width + GAP * (count - 1));
  }

  /** The middle of a cell. */
  placeOf({ pX, pY }: Crop) {
    const along = (cell: number) => ((this.side + GAP) * cell + this.side / 2) * this.scale;
    return { x: WINDOW.x + along(pX), y: WINDOW.y + along(pY) };
  }

  /** Where a crop lies, and how large, when there are no gaps between them. */
  joinedPlaceOf({ oX, oY }: Crop) {
    const side = WINDOW.side / this.count;
    return {
      x: WINDOW.x + (oX + 0.5) * side,
      y: WINDOW.y + (oY + 0.5) * side,
      scale: side / this.side,
    };
  }

  /** The name of a crop's part of the picture, which may have been cut before. */
  frameOf({ oX, oY }: Crop): string {
    const { texture, side, count } = this;
    const name = `${count}: ${oX} - ${oY}`;
    if (!texture.has(name)) texture.add(name, 0, oX * side, oY * side, side, side);
    return name;
  }
}

/** A crop as it lies in the frame. */
export class CropPicture {
  readonly piece: Piece;
  /** Lets it stand out from the others until the picture is whole. */
  private readonly edge: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    private readonly layer: StillLayer,
    private readonly grid: Grid,
    private readonly crop: Crop,
    onPressed: () => void,
  ) {
    const { scene } = task;
    const { x, y } = grid.placeOf(crop);
    this.piece = addPiece(scene, x, y, grid.texture.key, grid.frameOf(crop)).setScale(grid.scale);
    this.edge = scene.add.image(0, 0, 'atlas', 'edge').setDisplaySize(grid.side, grid.side);
    this.piece.add(this.edge);
    this.piece.setInteractive({ cursor: 'pointer' }).on('pointerdown', onPressed);
    this.canMove = false;
    layer.add(this.piece);
    layer.redraw();
  }

  set canMove(canMove: boolean) {
    this.piece.input!.enabled = canMove && this.piece.alpha === 1;
  }

  hide(): void {
    this.piece.setVisible(false);
    this.layer.redraw();
  }

  greyOut(): void {
    this.piece.setAlpha(0.5);
    this.layer.redraw();
    this.canMove = false;
  }

  /** Goes to the crop's present cell: in so many seconds, or at once. */
  slide(seconds = 0, onEnd?: () => void): void {
    const place = this.grid.placeOf(this.crop);
    if (seconds === 0) {
      this.piece.setPosition(place.x, place.y);
      this.layer.redraw();
    } else {
      this.move(this.piece, place, seconds * 1000, onEnd);
    }
  }

  /** The crops close up to one picture, and the hidden one comes back. */
  join(): void {
    const { piece, edge, grid, crop } = this;
    const place = grid.joinedPlaceOf(crop);
    this.move(edge, { alpha: 0 }, JOIN_MS);
    if (piece.visible) {
      this.move(piece, place, JOIN_MS);
    } else {
      piece.setVisible(true).setAlpha(0).setPosition(place.x, place.y).setScale(place.scale);
      this.move(piece, { alpha: 1 }, JOIN_MS);
    }
  }

  destroy(): void {
    this.piece.destroy();
  }

  private move(thing: object, ends: Record<string, number>, ms: number, onEnd?: () => void): void {
    const onUpdate = () => this.layer.redraw();
    this.task.trial.tween(thing, ends, ms, { ease: quad.out, onUpdate, onEnd });
  }
}
