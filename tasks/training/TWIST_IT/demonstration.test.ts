/*
 * Plays the tutorial's two moves on both layouts and checks that findMove finds them and that no
 * chain follows.
 */
import { describe, expect, it } from 'vitest';
import { findMove } from './demonstration';
import { Grid } from './grid';
import { TUTORIAL_GRID, TUTORIAL_GRID_MOBILE } from './layouts';
import { check, isEmpty, twist } from './matches';
import { GRID_SIZE, GRID_SIZE_MOBILE } from './trial';

describe('the moves of the tutorial', () => {
  it.each([
    { name: 'desktops', size: GRID_SIZE, layout: TUTORIAL_GRID },
    { name: 'phones', size: GRID_SIZE_MOBILE, layout: TUTORIAL_GRID_MOBILE },
  ])('make a line of three, then one of four, and start no chain on $name', ({ size, layout }) => {
    const grid = new Grid(size);
    grid.layout = layout;
    grid.init();
    // Both lengths share one grid, so the line of four is looked for on the board that the first
    // move left.
    const created = [3, 4].map((length) => {
      const { gap, swap } = findMove(grid, length)!;
      const pass = twist(grid, gap, swap);
      // Holds for four as well: the remaining item isn't removed but becomes the power one in
      // created.
      expect(pass.imploders).toHaveLength(3);
      grid.removeItems(pass.imploders);
      expect(isEmpty(check(grid, [...grid.relocate(), ...grid.refill(), ...pass.created]))).toBe(
        true,
      );
      return pass.created.map(({ type }) => type);
    });
    expect(created).toEqual([[], ['power']]);
  });
});
