import { roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

const PLATE = roundedBox(14, 14, 312, 272, 36);
/** Drawn the other way round, so that it is an opening. */
const WINDOW =
  'M58 36a22 22 0 0 0 -22 22V242a22 22 0 0 0 22 22H282a22 22 0 0 0 22 -22V58a22 22 0 0 0 -22 -22Z';

/** A slate for the target, and the frame that lies over its writing. */
export const sign = {
  target_box_background: svg(
    340,
    300,
    `<path d="${PLATE}" fill="#003536" opacity=".3" transform="translate(5 7)"/>` +
      solid(PLATE, 'ink', { ground: 'even', depth: 8 }) +
      '<path d="M60 196H280" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".25"/>',
  ),
  target_box_foreground: svg(340, 300, solid(PLATE + WINDOW, 'wood', { depth: 6 })),
};
