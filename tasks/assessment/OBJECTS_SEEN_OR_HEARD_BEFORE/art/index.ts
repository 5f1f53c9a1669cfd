/*
 * Describes the pictures of the test as SVG drawings and named icons: a plain background, and an
 * atlas with the objects, the card, the buttons and the signs on them. The board looks up frames
 * by the name of an item or an answer, so the keys have to follow those names.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { loudspeaker } from '#task-framework/classic/loudspeaker';
import { cross, tick } from '#task-framework/classic/marks';
import type { Art, Drawing } from '#task-framework/task-folder/art';
import { circle, roundedBox, svg } from '#task-framework/task-folder/drawing-kit';
import { PICTURES } from '../items';

const PAPER = '#F7EFE0';
const SURFACE = '#FFFDF8';
const LINE = '#DFD1B6';
const TEAL = '#00615C';
const TEAL_NIGHT = '#003536';

const OBJECT_SIZE = 300;
/**
 * Leaves 40 of the card free on each side of an object of 300.
 */
const CARD_SIZE = 380;
/**
 * The face is 103 high on an edge of 110, so 7 of the darker edge show below it.
 */
const BUTTON = { width: 280, height: 120 };
/**
 * Lines given to sign are on a grid of 120 and are scaled by 54 / 120 = 0.45 to this size.
 */
const SIGN_SIZE = 54;

/**
 * The item's name is also the icon's name, so it must exist in that icon set.
 */
const picture = (name: string): Drawing => ({
  icon: `fluent-emoji-flat:${name}`,
  frame: OBJECT_SIZE,
});

/** A face on its edge. The mark stands in the corner, clear of the label. */
const button = (face: string, edge: string, mark = '') =>
  svg(
    BUTTON.width,
    BUTTON.height,
    `<path d="${roundedBox(6, 6, 268, 110, 28)}" fill="${edge}"/>` +
      `<path d="${roundedBox(6, 6, 268, 103, 28)}" fill="${face}"/>` +
      `<g transform="translate(237 0)">${mark}</g>`,
  );

/** Drawn with the lines of the loudspeaker. */
const sign = (content: string) =>
  svg(
    SIGN_SIZE,
    SIGN_SIZE,
    `<g transform="scale(${SIGN_SIZE / 120})" fill="none" stroke="${SURFACE}" stroke-width="9" stroke-linecap="round" stroke-linejoin="round">${content}</g>`,
  );

export default {
  css_background: svg(
    TEST_SIZE.width,
    TEST_SIZE.height,
    `<rect width="100%" height="100%" fill="${PAPER}"/>`,
  ),
  atlas: {
    ...Object.fromEntries(PICTURES.map((name) => [`${name}.png`, picture(name)])),
    'listen.png': loudspeaker(OBJECT_SIZE, TEAL),
    'card.png': svg(
      CARD_SIZE,
      CARD_SIZE,
      `<path d="${roundedBox(2, 2, CARD_SIZE - 4, CARD_SIZE - 4, 44)}" fill="${SURFACE}" stroke="${LINE}" stroke-width="3"/>`,
    ),
    'btnDefault.png': button(TEAL, TEAL_NIGHT),
    'btnOK.png': button('#2E8150', '#174F32', tick(42)),
    'btnKO.png': button('#AD3F2D', '#7E2E2C', cross(42)),
    'SEEN.png': sign(
      `<path d="${roundedBox(12, 20, 96, 80, 14)}"/><path d="M14 84L44 56L66 76L82 62L106 84"/><path d="${circle(80, 43, 5)}"/>`,
    ),
    'HEARD.png': loudspeaker(SIGN_SIZE, SURFACE),
    'NOT_SEEN_OR_HEARD.png': sign(`<path d="${circle(60, 60, 44)}M29 29L91 91"/>`),
  },
} satisfies Art;
