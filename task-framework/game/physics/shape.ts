import * as planck from 'planck';
import type { Point } from '../../core/screen-points';
import { type Polygon, convexPieces, thickness, toPoints } from '../polygons';
import { PIXELS_PER_METRE, toMetres } from './units';

/** The engine takes what is thinner, or has more corners, for something else. */
const THINNEST = 0.5;
const MOST_CORNERS = 12;

export type Shape =
  | { polygon: Polygon } // about the body's place; may be concave
  | { circle: number; at?: Point } // radius
  | { box: readonly [width: number, height: number] }
  | { loop: Polygon }; // closed outline, solid from both sides

/** What the engine makes of a shape: nothing, when it has no area. */
export function partsOf(shape: Shape): planck.Shape[] {
  if ('circle' in shape) {
    const { circle: radius, at = { x: 0, y: 0 } } = shape;
    return radius > 0 ? [new planck.CircleShape(toMetres(at), radius / PIXELS_PER_METRE)] : [];
  }
  if ('loop' in shape) return [new planck.ChainShape(toPoints(shape.loop).map(toMetres), true)];

  return convexPieces('box' in shape ? rectangle(...shape.box) : shape.polygon)
    .flatMap(fans)
    .filter((piece) => thickness(piece) > THINNEST)
    .map((piece) => new planck.PolygonShape(toPoints(piece).map(toMetres)));
}

function rectangle(width: number, height: number): Polygon {
  const [x, y] = [width / 2, height / 2];
  return [-x, -y, x, -y, x, y, -x, y];
}

/** A convex polygon of many corners as several about its first one. */
function fans(piece: number[]): number[][] {
  const end = 2 * MOST_CORNERS;
  if (piece.length <= end) return [piece];
  return [piece.slice(0, end), ...fans([...piece.slice(0, 2), ...piece.slice(end - 2)])];
}
