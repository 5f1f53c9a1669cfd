import type { Insets, Size } from '#task-framework/game/phaser/fit';
import { DESIGN } from './town';

/** How a town is shown. */
export interface TownView {
  /** By a quarter, on a page held upright: so its lights stay large enough for a finger. */
  isTurned: boolean;
  /** Of what stays upright in the page. */
  angle: number;
  /** How much longer the town is there than it is laid out. */
  length: number;
  /** Gives pictures their own shape back where the page stretches the town. */
  ratio: number;
  /** The same for the tiles of roads and rails, in three steps. */
  roadStep: number;
  /** At the sides of the town: what is cut off there or kept free by the host. */
  insets: Insets;
}

const roadStepFor = (ratio: number) => (ratio < 0.625 ? 0.5 : ratio < 0.875 ? 0.75 : 1);

/** The canvas that fills a page held upright. */
export function turnedWorld(page: Size): Size {
  const width = DESIGN.height;
  return { width, height: Math.round((width * page.height) / page.width) };
}

export const viewLying = (ratio: number, insets: Insets): TownView => ({
  isTurned: false,
  angle: 0,
  length: 1,
  ratio,
  roadStep: roadStepFor(ratio),
  insets,
});

/** The left end of the town is at the bottom. `townHeight` may be more than such a page shows. */
export function viewTurned(world: Size, insets: Insets, townHeight: number): TownView {
  const length = world.height / DESIGN.width;
  const ratio = Math.min(1, 1 / length);
  return {
    isTurned: true,
    angle: 90,
    length,
    ratio,
    roadStep: roadStepFor(ratio),
    insets: {
      left: insets.bottom / length,
      top: insets.left,
      right: insets.top / length,
      bottom: insets.right + townHeight - DESIGN.height,
    },
  };
}
