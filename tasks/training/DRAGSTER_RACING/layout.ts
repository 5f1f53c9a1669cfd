import {
  type Parts,
  type Place,
  type Size,
  isUpright,
  placeParts,
} from '#task-framework/game/phaser/fit';
import type { Point } from '#task-framework/core/screen-points';

const DESIGN = { width: 1920, height: 1080 };

/** On a page held upright all instruments and controls lie on a dashboard below the road. */
export const UPRIGHT: Parts = {
  board: { width: 1000, height: 850 },
  panel: { width: 1000, height: 700 },
  boardGrows: true,
};

/** Where a part of the display has its origin. */
export interface Spot extends Point {
  scale: number;
  angle?: number;
}

/** Parts that always stay in one place. */
export type SpotName = 'lives' | 'map' | 'dial' | 'keys' | 'slider' | 'popup' | 'result';

export interface Layout extends Record<SpotName, Spot> {
  /** How much higher than wide things must be drawn to look right. */
  stretch: number;
  /** Its left end, the lower edge of what is seen of it, and where the player's vehicle has its front. */
  road: { x: number; bottom: number; front: number };
  /** They slide in from the sides of the world. */
  lights: { xs: readonly [left: number, right: number]; y: number; scale: number; width: number };
  dashboard?: Place;
}

export const layOut = (world: Size, stretch: number, isTouch: boolean): Layout =>
  isUpright(world) ? layOutUpright(world) : layOutLying(stretch, isTouch);

/** With keys and mouse, the page keeps its own bar above the game. */
function layOutLying(stretch: number, isTouch: boolean): Layout {
  const { width, height } = DESIGN;
  const popupY = 874.8;
  return {
    stretch,
    // The vehicle is to be seen as a whole above the popups.
    road: { x: 0, bottom: height, front: popupY - 315 * stretch },
    // On a flat screen they stay below the lives.
    lights: { xs: [408, 1512], y: height / 2, scale: Math.min(1, 1 / stretch), width },
    lives: { x: 298, y: isTouch ? 76 : 116, scale: 0.6 },
    map: { x: 298, y: 211, scale: isTouch ? 0.75 : 0.85 },
    dial: { x: 1690, y: (isTouch ? 45 : 100) + 210 * stretch, scale: 1 },
    keys: { x: 38, y: 1010, scale: 0.85 },
    // Below the dial, where the right thumb is.
    slider: { x: 1700, y: 950, scale: 1 },
    popup: { x: width / 2, y: popupY, scale: 0.92 },
    result: { x: width / 2, y: height / 2, scale: 1 },
  };
}

function layOutUpright(world: Size): Layout {
  const { panel } = placeParts(world, UPRIGHT);
  const { width } = world;
  const on = (x: number, y: number, scale: number, angle = 0): Spot => ({
    x: panel.x + x,
    y: panel.y + y,
    scale,
    angle,
  });
  const road = (width - DESIGN.width) / 2;
  return {
    stretch: 1,
    road: { x: road, bottom: panel.y, front: panel.y - 400 },
    lights: { xs: [road + 527, road + 1393], y: panel.y / 2, scale: 0.8, width },
    lives: on(284, 30, 0.58),
    // It leads to the right.
    map: on(473, 262, 0.9, 90),
    dial: on(775, 215, 0.92),
    keys: on(20, 680, 0.88),
    slider: on(775, 560, 1),
    popup: on(500, 540, 1),
    result: { x: width / 2, y: panel.y / 2, scale: 1 },
    dashboard: { x: 0, y: panel.y, width, height: world.height - panel.y },
  };
}
