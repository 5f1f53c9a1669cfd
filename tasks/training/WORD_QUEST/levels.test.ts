import { beforeAll, describe, expect, it, vi } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type Player, playable } from '#task-framework/levels/testing';
import { generateGrid, getDirections } from './grid';
import { checkLevels, levelsConfig } from './levels';
import {
  type Round,
  TOTAL_WORDS,
  completeWord,
  currentWord,
  getMatrixSize,
  isOver,
  judgeTrial,
  neighbourOf,
  newRound,
  pressLetter,
  selectWord,
} from './rules';
import texts from './texts';
import english from './texts/en.json';
import { readWordsPool } from './word-pool';
import { WORDS } from './words';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** Seconds that a player takes to find a word at an average pace, and that the board takes to show it. */
const WORD_S = 10;
const BOARD_S = 1.5;

function findWords(round: Round): void {
  while (!isOver(round)) {
    for (const tile of currentWord(round).cells) pressLetter(round, tile);
    if (!completeWord(round)) throw new Error(`${currentWord(round).word} can't be completed`);
    selectWord(round, neighbourOf(round, round.current, 1));
  }
}

const playIn = (language: keyof typeof texts): Player<typeof levelsConfig> => {
  const pool = readWordsPool((key) => texts[language][key as keyof (typeof texts)['en']]);
  return ({ level, sublevel }) => {
    const grid = generateGrid({
      length: getMatrixSize(level.matrix_size, sublevel.id, true),
      pool: pool[Number(level.index_of_type.split(',')[sublevel.id]) - 1],
      totalWords: TOTAL_WORDS,
      directions: getDirections(level.direct),
      alphabet: english.LETTERS.split(','),
      toUpperCase: (text) => text.toUpperCase(),
    });
    findWords(newRound(grid, level.show_mod));
    const points = level.id * grid.words.length;
    return {
      points,
      seconds: grid.words.length * (WORD_S + BOARD_S),
      operation:
        judgeTrial(points, level.change_sublevel_points) === 'up' ? 'SUBLEVEL_UP' : 'SUBLEVEL_DOWN',
    };
  };
};

describe('the levels', () => {
  beforeAll(() => {
    setRandomSource(seededSource(1));
    // A word that finds no room is reported.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    return () => vi.restoreAllMocks();
  });

  describe.each(['en', 'es'] as const)('in %s', (language) => {
    it.each(positions)('level $name can be won, and not in a moment', (position) => {
      const seconds = secondsToTarget(position, playIn(language));
      expect(seconds).toBeGreaterThan(60);
      expect(seconds).toBeLessThan(210);
    });
  });

  it('nearly always have room for all words', () => {
    const play = playIn('es');
    const points = positions.flatMap(({ level, sublevel }) =>
      Array.from({ length: 10 }, () => play(settingsAt({ level, sublevel })).points / level),
    );
    expect(points.filter((words) => words === TOTAL_WORDS).length / points.length).toBeGreaterThan(
      0.96,
    );
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, ...others] = levelsConfig.levels;
    const faulty = {
      ...first,
      matrix_size: [11, 11, 11, 11, 11, 12, 13],
      change_sublevel_points: [2, 9],
      sublevels: first.sublevels.slice(1),
    };
    expect(checkLevels({ ...levelsConfig, levels: [faulty, ...others] })).toEqual([
      'level 1: 6, 7, 7 sublevels, sizes and lists: must be 7 each',
      'level 1: change_sublevel_points must be two, the second larger and at most 8',
      'level 1 sublevel 4: 11 letters a side: its words need 12',
    ]);
  });
});

describe('the words', () => {
  const lists = [1, 2, 3].map((list) => WORDS.filter(({ key }) => key.startsWith(`L${list}_`)));

  describe.each(['english', 'spanish'] as const)('in %s', (language) => {
    it.each([
      { list: 1, most: 8 },
      { list: 2, most: 9 },
      { list: 3, most: 11 },
    ])('of list $list have 4 to $most letters, and none hides in another', ({ list, most }) => {
      const words = lists[list - 1].map((word) => word[language].replaceAll(' ', ''));
      expect(words.filter(({ length }) => length < 4 || length > most)).toEqual([]);
      const backwards = (word: string) => [...word].reverse().join('');
      const hidden = words.filter((word) =>
        words.some(
          (other) => other !== word && (other.includes(word) || other.includes(backwards(word))),
        ),
      );
      expect(hidden).toEqual([]);
    });
  });
});
