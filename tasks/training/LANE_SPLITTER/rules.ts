import { randomBelow, randomFraction } from '#task-framework/core/random';

export const LANES = 8;
/** Lengths are in pixels of the board, speeds in pixels a step of play. */
export const ROAD_LENGTH = 1920;
export const PLAYER_X = 480;
const PLAYER_LENGTH = 182;
export const CAR_LENGTH = 210;
/** What of the motorbike can be hit, to both sides of its middle. */
const PLAYER_REACH = 0.3 * PLAYER_LENGTH;
/** In this last part of the road the next car of a lane finds no room yet. */
const ENTRANCE = 0.2 * ROAD_LENGTH;

const MIN_PLAYER_SPEED = 1;
export const MAX_PLAYER_SPEED = 3;
const SPEED_STEP = 0.05;
export const CAR_VX = 5;
const CAR_VX_OPPOSITE = 8;
/** Traffic counts steps by this length. */
const FRAME_MS = 17;

const LANE_CHANGE_MS = 100;
export const BLINK_MS = 150;
const IMMUNE_MS = 8 * BLINK_MS;
const TIME_TO_DISABLE = 8000;

/** What a level asks for. */
export interface Trial {
  disableRandomly?: boolean;
  invertKeys?: boolean;
  subLevelUpEvents: number;
  /** The crashes that end the trial, below zero. */
  subLevelDownEvents: number;
  speed: number;
  minFrecuencyInSeconds: number;
  maxFrecuencyInSeconds: number;
  /** From the top. */
  oppositeLanes: number;
  /** From the bottom. */
  disabledLanes: number;
}

export interface Car {
  readonly lane: number;
  /** Its middle. */
  x: number;
}

/** What the step or the last move has brought. */
export type Happening =
  { what: 'crash' } | { what: 'overtake'; car: Car } | { what: 'laneChange'; lane: number };

/** A run along the road, trial after trial. */
export interface Ride {
  trial: Trial;
  /** Time of play. */
  ms: number;
  /** In the order in which they came. */
  cars: Car[];
  /** Less than `CAR_LENGTH` on a screen that is wider than the board. */
  carLength: number;
  /** Already the new one while the motorbike changes lanes. */
  playerLaneIndex: number;
  lastLane: number;
  laneChangeEndsMs: number;
  immuneUntilMs: number;
  playerSpeed: number;
  trialStartSpeed: number;
  carsPassed: number;
  crashesLeft: number;
  randomlyDisabledLaneIndex?: number;
  nextRandomlyDisabledLane: number;
  /** Steps since the last car has come. */
  frameCounter: number;
  nextCarTimeStamp: number;
  news: Happening[];
}

export const newRide = (): Ride => ({
  // The first one starts before the first step.
  trial: {} as Trial,
  ms: 0,
  cars: [],
  carLength: CAR_LENGTH,
  playerLaneIndex: 3,
  lastLane: 3,
  laneChangeEndsMs: 0,
  immuneUntilMs: 0,
  playerSpeed: MIN_PLAYER_SPEED,
  trialStartSpeed: 1,
  carsPassed: 0,
  crashesLeft: 0,
  nextRandomlyDisabledLane: 0,
  frameCounter: 0,
  nextCarTimeStamp: 0,
  news: [],
});

export const isOpposite = ({ trial }: Ride, lane: number) => lane < trial.oppositeLanes;

export const firstClosedLane = ({ disabledLanes }: Trial) => LANES - disabledLanes;

const isOnRoad = (lane: number) => lane >= 0 && lane < LANES;

export const isClosed = (ride: Ride, lane: number) =>
  isOnRoad(lane) &&
  (lane >= firstClosedLane(ride.trial) || lane === ride.randomlyDisabledLaneIndex);

/** At speed 1. */
export const velocityOf = (ride: Ride, lane: number) =>
  isOpposite(ride, lane) ? CAR_VX_OPPOSITE : CAR_VX;

export const speedOf = ({ playerSpeed, trial }: Ride) => playerSpeed * trial.speed;

export const isImmune = ({ ms, immuneUntilMs }: Ride) => ms < immuneUntilMs;

/** How far a lane change is, from 0 to 1. */
export const laneChangeOf = ({ ms, laneChangeEndsMs }: Ride) =>
  Math.min(1, 1 - (laneChangeEndsMs - ms) / LANE_CHANGE_MS);

export function startTrial(
  ride: Ride,
  trial: Trial,
  { level, sublevel }: { level: number; sublevel: number },
): void {
  if (sublevel === 0) ride.playerSpeed = MIN_PLAYER_SPEED;
  else if (level > 1) {
    ride.trialStartSpeed += SPEED_STEP;
    ride.playerSpeed = ride.trialStartSpeed;
  }
  Object.assign(ride, {
    trial,
    cars: [],
    carsPassed: 0,
    crashesLeft: -trial.subLevelDownEvents,
    // A move that is still under way would hold up those that follow here.
    laneChangeEndsMs: ride.ms,
    randomlyDisabledLaneIndex: undefined,
    nextRandomlyDisabledLane: ride.ms,
  });
  if (isClosed(ride, ride.playerLaneIndex)) changeLane(ride, -1);
  if (trial.disableRandomly) disableLaneRandomly(ride);
}

/** One step of play. */
export function step(ride: Ride, ms: number, hasTraffic = true): void {
  ride.ms += ms;
  const speed = speedOf(ride);
  for (const car of [...ride.cars]) moveCar(ride, car, speed);
  if (hasTraffic) {
    ride.frameCounter++;
    if (FRAME_MS * ride.frameCounter * ride.playerSpeed > ride.nextCarTimeStamp) addCar(ride);
  }
  if (ride.trial.disableRandomly && ride.ms > ride.nextRandomlyDisabledLane) {
    disableLaneRandomly(ride);
  }
}

export function verdictOf({ crashesLeft, carsPassed, trial }: Ride) {
  if (crashesLeft === 0) return 'sublevel:down';
  return carsPassed >= trial.subLevelUpEvents ? 'sublevel:up' : undefined;
}

export function playerMove(ride: Ride, direction: 'up' | 'down'): void {
  changeLane(ride, (direction === 'up') === !ride.trial.invertKeys ? -1 : 1);
}

/** Answers whether the motorbike is to be faster (1) or slower (-1), even if it can't. */
export function playerChangeSpeed(ride: Ride, direction: 'left' | 'right'): 1 | -1 {
  const sign = (direction === 'right') === !ride.trial.invertKeys ? 1 : -1;
  const speed = ride.playerSpeed + sign * SPEED_STEP;
  ride.playerSpeed = Math.min(Math.max(speed, MIN_PLAYER_SPEED), MAX_PLAYER_SPEED);
  return sign;
}

/** Closed lanes are jumped over. */
function changeLane(ride: Ride, way: 1 | -1): void {
  if (ride.ms < ride.laneChangeEndsMs) return;
  let lane = ride.playerLaneIndex + way;
  while (isClosed(ride, lane)) lane += way;
  if (!isOnRoad(lane)) return;

  ride.lastLane = ride.playerLaneIndex;
  ride.playerLaneIndex = lane;
  ride.laneChangeEndsMs = ride.ms + LANE_CHANGE_MS;
  ride.news.push({ what: 'laneChange', lane });
}

function moveCar(ride: Ride, car: Car, speed: number): void {
  const { cars, carLength, playerLaneIndex, news } = ride;
  car.x -= velocityOf(ride, car.lane) * speed;

  const isHit =
    !isImmune(ride) &&
    car.lane === playerLaneIndex &&
    Math.abs(car.x - PLAYER_X) < carLength / 2 + PLAYER_REACH;
  const hasLeft = car.x < -carLength / 2;
  if (!isHit && !hasLeft) return;

  cars.splice(cars.indexOf(car), 1);
  if (isHit) {
    ride.crashesLeft--;
    ride.playerSpeed = MIN_PLAYER_SPEED;
    ride.immuneUntilMs = ride.ms + IMMUNE_MS;
    news.push({ what: 'crash' });
  } else if (!isOpposite(ride, car.lane)) {
    ride.carsPassed++;
    news.push({ what: 'overtake', car });
  }
}

/** Without room in the drawn lane the next step draws again. */
function addCar(ride: Ride): void {
  const { cars, carLength, trial } = ride;
  const lane = randomBelow(LANES);
  if (isClosed(ride, lane)) return;
  const last = cars.findLast((car) => car.lane === lane);
  if (last && last.x + carLength / 2 > ROAD_LENGTH - ENTRANCE) return;

  cars.push({ lane, x: ROAD_LENGTH + carLength / 2 });
  const { minFrecuencyInSeconds: min, maxFrecuencyInSeconds: max } = trial;
  ride.nextCarTimeStamp = 1000 * (min + (max - min) * randomFraction());
  ride.frameCounter = 0;
}

/** Closes another lane, or leaves that to the next step. */
function disableLaneRandomly(ride: Ride): void {
  if (ride.ms < ride.laneChangeEndsMs) return;
  const lane = drawLane(ride.trial);
  if (lane === ride.randomlyDisabledLaneIndex) return;

  ride.randomlyDisabledLaneIndex = lane;
  ride.nextRandomlyDisabledLane = ride.ms + TIME_TO_DISABLE;
  if (ride.playerLaneIndex !== lane) return;
  changeLane(ride, lane === 0 ? 1 : -1);
  ride.immuneUntilMs = ride.ms + IMMUNE_MS;
}

/** From the last oncoming lane to the last open one. */
function drawLane(trial: Trial): number {
  const bounds = [Math.max(trial.oppositeLanes - 1, 0), firstClosedLane(trial) - 1];
  const lowest = Math.min(...bounds);
  return lowest + randomBelow(Math.max(...bounds) - lowest + 1);
}
