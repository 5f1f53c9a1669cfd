import { randomFraction } from '#task-framework/core/random';
import { VEHICLE_COLORS, VEHICLE_PROPERTIES, type VehicleType } from './vehicle-types';

/** All distances are counted in units of the road, from its lower end up to the front of a vehicle. */
export const ROAD_LENGTH = 9421;
export const START_LINE = 853;
/** Percent of the road. */
const ROAD_FINISH_ZONE = 89;
const ROAD_CRASH_ZONE = 94.8;

const ROAD_LANES = VEHICLE_COLORS.length;
export const ROAD_PLAYER_LANE = 2;

const VEHICLE_PARACHUTE_SCALE = 4;
/** A braking vehicle goes on at this speed until it is in the finish zone. */
const VEHICLE_MIN_VELOCITY = 5;
const ROAD_FINISH_ZONE_ACCELERATE_MULTIPLIER = 0.4;
const RACE_ADVANTAGE_MULTIPLIER = 2;
/** Rivals brake earlier by this factor where little of the road is to be seen. */
const SMALL_WINDOW_BRAKE = 0.95;

/** What all races of a trial have in common. */
export interface RaceSettings {
  type: VehicleType;
  acceleration: number;
  /** Seconds: the more, the longer rivals wait at the green light. */
  accelerateLapse: number;
  /** The more, the later rivals brake. */
  advantage: number;
  isSmallWindow: boolean;
}

/** Speeds count in units of the road for each step of play. */
export interface Vehicle {
  readonly lane: number;
  readonly isPlayer: boolean;
  /** Out of the trial. */
  disabled: boolean;
  distance: number;
  velocity: number;
  /** A braking vehicle gets no slower than this. */
  minVelocity: number;
  acceleration: number;
  topAcceleration: number;
  /** Rivals set off so many milliseconds after green, and brake at this distance. */
  delayMs: number;
  brakesAt: number;
  /** It has not set off yet. */
  stopped: boolean;
  parachuted: boolean;
  crashed: boolean;
  /** It has come to the finish zone. */
  finished: boolean;
  /** The place in the race, from 1, and the one that it keeps; 0 for none yet. */
  position: number;
  finalPosition: number;
}

export interface Race extends RaceSettings {
  readonly vehicles: readonly Vehicle[];
  readonly player: Vehicle;
  /** How many are still in the trial. */
  lanes: number;
  /** Milliseconds since the green light. */
  ms: number;
  /** From the green light on. A race that isn't started stands still. */
  started: boolean;
  /** Everybody rests, and the result can be told. */
  finished: boolean;
  /** The player has been told to brake. */
  wasNoticed: boolean;
}

export type RaceEvent =
  | { type: 'setOff' | 'brake' | 'arrive' | 'crash'; vehicle: Vehicle }
  /** The player has lost all speed, everybody rests, the player has to brake. */
  | { type: 'standstill' | 'finished' | 'notice' };

/** The first race of a trial. */
export function newRace(settings: RaceSettings): Race {
  const vehicles = VEHICLE_COLORS.map((_, lane) => atStart(lane));
  const player = vehicles[ROAD_PLAYER_LANE];
  return lineUp({ ...settings, vehicles, player, lanes: ROAD_LANES, ...BEFORE_START });
}

const BEFORE_START = { ms: 0, started: false, finished: false, wasNoticed: false };

/** Puts whoever is still in the trial back on the start line. */
export function lineUp(race: Race): Race {
  Object.assign(race, BEFORE_START);
  for (const vehicle of race.vehicles) {
    const { disabled } = vehicle;
    Object.assign(vehicle, atStart(vehicle.lane), { disabled, brakesAt: drawBrakePoint(race) });
  }
  updatePositions(race);
  return race;
}

const atStart = (lane: number): Vehicle => ({
  lane,
  isPlayer: lane === ROAD_PLAYER_LANE,
  disabled: false,
  distance: START_LINE,
  velocity: 0,
  minVelocity: 0,
  acceleration: 0,
  topAcceleration: 0,
  delayMs: Infinity,
  brakesAt: Infinity,
  stopped: true,
  parachuted: false,
  crashed: false,
  finished: false,
  position: 0,
  finalPosition: 0,
});

/** More rivals and more advantage lead closer to the finish zone. */
function drawBrakePoint({ type, lanes, advantage, isSmallWindow }: Race): number {
  const { brake } = VEHICLE_PROPERTIES[type];
  const extra = (lanes - 1) * advantage * RACE_ADVANTAGE_MULTIPLIER;
  const percent = isSmallWindow ? brake * SMALL_WINDOW_BRAKE : brake;
  return distanceAt(percent) + extra * (1 + randomFraction());
}

export const distanceAt = (percent: number) => (percent / 100) * ROAD_LENGTH;

export const hasReached = ({ distance }: Vehicle, percent: number) =>
  distance >= distanceAt(percent);

export const vehiclesIn = ({ vehicles }: Race) => vehicles.filter(({ disabled }) => !disabled);

/** The light is green. */
export function drawDelays(race: Race): void {
  const delay = (race.accelerateLapse / 2) * (race.lanes / 2) * 1000;
  for (const vehicle of vehiclesIn(race)) vehicle.delayMs = delay * (1 + randomFraction());
}

export function setOff({ type, acceleration }: Race, vehicle: Vehicle): void {
  const { mass, acceleration: factor } = VEHICLE_PROPERTIES[type];
  vehicle.acceleration = vehicle.topAcceleration = (2 / mass) * acceleration * factor;
  vehicle.stopped = false;
}

/** Lost acceleration can be won back, but no more than that. */
export function accelerate(vehicle: Vehicle, change: number): void {
  if (vehicle.stopped || vehicle.finished) return;
  vehicle.acceleration = Math.min(vehicle.acceleration + change, vehicle.topAcceleration);
}

export function brake({ type }: Race, vehicle: Vehicle): void {
  vehicle.parachuted = true;
  vehicle.minVelocity = VEHICLE_MIN_VELOCITY;
  vehicle.acceleration = -VEHICLE_PARACHUTE_SCALE / VEHICLE_PROPERTIES[type].mass;
}

/** The player has set off and may still brake. */
const isOnTheWay = ({ finished, player }: Race) =>
  !finished && !player.stopped && !player.parachuted && !player.crashed;

/** One step of play. A guided player is told by the tutorial when to brake. */
export function stepRace(race: Race, ms: number, isGuided = false): RaceEvent[] {
  if (!race.started) return [];
  const { player, type } = race;
  const vehicles = vehiclesIn(race);
  const events: RaceEvent[] = [];
  race.ms += ms;

  for (const vehicle of vehicles) {
    if (!vehicle.isPlayer && vehicle.stopped && race.ms >= vehicle.delayMs) {
      setOff(race, vehicle);
      events.push({ type: 'setOff', vehicle });
    }
    move(race, vehicle);
  }
  updatePositions(race);
  for (const vehicle of vehicles) {
    if (vehicle.finished || !hasReached(vehicle, ROAD_FINISH_ZONE)) continue;
    enterFinishZone(race, vehicle);
    events.push({ type: 'arrive', vehicle });
  }
  for (const vehicle of vehicles) {
    if (vehicle.isPlayer || vehicle.parachuted || vehicle.distance < vehicle.brakesAt) continue;
    brake(race, vehicle);
    events.push({ type: 'brake', vehicle });
  }
  for (const vehicle of vehicles) {
    if (vehicle.crashed || !hasReached(vehicle, ROAD_CRASH_ZONE)) continue;
    crash(race, vehicle);
    events.push({ type: 'crash', vehicle });
  }

  if (player.velocity === 0 && isOnTheWay(race)) {
    race.finished = true;
    events.push({ type: 'standstill' });
  }
  const rests = ({ crashed, finished, velocity }: Vehicle) =>
    (crashed || finished) && velocity === 0;
  if (!race.finished && vehicles.every(rests)) {
    race.finished = true;
    events.push({ type: 'finished' });
  }
  const isDue = isOnTheWay(race) && hasReached(player, VEHICLE_PROPERTIES[type].notice);
  if (isDue && !race.wasNoticed && !isGuided) {
    race.wasNoticed = true;
    events.push({ type: 'notice' });
  }
  return events;
}

function move({ type }: Race, vehicle: Vehicle): void {
  const { acceleration, minVelocity } = vehicle;
  if (acceleration < 0 || vehicle.velocity < VEHICLE_PROPERTIES[type].speed) {
    vehicle.velocity += acceleration;
  }
  vehicle.velocity = Math.max(vehicle.velocity, minVelocity, 0);
  if (vehicle.velocity === 0 && acceleration < 0) vehicle.acceleration = 0;
  vehicle.distance += vehicle.velocity;
}

/** Whoever has braked comes to rest here. The others go on towards the barrier. */
function enterFinishZone(race: Race, vehicle: Vehicle): void {
  const { speed, mass } = VEHICLE_PROPERTIES[race.type];
  if (vehicle.parachuted) {
    vehicle.acceleration = (-speed / mass) * ROAD_FINISH_ZONE_ACCELERATE_MULTIPLIER;
  }
  vehicle.minVelocity = 0;
  vehicle.finished = true;
  // A crashed vehicle comes here once more, and keeps its place.
  if (!vehicle.finalPosition) fixPosition(vehicle, vehiclesIn(race).filter(hasArrived).length);
}

const hasArrived = ({ finished, crashed }: Vehicle) => finished && !crashed;

/** The first crash takes the last place, the second one the place before it. */
function crash(race: Race, vehicle: Vehicle): void {
  const vehicles = vehiclesIn(race);
  Object.assign(vehicle, { crashed: true, finished: false });
  vehicle.velocity = vehicle.minVelocity = vehicle.acceleration = 0;
  for (const other of vehicles.filter(hasArrived)) {
    if (other.finalPosition > vehicle.finalPosition) fixPosition(other, other.finalPosition - 1);
  }
  fixPosition(vehicle, race.lanes - vehicles.filter(({ crashed }) => crashed).length + 1);
}

function fixPosition(vehicle: Vehicle, position: number): void {
  vehicle.position = vehicle.finalPosition = position;
}

/** Behind those who have arrived come the others in their order on the road, and then who has crashed. */
function updatePositions(race: Race): void {
  const vehicles = vehiclesIn(race);
  const others = vehicles.filter((vehicle) => !hasArrived(vehicle)).sort(inOrder);
  const arrived = vehicles.length - others.length;
  others.forEach((vehicle, i) => (vehicle.position = arrived + i + 1));
}

function inOrder(a: Vehicle, b: Vehicle): number {
  if (a.crashed !== b.crashed) return a.crashed ? 1 : -1;
  if (a.crashed) return a.finalPosition - b.finalPosition;
  return b.distance - a.distance || a.lane - b.lane;
}

const POINTS: Record<number, readonly number[]> = {
  2: [3, -1],
  3: [3, 0, -1],
  4: [3, 1, 0, -1],
  5: [3, 1, 0, -1, -2],
};

export const getScorePoints = (position: number, racers: number) =>
  POINTS[racers]?.[position - 1] ?? 0;

export interface Verdict {
  key: 'crashed' | 'failure' | 'success';
  points: number;
  hasFailed: boolean;
  hasWonFinal: boolean;
}

/** The result of a finished race. The last one drops out, unless that is the player. */
export function completeRace(race: Race): Verdict {
  const { player, lanes: racers } = race;
  const position = player.finished ? player.finalPosition : racers;
  const hasFailed = player.crashed || position === racers;

  const last = vehiclesIn(race).find((vehicle) => vehicle.position === racers);
  // With nobody left to beat, no race could be won any more.
  const isLostFinal = racers === 2 && hasFailed;
  if (last && !last.isPlayer && player.finished && !isLostFinal) {
    last.disabled = true;
    race.lanes--;
  }
  return {
    key: player.crashed ? 'crashed' : hasFailed ? 'failure' : 'success',
    points: getScorePoints(position, racers),
    hasFailed,
    hasWonFinal: racers === 2 && position === 1,
  };
}

/** Above it the player is slowed down. */
const EQUILIBRIUM_MAX_NUMBER = 8;
const EQUILIBRIUM_CORRECT_ACCELERATE = 0.05;
const RACE_KEYS_CORRECT_ACCELERATE = 0.1;

/** What an answer to a key prompt changes. */
export function judgeKey({ type, player }: Race, isCorrect: boolean): void {
  const { speed, missDivisor } = VEHICLE_PROPERTIES[type];
  accelerate(player, isCorrect ? RACE_KEYS_CORRECT_ACCELERATE : -speed / missDivisor);
}

/** What so many moments off balance change. */
export function judgeBalance({ type, player }: Race, imbalance: number): void {
  const { speed, imbalanceDivisor } = VEHICLE_PROPERTIES[type];
  if (imbalance <= 0) accelerate(player, EQUILIBRIUM_CORRECT_ACCELERATE);
  else if (imbalance > EQUILIBRIUM_MAX_NUMBER) accelerate(player, -speed / imbalanceDivisor);
}
