import { TEST_SIZE } from '#host-contract/task-keys';
import { type Look, SIGNS, type Sign, frameOf } from './signs';
import type { Skin } from './skins';
import { LAYOUTS, type Place } from './trials';

const MIDDLE = { x: TEST_SIZE.width / 2, y: TEST_SIZE.height / 2 };
/** Reaches round the flower, but not to the next one: no two places lie closer than 160. */
const TAP_RADIUS = 75;
const PASSING_FLOWERS = 4;
const TEXT_SIZE = 25;
/** In pixels of the page. */
const SMALLEST_TEXT_SIZE = 17;
/** What the box has room for. */
const TEXT_WIDTH = 200;

/** Draws the flowers and hears the taps. */
export class FlowersBoard {
  private readonly flowers: Phaser.GameObjects.Image[];
  /** A row that distracts the player between watching and answering. */
  private readonly passing: Phaser.GameObjects.Image[];
  private readonly turnBox: Phaser.GameObjects.Image;
  private readonly turnText: Phaser.GameObjects.Text;
  private sign: Sign = SIGNS[0];

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly skin: Skin,
    onTap: (place: number, timeStamp: number) => void,
  ) {
    this.flowers = LAYOUTS[0].map((_place, i) => {
      const flower = this.addFlower();
      const area = new Phaser.Geom.Circle(flower.width / 2, flower.height / 2, TAP_RADIUS);
      flower.setInteractive(area, Phaser.Geom.Circle.Contains).disableInteractive();
      flower.input!.cursor = 'pointer';
      return flower.on('pointerdown', ({ event }: Phaser.Input.Pointer) =>
        onTap(i, event.timeStamp),
      );
    });
    this.passing = Array.from({ length: PASSING_FLOWERS }, (_, i) => {
      const flower = this.addFlower();
      return flower.setX(MIDDLE.x + (i - (PASSING_FLOWERS - 1) / 2) * flower.width);
    });

    const { turnScale, turnBoxAlpha } = skin;
    this.turnBox = scene.add.image(MIDDLE.x, MIDDLE.y, 'atlas', 'box.png').setAlpha(turnBoxAlpha);
    const style = { fontFamily: 'Lato', fontStyle: 'bold', color: '#173e41' };
    this.turnText = scene.add.text(MIDDLE.x, MIDDLE.y, '', style).setOrigin(0.5);
    for (const part of [this.turnBox, this.turnText]) part.setScale(turnScale).setVisible(false);
  }

  /** Puts the flowers in their places, all at rest. */
  arrange(sign: Sign, places: readonly Place[]): void {
    this.sign = sign;
    this.flowers.forEach((flower, i) => {
      const { x, y, angle } = places[i];
      flower.setPosition(x, y).setAngle(this.skin.isTurned ? angle : 0);
      this.setLook(i, 'shadow');
    });
  }

  setLook(place: number, look: Look): void {
    this.flowers[place].setFrame(frameOf(this.sign, look));
  }

  /** Shows the flowers, and who is to do something with them. */
  showTurn(words: string): void {
    for (const flower of this.passing) flower.setVisible(false);
    for (const shown of [...this.flowers, this.turnBox, this.turnText]) shown.setVisible(true);
    const width = this.turnText.setFontSize(TEXT_SIZE).setText(words).width;
    const readable = (SMALLEST_TEXT_SIZE * TEST_SIZE.width) / this.scene.game.canvas.clientWidth;
    const largest = (TEXT_SIZE * TEXT_WIDTH) / width;
    this.turnText.setFontSize(Math.min(Math.max(TEXT_SIZE, readable), largest));
  }

  hideTurn(): void {
    for (const part of [this.turnBox, this.turnText]) part.setVisible(false);
  }

  /** Shows the row that passes by in the place of everything else. */
  showPassing(lit: number): void {
    this.hideTurn();
    for (const flower of this.flowers) flower.setVisible(false);
    this.passing.forEach((flower, i) => {
      flower.setVisible(true).setFrame(frameOf(this.sign, i < lit ? 'normal' : 'shadow'));
    });
  }

  takeTaps(isOn: boolean): void {
    for (const flower of this.flowers) {
      if (isOn) flower.setInteractive();
      else flower.disableInteractive(true);
    }
  }

  private addFlower(): Phaser.GameObjects.Image {
    const frame = frameOf(this.sign, 'shadow');
    return this.scene.add.image(MIDDLE.x, MIDDLE.y, 'atlas', frame).setVisible(false);
  }
}
