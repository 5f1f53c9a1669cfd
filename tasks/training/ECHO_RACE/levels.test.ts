/*
 * Checks by simulated driving that the level table is fair: each position must be winnable, and
 * its target reachable within a sensible span. playRace steps a real EchoRace without a page and
 * keeps score and time from the events it fires, while drive and bestLane steer. The results go
 * through secondsToTarget, and checkLevels is tested apart with a changed table.
 */
import { describe, expect, it } from 'vitest';
import { type Player, playable } from '#task-framework/levels/testing';
import { type Item, closedPart } from './items';
import { checkLevels, levelsConfig } from './levels';
import { EchoRace } from './race';
import { STRETCHES } from './road';
import { POINTS, timeFor, trialOf } from './trials';
import { type Vehicle, VehicleState } from './vehicle';

const { positions, settingsAt, secondsToTarget } = playable(levelsConfig);
const STEP_S = 1 / 60;
/** A player looks and decides anew four times a second. */
const DECISION_STEPS = 15;
const SHARE_OF_TOP_SPEED = 0.75;
/** The finish, and the way to the next road. */
const BETWEEN_S = 3;
const HEART_S = 10;

/** The lane that is best for the next row of items. */
function bestLane(row: readonly Item[], { lane, color }: Vehicle): number {
  // The row must not be empty, and its first item speaks for the kind of the whole row.
  const [first] = row;
  switch (first.kind) {
    case 'candy':
      return row.find((candy) => candy.color === color)!.lane;
    case 'alternating':
      // A bar closed by 0.14 counts as passable, one closed by 0.16 does not. Without a passable
      // bar the first one's lane has to do.
      return (row.find((bar) => closedPart(bar) < 0.15) ?? first).lane;
    case 'oil':
    case 'pothole':
      return first.lane === lane ? (lane === 0 ? 1 : 0) : lane;
    case 'change_color':
      return lane;
    default:
      return first.lane;
  }
}

function drive(race: EchoRace): void {
  const { vehicle } = race;
  const segment = Math.floor(vehicle.travelTime);
  const point = STRETCHES * (vehicle.travelTime - segment);
  const rows = [segment, segment + 1].map((i) => race.itemsOn(i));
  // The current segment's row counts only while it lies ahead, or a row just passed would hide the
  // next. At travelTime 4.5 the point is 10, so a row at point 8 of segment 4 gives way to segment
  // 5.
  const row = rows.find((items, i) => items.length > 0 && (i > 0 || items[0].point > point));
  if (row) vehicle.changeLane(Math.sign(bestLane(row, vehicle) - vehicle.lane));
}

/** Drives one race as a fair player does. */
const playRace: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const trial = trialOf({ level, sublevel }, false);
  let points = 0;
  let secondsLeft = timeFor(trial) / 1000;
  let hasFinished = false;
  const race = new EchoRace((name, ..._) => {
    if (name === 'game:take') points += POINTS.candy(level.id);
    if (name === 'game:bonus') points += POINTS.bonus(level.id);
    if (name === 'game:heart') secondsLeft += HEART_S;
    if (name === 'game:goal') hasFinished = true;
  });
  race.startTrial(trial);
  const { vehicle } = race;
  let steps = 0;
  for (; !hasFinished && secondsLeft > 0; steps++) {
    race.update(STEP_S);
    // Only time in RUNNING is charged, while steps counts each update, so the seconds returned can
    // exceed the time used.
    if (vehicle.state === VehicleState.RUNNING) secondsLeft -= STEP_S;
    if (vehicle.isBlocked) continue;
    if (steps % DECISION_STEPS === 0) drive(race);
    if (vehicle.getNormalizedVelocity() < SHARE_OF_TOP_SPEED) vehicle.accelerate(1);
  }
  const seconds = steps / 60 + BETWEEN_S;
  if (!hasFinished) return { points: 0, seconds };
  return { points: points + POINTS.finish(level.id), seconds, operation: 'SUBLEVEL_UP' };
};

describe('the levels', () => {
  it.each(positions)('level $name can be won', (position) => {
    expect(playRace(settingsAt(position)).operation).toBe('SUBLEVEL_UP');
  });

  it.each(positions)('level $name: its target can be reached', (position) => {
    const seconds = secondsToTarget(position, playRace);
    expect(seconds).toBeGreaterThan(20);
    expect(seconds).toBeLessThan(240);
  });

  it('leave each vehicle enough time', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [van] = levelsConfig.levels;
    // The first van, with factor 0, passes. The second keeps 0.6 of about 2.2 s, which is 1.32 s
    // and below 38 / 25 = 1.52.
    expect(checkLevels({ ...levelsConfig, levels: [van, { ...van, factor: 0.4 }] })).toEqual([
      'level 2: factor 0.4 leaves a VAN 1.32 s for a segment: must be more than 1.52',
    ]);
  });
});
