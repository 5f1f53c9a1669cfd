import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round, soft } from '../../drawing/paint';
import { crown, leaf, ridge } from '../../drawing/shapes';
import { fan } from './fan';

const random = seededSource(8);
const far = ridge(1120, 60, { from: 500 });
const middle = ridge(1260, 60, { from: 1500 });
const near = ridge(1420, 40, { from: 100 });

const plant =
  oval(14, 4, 110, 16, '#8A6A50', 'opacity=".35"') +
  shape(
    [
      [-62, 250, 70],
      [-38, 330, 78],
      [-14, 380, 84],
      [12, 390, 84],
      [36, 320, 80],
      [60, 260, 70],
    ]
      .map(([turn, length, width]) => leaf(0, -140, length, width, turn))
      .join(''),
    lit('#8CCB9B', '#47A66B', '#2B7A5B'),
  ) +
  shape('M-92-150H92L70 0H-70Z', lit('#FFCABA', '#EF8470', '#C75F5A')) +
  shape('M-104-176H104V-132H-104Z', lit('#FFCABA', '#F6A08D', '#D9705F'));

/** A light cloth that the air lifts a little. */
const curtain =
  shape(
    'M-40-40H760C700 300 740 600 690 900C650 1150 610 1500 700 1760C620 1800 520 1740 440 1780S240 1830 140 1780S0 1790-40 1780Z',
    across('#FFFDF8', '#F3EADB', '#FFFDF8', '#EFE3D0', '#FFFDF8', '#EBDDC8'),
  ) +
  line(
    'M640-40C590 300 640 640 570 940S520 1500 590 1760M470-40C440 400 500 700 430 1020S400 1500 430 1780M300-40C290 400 330 800 280 1100S260 1560 280 1800',
    '#D9C8AE',
    8,
    'opacity=".5"',
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V2400H0Z', lit('#FBEFDB', '#F0DFC6', '#DCC6AA')) +
    shape('M560 260H1840V1800H560Z', down('#BFE0E2', '#E9F3E6', '#FFF6E0')) +
    disc(900, 820, 460, round('#FFFDF3', '#FFF8E1aa', '#FFF8E100')) +
    `<svg x="560" y="260" width="1280" height="1540" viewBox="560 260 1280 1540">${
      shape(far.path, down('#CFE6DA', '#E6F0E0')) +
      shape(middle.path, down('#A9D3C0', '#D6EADB')) +
      shape(
        crown(1500, middle.at(1500) - 30, 240, random) +
          crown(720, middle.at(720) - 20, 200, random),
        '#9CCBB6',
      ) +
      oval(1200, 1400, 900, 90, '#FFFDF8', `opacity=".7" ${soft(34)}`) +
      shape(near.path, down('#7DBFA0', '#56A47F'))
    }</svg>` +
    line('M560 260H1840V1800H560ZM1200 260V640M560 640H1840', '#FFFDF8', 46) +
    line('M588 290V1790M588 290H1810M588 668H1810', '#D9C8AE', 6, 'opacity=".6"') +
    shape('M440 1780H1960V1850H440Z', down('#FFFDF8', '#E6D6BD')) +
    shape('M480 1850H1920L1900 1890H500Z', '#BFA685', 'opacity=".45"') +
    placed(fan, 960, 1784, { scale: 1.12 }) +
    placed(plant, 1560, 1784, { scale: 0.92 }) +
    shape('M0 2160H2400V2400H0Z', down('#D9B68C', '#B98E62')) +
    shape('M0 2130H2400V2166H0Z', '#FFFDF8') +
    placed(curtain, -60, 150) +
    placed(curtain, 2460, 150, { mirrored: true }) +
    line('M-20 160H2420', '#B98E62', 36),
);
