/*
 * Plays the levels by calculation, without a screen, to see that their times and targets suit a
 * quick player. `playRound()` builds boards with the real rules, lets `solve()` count the moves
 * and turns them into seconds, which `secondsToTarget()` uses for each position. The other tests
 * hold the time limits against average boards and run `checkLevels()` on the real table and on a
 * broken one.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { isSolved, judgeRound, newBoard } from './rules';
import { solve } from './testing';
import { LANGUAGES, type Language, wordsIn } from './words';

const { positions, secondsToTarget } = playable(levelsConfig);
const ALPHABET = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

/** Seconds that a quick player takes for seeing the word and for a move, and that the birds fly between two words. */
const WORD_S = 2;
/**
 * With `WORD_S` it makes a board of 10 moves cost 2 + 1.5 × 10 = 17 seconds.
 */
const MOVE_S = 1.5;
const FLIGHT_S = 2.5;

/** A round without a mistake, each word within its time. */
const playRound =
  (language: Language): Player<typeof levelsConfig> =>
  ({ level, sublevel }) => {
    const words = wordsIn(language).filter(({ word }) => word.length === level.columns);
    const colours = level.birds.split(',')[sublevel.id];
    let seconds = 0;
    for (let trial = 0; trial < level.number_of_trials; trial++) {
      // Steps of 7 spread the words over the list, and the sublevel shifts the start: the third
      // trial of sublevel 1 takes entry 15, counted round the end of the list.
      const { word } = words[(7 * trial + sublevel.id) % words.length];
      const board = newBoard(word, colours, ALPHABET);
      // `solve()` turns the board itself, so this has to come before the check that it is solved.
      const needed = WORD_S + MOVE_S * solve(board);
      expect(isSolved(board)).toBe(true);
      expect(needed).toBeLessThan(level.seconds);
      seconds += needed + FLIGHT_S;
    }
    const points = level.number_of_trials * level.id;
    const verdict = judgeRound(level.number_of_trials, level.trialsEvals);
    return { points, seconds, operation: verdict === 'up' ? 'SUBLEVEL_UP' : undefined };
  };

describe('the levels', () => {
  // Seeded once for the whole block, so the boards of a test depend on the tests that ran before
  // it.
  beforeAll(() => setRandomSource(seededSource(1)));

  describe.each(LANGUAGES)('in "%s"', (language) => {
    it.each(positions)('level $name can be won, and not in a moment', (position) => {
      const seconds = secondsToTarget(position, playRound(language));
      expect(seconds).toBeGreaterThan(60);
      expect(seconds).toBeLessThan(230);
    });
  });

  it('give two and a half times what a quick player needs', () => {
    for (const { columns, seconds } of levelsConfig.levels) {
      const boards = LANGUAGES.flatMap((language) => wordsIn(language))
        .filter(({ word }) => word.length === columns)
        .flatMap(({ word }) =>
          Array.from({ length: 20 }, () => newBoard(word, '100:0:0', ALPHABET)),
        );
      const moves = boards.reduce((sum, board) => sum + solve(board), 0) / boards.length;
      // A limit of 75 seconds holds for up to 18 moves on average: 2.5 × (2 + 1.5 × 18) = 72.5.
      expect(seconds).toBeGreaterThanOrEqual(2.5 * (WORD_S + MOVE_S * moves));
    }
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first] = levelsConfig.levels;
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, trialsEvals: [2, 4], birds: ['100:0:0', '90:0:0', '80:0:20'] },
        { ...first, columns: 8 },
      ],
    };
    // The messages come in the order of the checks. The percentages "80:0:20" make 4 blue birds on
    // 20 places, while "90:0:0" has none and is blamed for its sum alone.
    expect(checkLevels(table)).toEqual([
      'level 1: trialsEvals must be two, the second larger and at most 3, not 2,4',
      'level 1: 3 triples of birds for 4 sublevels',
      'level 1: sublevel 1: "90:0:0" must be three percentages, together 100',
      'level 1: sublevel 2: 4 blue birds: must be at most 3',
      'level 2: 0 words of 8 letters in "en": must be 10',
      'level 2: 0 words of 8 letters in "es": must be 10',
    ]);
  });
});
