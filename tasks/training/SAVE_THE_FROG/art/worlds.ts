/*
 * Paints the scenery of the eight worlds, a backdrop and a start stone for each, and clouds for
 * the first six. A World holds colours, materials and ready-made SVG text; small helpers such as
 * hill(), trees() and ripples() build that text when the module loads, and backdrop() and
 * startStone() put it together. Scattered things follow fixed formulas instead of random numbers,
 * so the pictures come out the same each time.
 */
import { type Material, circle, floorShadow, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { GROUND_BELOW } from '../worlds';

const WIDTH = 1024;
const HEIGHT = 1536;
/**
 * Scenery is drawn down to this height, and backdrop() then lifts it by GROUND_BELOW so that its
 * end meets the lower edge of the picture. A height in the helpers is therefore GROUND_BELOW more
 * than in the finished backdrop, which is why the menu takes it off its view box too.
 */
const GROUND_END = HEIGHT + GROUND_BELOW;
/** Above it a backdrop has one colour: there the page goes on with it. */
const SKY_END = 768;

interface World {
  /** One colour from here up, and what it fades to at the horizon. */
  sky: string;
  horizon: string;
  /** Rows of hills, the farthest first. */
  hills: readonly string[];
  ground: string;
  /** What stands there, behind the start stone. */
  things: string;
  stone: Material;
  top: Material;
  clouds: readonly [light: string, shade: string];
}

/**
 * The ridge runs from -200 to 1400, well beyond both edges, so it can be shifted and still fill
 * the width: with -120 it ends at 1280. The middle hump rises 1.3 times as high as the others.
 */
const hill = (y: number, height: number, colour: string, shift: number) =>
  `<path d="M${-200 + shift} ${y}C${0 + shift} ${y - height} ${180 + shift} ${y - height} ${360 + shift} ${y}S${720 + shift} ${y - 1.3 * height} ${940 + shift} ${y}S${1200 + shift} ${y - height} ${1400 + shift} ${y}V${GROUND_END}H-200Z" fill="${colour}"/>`;

/**
 * The cap begins 0.68 of the way up, where the slope is 0.32 of its half width from the middle, so
 * its lower corners lie exactly on the flanks. An empty cap adds nothing.
 */
const peak = (x: number, y: number, width: number, height: number, colour: string, cap = '') =>
  `<path d="M${x - width} ${y}L${x} ${y - height}L${x + width} ${y}Z" fill="${colour}"/>` +
  (cap &&
    `<path d="M${x - 0.32 * width} ${y - 0.68 * height}L${x} ${y - height}L${x + 0.32 * width} ${y - 0.68 * height}L${x + 0.14 * width} ${y - 0.62 * height}L${x} ${y - 0.7 * height}L${x - 0.14 * width} ${y - 0.6 * height}Z" fill="${cap}"/>`);

/**
 * The trees stand at the sides and leave the middle open, where the start stone belongs.
 */
const trees = (y: number, colour: string, size = 1) =>
  [40, 150, 250, 780, 880, 990]
    .map((x, i) => {
      // Three heights take turns: 230, 276 and 322 at size 1. The upper triangle reaches 1.25
      // times as high and starts at 0.45, so it overlaps the lower one.
      const h = size * (230 + 46 * (i % 3));
      return `<path d="M${x} ${y - h}L${x + 74 * size} ${y}H${x - 74 * size}Z" fill="${colour}"/><path d="M${x} ${y - 1.25 * h}L${x + 54 * size} ${y - 0.45 * h}H${x - 54 * size}Z" fill="${colour}"/>`;
    })
    .join('');

/**
 * Steps of 0.618034 of the width, wrapped round, spread the ripples without visible columns: the
 * first three lie at x 0, 633 and 242. The remainder keeps y between 1130 and the end of the
 * ground.
 */
const ripples = (colour: string) =>
  `<g fill="none" stroke="${colour}" stroke-width="7" stroke-linecap="round" opacity=".55">${Array.from(
    { length: 56 },
    (_, i) => {
      const x = (i * 0.618034 * WIDTH) % WIDTH;
      const y = 1130 + ((i * 83) % (GROUND_END - 1146));
      return `<path d="M${x.toFixed(0)} ${y}q${40 + (i % 4) * 14} -14 ${90 + (i % 4) * 28} 0"/>`;
    },
  ).join('')}</g>`;

/**
 * Pads lower down are larger, as they are nearer. Each outline starts at the centre, goes out to
 * the right and takes the long way round the flattened rim, which leaves a notch open on the
 * right.
 */
const pads = [
  [120, 1190, 70],
  [860, 1160, 84],
  [230, 1330, 96],
  [790, 1380, 110],
  [150, 1600, 124],
  [900, 1730, 138],
  [300, 1960, 150],
]
  .map(
    ([x, y, r]) =>
      `<ellipse cx="${x}" cy="${y + 8}" rx="${r}" ry="${0.36 * r}" fill="#2C93B4" opacity=".35"/><path d="M${x} ${y}L${x + 0.9 * r} ${y - 0.16 * r}A${r} ${0.36 * r} 0 1 0 ${x + 0.96 * r} ${y + 0.1 * r}Z" fill="#7CC795"/>`,
  )
  .join('');

/**
 * Stalk tips stand at 930, 952 or 974 by turns. The brown head starts from the same tip and hangs
 * 64 down, so both paths must keep the same formula.
 */
const reeds = (colour: string) =>
  [60, 96, 140, 880, 930, 972]
    .map(
      (x, i) =>
        `<path d="M${x} 1180Q${x + 12} 1040 ${x + 4} ${930 + 22 * (i % 3)}" fill="none" stroke="${colour}" stroke-width="10" stroke-linecap="round"/><path d="M${x + 4} ${930 + 22 * (i % 3)}v64" stroke="#B98650" stroke-width="22" stroke-linecap="round" opacity=".8"/>`,
    )
    .join('');

/**
 * Heights run from 800 to 1129, so all of them lie below SKY_END and none gets into the part of
 * the sky that has to stay one plain colour.
 */
const stars = Array.from({ length: 34 }, (_, i) =>
  circle((i * 0.618034 * WIDTH) % WIDTH, 800 + ((i * 97) % 330), 2 + (i % 3)),
).join('');

/**
 * Each box is a top, a front and a right face; the shared offset of 40 across and 26 up gives the
 * slant and makes the edges meet.
 */
const blocks = [
  [20, 1000, 190, 150],
  [170, 1060, 150, 90],
  [800, 980, 230, 170],
  [720, 1070, 130, 80],
]
  .map(
    ([x, y, w, h]) =>
      `<path d="M${x} ${y}l40 -26h${w}l-40 26Z" fill="#F3E6D3"/><path d="M${x} ${y}h${w}v${h}h${-w}Z" fill="#DFCBB0"/><path d="M${x + w} ${y}l40 -26v${h}l-40 26Z" fill="#C9B293"/>`,
  )
  .join('');

/**
 * Two halves share the line at x, the left one lighter. With a height of 250 the tip stands 290
 * above the foot.
 */
const crystals = [
  [110, 1150, 60, 250],
  [190, 1160, 44, 160],
  [880, 1150, 66, 290],
  [800, 1160, 40, 150],
]
  .map(
    ([x, y, w, h]) =>
      `<path d="M${x - w} ${y}L${x - 0.6 * w} ${y - h}L${x} ${y - 1.16 * h}L${x} ${y}Z" fill="#A8A0DC"/><path d="M${x} ${y}V${y - 1.16 * h}L${x + 0.7 * w} ${y - 0.9 * h}L${x + w} ${y}Z" fill="#857BC4"/>`,
  )
  .join('');

/**
 * The position in this list makes the number in the picture names: the first entry becomes fondo1.
 * The menu shows the first entry as well, so reordering changes both. Things are painted over
 * hills and ground, which lets the fifth world lay a flat sea over the curved ground.
 */
const WORLDS: readonly World[] = [
  {
    sky: '#BFE6EE',
    horizon: '#EEF7E9',
    hills: ['#BFE0CB', '#A3D2B4'],
    ground: '#8FD0DD',
    things: ripples('#fff') + reeds('#5FAF7F') + pads,
    stone: 'wood',
    top: 'green',
    clouds: ['#FFFFFF', '#CFE6EE'],
  },
  {
    sky: '#CFE8CF',
    horizon: '#F5F4D8',
    hills: ['#B4D8B0', '#8FC397'],
    ground: '#A5CE93',
    things: trees(1130, '#79B288') + trees(1190, '#5D9D73', 0.7),
    stone: 'wood',
    top: 'wood',
    clouds: ['#F6FBEF', '#C2DCC0'],
  },
  {
    sky: '#F3DDBF',
    horizon: '#FCF3DF',
    hills: ['#E6CDAA', '#D9BB94'],
    ground: '#E8D2B0',
    things: blocks,
    stone: 'cream',
    top: 'cream',
    clouds: ['#FFF7EA', '#E4CBA6'],
  },
  {
    sky: '#C9D8B4',
    horizon: '#E9EBC8',
    hills: ['#AFC39A', '#8FAA82'],
    ground: '#93B28A',
    things: ripples('#DDE9BE') + reeds('#5E8A5E') + trees(1120, '#7E9C77', 0.8),
    stone: 'green',
    top: 'wood',
    clouds: ['#EFF4DC', '#B5C69C'],
  },
  {
    sky: '#A9DCEF',
    horizon: '#FFF1D6',
    hills: [],
    ground: '#6FC3DA',
    things:
      `<circle cx="770" cy="1000" r="74" fill="#FFE39A"/><path d="M0 1110H1024V${GROUND_END}H0Z" fill="#6FC3DA"/>` +
      ripples('#fff') +
      `<path d="M0 1400C240 1340 360 1440 560 1400S900 1350 1024 1400V${GROUND_END}H0Z" fill="#F3E0B8"/>`,
    stone: 'cream',
    top: 'sun',
    clouds: ['#FFFFFF', '#BBDDEA'],
  },
  {
    sky: '#6C6AA6',
    horizon: '#A79BD0',
    hills: ['#7E78B8', '#67629F'],
    ground: '#575390',
    things: crystals,
    stone: 'violet',
    top: 'violet',
    clouds: ['#E9E6F8', '#B5AEDD'],
  },
  {
    sky: '#B5D3F0',
    horizon: '#F2F8FD',
    hills: [],
    ground: '#E3EFF8',
    things:
      peak(190, 1200, 330, 370, '#9DBBDB', '#fff') +
      peak(860, 1200, 360, 430, '#8BACD0', '#fff') +
      peak(520, 1240, 380, 250, '#B6CFE6', '#fff') +
      hill(1230, 50, '#EEF5FB', 0),
    stone: 'blue',
    top: 'cream',
    clouds: ['#FFFFFF', '#C3D8EC'],
  },
  {
    sky: '#24386B',
    horizon: '#5F6FB0',
    hills: ['#3F5290', '#33457E'],
    ground: '#2B3B70',
    things: `<path d="${stars}" fill="#FFF1C4"/><path d="${circle(800, 930, 62)}" fill="#FFE9A8"/><path d="${circle(826, 914, 54)}" fill="#34487F"/>`,
    stone: 'navy',
    top: 'violet',
    clouds: ['#E9E6F8', '#B5AEDD'],
  },
];

/** The nearer, the lighter. */
const ground = (y: number) => `M0 ${y}Q512 ${y - 40} ${WIDTH} ${y}V${GROUND_END}H0Z`;

/**
 * Paints from back to front. The plain sky fills the whole picture first; the gradient starts at
 * SKY_END in that same colour, so no seam shows, and ends at 1150, behind the ground. The first
 * row of hills stands at 1090 and is 130 high, the next at 1140, 100 high and 120 further left.
 */
const backdrop = ({ sky, horizon, hills, ground: colour, things }: World) =>
  svg(
    WIDTH,
    HEIGHT,
    `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${sky}"/><stop offset="1" stop-color="${horizon}"/></linearGradient>` +
      `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="${sky}"/><g transform="translate(0 ${-GROUND_BELOW})">` +
      `<path d="M0 ${SKY_END}H${WIDTH}V1150H0Z" fill="url(#sky)"/>` +
      hills.map((one, i) => hill(1090 + 50 * i, 130 - 30 * i, one, -120 * i)).join('') +
      `<path d="M0 1130Q512 1100 ${WIDTH} 1130V${GROUND_END}H0Z" fill="${colour}"/>` +
      things +
      `<path d="${[1290, 1540, 1850].map(ground).join('')}" fill="#fff" opacity=".08"/></g>`,
  );

const TOP = 'M45 490A460 170 0 1 1 965 490A460 170 0 1 1 45 490Z';
/**
 * The last arc follows the front rim of TOP from right to left, so side and top join without a
 * gap.
 */
const SIDE =
  'M45 490C50 560 74 600 92 668C112 740 190 800 262 850C330 900 412 912 505 912C606 912 690 896 764 846C836 798 900 742 920 664C938 600 960 560 965 490A460 170 0 0 1 45 490Z';
/** Flat faces catch the light one by one. */
const FACES = [
  ['M45 490L92 668L262 850L226 628Z', '#fff', 0.16],
  ['M226 628L262 850L505 912L470 662Z', '#fff', 0.05],
  ['M764 846L920 664L965 490L800 626Z', '#003536', 0.2],
  ['M505 912L764 846L800 626L640 654Z', '#003536', 0.08],
] as const;

/** Where the frog starts from and comes back to. */
function startStone({ stone, top }: World): string {
  const { light } = tonesOf(top);
  const faces = FACES.map(
    ([shape, colour, opacity]) => `<path d="${shape}" fill="${colour}" opacity="${opacity}"/>`,
  );
  return svg(
    1010,
    1040,
    floorShadow(505, 890, 500, 90) +
      solid(SIDE, stone, { ground: 'even', depth: 18, pattern: faces.join('') }) +
      solid(TOP, top, {
        depth: 14,
        shade: 0.45,
        pattern: `<ellipse cx="470" cy="468" rx="330" ry="108" fill="${light}" opacity=".35"/>`,
      }),
  );
}

/** Thick, since it hides what comes. The game turns it by a quarter, so its light comes from the left. */
const cloud = ([light, shade]: World['clouds'], shape: number) => {
  // The shape number, 1 to 3, moves only three of the seven lumps: the first of them goes from y
  // 210 to 250, the second from 200 to 260, the third from 336 to 308.
  const lumps = [
    [256, 256, 176],
    [120, 190 + 20 * shape, 104],
    [390, 170 + 30 * shape, 108],
    [130, 350 - 14 * shape, 106],
    [384, 356, 112],
    [256, 120, 100],
    [250, 402, 98],
  ];
  // The light copy is moved 9 to the left with radii 12 smaller, so the shade shows about 3 wide
  // on the left and 21 on the right.
  const shapes = (dx: number, less: number) =>
    lumps.map(([x, y, r]) => circle(x + dx, y, r - less)).join('');
  return svg(512, 512, `<path d="${shapes(0, 0)}" fill="${shade}"/><path d="${shapes(-9, 12)}" fill="${light}"/>`);
};

/**
 * The first world gives fondo1, piedraInicio1 and 1_nube1 to 1_nube3. These keys are the names the
 * pictures are asked for by, so they have to change together with their users.
 */
export const worldPictures = Object.fromEntries(
  WORLDS.flatMap((world, i) => [
    [`fondo${i + 1}`, backdrop(world)],
    [`piedraInicio${i + 1}`, startStone(world)],
    ...(i < 6 ? [1, 2, 3].map((j) => [`${i + 1}_nube${j}`, cloud(world.clouds, j)] as const) : []),
  ]),
);

/** Behind the form of free play: the pond, seen from afar. */
export const menu = svg(
  1920,
  1080,
  `<svg width="1920" height="1080" viewBox="0 ${800 - GROUND_BELOW} 1024 576" preserveAspectRatio="xMidYMid slice">${backdrop(WORLDS[0])}</svg>`,
);
