/*
 * Composes a jungle river as one string at import. Haze, waterfall and the palest banks come
 * first; darker, lower banks, vines, parrots and large leaves follow, each covering what is
 * farther away. `banks` calls `bank` for both sides, and `bank` turns a row of points into solid
 * ground with a crown on each point. Crowns and banks share one random source, so the order of
 * these calls is part of the picture.
 */
import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { across, down, lit, painted, round } from '../../drawing/paint';
import { type Point, crown, curve, leaf, ridge } from '../../drawing/shapes';
import { parrot } from './parrot';

const random = seededSource(27);

/** A bank of leaves that sinks from the edge of the picture towards the water. */
function bank(side: -1 | 1, top: number, reach: number, size: number, fill: string): string {
  // The crowns stand closer than they are wide, so they overlap: a reach of 950 and a size of 330
  // give 7 steps.
  const count = Math.round((2.6 * reach) / size);
  // One point more than there are steps, so that `share` takes both 0 and 1.
  const points = Array.from({ length: count + 1 }, (_, i): Point => {
    const share = i / count;
    // Starts 60 outside the picture and moves inwards. With a reach of 950, the left bank runs
    // from -60 to 890 and the right one from 2460 to 1510.
    const x = 1200 + side * (1260 - reach * share);
    // The power keeps the bank high near the edge and drops it late: halfway it has sunk by about
    // 135 of 620, before the random 50 is added.
    return [x, top + 620 * share ** 2.2 + 50 * random()];
  });
  const crowns = points
    .map(([x, y]) => crown(x, y, size * (0.9 + 0.4 * random()), random))
    .join('');
  const [inner] = points[count];
  // Fills everything below the points. The line bends back from the inner end to 260 farther out
  // at 2420, just under the picture, then runs to the outer edge. For an inner end at 890 on the
  // left that is 630, then -60.
  const ground = `${curve(points)}Q${inner} 2000 ${inner + 260 * side} 2420H${1200 + side * 1260}Z`;
  // Two shapes rather than one, so the gradient spans the ground and the heap of crowns
  // separately.
  return shape(ground, fill) + shape(crowns, fill);
}

/**
 * The right bank is 40 higher, which keeps the two sides from mirroring each other.
 */
const banks = (top: number, reach: number, size: number, fill: string) =>
  bank(-1, top, reach, size, fill) + bank(1, top - 40, reach, size, fill);

/** A leaf with its veins, of 100 by itself. */
function bigLeaf(x: number, y: number, length: number, turn: number, fill: string): string {
  const veins = [20, 36, 52, 68].map((up) => {
    // The veins shorten towards the tip: 19 to each side at a height of 20, but only 7 at 68.
    const side = 0.25 * (96 - up);
    return `M${-side} ${-up - 11}L0 ${-up}L${side} ${-up - 11}`;
  });
  // The leaf is drawn at a length of 100 and scaled as a whole, so its veins thicken with it: 1.1
  // becomes about 8.4 at a length of 760.
  return placed(
    shape(leaf(0, 0, 100, 52, 0), fill) +
      line(`M0 0V-94${veins.join('')}`, '#CFEBC4', 1.1, 'opacity=".45"'),
    x,
    y,
    { scale: length / 100, turn },
  );
}

/**
 * These are references to gradients, not colours; they work because `painted` finds them in the
 * finished string and writes their definitions.
 */
const LIGHT = lit('#8CD39B', '#3FA56D', '#1F7A58');
const DEEP = lit('#4FAE7C', '#1F7A5C', '#0D5449');
const NIGHT = lit('#1F7A5C', '#0D5449', '#063B3A');

/**
 * Hangs from above the picture with one leaf for every 60 of its length, so 900 gives 15. The
 * turns 240° and 120° point down to the left and to the right by turns.
 */
const vine = (x: number, length: number) =>
  line(
    `M${x}-20C${x + 40} ${0.4 * length} ${x - 40} ${0.7 * length} ${x + 10} ${length}`,
    '#1F6E52',
    9,
  ) +
  shape(
    Array.from({ length: Math.round(length / 60) }, (_, i) =>
      leaf(x + 14 * Math.sin(i), 60 * i, 70, 32, i % 2 ? 120 : 240),
    ).join(''),
    DEEP,
  );

/**
 * The waterfall has to come before the water, which covers its foot at 1560. The ripples are ovals
 * without a fill, widening as they come nearer. The rows of large leaves mix numbers with paints,
 * so TypeScript sees each entry as either; `Number` and `String` settle the type without changing
 * the value.
 */
export const scene = painted(
  2400,
  shape('M0 0H2400V2400H0Z', down('#BFEAD8', '#E9F7DC', '#FFF8DC', '#BFE3C4')) +
    disc(1060, 560, 900, round('#FFFDEFee', '#FFFBE055', '#FFFBE000')) +
    shape(ridge(820, 130, { from: 1000 }).path, '#BCE3C9') +
    shape(crown(1040, 800, 300, random) + crown(1370, 790, 340, random), '#A5D8B5') +
    // The fall is far away: a bright ribbon in the haze.
    shape(
      'M1120 800C1160 780 1250 780 1290 800C1296 1050 1306 1250 1330 1560H1070C1094 1250 1114 1050 1120 800Z',
      across('#D6F3EE', '#FFFFFF', '#E3F7F3'),
    ) +
    line('M1166 830V1460M1210 820V1480M1252 840V1450', '#BDE6E2', 8, 'opacity=".6"') +
    banks(640, 950, 330, lit('#B5E3B5', '#7CC79B', '#5BB18C')) +
    oval(1200, 1520, 480, 170, round('#FFFFFFff', '#FFFFFFaa', '#FFFFFF00')) +
    shape(
      'M-20 1560C500 1520 1900 1520 2420 1560V2420H-20Z',
      down('#E3F7EE', '#7CCBC4', '#2C95A0', '#126378'),
    ) +
    [0, 1, 2, 3]
      .map((i) =>
        oval(
          1200 + 30 * (i % 2),
          1620 + 80 * i,
          190 + 70 * i,
          13 + 4 * i,
          'none',
          'stroke="#F3FFFA" stroke-width="7" opacity=".5"',
        ),
      )
      .join('') +
    banks(900, 920, 320, lit('#7CCB96', '#3FA577', '#23815F')) +
    banks(1240, 700, 330, DEEP) +
    vine(420, 900) +
    vine(1960, 760) +
    vine(760, 420) +
    vine(1690, 520) +
    line('M2440 930C2200 960 1800 1010 1320 1000', '#7C5A48', 40) +
    line('M2440 922C2200 952 1800 1002 1330 992', '#A8755A', 14, 'opacity=".8"') +
    shape(
      leaf(1320, 1000, 130, 56, -70) +
        leaf(1390, 1000, 120, 52, 210) +
        leaf(1900, 1000, 140, 60, 170),
      LIGHT,
    ) +
    placed(parrot('#EF8470', '#AD3F2D'), 1490, 994, { scale: 1.05 }) +
    placed(parrot('#4FBEDC', '#17617B'), 1670, 992, { scale: 0.92, mirrored: true }) +
    [
      [120, 2300, 760, 24, DEEP],
      [-40, 2000, 700, 62, LIGHT],
      [420, 2440, 640, -8, LIGHT],
      [700, 2460, 520, 22, DEEP],
      [2280, 2300, 760, -26, DEEP],
      [2440, 1960, 680, -64, LIGHT],
      [1980, 2450, 640, 8, LIGHT],
      [1700, 2470, 520, -24, DEEP],
      [1000, 2500, 420, -30, NIGHT],
      [1400, 2500, 420, 28, NIGHT],
      [1200, 2540, 400, 0, NIGHT],
    ]
      .map(([x, y, length, turn, fill]) =>
        bigLeaf(Number(x), Number(y), Number(length), Number(turn), String(fill)),
      )
      .join('') +
    bigLeaf(-60, 240, 720, 118, DEEP) +
    bigLeaf(2460, 200, 720, -116, DEEP) +
    bigLeaf(560, -80, 520, 168, NIGHT) +
    bigLeaf(1860, -80, 540, 190, NIGHT) +
    placed(
      shape(
        [0, 60, 120, 180, 240, 300].map((turn) => leaf(0, 0, 92, 58, turn)).join(''),
        lit('#FFCABA', '#EF8470', '#CF5F4C'),
      ) + disc(0, 0, 22, '#FFD56B'),
      810,
      2010,
    ),
);
