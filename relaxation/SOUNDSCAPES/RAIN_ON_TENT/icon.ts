import { line, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { lit } from '../../drawing/paint';
import { fir } from '../../drawing/shapes';

export const icon = tile(
  ['#9CC8C4', '#3D7F84'],
  shape(fir(16, 70, 46) + fir(82, 70, 50) + fir(66, 68, 34), '#3A7476') +
    shape('M0 68C30 64 66 64 96 68V96H0Z', '#2E7A60') +
    oval(50, 80, 40, 6, '#0E4F46', 'opacity=".5"') +
    shape('M48 26L86 80H10Z', lit('#FFCABA', '#EF8470', '#B4493C')) +
    shape('M48 32C52 50 58 68 64 80H32C38 68 44 50 48 32Z', lit('#FFF0BF', '#FFC46B')) +
    shape(
      'M48 32C46 50 38 68 26 80H34C42 68 47 50 48 32ZM48 32C50 50 58 68 70 80H62C54 68 49 50 48 32Z',
      '#FFFDF8',
    ) +
    line('M20 14L17 24M40 10L37 20M62 10L59 20M80 18L77 28M10 36L7 46M70 32L67 42', '#E3F3F3', 3.6),
);
