/*
 * Checks how level settings and free cards become a trial with its time, and that the roads of all
 * levels fit on the map. The first two tests go through `trialOf` and `timeFor`; the last one
 * drives a real race object through each seed and size.
 */
import { expect, it } from 'vitest';
import { parseCard } from './free-cards';
import { levelsConfig } from './levels';
import { fitRoad } from './minimap';
import { EchoRace } from './race';
import { timeFor, trialOf } from './trials';
import { VehicleType } from './vehicle';

it.each([
  { items: 'oil,pothole', type: 'MOTORBIKE', kinds: ['oil', 'pothole'], vehicle: 1 },
  { items: '', type: 'CAR', kinds: [], vehicle: VehicleType.CAR },
  // The race takes a car then.
  { items: 'heart,', type: 'TRUCK', kinds: ['heart'], vehicle: undefined },
])('reads "$items" and $type of a level', ({ items, type, kinds, vehicle }) => {
  // The cast lets the table hold a type that `VehicleType` lacks; looking it up gives undefined.
  const level = { items, type: type as 'CAR' };
  const trial = trialOf({ level, sublevel: { seed: 7, size: 20 } }, false);
  expect(trial).toMatchObject({ items: kinds, type: vehicle, factor: 0, total_laps: 1 });
  // 20 segments at 2.2 seconds each, with nothing taken away by the factor.
  expect(timeFor(trial)).toBe(44_000);
});

it('makes a race of three laps from a card, each time on another road', () => {
  const settings = parseCard(3);
  expect(settings.level).toEqual({ items: 'oil,pothole,alternating', type: 'CAR', factor: 0.3 });
  // Each call to `parseCard` has to draw a new seed.
  expect(settings.sublevel.seed).not.toBe(parseCard(3).sublevel.seed);
  const trial = trialOf(settings as Parameters<typeof trialOf>[0], true);
  expect(trial).toMatchObject({ size: 45, type: VehicleType.CAR, total_laps: 3 });
  // 45 segments at 2.2 seconds are 99 seconds; the factor 0.3 leaves 69.3. The product isn't exact
  // in floating point, so it is only compared closely.
  expect(timeFor(trial)).toBeCloseTo(69_300);
});

it('shows every road as a whole on the map, from its start at the lower edge', () => {
  const race = new EchoRace(() => {});
  for (const { sublevels } of levelsConfig.levels) {
    for (const { seed, size } of sublevels) {
      race.startTrial({ seed, size, items: [] });
      const { place } = fitRoad(race.road);
      const points = race.road.flatMap((segment) => segment.points.map(place));
      const all = points.flatMap(({ x, y }) => [x, y]);
      expect(Math.min(...all), `seed ${seed}`).toBeGreaterThanOrEqual(0);
      expect(Math.max(...all), `seed ${seed}`).toBeLessThanOrEqual(400);
      // On the map y grows downwards, so the largest y is the lower edge.
      expect(points[0].y).toBe(Math.max(...points.map(({ y }) => y)));
    }
  }
});
