import type { Point } from '#task-framework/core/screen-points';
import {
  type Insets,
  type Parts,
  type Size,
  isUpright,
  placeParts,
} from '#task-framework/game/phaser/fit';
import { SERVICES } from './rules';
import type { Skin } from './skins';

/** The picture of the road on a page that lies. */
export const ROAD = { width: 1920, y: 54, height: 812 };

/** A page held upright shows the bays and the road just before them, and the services in two rows. */
export const UPRIGHT: Parts = {
  board: { width: 900, height: ROAD.height },
  panel: { width: 900, height: 500 },
  boardGrows: true,
};

/** Middles of the services, from the left and from row to row. */
const LYING_ROW = { x: 384, step: 230.4 };
const UPRIGHT_ROWS = { columns: 3, step: 280, height: 230 };

export interface Layout {
  /** So far everything on the road is moved. */
  shift: Point;
  /** Where the road begins and ends, in its own places. */
  startX: number;
  endX: number;
  services: readonly Point[];
  /** How far a service can be carried. */
  reach: Record<'left' | 'right' | 'top' | 'bottom', number>;
}

/** All that stands at the right edge keeps clear of what the host shows there. */
export function layOut(world: Size, { right }: Insets, { rowY }: Skin): Layout {
  const places = Array.from({ length: SERVICES }, (_, i) => i);
  const endX = ROAD.width + right;
  if (!isUpright(world)) {
    const { x, step } = LYING_ROW;
    return {
      shift: { x: -right, y: 0 },
      startX: 0,
      endX,
      services: places.map((i) => ({ x: x + step * i - right / 2, y: rowY })),
      reach: { left: 54, right: 1944, top: rowY - 980, bottom: rowY + 80 },
    };
  }
  const { panel } = placeParts(world, UPRIGHT);
  const { columns, step, height } = UPRIGHT_ROWS;
  const startX = ROAD.width - world.width;
  return {
    shift: { x: -startX - right, y: panel.y - ROAD.y - ROAD.height },
    startX,
    endX,
    services: places.map((i) => ({
      x: world.width / 2 + step * ((i % columns) - 1),
      y: panel.y + panel.height / 2 + height * (Math.floor(i / columns) - 0.5),
    })),
    reach: { left: 0, right: world.width, top: 0, bottom: world.height },
  };
}
