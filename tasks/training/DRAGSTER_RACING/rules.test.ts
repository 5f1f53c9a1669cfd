/*
 * Runs whole races through the rules without a scene or a clock. `runningRace` builds a race after
 * green, `finish` feeds it `STEP_MS` steps until it ends, and `completeRace` then gives the
 * verdict that most race cases check. Cases that need a special field write to the vehicles
 * directly, after `lineUp`, because that resets what was drawn. The last groups check acceleration
 * and points on their own.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { setRandomSource } from '#task-framework/core/random';
import { STEP_MS } from '#task-framework/game/frame-steps';
import {
  type Race,
  type RaceEvent,
  type RaceSettings,
  ROAD_PLAYER_LANE,
  accelerate,
  brake,
  completeRace,
  distanceAt,
  drawDelays,
  getScorePoints,
  judgeBalance,
  judgeKey,
  lineUp,
  newRace,
  setOff,
  stepRace,
  vehiclesIn,
} from './rules';

/**
 * With no advantage the extra brake distance is 0, so rivals brake at the plain percentage of the
 * type whatever the field size.
 */
const MINI: RaceSettings = {
  type: 'mini',
  acceleration: 1,
  accelerateLapse: 1.8,
  advantage: 0,
  isSmallWindow: false,
};

/** A race after green, with a player who has set off. */
function runningRace(settings: Partial<RaceSettings> = {}): Race {
  const race = newRace({ ...MINI, ...settings });
  drawDelays(race);
  race.started = true;
  // `stepRace` sets off rivals only. A player left stopped would never rest or stand still, and
  // the loop in `finish` would not end.
  setOff(race, race.player);
  return race;
}

/** Runs to the end. The player brakes at a percentage of the road, or never. */
function finish(race: Race, brakesAt = 100): RaceEvent['type'][] {
  const events: RaceEvent['type'][] = [];
  while (!race.finished) {
    events.push(...stepRace(race, STEP_MS).map(({ type }) => type));
    const { player } = race;
    // Braking twice would set the minimum velocity back to 5 after the finish zone has cleared it,
    // and the vehicle would roll on to the barrier.
    if (!player.parachuted && player.distance >= distanceAt(brakesAt)) brake(race, player);
  }
  // The second until the result.
  for (let ms = 0; ms < 1000; ms += STEP_MS) stepRace(race, STEP_MS);
  return events;
}

/**
 * In lane order, so index 2 is the player.
 */
const places = ({ vehicles }: Race) => vehicles.map(({ position }) => position);

describe('a race', () => {
  beforeEach(() => {
    // Rivals set off after the shortest delay, and brake at the earliest point.
    setRandomSource(() => 0);
    // Vitest calls the function returned here after each test.
    return () => setRandomSource();
  });

  it.each([
    { what: 'in time', brakesAt: 63, key: 'success', points: 3, left: 4 },
    { what: 'far too early', brakesAt: 20, key: 'failure', points: -2, left: 5 },
    { what: 'never', brakesAt: 100, key: 'crashed', points: -2, left: 5 },
    // The parachute is of no use there, and the vehicle must not creep on after the crash.
    { what: 'in the finish zone', brakesAt: 90, key: 'crashed', points: -2, left: 5 },
  ])('braking $what: $key, $points points', ({ brakesAt, key, points, left }) => {
    const race = runningRace();
    finish(race, brakesAt);
    const { hasFailed, ...verdict } = completeRace(race);
    expect(verdict).toEqual({ key, points, hasWonFinal: false });
    expect(hasFailed).toBe(key !== 'success');
    expect(race.player.velocity).toBe(0);
    // `lanes` is a separate count that delays, crash places and points rely on, so it must match
    // the vehicles not disabled.
    expect([race.lanes, vehiclesIn(race).length]).toEqual([left, left]);
  });

  it('tells the player to brake once, and a guided one never', () => {
    expect(finish(runningRace(), 63).filter((type) => type === 'notice')).toHaveLength(1);
    const race = runningRace();
    while (race.player.distance < distanceAt(60)) {
      expect(stepRace(race, STEP_MS, true)).not.toContainEqual({ type: 'notice' });
    }
  });

  it('ends for a player who has lost all speed before the finish zone', () => {
    const race = runningRace();
    while (race.player.distance < distanceAt(30)) stepRace(race, STEP_MS);
    // Each miss takes 26.25 / 200 = 0.13125 with no lower limit. Once acceleration is negative,
    // the velocity falls to 0 and the race ends.
    for (let misses = 0; misses < 3; misses++) judgeKey(race, false);
    expect(finish(race)).toContain('standstill');
    // Rivals who stand behind the player change nothing.
    race.vehicles[0].position = 5;
    race.player.position = 4;
    // An unfinished player counts as last: place 4 would give -1, but 5 of 5 gives -2.
    expect(completeRace(race)).toMatchObject({ key: 'failure', points: -2 });
    expect(race.lanes).toBe(5);
  });

  it('gives the last places to crashed vehicles, the first crash the very last', () => {
    const race = runningRace();
    const [first, second, player, third, fourth] = race.vehicles;
    for (const [vehicle, brakesAt] of [
      [first, 100],
      [second, 100],
      [third, 70],
      [fourth, 70],
    ] as const) {
      vehicle.brakesAt = distanceAt(brakesAt);
    }
    first.delayMs = 0;
    second.delayMs = 500;
    finish(race, 63);
    expect([first, second].map(({ crashed }) => crashed)).toEqual([true, true]);
    // The first crash gets 5 - 1 + 1 = 5, the second 5 - 2 + 1 = 4. Arrived vehicles behind a
    // crashing one move up.
    expect(places(race)).toEqual([5, 4, 1, 2, 3]);
    completeRace(race);
    expect([first.disabled, second.disabled, player.disabled]).toEqual([true, false, false]);
  });

  it.each([
    { what: 'both crash', brakesAt: 100, rivalBrakesAt: 100, left: 2, hasWonFinal: false },
    { what: 'the player wins', brakesAt: 63, rivalBrakesAt: 70, left: 1, hasWonFinal: true },
  ])(
    'leaves a field that can be raced again: $what',
    ({ brakesAt, rivalBrakesAt, left, hasWonFinal }) => {
      const race = newRace(MINI);
      for (const { lane } of race.vehicles) {
        race.vehicles[lane].disabled = lane !== 0 && lane !== ROAD_PLAYER_LANE;
      }
      race.lanes = 2;
      // It keeps `disabled` but resets delays and brake points, so it must run before both are set
      // below.
      lineUp(race);
      const [rival] = race.vehicles;
      rival.brakesAt = distanceAt(rivalBrakesAt);
      drawDelays(race);
      race.started = true;
      setOff(race, race.player);
      finish(race, brakesAt);
      // If both crash, the player, who set off first, crashes first and takes place 2, so nobody
      // drops out.
      expect(completeRace(race).hasWonFinal).toBe(hasWonFinal);
      expect(vehiclesIn(race)).toHaveLength(left);
    },
  );

  it('lets rivals wait for as long as the field is large, and brake earlier in a small window', () => {
    const race = runningRace({ advantage: 10 });
    // 1.8 / 2 * 5 / 2 * 1000 = 2250, with a random share of 0. The brake point gains 4 * 10 * 2 =
    // 80.
    expect(race.vehicles[0].delayMs).toBe(2250);
    expect(race.vehicles[0].brakesAt).toBeCloseTo(distanceAt(70) + 80);
    race.vehicles[4].disabled = true;
    race.lanes = 4;
    drawDelays(lineUp(race));
    expect(race.vehicles[0].delayMs).toBe(1800);
    expect(race.vehicles[0].brakesAt).toBeCloseTo(distanceAt(70) + 60);
    // 70 * 0.95 = 66.5.
    expect(newRace({ ...MINI, isSmallWindow: true }).vehicles[0].brakesAt).toBe(distanceAt(66.5));
  });
});

describe('the acceleration', () => {
  it('can be won back up to that of the start, and only on the way', () => {
    const race = newRace(MINI);
    const { player } = race;
    accelerate(player, 1);
    expect(player.acceleration).toBe(0);
    setOff(race, player);
    const { acceleration } = player;
    judgeKey(race, false);
    expect(player.acceleration).toBeCloseTo(acceleration - 26.25 / 200);
    judgeKey(race, true);
    judgeKey(race, true);
    // One correct key returns only 0.1 of the lost 0.13125. The second would overshoot, so the cap
    // gives the exact starting value.
    expect(player.acceleration).toBe(acceleration);
  });

  it.each([
    { imbalance: 0, change: 0.05 },
    { imbalance: 1, change: 0 },
    { imbalance: 8, change: 0 },
    { imbalance: 9, change: -26.25 / 200 },
  ])('changes by $change at an imbalance of $imbalance', ({ imbalance, change }) => {
    const race = runningRace();
    // Far below the top value, so that the cap can't swallow the gain of 0.05.
    race.player.acceleration = -1;
    judgeBalance(race, imbalance);
    expect(race.player.acceleration).toBeCloseTo(-1 + change);
  });
});

// Fields of 1 or 6 have no row in the points table and fall back to 0.
it.each([
  [1, 5, 3],
  [3, 5, 0],
  [5, 5, -2],
  [2, 2, -1],
  [1, 1, 0],
  [6, 6, 0],
])('place %i of %i brings %i points', (position, racers, points) => {
  expect(getScorePoints(position, racers)).toBe(points);
});
