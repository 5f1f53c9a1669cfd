/*
 * Draws a road of bare lane lines and a box with two counters. The constructor puts the lines into
 * the group it is given and keeps the separator and the value texts, which showOpposite and
 * updateTexts change later. Scrolling and scaling do nothing here.
 */
import { getText } from '#task-framework/core/texts';
import type { Game } from './game';
import { type Group, LANE_EDGES, type Road, drawLines, topOf } from './lanes';
import { ROAD_LENGTH } from './rules';

const TEXT = { fontFamily: 'Arial', fontStyle: 'bold', fontSize: 35, color: '#ffffff' };
const LINE_HEIGHT = 54;
const VALUE_COLOUR = '#eba101';

/** Nothing but lines, with the counters in the corner. */
export class PlainRoad implements Road {
  /**
   * A drawing of its own, so that it can be cleared without losing the lane lines.
   */
  private readonly separator: Phaser.GameObjects.Graphics;
  /** Crashes left, and cars overtaken. */
  private readonly counters: Phaser.GameObjects.Text[];

  constructor(
    private readonly task: Game,
    still: Group,
  ) {
    const { add } = task.scene;
    const lines = add.graphics();
    drawLines(lines, LANE_EDGES, 3, 0.5);
    this.separator = add.graphics();
    still.add([lines, this.separator]);
    // The order of the keys is the order in which updateTexts takes the values apart: crashes
    // first, then cars.
    this.counters = this.drawBoard(['TEXT_CARS_CRASHES', 'TEXT_CARS_PASSED']);
  }

  showOpposite(count: number): void {
    this.separator.clear();
    // Lanes 0 to count - 1 are oncoming, so the line goes by the top of lane `count`. With none of
    // them the cleared drawing stays empty.
    if (count > 0) drawLines(this.separator, [topOf(count) + 13], 3, 0.5);
  }

  /** Nothing passes by but the cars. */
  scroll(): void {}

  updateScale(): void {}

  updateTexts(hits: number, passed: string): void {
    const [hitsText, passedText] = this.counters;
    hitsText.setText(String(hits));
    passedText.setText(passed);
  }

  /** Answers the texts of the values. */
  private drawBoard(keys: readonly string[]): Phaser.GameObjects.Text[] {
    const { scene, languageBundle } = this.task;
    const { add } = scene;
    const box = add.graphics();
    const labels = keys.map((key, i) =>
      add.text(0, LINE_HEIGHT * i, `${getText(languageBundle, key).toUpperCase()} `, TEXT),
    );
    // Each value starts where its own label ends; the blank at the end of the label keeps them
    // apart.
    const values = labels.map(({ width, y }) =>
      add.text(width, y, '', { ...TEXT, color: VALUE_COLOUR }),
    );
    const width = Math.max(...labels.map((label) => label.width)) + 150;
    const height = LINE_HEIGHT + labels[1].height + 40;
    box.fillStyle(0xffffff, 0.2).fillRoundedRect(-25, -20, width, height, 10);
    // The box comes first in the list, so that the texts are drawn over it.
    add.container(0.03 * ROAD_LENGTH, LINE_HEIGHT * 0.6, [box, ...labels, ...values]);
    return values;
  }
}
