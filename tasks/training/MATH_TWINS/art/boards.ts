/*
 * Draws the board pictures, one for each supported side length. The places come from the same
 * layout functions that the rest of the task can use, so drawn cells and pieces agree as long as
 * both go through them.
 */
import { roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { FRAME, middleOf, tileSizeOf } from '../layout';
import { sunk } from './sunk';

const OUTER = roundedBox(6, 4, 1116, 1068, 44);
const BED = roundedBox(32, 16, 1064, 1044, 30);

const grain = Array.from(
  { length: 9 },
  (_, i) =>
    `<path d="M0 ${60 + 120 * i}q282 ${i % 2 ? 18 : -16} 564 0t564 0" fill="none" stroke="#8A5C31" stroke-width="3" opacity=".25"/>`,
).join('');

/** A wooden tray with a place for each piece. */
function board(length: number): string {
  const size = Math.round(tileSizeOf(length));
  const cells = Array.from({ length: length ** 2 }, (_, i) => {
    // The index runs row by row: with length 6, cell 8 lies in column 2, row 1.
    const { x, y } = middleOf([i % length, Math.floor(i / length)], length);
    const corner = Math.round(0.16 * size);
    return roundedBox(Math.round(x - size / 2), Math.round(y - size / 2), size, size, corner);
  });
  // Later shapes cover earlier ones, so the cells come last. Their depth shrinks with the cells: 4
  // at length 6, 2 at length 12.
  return svg(
    FRAME.width,
    FRAME.height,
    solid(OUTER, 'wood', { pattern: grain, depth: 10, shade: 0.5 }) +
      sunk(BED, '#FBF3E4', '#A87B4A', 4) +
      sunk(cells.join(''), '#EADBBD', '#C4A878', 24 / length),
  );
}

export const boards = Object.fromEntries(
  [6, 8, 10, 12].map((length) => [`board_${length}x${length}`, board(length)]),
);
