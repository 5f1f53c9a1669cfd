import { type RandomSource, seededSource } from '#task-framework/core/random';
import { disc, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round, soft } from '../../drawing/paint';
import { crown, leaf, ridge, scattered } from '../../drawing/shapes';

const random = seededSource(10);
const ground = ridge(1440, 16, { from: 500 });

const GOLDS = [
  lit('#FFE08A', '#F9B64A', '#E88A3C'),
  lit('#FFC98A', '#F08A4B', '#CF5F3C'),
  lit('#FBD78F', '#E9A13B', '#B9702F'),
  lit('#F6A08D', '#E0684B', '#B4493C'),
];

/** An avenue: the trees on both sides grow as they come nearer. */
function tree(distance: number, side: number, random: RandomSource): string {
  const near = 1 / distance;
  const x = 1200 + side * 560 * near;
  const foot = 1400 + 175 * near;
  const height = 560 * near;
  const width = 34 * near;
  const fill = GOLDS[Math.floor(4 * random())];
  return (
    shape(
      `M${x - width} ${foot}C${x - 0.5 * width} ${foot - 0.4 * height} ${x - 0.5 * width} ${foot - 0.6 * height} ${x - 0.5 * width} ${foot - height}H${x + 0.5 * width}C${x + 0.5 * width} ${foot - 0.6 * height} ${x + 0.5 * width} ${foot - 0.4 * height} ${x + width} ${foot}Z`,
      across('#9A6A50', '#6B4640', '#4B3438'),
    ) +
    shape(crown(x, foot - 1.15 * height, 0.95 * height, random), fill) +
    shape(
      crown(x - 0.12 * height, foot - 1.3 * height, 0.5 * height, random),
      '#FFF0BF',
      'opacity=".22"',
    )
  );
}

const fallen = (count: number, top: number, bottom: number, size: number) =>
  ['#F9B64A', '#E88A3C', '#CF5F3C', '#FFD56B', '#B9602F']
    .map((colour) =>
      shape(
        Array.from({ length: count }, () => {
          const share = random() ** 0.7;
          const length = size * (0.3 + 0.7 * share) * (0.7 + 0.5 * random());
          return leaf(
            2400 * random(),
            top + (bottom - top) * share,
            length,
            0.5 * length,
            60 + 60 * random() + 180 * Math.round(random()),
          );
        }).join(''),
        colour,
      ),
    )
    .join('');

const falling = scattered(random, [700, 640, 1740, 1560], 230).filter(
  ([x, y]) => Math.hypot(x - 1200, y - 1200) > 190,
);

export const scene = painted(
  2400,
  shape('M0 0H2400V1600H0Z', down('#F6C98F', '#FBE0AE', '#FFF3D6')) +
    disc(1200, 1180, 900, round('#FFFDF3', '#FFF6DCcc', '#FFE9B800')) +
    shape(ridge(1300, 60, { from: 300 }).path, '#F3D3A0') +
    shape(ground.path, down('#E9A85C', '#C9743F', '#8F4A3A')) +
    shape(
      'M1150 1432H1250C1330 1600 1620 1980 1860 2420H540C780 1980 1070 1600 1150 1432Z',
      down('#FFF0CF', '#F3CC93', '#D99A66'),
    ) +
    fallen(40, 1450, 1700, 36) +
    [3.4, 2.5, 1.85, 1.36, 1, 0.7]
      .map((distance) => tree(distance, -1, random) + tree(distance * 0.94, 1, random))
      .join('') +
    oval(1200, 1420, 420, 90, '#FFF6DC', `opacity=".6" ${soft(40)}`) +
    shape('M-20 300L1000 1440H1130L420-20H-20Z', '#FFF6DC', `opacity=".16" ${soft(30)}`) +
    fallen(46, 1640, 2330, 120) +
    falling
      .map(([x, y], i) =>
        shape(leaf(x, y, 62, 32, 40 * i), ['#F08A4B', '#F9B64A', '#E0684B'][i % 3]),
      )
      .join(''),
);
