import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { hitBrick } from './hits';
import { positionsOf } from './levels';
import { catchPill } from './pills';
import { type Field, type Round, type TrialOptions, ballSpeed, isUnbreakable } from './round';
import { allowImpulse, changeField, checks, movePaddle, newRound, step } from './rules';
import { type PillKind, buildWall } from './wall';

const STEP_MS = 1000 / 60;
const FIELD: Field = { width: 800, height: 500, pace: 1, factor: 0.65 };

/** A round whose first ball has come. */
function begin(rows: string, options: Partial<TrialOptions> = {}): Round {
  const round = newRound(
    {
      ...{ paddleSize: 5, ballSpeed: 6, ballSize: 3, lives: 3, mission: '' },
      bricks: { positions: positionsOf(rows) },
      ...options,
    },
    FIELD,
  );
  pass(round, 400);
  return round;
}

function pass(round: Round, ms: number): void {
  for (let left = ms; left > 0; left -= STEP_MS) step(round, STEP_MS);
}

const told = ({ news }: Round, name: string) => news.filter(({ what }) => what === name).length;
const brickAt = ({ bricks }: Round, cell: number) => bricks.find((brick) => brick.cell === cell)!;
const cellsOf = ({ bricks }: Round) => bricks.map(({ cell }) => cell);

/** Lets the only ball fall out, as far from the paddle as can be. */
function dropBall(round: Round): void {
  movePaddle(round, 0);
  Object.assign(round.balls[0], { isStick: false, x: 780, y: 480, vx: 0, vy: 300 });
  pass(round, 100);
}

beforeEach(() => {
  setRandomSource(seededSource(5));
  return () => setRandomSource();
});

describe('a brick', () => {
  it.each([
    { brick: '2', hits: 1 },
    { brick: 'H', hits: 5 },
    { brick: 'H', hits: 1, isBurning: true },
    // The first hit only shows what is hidden.
    { brick: 'T', hits: 2 },
    { brick: 'U', hits: Infinity, isBurning: true },
  ])('$brick breaks at hit $hits (burning ball: $isBurning)', ({ brick, hits, isBurning }) => {
    const round = begin(`${brick}2`);
    const ball = { ...round.balls[0], isBurning: isBurning === true };
    const results = Array.from(
      { length: 6 },
      () => round.bricks.length > 1 && hitBrick(round, brickAt(round, 0), ball),
    );
    expect(results.indexOf(true)).toBe(hits === Infinity ? -1 : hits - 1);
  });

  it.each([
    // The exploding brick counts twice, and its explosive neighbour doesn't go off.
    { rows: '222X2...../2X2......./H.B....22.', hit: 11, left: [3, 4, 27, 28], broken: 9 },
    { rows: 'UX2.......', hit: 1, left: [0], broken: 3 },
    { rows: 'UX2.r.....', hit: 1, color: 3, left: [4], broken: 4 },
  ])('explodes in $rows', ({ rows, hit, color, left, broken }) => {
    const round = begin(rows, { ballColor: color });
    hitBrick(round, brickAt(round, hit));
    expect(cellsOf(round)).toEqual(left);
    expect(told(round, 'broken')).toBe(broken);
    expect(round.balls).toHaveLength(1);
  });

  it('with balls in it sets them free like the ball that has hit it', () => {
    const round = begin('B2');
    hitBrick(round, brickAt(round, 0), { ...round.balls[0], color: 4, isBurning: true });
    const released = round.balls.slice(1);
    expect(released).toHaveLength(3);
    for (const ball of released) {
      expect(ball).toMatchObject({ color: 4, isBurning: true, x: 40, y: 16 });
      expect(Math.hypot(ball.vx, ball.vy)).toBeCloseTo(ballSpeed(round));
    }
  });

  it('switches the colour that can be broken, until none of its own is left', () => {
    const round = begin('3.5.r.t', { ballColor: 3 });
    const isIron = (cell: number) => isUnbreakable(round, brickAt(round, cell));
    expect([isIron(0), isIron(2)]).toEqual([false, true]);
    hitBrick(round, brickAt(round, 6));
    expect([isIron(0), isIron(2), round.balls[0].color]).toEqual([true, false, 5]);
    hitBrick(round, brickAt(round, 2));
    hitBrick(round, brickAt(round, 6));
    expect(cellsOf(round)).toEqual([0, 4]);
  });
});

describe('a wall', () => {
  it('gets a switch for what it hides, and as many pills as it was promised', () => {
    const bricks = { positions: positionsOf('2222222222'), transparent: 2 };
    const pills = { ballFire: 2, padBigger: '1-3' };
    const walls = Array.from(
      { length: 40 },
      () => buildWall({ bricks, pills, mission: '' }).bricks,
    );
    for (const wall of walls) {
      expect(wall.filter(({ isTransparent }) => isTransparent)).toHaveLength(2);
      expect(wall.filter(({ type }) => type === 13)).toHaveLength(1);
    }
    const counts = (kind: PillKind) =>
      new Set(walls.map((wall) => wall.filter(({ pill }) => pill === kind).length));
    expect(counts('ballFire')).toEqual(new Set([2]));
    expect(counts('padBigger')).toEqual(new Set([2, 3]));
  });
});

describe('a side quest', () => {
  const mission = { positions: positionsOf('........../........MM'), time: 3 };

  it('brings a ball back when all its bricks are hit in time', () => {
    const round = begin('K2', { mission });
    dropBall(round);
    expect(round.stock).toBe(1);
    hitBrick(round, brickAt(round, 0));
    for (const cell of [18, 19]) hitBrick(round, brickAt(round, cell));
    expect([round.stock, told(round, 'missionWon'), told(round, 'completed')]).toEqual([2, 1, 0]);
    pass(round, 4000);
    expect(told(round, 'missionFailed')).toBe(0);
  });

  it('that runs out leaves the wall, and wins the trial if nothing else is left', () => {
    const round = begin('K2', { mission });
    hitBrick(round, brickAt(round, 0));
    pass(round, 3100);
    expect([cellsOf(round), told(round, 'missionTick')]).toEqual([[1], 2]);

    const last = begin('K', { mission });
    hitBrick(last, brickAt(last, 0));
    pass(last, 3100);
    expect(last.news.at(-1)).toEqual({ what: 'completed', isCorrect: true });
  });
});

describe('the balls', () => {
  it('cost a life when the last one in play is lost, and the trial with the last in stock', () => {
    const round = begin('2');
    round.balls.push({ ...round.balls[0], isStick: false, y: 480, x: 780, vy: 300 });
    pass(round, 100);
    expect(told(round, 'lifeLost')).toBe(0);
    for (let lives = 3; lives > 0; lives--) dropBall(round);
    expect(['served', 'lifeLost'].map((name) => told(round, name))).toEqual([3, 3]);
    expect(round.news.at(-1)).toEqual({ what: 'completed', isCorrect: false });
  });

  it('can no longer lose what a shot has won in the same step', () => {
    const round = begin('2', { lives: 1 });
    round.shots.push({ x: 40, y: 40, width: 14, height: 24 });
    Object.assign(round.balls[0], { isStick: false, x: 780, y: 489, vy: 300 });
    step(round, STEP_MS);
    expect(round.news.at(-1)).toEqual({ what: 'completed', isCorrect: true });
    expect(told(round, 'lifeLost')).toBe(0);
  });

  it.each([
    { at: 0, aside: 0 },
    { at: 0.5, aside: 0.5 },
    { at: -1.02, aside: -1 },
  ])('leave the paddle at $aside when they meet it at $at', ({ at, aside }) => {
    const round = begin('2');
    const { paddle } = round;
    const x = paddle.x + (at * paddle.width) / 2;
    Object.assign(round.balls[0], { isStick: false, x, y: paddle.y - 20, vx: 0, vy: 300 });
    pass(round, 50);
    expect(round.balls[0].vx / -round.balls[0].vy).toBeCloseTo(aside);
  });

  it.each([
    { level: 1, pace: 1, speed: 169.5 },
    { level: 2, pace: 0.5, speed: 232 },
    { level: 3, pace: 1, speed: 297.5 },
    { level: 10, pace: 0.5, speed: 175 },
  ])('fly at $speed in step $level and pace $pace', ({ level, pace, speed }) => {
    const round = begin('2', { ballSpeed: level });
    expect(ballSpeed({ ...round, field: { ...FIELD, pace } })).toBeCloseTo(speed);
  });

  it('that stand still get a direction by the next push, and none before', () => {
    const round = begin('2');
    Object.assign(round.balls[0], { isStick: false, vx: 0, vy: 0 });
    catchPill(round, 'ballFaster');
    expect(round.balls[0]).toMatchObject({ vx: 0, vy: 0 });
    checks(round);
    expect(round.balls[0].vy).toBeCloseTo(-ballSpeed(round));
  });

  it('are pushed once in 15 seconds', () => {
    const round = begin('2');
    checks(round);
    checks(round);
    checks(round);
    expect(told(round, 'impulse')).toBe(1);
    allowImpulse(round);
    checks(round);
    expect(told(round, 'impulse')).toBe(2);
  });

  it('come back for nothing when none has met the paddle for 15 seconds', () => {
    const round = begin('2');
    const { balls, paddle } = round;
    Object.assign(balls[0], { isStick: false, x: paddle.x, y: paddle.y - 20, vx: 0, vy: 300 });
    pass(round, 50);
    Object.assign(balls[0], { vx: 0, vy: 0 });
    pass(round, 15_400);
    expect(['reset', 'lifeLost'].map((name) => told(round, name))).toEqual([1, 0]);
    expect([round.stock, round.balls[0].isStick]).toEqual([2, true]);
  });
});

describe('a pill', () => {
  it.each<{ kind: PillKind; from: number; to: number }>([
    { kind: 'ballFaster', from: 9, to: 10 },
    { kind: 'ballFaster', from: 14, to: 10 },
    { kind: 'ballSlower', from: 3, to: 1 },
  ])('$kind leads from speed $from to $to', ({ kind, from, to }) => {
    const round = begin('2', { ballSpeed: from });
    catchPill(round, kind);
    expect(round.currentBallSpeed).toBe(to);
  });

  it('keeps balls burning and the gun up for 10 seconds from the last one on', () => {
    const round = begin('2');
    for (const kind of ['ballFire', 'padShooter'] as const) catchPill(round, kind);
    pass(round, 8000);
    for (const kind of ['ballFire', 'padShooter'] as const) catchPill(round, kind);
    round.balls[0].isStick = false;
    Object.assign(round.balls[0], { y: 200, vx: 0, vy: 0 });
    pass(round, 9900);
    checks(round);
    expect([round.balls[0].isBurning, told(round, 'shot')]).toEqual([true, 1]);
    pass(round, 200);
    checks(round);
    // A late press of a shooting player is no push.
    expect([round.balls[0].isBurning, told(round, 'shot'), told(round, 'impulse')]).toEqual([
      false,
      1,
      0,
    ]);
  });
});

it('goes on when the page is turned: the ball keeps its way to the paddle, at the pace of the new field', () => {
  const round = begin('2222222222');
  movePaddle(round, 600);
  const [ball] = round.balls;
  Object.assign(ball, { isStick: false, x: 600, y: 300, vx: 0, vy: ballSpeed(round) });
  changeField(round, { width: 600, height: 900, pace: 2, factor: 0.55 });
  expect(ball.vy).toBeCloseTo(ballSpeed(round));
  pass(round, 2000);
  expect(told(round, 'lifeLost')).toBe(0);
  expect(told(round, 'bounced')).toBeGreaterThan(0);
  expect(round.paddle.x).toBeCloseTo(450);
});
