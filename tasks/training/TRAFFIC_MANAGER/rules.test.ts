import { beforeEach, describe, expect, it } from 'vitest';
import {
  getRandom,
  randomFraction,
  seededSource,
  setRandomSource,
} from '#task-framework/core/random';
import { STEPS_PER_S } from './driving';
import { GRAPH_LEVEL_COUNT } from './layouts';
import { isControlled, isControlledPartially, toggleLight } from './lights';
import { type Traffic, type Trial, newTraffic, step, timeLeft } from './rules';
import { putNewVehicle } from './town';
import type { VehicleType } from './vehicle-kinds';

const NEVER = ['9999', '9999'];
const TRIAL: Trial = {
  types: ['corsa', 'lorry'],
  trafficJam: true,
  crashPermitted: 5,
  speed: 0.5,
  graphics: 2,
  cars: 10,
  secondsToComplete: 60,
  secondsBetweenControlled: NEVER,
  secondsBetweenUncontrolled: NEVER,
  secondsBetweenTrains: NEVER,
  secondsToOpentrafficLight: 6,
};

/** An empty town in which nothing comes by itself. */
const start = (trial: Partial<Trial> = {}, worldHeight = 1080) =>
  newTraffic({ ...TRIAL, ...trial }, worldHeight);

function send({ town }: Traffic, lane: number, type: VehicleType = 'corsa', points = 1) {
  const track = type === 'train' ? town.rails[lane] : town.lanes[lane];
  return putNewVehicle(town, track, type, { speed: TRIAL.speed, points })!;
}

/** Answers what has happened. */
function run(traffic: Traffic, seconds: number) {
  for (let i = 0; i < seconds * STEPS_PER_S; i++) step(traffic);
  return traffic.news.splice(0).map(({ what }) => what);
}

beforeEach(() => {
  setRandomSource(seededSource(1));
  return () => setRandomSource();
});

describe('a light', () => {
  it('holds vehicles while it is red, and lets the queue go one after the other', () => {
    const traffic = start();
    const [light] = traffic.town.trafficLights;
    const first = send(traffic, 0);
    run(traffic, 1);
    const second = send(traffic, 0, 'lorry', 3);
    run(traffic, 5);
    expect([first.stopped, second.stopped]).toEqual([true, true]);
    expect(first.y + first.height / 2).toBeLessThan(light.stopZones[0].y);

    toggleLight(light);
    run(traffic, 0.1);
    expect([first.stopped, second.stopped]).toEqual([false, true]);
    expect(run(traffic, 6)).toEqual(['arrival', 'arrival']);
    expect(traffic.vehiclesReached).toBe(2);
  });

  it('lets those pass that have come too far when it turns red', () => {
    const traffic = start();
    const [light] = traffic.town.trafficLights;
    toggleLight(light);
    const vehicle = send(traffic, 0);
    const [{ y }] = light.stopZones;
    while (vehicle.y + vehicle.height / 2 < y) step(traffic);
    toggleLight(light);
    expect(run(traffic, 3)).toEqual(['arrival']);
  });

  it.each([
    { kind: 'an automatic one', graphics: 21, phases: [true, false, false] },
    { kind: 'one without a player', graphics: 25, phases: [true, false, true] },
  ])('changes by itself: $kind', ({ graphics, phases }) => {
    const traffic = start({ graphics });
    const light = traffic.town.trafficLights.find(({ config }) => config.controlled !== true)!;
    const seen = phases.map(() => {
      run(traffic, 1);
      const { isRed } = light;
      run(traffic, 5);
      return isRed;
    });
    expect(seen).toEqual(phases);
  });
});

describe('vehicles', () => {
  it('crash once where roads cross, however many they touch', () => {
    const traffic = start();
    toggleLight(traffic.town.trafficLights[0]);
    const [down, ...across] = [send(traffic, 0), send(traffic, 2), send(traffic, 3)];
    Object.assign(down, { x: 963, y: 900 });
    for (const vehicle of across) vehicle.x = 963;
    expect(run(traffic, 1 / 60)).toEqual(['crash']);
    expect(traffic.totalCollisions).toBe(1);
    expect(traffic.town.lanes.map(({ vehicles }) => vehicles.length)).toEqual([0, 0, 0, 1]);
  });

  it('are safe from trains only at a red light', () => {
    const traffic = start({ graphics: 31 });
    const [light] = traffic.town.trafficLights;
    const waiting = send(traffic, 0);
    run(traffic, 5);
    const train = send(traffic, 0, 'train', 0);
    Object.assign(train, { x: waiting.x, y: waiting.y });
    expect(run(traffic, 0.1)).toEqual([]);
    toggleLight(light);
    expect(run(traffic, 0.1)).toEqual(['crash']);
    expect(traffic.town.rails[0].vehicles).toEqual([train]);
  });

  it('drive faster on the vertical roads of a higher world', () => {
    const speeds = [1080, 1245].map((height) => {
      const traffic = start({}, height);
      return [0, 2].map((lane) => Math.round(send(traffic, lane).speed));
    });
    expect(speeds).toEqual([
      [550, 550],
      [634, 550],
    ]);
  });

  it.each([
    { trafficJam: true, jams: true },
    { trafficJam: false, jams: false },
  ])('jam a lane that has no room: $trafficJam', ({ trafficJam, jams }) => {
    const traffic = start({ trafficJam, graphics: 1, secondsBetweenControlled: ['1', '1'] });
    expect(run(traffic, 30).includes('jam')).toBe(jams);
  });

  it('come after the longest gap when a lorry was the last', () => {
    const traffic = start({ graphics: 1, secondsBetweenControlled: ['1', '3'] });
    const { controlled } = traffic;
    const gaps = new Set<number>();
    for (let i = 0; i < 3000; i++) {
      const { previous } = controlled;
      step(traffic);
      if (controlled.previous !== previous && controlled.previous === 'lorry') {
        gaps.add(controlled.wait);
      }
    }
    expect([...gaps]).toEqual([3 * STEPS_PER_S]);
  });
});

it('the time ends once', () => {
  const traffic = start({ secondsToComplete: 2 });
  expect(timeLeft(traffic)).toBe(2);
  expect(run(traffic, 2)).toEqual(['time end']);
  expect([timeLeft(traffic), ...run(traffic, 2)]).toEqual([0]);
});

describe('every town', () => {
  const towns = Array.from({ length: GRAPH_LEVEL_COUNT }, (_, i) => ({ graphics: i + 1 }));

  it.each(towns)('$graphics stops vehicles just before a crossing', ({ graphics }) => {
    const { town } = start({ graphics });
    const ways = [
      ...town.roads.map(({ config }) => ({ ...config, half: 22 * config.lanes.length })),
      ...town.layout.rails.map((rail) => ({ ...rail, half: 32 })),
    ];
    for (const { lane, x, y, width } of town.trafficLights.flatMap((light) => light.stopZones)) {
      const distances = ways
        .filter(({ orientation }) => (orientation === 'vertical') !== lane.isVertical)
        .map(({ position, half }) => ({
          half,
          ahead: lane.sense * (position - (lane.isVertical ? y : x)),
        }))
        .filter(({ ahead }) => ahead > 0)
        .map(({ ahead, half }) => ahead - half - width / 2);
      expect(Math.min(...distances)).toBeGreaterThan(0);
      expect(Math.min(...distances)).toBeLessThan(70);
    }
  });

  it.each(towns)('$graphics gets empty again, however wildly its lights were switched', (town) => {
    const gaps = ['0.6', '1.2'];
    const traffic = start({
      ...town,
      secondsBetweenControlled: gaps,
      secondsBetweenUncontrolled: gaps,
    });
    const { trafficLights, lanes } = traffic.town;
    const ours = trafficLights.filter(isControlled);
    for (let i = 0; i < 200; i++) {
      toggleLight(getRandom(ours)!);
      run(traffic, 0.3 * randomFraction());
    }
    traffic.controlled.wait = traffic.uncontrolled.wait = Infinity;
    for (const light of ours.filter(({ isRed }) => isRed)) toggleLight(light);
    run(traffic, 40);
    expect(lanes.flatMap(({ vehicles }) => vehicles)).toEqual([]);
  });

  it.each(towns)('$graphics has lights for the tutorial and its notices', ({ graphics }) => {
    const { town } = start({ graphics });
    expect(town.trafficLights.some(isControlled)).toBe(true);
    expect(town.trafficLights.filter(isControlledPartially).length).toBeLessThanOrEqual(3);
    for (const { config, stopZones } of town.trafficLights) {
      expect(new Set(stopZones.map(({ lane }) => lane.sense)).size).toBe(1);
      expect(config.timer === undefined).toBe(config.controlled === true);
    }
  });
});
