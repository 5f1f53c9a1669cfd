/*
 * Composes an autumn lake below mountains as one string at import. `mountain` builds each peak
 * from its summit and width, and the joined peaks are used twice: upright behind the shore and
 * flipped as a reflection on the water. From there the picture comes forwards over rocks and
 * ground to leaves and grass. The firs, glints and front grass draw on one random source in that
 * order, so a change to one alters those after it.
 */
import { seededSource } from '#task-framework/core/random';
import { placed, disc, line, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit, painted, round } from '../../drawing/paint';
import { STONE, grass, cloud, glints, leaf, ridge, wood } from '../../drawing/shapes';

const random = seededSource(33);
/**
 * Used twice: `at` plants the firs and `path` fills the land under them, so both follow the same
 * line.
 */
const shore = ridge(1480, 30, { from: 700 });

/**
 * The summit's position, and the full width at the foot.
 */
interface Peak {
  x: number;
  y: number;
  width: number;
}

/** A mountain with a lit and a shaded side and snow on its head. */
function mountain({ x, y, width }: Peak, light: string, shade: string): string {
  // Lies below the start of the water at 1530, so the water covers the straight lower edge of the
  // mountains.
  const foot = 1560;
  const half = width / 2;
  const fall = foot - y;
  // The snow's depth follows the height: a summit at 640 falls 920 to the foot and gets about 313
  // of snow.
  const snow = 0.34 * fall;
  // Turns a share of the half width into an x: 0 is the summit and 1 the corner at the foot. For a
  // summit at 1530 and a width of 1500, a share of 0.5 gives 1155.
  const left = (share: number) => x - half * share;
  const right = (share: number) => x + half * share;
  // The shaded side repeats the right-hand corners of the lit shape, and the shaded snow those of
  // the white snow. Change such a pair together, or the outlines part. The outer ends of the snow
  // lie on the slopes: a share of 0.32 on the left meets the edge at 0.34 of the fall.
  return (
    shape(
      `M${x} ${y}L${left(0.34)} ${y + 0.36 * fall}L${left(0.5)} ${y + 0.46 * fall}L${left(1)} ${foot}H${right(1)}L${right(0.56)} ${y + 0.52 * fall}L${right(0.38)} ${y + 0.4 * fall}Z`,
      light,
    ) +
    shape(
      `M${x} ${y}L${x + 0.06 * width} ${y + 0.3 * fall}L${x - 0.02 * width} ${y + 0.5 * fall}L${x + 0.09 * width} ${y + 0.74 * fall}L${x + 0.04 * width} ${foot}H${right(1)}L${right(0.56)} ${y + 0.52 * fall}L${right(0.38)} ${y + 0.4 * fall}Z`,
      shade,
    ) +
    shape(
      `M${x} ${y}L${left(0.32)} ${y + snow}L${left(0.2)} ${y + 0.82 * snow}L${left(0.11)} ${y + 1.16 * snow}L${x} ${y + 0.86 * snow}L${right(0.12)} ${y + 1.22 * snow}L${right(0.2)} ${y + 0.86 * snow}L${right(0.34)} ${y + 1.06 * snow}Z`,
      '#FFF6E8',
      'stroke="#FFF6E8" stroke-width="8" stroke-linejoin="round"',
    ) +
    shape(
      `M${x} ${y}L${x + 0.05 * width} ${y + 0.8 * snow}L${right(0.12)} ${y + 1.22 * snow}L${right(0.2)} ${y + 0.86 * snow}L${right(0.34)} ${y + 1.06 * snow}Z`,
      '#D9CFE0',
    )
  );
}

/**
 * Later peaks stand in front, so the one at 830 overlaps its neighbours.
 */
const mountains =
  mountain({ x: 330, y: 900, width: 1300 }, '#C3C4D6', '#A9AFC9') +
  mountain({ x: 2060, y: 860, width: 1400 }, '#C3C4D6', '#A3ABC8') +
  mountain(
    { x: 1530, y: 640, width: 1500 },
    down('#B4AFCB', '#8FA3BF'),
    down('#8C8FB4', '#6F8CAE'),
  ) +
  mountain({ x: 830, y: 930, width: 1240 }, down('#A9A9C8', '#84A0B8'), down('#7F86AE', '#6488A6'));

const rock = (x: number, y: number, scale: number) =>
  placed(
    shape(STONE, lit('#C9BFC4', '#8A879A', '#545A78')) +
      shape('M-76-42C-50-66 6-70 34-58C0-50-40-46-76-42Z', '#FFF6E8', 'opacity=".5"'),
    x,
    y,
    { scale },
  );

/**
 * Each row holds x, y and turn; the place in the list picks one of three colours in rotation, so a
 * row put in between recolours those after it.
 */
const blown = [
  [760, 1560, 30],
  [930, 1380, 70],
  [1460, 1460, 50],
  [1620, 1290, 100],
  [1850, 1420, 40],
  [500, 1440, 80],
  [1080, 1700, 110],
  [1390, 1760, 20],
];

/**
 * The reflection maps y to 2600 - 0.68y: the foot at 1560 lands at about 1539, just inside the
 * water, and the summit at 640 at about 2165. It has to follow the water to be seen. The firs'
 * base height grows from 110 in the middle to 230 at the sides, which keeps the view open. Four
 * rocks come before the ground, which can overlap them, and three stand on it.
 */
export const scene = painted(
  2400,
  shape('M0 0H2400V1600H0Z', down('#5E8FB4', '#A3BFCF', '#F3CDB4', '#FFE6C4')) +
    disc(760, 760, 760, round('#FFF6DCee', '#FFE6C455', '#FFE6C400')) +
    disc(760, 760, 96, '#FFFBEA') +
    shape(cloud(1500, 520, 520) + cloud(320, 560, 360), '#FFF6EC', 'opacity=".75"') +
    mountains +
    oval(1200, 1480, 1600, 190, round('#FFF6ECdd', '#FFF6EC88', '#FFF6EC00')) +
    shape(
      wood(shore.at, random, 50, (x) => 110 + 0.1 * Math.abs(x - 1200)),
      '#5B8E94',
    ) +
    shape(shore.path, '#5B8E94') +
    shape('M0 1530H2400V2400H0Z', down('#F6DCC4', '#A9C3C9', '#5F97A8', '#2C6480')) +
    `<g transform="translate(0 2600) scale(1 -.68)" opacity=".3">${mountains}</g>` +
    line(
      glints(random, 800, 1550, 2000, (share) => 200 + 300 * share, 40),
      '#FFF6E8',
      7,
      'opacity=".6"',
    ) +
    rock(640, 2010, 2.3) +
    rock(880, 2060, 1.5) +
    rock(1730, 2040, 2.4) +
    rock(1500, 2090, 1.3) +
    shape(
      'M-20 2060C300 1960 600 2040 900 2070S1700 2080 2420 2010V2420H-20Z',
      down('#8FA37C', '#4F7F6C', '#244F55'),
    ) +
    rock(1240, 2200, 1.7) +
    rock(330, 2160, 2.6) +
    rock(2080, 2170, 2.6) +
    line(
      'M700 1130C860 1080 960 1130 1060 1080M1640 1090C1780 1040 1900 1080 2040 1030',
      '#FFFDF8',
      9,
      'opacity=".6"',
    ) +
    blown
      .map(([x, y, turn], i) =>
        shape(leaf(x, y, 58, 30, turn), ['#E88A3C', '#CF5F3C', '#F9B64A'][i % 3]),
      )
      .join('') +
    shape(
      [
        [560, 1880],
        [1760, 1890],
        [420, 1990],
        [1230, 2100],
        [2060, 2010],
      ]
        .map(([x, y], i) => leaf(x, y, 66, 34, 70 + 20 * i))
        .join(''),
      '#E0803C',
    ) +
    shape(
      grass(() => 2430, random, { count: 300, height: 260, lean: 0.7 }),
      '#1B444C',
    ),
);
