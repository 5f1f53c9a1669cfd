/*
 * Checks how points on the board turn into cells, for a moving finger and for a single press.
 * Points are built from tile middles plus a fraction of a tile, so the cases don't depend on pixel
 * sizes.
 */
import { describe, expect, it } from 'vitest';
import type { Point } from '#task-framework/core/screen-points';
import { cellAt, cellsBetween, middleOf, tileSize } from './layout';

const LENGTH = 11;
const { width, height } = tileSize(LENGTH);
/** A point of the cell, from its middle in tiles. */
const at = (row: number, column: number, across = 0, down = 0): Point => {
  const { x, y } = middleOf(LENGTH, { row, column });
  return { x: x + across * width, y: y + down * height };
};
const rows = (cells: { row: number; column: number }[]) =>
  cells.map(({ row, column }) => `${row},${column}`).join(' ');

describe('a drag', () => {
  // The diagonal runs 0.3 tiles aside: in the neighbour 2,3 its distance is at least 0.7, beyond
  // the reach of 0.6. At rest there are no probes, so not even the cell under the finger is
  // reported.
  it.each([
    {
      way: 'fast along a row, high up in it',
      from: at(3, 2, 0, -0.45),
      to: at(3, 6, 0, -0.45),
      cells: '3,2 3,3 3,4 3,5 3,6',
    },
    {
      way: 'diagonal, a little aside',
      from: at(2, 2, 0.3),
      to: at(5, 5, 0.3),
      cells: '2,2 3,3 4,4 5,5',
    },
    { way: 'out of the grid', from: at(9, 10), to: at(9, 14), cells: '9,10' },
    { way: 'at rest', from: at(1, 1), to: at(1, 1), cells: '' },
  ])('$way touches $cells', ({ from, to, cells }) => {
    expect(rows(cellsBetween(LENGTH, from, to))).toBe(cells);
  });
});

it('knows the cell of a press up to its corners, and none beside the grid', () => {
  // Here a corner counts, though a drag would pass over it.
  expect(cellAt(LENGTH, at(0, 10, 0.49, -0.49))).toEqual({ row: 0, column: 10 });
  expect(cellAt(LENGTH, at(0, 10, 0.51))).toBeUndefined();
  expect(cellAt(LENGTH, at(0, 10, 0, -0.51))).toBeUndefined();
});
