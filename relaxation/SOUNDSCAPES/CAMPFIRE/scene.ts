import { seededSource } from '#task-framework/core/random';
import { disc, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { down, painted, round } from '../../drawing/paint';
import { dots, grass, ridge, scattered, wood } from '../../drawing/shapes';
import { fire } from './fire';

const random = seededSource(4);
const hills = ridge(1330, 50, { from: 300 });
const clearing = ridge(1560, 22, { from: 900, lengths: [2600, 1100] });

const stars = scattered(random, [0, 60, 2400, 1150], 120).map(
  ([x, y]) => [x, y, 1.6 + 3.4 * random() ** 2] as const,
);
const sparks = scattered(random, [1060, 760, 1340, 1040], 80).map(
  ([x, y]) => [x, y, 3 + 3 * random()] as const,
);

/** The firs stand back from the fire, so that the sky is open above it. */
const clearedMiddle = (least: number, most: number) => (x: number) =>
  least + (most - least) * Math.min(1, Math.abs(x - 1200) / 1000) ** 1.8;

const bench = (x: number) =>
  placed(
    oval(10, 52, 190, 22, '#081F26', 'opacity=".5"') +
      shape('M-170-38H170A30 38 0 0 1 170 38H-170Z', down('#9A664C', '#54383A', '#2A2630')) +
      oval(-170, 0, 26, 38, '#E2A877') +
      oval(-170, 0, 14, 22, 'none', 'stroke="#A8694B" stroke-width="6"'),
    x,
    1700,
    { turn: x > 1200 ? -5 : 5, mirrored: x < 1200 },
  );

export const scene = painted(
  2400,
  shape('M0 0H2400V1700H0Z', down('#0B2740', '#123F54', '#2B6A70', '#8FA487')) +
    shape(dots(stars), '#FFF3D6', 'opacity=".85"') +
    shape(
      wood(hills.at, random, 62, () => 170),
      '#2F6A6C',
    ) +
    shape(hills.path, '#2F6A6C') +
    shape(wood(clearing.at, random, 110, clearedMiddle(210, 620)), down('#1B5058', '#174650')) +
    shape(wood(clearing.at, random, 190, clearedMiddle(90, 860)), down('#103642', '#0D2F3B')) +
    shape(clearing.path, down('#1D4A48', '#123638', '#0C2A31')) +
    disc(1200, 1640, 820, round('#FFB45C88', '#F58E4A33', '#F58E4A00')) +
    oval(1200, 1800, 720, 190, round('#FFC877aa', '#E9885044', '#E9885000')) +
    shape(grass(clearing.at, random, { count: 300, height: 50 }), '#17423F') +
    bench(770) +
    bench(1630) +
    placed(fire, 1200, 1830) +
    shape(dots(sparks), '#FFC46B', 'opacity=".8"') +
    shape(
      grass((x) => 2420 - 60 * Math.cos((x - 1200) / 500), random, { count: 420, height: 300 }),
      '#082329',
    ),
);
