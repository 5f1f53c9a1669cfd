import { type Box, moveBox, touches } from '#task-framework/game/boxes';
import type { Sense } from './layouts';
import type { VehicleType } from './vehicle-kinds';

export const STEPS_PER_S = 60;
const ACCELERATION = 5000;
/** A queue gets going one after the other. */
const FOLLOW_STEPS = 0.2 * STEPS_PER_S;

/** A straight way across the town: a lane or a rail. */
export interface Track {
  readonly isVertical: boolean;
  readonly sense: Sense;
  /** The middle line. */
  centre: number;
  /** The front-most first. */
  vehicles: Vehicle[];
}

/** On a road or on rails. */
export interface Vehicle extends Box {
  readonly type: VehicleType;
  readonly sprite: string;
  readonly track: Track;
  /** What it brings when it gets through. */
  readonly points: number;
  /** Pixels a second. Vehicles that drive off together have one and the same. */
  velocity: { pace: number };
  acceleration: number;
  /** Its top speed, and the one to which it is held at present. */
  speed: number;
  limit: number;
  stopped: boolean;
  /** What holds it at a red light. */
  stopZone?: { vehicle?: Vehicle };
  /** Vehicles that found no room behind it. */
  jammedTimes: number;
  hasEntered: boolean;
  follows?: { leader: Vehicle; inSteps: number };
}

/** The one behind it. */
export function getNextVehicle(vehicle: Vehicle): Vehicle | undefined {
  const { vehicles } = vehicle.track;
  const place = vehicles.indexOf(vehicle);
  return place < 0 ? undefined : vehicles[place + 1];
}

/** `chain` lets those behind it follow. */
export function startMoving(vehicle: Vehicle, chain = false): void {
  if (vehicle.stopZone) return;
  vehicle.stopped = false;
  vehicle.limit = vehicle.speed;
  vehicle.acceleration = ACCELERATION;
  const next = chain ? waitingBehind(vehicle) : undefined;
  if (next) next.follows = { leader: vehicle, inSteps: FOLLOW_STEPS };
}

/** A fast vehicle goes with the one that leads the queue, a slow one at its own pace. */
function putVelocityOfVehicleIfSlower(vehicle: Vehicle, leader: Vehicle): void {
  if (vehicle.stopZone) return;
  const isThere = leader.track.vehicles.includes(leader);
  if (!isThere || leader.limit > vehicle.speed) return startMoving(vehicle, true);
  // It has come to the next red light already, and will lead the queue off from there.
  if (leader.stopped) return;

  vehicle.stopped = false;
  vehicle.velocity = leader.velocity;
  vehicle.limit = leader.limit;
  const next = waitingBehind(vehicle);
  if (next) putVelocityOfVehicleIfSlower(next, leader);
}

export function stop(vehicle: Vehicle): void {
  vehicle.stopped = true;
  vehicle.velocity = { pace: 0 };
  vehicle.acceleration = 0;
}

/** A vehicle has come up to the one in front of it: it stops, too, or keeps to its speed from now on. */
export function queueUp(vehicle: Vehicle, front: Vehicle): void {
  if (front.stopped) return stop(vehicle);
  vehicle.velocity = front.velocity;
  vehicle.limit = vehicle.speed = front.limit;
}

/** One step on its way. Answers whether it has left the world. */
export function drive(vehicle: Vehicle, world: Box): boolean {
  const { track, follows } = vehicle;
  if (follows && --follows.inSteps <= 0) {
    vehicle.follows = undefined;
    putVelocityOfVehicleIfSlower(vehicle, follows.leader);
  }

  const { velocity, acceleration, limit } = vehicle;
  velocity.pace = Math.min(velocity.pace + acceleration / STEPS_PER_S, limit);
  vehicle[track.isVertical ? 'vy' : 'vx'] = track.sense * velocity.pace;
  moveBox(vehicle, 1 / STEPS_PER_S);

  const isInWorld = touches(vehicle, world);
  vehicle.hasEntered ||= isInWorld;
  return vehicle.hasEntered && !isInWorld;
}

function waitingBehind(vehicle: Vehicle): Vehicle | undefined {
  const next = getNextVehicle(vehicle);
  return next?.stopped && !next.stopZone ? next : undefined;
}
