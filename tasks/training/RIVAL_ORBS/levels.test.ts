import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { type Round, newRound, stepRound } from './rules';
import { type Trunk, WORLD, driveTrunks, newTrunks } from './trunks';

const { positions, secondsToTarget } = playable(levelsConfig);
const SURFACE = { pixels: { x: 1.3, y: 1.3 }, isPhone: false };

/** A player looks again after this many steps, and only at what reaches the trunks soon. */
const LOOKS_EVERY = 9;
const AHEAD_S = 0.8;
/** The hand needs its time. */
const HAND_S = 0.1;
const MOST_PIXELS_A_STEP = 35;
const BETWEEN_TRIALS_S = 1;

/** Of the trunks, as far as orbs bounce off them. */
const WIDTH = 160;

/** Where the trunks come to rest for some places of the pointer. */
function restsOf({ trial }: Round): { pointerY: number; trunks: Trunk[] }[] {
  return Array.from({ length: 28 }, (_, i) => {
    const pointerY = i * 40;
    const trunks = newTrunks(trial);
    driveTrunks(trunks, pointerY, trial);
    for (const trunk of trunks) trunk.y += (trunk.vy * 0.1) / trial.barsReaction;
    return { pointerY, trunks };
  });
}

/** Lets through what is on the wrong side, and stops what is at home. */
function valueOf(trunks: readonly Trunk[], { orbs }: Round): number {
  let value = 0;
  for (const { x, y, vx, vy, isHome, width } of orbs) {
    // Until it has left the trunks behind, the gap has to go along with it.
    const [near, far] = [-1, 1].map(
      (side) => (WORLD.width / 2 + (side * Math.sign(vx) * (WIDTH + width)) / 2 - x) / vx,
    );
    if (far < 0 || near > AHEAD_S) continue;
    const seconds = Math.max(near, HAND_S);
    const way = Math.abs(y + vy * seconds);
    const there = way > WORLD.height ? 2 * WORLD.height - way : way;
    const isStopped = trunks.some((one) => Math.abs(there - one.y) < one.height / 2 + 20);
    if (!isStopped) value += (isHome ? -1.2 : 1) / (0.2 + seconds);
  }
  return value;
}

/** Plays as a steady player does. A stretch ends with a point won or lost, or with its trial. */
function newPlayer(): Player<typeof levelsConfig> {
  let round: Round | undefined;
  let rests: ReturnType<typeof restsOf> = [];
  let [pointerY, aim, steps] = [540, 540, 0];
  return ({ level, sublevel }) => {
    let seconds = 0;
    if (!round) {
      round = newRound({ ...level, ...sublevel });
      round.isRunning = true;
      rests = restsOf(round);
      seconds = BETWEEN_TRIALS_S;
    }
    for (;;) {
      seconds += 1 / 60;
      if (steps++ % LOOKS_EVERY === 0) {
        const values = rests.map(({ trunks }) => valueOf(trunks, round!));
        aim = rests[values.indexOf(Math.max(...values))].pointerY;
      }
      const way = aim - pointerY;
      pointerY += Math.sign(way) * Math.min(Math.abs(way), MOST_PIXELS_A_STEP);
      const { result, crossings } = stepRound(round, pointerY, SURFACE);
      if (!result && crossings.length === 0) continue;
      if (result) round = undefined;
      const points = crossings.map(({ kind }) => (kind === 'home' ? level.id : -level.id));
      return {
        points: points.reduce((sum, one) => sum + one, 0),
        seconds,
        operation: result && (result === 'ok' ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN'),
      };
    }
  };
}

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  // Orbs go their own ways: even a steady player misses a target at times.
  it.each(positions)('level $name can be won, and not in a moment', { retry: 3 }, (position) => {
    expect(secondsToTarget(position, newPlayer())).toBeGreaterThan(30);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, , third] = levelsConfig.levels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, barsSeparation: 61, sublevels: first.sublevels.slice(3) },
        { ...third, barsSeparation: 90 },
      ],
    };
    expect(checkLevels(table)).toEqual([
      "level 1: barsSeparation 61 must be 60 or less, or one gap can't be closed",
      'level 2: barsSeparation 90 must be 100 or more, or nothing fits through two gaps',
      'level 1: sublevel 0: orbsNumber 5 must be 4: the tutorial shows them',
    ]);
  });
});
