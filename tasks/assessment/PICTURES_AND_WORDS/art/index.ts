/*
 * Describes the background and the atlas as drawings: a frame for each name in `IMAGES`, the card,
 * the loudspeaker and the buttons. The pictures come from an icon set, apart from the armchair,
 * which is drawn here as paths. The exported object ties each drawing to the frame name that the
 * board asks for.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { loudspeaker } from '#task-framework/classic/loudspeaker';
import { cross, tick } from '#task-framework/classic/marks';
import type { Art, Drawing } from '#task-framework/task-folder/art';
import { roundedBox, svg } from '#task-framework/task-folder/drawing-kit';
import { IMAGES } from '../parts';

const TEAL_DEEP = '#00484A';
const TEAL = '#17827A';
const CREAM = '#FFFDF8';
const GREEN = '#2E8150';
const CORAL = '#B54A39';

const IMAGE_SIZE = 400;
/**
 * Leaves a margin of 50 on each side of the picture, as the board centres both on one point.
 */
const CARD_SIZE = 500;

/** Icons that have another name than what they show here. */
const ICONS: Partial<Record<string, string>> = { hat: 'top-hat', boat: 'sailboat' };

const icon = (name: string): Drawing => ({
  icon: `fluent-emoji-flat:${ICONS[name] ?? name}`,
  frame: IMAGE_SIZE,
});

/** The icon set has none. */
const armchair = svg(
  IMAGE_SIZE,
  IMAGE_SIZE,
  `<g transform="scale(${IMAGE_SIZE / 32})">` +
    '<path fill="#7D4533" d="M7 26h3v4H7zM22 26h3v4h-3z"/>' +
    '<path fill="#00A6ED" d="M7 8a5 5 0 0 1 5-5h8a5 5 0 0 1 5 5v12H7z"/>' +
    '<path fill="#83CBFF" d="M9 17h14v6H9z"/>' +
    '<path fill="#0074BA" d="M2 16.5a3.5 3.5 0 0 1 7 0V22h14v-5.5a3.5 3.5 0 0 1 7 0V25a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2z"/></g>',
);

/**
 * The box is inset by 4 and half of the 4 wide stroke lies outside its edge, so 2 stay clear and
 * the line isn't cut off.
 */
const button = (width: number, height: number, colour: string, sign = '') =>
  svg(
    width,
    height,
    `<path d="${roundedBox(4, 4, width - 8, height - 8, 26)}" fill="${colour}" stroke="${CREAM}" stroke-width="4"/>${sign}`,
  );

/** The sign stands in the corner, clear of the number. */
const markedButton = (colour: string, sign: (size: number) => string) =>
  button(100, 100, colour, `<g transform="translate(58 1)">${sign(40)}</g>`);

const { width, height } = TEST_SIZE;

/**
 * `armchair.png` has to follow the spread: `IMAGES` holds the armchair too, and the later key
 * replaces the icon made there.
 */
export default {
  css_background: svg(width, height, `<rect width="100%" height="100%" fill="${TEAL_DEEP}"/>`),
  atlas: {
    ...Object.fromEntries(IMAGES.map((name) => [`${name}.png`, icon(name)])),
    'armchair.png': armchair,
    'card.png': svg(
      CARD_SIZE,
      CARD_SIZE,
      `<path d="${roundedBox(0, 0, CARD_SIZE, CARD_SIZE, 60)}" fill="${CREAM}"/>`,
    ),
    'listen.png': loudspeaker(120, CREAM),
    'banner.png': button(380, 110, TEAL),
    'btnDefault.png': button(100, 100, TEAL),
    'btnOK.png': markedButton(GREEN, tick),
    'btnKO.png': markedButton(CORAL, cross),
  },
} satisfies Art;
