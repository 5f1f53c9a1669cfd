import type { Point } from '../core/screen-points';

/** What holds the knob of a joystick: the edges of its pad's box, or the circle within them. */
export type PadShape = 'box' | 'circle';

/** Where the knob stands, seen from the centre of its pad. */
export interface KnobPlace {
  /** 1 at the right and at the lower edge, -1 at the left and at the upper one. */
  share: Point;
  /** In the units of the box. */
  way: Point;
}

/** Where a finger takes the knob. Outside the pad the knob stays at the edge. */
export function knobAt(
  box: Pick<DOMRect, 'x' | 'y' | 'width' | 'height'>,
  finger: Point,
  shape: PadShape = 'box',
): KnobPlace {
  const radius = { x: box.width / 2, y: box.height / 2 };
  const wanted = {
    x: (finger.x - box.x) / radius.x - 1,
    y: (finger.y - box.y) / radius.y - 1,
  };
  const excess = Math.max(1, Math.hypot(wanted.x, wanted.y));
  const share =
    shape === 'circle'
      ? { x: wanted.x / excess, y: wanted.y / excess }
      : { x: withinEdges(wanted.x), y: withinEdges(wanted.y) };
  return { share, way: { x: share.x * radius.x, y: share.y * radius.y } };
}

const withinEdges = (share: number) => Math.min(Math.max(share, -1), 1);
