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

export type FrameState = 'normal' | 'good' | 'wrong';

/** What the word is and how much time is left, and the button that gives the word up. */
export class InfoPanel {
  readonly group: Phaser.GameObjects.Container;
  readonly image: Phaser.GameObjects.Image;
  /** The clock. Its figures are pictures: a text would be drawn anew at each change. */
  readonly timerText: Phaser.GameObjects.Container;
  private readonly background: Phaser.GameObjects.Image;
  private readonly imageContainer?: Phaser.GameObjects.Image;
  private time = '';

  constructor(task: Game, look: Look, onSkip: () => void) {
    const { scene, languageBundle } = task;
    const { height } = task.designSize;
    this.group = scene.add.container(0, height / 2).setScale(SCALE);
    const add = (frame: string) => {
      const picture = scene.make.image({ key: 'atlas', frame }, false);
      this.group.add(picture);
      return picture;
    };
    this.background = add(look.panel);
    if (look.hasFrame) this.imageContainer = add('target_imageContainer_normal');
    this.image = scene.make.image({ y: look.hasFrame ? 0 : -150 }, false).setName('image');
    this.timerText = scene.make.container({}, false).setName('time');
    this.group.add([this.image, this.timerText]);
    this.updateSeconds(0);

    const button = this.addButton(getText(languageBundle, 'TEXT_SKIP').toUpperCase(), onSkip);
    const bottom = this.background.height / 2;
    if (this.imageContainer) {
      const frameBottom = this.imageContainer.height / 2;
      const distance = frameBottom + 0.4 * (bottom - frameBottom);
      this.timerText.y = -distance;
      button.y = distance;
    } else {
      this.timerText.y = bottom - 250;
      button.y = bottom - 180 + CLOCK.height / 2;
    }
    this.group.setVisible(false);
  }

  get width(): number {
    return this.background.width * this.group.scaleX;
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

  updateScale(ratio: number): void {
    this.group.scaleX = SCALE * ratio;
  }

  updateSeconds(ms: number): void {
    const time = formatSeconds(ms);
    if (time.length !== this.time.length) this.layOutFigures(time.length);
    [...time].forEach((figure, i) => {
      if (figure === this.time[i]) return;
      const picture = this.timerText.list[i] as Phaser.GameObjects.Image;
      picture.setFrame(`time_${figure === ':' ? 'colon' : figure}`);
    });
    this.time = time;
  }

  /** The colon is the last figure but two. */
  private layOutFigures(count: number): void {
    const { scene } = this.group;
    const { digit, colon } = CLOCK;
    this.timerText.removeAll(true);
    this.time = ' '.repeat(count);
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
    const width = text.width + (text.width > 300 ? 40 : 100);
    const height = text.height + 20;
    const box = (y: number, colour: number) =>
      scene.add.rectangle(0, y, width, height, colour).setRounded(CORNER);
    const face = scene.add.container(0, 0, [box(0, BUTTON_COLOUR), text]);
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
    button.add([box(BUTTON_EDGE, BUTTON_EDGE_COLOUR), face, target]);
    this.group.add(button);
    return button;
  }
}
