/*
 * Draws the pills as SVG capsules, each a coat of material with a pale window and a sign in it,
 * and prefixes their names to make the atlas frame names.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';

const SHAPE = roundedBox(2, 2, 76, 36, 18);

/**
 * The group hands its stroke and its lack of fill down to the sign. Line signs need nothing more,
 * but a filled shape has to set its own fill and switch the stroke off, as `dot` and the flame do.
 */
const capsule = (material: Material, sign: string) =>
  svg(
    80,
    40,
    solid(SHAPE, material, { depth: 5 }) +
      `<path d="${roundedBox(15, 7, 50, 26, 13)}" fill="#FFFDF8"/>` +
      `<g fill="none" stroke="#003536" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">${sign}</g>`,
  );

const line = (way: string) => `<path d="${way}"/>`;
/**
 * Sits on 20, the middle of the capsule's height.
 */
const dot = (x: number, radius: number) => `<path d="${circle(x, 20, radius)}" fill="#003536" stroke="none"/>`;

export const pills: Frames = Object.fromEntries(
  Object.entries({
    more_speed: capsule('coral', line('M29 13L37 20L29 27M43 13L51 20L43 27')),
    less_speed: capsule('blue', line('M37 13L29 20L37 27M51 13L43 20L51 27')),
    grow_paddle: capsule('leaf', line('M30 14L23 20L30 26M50 14L57 20L50 26M24 20H56')),
    shrink_paddle: capsule('rose', line('M26 14L33 20L26 26M54 14L47 20L54 26')),
    fire_ball: capsule(
      'orange',
      '<path d="M40 8C41 15 49 17 49 24A9 8.5 0 0 1 31 24C31 20 34 19 35 15C37 17 38 17 40 8Z" fill="#C23A2E" stroke="none"/>',
    ),
    bigger_ball: capsule('violet', dot(27, 5) + dot(48, 11)),
    smaller_ball: capsule('sun', dot(32, 11) + dot(53, 5)),
    shoot: capsule('amber', line('M40 27V13M33 19L40 12L47 19')),
  }).map(([name, drawing]) => [`pills/pill_${name}`, drawing]),
);
