import { type LanguageBundle, getText } from '#task-framework/core/texts';
import { ANSWERS, type Answer, type Item } from './items';

/** `timeStamp` is that of the input event. */
type OnAnswer = (answer: Answer, timeStamp: number) => void;

const OBJECT = { x: 504, y: 240 };
const BUTTON_X: Record<Answer, number> = { SEEN: 172, HEARD: 504, NOT_SEEN_OR_HEARD: 836 };
const BUTTON_Y = 570;
/** From the middle of the button to that of its face, which stands on an edge. */
const FACE_Y = -4;
const SIGN_GAP = 10;

/** Shows an object on its card and the three answer buttons. */
export class ObjectsBoard {
  private readonly object: Phaser.GameObjects.Image;
  private readonly buttons: Record<Answer, Phaser.GameObjects.Image>;
  private readonly buttonGroup: Phaser.GameObjects.Container;

  constructor(
    private readonly scene: Phaser.Scene,
    texts: LanguageBundle,
    onAnswer: OnAnswer,
  ) {
    const { add } = scene;
    add.image(OBJECT.x, OBJECT.y, 'atlas', 'card.png');
    this.object = add.image(OBJECT.x, OBJECT.y, 'atlas', 'listen.png').setVisible(false);

    const addButton = (answer: Answer) => {
      const button = add.image(BUTTON_X[answer], BUTTON_Y, 'atlas', 'btnDefault.png');
      button.setInteractive({ cursor: 'pointer' });
      return button.on('pointerdown', ({ event }: Phaser.Input.Pointer) =>
        onAnswer(answer, event.timeStamp),
      );
    };
    this.buttons = {
      SEEN: addButton('SEEN'),
      HEARD: addButton('HEARD'),
      NOT_SEEN_OR_HEARD: addButton('NOT_SEEN_OR_HEARD'),
    };
    const labels = ANSWERS.flatMap((answer) => this.addLabel(answer, getText(texts, answer)));
    this.buttonGroup = add.container(0, 0, [...Object.values(this.buttons), ...labels]);
    this.buttonGroup.setVisible(false);
  }

  /** Without the buttons: the player takes the object in first. */
  showQuestion({ name, spoken }: Item): void {
    this.buttonGroup.setVisible(false);
    this.object.setFrame(spoken ? 'listen.png' : `${name}.png`).setVisible(true);
  }

  showButtons(): void {
    for (const button of Object.values(this.buttons)) button.setFrame('btnDefault.png');
    this.buttonGroup.setVisible(true);
  }

  markAnswer(correct: Answer, pressed?: Answer): void {
    if (pressed) this.buttons[pressed].setFrame('btnKO.png');
    this.buttons[correct].setFrame('btnOK.png');
  }

  /** Sign and words, together in the middle of the button. */
  private addLabel(answer: Answer, words: string) {
    const { add } = this.scene;
    const y = BUTTON_Y + FACE_Y;
    const style = { fontFamily: 'Lato', fontStyle: 'bold', fontSize: 34, color: '#fff' };
    const sign = add.image(0, y, 'atlas', `${answer}.png`).setOrigin(0, 0.5);
    const text = add.text(0, y, words, style).setOrigin(0, 0.5);
    sign.x = BUTTON_X[answer] - (sign.width + SIGN_GAP + text.width) / 2;
    text.x = sign.x + sign.width + SIGN_GAP;
    return [sign, text];
  }
}
