/*
 * Draws the round button and the two parts of the joystick. The joystick's base is flat and
 * translucent, so the game shows through, while the button and the knob, half as wide as the base,
 * are solid, with shadows at the lower right and glints at the upper left.
 */
import { circle, glint, solid, svg } from '#task-framework/task-folder/drawing-kit';

export const controls = {
  button: svg(
    200,
    200,
    '<circle cx="102" cy="106" r="92" fill="#003536" opacity=".35"/>' +
      solid(circle(100, 98, 92), 'teal', { ground: 'dark', depth: 12 }) +
      glint(52, 48, 22, 8, 0.6),
  ),
  joystick_back: svg(
    300,
    300,
    '<circle cx="150" cy="150" r="146" fill="#003536" opacity=".45"/>' +
      '<circle cx="150" cy="150" r="138" fill="none" stroke="#FFFDF8" stroke-width="8" opacity=".8"/>',
  ),
  joystick_front: svg(
    150,
    150,
    '<circle cx="78" cy="82" r="66" fill="#003536" opacity=".35"/>' +
      solid(circle(74, 73, 66), 'cream', { depth: 9 }) +
      glint(44, 40, 15, 7),
  ),
};
