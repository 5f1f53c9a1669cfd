import type { Frames } from '#task-framework/task-folder/art';
import { cutTo, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { PIECE } from './piece';

/** A white edge 20 pixels wide lies around what a stone or a button shows, and its shadow around that. */
const EDGE = 20;
const SHADOW = 24;

function card(pieces: number, face: string): string {
  const width = pieces * PIECE.width;
  const { height } = PIECE;
  const margin = EDGE + SHADOW;
  const outer = roundedBox(SHADOW, SHADOW, width + 2 * EDGE, height + 2 * EDGE, 30);
  const inner = roundedBox(margin, margin, width, height, 14);
  return svg(
    width + 2 * margin,
    height + 2 * margin,
    `<path d="${outer}" fill="#003536" opacity=".3" filter="url(#soft8)" transform="translate(5 9)"/>` +
      solid(outer, 'cream', { ground: 'full', depth: 6, shade: 0.5 }) +
      cutTo(
        inner,
        `<g transform="translate(${margin} ${margin})">${face}</g>` +
          `<path d="M0 0H900V900H0Z${inner}" fill-rule="evenodd" fill="#8A7A55" opacity=".5" filter="url(#soft4)" transform="translate(3 5)"/>`,
      ),
  );
}

/** Old stone with a few chips. */
const stone =
  `<path d="M0 0H${PIECE.width}V${PIECE.height}H0Z" fill="#EFE4CC"/>` +
  '<path d="M0 226Q40 210 76 232T130 222V314H0Z" fill="#E5D7B9"/>' +
  '<g fill="#DCCCA9"><circle cx="22" cy="28" r="5"/><circle cx="104" cy="292" r="6"/><circle cx="90" cy="300" r="3"/><circle cx="112" cy="18" r="3.5"/></g>';

/** A quiet hill for the creature, in another tone at each place. */
const hill = (sky: string, ground: string) =>
  `<path d="M0 0H390V314H0Z" fill="${sky}"/><path d="M0 262Q195 214 390 262V314H0Z" fill="${ground}"/>`;

export const cards: Frames = {
  totem: card(1, stone),
  button01: card(3, hill('#F6EEDC', '#E6D9B8')),
  button02: card(3, hill('#EAF4EC', '#CFE3CF')),
  button03: card(3, hill('#EAF3F5', '#CBE0E3')),
  button04: card(3, hill('#F7EBE4', '#EBD3C6')),
};
