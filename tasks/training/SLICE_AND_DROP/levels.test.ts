import { describe, expect, it } from 'vitest';
import { GAME_SIZE } from '#host-contract/task-keys';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { Puzzle } from './puzzle';
import { SCENARIOS } from './scenarios';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

const STEPS_PER_S = 60;
/** Between two strokes of a solution. */
const PAUSE_S = 4;
/** What a player takes to find a way, with some failures, and the game from scene to scene. */
const THINKING_S = 12;
const CHANGE_S = 1.5;

const toPoint = (x: number, y: number) => ({
  x: (x * GAME_SIZE.width) / 100,
  y: (y * GAME_SIZE.height) / 100,
});

/** On a phone held upright things fall on to the lower edge of the page. */
const LOW_EDGE = 2100;

/** Follows the solution of a scenario, and answers after how many seconds it is won. */
function solve(scenario: number, { hasWalls = false, bottom = Number(GAME_SIZE.height) } = {}) {
  const { solution = [], firstStrokeAfter = 0.5 } = SCENARIOS[scenario];
  const puzzle = new Puzzle(SCENARIOS[scenario], { hasWalls });
  puzzle.bottom = bottom;
  const strokes = new Map(
    solution.map((stroke, i) => [
      Math.round((firstStrokeAfter + i * PAUSE_S) * STEPS_PER_S),
      stroke,
    ]),
  );
  for (let step = 0; step < 30 * STEPS_PER_S; step++) {
    const [x1, y1, x2, y2] = strokes.get(step) ?? [];
    if (x1 !== undefined) puzzle.cut(toPoint(x1, y1), toPoint(x2, y2));
    puzzle.step();
    if (puzzle.isWon) return step / STEPS_PER_S;
  }
  return undefined;
}

const secondsFor = new Map(
  Object.keys(SCENARIOS).map((scenario) => [Number(scenario), solve(Number(scenario))]),
);

const play: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const { objects, solution = [] } = SCENARIOS[sublevel.scenario];
  const birds = objects.filter(({ type }) => type === 0).length;
  return {
    points: (birds + 1) * level.id,
    seconds:
      secondsFor.get(sublevel.scenario)! +
      THINKING_S * solution.length +
      CHANGE_S -
      (sublevel.extraTimeLevel ?? 0),
    operation: 'SUBLEVEL_UP',
  };
};

describe('the levels', () => {
  // The first is the tutorial.
  it.each(positions.slice(1))('level $name can be won, and not in a moment', (position) => {
    const { sublevel } = settingsAt(position);
    expect(secondsFor.get(sublevel.scenario)).toBeDefined();
    expect(solve(sublevel.scenario, { bottom: LOW_EDGE })).toBeDefined();
    const seconds = secondsToTarget(position, play);
    expect(seconds).toBeGreaterThan(30);
    expect(seconds).toBeLessThan(220);
  });

  it('can also be won between the walls of level 8', () => {
    expect(solve(25, { hasWalls: true })).toBeDefined();
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const row = { slices: 1, targetScore: 30, extraTimeLevel: 5 };
    const sublevels = [2, 9, 11].map((scenario) => ({ ...row, scenario }));
    expect(checkLevels({ ...levelsConfig, levels: [{ sublevels }] })).toEqual([
      'level 1 sublevel 1: scenario 9 has no solution',
      'level 1 sublevel 2: scenario 11 takes 4 slices, not 1',
    ]);
  });
});
