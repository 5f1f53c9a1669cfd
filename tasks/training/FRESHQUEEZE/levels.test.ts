import { beforeAll, describe, expect, it } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { playable } from '#task-framework/levels/testing';
import { checkLevels, levelsConfig } from './levels';
import { type Played, playBoard } from './plumber';

const { positions, secondsToTarget, settingsAt } = playable(levelsConfig);

/** What a quick player takes for a pipe. */
const LAY_S = 1.5;
const THROW_S = 0.35;
/** The juice pours, the verdict comes, the old board goes and the new one grows. */
const BETWEEN_BOARDS_S = 4.5;
const TILE_S = 0.15;

const secondsFor = ({ laid, thrown }: Played) => LAY_S * laid + THROW_S * thrown;

describe('the levels', () => {
  beforeAll(() => setRandomSource(seededSource(1)));

  it.each(positions)('level $name leaves time enough', (position) => {
    const settings = settingsAt(position);
    const boards = Array.from({ length: 12 }, () => playBoard(settings));
    const won = boards.filter(({ isCorrect }) => isCorrect);
    expect(won.length).toBeGreaterThanOrEqual(10);
    const needed = won.reduce((sum, board) => sum + secondsFor(board), 0) / won.length;
    expect(settings.sublevel.time).toBeGreaterThan(1.4 * needed);
  });

  it.each(positions)('level $name has a target within reach', (position) => {
    const seconds = secondsToTarget(position, (settings) => {
      const board = playBoard(settings);
      const flowing = TILE_S * settings.sublevel.liquidSpeed * board.entered;
      return {
        points: board.entered * settings.level.id,
        seconds: secondsFor(board) + flowing + BETWEEN_BOARDS_S,
        operation: board.isCorrect ? 'SUBLEVEL_UP' : undefined,
      };
    });
    expect(seconds).toBeGreaterThan(60);
    expect(seconds).toBeLessThan(210);
  });

  it('keep the rules that join their values', () => {
    expect(checkLevels(levelsConfig)).toEqual([]);
    const [first, second, ...others] = levelsConfig.levels;
    const stony = second.sublevels.map((row) => ({ ...row, fixedBlocks: 3, percent: 41 }));
    const table = {
      ...levelsConfig,
      levels: [
        { ...first, size: 1 },
        { ...second, colors: others[7].colors, sublevels: stony.slice(0, 1) },
        others[0],
      ],
    };
    expect(checkLevels(table)).toEqual([
      'level 2: 3 colors, must be at most 2',
      'level 2, sublevel 0: 3 stones, must be at most 2',
      'level 2, sublevel 0: percent is 41, must be at most 40',
      'level 1, sublevel 0: the tutorial needs size 0, one color and a percent of at most 17',
    ]);
  });
});
