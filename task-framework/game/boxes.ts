/** An upright box on its way. Lengths are pixels, times are seconds. */
export interface Box {
  /** Its middle. */
  x: number;
  y: number;
  width: number;
  height: number;
  vx: number;
  vy: number;
  /** Pulls it down, in pixels per second squared. */
  gravity?: number;
  /** The part of its speed that it keeps when it turns back; none by default. */
  bounce?: number;
  /** Nothing pushes it: it moves by its own speed alone. */
  fixed?: boolean;
}

export interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const AXES = [
  { at: 'x', speed: 'vx', size: 'width', from: 'left', to: 'right' },
  { at: 'y', speed: 'vy', size: 'height', from: 'top', to: 'bottom' },
] as const;
type Axis = (typeof AXES)[number];

export function moveBox(box: Box, seconds: number): void {
  const gained = (box.gravity ?? 0) * seconds;
  box.x += box.vx * seconds;
  // Half of the gain, so that a jump is as high with any length of step.
  box.y += (box.vy + gained / 2) * seconds;
  box.vy += gained;
}

export function touches(a: Box, b: Box): boolean {
  return AXES.every((axis) => overlap(a, b, axis) > 0);
}

/** Moves two boxes apart and turns them back. Tells whether they have met. */
export function collide(a: Box, b: Box): boolean {
  if (!touches(a, b)) return false;
  if (a.fixed && b.fixed) return true;

  const [x, y] = AXES;
  const axis = overlap(a, b, x) < overlap(a, b, y) ? x : y;
  const depth = overlap(a, b, axis);
  const away = a[axis.at] < b[axis.at] ? -1 : 1;

  if (b.fixed) push(a, axis, away * depth);
  else if (a.fixed) push(b, axis, -away * depth);
  else {
    a[axis.at] += (away * depth) / 2;
    b[axis.at] -= (away * depth) / 2;
    swapSpeeds(a, b, axis, away);
  }
  return true;
}

/** Keeps a box within an area, from whose edges it turns back. */
export function keepInside(box: Box, area: Area): void {
  for (const axis of AXES) {
    const half = box[axis.size] / 2;
    const before = area[axis.from] + half - box[axis.at];
    const behind = area[axis.to] - half - box[axis.at];
    if (before > 0) push(box, axis, before);
    else if (behind < 0) push(box, axis, behind);
  }
}

function overlap(a: Box, b: Box, { at, size }: Axis): number {
  return (a[size] + b[size]) / 2 - Math.abs(a[at] - b[at]);
}

function push(box: Box, { at, speed }: Axis, distance: number): void {
  box[at] += distance;
  // One that leaves already keeps its speed: it may just have jumped.
  if (box[speed] * distance < 0) box[speed] *= -(box.bounce ?? 0);
}

function swapSpeeds(a: Box, b: Box, { speed }: Axis, away: number): void {
  const [ofA, ofB] = [a[speed], b[speed]];
  const isApproaching = (ofA - ofB) * away < 0;
  if (!isApproaching) return;
  a[speed] = ofB * (a.bounce ?? 0);
  b[speed] = ofA * (b.bounce ?? 0);
}
