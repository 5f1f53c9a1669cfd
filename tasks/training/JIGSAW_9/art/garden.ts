/*
 * Draws a garden seen from above: a tinted, striped lawn, two crossing paths with a centrepiece,
 * and four different places in the quarters between them. Each place is a function that draws
 * around 0, 0 at a common size; garden then scales it to the room its quarter has and moves it
 * there. What varies comes from the one Choices object that is handed down, so a seed gives the
 * same garden again only while the order of the draws stays the same. Within a string, shadows and
 * grounds come before what stands on them.
 */
import {
  type Material,
  circle,
  cutTo,
  ground,
  roundedBox,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import {
  type Choices,
  SIDE,
  WHOLE,
  around,
  body,
  dot,
  fill,
  leaf,
  line,
  oval,
  put,
  tinted,
} from './paint';

/** Gardens from above. What stands in them throws its shadow to the lower right. */

const FLOWERS: readonly Material[] = ['red', 'amber', 'violet', 'pink', 'cream', 'orange', 'blue'];

/**
 * A copy of the shape moved right by way and down by 1.2 times as much, so the default 12 gives
 * 14.4 down. It must be joined before the thing itself, or it would darken it.
 */
const fallen = (shape: string, way = 12) =>
  `<path d="${shape}" fill="#003536" opacity=".22" transform="translate(${way} ${1.2 * way})"/>`;

/**
 * The dark petals reach 0.62 + 0.46 = 1.08 sizes from the middle and the lighter ones on top 0.86,
 * which leaves a dark rim. Amber gets a brown middle, as a yellow one would hardly show on it.
 */
const blossom = (material: Material, size: number) => {
  const { base, shade } = tonesOf(material);
  return (
    around(6, oval(0, -0.62 * size, 0.34 * size, 0.46 * size, shade)) +
    around(6, oval(0, -0.5 * size, 0.24 * size, 0.36 * size, base)) +
    dot(0, 0, 0.26 * size, material === 'amber' ? '#8A5C31' : '#FFD56B')
  );
};

const crown = (radius: number, material: Material, fruit?: string) => {
  const { light, base, shade } = tonesOf(material);
  // One layer of foliage: a disc with nine bumps on its rim. The bumps are 40 degrees apart and
  // start at 40 * part, so the layers, at 40, 28.8 and 14.4 degrees, don't have theirs in line.
  const lumps = (part: number, colour: string) =>
    dot(-6 * (1 - part), -8 * (1 - part), radius * part, colour) +
    around(9, dot(0, -radius * part, radius * 0.3 * part, colour), 40 * part);
  // Smaller and lighter layers move to the upper left, which makes the crown look round and lit.
  // Without a fruit colour the two rings of fruit are left out.
  return (
    fallen(circle(0, 0, 1.16 * radius), 16) +
    lumps(1, shade) +
    put(lumps(0.72, base), -0.1 * radius, -0.12 * radius) +
    put(lumps(0.36, light), -0.2 * radius, -0.24 * radius) +
    (fruit
      ? around(7, dot(0, -0.74 * radius, 0.1 * radius, fruit), 12) +
        around(4, dot(0, -0.34 * radius, 0.1 * radius, fruit))
      : '')
  );
};

/** What lies in one quarter of a garden: around 0, 0, some 270 pixels wide. */
type Place = (choices: Choices) => string;

const pond: Place = (choices) => {
  const shore =
    'M-120-40C-130-120-30-130 40-112C120-100 140-40 116 20C100 90 30 124-40 108C-110 100-112 30-120-40Z';
  // The shore is filled at full size and the water laid over it at 0.9, so a rim of sand remains.
  // The first lily pad (i = 0) stays without a blossom.
  return (
    fill(shore, '#CBB591') +
    put(
      body(
        shore,
        'blue',
        line('M-50-60q20-10 40 0t40 0M-20 50q20-10 40 0t40 0M20-10q14-8 28 0', '#fff', 5, 0.7),
        10,
      ),
      0,
      0,
      { size: 0.9 },
    ) +
    [
      [-54, 20],
      [-20, 54],
      [54, -48],
    ]
      .map(([x, y], i) =>
        put(
          fill('M0 0L24-16A29 29 0 1 0 28 8Z', ground('leaf', 'dark')) +
            (i ? put(blossom('pink', 22), -4, -4) : ''),
          x,
          y,
          { turn: 70 * i },
        ),
      )
      .join('') +
    put(
      oval(0, 0, 26, 9, '#F08A24') +
        fill('M22 0L44-12V12Z', '#F08A24') +
        oval(-6, 0, 10, 5, '#fff', 0.7),
      26,
      34,
      { turn: choices.between(0, 180) },
    )
  );
};

const vegetables: Place = (choices) => {
  // Five kinds in mixed order for four rows: no two rows are alike, and one kind is left out.
  const heads = choices.mix<string>([
    around(8, oval(0, -17, 10, 13, '#6CC08A')) +
      around(6, oval(0, -9, 8, 10, '#A9DDB7')) +
      dot(0, 0, 7, '#D9F0DF'),
    put(leaf(), 0, 0, { size: 0.3, turn: -60 }) +
      put(leaf(), 0, 0, { size: 0.3, turn: 150 }) +
      dot(0, 0, 15, '#E2604F') +
      dot(-5, -5, 5, '#fff', 0.7),
    around(7, line('M0 0V-22', '#2E8150', 5)) + dot(0, 0, 11, '#F08A24'),
    around(7, oval(0, -15, 9, 13, '#977DD1')) + dot(0, 0, 12, '#B4A0E0'),
    put(leaf('green'), 0, 0, { size: 0.34, turn: 20 }) +
      oval(0, 4, 20, 14, '#F08A24') +
      line('M-8-8V14M6-8V16', '#C4650F', 3),
  ]);
  const rows = [-84, -28, 28, 84].map((y, row) => {
    const soil = roundedBox(-122, y - 24, 244, 48, 16);
    return (
      fallen(soil, 7) +
      fill(soil, '#7A5A32') +
      fill(roundedBox(-116, y - 20, 232, 16, 8), '#A37C49') +
      [-92, -46, 0, 46, 92].map((x) => put(heads[row], x, y + 2)).join('')
    );
  });
  return put(rows.join(''), 0, 0, { turn: choices.pick([0, 90]) });
};

const flowerBed: Place = (choices) => {
  const kinds = choices.mix(FLOWERS);
  // The outer ring of blossoms reaches 82 + 1.08 * 26, about 110, and so hangs over the soil's
  // edge at 102 onto the stones. The inner ring starts at 20 degrees.
  return (
    fallen(circle(0, 0, 120), 10) +
    dot(0, 0, 122, '#EADCC3') +
    around(22, dot(0, -114, 13, '#CBB591')) +
    dot(0, 0, 102, '#5E4326') +
    around(12, put(blossom(kinds[0], 26), 0, -82)) +
    around(8, put(blossom(kinds[1], 26), 0, -46), 20) +
    put(blossom(kinds[2], 36), 0, 0)
  );
};

/**
 * A colour that is listed twice is picked twice as often: half of the trees on average are 'leaf',
 * and a third bear no fruit.
 */
const orchard: Place = (choices) =>
  [
    [-66, -64, 56],
    [68, -54, 62],
    [-52, 68, 62],
    [76, 74, 52],
  ]
    .map(([x, y, radius]) =>
      put(
        crown(
          radius,
          choices.pick(['leaf', 'green', 'leaf', 'amber']),
          choices.pick(['#E2604F', '#FFD56B', undefined]),
        ),
        x,
        y,
      ),
    )
    .join('');

const terrace: Place = (choices) => {
  const cloth = choices.pick(FLOWERS);
  const floor = roundedBox(-124, -124, 248, 248, 18);
  const slabs = [-62, 0, 62]
    .map((way) => line(`M${way}-120V120M-120 ${way}H120`, '#B98650', 4, 0.6))
    .join('');
  const chair =
    fallen(roundedBox(-22, -22, 44, 44, 12), 8) +
    fill(roundedBox(-22, -22, 44, 44, 12), ground('wood')) +
    line('M-18-20H18', '#8A5C31', 9);
  // The chairs come before the table, which covers their inner 8 pixels (98 - 22 = 76 against a
  // radius of 84). The wedges of the cloth end at 90, past the table, so the cut gives them a
  // round hem.
  return (
    fill(floor, '#F0D2A6') +
    slabs +
    around(4, put(chair, 0, -98), 45) +
    fallen(circle(0, 0, 84), 18) +
    cutTo(
      circle(0, 0, 84),
      dot(0, 0, 84, tonesOf(cloth).shade) + around(4, fill('M0 0L-36-90H36Z', '#FFFDF8'), 22),
    ) +
    dot(0, 0, 8, '#8A5C31')
  );
};

const greenhouse: Place = (choices) => {
  const wall = roundedBox(-86, -118, 172, 236, 8);
  const plants = choices.mix(FLOWERS);
  // The pale pane and the bars are painted after the plants, so these seem to stand behind glass.
  return put(
    fallen(wall, 14) +
      fill(wall, '#BFE6DF') +
      [-78, -26, 26, 78]
        .flatMap((y, i) =>
          [-46, 46].map(
            (x) =>
              put(leaf('green'), x, y, { size: 0.4, turn: 30 }) +
              put(leaf(), x, y, { size: 0.4, turn: 200 }) +
              put(blossom(plants[i], 15), x, y),
          ),
        )
        .join('') +
      fill('M-86-118H0V118H-86Z', '#fff', 0.35) +
      line('M-86-60H86M-86 0H86M-86 60H86M0-118V118', '#FFFDF8', 7) +
      `<path d="${wall}" fill="none" stroke="#FFFDF8" stroke-width="9"/>`,
    0,
    0,
    { turn: choices.pick([0, 90]) },
  );
};

/**
 * Takes nothing from the choices, so it looks the same in each garden but for its size.
 */
const sandpit: Place = () =>
  fallen(roundedBox(-104, -104, 208, 208, 14), 10) +
  fill(roundedBox(-104, -104, 208, 208, 14), ground('wood', 'dark')) +
  fill(roundedBox(-84, -84, 168, 168, 8), '#FBE6B4') +
  oval(-20, 30, 50, 30, '#E9C987') +
  put(
    dot(0, 0, 30, '#E2604F') + dot(0, 0, 20, '#8C2219') + line('M-30 0H30', '#FFFDF8', 6),
    36,
    -34,
  ) +
  put(line('M0 0V56', '#2D55A6', 10) + fill('M-15-30H15V6Q0 16-15 6Z', '#4C79CC'), -40, -30, {
    turn: 30,
  }) +
  put(fill('M0-26L8-8L26-8L12 4L18 24L0 12L-18 24L-12 4L-26-8L-8-8Z', '#FFBB01'), 36, 46);

const PLACES: readonly Place[] = [
  pond,
  vegetables,
  flowerBed,
  orchard,
  terrace,
  greenhouse,
  sandpit,
];

/** Two paths that cross at a point, straight or winding. */
const pathsThrough = (x: number, y: number, bend: number) =>
  `M${x}-40C${x - bend} ${y / 3} ${x + bend} ${y / 2} ${x} ${y}S${x - bend} ${y + 200} ${x} 820` +
  `M-40 ${y}C${x / 3} ${y + bend} ${x / 2} ${y - bend} ${x} ${y}S${x + 200} ${y + bend} 820 ${y}`;
const PATH_WIDTH = 64;
/**
 * The middle of the picture and 80 to either side of it. A quarter is thus 278 to 438 wide once
 * half a path is taken off.
 */
const CROSSINGS = [310, 390, 470];
/** Of a place, with some lawn around it. */
const PLACE_WIDTH = 286;

/** Four places round the crossing of two paths. */
export function garden(choices: Choices): string {
  const [first, second] = choices.pick([
    ['#5FA8A0', '#F0C94B'],
    ['#E7C35A', '#3E9C8C'],
    ['#4C9A6A', '#B9D65A'],
  ]);
  const [x, y] = [choices.pick(CROSSINGS), choices.pick(CROSSINGS)];
  const path = pathsThrough(x, y, choices.pick([0, 34, -34]));
  const mown = Array.from({ length: 7 }, (_, i) =>
    fill(`M${130 * i - 60} 0h65v780h-65Z`, '#fff', 0.1),
  ).join('');
  // Mixed and then cut to four, so no kind of place comes twice in a garden.
  const places = choices.mix(PLACES).slice(0, 4);
  // The four parts of the lawn.
  const [left, right] = [x - PATH_WIDTH / 2, SIDE - x - PATH_WIDTH / 2];
  const [top, bottom] = [y - PATH_WIDTH / 2, SIDE - y - PATH_WIDTH / 2];
  // Middle and shorter side of each quarter. With x = 310 and y = 470 the first is 278 by 438: its
  // middle is 139, 219 and its room 278, which gives a size of 278 / 286 = 0.97.
  const parts = [
    { x: left / 2, y: top / 2, room: Math.min(left, top) },
    { x: SIDE - right / 2, y: top / 2, room: Math.min(right, top) },
    { x: left / 2, y: SIDE - bottom / 2, room: Math.min(left, bottom) },
    { x: SIDE - right / 2, y: SIDE - bottom / 2, room: Math.min(right, bottom) },
  ];
  // Strewn over the whole lawn without regard to the paths, which are painted later and cover
  // those in their way.
  const daisies = Array.from({ length: 26 }, () =>
    put(
      blossom('cream', choices.between(8, 12)),
      choices.between(10, 770),
      choices.between(10, 770),
    ),
  );
  // All three are built, but building them draws no number; only the pick does.
  const middle = choices.pick([
    dot(0, 0, 48, '#86D5EA') +
      dot(0, 0, 30, '#C9EEF8') +
      around(8, dot(0, -32, 7, '#fff')) +
      dot(0, 0, 12, '#FFFDF8'),
    crown(44, 'pink'),
    dot(0, 0, 48, '#5E4326') +
      around(7, put(blossom('red', 20), 0, -30)) +
      put(blossom('amber', 24), 0, 0),
  ]);
  return (
    fill(WHOLE, '#8FCB7C') +
    tinted(first, second, 0.75) +
    mown +
    daisies.join('') +
    line(path, '#B98650', PATH_WIDTH + 10, 0.5) +
    line(path, '#F3E2C0', PATH_WIDTH) +
    `<path d="${path}" fill="none" stroke="#CBB591" stroke-width="30" stroke-dasharray="4 40" stroke-linecap="round" opacity=".7"/>` +
    dot(x, y, 84, '#F3E2C0') +
    put(fallen(circle(0, 0, 56), 6) + dot(0, 0, 58, '#CBB591') + middle, x, y) +
    parts
      .map((part, i) => put(places[i](choices), part.x, part.y, { size: part.room / PLACE_WIDTH }))
      .join('')
  );
}
