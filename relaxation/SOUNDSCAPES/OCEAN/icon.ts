import { disc, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down, lit } from '../../drawing/paint';
import { dots } from '../../drawing/shapes';

export const icon = tile(
  ['#FFE7B8', '#F6AE8D'],
  disc(30, 30, 13, '#FFFBEA') +
    shape('M-4 62C10 56 20 66 34 60S60 56 100 58V100H-4Z', '#8FC6BC') +
    shape(
      'M100 22C78 18 52 24 40 42C34 52 36 62 44 62C44 52 54 46 62 52C70 58 68 70 58 76C44 82 20 80-4 78V100H100Z',
      lit('#8CD3C8', '#2B938C', '#0B5F60'),
    ) +
    shape(
      'M44 62C44 52 54 46 62 52C70 58 68 70 58 76C54 78 50 79 46 79C54 74 58 66 55 61C52 57 47 58 44 62Z',
      '#0B5F60',
    ) +
    shape(
      dots([
        [38, 60, 6],
        [37, 52, 6.5],
        [40, 44, 7],
        [46, 36, 7],
        [53, 30, 7],
        [61, 25.5, 6.4],
        [70, 22.5, 5.4],
        [78, 21, 4.4],
        [86, 21, 3.4],
      ]),
      '#FFFDF6',
    ) +
    shape(
      dots([
        [30, 48, 1.8],
        [32, 38, 1.5],
        [40, 28, 1.6],
      ]),
      '#FFFDF6',
    ) +
    shape('M-4 82C14 76 28 88 48 82S78 80 100 84V100H-4Z', down('#13807B', '#00484A')),
);
