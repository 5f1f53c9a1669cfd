import type { Point } from '#task-framework/core/screen-points';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';
import { WORLD } from './trunks';

/** A page held upright shows the board mirrored about its diagonal: the beach lies above, the sea below. */
export const UPRIGHT: Size = { width: WORLD.height, height: WORLD.width };

/** Where a point of the board lies in the world that the page shows, and the other way round. */
export const turned = (world: Size, { x, y }: Point): Point =>
  isUpright(world) ? { x: y, y: x } : { x, y };
