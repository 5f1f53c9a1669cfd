import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { judgeBlock, newRound } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** Seconds that a player takes to find the answer, and the board to change its scene and to show the mark. */
const ANSWER_S = 2.5;
const BOARD_S = 3.9;

/** One trial after the other, without a mistake, until the level moves. */
const playBlock: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const answers: boolean[] = [];
  for (;;) {
    const round = newRound({ distance: level.distance.split(',') });
    answers.push(round.answers.includes(round.target));
    const verdict = judgeBlock(answers, level);
    if (!verdict) continue;
    return {
      points: level.id * answers.length,
      seconds: answers.length * (BOARD_S + ANSWER_S + sublevel.showTime / 1000),
      operation: verdict === 'up' ? 'SUBLEVEL_UP' : undefined,
    };
  }
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playBlock);
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(210);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, ...others] = levelsConfig.levels;
    const table = { ...levelsConfig, levels: [{ ...first, minAccuracy: 80 }, ...others] };
    expect(checkLevels(table)).toEqual(['level 1: minAccuracy is above maxAccuracy']);
  });
});
