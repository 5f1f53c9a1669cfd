import type { Size } from '#task-framework/game/phaser/fit';
import type { Frames } from '#task-framework/task-folder/art';
import { pickedUp, svg } from '#task-framework/task-folder/drawing-kit';

/** Pieces fill their frames: rim and glow need room around them. */
const GLOW = 26;

/** A piece at rest, and with the pointer over it. */
export const bothLooks = (
  { width, height }: Size,
  names: readonly [normal: string, over: string],
  piece: string,
): Frames => ({
  [names[0]]: svg(width, height, piece),
  [names[1]]: svg(
    width + 2 * GLOW,
    height + 2 * GLOW,
    `<g transform="translate(${GLOW} ${GLOW})">${pickedUp(piece)}</g>`,
  ),
});
