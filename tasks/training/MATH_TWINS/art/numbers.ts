/*
 * Draws the numbers for the pieces and the digits for the clock as separate pictures. Frame names
 * and sizes are imported from the modules of the tile and the clock, so a change there reaches the
 * drawings too.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { svg } from '#task-framework/task-folder/drawing-kit';
import { figures } from '#task-framework/task-folder/figures';
import { CLOCK_FIGURE, clockFigure } from '../clock-face';
import { YELLOW } from '../panel';
import { HIGHEST_NUMBER } from '../rules';
import { NUMBER, numberFrame } from '../tile';

/**
 * Both ends are included: 0 to 9 gives ten values.
 */
const count = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** White with a dark edge, to be read on all pieces. */
const onPiece = (number: number) =>
  svg(
    NUMBER.width,
    NUMBER.height,
    `<g fill="#fff" stroke="#173E41" stroke-width="17" stroke-linejoin="round" paint-order="stroke">${figures(number, NUMBER.fontSize, NUMBER.width / 2, NUMBER.height / 2)}</g>`,
  );

const { width, height, fontSize } = CLOCK_FIGURE;

/**
 * Pieces get whole numbers from 1 up, the clock gets single digits including 0.
 */
export const numbers: Frames = Object.fromEntries([
  ...count(1, HIGHEST_NUMBER).map((number) => [numberFrame(number), onPiece(number)]),
  ...count(0, 9).map((digit) => [
    clockFigure(digit),
    svg(width, height, `<g fill="${YELLOW}">${figures(digit, fontSize, width / 2, height / 2)}</g>`),
  ]),
]);
