import { type RandomSource, seededSource } from '#task-framework/core/random';
import type { Frames } from '#task-framework/task-folder/art';
import { circle, cutTo, solid, svg } from '#task-framework/task-folder/drawing-kit';

const SIZE = 128;
export const ICE_COLOUR = '#7CC7E2';
const ICE = `<path d="M0 0H${SIZE}V${SIZE}H0Z" fill="${ICE_COLOUR}"/>`;

/** A closed line through points around the middle, as even as `roughness` lets it be. */
function blob(random: RandomSource, radius: number, roughness: number): string {
  const corners = 12;
  const points = Array.from({ length: corners }, (_, i) => {
    const angle = (2 * Math.PI * i) / corners;
    // Rounder than a square, fuller than a circle.
    const reach =
      radius / (Math.abs(Math.cos(angle)) ** 4 + Math.abs(Math.sin(angle)) ** 4) ** 0.25;
    const way = reach * (1 - roughness * random());
    return [64 + way * Math.cos(angle), 64 + way * Math.sin(angle)];
  });
  const between = ([ax, ay]: number[], [bx, by]: number[]) =>
    `${((ax + bx) / 2).toFixed(1)} ${((ay + by) / 2).toFixed(1)}`;
  const start = between(points.at(-1)!, points[0]);
  return points.reduce(
    (path, [x, y], i) =>
      `${path}Q${x.toFixed(1)} ${y.toFixed(1)} ${between([x, y], points[(i + 1) % corners])}`,
    `M${start}`,
  );
}

/** A patch of fresh snow: each cell still to be cleaned can be counted. */
function snow(seed: number, more = ''): string {
  const random = seededSource(seed);
  const patch = blob(random, 62, 0.1);
  const drifts = Array.from({ length: 3 }, () => {
    const [x, y] = [26 + 60 * random(), 34 + 62 * random()];
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}q9-8 20 0" fill="none" stroke="#C3D4EE" stroke-width="4" stroke-linecap="round"/>`;
  }).join('');
  return (
    ICE +
    `<path d="${patch}" fill="#2C6C98" opacity=".28" transform="translate(3 4)"/>` +
    cutTo(
      patch,
      `<path d="${patch}" fill="#D3E0F4"/><path d="${patch}" fill="#F8FBFF" transform="translate(-3 -4)"/>${drifts}`,
    ) +
    more
  );
}

const cleaned =
  ICE +
  '<path d="M22 74L66 30M38 92L58 72M84 96L104 76M78 40L88 30" fill="none" stroke="#D6F1FA" stroke-width="5" stroke-linecap="round" opacity=".55"/>';

/** Corners of an arrow to the right, from the middle of the cell on. */
const ARROW = [
  [0, -38],
  [38, 0],
  [0, 38],
  [0, 16],
  [-36, 16],
  [-36, -16],
  [0, -16],
];
const arrow = (x: number, y: number) => {
  const corners = ARROW.map(([a, b]) => `${64 + a * x - b * y} ${64 + a * y + b * x}`);
  return solid(`M${corners.join('L')}Z`, 'amber', { depth: 6 });
};

const portal =
  ICE +
  `<path d="${circle(67, 69, 54)}" fill="#16305E" opacity=".25"/>` +
  solid(circle(64, 64, 54), 'violet', { depth: 8 }) +
  `<path d="${circle(64, 64, 42)}" fill="#1C2E5C"/>` +
  cutTo(
    circle(64, 64, 42),
    `<path d="${circle(64, 74, 42)}" fill="#2D4C86"/>` +
      '<path d="M36 66a28 28 0 0 1 52-14M92 66a28 28 0 0 1-50 18M48 68a16 16 0 0 1 28-12" fill="none" stroke="#B4A0E0" stroke-width="6" stroke-linecap="round" opacity=".9"/>',
  );

/** 0 to 14 under snow, 15 clean; arrows to the left and right under snow, then clean; a portal; arrows up and down. */
export const cells: Frames = Object.fromEntries(
  [
    ...Array.from({ length: 15 }, (_, i) => snow(i + 1)),
    cleaned,
    snow(21, arrow(-1, 0)),
    snow(22, arrow(1, 0)),
    cleaned + arrow(-1, 0),
    cleaned + arrow(1, 0),
    portal,
    snow(21, arrow(0, -1)),
    snow(22, arrow(0, 1)),
    cleaned + arrow(0, -1),
    cleaned + arrow(0, 1),
  ].map((content, i) => [i, svg(SIZE, SIZE, content)]),
);

/** A northern light for the whole field: it shows in the ice that has been cleaned. */
const band = (id: string, colour: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity="0"/><stop offset=".45" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>`;
const wave = (id: string, y: number, height: number) =>
  `<path d="M0 ${y}C500 ${y - 260} 900 ${y + 240} 1400 ${y}S2100 ${y - 160} 2432 ${y + 60}V${y + 60 + height}C2100 ${y - 160 + height} 1900 ${y + 140 + height} 1400 ${y + height}S500 ${y - 260 + height} 0 ${y + height}Z" fill="url(#${id})"/>`;

export const glow = svg(
  2432,
  1408,
  `<defs>${band('green', '#7BF0C0')}${band('violet', '#B58CF5')}${band('blue', '#3E86D8')}</defs>` +
    '<path d="M0 0H2432V1408H0Z" fill="#2C7FC0"/>' +
    wave('violet', 120, 560) +
    wave('green', 380, 420) +
    wave('blue', 760, 420) +
    wave('green', 960, 420) +
    wave('violet', 1160, 380),
);
