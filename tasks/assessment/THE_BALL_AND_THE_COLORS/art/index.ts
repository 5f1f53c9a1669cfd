/*
 * Puts together the atlas of the task: the large ball, the word box, the answer marks and a button
 * drawn here, a teal face within a cream rim. The rest is shared tracking art.
 */
import { ANSWER_MARKS, wordBox } from '#task-framework/classic/colour-words/art';
import { LARGE_BALL_FRAMES, TRACKING_ART } from '#task-framework/classic/tracking/art';
import type { Art } from '#task-framework/task-folder/art';
import { roundedBox, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

/** Its picture reaches the edge of the field: the face keeps off it. */
const answerButton = svg(
  600,
  100,
  `<path d="${roundedBox(8, 4, 584, 92, 20)}" fill="${tonesOf('cream').light}"/>` +
    `<path d="${roundedBox(12, 8, 576, 84, 16)}" fill="${tonesOf('teal').base}"/>`,
);

/**
 * The shared art is spread first, so the atlas below replaces a shared one as a whole.
 */
export default {
  ...TRACKING_ART,
  atlas: {
    ...LARGE_BALL_FRAMES,
    'button.png': wordBox,
    'miniButtonColor.png': answerButton,
    ...ANSWER_MARKS,
  },
} satisfies Art;
