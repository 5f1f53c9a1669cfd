/*
 * Frames the tile with leaves, lays a branch across it and seats a parrot on the branch, in that
 * order, so that the branch and the bird stay in front of the leaves.
 */
import { line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { lit } from '../../drawing/paint';
import { leaf } from '../../drawing/shapes';
import { parrot } from './parrot';

/**
 * Rows are x, y, length and turn, with 0° upwards: the first four grow from the lower edge, while
 * ±112° lets the last two hang from the upper corners.
 */
const LEAVES = [
  [-6, 96, 50, 30],
  [8, 104, 42, 6],
  [100, 98, 52, -34],
  [92, 106, 42, -8],
  [-6, 14, 44, 112],
  [100, 10, 44, -112],
] as const;

export const icon = tile(
  ['#CFEFC9', '#7CC79B'],
  shape(
    LEAVES.map(([x, y, length, turn]) => leaf(x, y, length, 0.5 * length, turn)).join(''),
    lit('#47A66B', '#1F7355'),
  ) +
    line('M-4 66C30 62 66 64 100 60', '#8A5F47', 6) +
    placed(parrot('#EF8470', '#AD3F2D'), 48, 61, { scale: 0.215 }),
);
