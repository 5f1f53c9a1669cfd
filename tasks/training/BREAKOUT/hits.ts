/*
 * Works out what follows when a ball or a shot hits a brick, and runs the side quest that some
 * bricks start. `hitBrick` reports the hit, lets the brick's type take effect, takes health away
 * and, at zero, removes the brick. The shared `Round` is changed in place and news goes out
 * through `tell`. A quest runs out only if `tickMission` is given the time that passes.
 */
import { randomFraction } from '#task-framework/core/random';
import { setSpeed } from './collisions';
import { createBall } from './flight';
import { dropPill } from './pills';
import {
  type Ball,
  type Round,
  ballSpeed,
  brickBox,
  complete,
  isColorRestricted,
  isUnbreakable,
  missionProgress,
  remove,
  tell,
} from './round';
import { BRICK_TYPES, type Brick, columnOf, rowOf } from './wall';

/** Answers whether the brick is gone. Without a ball it was hit by a shot. */
export function hitBrick(round: Round, brick: Brick, ball?: Ball): boolean {
  // The nature is told before anything changes: the next line would turn a hidden brick into a
  // plain one, and a switch may alter which bricks are restricted.
  tell(round, { what: 'hit', brick, as: natureOf(round, brick) });
  brick.isTransparent = false;
  if (!takeEffect(round, brick)) return false;
  // A burning ball breaks a brick of health 3 at once, though not one for which `takeEffect`
  // answered false above.
  brick.health -= ball?.isBurning ? Infinity : 1;
  if (brick.health > 0) return false;

  destroyBrick(round, brick, ball);
  if (round.bricks.length === 0) complete(round, true);
  else if (brick.pill) dropPill(round, brick, brick.pill);
  return true;
}

function natureOf(round: Round, brick: Brick) {
  if (brick.type === BRICK_TYPES.KEY_COLOR_BRICK) return 'switch';
  if (isUnbreakable(round, brick)) return 'unbreakable';
  if (brick.health > 1) return 'hard';
  return brick.isTransparent ? 'hidden' : 'plain';
}

/** What a hit sets off. Answers whether the brick is damaged, too. */
function takeEffect(round: Round, brick: Brick): boolean {
  switch (brick.type) {
    case BRICK_TYPES.KEY_TRANSPARENT_BRICK: {
      // The first hit only uncovers the wall; from the second on the brick takes damage.
      const wasUsed = brick.hitSpecial;
      brick.hitSpecial = true;
      if (!wasUsed) for (const other of round.bricks) other.isTransparent = false;
      return wasUsed;
    }
    case BRICK_TYPES.KEY_COLOR_BRICK:
      // A switch can be damaged only once no brick of its colour is left.
      return changeRestrictionColor(round, brick.special) === 0;
    case BRICK_TYPES.KEY_MISSION_BRICK:
      startMission(round);
      return true;
    case BRICK_TYPES.MISSION_BRICK:
      hitMission(round);
      return true;
    default:
      return !isUnbreakable(round, brick);
  }
}

/** Answers how many bricks of the colour are left. Without any nothing changes. */
function changeRestrictionColor(round: Round, color: number): number {
  const left = round.bricks.filter(({ type }) => type === color).length;
  if (left > 0) {
    // `ballColor` is for balls created later, the loop for those in play.
    round.colorRestriction = round.ballColor = color;
    for (const ball of round.balls) ball.color = color;
  }
  return left;
}

function destroyBrick(round: Round, brick: Brick, ball?: Ball): void {
  tell(round, { what: 'broken', brick });
  if (brick.type === BRICK_TYPES.BALLS_BRICK) releaseBalls(round, brick, ball);
  if (brick.type === BRICK_TYPES.EXPLOSIVE_BRICK) explode(round, brick);
  remove(round.bricks, brick);
}

/**
 * A shot brings no ball, so the first one in play lends its colour and fire; with none in play
 * nothing is released.
 */
function releaseBalls(round: Round, brick: Brick, ball = round.balls.at(0)): void {
  if (!ball) return;
  for (let i = 0; i < brick.special; i++) {
    const angle = 2 * Math.PI * randomFraction();
    const { color, isBurning } = ball;
    const released = createBall(round, brickBox(round.field, brick));
    Object.assign(released, { color, isBurning, vx: Math.cos(angle), vy: Math.sin(angle) });
    setSpeed(released, ballSpeed(round));
    round.balls.push(released);
  }
}

/** Takes the neighbours away, without what they would do or drop. The brick itself scores again. */
function explode(round: Round, brick: Brick): void {
  tell(round, { what: 'exploded', brick });
  for (const other of [...round.bricks]) {
    const isNear =
      Math.abs(columnOf(other) - columnOf(brick)) <= 1 &&
      Math.abs(rowOf(other) - rowOf(brick)) <= 1;
    // Bricks that are unbreakable merely for their colour are taken away too.
    const isSpared = isUnbreakable(round, other) && !isColorRestricted(round, other);
    if (!isNear || isSpared) continue;
    tell(round, { what: 'broken', brick: other });
    remove(round.bricks, other);
  }
}

function startMission(round: Round): void {
  // They join the wall, so it isn't empty while one of them stands.
  round.bricks.push(...round.missionBricks);
  round.mission = { ms: 0, hits: 0 };
  tell(round, { what: 'missionStarted' });
}

export function tickMission(round: Round, ms: number): void {
  const { mission } = round;
  if (!mission) return;
  const before = missionProgress(round);
  mission.ms += ms;
  const now = missionProgress(round);
  if (now >= 1) missionFailed(round);
  else if (now > before) tell(round, { what: 'missionTick' });
}

function hitMission(round: Round): void {
  const { mission, missionBricks, options } = round;
  // With 5 bricks the first four hits return here and the fifth wins. The life gained doesn't lift
  // the stock above the level's `lives`.
  if (!mission || ++mission.hits < missionBricks.length) return;
  round.mission = undefined;
  round.stock = Math.min(round.stock + 1, options.lives);
  tell(round, { what: 'missionWon' });
}

function missionFailed(round: Round): void {
  round.mission = undefined;
  for (const brick of round.missionBricks) remove(round.bricks, brick);
  tell(round, { what: 'missionFailed' });
  // The rest of the wall may have been cleared during the quest; then the round is won although
  // the quest is lost.
  if (round.bricks.length === 0) complete(round, true);
}
