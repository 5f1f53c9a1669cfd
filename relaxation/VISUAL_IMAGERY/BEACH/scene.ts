/*
 * Composes a beach as one string at import, from the sky forwards to the palms. The palm, chair,
 * starfish and shell are drawn once around their own zero points, and `placed` sets them into the
 * picture, some of them twice. Sea, wet sand, foam and dry sand overlap on purpose: each covers
 * the lower edge of what lies behind it, so their order matters.
 */
import { seededSource } from '#task-framework/core/random';
import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { parasol } from './parasol';
import { across, down, lit, painted, round } from '../../drawing/paint';
import { cloud, dots, glints, leaf } from '../../drawing/shapes';

/**
 * The glints take their numbers first and the grains of sand after them, so a new count of glints
 * also scatters the sand differently.
 */
const random = seededSource(19);

/** A frond hangs from its root; its leaflets point outwards. */
const frond = (length: number, turn: number) => {
  const leaflets = Array.from({ length: 12 }, (_, i) => {
    // Runs from 1/13 to 12/13, so no leaflet sits right at the root or at the tip.
    const share = (i + 1) / 13;
    // The sine lifts the rib and the square pulls it down again towards the tip. For a length of
    // 400, the seventh pair sits at about (215, -76) and the last at about (369, -17).
    const [x, y] = [
      length * share,
      -0.3 * length * Math.sin(2.1 * share) + 0.28 * length * share ** 2,
    ];
    // The sine makes the leaflets longest a little before the middle. For a length of 400 they
    // measure about 121 at the root, 168 at the fifth pair and 69 at the tip.
    const size = 0.42 * length * Math.sin(Math.PI * (0.2 + 0.72 * share));
    // With 0° upwards, the first leaflet points right and down (about 147° to 117°) and the
    // shorter second one right and slightly up (about 63° to 80°).
    return (
      leaf(x, y, size, 0.19 * size, 150 - 36 * share) +
      leaf(x, y, 0.62 * size, 0.12 * size, 62 + 20 * share)
    );
  }).join('');
  // A frond is drawn to the right of its root, and the sign of `turn` decides whether it is
  // mirrored. Of the six in `palm`, -58, -24 and -4 are.
  return placed(shape(leaflets, lit('#8CCB8F', '#3D9F6B', '#1F7355')), 0, 0, {
    turn,
    mirrored: turn < 0,
  });
};

/**
 * The trunk is stroked twice: the lighter stroke is narrower and lies 8 to the left, which leaves
 * a dark strip of about 17 on the right. The crown's offset of (88, -760) has to match the trunk's
 * upper end. The nuts follow the fronds to lie on top of them.
 */
const palm =
  line('M0 0C-40-260-20-520 90-760', '#7C5A48', 54) +
  line('M-8 0C-48-260-30-520 80-756', '#B98A66', 36) +
  line(
    Array.from(
      { length: 12 },
      (_, i) => `M${-28 + 0.9 * (i - 5) ** 2 - 3 * i} ${-60 * (i + 1)}q20 14 44 2`,
    ).join(''),
    '#7C5A48',
    6,
    'opacity=".6"',
  ) +
  placed(
    [-58, -24, 20, 62, 4, -4].map((turn) => frond(400, turn)).join('') +
      [
        [-20, 20],
        [24, 24],
        [2, 40],
      ]
        .map(([x, y]) => disc(x, y, 24, lit('#C79A78', '#8A5F47', '#5E4440')))
        .join(''),
    88,
    -760,
  );

const chair =
  oval(30, 16, 210, 22, '#B08F6C', 'opacity=".45"') +
  line('M-150 10L60-120M-40 10L-160-190', '#A8755A', 16) +
  shape('M-176-196L-128-214L-30-64L130-70L140-36L-50-26Z', across('#6FBDB3', '#17827A')) +
  line('M-158-166L-112-184M-122-110L-76-128', '#F7EFE0', 12) +
  line('M130-52L150 10M-30-50L-44 10', '#A8755A', 16);

/**
 * The five arms start from one point, 72° apart, and form a single path, so one gradient runs over
 * the whole star instead of starting afresh in each arm.
 */
const starfish = shape(
  [0, 72, 144, 216, 288].map((turn) => leaf(0, 0, 56, 40, turn)).join(''),
  lit('#FFCABA', '#EF8470', '#CF5F4C'),
);
const shell =
  shape('M0 30C-50 10-50-40 0-46C50-40 50 10 0 30Z', lit('#FFFDF8', '#FBD3CD', '#E8A79A')) +
  line('M0 26V-38M0 26L-24-28M0 26L24-28', '#D98F86', 4);

/**
 * The dry sand begins near 1700 and so hides the end of the sea at 1800. Its grains start at 1800
 * to stay clear of the waves. The foam lines grow from 9 to 15 to 34 wide as they come nearer.
 */
export const scene = painted(
  2400,
  shape('M0 0H2400V1300H0Z', down('#4FB3D6', '#93D6E6', '#DDF3EA', '#FFF3D0')) +
    disc(700, 560, 640, round('#FFFDF3', '#FFF6DC88', '#FFF6DC00')) +
    disc(700, 560, 90, '#FFFDF3') +
    shape(
      cloud(980, 760, 460) + cloud(1700, 900, 560) + cloud(180, 960, 480),
      '#FFFDF8',
      'opacity=".92"',
    ) +
    shape(
      'M1500 1190C1660 1120 1760 1070 1900 1090C2060 1110 2260 1150 2420 1190ZM-20 1190C120 1160 300 1150 460 1190Z',
      lit('#8FC9B8', '#5FA99F'),
    ) +
    shape('M0 1186H2400V1800H0Z', down('#2C9CC0', '#4FC4D2', '#9CE6DF', '#D6F6E9')) +
    line(
      glints(random, 900, 1210, 1480, (share) => 260 + 500 * share, 42),
      '#F3FFFA',
      7,
      'opacity=".65"',
    ) +
    // Each wave leaves a hem of foam and darker, wet sand.
    shape('M-20 1640C300 1560 600 1700 1000 1640S1700 1560 2420 1660V2420H-20Z', '#E3C79A') +
    line('M-20 1600C300 1520 600 1660 1000 1600S1700 1520 2420 1620', '#FFFDF8', 34) +
    line(
      'M-20 1516C400 1460 700 1560 1100 1510S1900 1450 2420 1520',
      '#FFFDF8',
      15,
      'opacity=".75"',
    ) +
    line(
      'M-20 1424C500 1390 900 1450 1300 1420S2000 1390 2420 1430',
      '#FFFDF8',
      9,
      'opacity=".55"',
    ) +
    shape(
      'M-20 1700C300 1620 640 1770 1040 1710S1760 1620 2420 1730V2420H-20Z',
      down('#FBE7BE', '#F0CF9A', '#DDB27C'),
    ) +
    shape(
      dots(
        Array.from(
          { length: 130 },
          () => [2400 * random(), 1800 + 580 * random(), 2 + 4 * random()] as const,
        ),
      ),
      '#C99F6C',
      'opacity=".5"',
    ) +
    placed(parasol, 1560, 1850, { scale: 0.92 }) +
    placed(chair, 1440, 1880, { scale: 0.95 }) +
    placed(starfish, 860, 1900, { turn: 14 }) +
    placed(shell, 1010, 1990, { turn: -16 }) +
    placed(shell, 740, 2060, { scale: 0.8, turn: 24 }) +
    placed(palm, 470, 2010, { scale: 1.25 }) +
    placed(palm, 2300, 2080, { scale: 1.1, mirrored: true }),
);
