import { oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { across, lit } from '../../drawing/paint';
import { cloud } from '../../drawing/shapes';
import { standing } from './gull';

export const icon = tile(
  ['#BFE9F2', '#5DB3D0'],
  shape(cloud(48, 32, 36) + cloud(4, 46, 26), '#FFFDF8', 'opacity=".8"') +
    shape('M-4 70C30 66 66 66 100 70V100H-4Z', lit('#4FBEDC', '#17617B')) +
    shape('M40 78H62V100H40Z', across('#C79A78', '#6B4A44')) +
    oval(51, 78, 11, 3.4, '#E2B28F') +
    placed(standing, 51, 78, { scale: 0.265 }),
);
