/*
 * Builds a town from its layout and puts vehicles on its tracks. `newTown` first makes roads,
 * lanes, lights, stop zones and rails without a position; `placeTown` then gives them one, and can
 * do so again when the host's insets change. The lists of lanes and lights in a `Town` hold the
 * same objects as its roads, so a change is seen from both. `putNewVehicle` adds to the end of a
 * track's list, which therefore runs from the foremost vehicle to the last.
 */
import type { Point } from '#task-framework/core/screen-points';
import { type Box, touches } from '#task-framework/game/boxes';
import { getRandom } from '#task-framework/core/random';
import type { Insets } from '#task-framework/game/phaser/fit';
import { type Track, type Vehicle, startMoving } from './driving';
import { type Layout, type Orientation, type RoadRecord, layoutOf } from './layouts';
import {
  type Lane,
  type TrafficLight,
  ZONE_SIZE,
  isControlled,
  placeZone,
  turnRed,
} from './lights';
import { VEHICLES, VEHICLE_SCALE, type VehicleType, sizeOf } from './vehicle-kinds';

/** The part of the world for which towns are laid out; on desktops it goes on below. */
export const DESIGN = { width: 1920, height: 1080 };

/**
 * Both are measured across the road: neighbouring lanes lie 42 + 2 = 44 apart.
 */
const LANE_LENGTH = 42;
const LANE_LINE_LENGTH = 2;
/** How far outside vehicles begin. */
const START = { road: 200, rail: 450 };
/** Vertical vehicles keep more distance. */
const VERTICAL_GAP = 30;

export interface Road {
  readonly config: RoadRecord;
  readonly lanes: readonly Lane[];
  readonly trafficLights: readonly TrafficLight[];
}

/** The roads and rails of a layout with all that moves on them. */
export interface Town {
  readonly layout: Layout;
  readonly world: Box;
  readonly roads: readonly Road[];
  readonly rails: readonly Track[];
  readonly lanes: readonly Lane[];
  readonly trafficLights: readonly TrafficLight[];
  /** How far the host's insets push it. */
  shift: Point;
}

export function newTown(graphics: number, worldHeight: number): Town {
  const layout = layoutOf(graphics);
  const roads = layout.roads.map(newRoad);
  const town: Town = {
    layout,
    world: {
      x: DESIGN.width / 2,
      y: worldHeight / 2,
      width: DESIGN.width,
      height: worldHeight,
      vx: 0,
      vy: 0,
    },
    roads,
    rails: layout.rails.map((rail) => newTrack(rail.orientation, rail.sense)),
    lanes: roads.flatMap(({ lanes }) => lanes),
    trafficLights: roads.flatMap(({ trafficLights }) => trafficLights),
    shift: { x: 0, y: 0 },
  };
  // Until now all centres, lights and zones are at 0, so a town must not be used before this.
  placeTown(town);
  return town;
}

function newRoad(config: RoadRecord): Road {
  const lanes = config.lanes.map(({ sense }): Lane => ({
    ...newTrack(config.orientation, sense),
    stopZones: [],
    controlled: false,
  }));
  const trafficLights = config.trafficLights.map((record): TrafficLight => {
    const light: TrafficLight = { config: record, x: 0, y: 0, isRed: true, stopZones: [] };
    // A light names its lanes by their index in its own road, so the lanes have to be made first.
    for (const index of record.lanes) addZone(light, lanes[index]);
    turnRed(light);
    return light;
  });
  return { config, lanes, trafficLights };
}

const newTrack = (orientation: Orientation, sense: Track['sense']): Track => ({
  isVertical: orientation === 'vertical',
  sense,
  centre: 0,
  vehicles: [],
});

function addZone(light: TrafficLight, lane: Lane): void {
  const size = { width: ZONE_SIZE, height: ZONE_SIZE };
  // One object in two lists: the light reaches its zones through its own, and `holdAtLights` finds
  // the same ones through the lane.
  const zone = { light, lane, x: 0, y: 0, ...size, vx: 0, vy: 0 };
  light.stopZones.push(zone);
  lane.stopZones.push(zone);
  // One controlled light is enough: a further light that isn't controlled doesn't take the flag
  // back.
  lane.controlled ||= isControlled(light);
}

/** Moves a town as far inwards as its layout lets the host's insets push it. */
export function placeTown(town: Town, insets: Partial<Insets> = {}): void {
  const { layout, roads, rails } = town;
  // A side that the layout doesn't list among its margins counts as 0, however large the inset
  // there is.
  const kept = (side: keyof Insets) => (layout.margins.includes(side) ? (insets[side] ?? 0) : 0);
  // Insets on opposite sides work against each other: 40 at the left and 10 at the right move the
  // town by 30 to the right.
  const shift = { x: kept('left') - kept('right'), y: kept('top') - kept('bottom') };
  town.shift = shift;

  for (const { config, lanes, trafficLights } of roads) {
    lanes.forEach((lane, i) => {
      // Spreads the lanes evenly about the road's position: two lie at -22 and 22, three at -44, 0
      // and 44.
      const fromMiddle = (i - (lanes.length - 1) / 2) * (LANE_LENGTH + LANE_LINE_LENGTH);
      moveTrack(lane, config.position + fromMiddle, shift);
    });
    for (const light of trafficLights) {
      // Worked out from the layout each time, not from the last position, so repeated calls don't
      // add up.
      light.x = light.config.x + shift.x;
      light.y = light.config.y + shift.y;
      light.stopZones.forEach(placeZone);
    }
  }
  rails.forEach((rail, i) => moveTrack(rail, layout.rails[i].position, shift));
}

function moveTrack(track: Track, position: number, shift: Point): void {
  const across = track.isVertical ? 'x' : 'y';
  track.centre = position + shift[across];
  // Vehicles on their way move sideways with the track and keep how far they have come.
  for (const vehicle of track.vehicles) vehicle[across] = track.centre;
}

/** A vehicle at the start of a track, unless the last one is still there: that one is jammed once more. */
export function putNewVehicle(
  { world }: Town,
  track: Track,
  type: VehicleType,
  { speed, points }: { speed: number; points: number },
): Vehicle | undefined {
  // Made before it is known whether there is room, since the test needs its box.
  const vehicle = newVehicle(track, type, world, speed, points);
  const last = track.vehicles.at(-1);
  // Refused while the last one hasn't entered the town yet, even if the two wouldn't touch.
  if (last && (!last.hasEntered || touches(last, vehicle))) {
    last.jammedTimes++;
    return undefined;
  }
  track.vehicles.push(vehicle);
  startMoving(vehicle);
  // Trains gather speed slowly.
  if (type === 'train') vehicle.acceleration = 3 * VEHICLES.train.acceleration * vehicle.speed;
  return vehicle;
}

function newVehicle(
  track: Track,
  type: VehicleType,
  world: Box,
  factor: number,
  points: number,
): Vehicle {
  const { isVertical, sense, centre } = track;
  const { possibleSprites, speed: kindSpeed } = VEHICLES[type];
  const sprite = getRandom<string>(possibleSprites)!;
  const [length, breadth] = sizeOf(sprite).map((size) => size * VEHICLE_SCALE);
  const way = isVertical ? DESIGN.height : DESIGN.width;
  const distance = START[type === 'train' ? 'rail' : 'road'];
  // On a horizontal road vehicles begin at -200 or 2120, and trains at -450 or 2370, by their
  // sense.
  const start = sense === 1 ? -distance : way + distance;
  // A higher world makes vertical vehicles faster in proportion, so that they don't need longer to
  // cross it: at a height of 1350 the factor is 1.25.
  const speed = kindSpeed * factor * (isVertical ? world.height / DESIGN.height : 1);
  return {
    type,
    sprite,
    track,
    points,
    ...(isVertical
      ? { x: centre, y: start, width: breadth, height: length + VERTICAL_GAP }
      : { x: start, y: centre, width: length, height: breadth }),
    vx: 0,
    vy: 0,
    velocity: { pace: 0 },
    acceleration: 0,
    speed,
    limit: speed,
    stopped: false,
    jammedTimes: 0,
    hasEntered: false,
  };
}
