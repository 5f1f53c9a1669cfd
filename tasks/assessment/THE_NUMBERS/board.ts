/*
 * Shows everything the player sees and passes taps on with their digit and time. It keeps no state
 * of the test: the task decides when digits, turns, verdicts and buttons appear. Calling a show
 * method without an argument clears what it shows. Visibility and taps are separate, so buttons
 * can stay in view after they stop responding.
 */
import { TEST_SIZE } from '#host-contract/task-keys';

const MIDDLE = { x: TEST_SIZE.width / 2, y: TEST_SIZE.height / 2 };
const RING_RADIUS = 0.35 * TEST_SIZE.height;
const BUTTON_SCALE = 0.8;
const DIGITS = [...Array(10).keys()];
const INK = '#173e41';
const WHITE = '#ffffff';

interface DigitButton {
  button: Phaser.GameObjects.Image;
  digit: Phaser.GameObjects.Text;
}

/** Draws the digits to remember in the middle, and round them the buttons to answer with. */
export class NumbersBoard {
  private readonly shownDigit: Phaser.GameObjects.Image;
  private readonly verdict: Phaser.GameObjects.Image;
  private readonly turn: Phaser.GameObjects.Text;
  private readonly buttons: DigitButton[];

  constructor(
    private readonly scene: Phaser.Scene,
    onTap: (digit: number, timeStamp: number) => void,
  ) {
    const { x, y } = MIDDLE;
    scene.add.image(x, y, 'atlas', 'circle.png');
    this.turn = this.addText(x, y, 30).setWordWrapWidth(200);
    this.shownDigit = scene.add.image(x, y, 'numbers', 'Number_0.png').setVisible(false);
    this.verdict = scene.add.image(x, y, 'atlas', 'correct.png').setVisible(false);
    this.buttons = DIGITS.map((digit) => this.addButton(digit, onTap));
    // Comes last because it needs the finished list; the buttons start hidden and deaf to taps.
    this.offerButtons(false);
  }

  /** Says who is to do something. */
  showTurn(words = ''): void {
    this.turn.setText(words);
  }

  showDigit(digit?: number): void {
    this.shownDigit.setVisible(digit !== undefined);
    if (digit !== undefined) this.shownDigit.setFrame(`Number_${digit}.png`);
  }

  showVerdict(isCorrect?: boolean): void {
    // Without a verdict the frame is set as well, but the image is hidden.
    this.verdict.setVisible(isCorrect !== undefined);
    this.verdict.setFrame(isCorrect ? 'correct.png' : 'wrong.png');
  }

  /** Says whether the tap was right; without that the button is as before. */
  markButton(digit: number, isCorrect?: boolean): void {
    const { button, digit: text } = this.buttons[digit];
    // An undefined verdict has to be told apart from false, which means a wrong tap.
    const look = isCorrect === undefined ? 'button' : isCorrect ? 'button_ok' : 'button_ko';
    button.setFrame(`${look}.png`);
    text.setColor(isCorrect === undefined ? INK : WHITE);
  }

  offerButtons(isOn: boolean): void {
    this.takeTaps(isOn);
    for (const { button, digit } of this.buttons) {
      button.setVisible(isOn);
      digit.setVisible(isOn);
    }
  }

  /**
   * Leaves the buttons visible, so that their marks can still be seen.
   */
  takeTaps(isOn: boolean): void {
    for (const { button } of this.buttons) {
      if (isOn) button.setInteractive();
      else button.disableInteractive(true);
    }
  }

  private addButton(digit: number, onTap: (digit: number, timeStamp: number) => void): DigitButton {
    // Digit 2 lies at angle 0, at the right. Each further digit is 36 degrees on, clockwise
    // because y grows downwards; 7 is at the left, and the top falls between 9 and 0.
    const angle = (2 * Math.PI * (digit - 2)) / DIGITS.length;
    const x = MIDDLE.x + RING_RADIUS * Math.cos(angle);
    const y = MIDDLE.y + RING_RADIUS * Math.sin(angle);
    const button = this.scene.add.image(x, y, 'atlas', 'button.png').setScale(BUTTON_SCALE);
    button.setInteractive({ cursor: 'pointer' });
    // Passes the time of the input event itself, so a delay before this handler doesn't lengthen
    // the response time.
    button.on('pointerdown', ({ event }: Phaser.Input.Pointer) => onTap(digit, event.timeStamp));
    // Added after the image, so the digit is drawn over its button.
    return { button, digit: this.addText(x, y, 50).setText(String(digit)) };
  }

  private addText(x: number, y: number, fontSize: number): Phaser.GameObjects.Text {
    const style = { fontFamily: 'Lato', fontStyle: '900', fontSize, color: INK, align: 'center' };
    return this.scene.add.text(x, y, '', style).setOrigin(0.5);
  }
}
