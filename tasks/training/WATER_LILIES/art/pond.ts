/*
 * Draws the pond background as one SVG when the module loads. The layers go from back to front: a
 * gradient sheet, the shallows in two opposite corners, pebbles on them, then ripples and gleams
 * on the surface. Small helpers return markup strings, which the exported picture joins.
 */
import { circle, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * The shallows, pebbles, rings and gleams have coordinates made for this size, so a change here
 * resizes only the sheet beneath them.
 */
const WIDTH = 1920;
const HEIGHT = 1080;

/**
 * The id is what a fill refers to: the sheet uses url(#water), so the two names must stay the
 * same.
 */
const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1=".1" y1="0" x2=".7" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** Rings that run out from a place, paler and paler. */
const rings = (x: number, y: number, radius: number) =>
  [1, 1.7, 2.5]
    .map(
      (times, i) =>
        `<circle cx="${x}" cy="${y}" r="${times * radius}" fill="none" stroke="#fff" stroke-width="${7 - 1.5 * i}" opacity="${0.42 - 0.12 * i}"/>`,
    )
    .join('');

/** Light on the water: long flat lenses. */
const gleam = (x: number, y: number, length: number) =>
  `<path d="M${x - length} ${y}Q${x} ${y - 16} ${x + length} ${y}Q${x} ${y + 10} ${x - length} ${y}Z"/>`;

/** The bed of the pond shows through where it is shallow. */
const shallows =
  '<path d="M-20 -20H700C640 90 470 90 380 150C270 225 250 330 120 350C60 360 20 340 -20 350Z" fill="#E6F4EA"/>' +
  '<path d="M-20 -20H520C460 50 340 40 270 100C190 170 170 220 80 235C40 242 10 230 -20 236Z" fill="#F1F6E6"/>' +
  '<path d="M1940 1100H1180C1250 1000 1420 1010 1530 930C1640 850 1660 740 1790 715C1850 704 1900 720 1940 700Z" fill="#9BD0CF"/>' +
  '<path d="M1940 1100H1420C1480 1040 1600 1040 1680 970C1760 900 1780 850 1860 835C1890 830 1920 838 1940 830Z" fill="#8FC8C8"/>';

/**
 * Each row is x, y and radius. The order matters: the first four lie at the upper left and get the
 * paler fill through i < 4, the others at the lower right.
 */
const pebbles = [
  [60, 70, 34],
  [128, 46, 22],
  [40, 150, 20],
  [210, 36, 16],
  [1856, 1012, 36],
  [1780, 1050, 24],
  [1890, 930, 20],
  [1700, 1066, 15],
]
  .map(
    ([x, y, radius], i) =>
      `<path d="${circle(x + 4, y + 5, radius)}" fill="#003536" opacity=".08"/><path d="${circle(x, y, radius)}" fill="${i < 4 ? '#DDE6D2' : '#A9D3CC'}"/>` +
      `<path d="${circle(x - 0.2 * radius, y - 0.25 * radius, 0.55 * radius)}" fill="#fff" opacity=".25"/>`,
  )
  .join('');

/** Still water, seen from above. A page of another shape cuts its edges. */
export const pond = svg(
  WIDTH,
  HEIGHT,
  gradient('water', '#D6EFEA', '#A6D6D5') +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#water)"/>` +
    shallows +
    pebbles +
    rings(980, 520, 120) +
    rings(330, 760, 80) +
    rings(1560, 420, 95) +
    `<g fill="#fff" opacity=".4">${[
      gleam(700, 90, 120),
      gleam(860, 118, 60),
      gleam(1480, 130, 130),
      gleam(1240, 600, 100),
      gleam(190, 420, 90),
      gleam(620, 560, 80),
      gleam(870, 1010, 130),
      gleam(1060, 985, 60),
      gleam(1730, 640, 80),
      gleam(130, 1010, 80),
    ].join('')}</g>`,
);
