import { cubic } from '#task-framework/core/easings';
import { showMark } from '#task-framework/game/marks';
import type { Game } from './game';
import { DESIGN, POT_MIDDLE } from './layout';
import { type Candy, flavourOf } from './rules';
import { type Skin, frameOf } from './skins';

/** Heights on the board, as it is drawn. */
const BOX_Y = 729;
const MOUTH_Y = 776;
const SIGN_Y = 712.8;
const CANDY_Y = 874.8;
const RADIO_Y = 680.4;

export const SLIDE_MS = 200;

/** A pot with all that can show at it. */
export class Pot {
  /** Its place. */
  readonly group: Phaser.GameObjects.Container;
  readonly box: Phaser.GameObjects.Image;
  readonly radio: Phaser.GameObjects.Image;
  /** The candy in front of the pot, or in it. */
  readonly candy: Phaser.GameObjects.Image;
  /** It stands there without a candy. */
  isWaiting = false;
  private readonly sign?: Phaser.GameObjects.Image;
  private readonly notifier: Phaser.GameObjects.Image;

  constructor(
    private readonly task: Game,
    private readonly skin: Skin,
    readonly index: number,
  ) {
    this.group = task.scene.add.container();
    const add = (name: string, x: number, y: number, frame: string) => {
      const picture = task.scene.add.image(x, y, 'atlas', frame).setName(`${name}_${index}`);
      this.group.add(picture);
      return picture;
    };
    const { scale, originX, originY } = skin.pot;
    this.box = add('box', 0, BOX_Y, 'box_off').setOrigin(originX, originY).setScale(scale);
    if (skin.hasSigns) this.sign = add('sign', 0, SIGN_Y, this.signOf(0)).setOrigin(0);
    this.candy = add('candy', POT_MIDDLE, CANDY_Y, frameOf(skin, 0));
    this.radio = add('radio', POT_MIDDLE, RADIO_Y, 'radioButton_off');
    this.notifier = add('notifier', POT_MIDDLE, CANDY_Y, 'ok');
    for (const part of [this.box, this.candy]) part.setInteractive({ cursor: 'pointer' });
    const { width, height } = this.radio;
    this.radio.setInteractive({
      cursor: 'pointer',
      // On a phone it is smaller than a fingertip.
      hitArea: new Phaser.Geom.Rectangle(-60, -30, width + 120, height + 60),
      hitAreaCallback: Phaser.Geom.Rectangle.Contains,
    });
    this.clear();
  }

  /** Whatever is pressed at a pot means the pot. */
  get targets(): readonly Phaser.GameObjects.Image[] {
    return [this.box, this.candy, this.radio];
  }

  /** The tutorial dims pots that take no candy. */
  get isDimmed(): boolean {
    return this.box.alpha < 1;
  }

  set isDimmed(isDimmed: boolean) {
    for (const part of this.parts) part.setAlpha(isDimmed ? 0.5 : 1);
    this.notifier.setAlpha(1);
  }

  set takesInput(takesInput: boolean) {
    for (const part of this.targets) part.input!.enabled = takesInput;
  }

  /** Where candies fall in. */
  get mouth() {
    return { x: this.group.x + POT_MIDDLE, y: this.group.y + MOUTH_Y };
  }

  /** Nothing shows. */
  clear(): void {
    this.isWaiting = false;
    this.isDimmed = false;
    this.takesInput = false;
    for (const part of this.parts) part.setVisible(false);
  }

  /** An empty pot stands there. */
  place(): void {
    this.isWaiting = true;
    this.show(false);
  }

  /** Dark, or shining. */
  show(isShining: boolean): void {
    this.box.setVisible(true).setFrame(isShining ? 'box_on' : 'box_off');
  }

  /** Signs come up from below the board, and fade where a page shows more than the board. */
  raiseSign(candy: Candy): void {
    const { task, sign } = this;
    if (!sign) return;
    sign.setFrame(this.signOf(candy)).setVisible(true).setAlpha(0).setY(DESIGN.height);
    task.trial.tween(sign, { y: SIGN_Y, alpha: 1 }, SLIDE_MS, { ease: cubic.out });
  }

  lowerSign(): void {
    const { task, sign } = this;
    if (!sign) return;
    task.trial.tween(sign, { y: DESIGN.height, alpha: 0 }, SLIDE_MS, { ease: cubic.in });
  }

  showCandy(candy: Candy): void {
    this.candy.setFrame(frameOf(this.skin, candy)).setVisible(true);
  }

  hideCandy(): void {
    this.candy.setVisible(false);
  }

  /** A candy has come in. */
  fill(candy: Candy): void {
    const { showsContents } = this.skin;
    this.isWaiting = false;
    this.show(!showsContents);
    if (!showsContents) return;
    this.candy.setFrame(frameOf(this.skin, candy)).setVisible(true).setScale(0);
    this.task.trial.tween(this.candy, { scale: 1 }, SLIDE_MS);
  }

  setRadio(isOn: boolean): void {
    this.radio.setVisible(true).setFrame(isOn ? 'radioButton_on' : 'radioButton_off');
  }

  /** Says whether the pot was right. */
  notify(isRight: boolean): void {
    showMark(this.task.trial, this.notifier, isRight);
  }

  hideNotifier(): void {
    this.notifier.setVisible(false);
  }

  private get parts(): readonly Phaser.GameObjects.Image[] {
    return [...this.targets, this.notifier, ...(this.sign ? [this.sign] : [])];
  }

  private signOf(candy: Candy): string {
    return `stamp_${this.skin.flavours[flavourOf(candy)]}`;
  }
}
