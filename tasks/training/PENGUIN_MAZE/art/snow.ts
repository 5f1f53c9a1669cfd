import { type RandomSource, seededSource } from '#task-framework/core/random';
import type { Frames } from '#task-framework/task-folder/art';
import { circle, svg } from '#task-framework/task-folder/drawing-kit';

const flakes = (
  random: RandomSource,
  count: number,
  place: (part: number) => [x: number, y: number],
) =>
  Array.from({ length: count }, (_, i) => {
    const [x, y] = place((i + 0.5) / count);
    const radius = 4 + 9 * random();
    return `<path d="${circle(Math.round(x), Math.round(y), Math.round(radius))}" fill="#fff" opacity="${(0.6 + 0.4 * random()).toFixed(2)}"/>`;
  }).join('');

const random = seededSource(4);

/** Snow that the penguin pushes aside and leaves behind. */
export const trail = svg(
  60,
  300,
  `<defs><linearGradient id="fade" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".85"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>` +
    '<path d="M8 0H20V240Q14 290 8 240ZM40 0H52V240Q46 290 40 240Z" fill="url(#fade)"/>',
);

export const bursts: Frames = {
  dash: svg(
    200,
    300,
    [30, 66, 100, 134, 170]
      .map(
        (x, i) =>
          `<path d="M${x} ${20 + 24 * (i % 2)}V${170 + 50 * ((i + 1) % 3)}" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".7"/>`,
      )
      .join(''),
  ),
  'particulas-nieve': svg(
    300,
    300,
    flakes(random, 34, (part) => {
      const angle = 2 * Math.PI * part;
      const way = 70 + 62 * random();
      return [150 + way * Math.cos(angle), 150 + way * Math.sin(angle)];
    }),
  ),
};

const arm =
  '<path d="M256 256V44M256 104L206 62M256 104L306 62M256 168L192 116M256 168L320 116" fill="none" stroke="#fff" stroke-width="30" stroke-linecap="round"/>';
const flake = [0, 60, 120, 180, 240, 300]
  .map((angle) => `<g transform="rotate(${angle} 256 256)">${arm}</g>`)
  .join('');

/** So large that a few of them cover the whole page. */
export const snowflake = svg(
  512,
  512,
  `<path d="${circle(256, 256, 236)}" fill="#D6E2F6" opacity=".96"/><g stroke="#C3D4EE">${flake}</g>`,
);
