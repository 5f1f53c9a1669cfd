import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit, painted, round, soft } from '../../drawing/paint';
import { cloud, crown, grass, rain, ridge, scattered } from '../../drawing/shapes';
import { waterLily } from './water-lily';

const random = seededSource(31);
const far = ridge(1250, 60, { from: 1300 });
const near = ridge(1350, 46, { from: 300 });

/** Where a drop falls, rings run out: flat ones far away, wide ones near. */
const rings = scattered(random, [60, 1480, 2340, 2240], 130)
  .map(([x, y]) => {
    const size = 14 + (y - 1450) / 9;
    return [1, 0.55]
      .map((share) =>
        oval(
          x,
          y,
          share * size * 1.5,
          share * size * 0.42,
          'none',
          `stroke="#F3FBF4" stroke-width="${2 + size / 34}" opacity="${0.5 * share + 0.1}"`,
        ),
      )
      .join('');
  })
  .join('');

const reeds = (x: number, count: number) =>
  Array.from({ length: count }, (_, i) => {
    const foot = x + 44 * i + 20 * random();
    const top = 1560 - 240 * random();
    const lean = 30 + 30 * random();
    return (
      line(`M${foot} 2130Q${foot + 4} 1850 ${foot + lean} ${top}`, '#3D8A63', 9) +
      line(`M${foot + lean} ${top}l6-96`, '#8A5F47', 28)
    );
  }).join('');

export const scene = painted(
  2400,
  shape('M0 0H2400V1500H0Z', down('#6FA9BC', '#A9D3D3', '#E4EFD9', '#FBE9BE')) +
    disc(780, 700, 700, round('#FFF6D8ee', '#FFF3CF66', '#FFF3CF00')) +
    disc(780, 700, 92, '#FFF8E1') +
    shape(
      'M780 700L100 1500H420ZM780 700L760 1500H1010ZM780 700L1420 1500H1720Z',
      '#FFF8E1',
      `opacity=".2" ${soft(24)}`,
    ) +
    shape(cloud(940, 660, 900) + cloud(1650, 820, 640), down('#E3EEEA', '#A3C1C9')) +
    shape(cloud(40, 560, 720) + cloud(1300, 480, 900), down('#CFE0E0', '#86ABB9')) +
    shape(far.path, '#A6CDB4') +
    shape(
      crown(420, near.at(420) - 90, 330, random) +
        crown(1810, near.at(1810) - 110, 400, random) +
        crown(2080, near.at(2080) - 60, 300, random) +
        crown(150, near.at(150) - 60, 260, random),
      lit('#8CC79A', '#56A474', '#3D8A63'),
    ) +
    shape(near.path, down('#77BA8B', '#4C9D78')) +
    shape(
      'M0 1440C500 1404 900 1424 1300 1412S2000 1430 2400 1410V2400H0Z',
      down('#D9EBD3', '#8FC7BF', '#3E98A0', '#14626F'),
    ) +
    oval(780, 1470, 330, 26, '#FFF6D8', `opacity=".7" ${soft(8)}`) +
    rings +
    reeds(1780, 9) +
    reeds(190, 8) +
    placed(waterLily, 890, 1830, { scale: 1.05 }) +
    placed(waterLily, 1560, 1740, { scale: 0.66, mirrored: true }) +
    placed(waterLily, 1330, 2130, { scale: 1.35, mirrored: true }) +
    line(rain(random, 300, 110, -0.3), '#FFFFFF', 4, 'opacity=".42"') +
    shape(
      grass(() => 2430, random, { count: 180, height: 300, to: 900 }) +
        grass(() => 2430, random, { count: 180, height: 300, from: 1500 }),
      '#0E4F52',
    ),
);
