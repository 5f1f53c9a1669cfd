import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { down, painted, round, soft } from '../../drawing/paint';
import { cloud, crown, grass, rain, ridge, wood } from '../../drawing/shapes';

const random = seededSource(12);
const far = ridge(1430, 60, { from: 700 });
const middle = ridge(1580, 70, { from: 100 });
const near = ridge(1800, 46, { from: 1500, lengths: [2500, 1000] });

const cabin =
  disc(0, -70, 330, round('#FFCF7Acc', '#FFB45C33', '#FFB45C00')) +
  shape('M110-250V-330H150V-220Z', '#3B3550') +
  shape('M-160 0V-130H160V0Z', down('#8A5F57', '#5E4450')) +
  shape('M-210-118L-110-262H110L210-118Z', down('#4A4464', '#332F4B')) +
  shape('M-122-30V-98H-60V-30ZM62-30V-98H124V-30Z', '#FFE3A0') +
  shape('M-30 0V-82A30 30 0 0 1 30-82V0Z', '#FFC46B') +
  line('M-91-98V-30M-122-64H-60M93-98V-30M62-64H124', '#8A5F57', 6) +
  line(
    'M130-346C112-380 152-400 136-440S170-500 150-540',
    '#C9C6DA',
    16,
    `opacity=".35" ${soft(6)}`,
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V1700H0Z', down('#262F52', '#3C4A72', '#7C86A6', '#E3C6B4')) +
    shape(cloud(1450, 760, 1200), '#4E5C86') +
    disc(1560, 600, 420, round('#FFE9C4cc', '#E7C7DA55', '#E7C7DA00')) +
    line(
      'M1570 700L1502 853L1565 886L1474 1062L1518 1084L1460 1220',
      '#FFF3D6',
      9,
      'opacity=".9"',
    ) +
    shape(cloud(1150, 700, 900), down('#6E7BA6', '#55638F')) +
    shape(cloud(300, 560, 1100), down('#58679A', '#414F7C')) +
    shape(cloud(-300, 800, 980) + cloud(1780, 860, 900), down('#5D6B98', '#4A5885')) +
    shape(
      wood(far.at, random, 60, () => 100),
      '#6D7C9C',
    ) +
    shape(far.path, down('#6D7C9C', '#4F6488')) +
    shape(middle.path, down('#3F5F7C', '#2C4A66')) +
    shape(
      wood(middle.at, random, 130, (x) => (Math.abs(x - 930) < 330 ? 0 : 260)),
      '#33526E',
    ) +
    shape('M902 1636H958L972 1810H892Z', '#E8B98A', 'opacity=".7"') +
    placed(cabin, 930, 1640) +
    shape(near.path, down('#24475A', '#173547', '#0F2736')) +
    shape(
      'M896 1786Q932 1772 968 1786C1004 1860 986 1920 1004 1980C1040 2090 1230 2200 1260 2420H890C960 2200 868 2060 876 1960C882 1890 912 1850 896 1786Z',
      down('#E8B98Acc', '#7E8E9Cbb', '#3E5B6Ecc'),
    ) +
    line('M1500 1700V1850', '#1A3646', 26) +
    shape(crown(1500, 1640, 320, random), down('#35606F', '#1E3F50')) +
    shape(grass(near.at, random, { count: 260, height: 80, lean: -0.3 }), '#24475A') +
    oval(1420, 2010, 190, 26, '#8CA3B4', 'opacity=".35"') +
    line(rain(random, 420, 90), '#DDE6F2', 3, 'opacity=".3"') +
    shape(
      grass(() => 2430, random, { count: 330, height: 330, lean: -0.25 }),
      '#0B2030',
    ),
);
