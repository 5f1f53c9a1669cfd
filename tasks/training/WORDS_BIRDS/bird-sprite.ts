import { birdPicture } from './bird-picture';
import type { Look } from './looks';
import { type Bird, MIDDLE_ROW } from './rules';

/** Distance of two columns and of two rows. */
export const LETTER_SPACE_X = 160;
export const LETTER_SPACE_Y = 160;

/** A bird on the board. Its name says its place. */
export class BirdSprite {
  readonly picture: Phaser.GameObjects.Image;
  private isHiding = false;

  constructor(
    group: Phaser.GameObjects.Container,
    private readonly look: Look,
    readonly bird: Bird,
  ) {
    const [x, y] = look.anchors[bird.type];
    this.picture = group.scene.make.image({}, false).setOrigin(x, y);
    group.add(this.picture);
    this.settle();
  }

  /** Where its place is, in pixels of the board. */
  get home() {
    return { x: LETTER_SPACE_X * this.bird.col, y: LETTER_SPACE_Y * this.bird.row };
  }

  /** Sits down in its place, whatever it was doing. */
  settle(): void {
    const { row, col } = this.bird;
    const { x, y } = this.home;
    this.picture.setName(`${row}:${col}`).setPosition(x, y).setAlpha(1);
    this.draw();
  }

  hideLetter(isHiding: boolean): void {
    this.isHiding = isHiding;
    this.draw();
  }

  /** Shows a letter of the solution in the place of its own. */
  showSolution(letter: string, colour: string): void {
    this.isHiding = false;
    this.draw(letter, colour);
  }

  private draw(letter = this.bird.letter, colour = this.colour): void {
    const { bird, look, picture, isHiding } = this;
    const anchor = look.anchors[bird.type];
    const { scene } = picture;
    if (isHiding) {
      picture.setTexture(birdPicture(scene, 'yellow_hide', anchor));
    } else {
      const frame = bird.type === 'yellow' ? 'yellow_show' : bird.type;
      picture.setTexture(birdPicture(scene, frame, anchor, letter, colour));
    }
  }

  private get colour(): string {
    const { centre, any } = this.look.colours;
    return this.bird.row === MIDDLE_ROW ? centre : any;
  }
}
