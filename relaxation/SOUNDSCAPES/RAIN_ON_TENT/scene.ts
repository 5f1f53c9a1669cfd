import { cutTo, disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { seededSource } from '#task-framework/core/random';
import { across, down, lit, painted, round, soft } from '../../drawing/paint';
import { rain, ridge, wood } from '../../drawing/shapes';

const random = seededSource(17);
const far = ridge(1180, 60, { from: 400 });
const near = ridge(1330, 40, { from: 1500 });

/** What is seen between the two flaps. */
const opening = 'M1200 470C1330 800 1580 1300 1800 1760H600C820 1300 1070 800 1200 470Z';

const view =
  shape('M0 0H2400V1500H0Z', down('#6E9DAB', '#9CC3C4', '#D5E5D3')) +
  shape(
    wood(far.at, random, 58, () => 190),
    '#9DC2BE',
  ) +
  shape(far.path, '#9DC2BE') +
  shape(
    wood(near.at, random, 90, (x) => 240 + 0.28 * Math.abs(x - 1200)),
    down('#5E9A94', '#4B8A86'),
  ) +
  shape(near.path, down('#5E9A94', '#3D7F7B')) +
  shape('M0 1480C500 1440 1500 1450 2400 1470V1800H0Z', down('#CFE3DA', '#7FB6B8')) +
  Array.from({ length: 26 }, () => {
    const y = 1500 + 190 * random();
    return oval(
      600 + 1200 * random(),
      y,
      (y - 1440) / 5,
      (y - 1440) / 20,
      'none',
      'stroke="#F3FBF4" stroke-width="3" opacity=".55"',
    );
  }).join('') +
  shape('M0 1690C700 1640 1700 1660 2400 1690V1900H0Z', down('#4C9A78', '#2E7A60')) +
  line(rain(random, 420, 80, -0.15), '#FFFFFF', 3, 'opacity=".45"');

const lantern =
  disc(0, 70, 420, round('#FFE2A4aa', '#FFC46B33', '#FFC46B00')) +
  line('M0-150V-40', '#5E3B38', 6) +
  line('M-46 6C-46-54 46-54 46 6', '#5E3B38', 8) +
  shape('M-58 0H58L70 132H-70Z', round('#FFFDF0', '#FFE7A8', '#FFC95C')) +
  shape(
    'M-66-14H66A8 8 0 0 1 66 8H-66A8 8 0 0 1-66-14ZM-78 126H78A10 10 0 0 1 78 154H-78A10 10 0 0 1-78 126Z',
    '#00615C',
  ) +
  line('M-30 8L-36 126M30 8L36 126', '#E9A13B', 5);

const mug =
  oval(10, 4, 96, 16, '#5A2A30', 'opacity=".4"') +
  line('M58-104C112-112 112-40 56-40', '#EADCC3', 18) +
  shape('M-66-132H66L56-14C54 2-54 2-56-14Z', across('#FFFDF8', '#F3E5CC', '#D9C19B')) +
  shape('M-64-92C-20-80 20-80 64-92L62-62C20-50-20-50-62-62Z', '#EF8470') +
  oval(0, -132, 66, 15, '#8A5F47') +
  line(
    'M-20-170C-44-206 4-220-18-262M24-176C2-206 46-226 26-258',
    '#FFFDF8',
    12,
    `opacity=".6" ${soft(5)}`,
  );

/** Cushions and a blanket, on which one lies and looks out. */
const bed =
  shape(
    'M-40 1800C300 1720 700 1772 1200 1760S2100 1730 2440 1800V2440H-40Z',
    down('#8F4A4C', '#6B353F'),
  ) +
  shape(
    'M-40 1980C400 1850 900 1930 1300 1890S2100 1870 2440 1990V2440H-40Z',
    down('#1F7F78', '#0D5A58', '#06403F'),
  ) +
  line('M-40 2050C400 1920 900 2000 1300 1960S2100 1940 2440 2060', '#F7EFE0', 16, 'opacity=".8"') +
  line('M-40 2096C400 1966 900 2046 1300 2006S2100 1986 2440 2106', '#F6A08D', 26) +
  line('M-40 2142C400 2012 900 2092 1300 2052S2100 2032 2440 2152', '#F7EFE0', 16, 'opacity=".8"');

export const scene = painted(
  2400,
  cutTo(opening, view) +
    shape(
      `M0 0H2400V2400H0Z${opening}`,
      down('#B4593F', '#D97C56', '#C0614A', '#8F4A4C'),
      'fill-rule="evenodd"',
    ) +
    line(
      'M1200 470C900 700 420 1100 -40 1330M1200 470C1500 700 1980 1100 2440 1330M1200 470C1000 420 500 420 -40 560M1200 470C1400 420 1900 420 2440 560M1200 470V-20',
      '#8F4038',
      8,
      'opacity=".5"',
    ) +
    shape(
      'M1200 470C1070 800 820 1300 600 1760H430C520 1560 700 1330 860 1010C960 810 1110 600 1200 470Z',
      lit('#F6A878', '#E08456', '#B4593F'),
    ) +
    shape(
      'M1200 470C1330 800 1580 1300 1800 1760H1970C1880 1560 1700 1330 1540 1010C1440 810 1290 600 1200 470Z',
      lit('#E08456', '#C0614A', '#94463F'),
    ) +
    line(
      'M742 1180C800 1230 820 1240 872 1234M1658 1180C1600 1230 1580 1240 1528 1234',
      '#F7EFE0',
      16,
    ) +
    placed(lantern, 1200, 560, { scale: 0.92 }) +
    bed +
    placed(mug, 1500, 1880, { scale: 1.1 }),
);
