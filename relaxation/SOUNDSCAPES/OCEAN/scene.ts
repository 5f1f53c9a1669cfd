import { seededSource } from '#task-framework/core/random';
import { disc, line, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit, painted, round } from '../../drawing/paint';
import { cloud, dots, glints, ridge } from '../../drawing/shapes';

const random = seededSource(5);

const swells = [
  { colours: ['#F4C9A6', '#8FC6BC'], y: 1196, swing: 4, length: 260 },
  { colours: ['#B5D6C2', '#6FB8B0'], y: 1240, swing: 8, length: 380 },
  { colours: ['#93CCBE', '#4AA69F'], y: 1312, swing: 14, length: 540 },
  { colours: ['#6FBDB3', '#2F938C'], y: 1420, swing: 22, length: 720 },
  { colours: ['#52ADA3', '#1B7C78'], y: 1580, swing: 32, length: 960 },
];
const foreground = [
  { colours: ['#2F9189', '#03605F'], y: 1930, swing: 40, length: 1180 },
  { colours: ['#137873', '#00424A'], y: 2160, swing: 46, length: 1500 },
];

const drawSwell = (
  { colours: [light, deep], y, swing, length }: (typeof swells)[number],
  i: number,
) => {
  const { path, edge } = ridge(y, swing, { from: 170 * i, lengths: [length, 0.62 * length] });
  const glitter = glints(random, 1010, y + 2 * swing, y + 3.4 * swing + 30, () => 170 + 70 * i, 10);
  return (
    shape(path, down(light, deep, deep)) +
    line(edge, '#FFF6E4', 3 + 1.6 * i, 'opacity=".6"') +
    line(glitter, '#FFE7B8', 4 + i, 'opacity=".6"')
  );
};

/** Foam rolls along the lip of the breaker. */
const foam = [
  [1466, 1596, 34],
  [1480, 1544, 40],
  [1510, 1490, 44],
  [1552, 1440, 46],
  [1604, 1396, 48],
  [1664, 1358, 46],
  [1730, 1326, 44],
  [1800, 1300, 40],
  [1874, 1280, 36],
  [1950, 1266, 31],
  [2026, 1258, 26],
  [2100, 1254, 21],
  [2170, 1252, 16],
  [1474, 1640, 26],
  [1500, 1672, 18],
] as const;

const breaker =
  shape(
    'M2420 1240C2200 1236 1960 1250 1780 1312C1590 1380 1480 1490 1462 1600C1456 1660 1494 1700 1536 1684C1530 1620 1590 1566 1666 1572C1764 1582 1810 1660 1776 1750C1736 1850 1560 1900 1240 1930H2420Z',
    lit('#A9DDD0', '#3FA097', '#0B6A68'),
  ) +
  shape(
    'M1536 1684C1530 1620 1590 1566 1666 1572C1764 1582 1810 1660 1776 1750C1750 1812 1680 1850 1570 1880C1650 1810 1690 1740 1660 1690C1630 1646 1570 1650 1536 1684Z',
    down('#0B5F60', '#13807B'),
  ) +
  line(
    'M2420 1330C2200 1330 2040 1350 1930 1420C1850 1480 1850 1560 1880 1640M2420 1450C2260 1450 2140 1480 2060 1550C2000 1610 1990 1690 1990 1760M1790 1390C1690 1430 1620 1480 1590 1530',
    '#DFF5EA',
    10,
    'opacity=".5"',
  ) +
  line('M2420 1240C2200 1236 1960 1250 1780 1312', '#FFFDF6', 30) +
  shape(
    dots([
      ...foam,
      ...foam.map(([x, y, r], i) => [x - 26 + 9 * (i % 3), y - 16, 0.7 * r] as const),
    ]),
    '#FFFDF6',
  ) +
  shape(
    dots(foam.map(([x, y, r]) => [x + 0.25 * r, y + 0.3 * r, 0.6 * r])),
    '#D3EDE2',
    'opacity=".45"',
  ) +
  shape(
    dots([
      [1420, 1560, 9],
      [1400, 1620, 6],
      [1440, 1500, 7],
      [1484, 1420, 8],
      [1440, 1440, 5],
      [1560, 1360, 7],
      [1380, 1560, 5],
      [1650, 1300, 6],
    ]),
    '#FFFDF6',
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V1400H0Z', down('#5FA3B0', '#A9CFC6', '#F6DDB4', '#F6AE8D')) +
    disc(1010, 900, 760, round('#FFF3CFee', '#FFDCA066', '#FFDCA000')) +
    disc(1010, 900, 150, '#FFF1CF') +
    shape(
      cloud(1350, 760, 640) + cloud(200, 640, 520) + cloud(1800, 520, 460),
      down('#FFF6E4', '#F8D3B4'),
      'opacity=".85"',
    ) +
    shape(cloud(640, 1010, 360) + cloud(1560, 1040, 480), '#FBE0C0', 'opacity=".8"') +
    swells.map(drawSwell).join('') +
    breaker +
    line(
      'M1180 1900C1320 1930 1420 1880 1560 1906S1840 1880 1980 1904S2260 1890 2420 1900',
      '#FFFDF6',
      34,
    ) +
    foreground.map((swell, i) => drawSwell(swell, i + 5)).join(''),
);
