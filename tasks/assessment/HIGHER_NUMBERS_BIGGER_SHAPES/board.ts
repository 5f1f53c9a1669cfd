/*
 * Builds the shapes, digits, word and mark once, then shows a trial by switching visibility and
 * text. Taps on a shape or on the ground go to one callback with their place and time stamp, and
 * the caller decides whether they count. `show` has to come before `showMark`, which takes the
 * place of the mark from the shape shown on that side.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point, Skin, TextLook } from './skins';
import type { ShapeSize, Side, Trial } from './trials';

export type TapPlace = Side | 'BACKGROUND';

/** The disc that takes taps: its width in the frame, and how far its middle lies off, by the shape's place. */
const DISCS = {
  SMALL: { width: 0.81, x: -0.01, y: -0.005 },
  BIG: { width: 0.79, x: 0.01, y: -0.02 },
};

/** The place of the mark when no shape was tapped. */
const MISSED = { x: TEST_SIZE.width / 2, y: TEST_SIZE.height / 4 };
/**
 * A mark of 14 steps is drawn in 0.14 seconds.
 */
const STEPS_PER_SECOND = 100;

/** Draws the trials and hears the taps. */
export class ShapesBoard {
  private readonly shapes: Record<Side, Record<ShapeSize, Phaser.GameObjects.Sprite>>;
  private readonly digits: Record<Side, Phaser.GameObjects.Text>;
  private readonly panel?: Phaser.GameObjects.Image;
  private readonly word: Phaser.GameObjects.Text;
  private readonly mark: Phaser.GameObjects.Sprite;
  /**
   * The shape shown last on each side. `clear` hides the shapes but leaves this as it is.
   */
  private tappable: Partial<Record<Side, Phaser.GameObjects.Sprite>> = {};

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly skin: Skin,
    private readonly onTap: (place: TapPlace, timeStamp: number) => void,
  ) {
    const { digits, word, marks, markScale } = skin;
    // Added first, so it lies under the shapes. Phaser by default hands a tap to the topmost
    // interactive object, so a tap on a shape isn't reported as BACKGROUND too.
    const ground = scene.add.zone(0, 0, TEST_SIZE.width, TEST_SIZE.height).setOrigin(0);
    this.listen(ground.setInteractive(), 'BACKGROUND');

    // Comes before the shapes so that they lie on top of it. It isn't interactive, so taps on it
    // reach the ground.
    if (skin.isRound) addSheet(scene);

    const shapesOf = (side: Side) => ({
      SMALL: this.addShape(side, 'SMALL'),
      BIG: this.addShape(side, 'BIG'),
    });
    this.shapes = { LEFT: shapesOf('LEFT'), RIGHT: shapesOf('RIGHT') };
    // Digits lie over the shapes but take no input, so a tap on a digit counts for the shape
    // beneath.
    this.digits = {
      LEFT: this.addText(digits.LEFT, digits),
      RIGHT: this.addText(digits.RIGHT, digits),
    };
    if (word.panel) this.panel = scene.add.image(word.x, word.y, 'atlas', word.panel);
    this.word = this.addText(word, word);

    for (const [key, names] of Object.entries(marks)) {
      const frames = names.map((frame) => ({ key: 'atlas', frame }));
      scene.anims.create({ key, frames, frameRate: STEPS_PER_SECOND });
    }
    // Added last, so that it lies above shapes and digits.
    this.mark = scene.add.sprite(0, 0, 'atlas').setScale(markScale);
    this.clear();
  }

  show({ left, right }: Trial, word = ''): void {
    // The last trial may have used the other size on a side, and that shape would stay visible.
    this.clear();
    for (const [side, { size, number }] of Object.entries({ LEFT: left, RIGHT: right })) {
      this.tappable[side as Side] = this.shapes[side as Side][size].setVisible(true);
      this.digits[side as Side].setText(String(number));
    }
    this.word.setText(word);
    this.panel?.setVisible(word !== '');
  }

  /** Says whether the answer was right. Returns how long that is drawn, for marks that are drawn in steps. */
  showMark(isCorrect: boolean, side?: Side, isAnimated = false): void {
    // Without a side, as after a time-out, the mark goes to the upper middle of the canvas.
    const shape = side && this.tappable[side];
    const { x, y } = shape ? this.skin.markAt(side, shape, isCorrect) : MISSED;
    const key = isCorrect ? 'right' : 'wrong';
    this.mark.setPosition(x, y).setVisible(true);
    // Without animation the last step is set at once, which is the finished mark. Each list of
    // steps therefore needs at least one frame.
    if (isAnimated) this.mark.play(key);
    else this.mark.setFrame(this.skin.marks[key].at(-1)!);
  }

  clear(): void {
    const shapes = Object.values(this.shapes).flatMap((sizes) => Object.values(sizes));
    for (const shown of [...shapes, this.mark, this.panel]) shown?.setVisible(false);
    for (const text of [...Object.values(this.digits), this.word]) text.setText('');
  }

  private addShape(side: Side, size: ShapeSize): Phaser.GameObjects.Sprite {
    const { x, y, frame } = this.skin.shapes[side][size];
    const sprite = this.scene.add.sprite(x, y, 'atlas', frame);
    const disc = DISCS[size];
    const { width, height } = sprite;
    // Measured from the top left corner of the frame, with a shift that grows with the shape's
    // place on the canvas. A SMALL frame 280 wide at x = 300 gets its middle at 140 - 3 = 137 and
    // a radius of 113.4.
    const circle = new Phaser.Geom.Circle(
      width / 2 + disc.x * x,
      height / 2 + disc.y * y,
      (disc.width * width) / 2,
    );
    // Outside the circle, a tap on the corner of a round shape's frame falls through to the
    // ground.
    if (this.skin.isRound) sprite.setInteractive(circle, Phaser.Geom.Circle.Contains);
    else sprite.setInteractive();
    // `input` exists only after `setInteractive`.
    sprite.input!.cursor = 'pointer';
    return this.listen(sprite, side);
  }

  private addText({ x, y }: Point, { size, isBold, color }: TextLook): Phaser.GameObjects.Text {
    const fontStyle = isBold ? 'bold' : '';
    const style = { fontFamily: 'Lato', fontStyle, fontSize: size, color };
    return this.scene.add.text(x, y, '', style).setOrigin(0.5);
  }

  /**
   * Passes on the time stamp of the browser event, not the time of handling, and returns the
   * object so that calls can be wrapped around its creation.
   */
  private listen<T extends Phaser.GameObjects.GameObject>(object: T, place: TapPlace): T {
    object.on('pointerdown', ({ event }: Phaser.Input.Pointer) =>
      this.onTap(place, event.timeStamp),
    );
    return object;
  }
}

/** The sheet on which the shapes lie. Taps beside them count as far as it reaches. */
function addSheet(scene: Phaser.Scene): void {
  const { width, height } = TEST_SIZE;
  const margin = 14;
  const sheet = scene.add.graphics();
  const draw = (colour: number, alpha: number, dx: number, dy: number) =>
    sheet
      .fillStyle(colour, alpha)
      .fillRoundedRect(margin + dx, margin + dy, width - 2 * margin, height - 2 * margin, 32);
  // Two faint layers, 4 and 1 pixels lower, form the shadow. The opaque sheet must be drawn last
  // to cover them.
  draw(0x00484a, 0.05, 1, 4);
  draw(0x00484a, 0.05, 0, 1);
  draw(0xfffdf8, 1, 0, 0);
}
