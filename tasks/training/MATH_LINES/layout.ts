import type { Point } from '#task-framework/core/screen-points';
import type { LayoutId } from './track';

/** Edges in pixels of the game's world, as all measures here. */
export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

interface Placed extends Point {
  angle: number;
}

interface Layout {
  /** The middle of the cannon's base. */
  cannon: Point & { scale?: number };
  /** Where the loaded token waits. */
  bullet: Point;
  /** Of the belt and the ground below it. */
  middle: Point;
  hole: Placed;
  gate: Placed & { isMirrored?: boolean };
  obstacle: Point & { frame: string; isLarge?: boolean };
  /** So near to the lower edge a token counts as thrown away. */
  bottomMargin?: number;
}

const SMALL_WALKWAY = { frame: 'pasarela-madera_tipo_1.png' };

export const LAYOUTS: Readonly<Record<LayoutId, Layout>> = {
  1: {
    cannon: { x: 960, y: 580 },
    bullet: { x: 910, y: 580 },
    middle: { x: 960, y: 570 },
    hole: { x: 1220, y: 520, angle: 0 },
    gate: { x: 1550, y: 170, angle: 0 },
    obstacle: { x: 380, y: 540, ...SMALL_WALKWAY },
  },
  2: {
    cannon: { x: 960, y: 660 },
    bullet: { x: 910, y: 660 },
    middle: { x: 960, y: 580 },
    hole: { x: 1130, y: 520, angle: 90 },
    gate: { x: 470, y: 170, angle: 0, isMirrored: true },
    obstacle: { x: 510, y: 630, frame: 'pasarela-madera_tipo_2.png' },
  },
  3: {
    cannon: { x: 960, y: 580 },
    bullet: { x: 910, y: 580 },
    middle: { x: 960, y: 580 },
    hole: { x: 1060, y: 150, angle: -90 },
    gate: { x: 810, y: 180, angle: 0 },
    obstacle: { x: 1590, y: 580, ...SMALL_WALKWAY },
  },
  5: {
    cannon: { x: 700, y: 580 },
    bullet: { x: 650, y: 580 },
    middle: { x: 960, y: 580 },
    hole: { x: 1720, y: 365, angle: 90 },
    gate: { x: 1700, y: 175, angle: 0 },
    obstacle: { x: 300, y: 270, frame: 'pasarela-madera_tipo_3.png', isLarge: true },
  },
  7: {
    cannon: { x: 960, y: 980, scale: 0.7 },
    bullet: { x: 920, y: 980 },
    middle: { x: 960, y: 480 },
    hole: { x: 1550, y: 770, angle: 180 },
    gate: { x: 375, y: 870, angle: 90 },
    obstacle: { x: 1560, y: 390, ...SMALL_WALKWAY },
    bottomMargin: 50,
  },
};

/** The shed, whose picture stands to the right of the gate's middle: what is inside can't be hit. */
export function gateBox({ x, y, angle, isMirrored }: Layout['gate']): Box {
  if (angle === 90) return { left: x - 160, top: y, right: x + 160, bottom: y + 120 };
  const left = isMirrored ? x - 120 : x;
  return { left, top: y - 160, right: left + 120, bottom: y + 160 };
}

/** The walkway: what lies below can't be hit. */
export function obstacleBox({ x, y, isLarge }: Layout['obstacle']): Box {
  const [width, height] = isLarge ? [320, 240] : [240, 160];
  return {
    left: x - width / 2,
    top: y - height / 2,
    right: x + width / 2,
    bottom: y + height / 2,
  };
}

export const overlap = (a: Box, b: Box) =>
  a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;
