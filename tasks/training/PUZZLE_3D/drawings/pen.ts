/** To the right and up. A drawing reaches from -0.92 to 0.92. */
export type Point = readonly [x: number, y: number];
/** A closed line, nearly convex: fragments are cut out of it. */
export type Outline = readonly Point[];

export interface Shape {
  outline: Outline;
  /** As "#RRGGBB". */
  colour: string;
}

/** The same thing seven times: each form has other colours and details. */
export interface Look {
  /** From 0 to 6. */
  form: number;
  /** The two colours of the form. */
  main: string;
  second: string;
}

/** The shapes from back to front. */
export type Drawing = (look: Look) => Shape[][];

export const PAINTS = {
  red: '#D9503F',
  coral: '#EF8470',
  orange: '#F2954E',
  sun: '#FBCB45',
  green: '#47A66B',
  leaf: '#86C67C',
  teal: '#17827A',
  sky: '#5FC0DC',
  blue: '#3F6FD8',
  violet: '#8E72CC',
  rose: '#F090B8',
  cream: '#FFF3DC',
  sand: '#E5C48F',
  wood: '#A8703F',
  bark: '#7A4B2E',
  ink: '#173E41',
  mist: '#BFE0E4',
} as const;

export const paint = (colour: string, ...outlines: Outline[]): Shape[] =>
  outlines.map((outline) => ({ outline, colour }));

/** Drawings write their points as plain numbers: x, y, x, y and so on. */
const pointsOf = (places: readonly number[]): Point[] =>
  Array.from({ length: places.length / 2 }, (_, i) => [places[2 * i], places[2 * i + 1]]);

/** Straight lines from point to point. */
export const facet = (places: readonly number[]): Outline => pointsOf(places);

/** A part of an oval between two angles, counted in degrees from the right to the left over the top. */
export function cap(
  x: number,
  y: number,
  rx: number,
  ry: number,
  [from, to]: readonly [number, number] = [0, 180],
): Outline {
  const steps = Math.ceil((Math.abs(to - from) / 360) * stepsFor(Math.max(rx, ry)));
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = radians(from + ((to - from) * i) / steps);
    return [x + rx * Math.cos(angle), y + ry * Math.sin(angle)];
  });
}

export const oval = (x: number, y: number, rx: number, ry = rx, turn = 0): Outline =>
  turned(cap(x, y, rx, ry, [0, 360]).slice(1), turn, [x, y]);

/** A smooth closed line through the points. */
export function curve(places: readonly number[]): Outline {
  const points = pointsOf(places);
  const at = (i: number) => points[(i + points.length) % points.length];
  return points.flatMap((_, i) => {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const steps = Math.max(2, Math.round(Math.hypot(c[0] - b[0], c[1] - b[1]) / 0.045));
    return Array.from({ length: steps }, (_, step): Point => {
      const t = step / steps;
      const along = (k: 0 | 1) =>
        b[k] +
        (t / 2) *
          (c[k] -
            a[k] +
            t * (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k] + t * (3 * (b[k] - c[k]) + d[k] - a[k])));
      return [along(0), along(1)];
    });
  });
}

export const moved = (outline: Outline, dx: number, dy: number): Outline =>
  outline.map(([x, y]) => [x + dx, y + dy]);

/** Against the clock. */
export function turned(outline: Outline, degrees: number, [x, y]: Point = [0, 0]): Outline {
  const [sin, cos] = [Math.sin(radians(degrees)), Math.cos(radians(degrees))];
  return outline.map(([px, py]) => [
    x + (px - x) * cos - (py - y) * sin,
    y + (px - x) * sin + (py - y) * cos,
  ]);
}

/** The outline and its mirror image on the other side of the middle. */
export const both = (outline: Outline): [Outline, Outline] => [
  outline,
  outline.map(([x, y]) => [-x, y]),
];

/** Copies about a point, evenly over the whole circle or a part of it. */
export const ring = (count: number, outline: Outline, middle?: Point, degrees = 360): Outline[] =>
  Array.from({ length: count }, (_, i) => turned(outline, (degrees * i) / count, middle));

export const row = (count: number, outline: Outline, dx: number, dy = 0): Outline[] =>
  Array.from({ length: count }, (_, i) => moved(outline, dx * i, dy * i));

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Steps of a whole circle. */
const stepsFor = (radius: number) => Math.round(14 + 44 * Math.sqrt(radius));
