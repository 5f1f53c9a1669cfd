import type { Point } from '#task-framework/core/screen-points';
import {
  type Insets,
  type Parts,
  type Size,
  isUpright,
  placeParts,
} from '#task-framework/game/phaser/fit';
import type { Field } from './round';

/** Pixels of the frames' pictures. */
const FRAMES = {
  frame: { width: 1600, height: 1040 },
  highFrame: { width: 1600, height: 2000 },
};
const BOUNDS_PADDING = { x: 8, y: 7 };
/** The shelf of the balls stands beside the field, and so far below its lower edge in its own pixels. */
const HUD_GAP = 12;
const HUD_DROP = { desktop: -80, mobile: 12 };
const GRIP_GAP = 7;
const GRIP_HEIGHT = 50;
/** Of the canvas on which balls have their plain speed. */
const BASE_WIDTH = 0.9 * 1024;

const DESKTOP_WIDTH = 850;
const DESKTOP_MARGIN = 12;
const DESKTOP_PADDLE = 0.65;
const MOBILE_PADDLE = 0.55;

/** By the container's width against its height: how much of the canvas stays free beside the frame. */
const MOBILE_FRAMES = [
  { above: 1.9, free: 1 / 2.6, offset: 82 },
  { above: 1.62, free: 1 / 3, offset: 52 },
  { above: -Infinity, free: 1 / 4.6, offset: 20 },
];

/** On a page held upright the balls lie above a higher frame, and what a finger needs lies below it. */
const UPRIGHT: Parts = {
  board: { width: 700, height: 940 },
  panel: { width: 700, height: 200 },
};
const HIGH = { scale: 0.4275, shelf: 76, shelfScale: 0.52, grip: 1.2, button: 140 };
/** Balls have a longer way there. */
const HIGH_PACE = 2.3;

export interface Layout {
  frame: Point & { scale: number; picture: keyof typeof FRAMES };
  /** Its corner is that of the frame's inside. */
  field: Field & Point;
  /** The lower left corner of the balls' shelf, seen from the field. */
  hud: Point & { scale: number; isLying: boolean };
  /** The grip for the finger; `y` is its upper edge. */
  grip: { y: number; scale: number };
  /** The middle of the buttons. */
  button: Point;
}

interface Surroundings {
  /** Of the canvas. */
  world: Size;
  insets: Insets;
  /** Width of the task's container, for each unit of its height. */
  ratio: number;
  isMobile: boolean;
}

/** What the insets leave of a page or of a world. */
const freeOf = ({ width, height }: Size, { top, bottom }: Insets): Size => ({
  width,
  height: height - top - bottom,
});

/** The world that fills a page held upright. */
export function worldFor(page: Size, insets: Insets): Size | undefined {
  const free = freeOf(page, insets);
  if (!isUpright(free)) return undefined;
  const { width } = placeParts(free, UPRIGHT).world;
  return { width, height: Math.round((page.height * width) / page.width) };
}

/** Where the field lies on the canvas. */
export function layOut(surroundings: Surroundings): Layout {
  const { world, insets, isMobile } = surroundings;
  if (isUpright(freeOf(world, insets))) return layOutHigh(world, insets, isMobile);

  const { width, height } = world;
  const frame = isMobile ? mobileFrame(surroundings) : desktopFrame(surroundings);
  const field = fieldIn(frame, isMobile);
  const drop = frame.scale * (isMobile ? HUD_DROP.mobile : HUD_DROP.desktop);
  return {
    frame,
    field,
    hud: {
      x: field.width + HUD_GAP,
      y: field.height + drop,
      scale: frame.scale,
      isLying: false,
    },
    grip: { y: field.y + field.height + GRIP_GAP, scale: 1 },
    button: { x: (width - frame.scale * FRAMES.frame.width) / 4, y: height / 2 },
  };
}

function mobileFrame({ world, insets, ratio }: Surroundings): Layout['frame'] {
  const { width, height } = world;
  const { free: beside, offset } = MOBILE_FRAMES.find(({ above }) => ratio > above)!;
  const below = GRIP_GAP + GRIP_HEIGHT;
  const { height: free } = freeOf(world, insets);
  const scale = Math.min(
    (width * (1 - beside)) / FRAMES.frame.width,
    (free - below) / FRAMES.frame.height,
  );
  const lowest = height - insets.bottom - below - scale * FRAMES.frame.height;
  const y = Math.max(insets.top, Math.min(height / 10 + offset, lowest));
  return { x: (width - scale * FRAMES.frame.width) / 2, y, scale, picture: 'frame' };
}

function desktopFrame({ world, insets }: Surroundings): Layout['frame'] {
  const { height: free } = freeOf(world, insets);
  const scale = Math.min(
    DESKTOP_WIDTH / FRAMES.frame.width,
    (free - DESKTOP_MARGIN) / FRAMES.frame.height,
  );
  return {
    x: (world.width - scale * FRAMES.frame.width) / 2,
    y: insets.top + (free - scale * FRAMES.frame.height) / 2,
    scale,
    picture: 'frame',
  };
}

function layOutHigh(world: Size, insets: Insets, isMobile: boolean): Layout {
  const { board, panel } = placeParts(freeOf(world, insets), UPRIGHT);
  const { scale, shelf, shelfScale, grip, button } = HIGH;
  const frame = {
    x: (world.width - scale * FRAMES.highFrame.width) / 2,
    y: insets.top + board.y + shelf,
    scale,
    picture: 'highFrame',
  } as const;
  const field = fieldIn(frame, isMobile);
  return {
    frame,
    field: { ...field, pace: HIGH_PACE * field.pace },
    hud: { x: 0, y: -2 * BOUNDS_PADDING.y, scale: shelfScale, isLying: true },
    grip: { y: insets.top + panel.y, scale: grip },
    button: { x: world.width / 2, y: insets.top + panel.y + button },
  };
}

function fieldIn({ x, y, scale, picture }: Layout['frame'], isMobile: boolean): Layout['field'] {
  const { width, height } = FRAMES[picture];
  return {
    x: x + BOUNDS_PADDING.x,
    y: y + BOUNDS_PADDING.y,
    width: scale * width - 2 * BOUNDS_PADDING.x - 3,
    height: scale * height - 2 * BOUNDS_PADDING.y - 2,
    pace: scale / (BASE_WIDTH / width),
    factor: isMobile ? MOBILE_PADDLE : DESKTOP_PADDLE,
  };
}
