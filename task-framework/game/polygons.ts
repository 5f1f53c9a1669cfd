import type { Point } from '../core/screen-points';

/** Corners in their order, as a flat x, y list. */
export type Polygon = readonly number[];

/** Thinner pieces can't be seen, and physics can't hold them. */
const THINNEST_PIECE = 4;

/**
 * The pieces left and right of a stroke that passes right through a convex polygon. Null when it
 * begins or ends within, passes by, or would cut off a mere splinter.
 */
export function cutPolygon(corners: Polygon, from: Point, to: Point): [number[], number[]] | null {
  const { left, right, seam } = split(corners, from, to);
  if (Math.min(thickness(left), thickness(right)) < THINNEST_PIECE) return null;

  const isCrossed = seam.every((point) => isAhead(from, to, point) && isAhead(to, from, point));
  return isCrossed ? [left, right] : null;
}

/**
 * What a convex window leaves of a piece; an empty list when it lies outside. A piece that is only
 * to be filled may be concave: its parts then hang together by lines of no width.
 */
export function clip(piece: Polygon, window: Polygon): number[] {
  const outline = toPoints(window);
  if (!isClockwise(outline)) outline.reverse();
  return outline.reduce<number[]>(
    (rest, from, i) => split(rest, from, outline[(i + 1) % outline.length]).right,
    [...piece],
  );
}

/** A polygon as a few convex ones. A hole may hang on the outline by a slit without width. */
export function convexPieces(corners: Polygon): number[][] {
  const outline = toPoints(corners).filter((point, i, all) => !isSame(point, all.at(i - 1)!));
  if (!isClockwise(outline)) outline.reverse();
  return splitAtDents(outline).map((piece) => piece.flatMap(({ x, y }) => [x, y]));
}

/** Smallest width of a convex polygon, whichever way it is turned. */
export function thickness(corners: Polygon): number {
  const points = toPoints(corners);
  const widths = points.flatMap((from, i) => {
    const to = points[(i + 1) % points.length];
    const length = distance(from, to);
    return length > 0 ? Math.max(...points.map((p) => Math.abs(turn(from, to, p)))) / length : [];
  });
  return widths.length > 0 ? Math.min(...widths) : 0;
}

export function toPoints(corners: Polygon): Point[] {
  return Array.from({ length: corners.length / 2 }, (_, i) => ({
    x: corners[2 * i],
    y: corners[2 * i + 1],
  }));
}

/** What lies left and right of a line, seen along it; the seam has the corners that both share. */
function split(corners: Polygon, from: Point, to: Point) {
  const left: number[] = [];
  const right: number[] = [];
  const seam: Point[] = [];
  const points = toPoints(corners);
  points.forEach((point, i) => {
    const next = points[(i + 1) % points.length];
    const side = turn(from, to, point);
    const nextSide = turn(from, to, next);
    if (side <= 0) left.push(point.x, point.y);
    if (side >= 0) right.push(point.x, point.y);
    if (side === 0) seam.push(point);
    if (side * nextSide >= 0) return;

    const share = side / (side - nextSide);
    const x = point.x + share * (next.x - point.x);
    const y = point.y + share * (next.y - point.y);
    left.push(x, y);
    right.push(x, y);
    seam.push({ x, y });
  });
  return { left, right, seam };
}

/** Cuts from each dent to the nearest corner that it sees, until no dent is left. */
function splitAtDents(outline: Point[]): Point[][] {
  const count = outline.length;
  const dent = outline.findIndex(
    (point, i) => turn(outline.at(i - 1)!, point, outline[(i + 1) % count]) < 0,
  );
  if (dent < 0) return [outline];

  // Beginning at the dent, a cut to a corner leaves the corners before and behind it.
  const corners = [...outline.slice(dent), ...outline.slice(0, dent)];
  const [end] = corners
    .map((_, i) => i)
    .filter((i) => i > 1 && i < count - 1 && sees(corners, i))
    .sort((a, b) => distance(corners[0], corners[a]) - distance(corners[0], corners[b]));
  if (end === undefined) throw new Error(`The edges of a polygon of ${count} corners cross`);

  return [
    ...splitAtDents(corners.slice(0, end + 1)),
    ...splitAtDents([...corners.slice(end), corners[0]]),
  ];
}

/** Whether the line from the first corner to another one runs within the outline. */
function sees(corners: Point[], other: number): boolean {
  const from = corners[0];
  const to = corners[other];
  return (
    isInward(corners, 0, to) &&
    isInward(corners, other, from) &&
    corners.every((a, i) => {
      const b = corners[(i + 1) % corners.length];
      if ([a, b].some((end) => isSame(end, from) || isSame(end, to))) return true;
      return turn(from, to, a) * turn(from, to, b) > 0 || turn(a, b, from) * turn(a, b, to) > 0;
    })
  );
}

function isInward(corners: Point[], index: number, towards: Point): boolean {
  const corner = corners[index];
  const before = corners.at(index - 1)!;
  const next = corners[(index + 1) % corners.length];
  const sides = [turn(before, corner, towards) > 0, turn(corner, next, towards) > 0];
  return turn(before, corner, next) < 0 ? sides.includes(true) : !sides.includes(false);
}

/** Positive when the way from a over b to c turns clockwise on screen, 0 when it goes straight on. */
function turn(a: Point, b: Point, c: Point): number {
  return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

function isAhead(from: Point, to: Point, point: Point): boolean {
  return (to.x - from.x) * (point.x - from.x) + (to.y - from.y) * (point.y - from.y) > 0;
}

function isSame(a: Point, b: Point): boolean {
  return a.x === b.x && a.y === b.y;
}

function distance(a: Point, b: Point): number {
  return Math.hypot(b.x - a.x, b.y - a.y);
}

function isClockwise(points: Point[]): boolean {
  const [first] = points;
  return points.reduce((area, point, i) => area + turn(first, points.at(i - 1)!, point), 0) > 0;
}
