/*
 * Draws the start button, plays its sounds and hands a press on to `onClick`. It's built hidden;
 * `show` lets it grow into view and `hide` shrinks it away, both through `pop`. The image takes
 * the pointer events while the container around it is scaled, so the label goes along with the
 * picture.
 */
import { cubic } from '#task-framework/core/easings';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { getText } from '#task-framework/core/texts';
import type { Game } from './game';

const SCALE = 0.8;
const LARGER = 0.9;
const POP_MS = 100;

/** Stands where the bee starts: it flies only after a press. */
export class StartButton {
  readonly sprite: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;

  constructor(
    task: Game,
    private readonly clock: EngineClock,
    { x, y }: Point,
    onClick: () => void,
  ) {
    const { scene } = task;
    const picture = (this.picture = scene.add.image(0, 0, 'atlas', 'button').setInteractive({
      cursor: 'pointer',
      // On phones the button is smaller than a fingertip.
      hitArea: new Phaser.Geom.Rectangle(-50, -50, 300, 200),
      hitAreaCallback: Phaser.Geom.Rectangle.Contains,
    }));
    const label = scene.add
      .text(0, -4, getText(task.languageBundle, 'TEXT_START').toLocaleUpperCase(), {
        fontFamily: 'Lato',
        fontStyle: '900',
        fontSize: 38,
        color: '#FFFDF8',
      })
      .setOrigin(0.5);
    // Long words become smaller instead of wider than the button.
    label.setScale(Math.min(1, (0.8 * picture.width) / label.width));
    this.sprite = scene.add
      .container(x, y, [picture, label])
      .setSize(picture.width, picture.height)
      .setScale(SCALE)
      .setVisible(false);

    // Before the task has a `factory` this gives undefined, which counts as not blocked.
    const isBlocked = () => task.factory?.uiBlocked;
    picture.on('pointerdown', () => {
      if (isBlocked()) return;
      task.buttonClick.play();
      onClick();
    });
    for (const way of ['pointerover', 'pointerout']) {
      picture.on(way, () => !isBlocked() && task.buttonOver.play());
    }
  }

  show(): void {
    this.picture.setInteractive();
    this.sprite.setVisible(true).setScale(0);
    this.pop(SCALE);
  }

  /**
   * Input goes off at once, so a second press can't land during the 200 ms of shrinking. `then`
   * runs after the sprite is hidden.
   */
  hide(then?: () => void): void {
    this.picture.disableInteractive();
    this.pop(0, () => {
      this.sprite.setVisible(false);
      then?.();
    });
  }

  /**
   * Two tweens in a row, each of `POP_MS`: first to `LARGER`, then to `scale`. Showing goes 0,
   * 0.9, 0.8 and hiding goes 0.8, 0.9, 0. `onEnd` belongs to the second tween.
   */
  private pop(scale: number, onEnd?: () => void): void {
    const { clock, sprite } = this;
    clock.tween(sprite, { scale: LARGER }, POP_MS, {
      onEnd: () => clock.tween(sprite, { scale }, POP_MS, { ease: cubic.in, onEnd }),
    });
  }
}
