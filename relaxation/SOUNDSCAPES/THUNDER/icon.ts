import { line, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down, lit } from '../../drawing/paint';
import { cloud } from '../../drawing/shapes';

export const icon = tile(
  ['#8C93C4', '#3C4A80'],
  shape(cloud(32, 44, 66), '#5D6B9E') +
    shape(
      'M50 46H64L56 60H67L43 90L48 69H38Z',
      '#2A3158',
      'opacity=".35" transform="translate(2 2)"',
    ) +
    shape('M50 46H64L56 60H67L43 90L48 69H38Z', lit('#FFF0BF', '#FFD56B', '#FFBB01')) +
    shape(cloud(10, 56, 74), down('#FFFDF8', '#C9CDE6')) +
    line('M24 66L20 78M76 66L72 78', '#DDE6F2', 4),
);
