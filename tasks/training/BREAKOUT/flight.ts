import { randomFraction } from '#task-framework/core/random';
import { type Point, clamp, setSpeed } from './collisions';
import { type Ball, type Round, ballSpeed } from './round';

const BALL_BASE_SIZE = 0.025;
const BALL_SIZE_INCREMENT = 0.075;
const BALL_MIN_SIZE = 0.2;
const BALL_MAX_SIZE = 1;
/** Of a ball of size 1. */
const BALL_RADIUS = 40;
const BALL_MIN_IMPULSE = 80;
const BALL_MAX_IMPULSE = 150;
/** Between a resting ball and the paddle. */
const STICKY_DIFF = 4;

/** Speeds that pills may reach; a level may go beyond. */
const BALL_MIN_SPEED = 1;
const BALL_MAX_SPEED = 10;

const clampSize = (size: number) => clamp(size, BALL_MIN_SIZE, BALL_MAX_SIZE);

export function createBall({ options, ballColor: color }: Round, { x, y }: Point): Ball {
  const size = clampSize(BALL_BASE_SIZE + options.ballSize * BALL_SIZE_INCREMENT);
  const radius = BALL_RADIUS * size;
  const rest = { vx: 0, vy: 0, isStick: false, isBurning: false };
  return { x, y, radius, size, nextSize: size, color, ...rest };
}

export function positionToPaddle({ paddle }: Round, ball: Ball): void {
  ball.x = paddle.x;
  ball.y = paddle.y - paddle.height / 2 - ball.radius - STICKY_DIFF;
}

/** Upwards, and aside by as much as `aside` says: 1 is half a right angle to the right. */
export function sendOff(round: Round, ball: Ball, aside: number): void {
  Object.assign(ball, { vx: aside, vy: -1 });
  setSpeed(ball, ballSpeed(round));
}

/** A ball on its way up turns to the other side. All then rise more steeply than before. */
export function pushUp(round: Round, ball: Ball): void {
  if (ball.vy < 0) ball.vx *= -1;
  const push = BALL_MIN_IMPULSE + (BALL_MAX_IMPULSE - BALL_MIN_IMPULSE) * randomFraction();
  ball.vy = -(Math.abs(ball.vy) + push);
  setSpeed(ball, ballSpeed(round));
}

/** A part of the way to its next size. */
export function growBall(ball: Ball, part: number): void {
  ball.size += (ball.nextSize - ball.size) * part;
  ball.radius = BALL_RADIUS * ball.size;
}

/** The balls in play; those that come later have the size of the level. */
export function incrementBallsSize({ balls }: Round, steps: number): void {
  for (const ball of balls) ball.nextSize = clampSize(ball.nextSize + steps * BALL_SIZE_INCREMENT);
}

/** In a level above the highest speed of the pills, "faster" slows the balls down. */
export function incrementBallsSpeed(round: Round, delta: number): void {
  round.currentBallSpeed = clamp(round.currentBallSpeed + delta, BALL_MIN_SPEED, BALL_MAX_SPEED);
  for (const ball of round.balls) setSpeed(ball, ballSpeed(round));
}
