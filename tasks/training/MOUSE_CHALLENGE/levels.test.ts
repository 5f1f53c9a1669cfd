import { beforeAll, describe, expect, it } from 'vitest';
import { randomFraction, seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { KINDS } from './kinds';
import { checkLevels, levelsConfig } from './levels';
import { HUNT, addResult, newWindow } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** What a steady player takes to find one and to bring the pointer there, and how often that goes wrong. */
const CHOICE_S = 1.1;
const MISTAKES = 0.04;
/** A screen's last choice is judged, and the next screen appears. */
const SCREEN_S = 1.2;

/** Plays until the game looks at the accuracy. */
const playWindow: Player<typeof levelsConfig> = ({ level }) => {
  const { count } = KINDS[level.id];
  const window = newWindow();
  let [left, points, seconds] = [count, 0, 0];
  for (;;) {
    seconds += CHOICE_S;
    const isRight = randomFraction() >= MISTAKES;
    if (isRight && --left > 0) continue;
    if (isRight) {
      left = count;
      if (level.id !== HUNT) seconds += SCREEN_S;
    }
    const verdict = addResult(window, isRight, level);
    points += verdict.points;
    if (window.events === 0) return { points, seconds, operation: verdict.operation };
  }
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    expect(secondsToTarget(position, playWindow)).toBeGreaterThan(30);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, levelUpAccPer: 30 },
        { ...second, sublevels: [{ mouseBehavX: 0, mouseBehavY: 1, targetScore: 12 }] },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 1: levelUpAccPer 30 must lie above levelDownAccPer 30',
      'level 2: needs two sublevels, or its message never shows',
      'level 2: sublevel 0: mouseBehavX and mouseBehavY must be 1, 2 or -1',
      '2 levels: there are stimuli for exactly 5',
    ]);
  });
});
