import type { Art } from '#task-framework/task-folder/art';
import { MARKS, circle, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { board } from './board';
import { faces } from './faces';
import { lavender } from './lavender';

const star = (x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${MARKS.star}</g>`;

const coin =
  solid(circle(120, 116, 104), 'amber', { depth: 10 }) +
  solid(circle(120, 116, 80), 'amber', { ground: 'dark', depth: 7 }) +
  star(64, 58, 1.12);

export default {
  css_background: lavender,
  atlas_new: { ...board, ...faces, star: MARKS.star },
  'estrella-ok': svg(200, 200, star(0, 0, 2)),
  moneda: svg(240, 240, coin),
} satisfies Art;
