/*
 * Describes the drawings and icons that the test's pictures are made from. The background, the
 * card, the model's box and the two marks are SVG text built here, while the pools name icons from
 * one set. Card and marks share one outline, so a mark drawn over a card follows its edge.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { cross, tick } from '#task-framework/classic/marks';
import type { Art, Frames } from '#task-framework/task-folder/art';
import { roundedBox, svg } from '#task-framework/task-folder/drawing-kit';
import { POOLS } from '../assets';
import { PICTURES } from './pictures';

const PAPER = '#f7efe0';
const CREAM = '#fffdf8';
const GREEN = '#47a66b';
const CORAL = '#cf5f4c';

/** A sheet that lies flat on the paper. */
const sheet = (shape: string) =>
  `<path d="${shape}" fill="#003536" opacity=".16" filter="url(#soft8)" transform="translate(3 9)"/>` +
  `<path d="${shape}" fill="${CREAM}"/>`;

/**
 * Leaves 65 free at both sides and 96 above and below in a 1000 by 640 drawing, so the card's
 * middle is the drawing's middle.
 */
const CARD = roundedBox(65, 96, 870, 448, 52);

/** Goes round a card, with a sign at its corner: the pictures stay free. */
const mark = (colour: string, sign: string) =>
  svg(
    1000,
    640,
    `<path d="${CARD}" fill="none" stroke="${colour}" stroke-width="14"/>` +
      `<g transform="translate(826 56)">${sign}</g>`,
  );

const { width, height } = TEST_SIZE;

/** The names' pictures in one of the pools. */
const poolFrames = (pool: number): Frames =>
  Object.fromEntries(
    Object.entries(PICTURES).map(([name, icons]) => [
      `${name}.png`,
      { icon: `fluent-emoji-flat:${icons.split(' ')[pool]}`, frame: 400, size: 250 },
    ]),
  );

/**
 * The place of a pool in POOLS picks the word in each line of PICTURES: offspring_1 is at index 1,
 * so its gift.png is the teddy-bear. Reordering either list changes the pictures.
 */
export default {
  background: svg(width, height, `<rect width="100%" height="100%" fill="${PAPER}"/>`),
  atlas: {
    'box.png': svg(1000, 640, sheet(CARD)),
    'single_box.png': svg(400, 400, sheet(roundedBox(14, 12, 372, 372, 56))),
    'ok.png': mark(GREEN, tick(148)),
    'ko.png': mark(CORAL, cross(148)),
  },
  ...Object.fromEntries(POOLS.map((pool, i) => [pool, poolFrames(i)])),
} satisfies Art;
