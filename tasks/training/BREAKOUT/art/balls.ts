import type { Frames } from '#task-framework/task-folder/art';
import { circle, glint, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { COLOURS, signOf } from './colours';

const ball = (material: Parameters<typeof solid>[1], sign = '') =>
  svg(100, 100, solid(circle(50, 50, 40), material, { depth: 9 }) + sign + glint(34, 29, 10, 5.5));

/** A flame round the ball, and another that it draws behind it: each in three moments. */
const flame = (shape: string, middle: string, width: number, height: number) =>
  svg(
    width,
    height,
    `<path d="${shape}" fill="#F08A24" opacity=".5" filter="url(#soft4)"/>` +
      `<path d="${shape}" fill="#F08A24"/><path d="${middle}" fill="#FFBB01"/>`,
  );

/** A ring with tongues; its hole leaves the ball free. */
function corona(turn: number): string {
  const tongues = 9;
  const point = (radius: number, part: number) => {
    const angle = (2 * Math.PI * (part + turn)) / tongues;
    return `${(50 + radius * Math.sin(angle)).toFixed(1)} ${(50 - radius * Math.cos(angle)).toFixed(1)}`;
  };
  const ring = (inner: number, outer: number) =>
    `M${point(inner, 0)}${Array.from({ length: tongues }, (_, i) => `Q${point(outer, i + 0.45)} ${point(inner, i + 1)}`).join('')}Z`;
  return flame(ring(42, 58), ring(40, 50), 100, 100);
}

function tail(sway: number): string {
  const tongue = (width: number, length: number) =>
    `M${40 - width} 0C${40 - width} ${0.45 * length} ${40 + sway} ${0.6 * length} ${40 + 0.7 * sway} ${length}C${40 + width + 0.4 * sway} ${0.7 * length} ${40 + width} ${0.4 * length} ${40 + width} 0Z`;
  return flame(tongue(33, 168), tongue(21, 116), 80, 180);
}

const turns = [0, 1 / 3, 2 / 3];
const sways = [-12, 0, 12];

export const balls: Frames = {
  'balls/ball': ball('ink'),
  ...Object.fromEntries(
    Object.entries(COLOURS).map(([colour, { material }]) => [
      `balls/ball_${colour}`,
      ball(material, signOf(colour, 52, 53, 0.92)),
    ]),
  ),
  ...Object.fromEntries(turns.map((turn, i) => [`balls/fire/ball_${i + 1}`, corona(turn)])),
  ...Object.fromEntries(sways.map((sway, i) => [`balls/fire/ball_tail_${i + 1}`, tail(sway)])),
};
