import type { Insets, Size } from '#task-framework/game/phaser/fit';
import type { Field } from './round';

/** Pixels of the frame's picture. */
const FRAME = { width: 1600, height: 1040 };
const BOUNDS_PADDING = { x: 8, y: 7 };
/** The shelf of the balls stands beside the field, and so far below its lower edge in its own pixels. */
const HUD_GAP = 12;
const HUD_DROP = { desktop: -80, mobile: 12 };
const SLIDER_GAP = 7;
const SLIDER_HEIGHT = 50;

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

export interface Layout {
  frame: { x: number; y: number; scale: number };
  /** Its corner is that of the frame's inside. */
  field: Field & { x: number; y: number };
  /** The lower left corner of the balls' shelf, seen from the field. */
  hud: { x: number; y: number; scale: number };
  /** The upper edge of the grip for the finger. */
  sliderY: number;
}

interface Surroundings {
  /** Of the canvas. */
  design: Size;
  insets: Insets;
  /** Width of the task's container, for each unit of its height. */
  ratio: number;
  isMobile: boolean;
}

/** Where the field lies on the canvas. */
export function layOut({ design, insets, ratio, isMobile }: Surroundings): Layout {
  const { width, height } = design;
  const free = height - insets.top - insets.bottom;
  let scale: number;
  let y: number;
  if (isMobile) {
    const { free: beside, offset } = MOBILE_FRAMES.find(({ above }) => ratio > above)!;
    const below = SLIDER_GAP + SLIDER_HEIGHT;
    scale = Math.min((width * (1 - beside)) / FRAME.width, (free - below) / FRAME.height);
    const lowest = height - insets.bottom - below - scale * FRAME.height;
    y = Math.max(insets.top, Math.min(height / 10 + offset, lowest));
  } else {
    scale = Math.min(DESKTOP_WIDTH / FRAME.width, (free - DESKTOP_MARGIN) / FRAME.height);
    y = insets.top + (free - scale * FRAME.height) / 2;
  }
  const x = (width - scale * FRAME.width) / 2;

  const field = {
    x: x + BOUNDS_PADDING.x,
    y: y + BOUNDS_PADDING.y,
    width: scale * FRAME.width - 2 * BOUNDS_PADDING.x - 3,
    height: scale * FRAME.height - 2 * BOUNDS_PADDING.y - 2,
    pace: scale / ((0.9 * width) / FRAME.width),
    factor: isMobile ? MOBILE_PADDLE : DESKTOP_PADDLE,
  };
  const drop = scale * (isMobile ? HUD_DROP.mobile : HUD_DROP.desktop);
  return {
    frame: { x, y, scale },
    field,
    hud: { x: field.width + HUD_GAP, y: field.height + drop, scale },
    sliderY: field.y + field.height + SLIDER_GAP,
  };
}
