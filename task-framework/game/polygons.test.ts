/*
 * Checks the polygon helpers on flat x, y lists, mostly by area: cutting, clipping and splitting
 * may order corners in their own way, but the surface must come out right. Squares and frames with
 * round numbers let each expected area be worked out by hand.
 */
import { describe, expect, it } from 'vitest';
import { clip, convexPieces, cutPolygon, thickness } from './polygons';

const square = [0, 0, 100, 0, 100, 100, 0, 100];

/**
 * Sums the cross products of neighbouring corners. The absolute value makes the winding
 * irrelevant, and a slit walked there and back adds nothing.
 */
function areaOf(corners: readonly number[]): number {
  let area = 0;
  for (let i = 0; i < corners.length; i += 2) {
    const next = (i + 2) % corners.length;
    area += corners[i] * corners[next + 1] - corners[next] * corners[i + 1];
  }
  return Math.abs(area / 2);
}

describe('a stroke', () => {
  // Areas come as left, then right, seen along the stroke. The corner cut crosses at (70, 0) and
  // (100, 30): 30 * 30 / 2 = 450. At y = 97 a strip of 3 is left, under the minimum of 4. Without
  // length, both sides get the whole square, and only the seam check refuses it.
  it.each([
    { stroke: 'through both sides', from: [-20, 50], to: [120, 50], areas: [5000, 5000] },
    { stroke: 'through two corners', from: [-20, -20], to: [120, 120], areas: [5000, 5000] },
    { stroke: 'that cuts a corner off', from: [60, -10], to: [110, 40], areas: [450, 9550] },
    { stroke: 'that ends within', from: [-20, 50], to: [60, 50], areas: null },
    { stroke: 'that begins within', from: [60, 50], to: [120, 50], areas: null },
    { stroke: 'that stops short', from: [-60, 50], to: [-10, 50], areas: null },
    { stroke: 'that passes by', from: [-20, 120], to: [120, 120], areas: null },
    { stroke: 'that leaves a splinter', from: [-20, 97], to: [120, 97], areas: null },
    { stroke: 'along a side', from: [-20, 100], to: [120, 100], areas: null },
    { stroke: 'without length', from: [50, 50], to: [50, 50], areas: null },
  ])('$stroke', ({ from, to, areas }) => {
    const pieces = cutPolygon(square, { x: from[0], y: from[1] }, { x: to[0], y: to[1] });
    expect(pieces?.map((piece) => Math.round(areaOf(piece))) ?? null).toEqual(areas);
  });
});

describe('a window', () => {
  const window = [50, 50, 150, 50, 150, 150, 50, 150];
  // The same window listed anticlockwise: clip keeps what lies right of each edge, so it has to
  // reverse this one first.
  const turned = [50, 50, 50, 150, 150, 150, 150, 50];

  it.each([
    { piece: 'half behind its edge', corners: square, area: 2500 },
    { piece: 'inside', corners: [60, 60, 80, 60, 80, 80, 60, 80], area: 400 },
    { piece: 'larger than it', corners: [0, 0, 900, 0, 900, 900, 0, 900], area: 10000 },
    { piece: 'outside', corners: [0, 0, 40, 0, 40, 40, 0, 40], area: 0 },
    // The arms of a U reach in, what joins them stays outside.
    {
      piece: 'concave',
      corners: [60, 0, 140, 0, 140, 100, 120, 100, 120, 20, 80, 20, 80, 100, 60, 100],
      area: 2000,
    },
  ])('shows what it leaves of a piece: $piece', ({ corners, area }) => {
    expect(areaOf(clip(corners, window))).toBeCloseTo(area);
    expect(areaOf(clip(corners, turned))).toBeCloseTo(area);
  });
});

describe('convex pieces', () => {
  // The outline returns to (0, 0), then a slit leads to the hole, which runs the opposite way:
  // 8100 - 900 = 7200.
  const ring = [0, 0, 90, 0, 90, 90, 0, 90, 0, 0, 30, 30, 30, 60, 60, 60, 60, 30, 30, 30];

  it.each([
    { name: 'a convex polygon', corners: square, area: 10000 },
    { name: 'an L', corners: [0, 0, 90, 0, 90, 30, 30, 30, 30, 90, 0, 90], area: 4500 },
    {
      name: 'an L the other way round',
      corners: [0, 90, 30, 90, 30, 30, 90, 30, 90, 0, 0, 0],
      area: 4500,
    },
    {
      name: 'a star',
      corners: [0, -90, 20, -20, 90, 0, 20, 20, 0, 90, -20, 20, -90, 0, -20, -20],
      area: 7200,
    },
    { name: 'a frame around a hole', corners: ring, area: 7200 },
  ])('make up $name', ({ corners, area }) => {
    const pieces = convexPieces(corners);
    expect(pieces.reduce((sum, piece) => sum + areaOf(piece), 0)).toBeCloseTo(area);
    // Split again, a convex piece stays whole.
    for (const piece of pieces) expect(convexPieces(piece)).toHaveLength(1);
  });

  it('are refused where edges cross', () => {
    // The last drawn side, from (100, 0) to (0, 60), crosses the diagonal at (37.5, 37.5).
    expect(() => convexPieces([0, 0, 100, 100, 100, 0, 0, 60])).toThrow('cross');
  });
});

it('measures a polygon across its thinnest way', () => {
  // A tilted rectangle of 100 by 5, then three corners on one line.
  expect(thickness([0, 0, 80, 60, 77, 64, -3, 4])).toBeCloseTo(5);
  expect(thickness([0, 0, 50, 50, 100, 100])).toBe(0);
});
