import type { Frames } from '#task-framework/task-folder/art';
import { circle, glint, roundedBox, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

/** A lamp that is off. */
const darkLamp = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="36" fill="#0D2D30"/><circle cx="${x}" cy="${y}" r="31" fill="#24494C"/>` +
  `<path d="M${x - 22} ${y - 8}A24 24 0 0 1 ${x + 4} ${y - 24}" fill="none" stroke="#4B6F71" stroke-width="5" stroke-linecap="round"/>`;

/** The clear rest around the housing takes taps, too. */
function housing(width: number, height: number, lamps: readonly (readonly [number, number])[]): string {
  const isFlat = width > height;
  const [left, top] = isFlat ? [4, 22] : [22, 4];
  const shape = roundedBox(left, top, width - 2 * left, height - 2 * top, 30);
  return svg(
    width,
    height,
    `<path d="${shape}" fill="#003536" opacity=".25" transform="translate(4 4)"/>` +
      solid(shape, 'ink', { depth: 6, rim: 0.5 }) +
      lamps.map(([x, y]) => darkLamp(x, y)).join(''),
  );
}

const lamp = (material: 'red' | 'leaf', sign: string) =>
  svg(
    72,
    72,
    `<circle cx="36" cy="36" r="36" fill="${tonesOf(material).light}" opacity=".55"/>` +
      solid(circle(36, 36, 31), material, { depth: 5, shade: 0.45 }) +
      sign +
      glint(22, 20, 7, 3.5, 0.8),
  );

const PALM =
  'M20 34V17a4 4 0 0 1 8 0V12a4 4 0 0 1 8 0V15a4 4 0 0 1 8 0V22a4 4 0 0 1 7 1V40Q51 57 35 57Q26 57 21 50L11 37Q9 32 14 31Q17 31 20 34Z';
/** Points ahead. */
const POINTING =
  'M12 26Q12 20 19 19L30 18H52a5 5 0 0 1 0 10H38V30H42a4.5 4.5 0 0 1 0 9H40a4.5 4.5 0 0 1-1 8H24Q12 47 12 37Z';
const hand = (shape: string) =>
  svg(
    64,
    64,
    `<path d="${shape}" fill="#FFFDF8" stroke="#173E41" stroke-width="4.5" stroke-linejoin="round"/>`,
  );

const arrow = svg(
  56,
  60,
  '<path d="M19 3H37V27H50L28 57L6 27H19Z" fill="#FFBB01" stroke="#00484A" stroke-width="4.5" stroke-linejoin="round"/>',
);

export const lights: Frames = {
  'semaforo-vertical.png': housing(140, 180, [
    [73, 45],
    [73, 133],
  ]),
  'semaforo-horizontal.png': housing(180, 140, [
    [50, 70],
    [137, 70],
  ]),
  'luz-roja-on.png': lamp('red', `<path d="${roundedBox(18, 30, 36, 12, 4)}" fill="#FFFDF8"/>`),
  'luz-verde-on.png': lamp('leaf', '<circle cx="36" cy="36" r="13" fill="#FFFDF8"/>'),
  'mano-stop-on.png': hand(PALM),
  'mano-go-on.png': hand(POINTING),
  'flecha_i.png': arrow,
};
