/** Several pictures that move, take presses and are coloured as one: a tile with its mark, say. */
export interface Piece extends Phaser.GameObjects.Container {
  /** The piece's own picture: presses and tooltips go by its size, not by that of its additions. */
  readonly picture: Phaser.GameObjects.Image;
  setTint(colour: number): this;
  clearTint(): this;
  /** Gives the picture another frame, and the piece its size. */
  show(frame: string, texture?: string): this;
}

type Tinted = Phaser.GameObjects.Image;

const canBeTinted = (child: Phaser.GameObjects.GameObject): child is Tinted => 'setTint' in child;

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
    setTint(this: Piece, colour: number) {
      for (const child of this.list.filter(canBeTinted)) child.setTint(colour);
      return this;
    },
    clearTint(this: Piece) {
      for (const child of this.list.filter(canBeTinted)) child.clearTint();
      return this;
    },
    show(this: Piece, nextFrame: string, nextTexture = picture.texture.key) {
      picture.setTexture(nextTexture, nextFrame);
      return this.setSize(picture.width, picture.height);
    },
  }) as Piece;
}
