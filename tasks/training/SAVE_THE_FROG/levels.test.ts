/*
 * Checks that the levels can be won by a player with slightly wrong timing. A simulated player
 * watches the current obstacle and jumps, play() steps climbs until one reaches the target, and
 * the test bounds the time this takes from each starting position.
 */
import { expect, it } from 'vitest';
import { random, seededSource, setRandomSource } from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { Climb } from './climb';
import { MIDDLE } from './constants';
import { levelsConfig } from './levels';
import { Obstacle } from './obstacles';
import { STEP_S, startClimb } from './testing';
import { type Settings, trialOf } from './trials';

/** From the jump to the landing one piece higher, and to the highest point. */
const LANDING_S = 0.406;
/**
 * Jump speed over gravity: 1000 / 4200 = 0.238. The landing time above is the later solution of
 * 1000t - 2100t² = 60, a piece being 150 × 0.4 = 60 pixels high.
 */
const APEX_S = 0.238;
/** What goes before a climb and after it. */
const START_S = 1.5;
const CELEBRATION_S = 6;

/** Presses when it thinks it right, and is so many milliseconds out. */
function playerOf(climb: Climb, errorMs: number) {
  let aim: { at: object; early: number; jumps: number } | undefined;
  return () => {
    const { currentObstacle: current } = climb.generator;
    if (!current) return;
    // The error is drawn once for each obstacle; a new one at each step would blur the timing.
    if (aim?.at !== current)
      aim = { at: current, early: random(-errorMs, errorMs) / 1000, jumps: 0 };
    // Positive from either side, as distance and speed share their sign: (512 - 112) / 200 = 2
    // seconds. Past the middle it turns negative.
    const secondsLeft = (MIDDLE - current.x) / current.body.vx;
    const isPiece = current instanceof Obstacle;
    const ahead = (isPiece ? LANDING_S : 1.6 * APEX_S) + aim.early;
    const isDue = secondsLeft > 0 && secondsLeft <= ahead;
    // Enemies take a second jump, pressed about 0.024 seconds before the highest point or later.
    const goesHigher = !isPiece && aim.jumps === 1 && climb.frog.vy > -100;
    if (aim.jumps === 0 ? isDue : goesHigher) {
      climb.jump();
      aim.jumps++;
    }
  };
}

/** One climb, with those that were lost before it. */
function play(settings: Settings, errorMs: number): Stretch {
  const trial = trialOf(settings);
  let seconds = 0;
  for (let tries = 0; tries < 20; tries++) {
    const { climb, run, step } = startClimb(trial);
    const decide = playerOf(climb, errorMs);
    const has = (type: string) => run.events.some((event) => event.type === type);
    seconds += START_S;
    // The time runs on over lost climbs, so the limit holds for all tries together.
    while (!has('target') && !has('lost') && seconds < 240) {
      decide();
      step();
      seconds += STEP_S;
    }
    if (seconds >= 240) return { seconds, points: run.score };
    if (has('target')) {
      return {
        seconds: seconds + CELEBRATION_S,
        points: run.score + 5,
        operation: 'SUBLEVEL_UP',
      };
    }
    seconds += START_S;
  }
  return { seconds, points: 0 };
}

const { positions, secondsToTarget } = playable(levelsConfig);

it.each(positions)('a good player reaches the target from level $name on', (from) => {
  // A fixed seed for each position makes its run repeatable: level 3, sublevel 2 gives 32.
  setRandomSource(seededSource(10 * from.level + from.sublevel));
  const seconds = secondsToTarget(from, (settings) => play(settings, 40));
  expect(seconds).toBeLessThan(240);
  expect(seconds).toBeGreaterThan(30);
});
