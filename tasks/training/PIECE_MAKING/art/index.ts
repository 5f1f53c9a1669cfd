import type { Art } from '#task-framework/task-folder/art';
import { MARKS, answerMarks } from '#task-framework/task-folder/drawing-kit';
import { PIECES_FRAMENAMES_BORDER, PIECES_FRAMENAMES_CENTER } from '../rules';
import { bodies } from './bodies';
import { cards } from './cards';
import { sides } from './sides';
import { yard } from './yard';

const pieces = [
  ...PIECES_FRAMENAMES_CENTER.map((id, i) => [id, bodies[i]]),
  ...PIECES_FRAMENAMES_BORDER.map((id, i) => [id, sides[i]]),
];

export default {
  backgroundImage: yard,
  atlas: { ...cards, ...answerMarks(200), star: MARKS.star },
  ...Object.fromEntries(pieces),
} satisfies Art;
