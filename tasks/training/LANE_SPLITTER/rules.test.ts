/*
 * Tests the rules of the ride without any drawing. begin sets up a ride with a trial, pass lets
 * time go by in steps of a 60th of a second, and happenings reads and empties the news. Most tests
 * place cars or lanes by hand and leave the traffic off. A seeded random source gives the same
 * draws in every run.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import {
  LANES,
  PLAYER_X,
  type Ride,
  type Trial,
  isClosed,
  isImmune,
  newRide,
  playerChangeSpeed,
  playerMove,
  startTrial,
  step,
  verdictOf,
} from './rules';

const STEP_MS = 1000 / 60;
/**
 * Three overtaken cars win and three crashes lose, with nothing closed or oncoming; tests override
 * what they need.
 */
const OPEN_ROAD: Trial = {
  subLevelUpEvents: 3,
  subLevelDownEvents: -3,
  speed: 1,
  minFrecuencyInSeconds: 1,
  maxFrecuencyInSeconds: 1,
  oppositeLanes: 0,
  disabledLanes: 0,
};

/**
 * The lane is set before startTrial, which moves the motorbike out if that lane is closed.
 * Sublevel 0 puts the speed back to 1. Handing in a ride lets a second trial follow the first.
 */
function begin(trial: Partial<Trial> = {}, lane = 3, ride: Ride = newRide()): Ride {
  ride.playerLaneIndex = lane;
  startTrial(ride, { ...OPEN_ROAD, ...trial }, { level: 2, sublevel: 0 });
  return ride;
}

function pass(ride: Ride, ms: number, hasTraffic = false): void {
  // Time is rounded to whole steps: 83 ms are 5 steps, 17 ms are 1.
  for (let steps = Math.round(ms / STEP_MS); steps > 0; steps--) step(ride, STEP_MS, hasTraffic);
}

/**
 * Takes the news out of the ride, so that a second call tells just what is new since then.
 */
const happenings = (ride: Ride) => ride.news.splice(0).map(({ what }) => what);

beforeEach(() => setRandomSource(seededSource(1)));
afterEach(() => setRandomSource());

describe('a lane change', () => {
  it.each([
    { from: 3, direction: 'up', to: 2 },
    { from: 0, direction: 'up', to: 0 },
    { from: 7, direction: 'down', to: 7 },
    { from: 3, direction: 'up', to: 4, invertKeys: true },
    { from: 5, direction: 'down', to: 5, disabledLanes: 2 },
    { from: 3, direction: 'down', to: 5, closed: 4 },
    { from: 1, direction: 'up', to: 1, closed: 0 },
  ] as const)('$direction from lane $from leads to $to', ({ from, direction, to, ...road }) => {
    // `closed` belongs to the ride and not to the trial, so it is split off and set after begin,
    // as startTrial clears it.
    const { closed, ...trial } = { closed: undefined, ...road };
    const ride = begin(trial, from);
    ride.randomlyDisabledLaneIndex = closed;
    playerMove(ride, direction);
    expect(ride.playerLaneIndex).toBe(to);
    expect(happenings(ride)).toEqual(from === to ? [] : ['laneChange']);
  });

  it('takes 100 ms, in which no other begins', () => {
    const ride = begin();
    playerMove(ride, 'up');
    // Five steps make 83.3 ms of the 100, so the next move is refused. The sixth ends the change.
    pass(ride, 83);
    playerMove(ride, 'up');
    expect(ride.playerLaneIndex).toBe(2);
    pass(ride, 17);
    playerMove(ride, 'up');
    expect(ride.playerLaneIndex).toBe(1);
  });
});

it('keeps the speed within its bounds, and turns the controls round', () => {
  const ride = begin();
  expect(playerChangeSpeed(ride, 'left')).toBe(-1);
  expect(ride.playerSpeed).toBe(1);
  // 50 steps of 0.05 would lead to 3.5: the speed stops at 3, but the answer is still 1.
  for (let i = 0; i < 50; i++) expect(playerChangeSpeed(ride, 'right')).toBe(1);
  expect(ride.playerSpeed).toBe(3);
  // begin has copied the trial, so this doesn't reach OPEN_ROAD and the other tests.
  ride.trial.invertKeys = true;
  expect(playerChangeSpeed(ride, 'right')).toBe(-1);
  expect(ride.playerSpeed).toBeCloseTo(2.95);
});

it('starts later trials faster and faster from level 2 on', () => {
  const ride = newRide();
  const speedAt = (level: number, sublevel: number) => {
    startTrial(ride, OPEN_ROAD, { level, sublevel });
    return Number(ride.playerSpeed.toFixed(2));
  };
  ride.playerSpeed = 2;
  expect(speedAt(1, 1)).toBe(2);
  // The start speed grows by 0.05 to 1.05, sublevel 0 rides at 1 without touching it, and the next
  // trial goes on to 1.1.
  expect([speedAt(2, 1), speedAt(2, 0), speedAt(3, 2)]).toEqual([1.05, 1, 1.1]);
});

describe('a car', () => {
  it('that is hit costs one crash and the speed, and protects from the next one', () => {
    const ride = begin();
    ride.playerSpeed = 2;
    // Both are within reach, 105 + 54.6 pixels from the motorbike. The first one hits, and the
    // protection that begins at once spares the second in the same step.
    ride.cars = [PLAYER_X, PLAYER_X + 20].map((x) => ({ lane: 3, x }));
    pass(ride, 17);
    expect(happenings(ride)).toEqual(['crash']);
    expect(ride).toMatchObject({ crashesLeft: 2, playerSpeed: 1 });
    expect(ride.cars).toHaveLength(1);
    // 1150 of the 1200 protected milliseconds.
    pass(ride, 1150);
    expect(isImmune(ride)).toBe(true);
    pass(ride, 100);
    expect(isImmune(ride)).toBe(false);
  });

  it.each([
    { lane: 1, oppositeLanes: 2, carsPassed: 0 },
    { lane: 2, oppositeLanes: 2, carsPassed: 1 },
  ])('that leaves lane $lane of $oppositeLanes oncoming ones counts $carsPassed', (road) => {
    const ride = begin({ oppositeLanes: road.oppositeLanes });
    // A car has left once its middle is below -105. The oncoming one gets there in one step of 8,
    // the other in two of 5, since -105 itself is not enough.
    ride.cars = [{ lane: road.lane, x: -100 }];
    pass(ride, 50);
    expect(ride.cars).toEqual([]);
    expect(ride.carsPassed).toBe(road.carsPassed);
  });

  it('comes only in open lanes, and never into another one', () => {
    // Lanes 0 to 2 are open, and with no time between cars a lane is drawn in every step, so that
    // it's the room in the lane that limits the traffic.
    const ride = begin({ disabledLanes: 5, minFrecuencyInSeconds: 0, maxFrecuencyInSeconds: 0 }, 0);
    for (let i = 0; i < 600; i++) {
      pass(ride, STEP_MS, true);
      for (const { lane, x } of ride.cars) {
        expect(lane).toBeLessThan(3);
        const others = ride.cars.filter((car) => car.lane === lane && car.x !== x);
        // Cars of one lane share one speed, so the distance they came in with stays.
        for (const other of others) expect(Math.abs(other.x - x)).toBeGreaterThan(ride.carLength);
      }
    }
  });
});

// The last row has enough cars for a win, but no crashes left: losing comes first.
it.each([
  { crashesLeft: 1, carsPassed: 2, verdict: undefined },
  { crashesLeft: 1, carsPassed: 3, verdict: 'sublevel:up' },
  { crashesLeft: 0, carsPassed: 3, verdict: 'sublevel:down' },
])('$carsPassed cars with $crashesLeft crashes left: $verdict', ({ verdict, ...counts }) => {
  expect(verdictOf({ ...begin(), ...counts })).toBe(verdict);
});

describe('closed lanes', () => {
  it('send the motorbike to the nearest open one, even out of a running lane change', () => {
    const ride = begin({}, 6);
    playerMove(ride, 'down');
    // The motorbike is on its way to lane 7 when lanes 5 to 7 close. startTrial ends that change
    // first, or the move to lane 4 would be refused.
    begin({ disabledLanes: 3 }, ride.playerLaneIndex, ride);
    expect(ride.playerLaneIndex).toBe(4);
  });

  it('move every 8 s where one closes at random, and leave nobody in it', () => {
    const ride = begin({ disableRandomly: true, disabledLanes: 2, oppositeLanes: 2 });
    const lanes = new Set<number>();
    for (let i = 0; i < 20; i++) {
      const before = ride.randomlyDisabledLaneIndex;
      pass(ride, 7900);
      expect(ride.randomlyDisabledLaneIndex).toBe(before);
      // The change is due after 8000 ms. The rest leaves time for further draws, as one that hits
      // the same lane again is dropped and the next step tries anew.
      pass(ride, 800);
      expect(ride.randomlyDisabledLaneIndex).not.toBe(before);
      expect(isClosed(ride, ride.playerLaneIndex)).toBe(false);
      lanes.add(ride.randomlyDisabledLaneIndex!);
      // Starts the 8 s afresh from here; otherwise the time already gone since the change would
      // make the next one come too early for the check at 7900 ms.
      ride.nextRandomlyDisabledLane = ride.ms + 8000;
    }
    // From the last oncoming lane, 1, to the last open one, 5.
    expect([...lanes].sort()).toEqual([1, 2, 3, 4, 5]);
  });

  it('are forgotten by the next trial, which closes its own', () => {
    const ride = begin({ disableRandomly: true, disabledLanes: 1 });
    expect(ride.randomlyDisabledLaneIndex).toBeDefined();
    begin({}, 3, ride);
    const open = Array.from({ length: LANES }, (_, lane) => !isClosed(ride, lane));
    expect(open).not.toContain(false);
    // The move out of the fixed ones comes first, and the random one as soon as that is over.
    begin({ disableRandomly: true, disabledLanes: 1 }, 7, ride);
    expect(ride.randomlyDisabledLaneIndex).toBeUndefined();
    // The move out of lane 7 takes 100 ms, and after that the closure is already due.
    pass(ride, 150);
    expect(ride.randomlyDisabledLaneIndex).toBeDefined();
  });
});
