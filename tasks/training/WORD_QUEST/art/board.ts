import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  floorShadow,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { GREEN } from './meadow';

const cream = tonesOf('cream');

/** The letters lie in its sunk field, which the board lays out by this picture. */
function soupHolder(): string {
  const board = roundedBox(6, 4, 1062, 1064, 56);
  const field = roundedBox(46, 37, 991, 1009, 20);
  return svg(
    1080,
    1080,
    `<path d="${board}" fill="#2E4A10" opacity=".3" filter="url(#soft4)" transform="translate(5 7)"/>` +
      solid(board, 'cream', { depth: 9, shade: 0.45 }) +
      `<path d="${field}" fill="${cream.deep}"/>` +
      // Light falls in from the upper left, so the far edge catches it.
      `<path d="${field}" fill="none" stroke="#8F7A58" stroke-width="6" opacity=".45"/>` +
      `<path d="M60 1049H1017Q1040 1049 1040 1026V57" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".8"/>`,
  );
}

/** A card for the picture of a word. */
function imageHolder(): string {
  const card = roundedBox(12, 8, 490, 492, 58);
  return svg(
    518,
    518,
    `<path d="${card}" fill="#2E4A10" opacity=".32" filter="url(#soft4)" transform="translate(5 8)"/>` +
      solid(card, 'cream', { ground: 'full', depth: 9, shade: 0.4 }),
  );
}

/** Hides what leaves the column of pictures. */
const fade = (from: number, to: number) =>
  svg(
    432,
    60,
    `<linearGradient id="fade" x2="0" y2="1"><stop offset="0" stop-color="${GREEN}" stop-opacity="${from}"/><stop offset="1" stop-color="${GREEN}" stop-opacity="${to}"/></linearGradient>` +
      '<path d="M0 0H432V60H0Z" fill="url(#fade)"/>',
  );

const arrow = svg(
  140,
  140,
  floorShadow(74, 128, 56, 9) +
    solid(circle(70, 66, 60), 'teal', { ground: 'dark', depth: 8, rim: 0.5 }) +
    '<path d="M42 78L70 50L98 78" fill="none" stroke="#FFFDF8" stroke-width="15" stroke-linecap="round" stroke-linejoin="round"/>',
);

const button = svg(
  432,
  120,
  `<path d="${roundedBox(4, 12, 424, 104, 52)}" fill="#003536"/>` +
    `<path d="${roundedBox(4, 4, 424, 104, 52)}" fill="#00615C"/>`,
);

/** Its tip lies in the middle of the lower edge. The board shows it upside down, too. */
const bubble = (colour: string) =>
  svg(
    240,
    240,
    `<path d="M56 28H184Q222 28 222 66V174Q222 212 184 212H142L120 240L98 212H56Q18 212 18 174V66Q18 28 56 28Z" fill="${colour}"/>`,
  );

export const board: Frames = {
  soup_holder: soupHolder(),
  image_holder: imageHolder(),
  gradient_up: fade(1, 0),
  gradient_down: fade(0, 1),
  arrow,
  button,
  letter_ok: bubble('#009800'),
  letter_ko: bubble('#b61d03'),
};
