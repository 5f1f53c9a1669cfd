import { describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import {
  type Car,
  type Station,
  type StationTrial,
  addCar,
  brightnessOf,
  finishCar,
  hasJustBeenServed,
  newStation,
  runStation,
  serveCar,
} from './rules';

const TRIAL: StationTrial = {
  lanes: 2,
  number_of_pumps: 6,
  speed: 5000,
  delay: 3000,
  patience: 2300,
  timeoutFullTank: 2,
  change_attendance: 0,
};

const open = (values: Partial<StationTrial> = {}, isTutorial = true) =>
  newStation(
    { ...TRIAL, ...values },
    { startX: 0, stopX: 1536, endX: 1920, carWidth: 288 },
    isTutorial,
  );

/** Runs until something happens, and answers what, and after how many milliseconds. */
function next(station: Station, mostMs = 20_000) {
  for (let ms = 10; ms <= mostMs; ms += 10) {
    const [first] = runStation(station, 10);
    if (first) return { what: first[0], ms };
  }
  return undefined;
}

function waitingCar(station: Station, color = 1): Car {
  const car = addCar(station, 0, color);
  expect(next(station)?.what).toBe('stopped');
  return car;
}

describe('a station', () => {
  it('serves a car and gives it whole blinks to be let go', () => {
    const station = open();
    const car = waitingCar(station);
    // Without an end in the tutorial, as the clock is.
    expect(next(station)).toBeUndefined();
    expect(serveCar(station, car, (car.service! + 1) % 6)).toBe(false);
    expect(serveCar(station, car, car.service!)).toBe(true);
    expect(serveCar(station, car, car.service!)).toBe(false);
    expect(next(station)).toEqual({ what: 'filled', ms: 2000 });
    runStation(station, 250);
    expect(brightnessOf(station, car)).toBeCloseTo(0);
    expect(finishCar(car, true)).toBe(true);
    expect(finishCar(car, false)).toBe(false);
    expect(next(station)).toEqual({ what: 'left', ms: 500 });
    expect(next(station)?.what).toBe('gone');
    expect(station.carsByLane).toEqual([[], []]);
  });

  it('takes the second press of a double click for no press on the bay', () => {
    const station = open();
    const car = waitingCar(station);
    serveCar(station, car, car.service!);
    runStation(station, 200);
    expect(hasJustBeenServed(station, car)).toBe(true);
    runStation(station, 400);
    expect(hasJustBeenServed(station, car)).toBe(false);
    next(station);
    expect(hasJustBeenServed(station, car)).toBe(false);
  });

  it('loses cars that nobody serves or lets go', () => {
    const station = open({ delay: 1e6, lanes: 1 }, false);
    expect(next(station)?.what).toBe('stopped');
    expect(next(station)).toEqual({ what: 'finished', ms: 2300 });
    const [[car]] = station.carsByLane;
    expect(car.isRight).toBe(false);

    const other = open({ delay: 1e6, lanes: 1 }, false);
    next(other);
    const [[served]] = other.carsByLane;
    serveCar(other, served, served.service!);
    next(other);
    expect(next(other)).toEqual({ what: 'finished', ms: 2500 });
  });

  it('lets cars queue without touching, and sends none into a full lane', () => {
    const station = open({ lanes: 1, delay: 500, patience: 60_000 }, false);
    for (let ms = 0; ms < 30_000; ms += 10) runStation(station, 10);
    const places = station.carsByLane[0].map(({ x }) => x);
    expect(places[0]).toBe(1536);
    for (const [i, x] of places.slice(1).entries()) {
      expect(places[i] - x).toBeGreaterThanOrEqual(288);
      expect(places[i] - x).toBeLessThan(300);
    }
    expect(places.length).toBeLessThan(7);
  });

  it('sends each car into the emptiest lane', () => {
    const station = open({ delay: 3000, patience: 60_000 }, false);
    for (let ms = 0; ms < 10_000; ms += 10) runStation(station, 10);
    expect(station.carsByLane.map(({ length }) => length)).toEqual([2, 2]);
  });

  it.each([
    { pumps: 2, change: 0, colors: [0], services: [0] },
    { pumps: 2, change: 100, colors: [1], services: [1] },
    { pumps: 1, change: 100, colors: [0], services: [0] },
    { pumps: 6, change: 0, colors: [0], services: [0, 4, 5] },
    { pumps: 5, change: 100, colors: [1, 2, 3], services: [1, 2, 3, 4] },
  ])('$pumps pumps, colours change in $change %: cars ask for $services', (row) => {
    setRandomSource(seededSource(2));
    const station = open({ number_of_pumps: row.pumps, change_attendance: row.change });
    const cars = Array.from({ length: 60 }, () => {
      const car = waitingCar(station, 0);
      station.carsByLane[0].length = 0;
      return car;
    });
    setRandomSource();
    const found = (values: (number | undefined)[]) => [...new Set(values)].sort();
    expect(found(cars.map(({ color }) => color))).toEqual(row.colors);
    expect(found(cars.map(({ service }) => service))).toEqual(row.services);
  });
});
