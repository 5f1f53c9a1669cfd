import { disc, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down } from '../../drawing/paint';
import { leaf } from '../../drawing/shapes';
import { turtle } from './turtle';

export const icon = tile(
  ['#6CCFD6', '#126A93'],
  shape('M22-4L-10 100H18ZM50-4L44 100H66Z', down('#FFFFFF77', '#FFFFFF00')) +
    shape(
      leaf(12, 98, 34, 11, 8) + leaf(20, 98, 26, 10, 24) + leaf(86, 98, 30, 11, -12),
      '#1F8C7E',
    ) +
    placed(turtle, 46, 50, { scale: 0.178, turn: -12 }) +
    disc(80, 26, 4, '#FFFFFF', 'opacity=".7"') +
    disc(86, 15, 2.6, '#FFFFFF', 'opacity=".7"'),
);
