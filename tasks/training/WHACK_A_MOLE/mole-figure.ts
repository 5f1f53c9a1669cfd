import type { EngineClock } from '#task-framework/core/engine-clock';
import { type Piece, addPiece } from '#task-framework/game/piece';
import { cutBelow } from './cut-below';
import type { Mole } from './rules';

/** All in pixels of the pictures, from the middle of the mole's lower edge. */
const SCALE = 0.85;
const HELMET = { y: -180, halfX: 30, flownX: 70 };
const PAWS = { restingY: -66, holdingY: -212 };

export const EXPLOSION_MS = 250;
const PUFF_MS = 50;

/** The mole to be seen, with all that it wears and carries. */
export class MoleFigure {
  readonly piece: Piece;
  private readonly helmet: Record<'shadow' | 'left' | 'right', Phaser.GameObjects.Image>;
  private readonly bomb: Phaser.GameObjects.Image;
  private readonly fire: Phaser.GameObjects.Image;
  private readonly paws: Phaser.GameObjects.Image;
  private readonly stars: Phaser.GameObjects.Image;
  private readonly explotions: readonly Phaser.GameObjects.Image[];

  constructor(
    scene: Phaser.Scene,
    private readonly clock: EngineClock,
  ) {
    this.piece = addPiece(scene, 5, 0, 'atlas', 'amber');
    this.piece.picture.setOrigin(0.5, 1);
    const add = (frame: string, x = 0, y = 0, originY = 1) => {
      const picture = scene.add.image(x, y, 'atlas', frame).setOrigin(0.5, originY);
      this.piece.add(picture);
      return picture;
    };
    this.helmet = {
      shadow: add('helmet_shadow', 0, HELMET.y + 65),
      left: add('helmet_left'),
      right: add('helmet_right'),
    };
    this.bomb = add('bomb', 0, -150);
    this.fire = add('bomb_fire', -50, -325, 0.5);
    this.paws = add('paws');
    this.stars = add('stars', 0, -180);
    this.explotions = ['boom01', 'boom02', 'boom03', 'boom04'].map((frame) =>
      add(frame, 0, -200, 0.5),
    );
  }

  dress({ moleColor, hasHelmet, hasBomb }: Mole): void {
    const { piece, helmet, fire } = this;
    piece.show(moleColor).setScale(SCALE);
    for (const part of Object.values(helmet)) part.setVisible(hasHelmet).setAlpha(1).setRotation(0);
    helmet.left.setPosition(-HELMET.halfX, HELMET.y);
    helmet.right.setPosition(HELMET.halfX, HELMET.y);

    for (const part of [this.bomb, fire]) part.setVisible(hasBomb);
    this.paws.setY(hasBomb ? PAWS.holdingY : PAWS.restingY);
    if (hasBomb) {
      fire.setAlpha(1).setRotation(0);
      this.clock.tween(fire, { alpha: 0.5, rotation: 2 }, 100, { repeat: Infinity, yoyo: true });
    }
    for (const picture of [this.stars, ...this.explotions]) picture.setAlpha(0);
  }

  breakHelmet(): void {
    const { clock, helmet } = this;
    this.duck();
    clock.tween(helmet.shadow, { alpha: 0 }, 100);
    clock.tween(helmet.left, { x: -HELMET.flownX, rotation: -1, alpha: 0 }, 200);
    clock.tween(helmet.right, { x: HELMET.flownX, rotation: 2, alpha: 0 }, 200);
  }

  takeOffHelmet(): void {
    for (const part of Object.values(this.helmet)) part.setVisible(false);
  }

  explode(): void {
    const { clock, explotions } = this;
    for (const part of [this.bomb, this.fire]) part.setVisible(false);
    explotions.forEach((cloud, i) =>
      clock.tween(cloud, { alpha: 1 }, PUFF_MS, { delay: i * PUFF_MS }),
    );
    clock.after(EXPLOSION_MS, () => {
      for (const cloud of explotions) cloud.setAlpha(0);
    });
  }

  seeStars(): void {
    this.duck();
    this.clock.tween(this.stars, { alpha: 1 }, 75, { yoyo: true });
  }

  /** Hides what lies below a height of the hole. */
  cutBelow(y: number): void {
    const { piece } = this;
    const cutY = (y - piece.y) / piece.scaleY;
    for (const picture of piece.list) cutBelow(picture as Phaser.GameObjects.Image, cutY);
  }

  /** The head gives way under the hammer. */
  private duck(): void {
    this.piece.scaleY = 0.84 * SCALE;
    this.clock.tween(this.piece, { scaleY: SCALE }, 120);
  }
}
