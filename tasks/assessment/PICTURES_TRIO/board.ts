/*
 * Puts the model, the four cards and the marks on a Phaser scene and passes taps on with the
 * card's index and the event's time stamp. The constructor makes all the objects once; afterwards
 * the show methods just swap frames, move things and switch visibility. Whether a tap counts is
 * decided by the receiver, not here.
 */
import type { Skin } from './skins';
import type { Trial } from './trials';

const MODEL = { x: 504, y: 342 };
/** Clockwise from the top left. */
const CARDS = [
  { x: 252, y: 178 },
  { x: 756, y: 178 },
  { x: 756, y: 499 },
  { x: 252, y: 499 },
];
/** Of the card's drawing, and of the marks that lie on it. */
const CARD_SCALE = 0.5;
/** The part of the drawing that takes taps, and how far its outer pictures lie from the middle. */
const TAPPABLE = { width: 0.87, height: 0.7 };
/**
 * A share of the displayed card width: on a card shown 500 wide the outer pictures lie 129.5 from
 * the middle.
 */
const PICTURE_SPACING = 0.259;

type Image = Phaser.GameObjects.Image;

/** Some pictures in a row on their ground. */
interface Group {
  container: Phaser.GameObjects.Container;
  pictures: Image[];
}

/** Draws the trials and hears the taps. */
export class TrioBoard {
  private readonly model: Group[];
  private readonly cards: Group[];
  private readonly marks: Record<'right' | 'wrong', Image>;

  constructor(
    private readonly scene: Phaser.Scene,
    { modelBox, pictureWidths }: Skin,
    private readonly onTap: (card: number, timeStamp: number) => void,
  ) {
    this.model = Array.from({ length: 3 }, () => {
      const box = scene.add.image(0, 0, 'atlas', modelBox.frame).setScale(modelBox.scale);
      return this.addGroup(MODEL, box, [0], pictureWidths?.model);
    });
    this.cards = CARDS.map((place, card) => {
      const box = scene.add.image(0, 0, 'atlas', 'box.png').setScale(CARD_SCALE);
      this.listen(box, card);
      const spacing = PICTURE_SPACING * box.displayWidth;
      return this.addGroup(place, box, [-spacing, 0, spacing], pictureWidths?.card);
    });
    this.marks = {
      right: scene.add.image(0, 0, 'atlas', 'ok.png').setScale(CARD_SCALE),
      wrong: scene.add.image(0, 0, 'atlas', 'ko.png').setScale(CARD_SCALE),
    };
    // New images are visible in Phaser, so without this the cards and both marks would show before
    // the first trial.
    this.hideAll();
  }

  showModel({ model, spacing }: Trial): void {
    this.hideAll();
    this.model.forEach((group, i) => {
      // With a spacing of 200 the three boxes stand at 304, 504 and 704.
      group.container.setX(MODEL.x + (i - 1) * spacing);
      show(group, [model[i]]);
    });
  }

  showCards({ cards }: Trial): void {
    this.hideAll();
    this.cards.forEach((group, i) => show(group, cards[i]));
  }

  /**
   * Hides nothing, so the cards stay visible beneath the mark. The marks were added to the scene
   * after the cards and therefore draw above them.
   */
  showMark(isCorrect: boolean, card: number): void {
    const { x, y } = CARDS[card];
    this.marks[isCorrect ? 'right' : 'wrong'].setPosition(x, y).setVisible(true);
  }

  private hideAll(): void {
    const groups = [...this.model, ...this.cards].map(({ container }) => container);
    for (const shown of [...groups, ...Object.values(this.marks)]) shown.setVisible(false);
  }

  private addGroup(
    { x, y }: { x: number; y: number },
    box: Image,
    places: readonly number[],
    width?: number,
  ): Group {
    const pictures = places.map((place) => {
      const picture = this.scene.add.image(place, 0, 'icons');
      // Worked out once from the starting frame. A later setFrame keeps this scale, so a frame of
      // another width would not come out at `width`.
      return width ? picture.setScale(width / picture.width) : picture;
    });
    return { container: this.scene.add.container(x, y, [box, ...pictures]), pictures };
  }

  private listen(box: Image, card: number): void {
    // Hit areas use the unscaled size of the image. For a drawing of 1000 by 640 this gives 870 by
    // 448, starting at 65 and 96.
    const [width, height] = [TAPPABLE.width * box.width, TAPPABLE.height * box.height];
    const area = new Phaser.Geom.Rectangle(
      (box.width - width) / 2,
      (box.height - height) / 2,
      width,
      height,
    );
    box.setInteractive(area, Phaser.Geom.Rectangle.Contains);
    box.input!.cursor = 'pointer';
    box.on('pointerdown', ({ event }: Phaser.Input.Pointer) => this.onTap(card, event.timeStamp));
  }
}

function show({ container, pictures }: Group, names: readonly string[]): void {
  container.setVisible(true);
  pictures.forEach((picture, i) => picture.setFrame(`${names[i]}.png`));
}
