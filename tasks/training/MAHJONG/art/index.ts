import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { dragons } from './dragons';
import { figures } from './figures';
import { flowers } from './flowers';
import { fruits } from './fruits';
import { garden } from './garden';
import { seasons } from './seasons';
import { shadow } from './tile';

export default {
  css_background: garden,
  atlas: {
    ...fruits,
    ...seasons,
    ...flowers,
    ...figures,
    ...dragons,
    ...answerMarks(320),
    star: MARKS.star,
    shadow,
  },
} satisfies Art;
