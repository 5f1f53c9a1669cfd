/*
 * Gathers the task's pictures: the background, one atlas of board parts and answer marks, and an
 * emoji for each entry of WORDS.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { WORDS } from '../words';
import { board } from './board';
import { meadow } from './meadow';

export default {
  backgroundImage: meadow,
  atlas: { ...board, ...answerMarks(302), star: MARKS.star },
  ...Object.fromEntries(
    WORDS.map(({ key, icon }) => [key, { icon: `fluent-emoji:${icon}`, frame: 432 } as const]),
  ),
} satisfies Art;
