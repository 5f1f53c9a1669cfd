/*
 * Draws flowers as strings of SVG, nearly all seen from above. Such a flower is a list of rings
 * and a middle: ring turns one petal around the centre and scales it, and flower stacks leaves,
 * rings and middle from back to front. The helpers heart, seeds and stamens fill the centre. The
 * tulip is drawn by hand from the side, and all are built when the module loads.
 */
import {
  type Material,
  circle,
  cutTo,
  ground,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { around, body, dot, fill, leaf, line, oval, put } from './paint';

/** Petals from 0, 0 upwards, 100 long. */
const PETALS = {
  narrow: 'M0 0C18-24 20-72 0-100C-20-72-18-24 0 0Z',
  round: 'M0 0C26-14 52-52 38-80C26-104-26-104-38-80C-52-52-26-14 0 0Z',
  broad: 'M0 0C40-8 84-52 66-84C48-112 14-92 0-84C-14-92-48-112-66-84C-84-52-40-8 0 0Z',
  notched: 'M0 0C20-14 44-60 34-92L18-84L8-98L-4-86L-18-98L-34-88C-44-60-20-14 0 0Z',
  pointed: 'M0 0C34-20 40-60 0-104C-40-60-34-20 0 0Z',
} as const;

interface Ring {
  count: number;
  petal: keyof typeof PETALS;
  length: number;
  material: Material;
  /**
   * Degrees by which the first petal is turned. About half a step puts petals into the gaps of the
   * next ring: 15 petals stand 24 apart, so 12 does it.
   */
  from?: number;
  /** Drawn along the middle of each petal. */
  vein?: string;
}

const ring = ({ count, petal, length, material, from = 0, vein }: Ring) => {
  const { deep } = tonesOf(material);
  const path = PETALS[petal];
  const one =
    `<path d="${path}" fill="${ground(material)}" stroke="${deep}" stroke-width="1.6" stroke-opacity=".5"/>` +
    (vein ? line('M0-18V-74M-4-24L-16-64M4-24L16-64', vein, 2.4, 0.6) : '');
  // Petals are drawn about 100 long, so length 345 becomes size 3.45.
  return put(around(count, one, from), 0, 0, { size: length / 100 });
};

/** Florets on a disc: steps of the golden angle leave no gaps. */
const seeds = (count: number, radius: number, size: number, colours: readonly string[]) =>
  Array.from({ length: count }, (_, i) => {
    // An angle of 2.4 radians is about 137.5 degrees. The square root spreads the dots evenly over
    // the area instead of crowding them in the middle, and the added 0.5 keeps the first off the
    // centre and the last inside the radius.
    const [angle, way] = [i * 2.4, radius * Math.sqrt((i + 0.5) / count)];
    const [x, y] = [Math.round(way * Math.cos(angle)), Math.round(way * Math.sin(angle))];
    return dot(x, y, size, colours[i % colours.length]);
  }).join('');

/**
 * Radius 138 gives 86 seeds of size 9.9 within 119 of the centre. Place and size together come to
 * about 0.93 of the radius, so the seeds stay on the disc.
 */
const heart = (radius: number, material: Material, colours: readonly string[]) =>
  body(circle(0, 0, radius), material, '', radius / 8) +
  seeds(Math.round(radius / 1.6), radius * 0.86, radius / 14, colours);

/**
 * Stalks start at the very centre, so a heart or dot has to follow to cover where they meet.
 */
const stamens = (count: number, length: number, colour: string) =>
  around(count, line(`M0 0V${-length}`, colour, 5) + oval(0, -length, 7, 11, '#FFBB01'), 8);

/** Leaves show behind a flower at the lower left and the right. */
const leaves =
  put(leaf('green'), -120, 150, { size: 3, turn: 160 }) +
  put(leaf(), 150, 130, { size: 3, turn: 46 }) +
  put(leaf('green'), 120, -150, { size: 2.8, turn: -30 });

/**
 * Rings are painted in the order given, so the longest has to come first or it would hide the
 * others.
 */
const flower = (rings: readonly Ring[], middle: string) =>
  leaves + rings.map(ring).join('') + middle;

const sunflower = flower(
  [
    { count: 17, petal: 'narrow', length: 345, material: 'orange', from: 10 },
    { count: 17, petal: 'narrow', length: 328, material: 'amber', vein: '#DE9100' },
  ],
  heart(138, 'wood', ['#5E3A1A', '#F0D2A6', '#7A4E22']),
);
const daisy = flower(
  [
    { count: 15, petal: 'narrow', length: 345, material: 'violet', from: 12 },
    { count: 15, petal: 'narrow', length: 335, material: 'cream' },
  ],
  heart(92, 'amber', ['#DE9100', '#FFF0BF']),
);
/**
 * The heart of 46 comes after the stamens of 96, so just their outer half shows.
 */
const poppy = flower(
  [
    { count: 2, petal: 'broad', length: 350, material: 'red', from: 60 },
    { count: 3, petal: 'broad', length: 320, material: 'red', vein: '#8C2219' },
  ],
  dot(0, 0, 92, '#4A0F0A', 0.55) + stamens(18, 96, '#173E41') + heart(46, 'leaf', ['#2E8150']),
);
const star = 'M0-22C14-40 14-120 0-210C-14-120-14-40 0-22Z';
/**
 * Both rings have five petals at the same angles, so the navy one shows as a rim around the blue.
 * The white rays are not turned either and run down the middle of the petals.
 */
const glory = flower(
  [
    { count: 5, petal: 'broad', length: 350, material: 'navy' },
    { count: 5, petal: 'broad', length: 318, material: 'blue' },
  ],
  around(5, fill(star, '#FFFDF8')) + heart(44, 'sun', ['#E3BC2C']),
);
/**
 * Six rings go from 14 petals of length 330 to 9 of length 86. The 13 degrees more for each ring
 * keep the petals from lining up.
 */
const dahlia = flower(
  [330, 282, 232, 182, 132, 86].map((length, i) => ({
    count: 14 - i,
    petal: 'pointed',
    length,
    material: i % 2 ? 'rose' : 'pink',
    from: i * 13,
  })),
  heart(34, 'amber', ['#DE9100']),
);
const cosmos = flower(
  [{ count: 8, petal: 'notched', length: 350, material: 'violet', vein: '#7357B4' }],
  heart(74, 'amber', ['#C4650F', '#FFF0BF']),
);
const gerbera = flower(
  [
    { count: 22, petal: 'narrow', length: 342, material: 'coral' },
    { count: 18, petal: 'narrow', length: 232, material: 'orange', from: 9 },
    { count: 14, petal: 'narrow', length: 140, material: 'amber' },
  ],
  heart(54, 'ink', ['#FFBB01', '#5B7E80']),
);
/**
 * Five petals stand 72 degrees apart, so 38 more per ring lays petals over the gaps beneath. The
 * two outer rings are red, then rose and coral take turns. No middle is needed, as the smallest
 * ring closes the centre.
 */
const rose = flower(
  [340, 285, 228, 170, 112, 66].map((length, i) => ({
    count: 5,
    petal: 'broad',
    length,
    material: i < 2 ? 'red' : i % 2 ? 'coral' : 'rose',
    from: i * 38,
  })),
  '',
);
/**
 * Turned by 36, half a step, the white rays lie between the petals, unlike those of glory.
 */
const forgetMeNot = flower(
  [{ count: 5, petal: 'round', length: 345, material: 'blue', vein: '#2C93B4' }],
  around(5, fill('M0-30C16-40 18-84 0-104C-18-84-16-40 0-30Z', '#FFFDF8'), 36) +
    heart(52, 'amber', ['#C4650F']),
);
/**
 * Two rings of three, one turned by 60, make six petals 60 degrees apart. The freckles are
 * repeated six times from 0 and so fall on the petals.
 */
const lily = flower(
  [
    { count: 3, petal: 'pointed', length: 352, material: 'pink', from: 60, vein: '#BC4D71' },
    { count: 3, petal: 'pointed', length: 340, material: 'pink', vein: '#BC4D71' },
  ],
  around(6, [-96, -130, -164].map((y, i) => dot(i % 2 ? 16 : -14, y, 6, '#A03A5E')).join('')) +
    stamens(6, 150, '#A9DDB7') +
    dot(0, 0, 26, '#6CC08A'),
);
/**
 * Counts fall 10, 8, 6, 4 as the rings get shorter, with pink and cream in turn.
 */
const waterLily = flower(
  [340, 270, 200, 130].map((length, i) => ({
    count: 10 - 2 * i,
    petal: 'pointed',
    length,
    material: i % 2 ? 'cream' : 'pink',
    from: i * 18,
  })),
  stamens(12, 50, '#DE9100') + heart(30, 'amber', ['#DE9100']),
);

/** From the side, with its leaves. */
const tulip =
  line('M0 40C10 160 0 240-10 380', '#2E8150', 26) +
  fill('M-8 370C-120 340-230 200-232 40C-130 90-40 200-8 370Z', ground('leaf')) +
  fill('M0 370C110 330 220 210 240 70C130 110 50 210 0 370Z', ground('green')) +
  fill(
    'M-150-190C-130-270-90-320-70-344C-30-300-10-260 0-220C10-260 30-300 70-344C90-320 130-270 150-190L0 40Z',
    '#8A2413',
  ) +
  cutTo(
    'M0-330C80-240 110-150 100-40C92 40 40 84 0 96C-40 84-92 40-100-40C-110-150-80-240 0-330Z',
    fill('M-400-400H400V400H-400Z', ground('orange')),
  ) +
  fill(
    'M-190-290C-100-230-20-120 0 96C-150 110-220 10-216-120C-214-190-206-250-190-290Z',
    ground('coral'),
  ) +
  fill(
    'M190-290C100-230 20-120 0 96C150 110 220 10 216-120C214-190 206-250 190-290Z',
    ground('red'),
  ) +
  line('M-166-180C-172-90-144 0-92 56', '#fff', 16, 0.5);

export const blossoms = [
  sunflower,
  daisy,
  poppy,
  glory,
  dahlia,
  cosmos,
  gerbera,
  tulip,
  rose,
  forgetMeNot,
  lily,
  waterLily,
];
