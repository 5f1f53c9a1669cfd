import type { Frames } from '#task-framework/task-folder/art';
import { type Material, solid, svg } from '#task-framework/task-folder/drawing-kit';

const SIZE = 69;

/** Points to the right, before it is turned. */
const arrow = (degrees: number, material: Material) =>
  svg(
    SIZE,
    SIZE,
      `<g transform="rotate(${degrees} ${SIZE / 2} ${SIZE / 2})">` +
      solid('M20 13C20 7 26 5 31 8L59 28Q66 34.500 59 41L31 61C26 64 20 62 20 56Z', material, { depth: 4, ground: 'dark', rim: 0.5 }) +
      '</g>',
  );

export const arrows: Frames = {
  right: arrow(0, 'teal'),
  down: arrow(90, 'teal'),
  left: arrow(180, 'teal'),
  up: arrow(270, 'teal'),
  right_red: arrow(0, 'red'),
  left_red: arrow(180, 'red'),
};
