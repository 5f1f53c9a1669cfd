import { expect, it } from 'vitest';
import { type Player, playable } from '#task-framework/levels/testing';
import { levelsConfig } from './levels';
import { countBall, newTrial } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** What a calm player takes for a ball. */
const TAP_S = 1;

/** A trial without a miss. */
const play: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const trial = newTrial(sublevel.balls, level);
  let verdict;
  while (!verdict) verdict = countBall(trial, true);
  return {
    points: trial.balls * level.id,
    seconds: trial.balls * TAP_S,
    operation: verdict === 'up' ? 'SUBLEVEL_UP' : undefined,
  };
};

it.each(positions)('level $name can be won, and not in a moment', (position) => {
  const seconds = secondsToTarget(position, play);
  expect(seconds).toBeGreaterThan(30);
  expect(seconds).toBeLessThan(180);
});
