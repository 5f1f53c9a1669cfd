/*
 * Gathers the drawn pictures under the keys by which the game's assets load them; board parts,
 * faces and the star share one atlas.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, circle, placed, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { board } from './board';
import { faces } from './faces';
import { lavender } from './lavender';

/**
 * Two discs, the inner one darker, with the star on top.
 */
const coin =
  solid(circle(120, 116, 104), 'amber', { depth: 10 }) +
  solid(circle(120, 116, 80), 'amber', { ground: 'dark', depth: 7 }) +
  placed(MARKS.star, 64, 58, { scale: 1.12 });

export default {
  css_background: lavender,
  atlas_new: { ...board, ...faces, star: MARKS.star },
  'estrella-ok': svg(200, 200, placed(MARKS.star, 0, 0, { scale: 2 })),
  moneda: svg(240, 240, coin),
} satisfies Art;
