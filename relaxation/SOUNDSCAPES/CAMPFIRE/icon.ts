import { disc, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { round } from '../../drawing/paint';
import { fir } from '../../drawing/shapes';
import { fire } from './fire';

export const icon = tile(
  ['#2B6A70', '#0E323E'],
  shape(fir(12, 74, 46) + fir(86, 74, 52) + fir(28, 72, 30) + fir(70, 72, 28), '#123B48') +
    shape('M0 70C30 66 66 66 96 70V96H0Z', '#123638') +
    disc(48, 58, 48, round('#FFB45Caa', '#F58E4A33', '#F58E4A00')) +
    oval(48, 84, 34, 6, '#081F26', 'opacity=".5"') +
    placed(fire, 48, 80, { scale: 0.158 }),
);
