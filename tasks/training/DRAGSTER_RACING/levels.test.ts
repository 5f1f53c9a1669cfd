import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { STEP_MS } from '#task-framework/game/frame-steps';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import {
  type Race,
  brake,
  completeRace,
  drawDelays,
  lineUp,
  newRace,
  setOff,
  stepRace,
} from './rules';
import { VEHICLE_PROPERTIES } from './vehicle-types';

const { positions, secondsToTarget } = playable(levelsConfig);

/** Seconds for the lights and for the result. */
const LIGHTS_S = 4.3;
const RESULT_S = 1.5;
/** A practised player sets off so many seconds after green. */
const START_S = 0.35;

/** The player brakes when a quarter of the time for it is over: a heavy truck is told early. */
function driveRace(race: Race): number {
  const { noticeSeconds } = VEHICLE_PROPERTIES[race.type];
  drawDelays(race);
  race.started = true;
  let [step, actsAt] = [0, START_S];
  while (!race.finished) {
    const seconds = (++step * STEP_MS) / 1000;
    const events = stepRace(race, STEP_MS);
    if (events.some(({ type }) => type === 'notice')) actsAt = seconds + noticeSeconds / 4;
    if (seconds < actsAt) continue;
    if (race.player.stopped) setOff(race, race.player);
    else if (race.wasNoticed && !race.player.parachuted) brake(race, race.player);
  }
  stepRace(race, STEP_MS);
  return LIGHTS_S + (step * STEP_MS) / 1000 + RESULT_S;
}

/** A trial, with all the races that it takes. */
const playTrial: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const race = newRace({ ...sublevel, type: sublevel.types, isSmallWindow: false });
  // A won trial makes the run longer.
  let seconds = -sublevel.extraTimeLevel!;
  let points = 0;
  for (let lives = level.stars; lives > 0;) {
    seconds += driveRace(race);
    const verdict = completeRace(race);
    points += verdict.points;
    if (verdict.hasWonFinal) {
      return { points: points + level.id, seconds, operation: 'SUBLEVEL_UP' };
    }
    if (verdict.hasFailed) lives--;
    lineUp(race);
  }
  return { points: points - level.id, seconds, operation: 'SUBLEVEL_DOWN' };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playTrial);
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(240);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const moto = { ...first, sublevels: [first.sublevels[1]] };
    const noTime = { ...second, sublevels: [first.sublevels[0]] };
    expect(checkLevels({ ...levelsConfig, levels: [moto, noTime] })).toEqual([
      'level 1, sublevel 0: types must be mini',
      'level 2, sublevel 0: key prompts need a keyTime',
    ]);
  });
});
