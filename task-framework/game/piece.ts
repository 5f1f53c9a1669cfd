/** Several pictures that move and take presses as one: a tile with its mark, say. */
export interface Piece extends Phaser.GameObjects.Container {
  /** The piece's own picture: presses and tooltips go by its size, not by that of its additions. */
  readonly picture: Phaser.GameObjects.Image;
  /** Gives the picture another frame, and the piece its size. */
  show(frame: string, texture?: string): this;
}

/** Adds a piece to the scene; further pictures go in with its `add`. */
export function addPiece(
  scene: Phaser.Scene,
  x: number,
  y: number,
  texture: string,
  frame?: string,
): Piece {
  const picture = scene.make.image({ key: texture, frame }, false);
  const piece = scene.add.container(x, y, picture).setSize(picture.width, picture.height);

  return Object.assign(piece, {
    picture,
    getBounds: (output?: Phaser.Geom.Rectangle) => picture.getBounds(output),
    show(this: Piece, nextFrame: string, nextTexture = picture.texture.key) {
      picture.setTexture(nextTexture, nextFrame);
      return this.setSize(picture.width, picture.height);
    },
  }) as Piece;
}
