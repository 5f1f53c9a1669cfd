/*
 * Draws the pictures for the digit test: the paper, the middle disc, the verdict signs, the answer
 * buttons and the digits. The frame names are those that board.ts sets, so they have to change
 * together.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { cross, tick } from '#task-framework/classic/marks';
import type { Art } from '#task-framework/task-folder/art';
import { circle, svg } from '#task-framework/task-folder/drawing-kit';
import { DIGIT_LINES } from './digits';

const PAPER = '#F7EFE0';
const CREAM = '#FFFDF8';
const SAND = '#EADCC3';
/**
 * The text on the buttons in board.ts has this colour too.
 */
const INK = '#173E41';
const TEAL = '#00615C';
const GREEN = '#2E8150';
const CORAL = '#B54A39';

const { width, height } = TEST_SIZE;

/**
 * Radius and rim leave a margin of 2 on each side: at size 150 the radius is 70 and the rim
 * reaches 73 of 75.
 */
const disc = (size: number, fill: string, rim: string) =>
  `<path d="${circle(size / 2, size / 2, size / 2 - 5)}" fill="${fill}" stroke="${rim}" stroke-width="6"/>`;

const digit = (line: string) =>
  svg(
    200,
    200,
    `<path d="${line}" fill="none" stroke="${INK}" stroke-width="22" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

/** The sign stands at the edge, clear of the digit. */
const answered = (colour: string, sign: (size: number) => string) =>
  svg(150, 150, `${disc(150, colour, colour)}<g transform="translate(100 0)">${sign(50)}</g>`);

/**
 * The index in DIGIT_LINES is the digit itself, so the order of the lines matters.
 */
export default {
  background: svg(width, height, `<rect width="100%" height="100%" fill="${PAPER}"/>`),
  atlas: {
    'circle.png': svg(300, 300, disc(300, CREAM, SAND)),
    'correct.png': tick(200),
    'wrong.png': cross(200),
    'button.png': svg(150, 150, disc(150, CREAM, TEAL)),
    'button_ok.png': answered(GREEN, tick),
    'button_ko.png': answered(CORAL, cross),
  },
  numbers: Object.fromEntries(DIGIT_LINES.map((line, i) => [`Number_${i}.png`, digit(line)])),
} satisfies Art;
