/*
 * Draws a labelled button centred on BUTTON_X. A press moves picture and label together, since
 * both lie in one group, and calls the handler at once; switching it off stops input and dims
 * both.
 */
import type { Game } from './game';
import { BUTTON_X } from './layout';

const PRESSED_MS = 120;
const PRESSED_WAY = 6;

/** A button for the current picture. */
export class Button {
  readonly group: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;

  constructor(
    { scene, engineClock }: Game,
    readonly y: number,
    label: string,
    onPressed: () => void,
  ) {
    this.picture = scene.add
      .image(0, 0, 'atlas', 'button')
      .setInteractive({
        cursor: 'pointer',
        // Higher than the picture, for fingers.
        hitArea: new Phaser.Geom.Rectangle(0, -9, 432, 138),
        hitAreaCallback: Phaser.Geom.Rectangle.Contains,
      })
      .on('pointerdown', () => {
        // Counts from the resting height, not the present one, so quick presses don't add up: from
        // 872 it jumps to 878 and glides back.
        this.group.y = y + PRESSED_WAY;
        engineClock.tween(this.group, { y }, PRESSED_MS);
        onPressed();
      });
    const text = scene.add
      .text(0, -4, label, {
        fontFamily: 'Lato',
        fontStyle: '900',
        fontSize: 52,
        color: '#ffffff',
      })
      .setOrigin(0.5);
    this.group = scene.add.container(BUTTON_X, y, [this.picture, text]);
  }

  set isOn(isOn: boolean) {
    // The input exists since the constructor made the picture interactive.
    this.picture.input!.enabled = isOn;
    this.group.setAlpha(isOn ? 1 : 0.5);
  }
}
