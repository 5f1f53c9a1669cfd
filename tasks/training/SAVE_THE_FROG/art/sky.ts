/*
 * Draws the cloud, gulls and stars that hang in the sky, each shape twice: a tinted, slightly
 * shifted copy below and a pale one above, so that an edge shows on any background. The keys are
 * the frame names of the sky atlas.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, line, shape, svg } from '#task-framework/task-folder/drawing-kit';

const CLOUD = [
  [70, 92, 40],
  [128, 66, 54],
  [200, 60, 46],
  [262, 90, 42],
  [166, 100, 42],
]
  .map(([x, y, r]) => circle(x, y, r))
  .join('');

const gull = (x: number, y: number, size: number) =>
  `M${x - size} ${y}Q${x - 0.5 * size} ${y - 0.7 * size} ${x} ${y}Q${x + 0.5 * size} ${y - 0.7 * size} ${x + size} ${y}`;
const GULLS = gull(60, 84, 34) + gull(132, 44, 26) + gull(176, 100, 20);

/**
 * The curves between the four tips all use the centre as their control point, which pulls the
 * sides inwards into a thin star.
 */
const sparkle = (x: number, y: number, r: number) =>
  `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z`;
const STARS = sparkle(44, 60, 30) + sparkle(150, 120, 22) + sparkle(206, 36, 18) + circle(104, 24, 5) + circle(84, 132, 5);

/** What the frog passes high up. It shows on light skies and on dark ones. */
export const sky: Frames = {
  cloud: svg(
    316,
    156,
    `<g opacity=".8">${shape(CLOUD, '#7FA9BC', 'opacity=".45" transform="translate(5 7)"')}${shape(CLOUD, '#fff')}</g>`,
  ),
  gulls: svg(
    210,
    126,
    line(GULLS, '#1F5C66', 8, 'opacity=".5" transform="translate(2 5)"') + line(GULLS, '#fff', 8),
  ),
  stars: svg(
    240,
    160,
    shape(STARS, '#DE9100', 'opacity=".35" transform="translate(2 4)"') + shape(STARS, '#FFF1C4'),
  ),
};
