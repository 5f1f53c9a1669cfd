/*
 * Builds the objects of the screen once and then switches between them by visibility. The `show`
 * methods other than `showAnswerButtons` go through `showOnly`, which hides the rest, so the
 * answer buttons vanish with the next question and have to be shown again for it. Presses leave
 * through the two handlers with the time of the input event; the board judges nothing itself.
 * Fading is left to the caller, which changes the alpha of `target`.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { type LanguageBundle, getText } from '#task-framework/core/texts';
import { PART_SIZE } from './parts';

/** The answer buttons, named as their texts. */
export type AnswerName = 'WAS_DISPLAYED' | 'WAS_NOT_DISPLAYED';

/** `timeStamp` is that of the input event. */
interface Handlers {
  display: (answer: AnswerName, timeStamp: number) => void;
  select: (estimate: number, timeStamp: number) => void;
}

type Container = Phaser.GameObjects.Container;

const { width, height } = TEST_SIZE;
/**
 * 0 to 6 with both ends, so seven buttons; the index in `estimateButtons` is also the number on
 * the button.
 */
const ESTIMATES = Array.from({ length: PART_SIZE + 1 }, (_, number) => number);

/** Shows the pictures, the questions and the buttons, one thing at a time. */
export class PicturesBoard {
  /** The picture on its card. */
  readonly target: Container;
  private readonly image: Phaser.GameObjects.Image;
  private readonly word: Phaser.GameObjects.Text;
  private readonly listenSign: Container;
  private readonly answerButtons: Container;
  private readonly estimate: Container;
  private readonly estimateButtons: Phaser.GameObjects.Image[];

  constructor(
    private readonly scene: Phaser.Scene,
    texts: LanguageBundle,
    { display, select }: Handlers,
  ) {
    const { add } = scene;
    this.image = add.image(0, 0, 'atlas');
    this.target = add.container(width / 2, height / 2, [
      add.image(0, 0, 'atlas', 'card.png'),
      this.image,
    ]);
    // Visibility and alpha are separate: `showImage` makes the card visible, but it stays unseen
    // until the caller's tween raises the alpha.
    this.target.setAlpha(0);

    this.word = this.addText(0.5, 0.5, '', 100).setWordWrapWidth(0.8 * width);
    this.listenSign = add.container(0, 0, [
      add.image(0.5 * width, 0.4 * height, 'atlas', 'listen.png'),
      this.addText(0.5, 0.535, getText(texts, 'LISTEN'), 48),
    ]);

    const addAnswer = (x: number, answer: AnswerName) => [
      this.addButton(x, 0.87, 'banner.png', (timeStamp) => display(answer, timeStamp)),
      this.addText(x, 0.87, getText(texts, answer)),
    ];
    this.answerButtons = add.container(0, 0, [
      ...addAnswer(0.25, 'WAS_DISPLAYED'),
      ...addAnswer(0.75, 'WAS_NOT_DISPLAYED'),
    ]);

    // 0 lies at 0.14 and 6 at 0.86 of the width, so the row is centred on 0.5.
    const placeOf = (estimate: number) => 0.14 + 0.12 * estimate;
    this.estimateButtons = ESTIMATES.map((estimate) =>
      this.addButton(placeOf(estimate), 0.6, 'btnDefault.png', (timeStamp) =>
        select(estimate, timeStamp),
      ),
    );
    this.estimate = add.container(0, 0, [
      this.addText(0.5, 0.42, getText(texts, 'ESTIMATE_CORRECT_ANSWERS')),
      ...this.estimateButtons,
      ...ESTIMATES.map((estimate) => this.addText(placeOf(estimate), 0.6, String(estimate))),
    ]);
    this.showOnly();
  }

  showImage(name: string): void {
    this.showOnly(this.target);
    this.image.setFrame(`${name}.png`);
  }

  showWord(word: string): void {
    this.showOnly(this.word.setText(word));
  }

  showListenSign(): void {
    this.showOnly(this.listenSign);
  }

  /** Below the question. */
  showAnswerButtons(): void {
    this.answerButtons.setVisible(true);
  }

  showHowManyCorrects(): void {
    // The marks of the part before may still be on the buttons.
    for (const button of this.estimateButtons) button.setFrame('btnDefault.png');
    this.showOnly(this.estimate);
  }

  /**
   * The right number is marked last, so a correct estimate ends as right: with 5 pressed and 5
   * right, button 5 gets `btnKO.png` and then `btnOK.png`. With 4 right, 5 stays marked as wrong
   * and 4 as right.
   */
  markEstimate(pressed: number, corrects: number): void {
    this.estimateButtons[pressed].setFrame('btnKO.png');
    this.estimateButtons[corrects].setFrame('btnOK.png');
  }

  /**
   * Without an argument everything is hidden. Phaser gives no input to objects in a hidden
   * container, so buttons that aren't shown can't be pressed either.
   */
  private showOnly(shown?: Container | Phaser.GameObjects.Text): void {
    const { target, word, listenSign, answerButtons, estimate } = this;
    for (const object of [target, word, listenSign, answerButtons, estimate]) {
      object.setVisible(object === shown);
    }
  }

  /** Places are parts of the width and the height. */
  private addButton(x: number, y: number, frame: string, onPress: (timeStamp: number) => void) {
    const button = this.scene.add.image(x * width, y * height, 'atlas', frame);
    button.setInteractive({ cursor: 'pointer' });
    return button.on('pointerdown', ({ event }: Phaser.Input.Pointer) => onPress(event.timeStamp));
  }

  private addText(x: number, y: number, text: string, fontSize = 40) {
    const style = {
      fontFamily: 'Lato',
      fontStyle: 'bold',
      fontSize,
      color: '#fff',
      align: 'center',
    };
    return this.scene.add.text(x * width, y * height, text, style).setOrigin(0.5);
  }
}
