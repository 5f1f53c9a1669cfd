/*
 * Gathers the drawings of this folder under the names by which the game loads them: the
 * background, the boards and the frames of the atlas.
 */
import type { Art } from '#task-framework/task-folder/art';
import { answerMarks, MARKS, svg } from '#task-framework/task-folder/drawing-kit';
import { boards } from './boards';
import { numbers } from './numbers';
import { lamps, panel } from './panel';
import { combo, holders, pieces } from './pieces';
import { table } from './table';

const marks = answerMarks(143);
/**
 * Fits a mark into a 150 by 150 picture, moved 3 to the right.
 */
const onPath = (mark: string) => svg(150, 150, `<g transform="translate(3 0)">${mark}</g>`);

export default {
  css_background: table,
  ...boards,
  atlas: {
    ...pieces,
    ...holders,
    ...numbers,
    ...lamps,
    'interface_right.png': panel,
    'path_circle_ok.png': onPath(marks.ok),
    'path_circle_error.png': onPath(marks.ko),
    'combo.png': combo,
    ...answerMarks(320),
    star: MARKS.star,
  },
} satisfies Art;
