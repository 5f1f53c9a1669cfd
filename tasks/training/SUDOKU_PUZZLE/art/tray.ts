import { roundedBox, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { TRAY } from '../layout';

const FACE = roundedBox(14, 8, 1347, 1286, 56);
const WOOD = tonesOf('wood');

const grain = Array.from({ length: 9 }, (_, i) => {
  const y = 70 + 145 * i;
  const bend = i % 2 ? 20 : -18;
  return `<path d="M0 ${y}q344 ${bend} 688 0t688 0" fill="none" stroke="${WOOD.deep}" stroke-width="4" opacity=".25"/>`;
}).join('');

/** The wooden tray in which the tiles lie. */
export const tray = svg(
  TRAY.width,
  TRAY.height,
  `<path d="${FACE}" fill="#003536" opacity=".25" filter="url(#soft8)" transform="translate(6 20)"/>` +
    `<path d="${FACE}" fill="${WOOD.deep}" transform="translate(0 14)"/>` +
    solid(FACE, 'wood', { ground: 'even', pattern: grain, depth: 8, shade: 0.4 }),
);
