/*
 * Sorts the drawings into a background and three atlases; names within one atlas must differ,
 * because a later spread replaces an earlier frame.
 */
import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { board } from './board';
import { juice } from './juice';
import { monster } from './monster';
import { pipes } from './pipes';
import { controls, press } from './press';
import { yard } from './yard';

/**
 * The kit's ko mark becomes the frame error.
 */
const { ok, ko: error } = answerMarks(120);

export default {
  css_background: yard,
  atlas_boards: board,
  atlas_pipes: { ...pipes, ...juice, ...press },
  atlas_items: { ...controls, ...monster, ok, error, star: MARKS.star },
} satisfies Art;
