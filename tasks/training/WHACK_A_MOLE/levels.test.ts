import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { judgeAccuracy, percentRight } from '#task-framework/levels/accuracy';
import { type Player, playable } from '#task-framework/levels/testing';
import { readPositions } from './layout';
import { checkLevels, levelsConfig } from './levels';
import { type Color, hitMole, isObjective, newMoles, nextTarget } from './rules';

const { positions, secondsToTarget } = playable(levelsConfig);

/** What a practised player takes to find the mole, and for one hit more. */
const FIND_S = 0.75;
const HIT_S = 0.3;
/** The moles sink and rise. */
const BOARD_S = 0.45;
const RISE_S = 0.2;

/** A window of trials. A mole that takes too long is missed. */
const playWindow: Player<typeof levelsConfig> = ({ level, sublevel }) => {
  const { eventsToAnalyze, moleTime } = level;
  const holes = readPositions(level.group).length;
  const colors = level.objectives.split(',') as Color[];
  const trials: boolean[] = [];
  let seconds = 0;
  let target: Color | undefined;
  while (trials.length < eventsToAnalyze) {
    if (!target || trials.length % sublevel.objectivechange === 0) {
      target = nextTarget(colors, target);
    }
    const moles = newMoles(holes, colors, target, sublevel);
    const wanted = moles.find((mole) => isObjective(mole, target!))!;
    let needed = FIND_S;
    while (hitMole(wanted, target) === 'helmet') needed += HIT_S;
    const isInTime = RISE_S + needed < moleTime / 1000;
    trials.push(isInTime);
    seconds += BOARD_S + (isInTime ? needed : moleTime / 1000 - RISE_S);
  }
  const right = trials.filter(Boolean).length;
  const [minAccuracy, maxAccuracy] = level.accuracy.split(',').map(Number);
  const verdict = judgeAccuracy(percentRight(trials), { minAccuracy, maxAccuracy });
  return {
    points: (2 * right - trials.length) * level.id,
    seconds,
    operation: verdict === 'up' ? 'SUBLEVEL_UP' : verdict === 'down' ? 'SUBLEVEL_DOWN' : undefined,
  };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playWindow);
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(180);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second, third] = levelsConfig.levels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, group: ['0:0:0', '1:0:0'], sublevels: second.sublevels },
        { ...second, objectives: first.objectives.slice(1), accuracy: [85, 60] },
        { ...third, accuracy: [60, 100] },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 1: the holes need two different x and two different y',
      'level 1: 2 holes: the tutorial needs 3',
      'level 2: 2 objectives for 5 holes: must be 3 different ones',
      'level 2: accuracy must be two numbers, the lower one first',
      'level 3: nobody is above an accuracy of 100',
      'level 1, sublevel 0: the tutorial has no bombs and helmets',
    ]);
  });
});
