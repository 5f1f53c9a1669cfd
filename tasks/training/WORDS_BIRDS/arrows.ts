import type { EngineClock } from '#task-framework/core/engine-clock';
import { LETTER_SPACE_X, LETTER_SPACE_Y } from './bird-sprite';
import { type Arrow, MIDDLE_ROW, ROWS } from './rules';

const PRESSED_WAY = 9;
const PRESSED_MS = 70;

/** The arrows at both ends of all rows and columns. */
export class Arrows {
  readonly group: Phaser.GameObjects.Container;

  constructor(
    scene: Phaser.Scene,
    private readonly trial: EngineClock,
    private readonly hasRedRow: boolean,
    private readonly onPressed: (arrow: Arrow) => boolean,
  ) {
    this.group = scene.add.container();
  }

  start(columns: number): void {
    this.group.removeAll(true);
    const right = LETTER_SPACE_X * columns - 40;
    for (let row = 0; row < ROWS; row++) {
      const colour = this.hasRedRow && row === MIDDLE_ROW ? '_red' : '';
      this.add({ row, direction: -1 }, `left${colour}`, -120, LETTER_SPACE_Y * row);
      this.add({ row, direction: 1 }, `right${colour}`, right, LETTER_SPACE_Y * row);
    }
    for (let col = 0; col < columns; col++) {
      this.add({ col, direction: -1 }, 'up', LETTER_SPACE_X * col, -110);
      this.add({ col, direction: 1 }, 'down', LETTER_SPACE_X * col, 760);
    }
  }

  private add(arrow: Arrow, frame: string, x: number, y: number): void {
    const { group, trial } = this;
    const picture = group.scene.make.image({ key: 'atlas', frame, x, y }, false);
    const { width, height } = picture;
    // Three times as large as the arrow. Where two overlap, the later one takes the press.
    const hitArea = new Phaser.Geom.Rectangle(-width, -height, 3 * width, 3 * height);
    const hitAreaCallback = Phaser.Geom.Rectangle.Contains;
    picture
      .setName(JSON.stringify(arrow))
      .setInteractive({ hitArea, hitAreaCallback, cursor: 'pointer' })
      .on('pointerdown', () => {
        if (!this.onPressed(arrow)) return;
        const way = PRESSED_WAY * arrow.direction;
        const pressed = arrow.row === undefined ? { y: y + way } : { x: x + way };
        picture.setPosition(x, y);
        trial.tween(picture, pressed, PRESSED_MS, { yoyo: true });
      });
    group.add(picture);
  }
}
