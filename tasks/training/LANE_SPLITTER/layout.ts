import {
  type Parts,
  type Size,
  type View,
  isUpright,
  placeParts,
} from '#task-framework/game/phaser/fit';
import { LANE_EDGES } from './lanes';
import { LANES, ROAD_LENGTH } from './rules';

/** On a page held upright the road leads up, and the arrows lie below it. */
export const UPRIGHT: Parts = {
  board: { width: 940, height: 1500 },
  panel: { width: 940, height: 220 },
  boardGrows: true,
};
const ROAD_MIDDLE = (LANE_EDGES[0] + LANE_EDGES[LANES]) / 2;
/** Page pixels that the counters take there. */
const COUNTERS = 50;

/** How the road lies in the world. */
export interface Layout {
  /** The place of its upper left corner, before it is turned. */
  x: number;
  y: number;
  angle: number;
  /** How much longer it is than the rules have it. */
  length: number;
  /** Gives pictures their own shape back along the road. */
  ratio: number;
  /** A road that leads up ends here. */
  end?: number;
}

export function layOut(world: Size, { ratio, insets, pixels }: View): Layout {
  if (!isUpright(world)) return { x: 0, y: 0, angle: 0, length: 1, ratio };

  const end = insets.top + COUNTERS * pixels.y;
  const y = placeParts(world, UPRIGHT).panel.y - insets.bottom;
  const length = (y - end) / ROAD_LENGTH;
  return { x: world.width / 2 - ROAD_MIDDLE, y, angle: -90, length, ratio: 1 / length, end };
}
