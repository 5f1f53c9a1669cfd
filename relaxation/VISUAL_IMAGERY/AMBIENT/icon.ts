/*
 * Joins sky dots, a glowing disc, water, glints and the scene's own boat into one tile, from back
 * to front. At a scale of 0.235 the hull of 260 becomes about 61 of the tile's 96.
 */
import { disc, line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down, round } from '../../drawing/paint';
import { dots } from '../../drawing/shapes';
import { boat } from './boat';

export const icon = tile(
  ['#6B62AE', '#F0B0BE'],
  shape(
    dots([
      [14, 18, 1.3],
      [28, 10, 1],
      [80, 14, 1.3],
      [88, 32, 1],
    ]),
    '#FFF6E4',
  ) +
    disc(48, 42, 30, round('#FFFBF0', '#FFF0D6', '#FFD9BC')) +
    shape('M-4 66H100V100H-4Z', down('#FFD0C0', '#9A83C4', '#5A54A0')) +
    line('M28 72H46M60 73H72M34 86H48', '#FFF6E4', 2.4, 'opacity=".8"') +
    placed(boat, 50, 78, { scale: 0.235 }),
);
