import type { Point } from '../../core/screen-points';

// Outside: design pixels, y down, degrees clockwise. Inside: metres and radians on the same axes.
export const PIXELS_PER_METRE = 50;
export const DEGREE = Math.PI / 180;

export function toMetres({ x, y }: Point): Point {
  return { x: x / PIXELS_PER_METRE, y: y / PIXELS_PER_METRE };
}

export function toPixels({ x, y }: Point): Point {
  return { x: x * PIXELS_PER_METRE, y: y * PIXELS_PER_METRE };
}
