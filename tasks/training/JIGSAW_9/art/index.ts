/*
 * Gathers the room as background, furniture and a star as one atlas, and the pictures by name.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS } from '#task-framework/task-folder/drawing-kit';
import { furniture } from './furniture';
import { pictures } from './pictures';
import { room } from './room';

export default {
  css_background: room,
  atlas: { ...furniture, star: MARKS.star },
  ...pictures,
} satisfies Art;
