import { getRandom, randomBelow, randomFraction } from '#task-framework/core/random';

/** Services count by their place in the row: fuel in four colours, then two that any car may need. */
export const FUELS = 4;
export const SERVICES = 6;

/** Below this level new services are explained, from it on colours that change. */
export const COLOR_CHANGE_LEVEL = 6;

export interface StationTrial {
  lanes: number;
  /** The first so many services are offered. */
  number_of_pumps: number;
  speed: number;
  /** Milliseconds from car to car. */
  delay: number;
  /** Milliseconds that a car waits for its service. */
  patience: number;
  /** Seconds that a service takes. */
  timeoutFullTank: number;
  /** Percent of cars that change colour when they stop. */
  change_attendance: number;
}

/** Pixels of the board. A turned screen changes them in play. */
export interface Road {
  /** Where cars come in. */
  startX: number;
  /** Where the middle of a car comes to stand. */
  stopX: number;
  endX: number;
  carWidth: number;
}

/** `finished` is a car that has been judged and has yet to start. */
export type Phase = 'arriving' | 'waiting' | 'filling' | 'ready' | 'finished' | 'leaving';

export interface Car {
  readonly lane: number;
  /** The fuel of the same colour has the same number. */
  color: number;
  /** Its middle. */
  x: number;
  phase: Phase;
  /** How long a standing car stays in its phase. It falls below 0 where the tutorial waits. */
  msLeft: number;
  /** What it asks for, from its stop on. */
  service?: number;
  isRight?: boolean;
}

/** One run of the board. */
export interface Station {
  readonly trial: StationTrial;
  readonly road: Road;
  /** No other cars come then, and nobody loses patience. */
  readonly isTutorial: boolean;
  /** Front cars first. */
  readonly carsByLane: readonly Car[][];
  msToNextCar: number;
}

export type Happening = 'stopped' | 'filled' | 'finished' | 'left' | 'gone';

const SPEED_UNIT = 0.07;
/** A lane takes the next car when all others are this far in. */
const ENTRY = 192;
const BLINK_MS = 500;
const START_MS = 500;
const DOUBLE_PRESS_MS = 400;

export function newStation(trial: StationTrial, road: Road, isTutorial = false): Station {
  const carsByLane = Array.from({ length: trial.lanes }, () => []);
  return { trial, road, isTutorial, carsByLane, msToNextCar: 0 };
}

export function addCar({ road, carsByLane }: Station, lane: number, color: number): Car {
  const car: Car = {
    lane,
    color,
    x: road.startX - road.carWidth / 2,
    phase: 'arriving',
    msLeft: 0,
  };
  carsByLane[lane].push(car);
  return car;
}

/** One step of play. */
export function runStation(station: Station, ms: number): [Happening, Car][] {
  const happenings: [Happening, Car][] = [];
  if (!station.isTutorial) sendCars(station, ms);
  for (const lane of station.carsByLane) {
    let ahead: Car | undefined;
    for (const car of [...lane]) {
      const isDriving = car.phase === 'arriving' || car.phase === 'leaving';
      const happening = isDriving ? drive(station, car, ahead, ms) : wait(station, car, ms);
      if (happening) happenings.push([happening, car]);
      ahead = car;
    }
  }
  return happenings;
}

/** The emptiest lane gets the car, unless its last one is still in the way. */
function sendCars(station: Station, ms: number): void {
  const { trial, road, carsByLane } = station;
  station.msToNextCar -= ms;
  if (station.msToNextCar > 0) return;
  station.msToNextCar += trial.delay;
  const color = randomBelow(Math.min(trial.number_of_pumps, FUELS));
  const fewest = Math.min(...carsByLane.map((cars) => cars.length));
  const lane = carsByLane.findIndex((cars) => cars.length === fewest);
  if (carsByLane[lane].every(({ x }) => x >= road.startX + ENTRY)) addCar(station, lane, color);
}

function drive(
  { trial, road, carsByLane }: Station,
  car: Car,
  ahead: Car | undefined,
  ms: number,
): Happening | undefined {
  const x = car.x + (SPEED_UNIT * trial.speed * ms) / 1000;
  if (ahead && ahead.x - x < road.carWidth) return undefined;
  car.x = x;
  if (car.phase === 'leaving') {
    if (x - road.carWidth / 2 <= road.endX) return undefined;
    const lane = carsByLane[car.lane];
    lane.splice(lane.indexOf(car), 1);
    return 'gone';
  }
  if (x < road.stopX) return undefined;
  car.x = road.stopX;
  stop(trial, car);
  return 'stopped';
}

function stop({ number_of_pumps, change_attendance, patience }: StationTrial, car: Car): void {
  if (100 * randomFraction() < change_attendance) {
    const colors = [...Array(Math.min(number_of_pumps, FUELS)).keys()];
    car.color = getRandom(colors.filter((color) => color !== car.color)) ?? car.color;
  }
  const service = randomBelow(number_of_pumps);
  car.service = service < FUELS ? car.color : service;
  enter(car, 'waiting', patience);
}

function wait({ trial, isTutorial }: Station, car: Car, ms: number): Happening | undefined {
  car.msLeft -= ms;
  if (car.msLeft > 0) return undefined;
  if (car.phase === 'filling') {
    enter(car, 'ready', releaseMs(trial));
    return 'filled';
  }
  if (car.phase === 'finished') {
    car.phase = 'leaving';
    return 'left';
  }
  if (isTutorial) return undefined;
  finishCar(car, false);
  return 'finished';
}

function enter(car: Car, phase: Phase, ms: number): void {
  car.phase = phase;
  car.msLeft = ms;
}

/** The way out is open for whole blinks of the bay. */
const releaseMs = ({ patience }: StationTrial) => (Math.floor(patience / BLINK_MS) + 1) * BLINK_MS;

/** How brightly the bay of a car shows: a ready one makes it blink. */
export function brightnessOf({ trial }: Station, { phase, msLeft }: Car): number {
  if (phase !== 'ready') return 1;
  const part = ((releaseMs(trial) - msLeft) % BLINK_MS) / BLINK_MS;
  return Math.abs(1 - 2 * part);
}

/** Which part of its patience or of its service is over, from 0 to 1. */
export function progressOf({ trial }: Station, { phase, msLeft }: Car): number {
  const whole = phase === 'filling' ? 1000 * trial.timeoutFullTank : trial.patience;
  return Math.min(1, 1 - msLeft / whole);
}

/** Begins a service if the car waits for it. */
export function serveCar({ trial }: Station, car: Car, service: number): boolean {
  if (car.phase !== 'waiting' || car.service !== service) return false;
  enter(car, 'filling', 1000 * trial.timeoutFullTank);
  return true;
}

/** The second press of a double click that brought the service isn't meant for the bay. */
export const hasJustBeenServed = ({ trial }: Station, { phase, msLeft }: Car) =>
  phase === 'filling' && 1000 * trial.timeoutFullTank - msLeft < DOUBLE_PRESS_MS;

/** Judges a car that stands there. Answers whether it hadn't been judged yet. */
export function finishCar(car: Car, isRight: boolean): boolean {
  if (car.isRight !== undefined) return false;
  car.isRight = isRight;
  enter(car, 'finished', START_MS);
  return true;
}
