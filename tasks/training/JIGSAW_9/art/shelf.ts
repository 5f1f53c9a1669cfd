/*
 * Draws three boards of a shelf with different things on them. The things are functions that take
 * two materials and draw upwards from 0, 0, so that whatever stands there has its foot on the same
 * line. The shelf mixes them, deals them out board by board, gives each its colours and puts it in
 * its place. Small helpers make the shapes that several things share, such as boxes, pots and
 * books.
 */
import {
  type Material,
  circle,
  glint,
  ground,
  roundedBox,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import {
  type Choices,
  SIDE,
  around,
  body,
  dot,
  fill,
  leaf,
  line,
  mirrored,
  oval,
  plainGround,
  put,
} from './paint';

/**
 * Each thing gets two of these that differ. A pale or wooden tone is named directly in the things
 * that need one.
 */
const MATERIALS: readonly Material[] = [
  'red',
  'teal',
  'amber',
  'violet',
  'blue',
  'leaf',
  'pink',
  'orange',
  'navy',
  'coral',
];

/**
 * The second material is for details. Some things use only one of the two, and the basket neither,
 * but the shelf draws a pair for each all the same.
 */
type Thing = (one: Material, other: Material) => string;

/**
 * A rounded box with the shading of body, which also cuts the pattern to the box. The depth is 8
 * here where body itself would take 18.
 */
const box = (
  x: number,
  y: number,
  width: number,
  height: number,
  corner: number,
  material: Material,
  pattern = '',
  depth = 8,
) => body(roundedBox(x, y, width, height, corner), material, pattern, depth);

/**
 * Stands on 0 and ends at -100. The rim is joined last and juts out 8 on each side over the pot's
 * 62, so plants that are to grow out of it have to be joined before the pot.
 */
const pot = (material: Material) =>
  body('M-62-84H62L48 0H-48Z', material, '', 8) + box(-70, -100, 140, 28, 10, material, '', 5);

/**
 * Stands on 0, with x as its left side. The pale band starts 26 below the top and is drawn 2 too
 * wide on both sides, so that after the cut it reaches the edges: a height of 170 puts the band
 * from -144 to -132.
 */
const book = (x: number, height: number, width: number, material: Material) =>
  box(
    x,
    -height,
    width,
    height,
    5,
    material,
    fill(`M${x - 2} ${26 - height}h${width + 4}v12h${-width - 4}Z`, '#FFF0BF', 0.85),
    5,
  );

/** Stand on 0, 0, some 190 pixels high and 180 wide. */
const THINGS: readonly Thing[] = [
  // Books, the last one leaning.
  (one, other) =>
    book(-84, 170, 36, one) +
    book(-46, 190, 30, 'cream') +
    book(-14, 150, 40, other) +
    put(book(0, 160, 30, one), 44, -2, { turn: 14 }),
  // A cactus in flower.
  (one, other) =>
    body(
      'M-40-90V-152A40 40 0 0 1 40-152V-90Z',
      'green',
      line('M-18-172V-90M0-182V-90M18-172V-90', '#6CC795', 4),
      8,
    ) +
    put(around(6, oval(0, -12, 9, 13, tonesOf(other).shade)), 4, -186) +
    dot(4, -186, 8, '#FFF0BF') +
    pot(one),
  // A teapot.
  (one, other) =>
    line('M70-90Q130-110 96-40Q80-24 62-30', tonesOf(one).shade, 16) +
    fill('M-60-50L-116-118L-90-124L-40-90Z', ground(one, 'dark')) +
    body(
      'M-78-60C-78-110-50-136 0-136C50-136 78-110 78-60C78-20 50 0 0 0C-50 0-78-20-78-60Z',
      one,
      [-48, 0, 48].map((x) => dot(x, -62, 13, tonesOf(other).light)).join(''),
      12,
    ) +
    fill('M-46-130Q0-158 46-130Z', ground(one, 'dark')) +
    dot(0, -154, 12, tonesOf(other).shade),
  // An alarm clock.
  (one) =>
    line('M-46-20L-62 0M46-20L62 0', '#173E41', 12) +
    mirrored(fill('M-70-140A34 34 0 0 1-20-176Z', ground('amber', 'dark'))) +
    body(circle(0, -88, 82), one, '', 10) +
    dot(0, -88, 62, '#FFFDF8') +
    put(around(12, line('M0-50V-44', '#173E41', 6)), 0, -88) +
    line('M0-88V-124M0-88L26-74', '#173E41', 8) +
    dot(0, -88, 8, '#E2604F'),
  // A vase with tulips.
  (one, other) =>
    [-40, 0, 40]
      .map(
        (x, i) =>
          line(`M0-90Q${x * 0.6}-130 ${x}-156`, '#2E8150', 7) +
          put(
            fill(
              'M-18-34L-9-22L0-38L9-22L18-34C24 0 12 10 0 10C-12 10-24 0-18-34Z',
              ground(other, 'dark'),
            ),
            x,
            -160 - (i % 2) * 18,
          ),
      )
      .join('') +
    body(
      'M-26-110H26C20-80 58-70 54-34C50-10 30 0 0 0C-30 0-50-10-54-34C-58-70-20-80-26-110Z',
      one,
      line('M-60-40H60', '#FFFDF8', 9, 0.6),
      9,
    ),
  // A jar of jam.
  (one) =>
    box(-56, -134, 112, 134, 22, one, '', 10) +
    box(
      -56,
      -160,
      112,
      32,
      8,
      'red',
      line('M-40-160V-128M-14-160V-128M12-160V-128M38-160V-128', '#FFFDF8', 10, 0.7),
      4,
    ) +
    fill(roundedBox(-38, -96, 76, 60, 8), '#FFFDF8') +
    dot(-8, -62, 14, '#C23A2E') +
    dot(14, -66, 12, '#C23A2E') +
    line('M-8-74Q0-90 12-78', '#2E8150', 4),
  // A picture of hills.
  (one) =>
    box(-78, -150, 156, 150, 8, 'wood', '', 8) +
    fill('M-62-134H62V-16H-62Z', ground('blue')) +
    dot(30, -104, 16, '#FFF3C9') +
    fill('M-62-50Q-20-100 20-56T62-60V-16H-62Z', tonesOf(one).shade) +
    fill('M-62-30Q0-60 62-34V-16H-62Z', tonesOf(one).deep),
  // A toy duck on wheels.
  (_one, other) =>
    body(
      'M-90-70C-70-60-50-84-40-100C-50-150 50-170 50-110C50-94 40-86 40-80C80-80 90-20 40-16H-40C-80-20-90-50-90-70Z',
      'amber',
      '',
      10,
    ) +
    fill('M44-124L84-116L44-100Z', '#F08A24') +
    dot(16, -124, 9, '#173E41') +
    fill('M-50-56C-20-80 20-70 20-50C10-30-30-30-50-56Z', '#DE9100', 0.6) +
    dot(-40, -12, 17, tonesOf(other).deep) +
    dot(34, -12, 17, tonesOf(other).deep) +
    dot(-40, -12, 6, '#FFFDF8') +
    dot(34, -12, 6, '#FFFDF8'),
  // A lantern.
  (one) =>
    line('M-40-150C-40-210 40-210 40-150', '#173E41', 7) +
    fill('M-54-140L-28-170H28L54-140Z', ground(one, 'dark')) +
    fill('M-46-140H46V-18H-46Z', '#FFF3C9') +
    dot(0, -70, 36, '#FFD56B', 0.8) +
    fill('M0-110C20-80 20-60 0-52C-20-60-20-80 0-110Z', '#F08A24') +
    box(-14, -52, 28, 36, 3, 'cream', '', 3) +
    line('M-44-140V-18M44-140V-18', tonesOf(one).deep, 8) +
    box(-58, -20, 116, 20, 6, one, '', 4),
  // A watering can.
  (one) =>
    line('M-46-110C-120-120-110-20-50-24', tonesOf(one).deep, 13) +
    line('M50-40L104-130', tonesOf(one).shade, 18) +
    fill('M80-146L130-118L122-104L76-128Z', tonesOf(one).deep) +
    body(
      'M-56-118H50L60 0H-66Z',
      one,
      line('M-70-84H60M-70-24H66', tonesOf(one).light, 7, 0.7),
      10,
    ) +
    oval(-3, -118, 53, 11, tonesOf(one).deep),
  // A fern that hangs over its pot.
  (one) =>
    [-170, -140, -112, -90, -66, -40, -12]
      .map((turn, i) =>
        put(leaf(i % 2 ? 'leaf' : 'green'), 0, -92, { size: 1.08, turn: turn + 14 }),
      )
      .join('') + pot(one),
  // A ball.
  (one, other) =>
    body(
      circle(0, -78, 78),
      one,
      fill('M-90-110Q0-60 90-110V-60Q0-10-90-60Z', '#FFFDF8') +
        [-46, 0, 46].map((x) => dot(x, -64, 11, tonesOf(other).deep)).join(''),
      12,
    ) + glint(-36, -118, 17, 8),
  // A cup on a saucer, with steam.
  (one, other) =>
    line('M-20-130Q-36-150-20-168T-20-200M16-130Q0-150 16-168T16-200', '#fff', 8, 0.8) +
    line('M54-92Q100-96 84-50Q72-34 48-40', tonesOf(one).shade, 13) +
    body(
      'M-62-112H62C62-40 40-16 0-16C-40-16-62-40-62-112Z',
      one,
      fill('M-70-74H70V-54H-70Z', tonesOf(other).light),
      9,
    ) +
    oval(0, -112, 62, 11, '#7A4E22') +
    oval(0, -8, 88, 10, tonesOf(one).deep),
  // A basket of apples.
  () =>
    line('M-70-70C-70-180 70-180 70-70', '#8A5C31', 13) +
    [
      [-42, -84],
      [0, -92],
      [42, -84],
    ]
      .map(([x, y], i) => put(body(circle(0, 0, 30), i % 2 ? 'leaf' : 'red', '', 5), x, y))
      .join('') +
    body(
      'M-84-72H84L64 0H-64Z',
      'wood',
      [-58, -36, -14]
        .map((y, i) =>
          line(`M-90 ${y}${(i % 2 ? 'q11 14 22 0' : 'q11-14 22 0').repeat(9)}`, '#8A5C31', 6),
        )
        .join(''),
      8,
    ),
  // An hourglass.
  (one, other) =>
    fill(
      'M-44-160H44C44-110 12-96 12-84C12-72 44-60 44-14H-44C-44-60-12-72-12-84C-12-96-44-110-44-160Z',
      '#E5F6FB',
    ) +
    fill(
      'M-32-128H32C24-106 8-96 0-86C-8-96-24-106-32-128ZM-42-14C-34-40-14-50 0-56C14-50 34-40 42-14Z',
      tonesOf(other).shade,
    ) +
    line('M0-88V-40', tonesOf(other).shade, 4) +
    box(-62, -180, 124, 22, 8, one, '', 4) +
    box(-62, -20, 124, 20, 8, one, '', 4) +
    line('M-52-158V-20M52-158V-20', tonesOf(one).deep, 7),
  // A sailing ship.
  (one, other) =>
    fill('M-70-46L-6-186V-46Z', ground(other)) +
    fill('M6-160L64-46H6Z', '#FFFDF8') +
    line('M0-196V-40', '#8A5C31', 8) +
    fill('M0-200l34 12l-34 12Z', '#E2604F') +
    body(
      'M-92-46H92C84-12 60 0 40 0H-40C-64 0-84-12-92-46Z',
      one,
      line('M-100-26H100', '#FFFDF8', 7, 0.7),
      7,
    ),
  // A radio.
  (one) =>
    line('M40-130L86-196', '#173E41', 6) +
    dot(86, -196, 8, '#E2604F') +
    box(-90, -130, 180, 130, 22, one, '', 10) +
    dot(-36, -64, 42, '#FFFDF8') +
    [0, 1, 2].map((i) => line(`M-62 ${-78 + 14 * i}H-10`, '#173E41', 5)).join('') +
    fill(roundedBox(20, -104, 54, 28, 6), '#FFF0BF') +
    line('M44-104V-76', '#E2604F', 4) +
    dot(32, -44, 11, '#173E41') +
    dot(62, -44, 11, '#173E41'),
  // A bird house.
  (one, other) =>
    box(-56, -116, 112, 116, 6, one, '', 9) +
    fill('M-84-106L0-194L84-106Z', ground(other, 'dark')) +
    fill('M-84-106L0-194L0-178L-68-106Z', tonesOf(other).light, 0.6) +
    dot(0, -72, 22, '#173E41') +
    line('M0-34H26', '#8A5C31', 9),
];

/**
 * The board's upper edge is at y. It is 34 thick, with a light strip of 8 on top, and its shadow
 * on the wall starts at y + 30, so the first 4 of that are hidden behind the wood.
 */
const board = (y: number) =>
  fill(`M0 ${y + 30}H${SIDE}v26H0Z`, '#003536', 0.14) +
  fill(`M0 ${y}H${SIDE}v34H0Z`, ground('wood', 'even')) +
  fill(`M0 ${y}H${SIDE}v8H0Z`, '#F0D2A6') +
  line(`M40 ${y + 20}q160 8 320 0t380 2`, '#8A5C31', 3, 0.5);

/**
 * Upper edges, 256 apart. Less the 34 of a board that leaves 222 of height, enough for a thing of
 * some 190 even at size 1.04, which makes it about 198.
 */
const BOARDS = [218, 474, 730];

/** Three boards with 9 to 12 things, no two alike. */
export function shelf(choices: Choices): string {
  // One mixed list for all three boards. Each board takes its things off the front, so none comes
  // back further down. Three boards of four need 12, and there must be at least that many in
  // THINGS.
  const things = choices.mix(THINGS);
  const rows = BOARDS.map((y) => {
    const count = choices.pick([3, 4]);
    // The board is split into equal parts, 260 wide for three things and 195 for four.
    const width = SIDE / count;
    const content = things.splice(0, count).map((draw, i) => {
      // The first two of a mixed list can't be the same, which two separate picks could not
      // promise.
      const [one, other] = choices.mix(MATERIALS);
      // The middle of the part, moved by up to 8. With four things the first stands around 97.5,
      // the second around 292.5.
      const x = Math.round((i + 0.5) * width + choices.between(-8, 8));
      // The shadow comes first and a little to the right, so the thing stands on it. The foot is 3
      // below the upper edge, within the light strip. At size 0.96 a thing of 180 is about 173
      // wide; in parts of 195 that leaves 22, so two neighbours that both move 8 towards each
      // other still don't touch.
      return put(oval(10, 2, 88, 9, '#003536', 0.25) + draw(one, other), x, y + 3, {
        size: count === 3 ? 1.04 : 0.96,
      });
    });
    return board(y) + content.join('');
  });
  // The ground is painted first but chosen last: its numbers follow those of the rows. Calling it
  // earlier would change the shelves that the seeds give.
  return plainGround(choices) + rows.join('');
}
