/** How a canvas of the design size is placed in the task's container, whatever shape that has. */
import type { Point } from '../../core/screen-points';
import { type Insets, NO_INSETS } from '../insets';

export { type Insets, NO_INSETS };

export interface Size {
  width: number;
  height: number;
}

/**
 * - `all`: the whole canvas, centred, never larger than its design size
 * - `stretch`: exactly the container, but no higher than wide
 * - `fill`: exactly the container, whatever its shape
 * - `width`: as wide as the container; what is too high for it is cut off
 * - `cover`: over the whole container; what is too high or too wide for it is cut off
 * - `{ fill: 900 }`: the upper 900 design pixels are exactly the container, the rest is cut off
 */
export type FitMode = 'all' | 'stretch' | 'fill' | 'width' | 'cover' | { readonly fill: number };

export type Fit = FitMode | ((container: Size, insets: Insets) => FitMode);

/** Fills wide screens, also those that are only made narrower by the host; the whole canvas shows on all others. */
export const fillWhenWide: Fit = ({ width, height }, { left, right }) =>
  width > (16 / 9) * height || (width > height && left + right > 0) ? 'fill' : 'all';

/** The canvas in the container, in page pixels. */
export interface Placement extends Size {
  left: number;
  top: number;
}

/** What a game lays itself out by. */
export interface View {
  /** Design pixels per page pixel. */
  pixels: { x: number; y: number };
  /** Horizontal scale that gives a picture its own shape back on a stretched canvas; else 1. */
  ratio: number;
  /** Design pixels at the canvas's edges that are cut off or that the host keeps free. */
  insets: Insets;
}

export function placeCanvas(
  mode: FitMode,
  design: Size,
  container: Size,
  largest: Size = design,
): Placement {
  const { width, height } = displayedSize(mode, design, container, largest);
  return {
    width,
    height,
    left: Math.floor((container.width - width) / 2),
    top: typeof mode === 'object' ? 0 : Math.floor((container.height - height) / 2),
  };
}

function displayedSize(mode: FitMode, design: Size, container: Size, largest: Size): Size {
  if (typeof mode === 'object') {
    return { width: container.width, height: (container.height * design.height) / mode.fill };
  }
  const across = container.width / design.width;
  switch (mode) {
    case 'fill':
      return { width: container.width, height: container.height };
    case 'stretch':
      return { width: container.width, height: Math.min(container.height, container.width) };
    case 'width':
      return { width: container.width, height: design.height * across };
    case 'cover': {
      const scale = Math.max(across, container.height / design.height);
      return { width: design.width * scale, height: design.height * scale };
    }
    case 'all': {
      const scale = Math.min(
        across,
        container.height / design.height,
        largest.width / design.width,
        largest.height / design.height,
      );
      return { width: design.width * scale, height: design.height * scale };
    }
  }
}

export function viewOf(
  design: Size,
  canvas: Placement,
  container: Size,
  kept: Insets = NO_INSETS,
): View {
  const x = rounded(design.width / canvas.width);
  const y = rounded(design.height / canvas.height);
  const right = canvas.left + canvas.width - container.width;
  const bottom = canvas.top + canvas.height - container.height;
  return {
    pixels: { x, y },
    ratio: rounded(x / y),
    insets: {
      top: Math.max(0, kept.top - canvas.top) * y,
      right: Math.max(0, kept.right + right) * x,
      bottom: Math.max(0, kept.bottom + bottom) * y,
      left: Math.max(0, kept.left - canvas.left) * x,
    },
  };
}

/** Free of the last digits' noise, so that equal sizes give equal numbers. */
const rounded = (value: number) => Number(value.toFixed(10));

/** The size of a world that fills the page, whatever shape that has, and shows at least so much of itself. */
export function worldFilling(page: Size, shown: Size): Size {
  const scale = Math.min(page.width / shown.width, page.height / shown.height, 1);
  return { width: Math.round(page.width / scale), height: Math.round(page.height / scale) };
}

/** A world that fills the page is upright when the page is. */
export const isUpright = ({ width, height }: Size): boolean => height > width;

/** The two parts of a game, and the least that each takes of its world. */
export interface Parts {
  board: Size;
  panel: Size;
  /** On a page held upright the panel lies above the board instead of below it. */
  panelIsAbove?: boolean;
  /** The board takes all the room that the panel leaves. */
  boardGrows?: boolean;
}

/** By its upper left corner in the world. */
export type Place = Point & Size;

/**
 * Puts the panel to the right of the board, or below it on a page held upright, and both into the middle of a world
 * that fills the page. That world may also be given as the page: the answer is the same.
 */
export function placeParts(
  page: Size,
  { board: least, panel, panelIsAbove = false, boardGrows = false }: Parts,
): { world: Size; board: Place; panel: Place } {
  const upright = isUpright(page);
  const world = worldFilling(page, {
    width: Math.ceil(upright ? Math.max(least.width, panel.width) : least.width + panel.width),
    height: Math.ceil(upright ? least.height + panel.height : Math.max(least.height, panel.height)),
  });
  const room = {
    width: world.width - (upright ? 0 : panel.width),
    height: world.height - (upright ? panel.height : 0),
  };
  const board = boardGrows ? room : least;

  const left = (room.width - board.width) / 2;
  const top = (room.height - board.height) / 2;
  // A part lies in the middle of the world, but for the side that is given.
  const place = (part: Size, { x, y }: Partial<Point>): Place => ({
    ...part,
    x: Math.round(x ?? (world.width - part.width) / 2),
    y: Math.round(y ?? (world.height - part.height) / 2),
  });
  if (!upright) {
    return {
      world,
      board: place(board, { x: left }),
      panel: place(panel, { x: left + board.width }),
    };
  }
  return {
    world,
    board: place(board, { y: panelIsAbove ? top + panel.height : top }),
    panel: place(panel, { y: panelIsAbove ? top : top + board.height }),
  };
}

/** Up to which size a canvas is shown; an outer page may say it. */
export function largestCanvasSize(designSize: Size): Size {
  const page = window as { getIosMaxWidth?(): number; getIosMaxHeight?(): number };
  return {
    width: page.getIosMaxWidth?.() ?? designSize.width,
    height: page.getIosMaxHeight?.() ?? designSize.height,
  };
}
