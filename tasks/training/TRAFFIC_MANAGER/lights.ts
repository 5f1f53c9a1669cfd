import type { Point } from '#task-framework/core/screen-points';
import type { Box } from '#task-framework/game/boxes';
import { type Track, type Vehicle, startMoving } from './driving';
import type { LightRecord, Side } from './layouts';

/** The square before a light in which a vehicle waits while it is red. */
export interface StopZone extends Box {
  readonly light: TrafficLight;
  readonly lane: Lane;
  vehicle?: Vehicle;
}

export interface Lane extends Track {
  readonly stopZones: StopZone[];
  /** The player has to do with it: its vehicles bring points. */
  controlled: boolean;
}

export interface TrafficLight {
  readonly config: LightRecord;
  x: number;
  y: number;
  isRed: boolean;
  readonly stopZones: StopZone[];
  /** Steps since the countdown began that changes it by itself. */
  countdown?: number;
}

export const ZONE_SIZE = 44;
/** Half a lane with its lines. */
const HALF_LANE = 23;
/** A vehicle whose front is further in a zone drives on. */
const ENTERING = 15;

/** Of the housing's picture. */
export const HOUSINGS = {
  vertical: { width: 140, height: 180 },
  horizontal: { width: 180, height: 140 },
} as const;

export const isControlled = ({ config }: TrafficLight): boolean => config.controlled !== false;
export const isControlledPartially = ({ config }: TrafficLight): boolean =>
  config.controlled === 'partial';

export function toggleLight(light: TrafficLight): void {
  if (light.isRed) turnGreen(light);
  else turnRed(light);
}

export function turnRed(light: TrafficLight): void {
  light.isRed = true;
  light.countdown = light.config.controlled === true ? undefined : 0;
}

function turnGreen(light: TrafficLight): void {
  light.isRed = false;
  light.countdown = isControlled(light) ? undefined : 0;
  for (const zone of light.stopZones) {
    const { vehicle } = zone;
    if (!vehicle) continue;
    zone.vehicle = vehicle.stopZone = undefined;
    startMoving(vehicle, true);
  }
}

/** One step. The ring changes the light when it is full. */
export function countDown(light: TrafficLight, steps: number): void {
  if (light.countdown === undefined) return;
  light.countdown++;
  if (light.countdown >= steps) toggleLight(light);
}

const TURNS: Readonly<Record<Side, number>> = { right: -90, left: 90, top: 180, bottom: 0 };

/** Where a light's arrow is, seen from the middle of its housing, and how it is turned. */
export function positionArrow({
  side,
  height,
  orientation,
}: LightRecord): Point & { angle: number } {
  const { width: W, height: H } = HOUSINGS[orientation];
  const isFlat = orientation === 'horizontal';
  const isOnNarrowSide = isFlat === (side === 'left' || side === 'right');
  const [across, along] = isOnNarrowSide ? [1.8, 7] : [2, 3.7];
  const atSide: Record<Side, Partial<Point>> = {
    right: { x: W / across },
    left: { x: -W / across },
    top: { y: -H / across },
    bottom: { y: isFlat ? W / 2.6 : W / 1.4 },
  };
  const shifted: Record<Side, Partial<Point>> = {
    left: { x: -W / along },
    right: { x: W / along },
    top: { y: -H / along },
    bottom: { y: H / along },
  };
  return { x: 0, y: 0, ...atSide[side], ...shifted[height], angle: TURNS[side] };
}

/** Beside the arrow of its light, over the lane. */
export function placeZone(zone: StopZone): void {
  const { light, lane } = zone;
  const arrow = positionArrow(light.config);
  const [x, y] = [light.x + arrow.x, light.y + arrow.y];
  const isNormalSense = lane.sense === 1;
  const left = lane.isVertical ? lane.centre - HALF_LANE : isNormalSense ? x : x - ZONE_SIZE;
  const top = lane.isVertical ? (isNormalSense ? y + 4 : y - 40) : lane.centre - HALF_LANE;
  zone.x = left + ZONE_SIZE / 2;
  zone.y = top + ZONE_SIZE / 2;
}

export function isVehicleEntering({ x, y, lane }: StopZone, vehicle: Vehicle): boolean {
  const { isVertical, sense } = lane;
  const front = isVertical
    ? vehicle.y + (sense * vehicle.height) / 2
    : vehicle.x + (sense * vehicle.width) / 2;
  const line = (isVertical ? y : x) - sense * (ZONE_SIZE / 2 - ENTERING);
  const way = sense * (line - front);
  // On the line itself only those on horizontal roads still stop.
  return isVertical ? way > 0 : way >= 0;
}
