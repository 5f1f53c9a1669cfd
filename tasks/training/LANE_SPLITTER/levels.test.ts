/*
 * Plays the levels by the real rules, without any graphics, to see whether their values make a
 * fair game. A simulated player changes lanes and speeds up much as a person would, and the time
 * to the target has to stay within bounds. A second test feeds the level checker a table with
 * broken rules and compares its messages. The random source is seeded anew before each test, so a
 * result can be repeated.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { checkLevels, levelsConfig } from './levels';
import {
  LANES,
  PLAYER_X,
  type Ride,
  isClosed,
  newRide,
  playerChangeSpeed,
  playerMove,
  speedOf,
  startTrial,
  step,
  velocityOf,
  verdictOf,
} from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);
/**
 * Sixty steps make a second, which `playTrial` relies on when it turns steps into seconds.
 */
const STEP_MS = 1000 / 60;
/** How often a practised player decides anew, and at which speed the ride is still under control. */
const DECISION_STEPS = 15;
const COMFORTABLE_SPEED = 2.2;

/** Steps until the next car of a lane is at the motorbike. */
function freeSteps(ride: Ride, lane: number): number {
  // A closed lane counts as less than one with no time left. Otherwise the nearest car decides: at
  // a speed of 10 per step, one that is 780 ahead leaves (780 - 180) / 10 = 60 steps. A car
  // alongside gives a negative number, and an empty lane gives 200.
  if (isClosed(ride, lane)) return -1;
  const speed = speedOf(ride) * velocityOf(ride, lane);
  const ways = ride.cars
    .filter((car) => car.lane === lane && car.x > PLAYER_X - 180)
    .map(({ x }) => (x - PLAYER_X - 180) / speed);
  return Math.min(200, ...ways);
}

/** Looks at the own lane and its neighbours, and goes where there is most room. */
function decide(ride: Ride): void {
  const { playerLaneIndex: lane, trial } = ride;
  // With inverted keys the names are swapped, so that `up` still leads to the lane above.
  const [up, down] = trial.invertKeys ? (['down', 'up'] as const) : (['up', 'down'] as const);
  const here = freeSteps(ride, lane);
  // More than a second of free road is reason enough to stay.
  if (here > 60) return;
  // Beyond the edge of the road there is no lane, so it counts like a closed one.
  const above = lane > 0 ? freeSteps(ride, lane - 1) : -1;
  const below = lane < LANES - 1 ? freeSteps(ride, lane + 1) : -1;
  // Moves only for more room than here. If both sides are equal, it goes down.
  if (Math.max(above, below) > here) playerMove(ride, above > below ? up : down);
}

/** Plays a trial with the hands of a practised player. */
function playTrial(ride: Ride, { level, sublevel }: LevelSettings<typeof levelsConfig>): Stretch {
  // Each round runs one step, decides in every 15th, which is four times a second, and speeds up
  // while below the comfortable speed. It never brakes.
  startTrial(ride, { ...level, ...sublevel }, { level: level.id, sublevel: sublevel.id });
  let points = 0;
  let steps = 0;
  for (; !verdictOf(ride); steps++) {
    step(ride, STEP_MS);
    if (steps % DECISION_STEPS === 0) decide(ride);
    const isSlow = ride.playerSpeed < COMFORTABLE_SPEED;
    if (isSlow) playerChangeSpeed(ride, level.invertKeys ? 'left' : 'right');
    // The news must be taken out in each step, or it would be counted again in the next one.
    for (const { what } of ride.news.splice(0)) {
      if (what === 'crash') points -= level.id;
      if (what === 'overtake') points += level.id;
    }
  }
  // Time in the game, not on the clock: 4500 steps are 75 seconds.
  return {
    points,
    seconds: steps / 60,
    operation: verdictOf(ride) === 'sublevel:up' ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
}

describe('the levels', () => {
  beforeEach(() => setRandomSource(seededSource(1)));

  // The first position is left out. The bounds are for the whole way to the target, which may take
  // several trials.
  it.each(positions.slice(1))('level $name can be won, and not in a moment', (position) => {
    const ride = newRide();
    const seconds = secondsToTarget(position, (settings) => playTrial(ride, settings));
    expect(seconds).toBeGreaterThan(75);
    expect(seconds).toBeLessThan(240);
  });

  // The shipped table must pass without a message. The broken one is made of copies, so the
  // shipped values stay as they are.
  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const [row] = second.sublevels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, invertKeys: true },
        {
          disableRandomly: true,
          sublevels: [
            { ...row, disabledLanes: 0, minFrecuencyInSeconds: 2 },
            { ...row, disabledLanes: 5, oppositeLanes: 2 },
          ],
        },
      ],
    };
    // The order counts as well: the message on level 1 is expected after those on level 2.
    expect(checkLevels(table)).toEqual([
      'level 2, sublevel 0: minFrecuencyInSeconds is above maxFrecuencyInSeconds',
      'level 2, sublevel 0: disableRandomly needs a closed lane',
      'level 2, sublevel 1: disableRandomly has 2 lanes to choose from: must be 3 or more',
      'level 1, sublevel 0: the tutorial has all lanes open and the usual keys',
    ]);
  });
});
