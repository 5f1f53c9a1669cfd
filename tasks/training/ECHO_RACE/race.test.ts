/*
 * Tests a race without engine or page: how a road follows from its seed, and how the vehicle
 * starts, steers, meets items and stops. newRace wires an EchoRace to a list of the event names it
 * fires, and onTheRoad takes such a race past the lights. Time moves only through pass, in steps
 * of 1/60 s, so the tests can count events at exact moments.
 */
import { describe, expect, it } from 'vitest';
import type { RaceEvents } from './events';
import { type Item, closedPart } from './items';
import { EchoRace, type RaceRecord } from './race';
import { type PlannedKind, chooseKind } from './road';
import { VehicleState, VehicleType } from './vehicle';

const STEP_S = 1 / 60;
const TUTORIAL_ROAD: RaceRecord = { seed: 219, size: 4, items: ['heart'], type: VehicleType.VAN };

function newRace(record = TUTORIAL_ROAD) {
  const heard: (keyof RaceEvents)[] = [];
  const race = new EchoRace((name, ..._) => void heard.push(name));
  race.startTrial(record);
  const { vehicle } = race;
  const pass = (seconds: number) => {
    // Rounding keeps a product such as 0.7 * 60 from losing or gaining a step through
    // floating-point error.
    for (let step = 0; step < Math.round(seconds * 60); step++) race.update(STEP_S);
  };
  const count = (name: keyof RaceEvents) => heard.filter((other) => other === name).length;
  return { race, vehicle, pass, count, heard };
}

/** A race that has just begun, on a straight without end. */
function onTheRoad(type: VehicleType = VehicleType.CAR) {
  // The road has seven segments: three of the start, one with a plan, the finish at index 4 and
  // two behind it. Segment 1 carries no plan, so tests can put their own items there.
  const started = newRace({ seed: 219, size: 1, items: [], type });
  started.pass(3);
  return started;
}

const item = (own: Partial<Item>): Item => ({
  kind: 'candy',
  lane: 0,
  point: 5,
  taken: false,
  ...own,
});

describe('a road', () => {
  it('follows from its seed, draw for draw', () => {
    const { race, vehicle } = newRace();
    expect(vehicle.color).toBe('a');
    expect(race.road.map(({ type }) => type)).toEqual([
      ...[0, 0, 0, 0, 1, 0, 0],
      ...[undefined, undefined, undefined],
    ]);
    // At 3 the near segments are 2 to 7, and 0 to 5 were laid at the start, so only 6 and 7 draw
    // now. A jump that skipped a segment would change the order of the draws and thus the items
    // after it.
    vehicle.travelTime = 3;
    race.updateCurve();
    const items = race.road.map((_, i) =>
      race.itemsOn(i).map(({ kind, point, lane, color }) => [kind, point, lane, color].join(' ')),
    );
    // Segment 5 is the gate and segment 7 the finish, which carries nothing. The heart has no
    // color, which joins as nothing and leaves the space at its end.
    expect(items.slice(3, 8)).toEqual([
      ['candy 3 -1 a', 'candy 3 0 v', 'candy 3 1 r'],
      ['heart 15 1 '],
      ['change_color 3 0 r'],
      ['candy 15 -1 r', 'candy 15 0 v', 'candy 15 1 a'],
      [],
    ]);
  });

  it('goes on where the last segment ends, and never back', () => {
    const { race } = newRace({ seed: 890, size: 55, items: ['oil'] });
    // Three straights at the start, 55 segments with a plan, then the finish and two more.
    expect(race.road).toHaveLength(61);
    // The slice shifts the index by one, so road[i] is the segment before the one at hand.
    race.road.slice(1).forEach(({ points: [start], l_angle }, i) => {
      const before = race.road[i];
      expect(start).toEqual(before.points.at(-1));
      expect(l_angle).toBe(before.n_angle);
      expect(Math.abs(l_angle)).toBeLessThanOrEqual(90);
    });
    const gates = race.road.flatMap(({ plan }, i) => (plan?.kind === 'change_color' ? [i] : []));
    expect(gates).toEqual([5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55]);
  });

  it('carries each kind by its share', () => {
    const kinds: PlannedKind[] = ['candies', 'bonus', 'oil'];
    // The weights 0.5, 0.1 and 0.1 sum to 0.7, so the shares begin at 0, 0.714 and 0.857. Draws 0
    // to 0.71 give candies, 0.72 to 0.85 a bonus, and the rest oil.
    const drawn = Array.from({ length: 100 }, (_, i) => chooseKind(kinds, i / 100));
    const shares = kinds.map((kind) => drawn.filter((other) => other === kind).length);
    expect(shares).toEqual([72, 14, 14]);
  });
});

describe('the vehicle', () => {
  it('waits for the fourth light, and hears the player from then on', () => {
    const { vehicle, pass, count } = newRace();
    pass(2.9);
    expect([count('game:light'), count('game:running'), vehicle.isBlocked]).toEqual([3, 0, true]);
    pass(0.1);
    expect([count('game:light'), count('game:running'), vehicle.isBlocked]).toEqual([4, 1, false]);
  });

  it('gains speed up to its top, and loses it down to its least', () => {
    const { vehicle, pass } = onTheRoad();
    vehicle.accelerate(1);
    expect(vehicle.velocity).toBe(7);
    for (let step = 0; step < 100; step++) {
      vehicle.accelerate(1);
      pass(STEP_S);
    }
    // Each round of one push and one step gains 0.09 net, so 100 rounds lead from 7 to 16.
    expect(vehicle.velocity).toBeCloseTo(7 + 100 * 0.09);
    vehicle.accelerate(1000);
    expect(vehicle.getNormalizedVelocity()).toBe(1);
    vehicle.stamp(0);
    pass(1);
    // One digit of precision allows 0.05 either way, so any velocity from about 4.1 to 4.7 passes.
    expect(vehicle.velocity / 7).toBeCloseTo(0.63, 1);
  });

  it('changes one lane at a time, and none at the edge', () => {
    const { vehicle, pass, count } = onTheRoad(VehicleType.VAN);
    vehicle.changeLane(1);
    // Comes while the first change is under way and is ignored. The later call, after the pause,
    // is refused because lane 1 is the edge.
    vehicle.changeLane(-1);
    expect(vehicle.lane).toBe(1);
    pass(0.25);
    vehicle.changeLane(1);
    expect([vehicle.lane, count('game:changeLane')]).toEqual([1, 1]);
  });

  // The vehicle comes at 20, so a speed of 20 means it passed untouched and 0 that it was stopped.
  // An arch lets through only its own lane. The last two bars are closed by 0.14 and 0.16, on
  // either side of what still lets a vehicle pass.
  it.each([
    { what: 'a candy of its color', met: { color: 'r' as const }, event: 'game:take', speed: 20 },
    { what: 'another candy', met: { color: 'v' as const }, speed: 0 },
    { what: 'a candy of another lane', met: { color: 'v' as const, lane: 1 }, speed: 20 },
    { what: 'oil', met: { kind: 'oil' as const }, event: 'game:oil', speed: 10 },
    { what: 'a pothole', met: { kind: 'pothole' as const }, speed: 7 },
    { what: 'an arch', met: { kind: 'arc' as const }, speed: 20 },
    { what: 'an arch of another lane', met: { kind: 'arc' as const, lane: 1 }, speed: 0 },
    {
      what: 'an open bar',
      met: { kind: 'alternating' as const, open: true, moving: 1 },
      speed: 20,
    },
    { what: 'a bar that begins to close', met: barThatCloses(0.07), speed: 20 },
    { what: 'a bar that closes', met: barThatCloses(0.08), speed: 0 },
  ])('meets $what', ({ met, event, speed }) => {
    const { race, vehicle, count, heard } = onTheRoad();
    // Emptied in place, because the race's callback and count both hold this same list.
    heard.length = 0;
    vehicle.setColor('r');
    vehicle.velocity = 20;
    // The push reaches the race's own list only because segment 1 was laid at the start. For a
    // segment not yet laid, itemsOn returns a new list and the item would be lost.
    (race.itemsOn(1) as Item[]).push(item(met));
    // Covers points 4 to 4 and misses the item at 5. The next call covers 4 to 5 and meets it.
    race.pass(1, 0.2, 0.24);
    race.pass(1, 0.24, 0.26);
    expect(vehicle.velocity).toBe(speed);
    if (event) expect(count(event as keyof RaceEvents)).toBe(1);
    else expect(heard).not.toContain('game:take');
  });

  it('takes the color of a gate in any lane', () => {
    const { race, vehicle } = onTheRoad();
    vehicle.changeLane(1);
    (race.itemsOn(1) as Item[]).push(item({ kind: 'change_color', color: 'v' }));
    race.pass(1, 0.2, 0.3);
    expect(vehicle.color).toBe('v');
  });

  it('stops once when the time is up, and says so when it stands', () => {
    const { vehicle, pass, count } = onTheRoad();
    vehicle.accelerate(100);
    vehicle.setState(VehicleState.TIME_OUT);
    // The waits add up: the vehicle stands after 0.7 s, is still silent at 1.9 s and has fired the
    // event by 2.9 s.
    pass(0.7);
    expect(vehicle.velocity).toBeCloseTo(0);
    expect(vehicle.isBlocked).toBe(true);
    pass(1.2);
    expect(count('game:timeout')).toBe(0);
    pass(1);
    expect(count('game:timeout')).toBe(1);
  });

  it('rolls out behind the finish, in the middle of the road', () => {
    const { race, vehicle, pass, count } = onTheRoad();
    vehicle.changeLane(1);
    // Just before segment 4, the finish. Nothing but the finish and the run-out lies beyond, and
    // those are the segments without a type.
    vehicle.travelTime = 3.99;
    vehicle.accelerate(100);
    pass(3.1);
    expect([count('game:goal'), count('game:solved')]).toEqual([1, 1]);
    expect(vehicle.lane).toBe(0);
    expect(race.road[Math.floor(vehicle.travelTime)].type).toBeUndefined();
  });
});

/**
 * Runs while the table of cases is built, so a failed check here stops the file from loading and
 * not just one test. It ties moving to the closed part: 0.07 gives 0.14.
 */
function barThatCloses(moving: number): Partial<Item> {
  const bar = item({ kind: 'alternating', open: false, moving });
  expect(closedPart(bar)).toBeCloseTo(2 * moving);
  return bar;
}
