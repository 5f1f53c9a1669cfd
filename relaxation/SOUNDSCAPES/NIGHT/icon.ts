import { disc, line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { round } from '../../drawing/paint';
import { dots } from '../../drawing/shapes';
import { owl } from './owl';

export const icon = tile(
  ['#2E6A80', '#0F2C48'],
  shape(
    dots([
      [14, 20, 1.4],
      [24, 44, 1.1],
      [82, 52, 1.4],
      [86, 14, 1.1],
      [12, 62, 1.2],
    ]),
    '#FFF6DF',
  ) +
    disc(60, 34, 27, round('#FFFDF3', '#FFF3D0', '#FBE5B4')) +
    line('M-4 84C30 78 66 80 100 76', '#0B2536', 7) +
    placed(owl, 46, 80, { scale: 0.33 }),
);
