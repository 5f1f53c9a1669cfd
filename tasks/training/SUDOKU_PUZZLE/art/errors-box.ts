import { circle, glint, roundedBox, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { ERRORS_BOX } from '../layout';

const { width, height } = ERRORS_BOX;
const CARD = roundedBox(14, 14, width - 28, height - 38, 44);
const CREAM = tonesOf('cream');

const pin = (x: number) =>
  solid(circle(x, 46, 11), 'amber', { depth: 3 }) + glint(x - 4, 42, 3, 1.6);

/** A card for errors and hints. */
export const errorsBox = svg(
  width,
  height,
  `<path d="${CARD}" fill="#003536" opacity=".22" filter="url(#soft8)" transform="translate(5 12)"/>` +
    `<path d="${CARD}" fill="${CREAM.deep}" transform="translate(0 7)"/>` +
    solid(CARD, 'cream', { depth: 6, shade: 0.35 }) +
    pin(48) +
    pin(width - 48),
);
