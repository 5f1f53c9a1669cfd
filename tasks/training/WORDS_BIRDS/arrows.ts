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
    // Three times as large as the arrow, but no wider than its line: a finger may come down beside it.
    const isRow = arrow.row !== undefined;
    const across = isRow ? 3 * width : Math.min(3 * width, LETTER_SPACE_X);
    const down = isRow ? Math.min(3 * height, LETTER_SPACE_Y) : 3 * height;
    const hitArea = new Phaser.Geom.Rectangle(
      (width - across) / 2,
      (height - down) / 2,
      across,
      down,
    );
    const hitAreaCallback = Phaser.Geom.Rectangle.Contains;
    picture
      .setName(JSON.stringify(arrow))
      .setInteractive({ hitArea, hitAreaCallback, cursor: 'pointer' })
      .on('pointerdown', () => {
        if (!this.onPressed(arrow)) return;
        const way = PRESSED_WAY * arrow.direction;
        const pressed = isRow ? { x: x + way } : { y: y + way };
        picture.setPosition(x, y);
        trial.tween(picture, pressed, PRESSED_MS, { yoyo: true });
      });
    group.add(picture);
  }
}
