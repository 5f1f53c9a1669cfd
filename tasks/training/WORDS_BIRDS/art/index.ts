/*
 * Gathers the task's art: the sky, one atlas of birds, arrows, panels and marks, and an icon for
 * each word.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { PICTURES } from '../words';
import { arrows } from './arrows';
import { birds } from './birds';
import { panels } from './panel';
import { sky } from './sky';

export default {
  css_background: sky,
  atlas: { ...birds, ...arrows, ...panels, ...answerMarks(300), star: MARKS.star },
  ...Object.fromEntries(
    PICTURES.map((name) => {
      // The icon set writes this name with a hyphen; the key stays `yoyo`.
      const icon = name === 'yoyo' ? 'yo-yo' : name;
      return [name, { icon: `fluent-emoji-flat:${icon}`, frame: 340, size: 290 } as const];
    }),
  ),
} satisfies Art;
