import { circle, glint, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

const arrows = (x: number, y: number, out: number, turns: readonly number[], size = 1) =>
  turns
    .map(
      (turn) =>
        `<path d="M-14 -22L8 0L-14 22" transform="translate(${x} ${y}) rotate(${turn}) translate(${out}) scale(${size})" fill="none" stroke="#FFFDF8" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>`,
    )
    .join('');

export const controls = {
  slider_bar: svg(
    1450,
    300,
    solid(roundedBox(10, 10, 1430, 280, 140), 'teal', { ground: 'dark', depth: 14 }) +
      `<g opacity=".8">${arrows(725, 150, 590, [0, 180], 3)}</g>`,
  ),
  slider_button: svg(500, 500, solid(circle(250, 245, 235), 'cream', { depth: 22 }) + glint(150, 140, 46, 20)),
  button: svg(
    160,
    160,
    '<circle cx="82" cy="86" r="72" fill="#003536" opacity=".35"/>' +
      solid(circle(79, 77, 73), 'teal', { ground: 'dark', depth: 8 }) +
      arrows(79, 77, 6, [0]),
  ),
};

/** The arrows belong to the joystick itself. */
export const joystick = {
  joystick_back: svg(300, 300, '<circle cx="150" cy="150" r="146" fill="#00484A" opacity=".72"/>'),
  joystick_front: svg(150, 150, solid(circle(75, 74, 70), 'cream', { depth: 9 }) + glint(44, 40, 15, 7)),
};
