import { roundedBox, svg } from '../../task-folder/drawing-kit';
import { cross, tick } from '../marks';
import { WORD_BOX } from './word-box';

const { width, height } = WORD_BOX;

/** The white ground on which inks are told apart best. */
export const wordBox = svg(
  width,
  height,
  `<path d="${roundedBox(0, 0, width, height, 0.2 * height)}" fill="#fff"/>`,
);

export const ANSWER_MARKS = { 'ok.png': tick(120), 'ko.png': cross(120) };
