import { beforeAll, describe, expect, it } from 'vitest';
import { randomFraction, seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { Orbit } from '#task-framework/scene3d/orbit';
import { checkLevels, levelsConfig } from './levels';
import { POOLS } from './pools';
import { hintPath, isSolved, solutionVector, trialOf, turnOfDrag } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** Seconds that a calm player looks at a figure, and that it takes to appear, to settle and to go. */
const LOOK_S = 6;
const SHOW_S = 2.1;
/** Pixels that the finger moves in a step of play. */
const DRAG_PX = 2;
const STEP_S = 1 / 60;

/** Drags the way that the hint shows until the picture stands. */
const solveFigure: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const trial = trialOf(level, sublevel.index ?? POOLS[level.pool_index][sublevel.id], level.id);
  const orbit = new Orbit({ inertia: 0.1 });
  orbit.set({ yaw: 90 + 180 * randomFraction(), pitch: 90 + 180 * randomFraction() });

  let steps = 0;
  while (!orbit.isAtRest || !isSolved(solutionVector(orbit.view), trial.error)) {
    const [from, to] = hintPath(solutionVector(orbit.view), trial.controls);
    const towards = (a: number, b: number) => (Math.abs(b - a) < 0.01 ? 0 : Math.sign(b - a));
    const { yaw, pitch } = turnOfDrag(
      DRAG_PX * towards(from.x, to.x),
      DRAG_PX * towards(from.y, to.y),
      trial.controls,
    );
    // The finger rests now and then, as a glance needs.
    if (steps % 60 < 40) orbit.turn(yaw, pitch);
    orbit.step(STEP_S);
    if (++steps > 3600) throw new Error(`Figure ${trial.index} can't be solved`);
  }
  return {
    points: level.id,
    seconds: LOOK_S + SHOW_S + steps * STEP_S,
    operation: 'SUBLEVEL_UP',
  };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it('let a calm player reach every target, but not in a moment', () => {
    for (const position of positions) {
      const seconds = secondsToTarget(position, solveFigure);
      expect(seconds, position.name).toBeLessThan(200);
      expect(seconds, position.name).toBeGreaterThan(60);
    }
  });

  it('show each figure of their pools once, and in the last level all of them', () => {
    const shown = levelsConfig.levels.map(({ pool_index, sublevels }) =>
      sublevels.map(({ index }, i) => index ?? POOLS[pool_index][i]),
    );
    expect(shown.slice(0, -1)).toEqual(POOLS.slice(0, -1));
    const all = Array.from({ length: 182 }, (_, i) => i + 1);
    expect(shown.at(-1)!.toSorted((a, b) => a - b)).toEqual(all);
  });

  it('need an index past the end of a pool', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first] = levelsConfig.levels;
    const sublevels = [...first.sublevels, { targetScore: 14 }, { targetScore: 14, index: 5 }];
    expect(checkLevels({ ...levelsConfig, levels: [{ ...first, sublevels }] })).toEqual([
      'level 1, sublevel 26: needs an index, its pool has no such place',
    ]);
  });
});
