import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '../../core/screen-points';
import type { UserAction } from './answers';

/** `timeStamp` is that of the input event. */
export type OnAction = (userAction: UserAction, timeStamp: number) => void;

/** Hears presses on the field, and keys where there is a keyboard. What is drawn later lies above the field. */
export function hearActions(scene: Phaser.Scene, hasKeyboard: boolean, onAction: OnAction): void {
  const field = scene.add.zone(0, 0, TEST_SIZE.width, TEST_SIZE.height).setOrigin(0);
  hearPresses(field, 'background', onAction);
  if (!hasKeyboard) return;
  // Else a page around the app would scroll.
  scene.input.keyboard!.addCapture('SPACE');
  scene.input.keyboard!.on('keydown', ({ code, repeat, timeStamp }: KeyboardEvent) => {
    // A key that is still held since the last word is no answer to this one.
    if (!repeat) onAction(code === 'Space' ? 'hotkey' : 'anykey', timeStamp);
  });
}

function hearPresses(
  object: Phaser.GameObjects.GameObject,
  userAction: UserAction,
  onAction: OnAction,
): void {
  object.setInteractive().on('pointerdown', ({ event }: Phaser.Input.Pointer) => {
    onAction(userAction, event.timeStamp);
  });
}

interface ButtonLook extends Point {
  fontSize: number;
  /** How far the label stands below the middle. */
  labelY?: number;
}

/** The part of the button that its label may fill. */
const LABEL_SPACE = 0.85;

/** The button with which players without a keyboard answer. */
export class AnswerButton {
  private readonly face: Phaser.GameObjects.Image;
  private readonly label: Phaser.GameObjects.Text;

  constructor(
    scene: Phaser.Scene,
    words: string,
    { x, y, fontSize, labelY = 0 }: ButtonLook,
    onAction: OnAction,
  ) {
    this.face = scene.add.image(x, y, 'atlas', 'miniButtonColor.png');
    const style = { fontFamily: 'Lato', fontStyle: 'bold', align: 'center', color: '#fff' };
    this.label = scene.add.text(x, y + labelY, words, style).setOrigin(0.5);
    this.fitLabel(fontSize);

    hearPresses(this.face, 'button', onAction);
    this.face.input!.cursor = 'pointer';
    this.face.on('pointerdown', () => this.shrink(0.97, 0.95));
    // A finger may slide off before it is lifted.
    for (const end of ['pointerup', 'pointerout']) this.face.on(end, () => this.shrink(1, 1));
  }

  /** It takes presses only while it can be seen. */
  setVisible(isVisible: boolean): void {
    this.face.setVisible(isVisible);
    this.label.setVisible(isVisible);
  }

  private fitLabel(largest: number): void {
    const { face, label } = this;
    const isTooLarge = () =>
      label.width > LABEL_SPACE * face.width || label.height > LABEL_SPACE * face.height;
    let size = largest;
    do label.setFontSize(size--);
    while (isTooLarge());
  }

  private shrink(face: number, label: number): void {
    this.face.setScale(face);
    this.label.setScale(label);
  }
}
