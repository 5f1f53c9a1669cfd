import { line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { lit } from '../../drawing/paint';

/** By the foot of its pole, 600 high. */
export const parasol =
  oval(60, 4, 260, 26, '#B08F6C', 'opacity=".45"') +
  line('M0 0L-40-430', '#FFFDF8', 14) +
  placed(
    shape(
      'M-250 0C-230-150-110-210 0-210S230-150 250 0C200-26 130-26 84 0C50-24-50-24-84 0C-130-26-200-26-250 0Z',
      lit('#FFFDF8', '#FBF3E4', '#E3D2B6'),
    ) +
      shape(
        'M-84 0C-80-110-40-190 0-210C40-190 80-110 84 0C50-24-50-24-84 0ZM-250 0C-230-150-110-210 0-210C-110-180-170-100-176-19C-200-20-230-12-250 0ZM250 0C230-150 110-210 0-210C110-180 170-100 176-19C200-20 230-12 250 0Z',
        lit('#FFCABA', '#EF8470', '#CF5F4C'),
      ),
    -40,
    -390,
    { turn: -8 },
  );
