import { TEST_SIZE } from '#host-contract/task-keys';

const MIDDLE = { x: TEST_SIZE.width / 2, y: TEST_SIZE.height / 2 };
const HIT_SIZE = { width: 940, height: 150 };
const BUTTON_TOP = MIDDLE.y - 78;
/** How far a press moves the key down. */
const TRAVEL = 12;
/** Upper edge of the tab, and middle of its text. */
const TAB = {
  hidden: { tab: BUTTON_TOP + 56, text: BUTTON_TOP + 58 },
  raised: { tab: BUTTON_TOP - 28, text: BUTTON_TOP + 6 },
};
const TAB_MOVE_MS = 200;
const WHITE = '#ffffff';
const BLUE = '#5c84b0';

/** Draws the button and its praise, and hears the taps. */
export class SquareBoard {
  private readonly tab: Phaser.GameObjects.Image;
  private readonly praise: Phaser.GameObjects.Text;

  constructor(
    private readonly scene: Phaser.Scene,
    label: string,
    onTap: (isOnButton: boolean, timeStamp: number) => void,
  ) {
    const ground = scene.add.zone(0, 0, TEST_SIZE.width, TEST_SIZE.height).setOrigin(0);
    ground.setInteractive();
    ground.on('pointerdown', ({ event }: Phaser.Input.Pointer) => onTap(false, event.timeStamp));

    this.tab = scene.add.image(MIDDLE.x, TAB.hidden.tab, 'atlas', 'messageBackground.png');
    this.tab.setOrigin(0.5, 0);
    this.praise = this.addText(TAB.hidden.text, 30, WHITE);

    const button = scene.add.image(MIDDLE.x, MIDDLE.y, 'atlas', 'buttonNormal.png');
    const caption = this.addText(MIDDLE.y, 40, BLUE).setText(label);
    caption.setWordWrapWidth(0.9 * button.width);
    const press = (isDown: boolean) => {
      button.setFrame(isDown ? 'buttonPressed.png' : 'buttonNormal.png');
      caption.setY(MIDDLE.y + (isDown ? TRAVEL : 0));
    };
    const key = scene.add.zone(MIDDLE.x, MIDDLE.y, HIT_SIZE.width, HIT_SIZE.height);
    key.setInteractive({ cursor: 'pointer' });
    key.on('pointerdown', ({ event }: Phaser.Input.Pointer) => {
      press(true);
      onTap(true, event.timeStamp);
    });
    key.on('pointerup', () => press(false)).on('pointerout', () => press(false));
  }

  setPraise(text: string): void {
    this.praise.setText(text);
  }

  /** Lets the tab with the praise come out from behind the button, or go back. */
  raisePraise(isRaised: boolean): void {
    const { tab, text } = isRaised ? TAB.raised : TAB.hidden;
    const { tweens } = this.scene;
    tweens.killTweensOf([this.tab, this.praise]);
    tweens.add({ targets: this.tab, y: tab, duration: TAB_MOVE_MS });
    tweens.add({ targets: this.praise, y: text, duration: TAB_MOVE_MS });
  }

  private addText(y: number, fontSize: number, color: string): Phaser.GameObjects.Text {
    const style = { fontFamily: 'Lato', fontStyle: 'bold', fontSize, color, align: 'center' };
    return this.scene.add.text(MIDDLE.x, y, '', style).setOrigin(0.5);
  }
}
