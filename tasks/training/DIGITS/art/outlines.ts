import { circle, roundedBox } from '#task-framework/task-folder/drawing-kit';
import type { Color } from '../key';

/** Faces are drawn around this point, and reach so far from it. */
export const MIDDLE = 72;
const REACH = 64;

type Point = readonly [x: number, y: number];

const write = ([x, y]: Point) => `${x.toFixed(1)} ${y.toFixed(1)}`;

/** Points on a circle around the middle. */
const ring = (count: number, radius: number, from = -90): Point[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((from + (360 * i) / count) * Math.PI) / 180;
    return [MIDDLE + radius * Math.cos(angle), MIDDLE + radius * Math.sin(angle)];
  });

/** A closed row of arcs that bulge outwards. */
const petals = (points: readonly Point[], radius: number) =>
  `M${write(points[0])}${[...points.slice(1), points[0]].map((point) => `A${radius} ${radius} 0 0 1 ${write(point)}`).join('')}Z`;

/** A polygon with round corners. `cut` is the part of each side that a corner takes. */
function rounded(points: readonly Point[], cut: number): string {
  const between = ([x, y]: Point, [toX, toY]: Point): Point => [
    x + cut * (toX - x),
    y + cut * (toY - y),
  ];
  const corners = points.map((corner, i) => {
    const before = points.at(i - 1)!;
    const after = points[(i + 1) % points.length];
    return `${write(between(corner, before))}Q${write(corner)} ${write(between(corner, after))}`;
  });
  return `M${corners.join('L')}Z`;
}

const box = (corner: number) =>
  roundedBox(MIDDLE - REACH, MIDDLE - REACH, 2 * REACH, 2 * REACH, corner);

/** A shape for each colour, since the two series must differ without colour, too. */
export const OUTLINES: Readonly<Record<Color, string>> = {
  /** A sun. */
  amarillo: petals(ring(10, 62), 21),
  azul: rounded(ring(6, 72, 0), 0.2),
  morado: circle(MIDDLE, MIDDLE, REACH),
  naranja: box(26),
  rojo: rounded(ring(4, 84), 0.3),
  /** A flower. */
  rosa: petals(ring(5, 56, -126), 34.5),
  /** A leaf. */
  verde: `M${MIDDLE - REACH} ${MIDDLE - REACH + 8}q0-8 8-8h${REACH - 8}a${REACH} ${REACH} 0 0 1 ${REACH} ${REACH}v${REACH - 8}q0 8-8 8h${8 - REACH}a${REACH} ${REACH} 0 0 1 ${-REACH} ${-REACH}Z`,
};
