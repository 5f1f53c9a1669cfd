/*
 * Draws the panel's frames as SVG text: the panel standing and lying, the picture card in three
 * states, and the clock's figures. The clock's frames take their sizes from CLOCK, so a change
 * there changes them too.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { answerMarks, roundedBox, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { figures } from '#task-framework/task-folder/figures';
import { CLOCK } from '../clock-layout';

const cream = tonesOf('cream');

/** Holds the clock, the word's picture and the button. */
const panel = (width: number, height: number) => {
  // Both shapes stay inside the picture: at a height of 800 the body runs from 8 to 784, and the
  // shadow, 4 lower and moved by 7 more, ends at 795 before its blur.
  const box = (top: number) => roundedBox(14, top, width - 28, height - 24, 56);
  return svg(
    width,
    height,
    `<path d="${box(12)}" fill="#003536" opacity=".28" filter="url(#soft4)" transform="translate(5 7)"/>` +
      solid(box(8), 'teal', { ground: 'dark', depth: 9, rim: 0.45, shade: 0.5 }),
  );
};

/** A card for the picture. The mark says in a corner whether the word was right. */
const card = (colour: string, mark = '') =>
  svg(
    380,
    380,
    `<path d="${roundedBox(4, 4, 372, 372, 44)}" fill="${colour}"/>` +
      `<path d="${roundedBox(16, 16, 348, 348, 34)}" fill="${cream.light}"/>${mark}`,
  );

/**
 * Moves the mark into the lower right corner of the 380-pixel card.
 */
const smallMark = (mark: 'ok' | 'ko') => {
  const content = answerMarks(96)[mark];
  return `<g transform="translate(276 272)">${content}</g>`;
};

const digit = (content: string, width: number) => svg(width, CLOCK.height, content);

/**
 * The figures are `time_0` to `time_9`, each in a cell of 60 by 84; the colon's cell is only 26
 * wide.
 */
export const panels: Frames = {
  target_background2: panel(440, 800),
  target_background2_lying: panel(800, 440),
  target_imageContainer_normal: card(cream.shade),
  target_imageContainer_good: card('#47A66B', smallMark('ok')),
  target_imageContainer_wrong: card('#EF8470', smallMark('ko')),
  ...Object.fromEntries(
    Array.from({ length: 10 }, (_, value) => [
      `time_${value}`,
      digit(
        `<g fill="#fff">${figures(value, CLOCK.fontSize, CLOCK.digit / 2, CLOCK.height / 2)}</g>`,
        CLOCK.digit,
      ),
    ]),
  ),
  time_colon: digit(
    `<g fill="#fff"><circle cx="${CLOCK.colon / 2}" cy="${CLOCK.height / 2 - 16}" r="7.5"/><circle cx="${CLOCK.colon / 2}" cy="${CLOCK.height / 2 + 20}" r="7.5"/></g>`,
    CLOCK.colon,
  ),
};
