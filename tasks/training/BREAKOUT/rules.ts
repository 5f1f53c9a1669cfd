/*
 * Runs a round of play as plain data and draws nothing: newRound makes the state, and step moves
 * it on by some milliseconds. The functions share one Round and change it in place. Here round.ms
 * is the clock, and times such as shotFrom, impulseFrom and resetDue are moments on it, so play
 * waits whenever step isn't called. Input comes in through checks and movePaddle, and what has
 * happened goes out through tell.
 */
import { bounceApart, bounceOff, clamp, distanceInReach, overlap, setSpeed } from './collisions';
import { createBall, growBall, positionToPaddle, pushUp, sendOff } from './flight';
import { hitBrick, tickMission } from './hits';
import { movePills, setBallFireMode } from './pills';
import {
  type Ball,
  DOUBLE_TAP_LOCK,
  type Field,
  type Round,
  type TrialOptions,
  ballSpeed,
  brickBox,
  complete,
  remove,
  tell,
} from './round';
import { BRICK_TYPES, type Brick, buildWall } from './wall';

const PADDLE_BASE_SIZE = 0.25;
const PADDLE_SIZE_INCREMENT = 0.1;
/** Pixels of the drawing, which is shown narrower; its bar is flatter than the picture. */
const PADDLE_CENTER = { width: 0.7 * 280, height: 61, bar: 37 };
/** So much of both end pieces together counts. */
export const PADDLE_ENDS = 100;

const PADDLE_IMPULSE_TIME = 15_000;
const PADDLE_BULLET_TIME_DELAY = 200;
const PADDLE_BULLET_SPEED = 600;
const BULLET = { width: 14, height: 24 };
const SHOOTER_HEIGHT = 36;
const BALL_IN_AIR_TIME = 15_000;

/** Before a ball comes, the wall is built up or the old balls fade. */
export const FADE_MS = 300;
/** Sizes have nearly reached their goal after 300 ms. */
const GROWTH_MS = 75;

/**
 * The first ball comes from the stock as well, so lives counts all balls served: with 3, the stock
 * falls to 2, 1 and 0, and losing the third ball ends the round.
 */
export function newRound(options: TrialOptions, field: Field, isTutorial = false): Round {
  const { bricks, missionBricks } = buildWall(options, isTutorial);
  const { paddleSize, ballColor = 0 } = options;
  const hasColorSwitch = bricks.some(({ type }) => type === BRICK_TYPES.KEY_COLOR_BRICK);
  return {
    field,
    options,
    news: [],
    isOver: false,
    ms: 0,
    paddle: { size: paddleSize, x: field.width / 2, ...paddleIn(field, paddleSize) },
    balls: [],
    bricks,
    pills: [],
    shots: [],
    stock: options.lives,
    ballColor,
    currentBallSpeed: options.ballSpeed,
    colorRestriction: hasColorSwitch ? ballColor : 0,
    missionBricks,
    nextBall: { due: FADE_MS, isFromStock: true },
    shooterUntil: 0,
    impulseFrom: 0,
    doubleTapFrom: 0,
    shotFrom: 0,
  };
}

/** Goes on in a field of another shape: all keeps its place in relation to the edges. */
export function changeField(round: Round, field: Field): void {
  const { balls, pills, shots, paddle } = round;
  // Both ratios need the old field, so they are taken before round.field is replaced.
  const [across, down] = [field.width / round.field.width, field.height / round.field.height];
  round.field = field;
  for (const thing of [...balls, ...pills, ...shots]) {
    thing.x *= across;
    thing.y *= down;
  }
  // The width jumps to its goal here instead of growing towards it.
  Object.assign(paddle, { x: paddle.x * across, ...paddleIn(field, paddle.size) });
  for (const ball of balls) setSpeed(ball, ballSpeed(round));
}

/** One step of play. The ending that comes first counts, and nothing happens after it. */
export function step(round: Round, ms: number): void {
  if (round.isOver) return;
  round.ms += ms;
  grow(round, ms);
  keepTimes(round, ms);
  movePills(round, ms / 1000);
  moveShots(round, ms / 1000);
  // A copy, since lost balls leave the list during the loop. Balls that join it meanwhile are
  // first moved in the next step.
  for (const ball of [...round.balls]) {
    if (round.isOver) return;
    moveBall(round, ball, ms / 1000);
  }
  collideBalls(round);
}

/** What the player's button does: it launches, shoots, or pushes the balls up. */
export function checks(round: Round): void {
  if (round.isOver) return;
  // The order decides what a press means: a resting ball goes before a shot, and a shot before the
  // impulse. The double tap lock holds back the impulse alone.
  if (round.balls.some(({ isStick }) => isStick)) releaseStickyBalls(round);
  else if (isShooting(round)) shoot(round);
  else if (round.ms >= round.doubleTapFrom) applyImpulse(round);
}

/** Who presses the launching button in a hurry doesn't push the ball by it. */
export function lockDoubleTap(round: Round): void {
  round.doubleTapFrom = round.ms + DOUBLE_TAP_LOCK;
}

export function allowImpulse(round: Round): void {
  // Both times must have come, as checks asks for the one and applyImpulse for the other.
  round.doubleTapFrom = round.impulseFrom = round.ms;
}

export const isShooting = ({ ms, shooterUntil }: Round) => ms < shooterUntil;

/** The paddle stays inside the field, and in its place until the wall stands. */
export function movePaddle({ paddle, field, ms, isOver }: Round, x: number): void {
  if (isOver || ms < FADE_MS) return;
  paddle.x = clamp(x, paddle.width / 2, field.width - paddle.width / 2);
}

const paddleIn = (field: Field, size: number) => ({
  y: field.height - PADDLE_CENTER.height,
  width: paddleWidth(field, size),
  height: PADDLE_CENTER.bar * field.factor,
});

/**
 * The middle part grows with size and field width, the ends only with the factor. Size 3 in a
 * field 1000 wide with factor 1 gives 196 * 0.55 + 100 = 207.8.
 */
const paddleWidth = ({ width, factor }: Field, size: number) =>
  PADDLE_CENTER.width * (PADDLE_BASE_SIZE + size * PADDLE_SIZE_INCREMENT) * (width / 1000) +
  PADDLE_ENDS * factor;

function grow(round: Round, ms: number): void {
  const { paddle, balls, field } = round;
  // The share of the remaining gap that this step closes: a third in 25 ms. The limit of 1 keeps a
  // long step from overshooting the goal.
  const part = Math.min(1, ms / GROWTH_MS);
  paddle.width += (paddleWidth(field, paddle.size) - paddle.width) * part;
  // Moving it to where it is clamps it again, as a paddle that grows beside an edge would reach
  // over it.
  movePaddle(round, paddle.x);
  for (const ball of balls) growBall(ball, part);
}

function keepTimes(round: Round, ms: number): void {
  const { nextBall, fireUntil, resetDue } = round;
  if (fireUntil && round.ms >= fireUntil) setBallFireMode(round, false);
  // No ball has met the paddle for 15 seconds. If the last contact was at 20,000, the balls go at
  // 35,000 and a new one comes 300 ms later, at no cost to the stock.
  if (resetDue && round.ms >= resetDue) {
    round.balls = [];
    round.resetDue = undefined;
    round.nextBall = { due: round.ms + FADE_MS, isFromStock: false };
  }
  if (nextBall && round.ms >= nextBall.due) {
    round.nextBall = undefined;
    addBallToPaddle(round, nextBall.isFromStock);
  }
  tickMission(round, ms);
}

function addBallToPaddle(round: Round, isFromStock: boolean): void {
  const ball = createBall(round, round.paddle);
  ball.isStick = true;
  positionToPaddle(round, ball);
  round.balls.push(ball);
  round.resetDue = undefined;
  // Only a ball from the stock sets the speed back to that of the trial; one that replaces
  // circling balls keeps the current speed.
  if (isFromStock) {
    round.stock--;
    round.currentBallSpeed = round.options.ballSpeed;
  }
  tell(round, { what: isFromStock ? 'served' : 'reset' });
}

function releaseStickyBalls(round: Round): void {
  for (const ball of round.balls.filter(({ isStick }) => isStick)) {
    ball.isStick = false;
    // 1 is the right end on the scale that meetPaddle uses, so a launch goes off like a hit there.
    sendOff(round, ball, 1);
  }
  tell(round, { what: 'bounced' }, { what: 'released' });
}

function applyImpulse(round: Round): void {
  // With no ball in play the press is ignored before the 15 seconds of recharging begin, so it
  // costs nothing.
  if (round.ms < round.impulseFrom || round.balls.length === 0) return;
  round.impulseFrom = round.ms + PADDLE_IMPULSE_TIME;
  for (const ball of round.balls) pushUp(round, ball);
  tell(round, { what: 'impulse' });
}

function shoot(round: Round): void {
  const { paddle, field, ms } = round;
  if (ms < round.shotFrom) return;
  round.shotFrom = ms + PADDLE_BULLET_TIME_DELAY;
  const y = paddle.y - PADDLE_CENTER.height * field.factor - SHOOTER_HEIGHT;
  round.shots.push({ x: paddle.x, y, ...BULLET });
  tell(round, { what: 'shot' });
}

function moveShots(round: Round, seconds: number): void {
  for (const shot of [...round.shots]) {
    shot.y -= PADDLE_BULLET_SPEED * seconds;
    const brick = round.bricks.find((target) => overlap(shot, brickBox(round.field, target)));
    // x and y are the centre, so a shot is gone once its upper edge passes the top. It is used up
    // by one brick, the first in the list that it overlaps.
    if (brick || shot.y < shot.height / 2) remove(round.shots, shot);
    if (brick) hitBrick(round, brick);
  }
}

function moveBall(round: Round, ball: Ball, seconds: number): void {
  if (ball.isStick) {
    positionToPaddle(round, ball);
    return;
  }
  ball.x += ball.vx * seconds;
  ball.y += ball.vy * seconds;
  // This comes before the other contacts, so a ball at the bottom can't be rescued by the paddle
  // in the same step.
  if (ball.y + ball.radius >= round.field.height) {
    loseBall(round, ball);
    return;
  }
  meetEdges(round, ball);
  meetPaddle(round, ball);
  meetBrick(round, ball);
}

function loseBall(round: Round, ball: Ball): void {
  remove(round.balls, ball);
  // A life is lost only with the last ball.
  if (round.balls.length > 0) return;
  tell(round, { what: 'lifeLost' });
  if (isShooting(round)) {
    round.shooterUntil = 0;
    lockDoubleTap(round);
  }
  if (round.stock === 0) complete(round, false);
  else addBallToPaddle(round, true);
}

function meetEdges(round: Round, ball: Ball): void {
  const { x, y, vx, vy, radius } = ball;
  ball.x = clamp(x, radius, round.field.width - radius);
  ball.y = Math.max(y, radius);
  // The sign comes from the push back into the field, not from turning vx round, so a ball already
  // on its way in keeps its direction. With radius 10 and x at 4, it is put at 10 and vx becomes
  // positive.
  if (ball.x !== x) ball.vx = Math.sign(ball.x - x) * Math.abs(vx);
  if (ball.y !== y) ball.vy = Math.abs(vy);
  if (ball.vx !== vx || ball.vy !== vy) tell(round, { what: 'edge' });
}

/** On their way up balls pass the paddle. */
function meetPaddle(round: Round, ball: Ball): void {
  const { paddle } = round;
  if (ball.vy < 0 || distanceInReach(ball, paddle) === Infinity) return;
  round.resetDue = round.ms + BALL_IN_AIR_TIME;
  // The place of the hit, from -1 at the left end to 1 at the right: 50 right of the centre of a
  // paddle 200 wide gives 0.5.
  sendOff(round, ball, clamp((ball.x - paddle.x) / (paddle.width / 2), -1, 1));
  tell(round, { what: 'bounced' });
}

/** One in a step at most: the nearest, so that no ball catches on the seam between two bricks. */
function meetBrick(round: Round, ball: Ball): void {
  let least = Infinity;
  let nearest: Brick | undefined;
  for (const brick of round.bricks) {
    const distance = distanceInReach(ball, brickBox(round.field, brick));
    if (distance < least) [least, nearest] = [distance, brick];
  }
  if (!nearest) return;
  const isBroken = hitBrick(round, nearest, ball);
  // Fire goes through what it destroys.
  if (isBroken && ball.isBurning) return;
  bounceOff(ball, brickBox(round.field, nearest));
  setSpeed(ball, ballSpeed(round));
}

function collideBalls(round: Round): void {
  const flying = round.balls.filter(({ isStick }) => !isStick);
  flying.forEach((ball, i) => {
    // Starting after i takes each pair once; three balls make three pairs.
    for (const other of flying.slice(i + 1)) {
      if (bounceApart(ball, other)) tell(round, { what: 'collided' });
    }
  });
}
