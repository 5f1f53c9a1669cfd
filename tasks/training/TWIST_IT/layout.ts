import { type Size, worldFilling } from '#task-framework/game/phaser/fit';

/** The bed and its panel side by side, and the panel below the bed. */
const LYING: Size = { width: 1920, height: 1080 };
const UPRIGHT: Size = { width: 1455, height: 2110 };
/** How far the panel moves to lie below the bed. */
const BELOW = { x: -958, y: 1044 };

export interface Layout {
  world: Size;
  /** The corner of the world, with bed and panel in its middle. */
  corner: { x: number; y: number };
  panel: { x: number; y: number };
}

/** Fills a container of any shape. Tiles are as large as they can be, so that fingers hit them. */
export function layoutFor(page: Size): Layout {
  const isUpright = page.height > page.width;
  const shown = isUpright ? UPRIGHT : LYING;
  const world = worldFilling(page, shown);
  return {
    world,
    corner: {
      x: Math.round((shown.width - world.width) / 2),
      y: Math.round((shown.height - world.height) / 2),
    },
    panel: isUpright ? BELOW : { x: 0, y: 0 },
  };
}
