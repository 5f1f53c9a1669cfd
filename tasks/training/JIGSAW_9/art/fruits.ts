/*
 * Draws the fruits as strings of SVG around 0, 0. Most have a body with something on it, then a
 * stem, leaf and glints; functions with a material serve where a shape is used in several colours
 * or places. Later pieces cover earlier ones, so a stem placed before the body has its foot
 * hidden, and one placed after it stands in the dip. All of it is built when the module loads.
 */
import {
  type Material,
  circle,
  glint,
  ground,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { around, blush, body, dot, fill, leaf, line, mirrored, oval, put } from './paint';

/** Fruits around 0, 0, some 640 pixels high. */

const stem = (path: string) => line(path, '#7A5A32', 24) + line(path, '#A37C49', 8);
/**
 * Shared by apple and stoneFruit, so it has to suit the left shoulder of both outlines.
 */
const shine = glint(-170, -110, 62, 24) + glint(-222, -8, 20, 12, 0.7);

/**
 * The dark oval at y -148 lies in the dip of the outline at -150; the stem follows and starts
 * inside it, so it seems to grow out of the hollow.
 */
const apple = (material: Material, cheek: string) =>
  body(
    'M0-150C50-215 170-225 242-145C322-50 292 160 170 265C110 312 50 300 0 280C-50 300-110 312-170 265C-292 160-322-50-242-145C-170-225-50-215 0-150Z',
    material,
    blush(130, 90, 240, 300, cheek) +
      [
        [-60, 60],
        [20, 130],
        [80, -40],
        [130, 170],
        [-120, 180],
        [10, -10],
        [190, 20],
      ]
        .map(([x, y]) => dot(x, y, 6, '#FFF6D8', 0.7))
        .join(''),
    26,
  ) +
  oval(0, -148, 74, 22, '#00261F', 0.25) +
  stem('M2-142Q4-230 44-284') +
  put(leaf(), 24, -214, { size: 2.1, turn: 4 }) +
  shine;

/**
 * The freckles look scattered but are the same each time: the remainders spread them over x -210
 * to 209 and y -60 to 269. For i = 5, x is 485 % 420 - 210 = -145 and y is 305 - 60 = 245.
 */
const pear =
  stem('M4-270Q8-320 44-346') +
  body(
    'M0-280C84-280 106-190 126-110C154-20 262 20 262 142C262 262 142 306 0 306C-142 306-262 262-262 142C-262 20-154-20-126-110C-106-190-84-280 0-280Z',
    'sun',
    blush(150, 160, 220, 230, '#F08A24') +
      Array.from({ length: 22 }, (_, i) =>
        dot(((i * 97) % 420) - 210, ((i * 61) % 330) - 60, 5, '#A77B12', 0.45),
      ).join(''),
    26,
  ) +
  put(leaf(), 12, -300, { size: 2, turn: 24 }) +
  glint(-150, 80, 62, 24) +
  glint(-66, -150, 30, 14, 0.7);

/** One half, cut through. */
const citrus = (peel: Material, flesh: Material) => {
  const { light, deep } = tonesOf(flesh);
  // One segment, pointing up. Nine of them stand 40 degrees apart, and the three pips start at 20
  // and go on by 120, so all three fall on the borders between segments.
  const segment = 'M0-26C22-60 96-196 70-236C56-256-56-256-70-236C-96-196-22-60 0-26Z';
  return (
    put(leaf(), 214, -214, { size: 2, turn: -30 }) +
    body(circle(0, 0, 316), peel, '', 18) +
    dot(0, 0, 282, '#FFF8E4') +
    around(
      9,
      fill(segment, ground(flesh)) +
        line('M-30-214Q-20-150-6-100M24-200Q16-150 10-110', light, 8, 0.8),
    ) +
    around(
      3,
      fill('M-8-96Q0-140 10-96Q0-82-8-96Z', '#FFF3CF') + line('M10-96Q0-82-8-96', deep, 3),
      20,
    ) +
    dot(0, 0, 24, '#FFF8E4')
  );
};

const strawberry = () => {
  const seeds = [-170, -102, -34, 34, 102, 170].flatMap((x, column) =>
    [-120, -50, 20, 90, 160, 230].map((y) => {
      // Every other column sits 34 lower, about half of the 70 between rows, so the seeds are
      // staggered: column 1 starts at -86 instead of -120.
      const lower = column % 2 ? 34 : 0;
      return oval(x, y + lower, 8, 13, '#FFE39A') + oval(x - 2, y + lower - 3, 3, 6, '#fff');
    }),
  );
  // The seven sepals are turned around their own 0, 0 and then moved to the top; the dot at the
  // same place covers where they meet and the foot of the stem.
  return (
    body(
      'M0 330C-60 330-268 110-268-76C-268-186-180-232-98-214C-60-206-30-196 0-196C30-196 60-206 98-214C180-232 268-186 268-76C268 110 60 330 0 330Z',
      'red',
      seeds.join(''),
      26,
    ) +
    stem('M0-206Q0-290 40-330') +
    put(around(7, fill('M0 0C46-30 50-120 0-176C-50-120-46-30 0 0Z', ground('leaf'))), 0, -204, {
      size: 1.05,
    }) +
    dot(0, -204, 26, '#2E8150') +
    glint(-190, -70, 46, 18)
  );
};

/**
 * Drawn around its own middle with the top at y -120, then moved to x, y.
 */
const cherry = (x: number, y: number) =>
  put(
    body(
      'M0-120C40-158 150-140 160-20C166 90 80 156 0 156C-80 156-166 90-160-20C-150-140-40-158 0-120Z',
      'red',
      '',
      22,
    ) +
      oval(0, -118, 34, 12, '#4A0F0A', 0.5) +
      glint(-84, -44, 34, 14),
    x,
    y,
  );
/**
 * Stalks come first and end a little below the tops of the cherries, which hide their ends: the
 * left one ends at y 34, its cherry begins at 10. Moving a cherry means moving its stalk as well.
 */
const cherries =
  line('M-150 34Q-110-180 60-320', '#5B8B3A', 16) +
  line('M166 60Q150-160 60-320', '#47A66B', 16) +
  put(leaf(), 60, -316, { size: 2.9, turn: 34 }) +
  put(leaf('green'), 56, -316, { size: 2.2, turn: 196 }) +
  cherry(-156, 130) +
  cherry(170, 164);

const rind = line(
  'M-250 40L-220-20M-130 140L-112 70M20 190V110M160 140L136 70M270 30L230-20',
  '#0A4732',
  22,
);
/**
 * Place and turn of each pip, in the slice's own coordinates before it is moved and tilted. Those
 * on the left turn one way and those on the right the other, so that they fan out.
 */
const pips = [
  [-190, -92, 30],
  [-110, -96, 10],
  [-20, -100, 0],
  [74, -94, -8],
  [168, -98, -24],
  [-130, -10, 24],
  [-46, -14, 8],
  [44, -10, -8],
  [126, -20, -26],
  [-10, 62, 0],
]
  .map(([x, y, turn]) =>
    put(oval(0, 0, 10, 18, '#173E41') + oval(-3, -5, 3, 6, '#fff', 0.7), x, y, { turn }),
  )
  .join('');
/**
 * All stripes meet at the top and bottom, and x sets how far they bulge: 170 reaches about 147 at
 * half height, 0 is a straight line. The same path is drawn twice, a thin light stroke on a wide
 * dark one.
 */
const stripe = (x: number) =>
  line(`M0-250C${x}-150 ${x * 1.3} 120 0 250`, '#0A4732', 26) +
  line(`M0-250C${x}-150 ${x * 1.3} 120 0 250`, '#126446', 10);
/** A whole one behind a slice. */
const watermelon =
  put(
    body(circle(0, 0, 262), 'green', [-330, -170, 0, 170, 330].map(stripe).join(''), 24) +
      glint(-140, -120, 50, 20, 0.6),
    60,
    -70,
    { turn: 24 },
  ) +
  put(
    body('M-330-150A330 330 0 0 0 330-150Z', 'leaf', rind, 14) +
      fill('M-296-150A296 296 0 0 0 296-150Z', '#F3F8D8') +
      fill('M-268-150A268 268 0 0 0 268-150Z', ground('red')) +
      pips,
    -16,
    170,
    { turn: -20 },
  );

/**
 * Discs go from large to small, since each covers the middle of the one before. The pale rays
 * start at 100, just outside the core of 96, and the seeds lie over them at 128.
 */
const kiwi =
  put(leaf('green'), 190, -230, { size: 2.1, turn: -20 }) +
  body(circle(0, 0, 312), 'wood', '', 16) +
  dot(0, 0, 286, '#8CBF3F') +
  dot(0, 0, 250, '#A6D155') +
  around(24, line('M0-100V-262', '#C9E58C', 7, 0.8)) +
  dot(0, 0, 96, '#F4F8D8') +
  around(18, oval(0, -128, 9, 17, '#233B22') + oval(-3, -132, 3, 6, '#fff', 0.7), 7);

/**
 * The crease takes the deep tone of the same material, so it fits whatever colour is given. It
 * begins at the dip of the outline, where the stem also stands.
 */
const stoneFruit = (material: Material, cheek: string) =>
  body(
    'M0-216C60-262 176-256 240-166C314-50 276 150 160 238C100 282 40 282 0 296C-40 282-100 282-160 238C-276 150-314-50-240-166C-176-256-60-262 0-216Z',
    material,
    blush(-130, 130, 260, 280, cheek),
    26,
  ) +
  line('M4-212C74-90 64 110 10 270', tonesOf(material).deep, 12, 0.5) +
  stem('M0-206Q-8-270-40-316') +
  put(leaf(), -6, -240, { size: 2.5, turn: 12 }) +
  shine;

/**
 * Berries later in the list lie over earlier ones, so the order of the places decides what is in
 * front.
 */
const berries = (material: Material, places: readonly (readonly [x: number, y: number])[]) =>
  places
    .map(([x, y]) =>
      put(body(circle(0, 0, 84), material, '', 15) + glint(-36, -34, 20, 9, 0.75), x, y),
    )
    .join('');
/**
 * Places go row by row downwards. Rows are closer than the 168 a berry measures, so lower berries
 * overlap the upper ones. Stem and leaves come first and stay behind.
 */
const grapes = (material: Material) =>
  stem('M0-180Q0-270 44-330') +
  mirrored(put(leaf(), 10, -232, { size: 2.3, turn: 24 })) +
  berries(material, [
    [-186, -110],
    [186, -110],
    [-62, -130],
    [66, -126],
    [-126, 4],
    [126, 6],
    [0, -6],
    [-66, 116],
    [62, 118],
    [2, 230],
  ]);

/**
 * The dark dot of 52 hides the bases of the five points, so just their tips stand out as a crown.
 * The size scales the whole berry: 0.92 makes the radius of 170 about 156.
 */
const blueberry = (x: number, y: number, size: number) =>
  put(
    body(circle(0, 0, 170), 'navy', '', 24) +
      around(5, fill('M-34-52L0-104L34-52Z', '#1C3A78')) +
      dot(0, 0, 52, '#14295A') +
      glint(-92, -74, 34, 14, 0.7),
    x,
    y,
    { size },
  );
/**
 * The upper berry is painted first, so the two lower ones lie in front of it and all three cover
 * the leaf stalks.
 */
const blueberries =
  put(leaf(), 20, -120, { size: 3.1, turn: -34 }) +
  put(leaf('green'), -20, -120, { size: 2.8, turn: 206 }) +
  blueberry(0, -96, 0.92) +
  blueberry(-150, 132, 1.02) +
  blueberry(168, 150, 0.96);

/** A pumpkin of ribs, the widest in front. */
const pumpkin =
  stem('M0-150Q-4-250 54-292') +
  mirrored(body('M-160-176C-330-190-350 210-170 250C-90 250-90-170-160-176Z', 'orange', '', 20)) +
  mirrored(body('M-80-190C-250-190-250 270-80 270C0 270 0-190-80-190Z', 'orange', '', 18)) +
  body('M0-196C-110-190-110 276 0 276C110 276 110-190 0-196Z', 'orange', '', 18) +
  put(leaf('green'), 16, -180, { size: 2.2, turn: 16 }) +
  glint(-190, -70, 50, 20, 0.6);

/**
 * Apple and stoneFruit serve twice with other colours. The second colour is that of the blush, and
 * for citrus that of the flesh.
 */
export const fruits = [
  apple('red', '#8C2219'),
  citrus('orange', 'orange'),
  strawberry(),
  pear,
  kiwi,
  cherries,
  stoneFruit('violet', '#4D3391'),
  grapes('violet'),
  apple('leaf', '#F5D24A'),
  watermelon,
  stoneFruit('orange', '#C23A2E'),
  blueberries,
  pumpkin,
];
