import type { Polygon } from '#task-framework/game/polygons';

/** Sizes at which the pictures are drawn on the board. */
export const CREATURE_SCALE = 0.75;
const BIRD_SIZE = { width: 160 * CREATURE_SCALE, height: 168 * CREATURE_SCALE };
const CAT_SIZE = { width: 264 * CREATURE_SCALE, height: 284 * CREATURE_SCALE };

/** The bodies of the creatures, about the middle of their pictures. */
export const BIRD_OUTLINE = outline(0.72 * BIRD_SIZE.width, 0.72 * BIRD_SIZE.height, [
  [-0.35, -0.4],
  [0, -0.55],
  [0.353, -0.4],
  [0.35, 0.2],
  [0.25, 0.32],
  [0.08, 0.38],
  [-0.11, 0.38],
  [-0.25, 0.32],
  [-0.35, 0.2],
]);
export const CAT_OUTLINE = outline(0.7 * CAT_SIZE.width, 0.75 * CAT_SIZE.height, [
  [-0.23, -0.43],
  [0.05, -0.5],
  [0.3, -0.45],
  [0.43, -0.25],
  [0.38, 0.45],
  [-0.28, 0.45],
  [-0.35, -0.25],
]);

export function rectangle(width: number, height: number): Polygon {
  const [x, y] = [width / 2, height / 2];
  return [-x, y, x, y, x, -y, -x, -y];
}

function outline(width: number, height: number, corners: readonly [number, number][]): Polygon {
  return corners.flatMap(([x, y]) => [x * width, y * height]);
}
