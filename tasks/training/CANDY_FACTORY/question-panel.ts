import { cubic } from '#task-framework/core/easings';
import { getText } from '#task-framework/core/texts';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';
import { Clock } from './clock';
import type { Game } from './game';
import type { Skin } from './skins';

/** Where everything is on the blind, in pixels of the board: from its middle and its upper edge. */
interface BlindLayout {
  /** Of the blind's picture, which is wider than a page held upright. */
  scale: number;
  clock: { x: number; y: number; scale: number };
  text: { width: number; x: number; top: number };
  buttonBottom: number;
}

const LYING: BlindLayout = {
  scale: 1,
  clock: { x: -699, y: 281, scale: 1 },
  text: { width: 1290, x: 387, top: 100 },
  buttonBottom: 70,
};
/** It comes down as far as the clock that hangs between the machines. */
const HANGING: BlindLayout = {
  scale: 1.6,
  clock: { x: -370, y: 570, scale: 0.8 },
  text: { width: 700, x: 220, top: 220 },
  buttonBottom: 110,
};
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
  private readonly blind: Phaser.GameObjects.Image;
  /** The blind comes out from behind it, and it never leaves the wall. */
  private readonly pole?: Phaser.GameObjects.Image;
  private readonly text: Phaser.GameObjects.Text;
  private readonly label: Phaser.GameObjects.Text;
  private readonly edge: Phaser.GameObjects.Rectangle;
  private layout = LYING;

  constructor(
    private readonly task: Game,
    skin: Skin,
    onPressed: () => void,
  ) {
    const { scene, languageBundle } = task;
    const addBlind = () => scene.add.image(0, 0, 'question_background').setOrigin(0.5, 0);
    this.blind = addBlind();
    this.clock = new Clock(task, 'clockBig', skin.clocks.clockBig);

    const write = (text: string, color: string) =>
      scene.add
        .text(0, 0, text, { fontFamily: 'Lato', fontStyle: '700', align: 'center', color })
        .setOrigin(0.5);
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

    const parts = [this.blind, this.clock.group, this.text, this.edge, this.button, this.label];
    this.questionGroup = scene.add.container(0, 0, parts);
    this.hide();
    if (skin.hasMachines) this.pole = addBlind().setCrop(0, 0, this.blind.width, POLE_HEIGHT);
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
  layOut(world: Size, pixels: number): void {
    const { questionGroup, blind, clock, text } = this;
    const layout = (this.layout = isUpright(world) ? HANGING : LYING);
    const isDown = questionGroup.y === 0;
    for (const picture of [blind, this.pole]) {
      picture?.setScale(layout.scale, 0.8 * layout.scale);
    }
    this.pole?.setX(world.width / 2);
    questionGroup.setPosition(world.width / 2, isDown ? 0 : -this.height);
    clock.group.setPosition(layout.clock.x, layout.clock.y).setScale(layout.clock.scale);

    text.setWordWrapWidth(layout.text.width);
    let size = Math.max(TEXT_SIZE * pixels, 50) * (pixels >= 3 ? 0.8 : 1);
    this.setTextSize(size);
    // On a small page the text would run into the button.
    while (text.height > this.roomForText) this.setTextSize((size *= 0.9));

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

  private get height(): number {
    return this.blind.displayHeight;
  }

  private setTextSize(size: number): void {
    this.text.setFontSize(size);
    this.label.setFontSize(0.9 * size);
    const { x } = this.layout.text;
    this.text.setPosition(x, (this.height - this.label.height - 20) / 2);
  }

  private get roomForText(): number {
    const { text, label, height, layout } = this;
    const bottom = height - layout.buttonBottom - label.height - 20;
    return 2 * Math.min(text.y - layout.text.top, bottom - text.y);
  }

  /** Pressed, the button sinks to its edge. */
  private press(isPressed: boolean): void {
    const { x } = this.layout.text;
    const y = this.height - this.layout.buttonBottom - this.label.height / 2;
    this.edge.setPosition(x, y + BUTTON_EDGE);
    for (const part of [this.button, this.label]) {
      part.setPosition(x, y + (isPressed ? BUTTON_EDGE : 0));
    }
  }
}
