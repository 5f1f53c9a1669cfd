/*
 * Plays a trial of traffic in fixed steps. `newTraffic` builds the town and three streams of
 * vehicles, for lanes with controlled lights, for the other lanes and for rails. Each call of
 * `step` then changes that one `Traffic` object in place: vehicles are let in, driven, held at red
 * lights, queued and checked for crashes, in this order. What happens on the way is pushed to
 * `news` for the board to show, while the counters feed the small functions that tell whether a
 * trial is won, lost or out of time.
 */
import { getRandom, randomFraction } from '#task-framework/core/random';
import { touches } from '#task-framework/game/boxes';
import {
  STEPS_PER_S,
  type Track,
  type Vehicle,
  drive,
  getNextVehicle,
  queueUp,
  startMoving,
  stop,
} from './driving';
import { type Lane, countDown, isVehicleEntering } from './lights';
import { type Town, newTown, putNewVehicle } from './town';
import { VEHICLES, type VehicleType } from './vehicle-kinds';

type RoadVehicle = Exclude<VehicleType, 'train'>;
/** Two texts: the shortest gap in seconds, and the longest. */
type Gaps = readonly string[];

export interface Trial {
  readonly types: readonly string[];
  /** Lanes without room cost points. */
  readonly trafficJam: boolean;
  readonly crashPermitted: number;
  /** A factor on all speeds. */
  readonly speed: number;
  /** The number of the town. */
  readonly graphics: number;
  /** To be brought through. */
  readonly cars: number;
  readonly secondsToComplete: number;
  readonly secondsBetweenControlled: Gaps;
  readonly secondsBetweenUncontrolled: Gaps;
  readonly secondsBetweenTrains: Gaps;
  readonly secondsToOpentrafficLight: number;
}

export type Happening =
  | { what: 'arrival' | 'train'; vehicle: Vehicle }
  | { what: 'crash'; vehicle: Vehicle; other: Vehicle }
  | { what: 'jam'; lane: Lane }
  | { what: 'time end' };

/** Puts one vehicle after the other on its tracks. */
interface Stream {
  readonly tracks: readonly Track[];
  readonly gaps: Gaps;
  /**
   * Kept per stream and set by `nextType`, even when the vehicle then finds no room. Trains never
   * set it, so their gaps are always drawn by chance.
   */
  previous?: VehicleType;
  /** Steps until the next one. */
  wait: number;
}

/** A trial that is being played, step by step. */
export interface Traffic {
  readonly trial: Trial;
  readonly town: Town;
  readonly controlled: Stream;
  readonly uncontrolled: Stream;
  readonly trains: Stream;
  steps: number;
  vehiclesReached: number;
  totalCollisions: number;
  /** What the board hasn't shown yet. */
  readonly news: Happening[];
}

/** `before` is the traffic whose last vehicles are not to come again at once. */
export function newTraffic(trial: Trial, worldHeight: number, before?: Traffic): Traffic {
  const town = newTown(trial.graphics, worldHeight);
  const stream = (tracks: readonly Track[], gaps: Gaps, last?: Stream): Stream => {
    // `previous` has to be in place before `nextGap` reads it: a lorry carried over from the
    // traffic before calls for the longest gap here, too.
    const made: Stream = { tracks, gaps, previous: last?.previous, wait: 0 };
    made.wait = nextGap(made);
    return made;
  };
  // Splits the lanes between two streams by the flag that `addZone` has set while the town was
  // built.
  const lanes = (controlled: boolean) =>
    town.lanes.filter((lane) => lane.controlled === controlled);
  return {
    trial,
    town,
    controlled: stream(lanes(true), trial.secondsBetweenControlled, before?.controlled),
    uncontrolled: stream(lanes(false), trial.secondsBetweenUncontrolled, before?.uncontrolled),
    trains: stream(town.rails, trial.secondsBetweenTrains),
    steps: 0,
    vehiclesReached: 0,
    totalCollisions: 0,
    news: [],
  };
}

/**
 * Counts whole seconds that have passed: with 60 seconds given, step 59 still shows 60 and step 60
 * shows 59. It stays at 0 if steps go on after the end.
 */
export const timeLeft = ({ trial, steps }: Traffic): number =>
  Math.max(0, trial.secondsToComplete - Math.floor(steps / STEPS_PER_S));

/**
 * Counts only vehicles with points, which come from the controlled stream.
 */
export const haveReachedEnoughVehicles = ({ trial, vehiclesReached }: Traffic): boolean =>
  vehiclesReached >= trial.cars;

/**
 * The permitted number itself is already too many: with 3, the third crash makes this true.
 */
export const haveTooManyCollisions = ({ trial, totalCollisions }: Traffic): boolean =>
  totalCollisions >= trial.crashPermitted;

/** One sixtieth of a second. */
export function step(traffic: Traffic): void {
  const { town, trial, news } = traffic;
  traffic.steps++;
  // Equality reports the end just once, but it needs a whole number of steps: 90 seconds end at
  // step 5400.
  if (traffic.steps === trial.secondsToComplete * STEPS_PER_S) news.push({ what: 'time end' });
  letIn(traffic);
  for (const light of town.trafficLights) {
    countDown(light, trial.secondsToOpentrafficLight * STEPS_PER_S);
  }
  // Lights and queues are tested at the new positions, so driving comes first. Crashes come last,
  // because a vehicle caught by a red light in this very step must already have its stop zone to
  // be spared.
  driveAll(traffic);
  for (const lane of town.lanes) holdAtLights(lane);
  for (const lane of town.lanes) {
    for (const vehicle of lane.vehicles) {
      const next = getNextVehicle(vehicle);
      // `next` is the one behind. It queues up as soon as it touches the one ahead, whether that
      // one stands or still moves; one that has stopped already is left alone.
      if (next && !next.stopped && touches(vehicle, next)) queueUp(next, vehicle);
    }
  }
  collide(traffic);
}

/**
 * Each stream that is due tries once and then waits for a new gap, even if its lane had no room: a
 * refused vehicle is dropped, not kept for the next step.
 */
function letIn(traffic: Traffic): void {
  const { trial, town, controlled, uncontrolled, trains, news } = traffic;
  if (isDue(controlled)) {
    const lane = getRandom(controlled.tracks) as Lane;
    const type = nextType(controlled, trial.types);
    const { points } = VEHICLES[type];
    const vehicle = putNewVehicle(town, lane, type, { speed: trial.speed, points });
    // `putNewVehicle` has just counted the refusal on the last vehicle of the lane, and `isJammed`
    // reads that count. So there must be a refusal before this test.
    if (!vehicle && trial.trafficJam && isJammed(lane)) news.push({ what: 'jam', lane });
    controlled.wait = nextGap(controlled);
  }
  if (isDue(uncontrolled)) {
    const type = nextType(uncontrolled, trial.types);
    const lane = getRandom(uncontrolled.tracks)!;
    // Without points it is not counted when it arrives, and a lane without room is no jam here.
    putNewVehicle(town, lane, type, { speed: trial.speed, points: 0 });
    uncontrolled.wait = nextGap(uncontrolled);
  }
  if (isDue(trains)) {
    const rail = getRandom(trains.tracks)!;
    const vehicle = putNewVehicle(town, rail, 'train', { speed: trial.speed, points: 0 });
    if (vehicle) news.push({ what: 'train', vehicle });
    trains.wait = nextGap(trains);
  }
}

/**
 * Counts down as it asks, so it may be called only once a step for each stream. A stream without
 * tracks never comes due and its wait stays untouched. Waits may be fractions, hence `<=`.
 */
const isDue = (stream: Stream): boolean => stream.tracks.length > 0 && --stream.wait <= 0;

/** A lorry needs room: after it comes the longest gap. */
function nextGap({ gaps, previous }: Stream): number {
  // With '2' and '4' and a share of 0.25 the gap is 2.5 seconds, or 150 steps. After a lorry the
  // share is 1, which gives 240.
  const [shortest, longest] = gaps.map(Number);
  const share = previous === 'lorry' ? 1 : randomFraction();
  return (shortest + share * (longest - shortest)) * STEPS_PER_S;
}

/** Never the same twice in a row. */
function nextType(stream: Stream, types: readonly string[]): RoadVehicle {
  const others = types.filter((type) => type !== stream.previous);
  // If the trial has a single type, nothing is left after the filter, and that type does come
  // again.
  const type = getRandom(others.length > 0 ? others : types) as RoadVehicle;
  stream.previous = type;
  return type;
}

function isJammed({ vehicles }: Lane): boolean {
  const last = vehicles.at(-1)!;
  // A standing vehicle blocks the lane at the first refusal; one that moves gets a second chance,
  // as it may just be slow to clear the start. The lane can't be empty here, since only a last
  // vehicle causes a refusal.
  return last.stopped || last.jammedTimes > 1;
}

function driveAll(traffic: Traffic): void {
  const { town, news } = traffic;
  for (const lane of town.lanes) {
    // A copy, because `remove` takes vehicles out of the lane's list during the loop. `drive`
    // tells whether the vehicle has left the world.
    for (const vehicle of [...lane.vehicles]) {
      if (!drive(vehicle, town.world)) continue;
      remove(vehicle);
      if (vehicle.points === 0) continue;
      traffic.vehiclesReached++;
      news.push({ what: 'arrival', vehicle });
    }
  }
  for (const rail of town.rails) {
    // Trains have no stop zones and nobody to wave on, so a new list without those that have left
    // is enough.
    rail.vehicles = rail.vehicles.filter((train) => !drive(train, town.world));
  }
}

/** The one behind it has a free way now. */
function remove(vehicle: Vehicle): void {
  // Looked up while the vehicle still stands in its track's list.
  const next = getNextVehicle(vehicle);
  const { vehicles } = vehicle.track;
  // The vehicle must still be on its track: for one that is gone `indexOf` gives -1, and `splice`
  // would take the last vehicle instead.
  vehicles.splice(vehicles.indexOf(vehicle), 1);
  // Else the zone would stay taken and `holdAtLights` would stop nobody there again.
  if (vehicle.stopZone) vehicle.stopZone.vehicle = undefined;
  if (next) startMoving(next, true);
}

function holdAtLights({ stopZones, vehicles }: Lane): void {
  for (const zone of stopZones) {
    // A zone holds one vehicle; those behind it are stopped by queueing up.
    if (!zone.light.isRed || zone.vehicle) continue;
    const entering = vehicles.find(
      (vehicle) => touches(zone, vehicle) && isVehicleEntering(zone, vehicle),
    );
    if (!entering) continue;
    // Both ends are linked: `remove` frees the zone through the vehicle, and `collide` spares a
    // vehicle that has one.
    zone.vehicle = entering;
    entering.stopZone = zone;
    stop(entering);
  }
}

/**
 * Who waits at a red light is safe from trains, and on a vertical road from crossing vehicles, too. Each vehicle crashes
 * once, whatever it touches.
 */
function collide(traffic: Traffic): void {
  const { lanes, rails } = traffic.town;
  for (const lane of lanes) {
    for (const vehicle of [...lane.vehicles]) {
      if (vehicle.stopZone) continue;
      // Looks only at tracks that run the other way; vehicles on parallel tracks never crash.
      const touchedOn = (tracks: readonly Track[]) =>
        tracks
          .filter(({ isVertical }) => isVertical !== lane.isVertical)
          .flatMap(({ vehicles }) => vehicles)
          .find((other) => touches(vehicle, other));
      // Two road vehicles are compared from the vertical one's side only, so that a pair counts as
      // one crash. Horizontal vehicles are tested against trains alone.
      const crossing = lane.isVertical ? touchedOn(lanes) : undefined;
      const other = crossing ?? touchedOn(rails);
      if (!other) continue;

      traffic.totalCollisions++;
      traffic.news.push({ what: 'crash', vehicle, other });
      remove(vehicle);
      // Both road vehicles vanish, but a train drives on.
      if (crossing) remove(crossing);
    }
  }
}
