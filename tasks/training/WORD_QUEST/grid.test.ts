/*
 * Exercises generateGrid on small pools and checks the finished grids: where words lie, how they
 * cross, and what happens without room. A fresh seed before each test makes its letters and places
 * repeatable whatever ran earlier. Each test spreads the shared options and changes just what it
 * needs.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { seededSource, setRandomSource } from '#task-framework/core/random';
import { type GridOptions, generateGrid, getDirections, tileAt } from './grid';

/**
 * Splits at commas alone, so "ice cube" stays one entry, blank included, with a key that ends in
 * 4.
 */
const poolOf = (words: string) =>
  words.split(',').map((text, i) => ({ key: `L1_C1_${i + 1}`, text }));

/** The rest is filled with a letter that no word here has. */
const options: GridOptions = {
  length: 9,
  pool: poolOf('tiger,zebra,horse,ice cube'),
  totalWords: 4,
  directions: getDirections(4),
  alphabet: ['X'],
  toUpperCase: (text) => text.toUpperCase(),
};

beforeEach(() => setRandomSource(seededSource(2)));
afterEach(() => {
  setRandomSource();
  vi.restoreAllMocks();
});

describe('a grid', () => {
  it('holds its words in the allowed directions, without their blanks', () => {
    for (const key of [1, 2, 3, 4]) {
      const grid = generateGrid({ ...options, directions: getDirections(key) });
      for (const { word, cells, dir } of grid.words) {
        expect(cells.map(({ letter }) => letter).join('')).toBe(word.toUpperCase());
        // Compares by identity: a word must hold the grid's own tiles, not copies with equal
        // letters.
        expect(cells.every((tile) => tileAt(grid, tile) === tile)).toBe(true);
        expect(getDirections(key)).toContain(dir);
      }
      expect(grid.words.map(({ word }) => word)).toContain('icecube');
    }
  });

  it('crosses a word at most once, and none that lies diagonally', () => {
    const grids = Array.from({ length: 200 }, () => generateGrid({ ...options, length: 11 }));
    const crossings = grids.flatMap(({ tiles }) => tiles.filter(({ words }) => words.length > 1));
    // Without enough crossings the two checks below would pass on an empty list.
    expect(crossings.length).toBeGreaterThan(20);
    const crossed = crossings.flatMap(({ words }) => words);
    // A word crossed twice would be listed twice, and the set would be smaller than the list.
    expect(new Set(crossed).size).toBe(crossed.length);
    expect(crossed.filter(({ dir }) => !/^[hv]/.test(dir!))).toEqual([]);
  });

  it('leaves out a word without room, and says so', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    // Eight words of four letters need 32 cells. Crossing in pairs saves at most four, and 28 is
    // still more than the 25 there are.
    const pool = poolOf('crab,deer,duck,frog,goat,lion,wolf,swan');
    const { words } = generateGrid({ ...options, length: 5, pool, totalWords: 8 });
    expect(words.length).toBeGreaterThan(0);
    expect(words.length).toBeLessThan(8);
    expect(error).toHaveBeenCalledWith(
      expect.stringContaining('No available space for the following word'),
    );
  });

  it('fails instead of trying for ever when no word is short enough', () => {
    // Each of the 50 attempts reports that it ran out of candidates.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(() => generateGrid({ ...options, length: 4 })).toThrow('4 × 4');
  });

  it('shows no word in a second place at the border', () => {
    // Among so few letters that comes about easily, and in so small a grid every place is at the border.
    const narrow = { ...options, length: 5, pool: poolOf('aabb'), alphabet: ['A', 'B', 'X', 'X'] };
    for (let i = 0; i < 100; i++) {
      const { tiles } = generateGrid({ ...narrow, totalWords: 1 });
      const lines = [0, 1, 2, 3, 4].flatMap((place) => [
        tiles.filter(({ row }) => row === place),
        tiles.filter(({ column }) => column === place),
      ]);
      const texts = lines.map((line) => line.map(({ letter }) => letter).join(''));
      // The word itself may lie diagonally, which these rows and columns don't show, so none is as
      // good as one.
      expect(texts.filter((text) => /AABB|BBAA/.test(text)).length).toBeLessThanOrEqual(1);
    }
  });
});
