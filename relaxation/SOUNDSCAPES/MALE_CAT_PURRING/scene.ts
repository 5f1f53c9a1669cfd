import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round, soft } from '../../drawing/paint';
import { leaf } from '../../drawing/shapes';
import { cat } from './cat';

const lamp =
  disc(0, -30, 760, round('#FFF3CFee', '#FFE2A455', '#FFE2A400')) +
  line('M0 40V1150', '#8A5F47', 20) +
  shape('M-112-150H112L184 70H-184Z', lit('#FFFDF3', '#FFE9B0', '#FBC871')) +
  line('M-184 70H184', '#E9A13B', 10);

const sofa =
  oval(1230, 1990, 1120, 70, '#6B3F3C', `opacity=".4" ${soft(20)}`) +
  shape(
    'M430 1960V1310C430 1140 560 1080 720 1070C1000 1050 1400 1050 1680 1070C1840 1080 1970 1140 1970 1310V1960Z',
    lit('#4FA59C', '#1F7F78', '#0D5A58'),
  ) +
  line('M1200 1064V1640', '#0D5A58', 8, 'opacity=".45"') +
  shape(
    'M520 1640C700 1610 1000 1610 1196 1630V1850H520ZM1204 1630C1400 1610 1700 1610 1880 1640V1850H1204Z',
    lit('#6FBDB3', '#2C8F86', '#126C68'),
  ) +
  shape(
    'M330 1960V1560C330 1440 420 1390 500 1400C600 1410 640 1490 630 1600V1960ZM2070 1960V1560C2070 1440 1980 1390 1900 1400C1800 1410 1760 1490 1770 1600V1960Z',
    lit('#5FB3A6', '#1F7F78', '#0B504F'),
  ) +
  shape('M600 1840H1800V1960H600Z', lit('#1F7F78', '#0B504F')) +
  shape('M420 1960H500L480 2040H440ZM1900 1960H1980L1960 2040H1920Z', '#8A5F47');

const cushion = (x: number, y: number, turn: number, ...colours: string[]) =>
  placed(
    shape(
      'M-130-126C-60-110 60-110 130-126C114-60 114 60 130 126C60 110-60 110-130 126C-114 60-114-60-130-126Z',
      lit(...colours),
    ) +
      shape(
        leaf(0, 60, 110, 44, 0) + leaf(0, 60, 84, 36, 48) + leaf(0, 60, 84, 36, -48),
        '#FFFDF8',
        'opacity=".55"',
      ),
    x,
    y,
    { turn },
  );

const blanket =
  shape(
    'M820 1660C900 1636 1500 1630 1590 1656C1620 1700 1616 1800 1600 1900C1500 1924 900 1926 812 1906C800 1800 800 1700 820 1660Z',
    lit('#FFCABA', '#F2967F', '#D9705F'),
  ) +
  line(
    'M812 1740C1000 1760 1400 1760 1610 1736M808 1830C1000 1850 1400 1850 1608 1826',
    '#FFFDF8',
    16,
    'opacity=".7"',
  ) +
  line(Array.from({ length: 20 }, (_, i) => `M${830 + 40 * i} 1912l-4 40`).join(''), '#FFCABA', 10);

const picture = (x: number, y: number, width: number, height: number, content: string) =>
  shape(
    `M${x} ${y}h${width}v${height}h${-width}Z`,
    '#8A5A45',
    `opacity=".3" transform="translate(10 14)" ${soft(8)}`,
  ) +
  shape(`M${x} ${y}h${width}v${height}h${-width}Z`, lit('#E2B27F', '#A8694B')) +
  `<svg x="${x + 22}" y="${y + 22}" width="${width - 44}" height="${height - 44}" viewBox="0 0 200 200" preserveAspectRatio="xMidYMid slice">${content}</svg>`;

const hills =
  shape('M0 0H200V200H0Z', '#FCE3DB') +
  disc(100, 84, 34, '#EF8470') +
  shape('M-10 130C30 80 70 84 110 112C140 90 180 86 210 110V200H-10Z', '#8BC7B6') +
  shape('M-10 160C40 120 90 130 120 150C150 134 190 134 210 150V200H-10Z', '#2C8A82');

const flower =
  shape('M0 0H200V200H0Z', '#E4DBF5') +
  line('M100 200V110', '#2E8150', 8) +
  shape(
    [0, 60, 120, 180, 240, 300].map((turn) => leaf(100, 92, 52, 34, turn)).join(''),
    '#977DD1',
  ) +
  disc(100, 92, 14, '#FFD56B');

export const scene = painted(
  2400,
  shape('M0 0H2400V2000H0Z', lit('#FBE3C0', '#F0C79B', '#C98F78')) +
    shape('M0 1960H2400V2400H0Z', down('#A8694B', '#7C4A42')) +
    shape('M0 1930H2400V1966H0Z', '#FBE9D0') +
    picture(1340, 560, 320, 380, hills) +
    picture(1720, 660, 250, 280, flower) +
    picture(1040, 680, 220, 240, flower) +
    placed(lamp, 790, 760) +
    sofa +
    cushion(720, 1530, -12, '#FFF0BF', '#FFD56B', '#E9A13B') +
    cushion(1700, 1530, 10, '#E4DBF5', '#B4A0E0', '#7357B4') +
    blanket +
    placed(cat, 1200, 1730, { scale: 1.25 }) +
    oval(1200, 2230, 900, 150, lit('#F7EFE0', '#EADCC3', '#CBB591')) +
    oval(1200, 2226, 760, 112, 'none', 'stroke="#EF8470" stroke-width="18" opacity=".7"') +
    shape('M0 0H2400V2400H0Z', across('#FFE2A400', '#7C3F4A33'), ''),
);
