/*
 * Composes a night sea under a low, glowing disc as one string at import, from the sky forwards to
 * the boat. Sky, water, glints and far shores all take their height from `HORIZON`, so they move
 * together. The islands and the boat have heights of their own and have to be moved by hand.
 */
import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { boat } from './boat';
import { down, lit, painted, round, soft } from '../../drawing/paint';
import { dots, glints, scattered } from '../../drawing/shapes';

/**
 * The stars draw from this source first and the glints later, so a change to the stars also moves
 * the glints.
 */
const random = seededSource(2);
const HORIZON = 1420;

/**
 * The cube keeps most stars small: a draw of 0.5 gives a radius of 2.3, while only draws close to
 * 1 come near 5.8.
 */
const stars = scattered(random, [0, 40, 2400, 1050], 110).map(
  ([x, y]) => [x, y, 1.8 + 4 * random() ** 3] as const,
);

/** A stone that hovers, with a small tree on it. */
const island =
  shape(
    'M-150-10C-120 60-60 130 6 176C50 130 120 70 150-10Z',
    lit('#B4A0E0', '#7C69B8', '#4E4690'),
  ) +
  shape(
    'M-150-10C-100-40 100-40 150-10C110 22-110 22-150-10Z',
    lit('#CFE8D6', '#8CCBB0', '#56A49A'),
  ) +
  line('M10-16C4-60 14-80 8-120', '#6B4F80', 14) +
  [
    [-30, -140, 50],
    [36, -150, 56],
    [2, -184, 54],
  ]
    .map(([x, y, r]) => disc(x, y, r, lit('#FFD9D6', '#F2A9B8', '#C77FB0')))
    .join('');

/**
 * The three pale discs overlap, so their light adds up towards the middle. They reach below the
 * horizon (1080 + 900 = 1980), and the water has to come after them to cover that part. The
 * glints' width shrinks from 640 towards 380, which narrows the path of light as it comes nearer.
 */
export const scene = painted(
  2400,
  shape(`M0 0H2400V${HORIZON}H0Z`, down('#39397A', '#6B62AE', '#B597CF', '#F3B9BE', '#FFE3C4')) +
    shape(dots(stars), '#FFF6E4', 'opacity=".85"') +
    [900, 700, 520]
      .map((radius, i) => disc(1200, 1080, radius, '#FFF1DC', `opacity="${0.06 + 0.03 * i}"`))
      .join('') +
    disc(1200, 1080, 360, round('#FFF8E8', '#FFF0D6', '#FFDCC0')) +
    shape(
      `M0 ${HORIZON}H2400V2400H0Z`,
      down('#FFDDC4', '#E6AFC4', '#9A83C4', '#4E4A94', '#2E2F6B'),
    ) +
    oval(1200, HORIZON + 300, 300, 330, '#FFF0D6', `opacity=".45" ${soft(30)}`) +
    line(
      glints(random, 1200, HORIZON + 14, 2050, (share) => 640 - 260 * share, 46),
      '#FFF6E4',
      8,
      'opacity=".6"',
    ) +
    shape(
      `M-20 ${HORIZON}C240 ${HORIZON - 90} 420 ${HORIZON - 60} 640 ${HORIZON}ZM1820 ${HORIZON}C1960 ${HORIZON - 60} 2200 ${HORIZON - 110} 2420 ${HORIZON}Z`,
      '#C79BC4',
    ) +
    oval(1200, HORIZON, 1500, 14, '#FFF6E4', `opacity=".6" ${soft(8)}`) +
    placed(island, 810, 800, { scale: 0.95 }) +
    placed(island, 1680, 660, { scale: 0.6, mirrored: true }) +
    placed(island, 2020, 940, { scale: 0.9 }) +
    placed(island, 330, 1010, { scale: 0.55, mirrored: true }) +
    placed(boat, 1430, 1920, { scale: 1.1 }),
);
