import { cubic } from '#task-framework/core/easings';
import { getText } from '#task-framework/core/texts';
import { Clock } from './clock';
import type { Game } from './game';
import type { Skin } from './skins';

/** Pixels of the board. */
const TEXT_WIDTH = 1290;
const TEXT_MIDDLE = 817 + TEXT_WIDTH / 2;
const TEXT_TOP = 100;
const BUTTON_BOTTOM = 70;
const BUTTON_EDGE = 8;
const CORNER = 10;
/** In the blind's picture, at its upper edge. */
const POLE_HEIGHT = 40;

/** Pixels of the page. */
const TEXT_SIZE = 26;
const SMALLEST_TARGET = 48;

/** The blind with the question, which hangs above the board until it is needed. */
export class QuestionPanel {
  readonly clock: Clock;
  readonly button: Phaser.GameObjects.Rectangle;
  private readonly questionGroup: Phaser.GameObjects.Container;
  private readonly height: number;
  private readonly text: Phaser.GameObjects.Text;
  private readonly label: Phaser.GameObjects.Text;
  private readonly edge: Phaser.GameObjects.Rectangle;

  constructor(
    private readonly task: Game,
    skin: Skin,
    onPressed: () => void,
  ) {
    const { scene, languageBundle } = task;
    const { width } = task.designSize;
    const addBlind = () => {
      const blind = scene.add.image(0, 0, 'question_background').setOrigin(0);
      return blind.setDisplaySize(Math.max(width + 1, blind.width), 0.8 * blind.height);
    };
    const background = addBlind();
    this.height = background.displayHeight;

    const { hasShine, answerColour, sectorColour } = skin.clock;
    this.clock = new Clock(task, 376, 281, {
      name: 'clockBig',
      face: { x: 0, y: 0, scale: 1 },
      handScale: 1,
      colour: answerColour,
      sectorColour,
      shine: hasShine ? { x: 32, y: -22 } : undefined,
    });

    const write = (text: string, color: string) =>
      scene.add
        .text(0, 0, text, { fontFamily: 'Lato', fontStyle: '700', align: 'center', color })
        .setOrigin(0.5)
        .setWordWrapWidth(TEXT_WIDTH);
    this.text = write(getText(languageBundle, 'TEXT_POPUP'), skin.textColour);
    this.label = write(getText(languageBundle, 'TEXT_NEXT').toUpperCase(), '#FFFFFF');
    this.edge = scene.add.rectangle(0, 0, 1, 1, skin.button.edgeColour).setRounded(CORNER);
    this.button = scene.add
      .rectangle(0, 0, 1, 1, skin.button.colour)
      .setRounded(CORNER)
      .setName('button');
    this.button.setInteractive(new Phaser.Geom.Rectangle(), Phaser.Geom.Rectangle.Contains);
    this.button.input!.cursor = 'pointer';
    this.button.on('pointerdown', onPressed);

    const parts = [background, this.clock.group, this.text, this.edge, this.button, this.label];
    this.questionGroup = scene.add.container(0, 0, parts);
    this.hide();
    // The blind comes out from behind its pole, which never leaves the wall.
    if (skin.hasMachines) addBlind().setCrop(0, 0, background.width, POLE_HEIGHT);
  }

  set takesInput(takesInput: boolean) {
    this.button.input!.enabled = takesInput;
  }

  slideDown(onArrived: () => void): void {
    this.press(false);
    this.questionGroup.setVisible(true);
    this.task.trial.tween(this.questionGroup, { y: 0 }, 400, {
      ease: cubic.out,
      onEnd: onArrived,
    });
  }

  /** Leaves time to look at the marks. */
  slideUp(): void {
    this.clock.stop();
    this.takesInput = false;
    this.press(true);
    this.task.trial.tween(this.questionGroup, { y: -this.height }, 300, {
      delay: 700,
      ease: cubic.in,
    });
  }

  hide(): void {
    this.takesInput = false;
    this.questionGroup.setVisible(false).setY(-this.height);
  }

  /** `pixels` of the board lie in one pixel of the page. */
  layOut(pixels: number): void {
    let size = Math.max(TEXT_SIZE * pixels, 50) * (pixels >= 3 ? 0.8 : 1);
    this.setTextSize(size);
    // A page held upright is so narrow that the text would run into the button.
    while (this.text.height > this.roomForText) this.setTextSize((size *= 0.9));

    const { label, button, edge } = this;
    const width = label.width + 100;
    const height = label.height + 20;
    button.setSize(width, height);
    edge.setSize(width, height);
    const more = Math.max(0, SMALLEST_TARGET * pixels - height) / 2;
    const hitArea = button.input!.hitArea as Phaser.Geom.Rectangle;
    hitArea.setTo(-more, -more, width + 2 * more, height + 2 * more);
    this.press(false);
  }

  private setTextSize(size: number): void {
    this.text.setFontSize(size);
    this.label.setFontSize(0.9 * size);
    this.text.setPosition(TEXT_MIDDLE, (this.height - this.label.height - 20) / 2);
  }

  private get roomForText(): number {
    const { text, label, height } = this;
    const bottom = height - BUTTON_BOTTOM - label.height - 20;
    return 2 * Math.min(text.y - TEXT_TOP, bottom - text.y);
  }

  /** Pressed, the button sinks to its edge. */
  private press(isPressed: boolean): void {
    const y = this.height - BUTTON_BOTTOM - this.label.height / 2;
    this.edge.setPosition(TEXT_MIDDLE, y + BUTTON_EDGE);
    for (const part of [this.button, this.label]) {
      part.setPosition(TEXT_MIDDLE, y + (isPressed ? BUTTON_EDGE : 0));
    }
  }
}
