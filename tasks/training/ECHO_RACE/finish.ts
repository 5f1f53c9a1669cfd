/*
 * Builds the finish gate as one model named "finish": two posts with balls on top, and between
 * them a cloth of 16 by 3 boxes in two alternating tones.
 */
import type { Game } from './game';
import { CREAM, INK, TONES } from './tones';

const SIDE = 6.8;
const HEIGHT = 7.2;
const COLUMNS = 16;
const ROWS = 3;
const CELL = (2 * SIDE) / COLUMNS;

/** A gate with chequered cloth at the start of a piece of road, which leads along x. */
export function addFinish(scene: pc.Entity, { models }: Game): pc.Entity {
  return models.add(scene, 'finish', (parent, { group, solid }) => {
    // The gate is built across x and turned by 90 degrees, so that it stands across a road that
    // leads along x.
    const gate = group(parent, { at: [3, 0, 0], turn: [0, -90, 0] });
    for (const side of [-1, 1]) {
      solid(gate, 'rod', CREAM, { at: [side * SIDE, HEIGHT / 2, 0], size: [0.8, HEIGHT, 0.8] });
      solid(gate, 'ball', TONES.a, { at: [side * SIDE, HEIGHT + 0.5, 0], size: 1.3 });
    }
    for (let row = 0; row < ROWS; row++) {
      for (let column = 0; column < COLUMNS; column++) {
        solid(gate, 'box', (row + column) % 2 === 0 ? INK : CREAM, {
          at: [(column + 0.5) * CELL - SIDE, HEIGHT - 0.3 - (row + 0.5) * CELL, 0],
          size: [CELL, CELL, 0.2],
        });
      }
    }
  });
}
