/*
 * Draws the finish flag and the vehicle's markers for the map as SVG text. The flag's dark squares
 * are those where row plus column is even, five of nine. A marker lays the color's shape over two
 * discs of radius 22 and 19, which leaves a dark ring 3 wide.
 */
import { circle, svg } from '#task-framework/task-folder/drawing-kit';
import type { Color } from '../road';
import { CREAM, INK, TONES } from '../tones';

/** Its foot is at 16, 32. */
export const flag = svg(
  32,
  32,
  `<path d="M16 32V3" stroke="${INK}" stroke-width="2.4" stroke-linecap="round"/>` +
    `<path d="M16 3H31V15H16Z" fill="${CREAM}" stroke="${INK}" stroke-width="1"/>` +
    [0, 1, 2].flatMap((row) =>
      [0, 1, 2]
        .filter((column) => (row + column) % 2 === 0)
        .map((column) => `<path d="M${16 + column * 5} ${3 + row * 4}h5v4h-5Z" fill="${INK}"/>`),
    ).join(''),
);

/**
 * The Record type demands a shape for each Color, so a new color won't compile without one.
 */
const SHAPES: Record<Color, string> = {
  a: circle(24, 24, 10),
  r: 'M24 12L35 33H13Z',
  v: 'M13 17H35V31H13Z',
};

/** The vehicle on the map. Each color has a shape of its own. */
export const marker = (color: Color) =>
  svg(
    48,
    48,
    `<path d="${circle(24, 24, 22)}" fill="${INK}"/><path d="${circle(24, 24, 19)}" fill="${CREAM}"/>` +
      `<path d="${SHAPES[color]}" fill="${TONES[color]}" stroke="${INK}" stroke-width="2" stroke-linejoin="round"/>`,
  );
