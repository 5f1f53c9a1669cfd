import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { checkLevels, levelsConfig } from './levels';
import { type Round, type Tile, chooseTile, finishPair, judgePair, newRound } from './rules';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** Seconds that a steady player takes for a pair, and that a cleared board stays. */
const PAIR_S = 3;
const CLEARED_S = 1;

const trialOf = ({ level, sublevel }: LevelSettings<typeof levelsConfig>) => ({
  ...sublevel,
  ...level,
  shapes: level.forms,
});

/** Takes the first right pair it sees, if there is one. */
function takePair(round: Round): boolean {
  const tiles = [...round.tiles];
  const twinOf = (a: Tile) => tiles.find((b) => a !== b && judgePair(round, a, b).isCorrect);
  const first = tiles.find(twinOf);
  if (!first) return false;
  chooseTile(round, first);
  finishPair(round, chooseTile(round, twinOf(first)!)!, true);
  return true;
}

/** Plays pair by pair, and changes a board that is stuck for a new one, which takes its points back. */
function newPlayer(): Player<typeof levelsConfig> {
  let round: Round | undefined;
  return (settings) => {
    const { scorePerAnswer, id, ...trial } = trialOf(settings);
    round ??= newRound(trial);
    const pairPoints = 2 * scorePerAnswer;
    if (!takePair(round)) {
      const pairs = (round.trial.gridSize ** 2 - round.tiles.size) / 2;
      round = undefined;
      return { points: -pairs * pairPoints, seconds: PAIR_S };
    }
    if (round.tiles.size > 0) return { points: pairPoints, seconds: PAIR_S };
    round = undefined;
    return { points: pairPoints + id, seconds: PAIR_S + CLEARED_S, operation: 'SUBLEVEL_UP' };
  };
}

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, newPlayer());
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(210);
  });

  it.each(positions)('level $name can nearly always be cleared', (position) => {
    const trial = trialOf(settingsAt(position));
    const rounds = Array.from({ length: 25 }, () => newRound(trial));
    const cleared = rounds.filter((round) => {
      while (takePair(round));
      return round.tiles.size === 0;
    });
    expect(cleared.length).toBeGreaterThan(20);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const [board] = second.sublevels;
    const sublevels = [
      { ...board, gridSize: 5, timeToComplete: 44 },
      { ...board, timeToComplete: 27 },
      { ...board, linkColorToNumber: true },
    ];
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, targetNumber: 16, sublevels: [first.sublevels[0]] },
        { ...second, sublevels },
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 1 sublevel 0: targetNumber 16 in a square: must be at most 15',
      'level 1 sublevel 0: the tutorial needs gridSize 4 and targetNumber 10',
      'level 2 sublevel 0: gridSize 5 leaves a number without a partner',
      'level 2 sublevel 1: timeToComplete is 27, 16 numbers need 28',
      'level 2 sublevel 2: with two colours that follow the numbers all twins share theirs',
    ]);
  });
});
