import { describe, expect, it } from 'vitest';
import { SeededDraws } from '#task-framework/core/random';
import type { LevelSettings as Settings } from '#task-framework/levels/level-file';
import { settingsAt } from '#task-framework/levels/positions';
import {
  type Stretch,
  allPositions,
  levelsOf,
  secondsToTarget,
} from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { checkLevels, levelsConfig } from './levels';
import { isWhole, moveCrop, newRound, slideAtRandom, slidesOf } from './rules';

const levels = levelsOf(levelsConfig);
const positions = allPositions(levels);

/** Seconds that a steady player takes for a move, and that the result shows. */
const MOVE_S = 1.5;
const RESULT_S = 1;

/** The player remembers every slide and takes it back. */
function playTrial(settings: Settings, seed = 1): Stretch {
  const { level, sublevel } = settings as LevelSettings<typeof levelsConfig>;
  const draws = new SeededDraws(seed);
  const round = newRound(sublevel, draws);
  const slides = slidesOf(sublevel);
  for (let slide = 0; slide < slides; slide++) slideAtRandom(round, draws);
  for (const crop of [...round.solutionRow].reverse()) moveCrop(round, crop);

  const { resolveTime, displayTime, shuffleTime } = sublevel;
  const isWon = isWhole(round);
  return {
    points: isWon ? level.id : -level.id,
    seconds: resolveTime + displayTime + slides * (shuffleTime + MOVE_S) + RESULT_S,
    operation: isWon ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
}

describe('the levels', () => {
  it.each(positions)('level $level sublevel $sublevel can be won with any seed', (position) => {
    const settings = settingsAt(levels, position);
    for (let seed = 1; seed <= 100; seed++) {
      expect(playTrial(settings, seed).operation).toBe('SUBLEVEL_UP');
    }
  });

  // The last five trials of the game end it before they add up to a target.
  it.each(positions.slice(0, -5))(
    'the target of level $level sublevel $sublevel can be reached, and not in a moment',
    (position) => {
      const seconds = secondsToTarget(levels, position, playTrial);
      expect(seconds).toBeGreaterThan(60);
      expect(seconds).toBeLessThan(210);
    },
  );

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const [row, ...others] = second.sublevels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, sublevels: [{ ...first.sublevels[0], steps: 0 }] },
        { ...second, sublevels: [...others, { ...row, factorMaxSteps: 1 }] },
      ],
    };
    expect(checkLevels(table)).toEqual([
      "level 1 sublevel 0: 0 moves can't take back 1 slides",
      "level 1 sublevel 0: steps must be at least 1, or the tutorial's first move ends it",
      "level 2 sublevel 7: 2 moves can't take back 3 slides",
    ]);
  });
});
