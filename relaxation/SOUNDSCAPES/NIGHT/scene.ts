import { seededSource } from '#task-framework/core/random';
import { disc, line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { down, painted, round } from '../../drawing/paint';
import { cloud, crown, dots, grass, leaf, ridge, scattered, wood } from '../../drawing/shapes';
import { owl } from './owl';

const random = seededSource(9);
const far = ridge(1420, 70, { from: 200 });
const middle = ridge(1590, 80, { from: 1100 });
const meadow = ridge(1800, 50, { from: 500, lengths: [2300, 900] });

const stars = scattered(random, [0, 40, 2400, 1250], 95).map(
  ([x, y]) => [x, y, 1.6 + 4 * random() ** 3] as const,
);
const fireflies = scattered(random, [240, 1620, 2160, 2080], 150);

const house =
  shape('M-95 30V-92L0-168L95-92V30Z', '#12394A') +
  shape('M-118-84L0-182L118-84L104-72L0-158L-104-72Z', '#0B2A3A') +
  shape('M-24 0V-54A24 24 0 0 1 24-54V0Z', '#0B2A3A') +
  shape('M-70-40V-74H-42V-40ZM42-40V-74H70V-40Z', '#FFD56B');

const branch =
  line('M1990 870C1850 850 1620 850 1290 884', '#0B2536', 30) +
  line('M1610 852C1550 812 1500 800 1438 792M1450 866C1410 900 1380 916 1330 926', '#0B2536', 14) +
  shape(
    [
      [1290, 884, -78],
      [1320, 878, -30],
      [1352, 872, -112],
      [1438, 792, -60],
      [1456, 798, 10],
      [1330, 926, -120],
      [1360, 912, 200],
      [1630, 850, 170],
      [1750, 850, 10],
    ]
      .map(([x, y, turn]) => leaf(x, y, 84, 34, turn))
      .join(''),
    '#0F3347',
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V1700H0Z', down('#0A2038', '#12395A', '#2E6A80', '#86AFA6')) +
    shape(dots(stars), '#FFF6DF', 'opacity=".9"') +
    disc(920, 720, 520, round('#FFF1CF55', '#FFF1CF18', '#FFF1CF00')) +
    disc(920, 720, 128, round('#FFFDF3', '#FFF3D0', '#FBE5B4')) +
    shape(
      dots([
        [880, 690, 20],
        [950, 760, 28],
        [962, 676, 12],
      ]),
      '#F0D7A2',
      'opacity=".6"',
    ) +
    shape(cloud(520, 1010, 520) + cloud(1500, 1180, 420), '#BFD9D6', 'opacity=".13"') +
    shape(
      wood(far.at, random, 54, () => 110),
      '#3B7784',
    ) +
    shape(far.path, down('#3B7784', '#1F4F62')) +
    shape(middle.path, down('#1F566A', '#143F54')) +
    disc(930, middle.at(930) - 50, 260, round('#FFD56B66', '#FFD56B00')) +
    placed(house, 930, middle.at(930) + 16) +
    shape(
      crown(760, middle.at(760) - 60, 190, random) + crown(1090, middle.at(1090) - 40, 130, random),
      '#123B4F',
    ) +
    shape(meadow.path, down('#123F4C', '#0B2B3B', '#071F2E')) +
    shape(grass(meadow.at, random, { count: 360, height: 90 }), '#123F4C') +
    fireflies
      .map(
        ([x, y]) =>
          disc(x, y, 34, round('#FBE56A99', '#FBE56A22', '#FBE56A00')) + disc(x, y, 5, '#FFF7CF'),
      )
      .join('') +
    shape(
      'M1960 0C2020 420 1960 900 2000 1300C2020 1600 1980 1900 1940 2400H2400V0Z',
      down('#0C2A3D', '#081D2C'),
    ) +
    branch +
    placed(owl, 1530, 850, { scale: 1.15 }) +
    shape(
      grass(() => 2430, random, { count: 380, height: 360, lean: 0.1 }),
      '#061A27',
    ),
);
