/*
 * Draws the road picture with its edges and lets the lane marks run past. What stands still goes
 * into one group and the marks into another; scroll moves the marks to the left and uses them
 * again on the right.
 */
import { random } from '#task-framework/core/random';
import type { Game } from './game';
import { type Group, LANE_EDGES, type Road, drawLines, topOf } from './lanes';
import { LANES, ROAD_LENGTH } from './rules';

const MARKS_A_LINE = 5;

/** The drawn road, with marks between its lanes. */
export class DrawnRoad implements Road {
  private readonly marks: Phaser.GameObjects.Image[];
  private readonly separator: Phaser.GameObjects.Graphics;

  constructor({ scene: { add } }: Game, still: Group, ground: Group) {
    const road = add.image(0, 170, 'road').setOrigin(0).setScale(0.95, 0.75);
    const edges = add.graphics();
    drawLines(edges, [LANE_EDGES[0], LANE_EDGES[LANES]], 4, 0.3);
    // The two outer edges are left out, which leaves 7 lines with 5 marks each. A random offset
    // per line keeps the marks of neighbouring lanes from standing in columns.
    this.marks = LANE_EDGES.slice(1, LANES).flatMap((y) => {
      const offset = random(200);
      return Array.from({ length: MARKS_A_LINE }, (_, i) =>
        add
          .image(offset + (i * ROAD_LENGTH) / MARKS_A_LINE, y, 'atlas', 'single_line')
          .setOrigin(0, 0.5)
          .setAlpha(0.2),
      );
    });
    this.separator = add.graphics();
    still.add([road, edges, this.separator]);
    ground.add(this.marks);
  }

  showOpposite(count: number): void {
    this.separator.clear();
    // A double line, 10 pixels apart, at the top of the first lane that isn't oncoming.
    if (count > 0) drawLines(this.separator, [topOf(count), topOf(count) + 10], 3, 0.5);
  }

  scroll(way: number): void {
    for (const mark of this.marks) {
      mark.x -= way;
      // The origin is at the left end, so a mark is out of sight once x is below minus its width,
      // and comes back just past the right end.
      if (mark.x < -mark.displayWidth) mark.x = ROAD_LENGTH;
    }
  }

  updateScale(ratio: number): void {
    for (const mark of this.marks) mark.scaleX = ratio;
  }

  /** The page shows them. */
  updateTexts(): void {}
}
