/*
 * Draws the test's background and its atlas pictures as SVG. The board looks the pictures up by
 * their names in the atlas and builds those of the balls from the colour, as in `ball_red.png`, so
 * a name changed here has to change there too.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { cross, tick } from '#task-framework/classic/marks';
import type { Art } from '#task-framework/task-folder/art';
import { roundedBox, svg } from '#task-framework/task-folder/drawing-kit';

const PAPER = '#F7EFE0';
const SURFACE = '#FFFDF8';
const EDGE = '#DFD1B6';
const TEAL_DEEP = '#00484A';
const NIGHT = '#003536';

/** Each colour has its sign and its own lightness. */
const ball = (colour: string, sign: string, signColour = SURFACE) =>
  svg(
    56,
    56,
    `<circle cx="28" cy="28" r="28" fill="${colour}"/>` +
      `<g fill="none" stroke="${signColour}" stroke-width="7" stroke-linecap="round">${sign}</g>`,
  );

/**
 * The blue ball's sign is a line of no length: its round caps make it a dot 20 wide. Green and
 * yellow take a dark sign in place of the light one.
 */
export default {
  css_background: svg(
    TEST_SIZE.width,
    TEST_SIZE.height,
    `<rect width="100%" height="100%" fill="${PAPER}"/>`,
  ),
  atlas: {
    'ball_blue.png': ball('#2462A3', '<path d="M28 28H28" stroke-width="20"/>'),
    'ball_green.png': ball('#4DAF6E', '<circle cx="28" cy="28" r="11"/>', NIGHT),
    'ball_red.png': ball('#D0483A', '<path d="M28 16V40"/>'),
    'ball_yellow.png': ball('#FFC21A', '<path d="M28 16V40M16 28H40"/>', NIGHT),
    'button.png': svg(
      224,
      96,
      `<path d="${roundedBox(0, 4, 224, 92, 26)}" fill="${EDGE}"/>` +
        `<path d="${roundedBox(0, 0, 224, 90, 26)}" fill="${SURFACE}"/>`,
    ),
    'emphasis.png': svg(760, 64, `<path d="${roundedBox(0, 0, 760, 64, 32)}" fill="${TEAL_DEEP}"/>`),
    'btnOK.png': tick(56),
    'btnKO.png': cross(56),
  },
} satisfies Art;
