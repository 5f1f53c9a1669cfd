import type { Size } from './fit';

/** Room around and in a canvas that is shown whole in a window. */
export interface FreeSpace {
  /** How much wider in proportion the canvas is than the window; below 0 when it is narrower. */
  aspectRatio: number;
  /** Page pixels beside, or above and below the canvas: one of the two is 0. */
  horizontalFreeSpace: number;
  verticalFreeSpace: number;
  /** Margins for the layout, in game pixels. */
  marginTop: number;
  marginLeft: number;
  marginBottom: number;
  marginRight: number;
}

export function freeSpaceIn(window: Size, largest: Size, game: Size): FreeSpace {
  const canvasRatio = largest.width / largest.height;
  const aspectRatio = canvasRatio - window.width / window.height;
  const isNarrower = aspectRatio < 0;
  return {
    aspectRatio,
    horizontalFreeSpace: isNarrower ? window.width - canvasRatio * window.height : 0,
    verticalFreeSpace: isNarrower ? 0 : window.height - window.width / canvasRatio,
    marginTop: 0.08 * game.height,
    marginLeft: -0.2 * game.width,
    marginBottom: 0.04 * game.height,
    marginRight: 0.02 * game.width,
  };
}
