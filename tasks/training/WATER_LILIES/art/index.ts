/*
 * Bundles the drawn background, the lily frames plus a star, and the reload icon.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, reload } from '#task-framework/task-folder/drawing-kit';
import { lilies } from './lilies';
import { pond } from './pond';

export default {
  css_background: pond,
  atlas: { ...lilies, star: MARKS.star },
  reload,
} satisfies Art;
