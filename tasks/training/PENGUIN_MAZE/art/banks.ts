import type { Frames } from '#task-framework/task-folder/art';
import { circle, cutTo, roundedBox, svg } from '#task-framework/task-folder/drawing-kit';
import { ICE_COLOUR } from './ice';
import { cutSheet } from './sheet';

const HALF = 64;
/** How high the snow lies above the ice. */
const HEIGHT = 15;
/** Everything but what a shape leaves out, whose edge runs the other way round. */
const AROUND = 'M-900-900H3000V3000H-900Z';

const box = (x: number, y: number, size: number) => `M${x} ${y}v${size}h${size}v${-size}Z`;
const island = (cells: number, top = 0) => roundedBox(0, top, HALF * cells, HALF * cells, 30);
/** Its corners are sharp: each part of its edge must fit beside every other. */
const hole = (at: number, size: number, top = 0) =>
  AROUND + box(HALF * at, HALF * at + top, HALF * size);

/** Softness out of many lines. A filter would see the end of the picture at the edge of each frame. */
const soft = (shape: string, colour: string, reach: number, opacity: number) =>
  Array.from({ length: 12 }, (_, i) => {
    const width = ((i + 1) * 2 * reach) / 12;
    return `<path d="${shape}" fill="none" stroke="${colour}" stroke-width="${width}" opacity="${opacity}"/>`;
  }).join('');

/** Snow that rises from the ice: a front below it, and a ridge that loses itself in the snow behind. */
const bank = (shape: string, raised: string) =>
  cutTo(
    shape,
    `<path d="${shape}${raised}" fill-rule="evenodd" fill="#8EA6D2"/>` +
      cutTo(raised, soft(raised, '#fff', 32, 0.22)),
  );

const roundedIsland =
  `<path d="${box(0, 0, 4 * HALF)}${island(4)}" fill="${ICE_COLOUR}"/>` +
  bank(island(4), island(4, -HEIGHT));

export const banks = cutSheet(HALF, 8, [
  { picture: roundedIsland, columns: 4, rows: 4, from: 0 },
  { picture: bank(hole(1, 2), hole(1, 2, -HEIGHT)), columns: 4, rows: 4, from: 4 },
]);

/** The banks' shadow on the ice beside them. It falls to the lower right, as everywhere in the games. */
const shadow = (outline: (reach: number) => string) =>
  Array.from({ length: 9 }, (_, i) => {
    return `<path d="${outline(3 * (i + 1))}" fill="#16305E" opacity=".045"/>`;
  }).join('');

const below = shadow((reach) => `M0 0H${HALF}V${reach}H0Z`);
const beside = shadow((reach) => `M0 0H${reach}V${HALF}H0Z`);
const SHADOWS: Readonly<Record<number, string>> = {
  0: shadow((reach) => `M0 0H${HALF}V${reach}H${reach}V${HALF}H0Z`),
  1: below,
  7: beside,
  11: beside,
  17: below,
  18: shadow((reach) => `M0 0H${reach}V${reach}H0Z`),
};

export const shadows: Frames = Object.fromEntries(
  Array.from({ length: 19 }, (_, i) => [i, svg(HALF, HALF, SHADOWS[i] ?? '')]),
);

const ball = (x: number, y: number, radius: number) =>
  `<ellipse cx="${x + 5}" cy="${y + 6}" rx="${radius}" ry="${0.9 * radius}" fill="#4A68A3" opacity=".3"/>` +
  `<path d="${circle(x, y, radius)}" fill="#A9BDE2"/>` +
  cutTo(
    circle(x, y, radius),
    `<path d="${circle(x - 0.3 * radius, y - 0.35 * radius, radius)}" fill="#fff"/>`,
  );

const HEAPS = [
  ball(30, 32, 13),
  ball(24, 36, 10) + ball(41, 30, 14),
  ball(38, 22, 8) + ball(26, 36, 13) + ball(44, 42, 9),
  ball(36, 38, 9),
];

/** One for each frame of a sheet of islands and holes, though they look alike at every edge. */
export const balls: Frames = Object.fromEntries(
  Array.from({ length: 28 }, (_, i) => [i, svg(HALF, HALF, HEAPS[(5 * i) % HEAPS.length])]),
);
