/*
 * Gathers the drawings of the sibling modules under the names of the game's textures. Small frames
 * merge into `atlas`, where a later spread would replace an equal frame name; the yellow brick
 * stays apart.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS } from '#task-framework/task-folder/drawing-kit';
import { balls } from './balls';
import { board, frame } from './board';
import { bricks, yellowBrick } from './bricks';
import { buttons, leftEnd, paddle, rightEnd } from './paddle';
import { pills } from './pills';
import { places } from './places';

export default {
  ...places,
  frame: frame(1040),
  highFrame: frame(2000),
  atlas: { ...board, ...bricks, ...balls, ...buttons, ...paddle, ...pills, star: MARKS.star },
  atlas_yellow: yellowBrick,
  lateralIzq: leftEnd,
  lateralDer: rightEnd,
} satisfies Art;
