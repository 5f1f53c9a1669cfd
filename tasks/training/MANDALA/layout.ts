import type { Insets, Size } from '#task-framework/game/phaser/fit';

/** Where a board lies in the playing area, in pixels. Its height follows from its drawing. */
export interface Place {
  left: number;
  top: number;
  width: number;
}

export interface LayoutOptions {
  /** Width by height of the drawing. */
  aspect: number;
  /** The margin, in percent of the length that the board is fitted into. */
  offset: number;
  scale?: number;
  /** How far the colour bar reaches into the longer side. */
  bar?: number;
  /** Leaves room for a line below. */
  hasCaption?: boolean;
  /** What the host keeps free. */
  padding?: Insets;
}

export function placeBoard(area: Size, options: LayoutOptions): Place {
  const { aspect, offset, scale = 1, bar = 0, hasCaption, padding } = options;
  const { width: across, height: down } = area;
  const fitted = Math.min(across, down) * (1 - (2 * offset) / 100);
  // The board stays in the middle.
  const size = Math.min(fitted, Math.max(across, down) - 2 * bar) * scale;
  let width = size * aspect;
  let top = (area.height - size) / 2;
  if (hasCaption) {
    top += width / 8;
    width *= 0.75;
  }
  if (padding) top += padding.top / 2 - padding.right / 4;
  return { left: (area.width - width) / 2, top, width };
}

/** One of several small boards side by side. */
export function placeInRow(area: Size, offset: number, index: number, count: number): Place {
  const slot = (area.width / count) * (1 - offset / 100);
  const gap = 0.05 * slot;
  const width = slot - 5;
  const left = ((offset / 2) * area.width) / 100 + index * (width + gap) - gap / 2;
  return { left, top: (area.height - width) / 2, width };
}
