/*
 * Supplies the task's pictures as drawings: a plain background of the test's size, and an atlas
 * that adds its own button to the shared word box and answer marks.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { ANSWER_MARKS, wordBox } from '#task-framework/classic/colour-words/art';
import type { Art } from '#task-framework/task-folder/art';
import { roundedBox, svg } from '#task-framework/task-folder/drawing-kit';

const PAPER = '#F7EFE0';
const TEAL = '#00615C';
/**
 * Drawn first and 6 units taller than the face, so it shows as a rim below.
 */
const TEAL_NIGHT = '#003536';

export default {
  css_background: svg(
    TEST_SIZE.width,
    TEST_SIZE.height,
    `<rect width="100%" height="100%" fill="${PAPER}"/>`,
  ),
  atlas: {
    'banner.png': wordBox,
    // Its picture reaches the edge of the field: the face keeps off it.
    'miniButtonColor.png': svg(
      220,
      130,
      `<path d="${roundedBox(8, 8, 204, 114, 26)}" fill="${TEAL_NIGHT}"/>` +
        `<path d="${roundedBox(8, 8, 204, 108, 26)}" fill="${TEAL}"/>`,
    ),
    ...ANSWER_MARKS,
  },
} satisfies Art;
