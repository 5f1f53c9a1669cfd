/*
 * Paints the game's backgrounds as SVG text, 1600 by 900. `place` stacks the layers from back to
 * front: sky, sun, three rows of hills, ground, and then the things in front. The helpers for
 * trees, boats and the like each return a piece of SVG, so a place's things are simply added
 * together, and a later piece covers an earlier one.
 */
import { circle, svg } from '#task-framework/task-folder/drawing-kit';

const WIDTH = 1600;
const HEIGHT = 900;

interface Place {
  sky: readonly [top: string, bottom: string];
  sun: string;
  /** From far to near. */
  hills: readonly [string, string, string];
  ground: string;
  /** What stands at both sides, since the board covers the middle. */
  things: string;
}

/**
 * Matched by index with the `hills` colours of a place. Each shape reaches down to the bottom
 * edge, so a nearer row must be painted later to cover the foot of the one behind it.
 */
const HILLS = [
  'M0 620Q180 470 400 560T820 540T1240 520T1600 600V900H0Z',
  'M0 690Q260 560 520 660T1040 640T1600 660V900H0Z',
  'M0 760Q360 680 760 745T1600 720V900H0Z',
];

/**
 * The ground is a shallow mound: 818 at both sides and, halfway to its control point at 780, 799
 * in the middle.
 */
function place({ sky: [top, bottom], sun, hills, ground, things }: Place): string {
  return svg(
    WIDTH,
    HEIGHT,
    `<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>` +
      `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#sky)"/><circle cx="210" cy="230" r="86" fill="${sun}"/>` +
      hills.map((colour, i) => `<path d="${HILLS[i]}" fill="${colour}"/>`).join('') +
      `<path d="M0 818Q800 780 1600 818V900H0Z" fill="${ground}"/>${things}`,
  );
}

/**
 * The point given is the centre of the left puff; the flat base lies 40 below it, before scaling.
 */
const cloudAt = (x: number, y: number, scale: number) =>
  `<path d="${circle(0, 0, 40) + circle(48, -14, 50) + circle(100, 2, 38)}M0 0v40h100V0Z" fill="#fff" opacity=".6" transform="translate(${x} ${y}) scale(${scale})"/>`;

/**
 * The point given is the foot of the trunk, so a tree is placed by the ground it stands on. The
 * crown reaches 240 above it, or 264 at a scale of 1.1.
 */
const tree = (x: number, y: number, crown: string, shade: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><path d="M-9 0L-6-150H6L9 0Z" fill="#B98650"/>` +
  `<path d="${circle(0, -170, 70) + circle(-44, -128, 46) + circle(46, -130, 48)}" fill="${crown}"/><path d="M-87-112Q0-84 90-114Q76-82 46-82Q20-84 0-100Q-20-82-44-82Q-78-84-87-112Z" fill="${shade}"/></g>`;

/**
 * A row across the whole width, from 30 to 1555, with `y` as the foot of the stalks.
 */
const flowers = (y: number, colours: readonly string[]) =>
  Array.from({ length: 26 }, (_, i) => {
    const x = 30 + 61 * i;
    // Looks irregular but comes out the same each time: the remainder goes 0, 3, 2, 1, which gives
    // heights of 22, 61, 48 and 35 before it repeats.
    const height = 22 + 13 * ((i * 7) % 4);
    return `<path d="M${x} ${y}v${-height}" stroke="#47A66B" stroke-width="5"/><circle cx="${x}" cy="${y - height}" r="${9 + (i % 3)}" fill="${colours[i % colours.length]}"/>`;
  }).join('');

/**
 * The hub sits 160 above the foot. One sail is drawn four times at right angles, so `turn` repeats
 * itself after 90 degrees.
 */
const windmill = (x: number, y: number, turn: number) =>
  `<g transform="translate(${x} ${y})"><path d="M-34 0L-20-170H20L34 0Z" fill="#FFFDF8"/><path d="M-26-166L0-206L26-166Z" fill="#F2A9A2"/>` +
  `<g transform="translate(0 -160) rotate(${turn})">${[0, 90, 180, 270].map((angle) => `<path d="M-4 0H4V-104H26V-24H4Z" fill="#E3C198" transform="rotate(${angle})"/>`).join('')}</g></g>`;

/**
 * The point given lies inside the envelope, 80 below its top; the basket hangs down to 116 below
 * the point.
 */
const balloon = (x: number, y: number, colour: string, stripe: string, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})"><path d="M0-80C62-80 78-20 52 24Q30 58 14 72H-14Q-30 58-52 24C-78-20-62-80 0-80Z" fill="${colour}"/>` +
  `<path d="M0-80C26-76 30-10 12 72H-12C-30-10-26-76 0-80Z" fill="${stripe}"/><path d="M-14 76L-10 96M14 76L10 96" stroke="#8A5C31" stroke-width="3"/><path d="M-14 94H14L11 116H-11Z" fill="#D9AE79"/></g>`;

const boat = (x: number, y: number, sail: string) =>
  `<g transform="translate(${x} ${y})"><path d="M-54 0H54Q40 28 20 28H-24Q-44 26-54 0Z" fill="#D9AE79"/><path d="M4-8V-118L62-8Z" fill="${sail}"/><path d="M-6-8V-94L-46-8Z" fill="#FFFDF8"/></g>`;

/**
 * The first half of the string sags and the second rises, since `T` mirrors the control point. A
 * curve reaches half of the way to its control point, so 90 gives 45 at 400 and -45 at 1200.
 */
const lanterns = (y: number, colours: readonly string[]) =>
  `<path d="M0 ${y}Q400 ${y + 90} 800 ${y}T1600 ${y}" fill="none" stroke="#977DD1" stroke-width="5" opacity=".6"/>` +
  Array.from({ length: 15 }, (_, i) => {
    const x = 50 + 107 * i;
    // Follows the string with a sine of the same reach: 45 at 400, 0 at 800, -45 at 1200. If the
    // 90 of the string changes, this has to become half of it.
    const drop = 45 * Math.sin((2 * Math.PI * x) / WIDTH);
    return `<path d="${circle(x, y + drop + 28, 22)}" fill="${colours[i % colours.length]}"/>`;
  }).join('');

/** Five places, from a quiet meadow to a feast. */
export const places = {
  css_background_1: place({
    sky: ['#CFE9E2', '#F3F4E2'],
    sun: '#FFF0C9',
    hills: ['#C3E3D6', '#AFD8C8', '#9CCDBB'],
    ground: '#8BC2AE',
    things: cloudAt(1180, 150, 1) + tree(90, 820, '#8CC9A6', '#78B893') + tree(1520, 830, '#8CC9A6', '#78B893', 1.1),
  }),
  css_background_2: place({
    sky: ['#C9E6F1', '#F2F3E4'],
    sun: '#FFF3D2',
    hills: ['#BFDDE3', '#A9D2D6', '#9BCFDD'],
    ground: '#86C3D6',
    things:
      cloudAt(1100, 130, 1.2) +
      cloudAt(420, 190, 0.7) +
      boat(120, 740, '#F6B9A6') +
      boat(1490, 760, '#F9DF9C') +
      '<path d="M40 846h120M420 860h160M900 850h130M1300 862h150" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".6"/>',
  }),
  css_background_3: place({
    sky: ['#FBE3D0', '#FBF3DF'],
    sun: '#FBCFAE',
    hills: ['#F1D9B8', '#E2D6A4', '#CBD49C'],
    ground: '#B5CB90',
    things:
      windmill(110, 770, 18) +
      windmill(1500, 770, 52) +
      flowers(880, ['#F2A9A2', '#FDEE9B', '#FFFDF8']),
  }),
  css_background_4: place({
    sky: ['#DDD3F1', '#FBE9E4'],
    sun: '#FFEBC2',
    hills: ['#D3C8EA', '#C1B5E0', '#B3CFC4'],
    ground: '#9DC6B2',
    things:
      balloon(110, 330, '#F2A9A2', '#FBD3CD', 1.1) +
      balloon(1500, 230, '#86D5EA', '#C9EEF8', 1.2) +
      balloon(1250, 90, '#FFD56B', '#FFF0BF', 0.6) +
      flowers(884, ['#977DD1', '#FFFDF8', '#F6A08D']),
  }),
  css_background_5: place({
    sky: ['#BFD3EC', '#FBD9C8'],
    sun: '#FFD9A0',
    hills: ['#B7BEE0', '#A6B0D6', '#94B4C6'],
    ground: '#7FAFAE',
    things:
      lanterns(40, ['#F6A08D', '#FFD56B', '#B4A0E0', '#86D5EA']) +
      tree(80, 824, '#8FBFB2', '#7CAEA1') +
      tree(1530, 830, '#8FBFB2', '#7CAEA1', 1.1) +
      balloon(1440, 330, '#E8867F', '#FBD3CD', 0.9) +
      balloon(180, 420, '#B4A0E0', '#D9CDF2', 0.8) +
      flowers(886, ['#FFD56B', '#F2A9A2', '#FFFDF8', '#B4A0E0']),
  }),
};
