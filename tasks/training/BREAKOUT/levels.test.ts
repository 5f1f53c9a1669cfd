/*
 * Plays the configured levels with a simulated player and checks the rules for their values.
 * `playTrial` foresees the landing, chooses a way off the paddle, moves and steps the round until
 * it is over, then sums up its news as a `Stretch`. The tests ask whether levels can be won and
 * reach their targets, and whether `checkLevels` finds the faults put into three sample walls.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import {
  getRandom,
  seededSource,
  setRandomSource,
  shuffleArray,
} from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { clamp, distanceInReach } from './collisions';
import { checkLevels, levelsConfig, missionsOf, positionsOf } from './levels';
import { type Ball, type Field, type Round, brickBox, isUnbreakable } from './round';
import { checks, movePaddle, newRound, step } from './rules';
import { BRICK_TYPES, type Brick } from './wall';

const STEP_MS = 1000 / 60;
/** Of a desktop, and of a phone held upright. */
const FIELDS: Field[] = [
  { width: 840, height: 536, pace: 0.92, factor: 0.65 },
  { width: 665, height: 839, pace: 1.7, factor: 0.55 },
];
const RADIUS = 10;
/** A wall comes and goes. */
const BETWEEN_S = 0.7;
/**
 * A trial that lasts longer counts as lost.
 */
const LONGEST_TRIAL_MS = 240_000;

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);
const missions = missionsOf(levelsConfig.elements).map(({ blocks }) => blocks);

/** How far the player moves the paddle in a step, and how often he thinks and presses the button. */
const REACH = 10;
const THINKING_MS = 500;
/** Ways off the paddle among which he chooses. */
const WAYS = [-0.9, -0.7, -0.5, -0.3, -0.1, 0.1, 0.3, 0.5, 0.7, 0.9];
const LOOKING_STEP = 8;

/** The ball that has to be met next, and where it comes down if no brick is in its way. */
function nextLanding({ field, paddle, balls }: Round): number {
  // Falling balls come before rising ones: in a field 536 high, one falling at y 100 gets 636 and
  // one rising at y 500 gets 500.
  const urgency = ({ y, vy }: Ball) => (vy > 0 ? field.height + y : y);
  const flying = balls.filter(({ isStick }) => !isStick);
  const [ball] = flying.sort((a, b) => urgency(b) - urgency(a));
  if (!ball) return paddle.x;

  const lowest = paddle.y - paddle.height / 2 - RADIUS;
  // A rising ball has to go up to the top first and then all the way down.
  const way = ball.vy > 0 ? lowest - ball.y : ball.y + lowest;
  const width = field.width - 2 * RADIUS;
  const unfolded = ball.x - RADIUS + (way * ball.vx) / Math.abs(ball.vy || 1);
  // Bounces off the side walls are unfolded into a straight line and folded back. In a field 840
  // wide, `width` is 820: 1000 becomes 1640 - 1000 = 640, so x is 650. Adding 2 * `width` keeps a
  // path to the left, such as -100, from staying negative.
  const folded = ((unfolded % (2 * width)) + 2 * width) % (2 * width);
  return RADIUS + Math.min(folded, 2 * width - folded);
}

function firstHit({ field, paddle, bricks }: Round, x: number, way: number): Brick | undefined {
  // Speeds here are units for each look, not for each second; the ball goes up in steps of 8 until
  // it touches a brick or passes the top.
  const ball = { x, y: paddle.y, radius: RADIUS, vx: way * LOOKING_STEP, vy: -LOOKING_STEP };
  for (; ball.y > 0; ball.y += ball.vy) {
    ball.x += ball.vx;
    if (ball.x < RADIUS || ball.x > field.width - RADIUS) ball.vx *= -1;
    const hit = bricks.find((brick) => distanceInReach(ball, brickBox(field, brick)) < Infinity);
    if (hit) return hit;
  }
  return undefined;
}

const { MISSION_BRICK, BALLS_BRICK, EXPLOSIVE_BRICK, KEY_COLOR_BRICK } = BRICK_TYPES;
const favourites: number[] = [MISSION_BRICK, BALLS_BRICK, EXPLOSIVE_BRICK];

function worthOf(round: Round, brick: Brick | undefined): number {
  if (!brick) return 0;
  // Switching is worth 1, less than a breakable brick, and nothing when the colour is already set.
  if (brick.type === KEY_COLOR_BRICK) return Number(brick.special !== round.colorRestriction);
  if (isUnbreakable(round, brick)) return 0;
  return favourites.includes(brick.type) ? 3 : 2;
}

function chooseWay(round: Round, x: number): number {
  const ways = shuffleArray([...WAYS]);
  const worths = ways.map((way) => worthOf(round, firstHit(round, x, way)));
  // The first of the best is taken, so the shuffle decides between equals.
  return ways[worths.indexOf(Math.max(...worths))];
}

/** One trial, by a calm player who aims. */
function playTrial(
  { level, sublevel }: LevelSettings<typeof levelsConfig>,
  quest = getRandom(missions)!,
  field = FIELDS[0],
): Stretch {
  const { padSize, blocks, mission, ...rest } = sublevel;
  const round = newRound(
    { ...rest, paddleSize: padSize, bricks: blocks, mission: mission ? quest : '' },
    field,
  );
  let way = 0;
  while (!round.isOver && round.ms < LONGEST_TRIAL_MS) {
    const landing = nextLanding(round);
    // True on about one step in thirty, the first in each half second.
    if (round.ms % THINKING_MS < STEP_MS) {
      way = chooseWay(round, landing);
      checks(round);
    }
    const { paddle } = round;
    // The paddle stands off to the other side: for a way of 0.5 and a width of 100 its middle lies
    // 25 left of the landing, and the ball meets its right half.
    const place = landing - (way * paddle.width) / 2;
    movePaddle(round, clamp(place, paddle.x - REACH, paddle.x + REACH));
    step(round, STEP_MS);
  }
  const count = (name: string) => round.news.filter(({ what }) => what === name).length;
  const isWon = round.news.some((news) => news.what === 'completed' && news.isCorrect);
  // With the points that `Game` reports: 40 bricks, one lost life and a win in level 3 make 40 - 2
  // + 3 = 41.
  return {
    points: count('broken') - 2 * count('lifeLost') + (isWon ? level.id : -level.id),
    seconds: round.ms / 1000 + BETWEEN_S,
    operation: isWon ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
}

describe('the levels', () => {
  // Seeded once for the whole block, so a run repeats itself, while a retry goes on with other
  // draws.
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, whatever its side quest', (position) => {
    const settings = settingsAt(position);
    const quests = settings.sublevel.mission ? missions : [undefined];
    for (const quest of quests) {
      expect(playTrial(settings, quest).operation).toBe('SUBLEVEL_UP');
    }
  });

  // One run may go badly.
  it.each(positions)('level $name reaches its target within a run', { retry: 2 }, (position) => {
    for (const field of FIELDS) {
      const play: typeof playTrial = (settings) => playTrial(settings, undefined, field);
      expect(secondsToTarget(position, play)).toBeGreaterThan(0);
    }
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first] = levelsConfig.levels;
    const [tutorial] = first.sublevels;
    const wall = (rows: string, more = {}) => ({
      ...tutorial,
      blocks: { positions: positionsOf(rows) },
      ...more,
    });
    // Each wall breaks some rules; the second row of the second one, for example, has nine cells.
    // The messages are compared in their order, too.
    const sublevels = [
      wall('.........2', { pills: {} }),
      wall('3.5...r.XK/2........', { ballColor: 3, ballSpeed: 10, pills: { ballFaster: 1 } }),
      wall('U3.....p..'),
    ];
    expect(checkLevels({ ...levelsConfig, levels: [{ sublevels }], elements: {} })).toEqual([
      'there must be a side quest',
      'level 1 sublevel 0: there must be a pill',
      'level 1 sublevel 0: the hint needs an explosive brick',
      'level 1 sublevel 1: every row has 10 cells',
      'level 1 sublevel 1: no ballFaster from ballSpeed 10 on',
      'level 1 sublevel 1: every colour needs its switch',
      'level 1 sublevel 1: a key stands two cells away from explosive bricks',
      'level 1 sublevel 2: ballColor and colour switches go together',
      'level 1 sublevel 2: every colour needs its switch',
      'level 1 sublevel 2: an unbreakable brick needs ballColor and a single explosive brick beside it',
    ]);
  });
});
