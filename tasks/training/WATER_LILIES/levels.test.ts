import { describe, expect, it } from 'vitest';
import { SeededDraws } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { STARS_POSITIONS } from './pond';
import { judgeAnswer, newRound, withDefaults } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** Seconds that a player takes for a tap, and a distractor to drift by. */
const TAP_S = 0.9;
const DISTRACTOR_S = 4;

/** One trial without a mistake. */
const play: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const trial = withDefaults({ ...level, ...sublevel });
  const round = newRound([...STARS_POSITIONS], trial, new SeededDraws(1));
  round.order = trial.reverse ? [...round.correct].reverse() : [...round.correct];
  const lights = round.correct.length;
  const seconds =
    trial.speed * (1.2 * lights + 1) + (trial.distract ? DISTRACTOR_S : 0) + TAP_S * (lights + 1);
  const isCorrect = judgeAnswer(round, trial).isCorrect === true;
  return {
    points: isCorrect ? sublevel.scoreForLevel : -sublevel.subtract,
    seconds: seconds - (sublevel.extraTimeLevel ?? 0),
    operation: isCorrect ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
};

describe('the levels', () => {
  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, play);
    expect(seconds).toBeGreaterThan(30);
    expect(seconds).toBeLessThan(180);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, distract: true, sublevels: first.sublevels.slice(0, 1) },
        { ...second, speed: 0.7, inactive: 7, sublevels: [{ ...second.sublevels[0], items: 7 }] },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'sublevel 1.0: the tutorial needs a sequence of two lilies or more, and no distractor',
      'sublevel 2.0: 7 lilies at speed 0.7: at most 6 are there in time',
      'sublevel 2.0: 7 of 7 lilies are inactive: none is left',
    ]);
  });
});
