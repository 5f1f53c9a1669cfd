import type { Art } from '#task-framework/task-folder/art';
import { MARKS, svg } from '#task-framework/task-folder/drawing-kit';
import { lilies } from './lilies';
import { pond } from './pond';

export default {
  css_background: pond,
  atlas: { ...lilies, star: MARKS.star },
  reload: svg(
    96,
    96,
    '<path d="M76 30A34 34 0 1 0 82 52" fill="none" stroke="#00615C" stroke-width="11" stroke-linecap="round"/><path d="M84 10V36H58Z" fill="#00615C" stroke="#00615C" stroke-width="6" stroke-linejoin="round"/>',
  ),
} satisfies Art;
