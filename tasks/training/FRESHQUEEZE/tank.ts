/*
 * Builds the juice tank as one container, with the clock and the send button as containers of
 * their own inside it. The constructor lays everything out in pixels of the tank picture, and
 * place then moves and scales the whole for the current layout. A press on the button goes to the
 * onSend callback.
 */
import { addButtonText } from '#task-framework/core/button-text';
import { getText } from '#task-framework/core/texts';
import type { Game } from './game';
import type { SceneLayout } from './layout';
import { onPress } from './on-press';

type Image = Phaser.GameObjects.Image;

/** Clock and button don't shrink further with the tank: they have to be read and hit on small phones. */
const LEAST_SCALE = 0.7;

/** Where the juice comes from: with the clock, and the button that starts it. */
export class Tank {
  readonly timeText: Phaser.GameObjects.Text;
  readonly clock: Phaser.GameObjects.Container;
  readonly sendButton: Image;
  private readonly group: Phaser.GameObjects.Container;
  private readonly send: Phaser.GameObjects.Container;

  constructor(
    private readonly task: Game,
    isDesktop: boolean,
    onSend: () => void,
  ) {
    const { scene, languageBundle } = task;
    // With its origin at the top left, fractions of width and height give positions inside the
    // group.
    const tank = scene.add.image(0, 0, 'atlas_pipes', 'tank').setOrigin(0);
    const { width, height } = tank;
    const middle = width / 2;
    this.timeText = scene.add
      .text(0, 0, '00:00', {
        fontFamily: 'Lato',
        fontStyle: '900',
        fontSize: 64,
        color: '#FFFFFF',
      })
      .setOrigin(0.5);

    this.clock = scene.add.container(middle, 0.492 * height, [
      scene.add.image(0, 0, 'atlas_pipes', 'tank_clock'),
      this.timeText,
    ]);

    this.sendButton = scene.add.image(0, 0, 'atlas_items', 'button');
    onPress(this.sendButton, onSend).setScale((1.5 * width) / this.sendButton.width);
    // On a phone it is lower than a finger.
    const area = this.sendButton.input!.hitArea as Phaser.Geom.Rectangle;
    // Inflate adds the amount at both ends, so the area becomes 1.6 times as high as the button.
    Phaser.Geom.Rectangle.Inflate(area, 0, 0.3 * area.height);
    const label = getText(languageBundle, 'TEXT_SEND').toLocaleUpperCase();
    const text = addButtonText(scene, this.sendButton, label, '#ffffff', 57);
    // Long translations get a smaller font, so that they stay on the button.
    if (text.width > 0.8 * this.sendButton.displayWidth) text.setFontSize(43);
    this.send = scene.add.container(middle, 0.873 * height, [this.sendButton, text]);

    // Later children lie on top: bubbles rise behind the glass, clock and button in front of it.
    this.group = scene.add.container(0, 0, [
      tank,
      // Phones have better things to do.
      ...(isDesktop ? this.addBubbles(width, height) : []),
      scene.add.image(middle, 0.49 * height, 'atlas_pipes', 'tank_glass'),
      this.clock,
      this.send,
    ]);
  }

  place({ tank }: SceneLayout): void {
    this.group.setPosition(tank.x, tank.y).setScale(tank.scale);
    // The scales multiply: at a tank scale of 0.5 the growth is 1.4, which gives 0.7 on screen.
    // From 0.7 up it stays 1.
    const growth = Math.max(1, LEAST_SCALE / tank.scale);
    for (const part of [this.clock, this.send]) part.setScale(growth);
  }

  /** Two rising rows, one of which sways. */
  private addBubbles(width: number, height: number): Phaser.GameObjects.GameObject[] {
    const { scene, engineClock } = this.task;
    const add = (frequency: number, lifespan: number, spread: number) =>
      scene.add.particles(0.45 * width, 0.78 * height, 'atlas_pipes', {
        frame: 'tank_bubble',
        x: { min: (-spread * width) / 2, max: (spread * width) / 2 },
        frequency,
        lifespan,
        speedY: -100,
        gravityY: -100,
        scale: { min: 0.5, max: 1 },
      });
    const swaying = add(300, 2000, 0.45);
    // Moves the whole emitter between 0.45 and 0.5 of the width, to and fro without end.
    engineClock.tween(swaying, { x: 0.5 * width }, 300, { yoyo: true, repeat: Infinity });
    return [swaying, add(500, 2450, 0.5)];
  }
}
