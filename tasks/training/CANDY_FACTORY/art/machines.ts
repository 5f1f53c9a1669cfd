/*
 * Draws the shelf, the two candy machines and the cross as SVG frames. Both machines come from one
 * function and differ only in their flavour's colours and in where the left column of cells
 * stands. Within a picture, later pieces cover earlier ones.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, roundedBox, solid, svg, tonesOf, wallShadow } from '#task-framework/task-folder/drawing-kit';
import type { Flavour } from './candies';

/** A sunk place for a candy. */
const cell = (x: number, y: number) =>
  `<path d="${circle(x, y, 97)}" fill="#EADCC3"/>` +
  `<path d="M${x - 97} ${y}a97 97 0 0 1 194 0a100 100 0 0 0 -194 0Z" fill="#8F7A58" opacity=".3"/>` +
  `<path d="M${x - 92} ${y + 26}a97 97 0 0 0 184 0a96 92 0 0 1 -184 0Z" fill="#fff" opacity=".9"/>`;

/** Hangs from the blind's pole: the board shows it without its uppermost 65 pixels. */
function machine(flavour: Flavour, left: number): string {
  const { deep } = tonesOf(flavour);
  const lamp = (x: number, colour: string) =>
    `<circle cx="${x + 1}" cy="182" r="15" fill="${deep}"/><circle cx="${x}" cy="181" r="11" fill="${colour}"/><circle cx="${x - 4}" cy="177" r="3.4" fill="#fff"/>`;
  // Used both for the shadow and for the solid, so the two keep one outline.
  const body =
    'M120 134H468Q548 134 556 214L572 608Q574 676 504 676H84Q14 676 16 608L32 214Q40 134 120 134Z';
  // Scaled by .96 and moved by 12, the shadow's right edge falls near 561 instead of 572, well
  // inside the 588 of the frame. With `left` at 189 the cells centre on 189 and 396 and reach from
  // 92 to 493, within the cream panel's 80 to 508. The candies take their places from the skin, so
  // moving a cell here does not move its candy.
  return svg(
    588,
    720,
    // The whole shadow has to lie in the frame.
    `<g transform="translate(12 14) scale(.96)">${wallShadow(body)}</g>` +
      solid('M234 74H354V124H234Z', 'cream', { depth: 12 }) +
      solid(roundedBox(184, 112, 220, 32, 12), 'amber') +
      solid(body, flavour, {
        pattern: `<path d="M0 634H600V720H0Z" fill="${deep}" opacity=".45"/>`,
        depth: 22,
      }) +
      `<path d="${roundedBox(76, 226, 436, 436, 64)}" fill="${deep}" opacity=".55"/>` +
      solid(roundedBox(80, 234, 428, 424, 60), 'cream', { depth: 12, shade: 0.28 }) +
      [left, left + 207].map((x) => cell(x, 348) + cell(x, 554)).join('') +
      lamp(231, '#FFD56B') +
      lamp(293, '#FFFDF8') +
      lamp(355, '#FFFDF8') +
      '<path d="M66 246C66 190 84 166 128 162" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" opacity=".6"/>' +
      '<circle cx="62" cy="278" r="6.5" fill="#fff" opacity=".55"/>',
  );
}

/**
 * `FactoryCandy` asks the atlas for `forbidden` by name and shows it where a candy is out of play.
 */
export const machines: Frames = {
  shelf: svg(
    1200,
    90,
    wallShadow(roundedBox(30, 10, 1130, 40, 12)) +
      solid(roundedBox(20, 4, 1160, 50, 14), 'wood', { depth: 12 }),
  ),
  machine_pink: machine('pink', 189),
  machine_green: machine('green', 193),
  forbidden: svg(
    180,
    180,
    '<path d="M66 70L114 118M114 70L66 118" stroke="#FFFDF8" stroke-width="16" stroke-linecap="round"/>' +
      '<path d="M66 66L114 114M114 66L66 114" stroke="#CBB591" stroke-width="16" stroke-linecap="round"/>',
  ),
};
