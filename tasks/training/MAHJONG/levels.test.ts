import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import type { LevelSettings } from '#task-framework/task-folder/levels';
import { checkLevels, levelsConfig } from './levels';
import { type Round, type Verdict, judgeBoard, newRound, shuffle, tapToken } from './rules';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** Seconds that a player takes to find a pair at an average pace. */
const PAIR_S = 3.5;

const boardOf = ({ level, sublevel }: LevelSettings<typeof levelsConfig>) => ({
  ...sublevel,
  ...level,
  positions: [sublevel.position].flat(),
  suit: [sublevel.suit].flat(),
});

/** Takes the first pair it sees until the board is cleared or lost. */
function clearBoard(round: Round, board: { bloquedTolerance: number }): Verdict {
  for (;;) {
    const [pair] = round.freePairs;
    pair.forEach((token) => tapToken(round, token));
    const verdict = judgeBoard(round, board);
    if (verdict === 'cleared' || verdict === 'abandoned') return verdict;
    if (verdict === 'blocked') shuffle(round);
  }
}

const playBoard: Player<typeof levelsConfig> = (settings) => {
  const board = boardOf(settings);
  const round = newRound(board);
  const verdict = clearBoard(round, board);
  const pairs = round.correctsCount;
  const granted = board.extraTime * Math.floor(pairs / board.extraTimeChain);
  return {
    points: board.id * Math.floor(pairs / board.pairsPerPoints),
    seconds: pairs * PAIR_S - granted,
    operation: verdict === 'cleared' ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
  };
};

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name can be won, and not in a moment', (position) => {
    const seconds = secondsToTarget(position, playBoard);
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(210);
  });

  it.each(positions)('level $name can nearly always be cleared', (position) => {
    const board = boardOf(settingsAt(position));
    const verdicts = Array.from({ length: 50 }, () => clearBoard(newRound(board), board));
    const cleared = verdicts.filter((verdict) => verdict === 'cleared').length;
    expect(cleared).toBeGreaterThan(position.level < 10 ? 45 : 35);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second] = levelsConfig.levels;
    const [board] = second.sublevels;
    const { position } = board;
    const sublevels = [
      { ...board, suit: board.suit.slice(1) },
      { ...board, position: [...position].reverse() },
      { ...board, position: position.map((place) => ({ ...place, x: place.x + 9 * place.layer })) },
      { ...board, targetScore: 14 },
    ];
    const table = { ...levelsConfig, levels: [first, { ...second, sublevels }] };
    expect(checkLevels(table)).toEqual([
      'level 2 sublevel 0: 4 faces for 28 places',
      'level 2 sublevel 1: the places must stand layer by layer, column by column',
      'level 2 sublevel 2: nothing lies under a part of 1,21,4',
      'level 2 sublevel 3: targetScore must be above 14, the points of a whole board',
    ]);
  });
});
