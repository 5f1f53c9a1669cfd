/*
 * Layers a far peak, a near peak with its shaded side and snow, a row of firs and the ground. The
 * ground comes last and starts above the firs' feet at 88 and 89, so it hides their trunks.
 */
import { disc, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down, lit } from '../../drawing/paint';
import { fir } from '../../drawing/shapes';

export const icon = tile(
  ['#FFE6C4', '#F0B8A4'],
  disc(24, 26, 9, '#FFFBEA') +
    shape('M-8 84L26 42L60 84Z', '#B4AFCB') +
    shape('M18 88L58 16L102 88Z', lit('#A9AFD0', '#6F88AE')) +
    shape('M58 16L64 40L56 54L66 72L62 88H102Z', '#5F78A2', 'opacity=".6"') +
    shape(
      'M58 16L44 41L51 38L56 48L62 38L68 46L73 40Z',
      '#FFFBF0',
      'stroke="#FFFBF0" stroke-width="2" stroke-linejoin="round"',
    ) +
    shape(
      fir(12, 88, 24) + fir(26, 89, 19) + fir(40, 88, 23) + fir(74, 89, 20) + fir(88, 88, 26),
      '#2F7278',
    ) +
    shape('M-4 84C30 80 66 82 100 84V100H-4Z', down('#2F7278', '#174F56')),
);
