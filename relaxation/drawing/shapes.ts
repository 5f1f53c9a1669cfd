import type { RandomSource } from '#task-framework/core/random';
import { short } from '#task-framework/task-folder/drawing-kit';

export type Point = readonly [x: number, y: number];

/** A curve through all the points. */
export function curve(points: readonly Point[]): string {
  const at = (i: number) => points[Math.min(Math.max(i, 0), points.length - 1)];
  const handle = (from: Point, to: Point, [x, y]: Point, side: number) =>
    `${short(x + (side * (to[0] - from[0])) / 6)} ${short(y + (side * (to[1] - from[1])) / 6)}`;
  const parts = points
    .slice(1)
    .map(
      ([x, y], i) =>
        `C${handle(at(i - 1), at(i + 1), at(i), 1)} ${handle(at(i), at(i + 2), at(i + 1), -1)} ${short(x)} ${short(y)}`,
    );
  return `M${short(points[0][0])} ${short(points[0][1])}${parts.join('')}`;
}

export interface Ridge {
  /** Down to the lower edge of the picture. */
  path: string;
  /** Its upper edge alone. */
  edge: string;
  at(x: number): number;
}

const SIZE = 2400;
const STEP = 60;

/** The outline of hills, dunes or water: waves of several lengths on one another. */
export function ridge(
  height: number,
  swing: number,
  { from = 0, lengths = [1900, 830, 390] }: { from?: number; lengths?: readonly number[] } = {},
): Ridge {
  const at = (x: number) =>
    lengths.reduce(
      (y, length, i) =>
        y + (swing / (i + 1) ** 1.4) * Math.sin((2 * Math.PI * (x + from * (i + 1))) / length),
      height,
    );
  const points: Point[] = [];
  for (let x = -STEP; x <= SIZE + STEP; x += STEP) points.push([x, at(x)]);
  const edge = curve(points);
  return { at, edge, path: `${edge}V${SIZE}H${-STEP}Z` };
}

/** A leaf or petal that grows from a point; 0° is upwards. */
export function leaf(x: number, y: number, length: number, width: number, turn: number): string {
  const angle = (turn * Math.PI) / 180;
  const to = (along: number, side: number) =>
    `${short(x + along * length * Math.sin(angle) + side * width * Math.cos(angle))} ${short(y - along * length * Math.cos(angle) + side * width * Math.sin(angle))}`;
  return `M${to(0, 0)}C${to(0.25, 0.62)} ${to(0.72, 0.55)} ${to(1, 0)}C${to(0.72, -0.55)} ${to(0.25, -0.62)} ${to(0, 0)}Z`;
}

/** A flat-bottomed cloud from its lower left corner. */
export function cloud(x: number, y: number, width: number): string {
  const bumps: Point[] = [
    [0, 0],
    [0.1, -0.1],
    [0.3, -0.23],
    [0.62, -0.24],
    [0.86, -0.1],
    [1, 0],
  ];
  const points = bumps.map(([across, up]): Point => [x + across * width, y + up * width]);
  const arcs = points.slice(1).map(([toX, toY], i) => {
    const radius = short(0.56 * Math.hypot(toX - points[i][0], toY - points[i][1]));
    return `A${radius} ${radius} 0 0 1 ${short(toX)} ${short(toY)}`;
  });
  return `M${x} ${y}${arcs.join('')}Z`;
}

/** A fir by the middle of its foot. Its boughs hang a little. */
export function fir(x: number, y: number, height: number): string {
  const to = (across: number, fall: number) =>
    `${short(x + across * height)} ${short(y + (fall - 1) * height)}`;
  const side = (sign: number) => {
    const boughs = [
      [0.1, 0.27, 0.05],
      [0.155, 0.48, 0.08],
      [0.205, 0.7, 0.11],
      [0.25, 0.94, 0.03],
    ].map(([across, fall, back]) => ({ across: sign * across, fall, back: sign * back }));
    return { boughs, trunk: sign * 0.022 };
  };
  const [right, left] = [side(1), side(-1)];
  const goDown = right.boughs.map(
    ({ across, fall, back }) =>
      `Q${to(0.35 * across + 0.5 * back, fall - 0.08)} ${to(across, fall)}L${to(back, fall - 0.015)}`,
  );
  const goUp = left.boughs.toReversed().map(({ across, fall, back }, i, all) => {
    const above = all[i + 1];
    const end = above ? to(above.back, above.fall - 0.015) : to(0, 0);
    return `L${to(back, fall - 0.015)}L${to(across, fall)}Q${to(0.35 * across + 0.5 * back, fall - 0.08)} ${end}`;
  });
  return `M${to(0, 0)}${goDown.join('')}L${to(right.trunk, 1.03)}L${to(left.trunk, 1.03)}${goUp.join('')}Z`;
}

/** Firs along an edge, about `step` apart; `height` says how tall they are where. */
export function wood(
  edge: (x: number) => number,
  random: RandomSource,
  step: number,
  height: (x: number) => number,
): string {
  let path = '';
  for (let x = -40; x < SIZE + 40; x += step * (0.6 + 0.8 * random())) {
    const tall = height(x) * (0.7 + 0.5 * random());
    path += fir(x, edge(x) + 10 + 0.06 * tall, tall);
  }
  return path;
}

/** The crown of a leafy tree: a heap of balls, by its middle. */
export function crown(x: number, y: number, width: number, random: RandomSource): string {
  return dots(
    Array.from({ length: 11 }, (_, i) => {
      const angle = (2 * Math.PI * i) / 10;
      const reach = i === 10 ? 0 : 0.3 + 0.05 * random();
      const radius = i === 10 ? 0.36 : 0.17 + 0.05 * random();
      return [
        x + reach * width * Math.cos(angle),
        y + 0.74 * reach * width * Math.sin(angle),
        radius * width,
      ] as const;
    }),
  );
}

/** Rain as slanted strokes, to be drawn as a line. */
export function rain(random: RandomSource, count: number, length: number, slant = -0.22): string {
  return Array.from({ length: count }, () => {
    const drop = length * (0.5 + 0.5 * random());
    return `M${short(SIZE * 1.2 * random())} ${short(SIZE * random())}l${short(slant * drop)} ${short(drop)}`;
  }).join('');
}

/** Light on water: level strokes, longer and further apart as they come nearer. */
export function glints(
  random: RandomSource,
  x: number,
  top: number,
  bottom: number,
  width: (share: number) => number,
  count = 40,
): string {
  return Array.from({ length: count }, (_, i) => {
    const share = (i / count) ** 1.6;
    const length = width(share) * (0.25 + 0.75 * random());
    const left = x + (random() - 0.5) * 1.2 * width(share) - length / 2;
    return `M${short(left)} ${short(top + (bottom - top) * share)}h${short(length)}`;
  }).join('');
}

/** A rounded stone, 200 wide, by the middle of its foot. */
export const STONE = 'M-100 0C-104-44-60-76-10-72C52-68 98-36 100 0Q0 26-100 0Z';

/** Blades of grass that lean with the wind, along an edge. */
export function grass(
  edge: (x: number) => number,
  random: RandomSource,
  {
    from = 0,
    to = SIZE,
    count = 120,
    height = 90,
    lean = 0.25,
  }: { from?: number; to?: number; count?: number; height?: number; lean?: number } = {},
): string {
  return Array.from({ length: count }, () => {
    const x = from + (to - from) * random();
    const y = edge(x) + 12;
    const tall = height * (0.55 + 0.45 * random());
    const tip = x + tall * (lean + 0.35 * (random() - 0.5));
    const width = 0.07 * height;
    return `M${short(x - width)} ${short(y)}Q${short(x)} ${short(y - 0.6 * tall)} ${short(tip)} ${short(y - tall)}Q${short(x + 1.6 * width)} ${short(y - 0.5 * tall)} ${short(x + width)} ${short(y)}Z`;
  }).join('');
}

/** Small dots, such as stars, as one path. */
export const dots = (points: readonly (readonly [x: number, y: number, radius: number])[]) =>
  points
    .map(
      ([x, y, r]) =>
        `M${short(x - r)} ${short(y)}a${short(r)} ${short(r)} 0 1 0 ${short(2 * r)} 0a${short(r)} ${short(r)} 0 1 0 ${short(-2 * r)} 0Z`,
    )
    .join('');

/** Points spread over an area without heaps or holes. */
export function scattered(
  random: RandomSource,
  [left, top, right, bottom]: readonly [number, number, number, number],
  distance: number,
): Point[] {
  const points: Point[] = [];
  for (let tries = 0; tries < 3000; tries++) {
    const point: Point = [left + (right - left) * random(), top + (bottom - top) * random()];
    if (points.every(([x, y]) => Math.hypot(x - point[0], y - point[1]) >= distance)) {
      points.push(point);
    }
  }
  return points;
}
