/*
 * Composes a picture of 2400 by 2400 as one string when the module loads. The parts are joined
 * from back to front, because later SVG elements paint over earlier ones. A ridge's `path` runs
 * down to the lower edge, so a nearer hill must follow a farther one. The grass on a hill gets
 * that hill's `at`, which roots its blades on the same outline.
 */
import { seededSource } from '#task-framework/core/random';
import { disc, line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { down, painted, round } from '../../drawing/paint';
import { cloud, grass, ridge } from '../../drawing/shapes';
import { dandelion, seed } from './dandelion';

/**
 * The three `grass` calls share this source and take three numbers per blade, so a new count or
 * order also changes the grass drawn after it.
 */
const random = seededSource(21);
const far = ridge(1370, 70, { from: 600 });
const middle = ridge(1540, 90, { from: 1700 });
const near = ridge(1770, 70, { from: 300, lengths: [2600, 1200] });

/**
 * Each row holds x, y, scale and turn. The scale is multiplied by 1.5 when drawn, so 0.8 becomes
 * 1.2.
 */
const seeds = [
  [930, 1010, 0.8, 30],
  [1120, 800, 0.62, 48],
  [1330, 930, 0.7, 62],
  [1500, 720, 0.5, 40],
  [1640, 1040, 0.56, 66],
  [1800, 820, 0.42, 50],
  [760, 1240, 0.9, 22],
  [1960, 610, 0.34, 60],
];

/**
 * The front grass has its edge at 2430, below the picture, so its roots stay out of sight.
 */
export const scene = painted(
  2400,
  shape('M0 0H2400V1700H0Z', down('#6FB9CE', '#A9DAE0', '#E3F1E2', '#FBEBC6')) +
    disc(640, 560, 620, round('#FFF7DFcc', '#FFF7DF44', '#FFF7DF00')) +
    disc(640, 560, 100, '#FFF3CF') +
    shape(
      cloud(1320, 600, 620) + cloud(300, 900, 420) + cloud(1750, 1040, 520) + cloud(760, 400, 340),
      '#FFFDF8',
      'opacity=".85"',
    ) +
    line(
      'M-40 1130C300 1080 520 1180 840 1120S1010 960 900 950S800 1060 930 1070M1420 1240C1700 1180 1900 1260 2130 1190S2260 1040 2160 1030S2080 1130 2180 1140M1240 560C1380 530 1500 580 1640 540',
      '#FFFDF8',
      12,
      'opacity=".55"',
    ) +
    shape(far.path, down('#A3CFA8', '#86BF9C')) +
    shape(middle.path, down('#7DBF8B', '#56A474')) +
    shape(grass(middle.at, random, { count: 300, height: 60, lean: 0.9 }), '#6DB380') +
    shape(near.path, down('#5AAA71', '#2E8150', '#1C5F48')) +
    shape(grass(near.at, random, { count: 420, height: 130, lean: 0.8 }), '#4C9D68') +
    placed(dandelion(true), 960, 1560, { scale: 1.15, turn: 8 }) +
    placed(dandelion(), 740, 1660, { scale: 1.5, turn: 6 }) +
    placed(dandelion(), 1590, 1690, { scale: 1.2, turn: 10 }) +
    seeds.map(([x, y, scale, turn]) => placed(seed, x, y, { scale: 1.5 * scale, turn })).join('') +
    shape(
      grass(() => 2430, random, { count: 420, height: 420, lean: 0.6 }),
      down('#2E8150', '#124A3C'),
    ),
);
