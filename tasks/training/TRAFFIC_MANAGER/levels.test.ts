import { beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { STEPS_PER_S } from './driving';
import { checkLevels, levelsConfig } from './levels';
import { isControlled, toggleLight } from './lights';
import {
  type Traffic,
  haveReachedEnoughVehicles,
  haveTooManyCollisions,
  newTraffic,
  step,
  timeLeft,
} from './rules';
import { trialOf } from './trial';

const { positions, secondsToTarget } = playable(levelsConfig);
const WORLD_HEIGHT = 1080;

/** How often a practised player can tap, and how far ahead one looks. */
const TAP_STEPS = 0.9 * STEPS_PER_S;
const OUTLOOK_STEPS = 2.6 * STEPS_PER_S;
/** How many vehicles may wait all that time before a crash is the lesser evil. */
const CRASH_COST = 30;

/** What the next moments bring when one light is switched, and perhaps back with the next tap. */
function costOf(traffic: Traffic, place?: number, isBrief = false): number {
  const outlook = structuredClone(traffic);
  const light = place === undefined ? undefined : outlook.town.trafficLights[place];
  // Nobody knows who comes next.
  for (const stream of [outlook.controlled, outlook.uncontrolled, outlook.trains]) {
    stream.wait = Infinity;
  }
  if (light) toggleLight(light);
  let waiting = 0;
  for (let i = 1; i <= OUTLOOK_STEPS; i++) {
    if (light && isBrief && i === TAP_STEPS) toggleLight(light);
    step(outlook);
    for (const { vehicles, controlled } of outlook.town.lanes) {
      if (controlled) waiting += vehicles.filter(({ stopped }) => stopped).length;
    }
  }
  const crashes = outlook.totalCollisions - traffic.totalCollisions;
  return CRASH_COST * crashes + waiting / OUTLOOK_STEPS;
}

/** Taps the light that helps most, if any does. */
function tap(traffic: Traffic): void {
  const { trafficLights } = traffic.town;
  const choices = trafficLights.filter(isControlled).map((light) => {
    const place = trafficLights.indexOf(light);
    return { light, cost: Math.min(costOf(traffic, place), costOf(traffic, place, true)) };
  });
  const best = choices.reduce((a, b) => (b.cost < a.cost ? b : a));
  if (best.cost < costOf(traffic)) toggleLight(best.light);
}

const play: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const traffic = newTraffic(trialOf({ ...level, ...sublevel }), WORLD_HEIGHT);
  let points = 0;
  const isOver = () =>
    haveReachedEnoughVehicles(traffic) || haveTooManyCollisions(traffic) || timeLeft(traffic) === 0;
  while (!isOver()) {
    step(traffic);
    if (traffic.steps % TAP_STEPS === 0) tap(traffic);
    for (const happening of traffic.news.splice(0)) {
      if (happening.what === 'arrival') points += happening.vehicle.points;
      if (happening.what === 'crash' || happening.what === 'jam') points--;
    }
  }
  return {
    points,
    seconds: traffic.steps / STEPS_PER_S,
    operation: haveReachedEnoughVehicles(traffic)
      ? 'SUBLEVEL_UP'
      : haveTooManyCollisions(traffic)
        ? 'SUBLEVEL_DOWN'
        : undefined,
  };
};

describe('the levels', () => {
  beforeEach(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, (settings) => {
      const stretch = play(settings);
      expect(stretch.operation).toBe('SUBLEVEL_UP');
      return stretch;
    });
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(230);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second, third] = levelsConfig.levels;
    const [row] = second.sublevels;
    const levelsWithFaults = [
      { ...first, sublevels: [{ ...row, cars: 8 }] },
      { ...second, types: ['moto'], sublevels: [{ ...row, cars: 20 }] },
      third,
      { ...third, sublevels: [{ ...row, secondsBetweenTrains: [9] }] },
    ] as unknown as typeof levelsConfig.levels;
    expect(checkLevels({ ...levelsConfig, levels: levelsWithFaults })).toEqual([
      'level 1, sublevel 0: cars is 8: must be 12 or more, or they come through during the tutorial',
      'level 2: needs two types of vehicles or more',
      "level 2, sublevel 0: cars is 20: so many don't come, must be 18 at most",
      'level 4, sublevel 0: secondsBetweenTrains must be the shortest and the longest gap',
      'level 4, sublevel 0: graphics is 6: must be 31 to 36',
    ]);
  });
});
