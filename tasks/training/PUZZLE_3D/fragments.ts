import type { Outline, Point, Shape } from './drawings/pen';

/** Red, green and blue, each from 0 to 1. */
export type Colour = readonly [red: number, green: number, blue: number];

/** A piece of a picture. */
export interface Fragment {
  name: string;
  outline: Outline;
  colour: Colour;
  /** Fragments of a higher layer cover those below. */
  layer: number;
}

interface Piece {
  outline: Outline;
  area: number;
  layer: number;
  /** From -1, a little darker than its shape, to 1. */
  tone: number;
  /** What the next cut makes its halves differ by. */
  step: number;
}

/** The most that a fragment's colour is off that of its shape. */
const TONING = 0.12;

/** Cuts the largest piece in two, again and again, until there are enough of them. */
export function cutUp(shapes: readonly Shape[], count: number): Fragment[] {
  const pieces = shapes.map(({ outline }, layer): Piece => ({
    outline,
    area: measure(outline).area,
    layer,
    tone: 0,
    step: 0.34,
  }));
  while (pieces.length < count) {
    const largest = pieces.reduce((best, { area }, i) => (area > pieces[best].area ? i : best), 0);
    pieces.splice(largest, 1, ...halve(pieces[largest]));
  }
  return pieces.map(({ outline, layer, tone }, i) => ({
    name: nameOf(i),
    outline,
    layer,
    colour: toned(colourOf(shapes[layer].colour), TONING * tone),
  }));
}

/** The names by which a palette knows its fragments. */
export const nameOf = (i: number): string =>
  i === 0 ? 'Curve' : `Curve.${String(i).padStart(3, '0')}`;

/** Cuts through the middle, across the length. The half that lies nearer to the light is the lighter one. */
function halve({ outline, layer, tone, step }: Piece): Piece[] {
  const { middle, length } = measure(outline);
  const towardsLight = length[1] - length[0] > 0 ? 1 : -1;
  return [1, -1].map((side) => {
    const half = cutOff(outline, middle, [length[0] * side, length[1] * side]);
    return {
      outline: half,
      area: measure(half).area,
      layer,
      tone: tone + side * towardsLight * step,
      step: 0.7 * step,
    };
  });
}

/** What lies on the side of the point to which the direction leads. */
function cutOff(outline: Outline, [x, y]: Point, [dx, dy]: Point): Outline {
  const side = ([px, py]: Point) => (px - x) * dx + (py - y) * dy;
  return outline.flatMap((from, i) => {
    const to = outline[(i + 1) % outline.length];
    const [a, b] = [side(from), side(to)];
    const kept = a >= 0 ? [from] : [];
    if (a >= 0 === b >= 0) return kept;
    const part = a / (a - b);
    const crossing: Point = [
      from[0] + part * (to[0] - from[0]),
      from[1] + part * (to[1] - from[1]),
    ];
    return [...kept, crossing];
  });
}

/** Area, middle and the direction of the greatest length, from the moments of the area. */
export function measure(outline: Outline): { area: number; middle: Point; length: Point } {
  let [area, x, y, xx, yy, xy] = [0, 0, 0, 0, 0, 0];
  outline.forEach(([ax, ay], i) => {
    const [bx, by] = outline[(i + 1) % outline.length];
    const cross = ax * by - bx * ay;
    area += cross / 2;
    x += ((ax + bx) * cross) / 6;
    y += ((ay + by) * cross) / 6;
    xx += ((ax * ax + ax * bx + bx * bx) * cross) / 12;
    yy += ((ay * ay + ay * by + by * by) * cross) / 12;
    xy += ((ax * by + 2 * ax * ay + 2 * bx * by + bx * ay) * cross) / 24;
  });
  const middle: Point = [x / area, y / area];
  const angle =
    Math.atan2(
      2 * (xy / area - middle[0] * middle[1]),
      xx / area - middle[0] ** 2 - yy / area + middle[1] ** 2,
    ) / 2;
  return { area: Math.abs(area), middle, length: [Math.cos(angle), Math.sin(angle)] };
}

function colourOf(hex: string): Colour {
  const part = (at: number) => parseInt(hex.slice(at, at + 2), 16) / 255;
  return [part(1), part(3), part(5)];
}

/** Lighter towards white, or darker, by a share. */
const toned = (colour: Colour, share: number): Colour =>
  colour.map((part) => (share > 0 ? part + (1 - part) * share : part * (1 + share))) as [
    number,
    number,
    number,
  ];
