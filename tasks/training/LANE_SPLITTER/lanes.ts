import { LANES, ROAD_LENGTH } from './rules';

const ROAD_HEIGHT = 1080;
const FIRST_TOP = 0.17 * ROAD_HEIGHT;
export const LANE_HEIGHT = 0.1 * ROAD_HEIGHT;

/** The upper edge of a lane; that of the lane after the last one is the road's lower edge. */
export const topOf = (lane: number) => FIRST_TOP + lane * LANE_HEIGHT;

/** The middle of a lane, or of a place between two. */
export const middleOf = (lane: number) => topOf(lane + 0.5);

export type Group = Phaser.GameObjects.Container;

/** The road under the traffic. */
export interface Road {
  /** Parts the oncoming lanes at the top from the others. */
  showOpposite(count: number): void;
  /** The road passes by. */
  scroll(way: number): void;
  /** Gives pictures their own shape back on a stretched canvas. */
  updateScale(ratio: number): void;
  updateTexts(hits: number, passed: string): void;
}

/** Straight lines across the whole road. */
export function drawLines(
  graphics: Phaser.GameObjects.Graphics,
  ys: readonly number[],
  width: number,
  alpha: number,
): void {
  graphics.lineStyle(width, 0xffffff, alpha);
  for (const y of ys) graphics.lineBetween(0, y, ROAD_LENGTH, y);
}

/** The edges of the road and of its lanes, from above. */
export const LANE_EDGES = Array.from({ length: LANES + 1 }, (_, lane) => topOf(lane));
