import { type Direction, isHorizontal, opposite } from './pipes';
import { PIPE_SIZE } from './pipe-picture';

const COLOR = 0x09a7cc;
const OPACITY = 0.5;
const THICKNESS = PIPE_SIZE / 4;
/** In a cross the upright pipe hides so much of the other one, from both ends. */
const BEFORE_CROSSING = 0.36;

/** The middles of a cell's edges, seen from its own. */
const EDGES = [
  { x: 0, y: -PIPE_SIZE / 2 },
  { x: -PIPE_SIZE / 2, y: 0 },
  { x: 0, y: PIPE_SIZE / 2 },
  { x: PIPE_SIZE / 2, y: 0 },
];

/** Draws how far juice has come through a pipe, from 0 to 1. */
export function drawJuice(
  graphics: Phaser.GameObjects.Graphics,
  enters: Direction,
  leaves: Direction,
  part: number,
  isCross: boolean,
): void {
  const [from, to] = [EDGES[opposite(enters)], EDGES[leaves]];
  graphics.clear().lineStyle(THICKNESS, COLOR, OPACITY);
  if (enters !== leaves) {
    const start = Math.atan2(-to.y, -to.x);
    const turn = Phaser.Math.Angle.Wrap(Math.atan2(-from.y, -from.x) - start);
    graphics
      .beginPath()
      .arc(from.x + to.x, from.y + to.y, PIPE_SIZE / 2, start, start + turn * part, turn < 0)
      .strokePath();
    return;
  }

  const line = (first: number, last: number) => {
    const at = (way: number, axis: 'x' | 'y') => from[axis] + (to[axis] - from[axis]) * way;
    graphics.lineBetween(at(first, 'x'), at(first, 'y'), at(last, 'x'), at(last, 'y'));
  };
  if (!isCross || !isHorizontal(enters)) {
    line(0, part);
    return;
  }
  line(0, BEFORE_CROSSING * Math.min(2 * part, 1));
  if (part > 0.5) line(1 - BEFORE_CROSSING, 1 - BEFORE_CROSSING * 2 * (1 - part));
}
