export interface Point {
  x: number;
  y: number;
}

/** `x` and `y` are those of the middle. */
export interface Box extends Point {
  width: number;
  height: number;
}

/** A moving circle. Speeds are in units a second. */
export interface Mover extends Point {
  vx: number;
  vy: number;
  radius: number;
}

export const clamp = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(most, value));

export const overlap = (a: Box, b: Box) =>
  2 * Math.abs(a.x - b.x) < a.width + b.width && 2 * Math.abs(a.y - b.y) < a.height + b.height;

/** The distance between a circle's middle and a box, or Infinity when the circle doesn't reach it. */
export function distanceInReach({ x, y, radius }: Mover, box: Box): number {
  const across = Math.max(0, Math.abs(x - box.x) - box.width / 2);
  const down = Math.max(0, Math.abs(y - box.y) - box.height / 2);
  if (across >= radius || down >= radius) return Infinity;
  const distance = Math.hypot(across, down);
  return distance < radius ? distance : Infinity;
}

/** Puts a circle that has run into a box back to its edge, and turns it away from there. */
export function bounceOff(ball: Mover, box: Box): void {
  const { radius } = ball;
  const sideX = ball.x < box.x ? -1 : 1;
  const sideY = ball.y < box.y ? -1 : 1;
  const depthX = box.width / 2 + radius - sideX * (ball.x - box.x);
  const depthY = box.height / 2 + radius - sideY * (ball.y - box.y);
  const comesAcross = ball.vx * sideX < 0;
  const comesDown = ball.vy * sideY < 0;

  // At a corner it has met the face towards which it moves.
  const isSideFace = comesAcross === comesDown ? depthX < depthY : comesAcross;
  if (isSideFace) {
    ball.x += sideX * depthX;
    ball.vx = sideX * Math.abs(ball.vx);
  } else {
    ball.y += sideY * depthY;
    ball.vy = sideY * Math.abs(ball.vy);
  }
}

/** Two balls turn away from each other where they touch. Answers whether they have met. */
export function bounceApart(a: Mover, b: Mover): boolean {
  const [x, y] = [b.x - a.x, b.y - a.y];
  const distance = Math.hypot(x, y);
  if (distance === 0 || distance >= a.radius + b.radius) return false;
  const [nx, ny] = [x / distance, y / distance];
  const speedOfA = a.vx * nx + a.vy * ny;
  const speedOfB = b.vx * nx + b.vy * ny;
  if (speedOfA <= speedOfB) return false;

  // Each keeps its speed, so that none is left standing.
  if (speedOfA > 0) turn(a, nx, ny, speedOfA);
  if (speedOfB < 0) turn(b, nx, ny, speedOfB);
  return true;
}

function turn(ball: Mover, nx: number, ny: number, speed: number): void {
  ball.vx -= 2 * speed * nx;
  ball.vy -= 2 * speed * ny;
}

/** Gives a ball another speed. One that stands still has no direction, and stays. */
export function setSpeed(ball: Mover, speed: number): void {
  const length = Math.hypot(ball.vx, ball.vy);
  if (length === 0) return;
  ball.vx *= speed / length;
  ball.vy *= speed / length;
}
