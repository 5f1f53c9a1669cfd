/*
 * Draws a word's picture, the time left and a skip button in one Phaser container that stays
 * hidden until `start()`. The constructor makes the parts but gives them no places, so `standAt()`
 * or `lieAt()` has to run as well: each picks the panel's frame and hands three points to
 * `arrange()`. For each word `start()` comes first and `showImage()` after it, since `start()`
 * hides the picture. `updateSeconds()` compares the new figures with the string kept in `time` and
 * changes just those that differ.
 */
import type { Point } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import { CLOCK } from './clock-layout';
import type { Game } from './game';
import type { Look } from './looks';
import { formatSeconds } from './rules';

const SCALE = 0.8;
const BUTTON_COLOUR = 0xc00000;
const BUTTON_EDGE_COLOUR = 0x7d0013;
const BUTTON_EDGE = 7;
const CORNER = 15;
/** A finger needs more than the button: all that lies around it. */
const TARGET = { width: 400, height: 168 };

/**
 * The values are also the endings of the frame names in the atlas, so a new state needs a picture
 * of that name.
 */
export type FrameState = 'normal' | 'good' | 'wrong';

/** What the word is and how much time is left, and the button that gives the word up. */
export class InfoPanel {
  readonly group: Phaser.GameObjects.Container;
  readonly image: Phaser.GameObjects.Image;
  /** The clock. Its figures are pictures: a text would be drawn anew at each change. */
  readonly timerText: Phaser.GameObjects.Container;
  private readonly background: Phaser.GameObjects.Image;
  private readonly imageContainer?: Phaser.GameObjects.Image;
  private readonly button: Phaser.GameObjects.Container;
  /**
   * The figures on show, one character for each picture in `timerText`; blanks stand for pictures
   * that are not set yet.
   */
  private time = '';

  constructor(
    task: Game,
    private readonly look: Look,
    onSkip: () => void,
  ) {
    const { scene, languageBundle } = task;
    this.group = scene.add.container();
    const add = (frame: string) => {
      const picture = scene.make.image({ key: 'atlas', frame }, false);
      this.group.add(picture);
      return picture;
    };
    this.background = add(look.panel);
    if (look.hasFrame) this.imageContainer = add('target_imageContainer_normal');
    this.image = scene.make.image({}, false).setName('image');
    this.timerText = scene.make.container({}, false).setName('time');
    this.group.add([this.image, this.timerText]);
    this.updateSeconds(0);

    this.button = this.addButton(getText(languageBundle, 'TEXT_SKIP').toUpperCase(), onSkip);
    this.group.setVisible(false);
  }

  get width(): number {
    return this.background.width * this.group.scaleX;
  }

  get middleOfImage(): Point {
    const { group, image } = this;
    return { x: group.x + image.x * group.scaleX, y: group.y + image.y * group.scaleY };
  }

  /** Beside the board. */
  standAt({ x, y }: Point): void {
    const { look, background, imageContainer } = this;
    this.group.setPosition(x, y).setScale(SCALE);
    background.setFrame(look.panel);
    // Read after `setFrame()`, because the standing and the lying panel may differ in height.
    const bottom = background.height / 2;
    if (imageContainer) {
      const frameBottom = imageContainer.height / 2;
      // Clock and button lie four tenths of the way from the frame's edge to the panel's: with
      // half heights of 100 and 300 they stand 180 above and below the middle.
      const distance = frameBottom + 0.4 * (bottom - frameBottom);
      this.arrange({ x: 0, y: 0 }, { x: 0, y: -distance }, { x: 0, y: distance });
    } else {
      const buttonY = bottom - 180 + CLOCK.height / 2;
      this.arrange({ x: 0, y: -150 }, { x: 0, y: bottom - 250 }, { x: 0, y: buttonY });
    }
  }

  /** Above the board, with the picture at the left. */
  lieAt({ x, y }: Point, scale: number): void {
    this.group.setPosition(x, y).setScale(scale);
    this.background.setFrame(this.look.lyingPanel);
    // The button's zone is 168 high, so around y 85 it reaches from 1 to 169 and stays in the
    // lower half, clear of the clock's middle.
    this.arrange({ x: -180, y: 0 }, { x: 198, y: -85 }, { x: 198, y: 85 });
  }

  /** For a new word, whose picture comes later. */
  start(): void {
    this.group.setVisible(true);
    this.image.setVisible(false);
    this.showFrame('normal');
  }

  showImage(texture: string): void {
    this.image.setTexture(texture).setVisible(true);
  }

  showFrame(state: FrameState): void {
    this.imageContainer?.setFrame(`target_imageContainer_${state}`);
  }

  updateSeconds(ms: number): void {
    const time = formatSeconds(ms);
    // From 100 seconds on there is a figure more, as "99:99" turns into "100:00", and the row has
    // to be laid out and centred again.
    if (time.length !== this.time.length) this.layOutFigures(time.length);
    [...time].forEach((figure, i) => {
      if (figure === this.time[i]) return;
      const picture = this.timerText.list[i] as Phaser.GameObjects.Image;
      picture.setFrame(`time_${figure === ':' ? 'colon' : figure}`);
    });
    this.time = time;
  }

  private arrange(image: Point, clock: Point, button: Point): void {
    this.image.copyPosition(image);
    this.imageContainer?.copyPosition(image);
    this.timerText.copyPosition(clock);
    this.button.copyPosition(button);
  }

  /** The colon is the last figure but two. */
  private layOutFigures(count: number): void {
    const { scene } = this.group;
    const { digit, colon } = CLOCK;
    this.timerText.removeAll(true);
    // Blanks equal no figure, so `updateSeconds()` then sets the frame of each new picture, which
    // starts as a zero.
    this.time = ' '.repeat(count);
    // Half the row's whole width to the left of the middle. Five figures are four digits and a
    // colon, and `left` moves on by each width in turn.
    let left = -((count - 1) * digit + colon) / 2;
    for (let i = 0; i < count; i++) {
      const width = i === count - 3 ? colon : digit;
      const picture = { key: 'atlas', frame: 'time_0', x: left + width / 2 };
      this.timerText.add(scene.make.image(picture, false));
      left += width;
    }
  }

  private addButton(label: string, onSkip: () => void): Phaser.GameObjects.Container {
    const { scene } = this.group;
    const text = scene.add
      .text(0, 0, label, {
        fontFamily: 'Lato',
        fontStyle: '700',
        fontSize: 45,
        color: '#ffffff',
        align: 'center',
      })
      .setOrigin(0.5);
    // A long label gets a narrower margin: a text 300 wide makes a button of 400, one of 320 a
    // button of 360.
    const width = text.width + (text.width > 300 ? 40 : 100);
    const height = text.height + 20;
    const box = (y: number, colour: number) =>
      scene.add.rectangle(0, y, width, height, colour).setRounded(CORNER);
    const face = scene.add.container(0, 0, [box(0, BUTTON_COLOUR), text]);
    // The place of `face` is also the memory of the press: 0 is up, `BUTTON_EDGE` is down. Leaving
    // the zone lifts it, so letting go after that doesn't skip.
    const press = (isPressed: boolean) => face.setY(isPressed ? BUTTON_EDGE : 0);

    const target = scene.add
      .zone(0, 0, TARGET.width, TARGET.height)
      .setName('button')
      .setInteractive({ cursor: 'pointer' })
      .on('pointerdown', () => press(true))
      .on('pointerout', () => press(false))
      .on('pointerup', () => {
        // A press that began elsewhere is none of the button's.
        if (face.y === 0) return;
        press(false);
        onSkip();
      });
    const button = scene.make.container({}, false);
    // The order is the drawing order: the edge lies under the face, and the zone on top takes the
    // touches.
    button.add([box(BUTTON_EDGE, BUTTON_EDGE_COLOUR), face, target]);
    this.group.add(button);
    return button;
  }
}
