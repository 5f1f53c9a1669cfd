import { cutTo, disc, line, roundedBox, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { down, lit } from '../../drawing/paint';
import { cloud } from '../../drawing/shapes';

export const icon = tile(
  ['#8C86B4', '#4F5288'],
  shape(roundedBox(21, 12, 58, 76, 28), '#2A3158', 'opacity=".35"') +
    shape(roundedBox(18, 9, 60, 76, 29), lit('#FFFDF8', '#EADCC3', '#B5A3A8')) +
    cutTo(
      roundedBox(25, 16, 46, 62, 22),
      shape('M0 0H96V96H0Z', down('#5F7FB4', '#9A97C8', '#F6BDAE', '#FFE0AE')) +
        disc(41, 54, 8, '#FFF8E1') +
        shape(
          `${cloud(14, 70, 40)}${cloud(44, 66, 40)}M0 66H96V96H0Z`,
          down('#FFF6EC', '#EAC9CE'),
        ) +
        shape('M96 62L52 44L47 33L52 34L58 41L96 50Z', lit('#FFFDF8', '#A9AFC9')),
    ) +
    line('M31 30C32 24 36 20 42 19', '#FFFFFF', 3, 'opacity=".7"'),
);
