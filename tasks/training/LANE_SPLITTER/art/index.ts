/*
 * Gathers the game's drawings under the names of the art format; satisfies checks them without
 * widening their own types.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { player } from './motorbike';
import { dust, fields, mark, road } from './road';
import { vehicles } from './vehicles';

export default {
  css_background: fields,
  road,
  atlas: { ...vehicles, player, single_line: mark, ...dust, ok: answerMarks(90).ok, star: MARKS.star },
} satisfies Art;
