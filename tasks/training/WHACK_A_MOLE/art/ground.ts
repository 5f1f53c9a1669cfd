import type { Frames } from '#task-framework/task-folder/art';
import { cutTo, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 400;
const HEIGHT = 230;

const MOUND =
  'M205 10C288 10 340 38 368 92C386 128 396 148 396 166C396 204 310 227 205 227C100 227 14 204 14 166C14 148 24 128 42 92C70 38 122 10 205 10Z';
const OPENING = 'M75 91A130 65 0 1 0 335 91A130 65 0 1 0 75 91Z';
/** The opening's near edge, as deep as moles stand in it. */
const FRONT = 'M75 91A130 65 0 0 0 335 91V156H75Z';

export const tuft = (x: number, y: number, size = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size})">` +
  '<path d="M-20 2C-24 -8 -28 -16 -32 -20C-22 -18 -14 -10 -11 0C-12 -14 -10 -26 -5 -34C1 -24 3 -12 2 0C5 -12 12 -22 22 -26C17 -16 15 -6 14 2Z" fill="#47A66B"/>' +
  '<path d="M-5 -34C1 -24 3 -12 2 0H-4C-2 -12 -2 -24 -5 -34ZM22 -26C17 -16 15 -6 14 2H9C11 -8 15 -18 22 -26Z" fill="#2E8150"/></g>';

function daisy(x: number, y: number, size = 1): string {
  const petals = Array.from(
    { length: 9 },
    (_, i) => `<ellipse cy="-11" rx="4.6" ry="8.6" transform="rotate(${40 * i})"/>`,
  );
  return (
    `<g transform="translate(${x} ${y}) scale(${size})"><ellipse cx="3" cy="9" rx="18" ry="10" fill="#003536" opacity=".16"/>` +
    `<g transform="scale(1 .8)" fill="#FFFDF8" stroke="#CBB591" stroke-width="1">${petals.join('')}<circle r="6.5" fill="#FFBB01" stroke="#DE9100"/></g></g>`
  );
}

const clod = (x: number, y: number, size: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${0.6 * size}" fill="${tonesOf('wood').deep}" opacity=".3"/>` +
  `<ellipse cx="${x - 1.5}" cy="${y - 2}" rx="${0.85 * size}" ry="${0.5 * size}" fill="${tonesOf('wood').light}" opacity=".8"/>`;

const earth =
  '<ellipse cx="211" cy="177" rx="188" ry="52" fill="#003536" opacity=".16"/>' +
  solid(MOUND, 'wood', {
    pattern: [
      clod(52, 150, 10),
      clod(88, 184, 13),
      clod(150, 200, 8),
      clod(226, 186, 11),
      clod(300, 196, 9),
      clod(350, 158, 12),
      clod(326, 42, 7),
      clod(92, 48, 8),
    ].join(''),
    depth: 14,
    shade: 0.45,
  });

const opening =
  '<ellipse cx="205" cy="95" rx="135" ry="68" fill="#F0D2A6"/>' +
  cutTo(
    OPENING,
    `<path d="${OPENING}" fill="#4A3322"/><ellipse cx="205" cy="122" rx="122" ry="50" fill="#2C1E14" filter="url(#soft8)"/>`,
  );

function mound(flowers: string) {
  const whole = earth + opening + flowers;
  return {
    hole_2: svg(WIDTH, HEIGHT, whole),
    /** Laid over the mole, which so comes out of the opening. */
    hole_front: svg(WIDTH, HEIGHT, cutTo(FRONT, whole)),
  };
}

export const holes: Frames = mound(tuft(58, 206) + tuft(352, 204, 0.9) + tuft(318, 218, 0.7));

export const holesWithDaisies: Frames = mound(
  tuft(40, 212, 0.9) + daisy(66, 196) + daisy(100, 210, 0.8) + tuft(368, 212) + daisy(336, 204, 0.95),
);
