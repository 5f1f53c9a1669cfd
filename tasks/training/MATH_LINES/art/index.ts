/*
 * Gathers the drawings under the keys by which assets are known: frames go into the atlas, larger
 * pictures stand beside it. Where spread keys coincide, the later one wins.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { belts } from './belt';
import { catapult } from './catapult';
import { controls } from './controls';
import { grounds, lawn } from './lawn';
import { scenery } from './scenery';
import { sign } from './sign';
import { tokens } from './tokens';

/**
 * The same answer marks, smaller, serve as the frames with Spanish names.
 */
const small = answerMarks(110);

export default {
  css_background: lawn,
  atlas: {
    ...tokens,
    ...catapult,
    ...scenery,
    ...answerMarks(256),
    'bien.png': small.ok,
    'mal.png': small.ko,
    star: MARKS.star,
  },
  ...controls,
  ...sign,
  ...grounds,
  ...belts,
} satisfies Art;
