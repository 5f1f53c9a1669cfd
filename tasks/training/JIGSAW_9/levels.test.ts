/*
 * Plays the level table without a screen, through the same rules as the game, to prove that it can
 * be won and takes a reasonable time. A simulated player undoes the computer's slides one by one,
 * and the points and seconds of that trial feed the estimate of how long a target takes. The last
 * test breaks a copy of the table on purpose and expects the exact messages.
 */
import { describe, expect, it } from 'vitest';
import { SeededDraws } from '#task-framework/core/random';
import { type Stretch, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { checkLevels, levelsConfig } from './levels';
import { isWhole, moveCrop, newRound, slideAtRandom, slidesOf } from './rules';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** Seconds that a steady player takes for a move, and that the result shows. */
const MOVE_S = 1.5;
const RESULT_S = 1;

/** The player remembers every slide and takes it back. */
function playTrial({ level, sublevel }: LevelSettings<typeof levelsConfig>, seed = 1): Stretch {
  const draws = new SeededDraws(seed);
  const round = newRound(sublevel, draws);
  const slides = slidesOf(sublevel);
  for (let slide = 0; slide < slides; slide++) slideAtRandom(round, draws);
  // The copy matters: reverse works in place and would turn round the round's own record.
  for (const crop of [...round.solutionRow].reverse()) moveCrop(round, crop);

  // The first sublevel of level 1 has 2 slides: 0.8 + 1.7 + 2 × (0.7 + 1.5) + 1 = 7.9 seconds.
  const { resolveTime, displayTime, shuffleTime } = sublevel;
  const isWon = isWhole(round);
  return {
    points: isWon ? level.id : -level.id,
    seconds: resolveTime + displayTime + slides * (shuffleTime + MOVE_S) + RESULT_S,
    operation: isWon ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
}

describe('the levels', () => {
  it.each(positions)('level $name can be won with any seed', (position) => {
    const settings = settingsAt(position);
    for (let seed = 1; seed <= 100; seed++) {
      expect(playTrial(settings, seed).operation).toBe('SUBLEVEL_UP');
    }
  });

  it.each(positions)(
    'the target of level $name can be reached, and not in a moment',
    (position) => {
      const seconds = secondsToTarget(position, playTrial);
      expect(seconds).toBeGreaterThan(60);
      expect(seconds).toBeLessThan(210);
    },
  );

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const [row, ...others] = second.sublevels;
    // Steps of 0 break both rules at once. The altered row of level 2 has 2 steps, so a factor of
    // 1 allows 2 moves against 3 slides; it goes last, which makes it sublevel 7 in the message.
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
