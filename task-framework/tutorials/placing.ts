import type { Point } from '../core/screen-points';

/** The edge of a tooltip that carries its arrow: "left" stands to the right of the target, "top" below it. */
export type Side = 'left' | 'top' | 'right' | 'bottom';
/** A side, or the axis on which the tooltip turns towards the middle of the game. */
export type Sense = Side | 'horizontal' | 'vertical';
/** A function is asked anew whenever the tooltip is placed, such as when the page has been turned. */
export type SenseChoice = Sense | (() => Sense);

/** Pixels of the task's container, like all measures here. */
export interface Box extends Point {
  width: number;
  height: number;
}

export interface Size {
  width: number;
  height: number;
}

/** A tooltip's target as it lies in the container. */
export interface MeasuredTarget {
  box: Box;
  /** What shows the target: the canvas, or the container itself. */
  frame: Box;
  /** The distance that a tooltip keeps from the target. */
  gap: Point;
}

/** Pixels between a tooltip and its target. */
export const GAP = 8;

const SIDES: readonly Side[] = ['left', 'top', 'right', 'bottom'];
const OPPOSITE: Record<Side, Side> = { left: 'right', right: 'left', top: 'bottom', bottom: 'top' };

/** One entry for each radian, from straight above the middle of the game counter-clockwise. */
const SECTORS: readonly Side[] = ['left', 'left', 'bottom', 'bottom', 'right', 'right', 'top'];

export const isSide = (name: unknown): name is Side => SIDES.includes(name as Side);

const centre = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 });

/** The side that a tooltip takes when there is room for it. */
export function preferredSide({ box, frame }: MeasuredTarget, choice?: SenseChoice | null): Side {
  const sense = typeof choice === 'function' ? choice() : choice;
  const target = centre(box);
  const middle = centre(frame);
  if (isSide(sense)) return sense;
  if (sense === 'horizontal') return target.x <= middle.x ? 'left' : 'right';
  if (sense === 'vertical') return target.y <= middle.y ? 'top' : 'bottom';
  const angle = Math.atan2(target.x - middle.x, target.y - middle.y) + Math.PI;
  return SECTORS[Math.floor(angle)];
}

/** Where the tip of a tooltip's arrow goes. */
export function pointBeside({ box, gap }: MeasuredTarget, side: Side): Point {
  const { x, y } = centre(box);
  const across = box.width / 2 + gap.x;
  const down = box.height / 2 + gap.y;
  const points: Record<Side, Point> = {
    left: { x: x + across, y },
    right: { x: x - across, y },
    top: { x, y: y + down },
    bottom: { x, y: y - down },
  };
  const point = points[side];
  return { x: Math.floor(point.x), y: Math.floor(point.y) };
}

/** Pixels between the tip of a tooltip's arrow and the edge of the area, on each side of the target. */
function roomAt(target: MeasuredTarget, area: Box): Record<Side, number> {
  return {
    left: area.x + area.width - pointBeside(target, 'left').x,
    right: pointBeside(target, 'right').x - area.x,
    top: area.y + area.height - pointBeside(target, 'top').y,
    bottom: pointBeside(target, 'bottom').y - area.y,
  };
}

/** Narrower than this, a tooltip would rather cover a part of its target. */
const NARROWEST = 200;

/**
 * The preferred side if the tooltip has room there, else the next best. Without any room it takes the side with the
 * most, and `width` says how narrow it must be to fit there.
 */
export function sideWithRoom(
  preferred: Side,
  target: MeasuredTarget,
  { width, height }: Size,
  area: Box,
): { side: Side; width: number } {
  const room = roomAt(target, area);
  const share = (side: Side) => room[side] / (side === 'left' || side === 'right' ? width : height);
  const byShare = (a: Side, b: Side) => share(b) - share(a);

  const opposite = OPPOSITE[preferred];
  const others = SIDES.filter((side) => side !== preferred && side !== opposite);
  const inOrder = [preferred, opposite, ...others.sort(byShare)];
  const roomy = inOrder.find((side) => share(side) >= 1);
  if (roomy) return { side: roomy, width };

  const widest = room.left >= room.right ? 'left' : 'right';
  if (room[widest] >= NARROWEST) return { side: widest, width: Math.min(width, room[widest]) };
  return { side: inOrder.sort(byShare)[0], width };
}

/** Which point of a box lies on its position. A side fixes it on its own axis. */
export function anchorOf(side: Side | undefined, { x, y }: Point = { x: 0.5, y: 0.5 }): Point {
  if (side === 'left' || side === 'right') return { x: side === 'right' ? 1 : 0, y };
  if (side === 'top' || side === 'bottom') return { x, y: side === 'bottom' ? 1 : 0 };
  return { x, y };
}

/** The nearest place at which a box lies inside the area. */
export function moveInside({ x, y, width, height }: Box, area: Box): Point {
  const fit = (start: number, length: number, from: number, space: number) =>
    Math.max(from, Math.min(start, from + space - length));
  return { x: fit(x, width, area.x, area.width), y: fit(y, height, area.y, area.height) };
}

/** How close an arrow may come to a corner: the corner's radius and half the arrow. */
const CORNER = 30;

/** Where along its side the arrow sits, so that it still points at the target of a box that was moved. */
export function arrowAlong(side: Side, tip: Point, { x, y, width, height }: Box): number {
  const isUpright = side === 'left' || side === 'right';
  const length = isUpright ? height : width;
  const wanted = isUpright ? tip.y - y : tip.x - x;
  const nearest = Math.min(CORNER, length / 2);
  return Math.max(nearest, Math.min(wanted, length - nearest));
}

/** Where a finger presses a thing without hiding what it shows. */
export const fingertipOn = ({ x, y, width, height }: Box): Point => ({
  x: x + 0.62 * width,
  y: y + 0.65 * height,
});

export function boxAround(points: readonly Point[]): Box {
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}
