/*
 * Draws the pipe pieces in every colour and shape, and the arrows that show which way the juice
 * runs. A shape gives a line that can be shifted sideways; pipe strokes this line again and again
 * with different widths and tones to build up glass and juice. Arrows work from a way instead, a
 * function from a share of the path to a point. Both use the middles of the cell's sides as ends,
 * so arrows and pipes follow the same line.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { type Material, circle, roundedBox, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import type { PipeColor } from '../pipes';

const SIZE = 162;
const MIDDLE = SIZE / 2;
/** The juice is a quarter of a cell thick, the glass around it half a cell. */
const JUICE = SIZE / 4;
const GLASS = 82;

type Place = readonly [x: number, y: number];

/**
 * pipe calls line once for each layer, so it must give a parallel line for every shift, with both
 * ends still on the cell's edges.
 */
interface Shape {
  /** The pipe's line, so far to the upper side of its middle. */
  line(shift: number): string;
  /** Where the fruit sticks. */
  sticker: Place;
  /** The sides that it joins. */
  collars: readonly (keyof typeof COLLARS)[];
}

/**
 * Each collar straddles an edge of the cell, so only its inner 9 units lie in the frame. It is 96
 * long around the middle, 81, and so covers the glass with its outline, 88 wide, at the pipe's
 * end.
 */
const COLLARS = {
  left: roundedBox(-8, 33, 17, 96, 6),
  right: roundedBox(153, 33, 17, 96, 6),
  top: roundedBox(33, -8, 96, 17, 6),
  bottom: roundedBox(33, 153, 96, 17, 6),
};

/** A quarter of a circle around a corner of the cell. */
const curve =
  ([x, y]: Place) =>
  (shift: number) => {
    // Light falls on the upper side: near the corner in upper curves, far from it in lower ones.
    const radius = MIDDLE + (y === 0 ? -shift : shift);
    // The signs point from the corner into the cell: a corner at 0 goes forward, one at SIZE goes
    // back.
    const [toX, toY] = [x === 0 ? radius : -radius, y === 0 ? radius : -radius];
    // The sweep flag keeps the arc's centre in the corner. For the corner 0 0 without shift this
    // gives M0 81A81 81 0 0 0 81 0; the other flag would bend the arc the wrong way.
    return `M${x} ${y + toY}A${radius} ${radius} 0 0 ${toX * toY > 0 ? 0 : 1} ${x + toX} ${y}`;
  };

/**
 * The keys become part of the frame names. The stickers sit at the outer or lower edge of the
 * glass, clear of the juice: in horizontal the disc starts at y 103 and the juice ends at 101.25.
 */
const SHAPES: Readonly<Record<string, Shape>> = {
  horizontal: {
    line: (shift) => `M0 ${MIDDLE - shift}H${SIZE}`,
    sticker: [28, 122],
    collars: ['left', 'right'],
  },
  vertical: {
    // In an upright pipe a positive shift goes to the left, so the light lies there.
    line: (shift) => `M${MIDDLE - shift} 0V${SIZE}`,
    sticker: [122, 28],
    collars: ['top', 'bottom'],
  },
  left_top: { line: curve([0, 0]), sticker: [90, 90], collars: ['left', 'top'] },
  top_right: { line: curve([SIZE, 0]), sticker: [72, 90], collars: ['top', 'right'] },
  left_bottom: { line: curve([0, SIZE]), sticker: [90, 72], collars: ['left', 'bottom'] },
  bottom_right: { line: curve([SIZE, SIZE]), sticker: [72, 72], collars: ['bottom', 'right'] },
};

/** Dark blue, middle red and light yellow: they differ in grey, too. */
export const MATERIAL_OF: Readonly<Record<PipeColor, Material>> = {
  blue: 'navy',
  red: 'red',
  yellow: 'sun',
  green: 'green',
};

const leaf = '<path d="M2-9Q6-18 15-16Q12-7 2-9Z" fill="#2E8150"/>';
/**
 * Drawn around 0 0, because pipe moves them to the sticker's place and enlarges them by 1.1. The
 * disc reaches about 17 in these units; what goes further, like the leaf's tip, hangs over its
 * edge.
 */
const FRUITS: Readonly<Record<PipeColor, string>> = {
  blue: `<path d="${circle(0, 1, 11)}" fill="#2D55A6"/><path d="M0-7l2 4 4 0-3 3 1 4-4-2-4 2 1-4-3-3 4 0Z" fill="#1C3A78"/><path d="${circle(-5, 5, 2.4)}" fill="#9DBBEE"/>`,
  red: `<path d="M-6 3Q-4-8 5-13Q7-4 7 2" fill="none" stroke="#2E8150" stroke-width="2.6"/><path d="${circle(-6, 6, 6.6)}${circle(7, 5, 6.6)}" fill="#C23A2E"/><path d="${circle(-8, 4, 1.9)}${circle(5, 3, 1.9)}" fill="#fff"/>`,
  yellow: `<path d="M-14 2Q-11 0-9-3Q0-12 9-3Q11 0 14 2Q11 4 9 7Q0 15-9 7Q-11 4-14 2Z" fill="#F2C81E"/>${leaf}<path d="M-6 0Q-3-4 2-5" stroke="#FFF7CF" stroke-width="2.6" fill="none" stroke-linecap="round"/>`,
  green: `<path d="${circle(0, 0, 12.5)}" fill="#8A5C31"/><path d="${circle(0, 0, 10.5)}" fill="#6CC08A"/><path d="${circle(0, 0, 4)}" fill="#FFFDF8"/><path d="M0-8V-5.500M0 8V5.500M8 0H5.500M-8 0H-5.500M-5.600-5.600L-4-4M5.600 5.600L4 4M5.600-5.600L4-4M-5.600 5.600L-4 4" stroke="#173E41" stroke-width="2.200" stroke-linecap="round"/>`,
};

function pipe(color: PipeColor, { line, sticker: [x, y], collars }: Shape): string {
  const { light, base, shade, deep } = tonesOf(MATERIAL_OF[color]);
  const stroke = (shift: number, width: number, tone: string, more = '') =>
    `<path d="${line(shift)}" fill="none" stroke="${tone}" stroke-width="${width}" ${more}/>`;
  // With pathLength 100 the dash is measured in percent of any line: it runs from 27 to 73, so the
  // light is centred on straight and curved pipes alike. The gap of 100 keeps a second dash away.
  const short = 'stroke-linecap="round" pathLength="100" stroke-dasharray="46 100" stroke-dashoffset="-27"';
  const rings = collars.map((side) => COLLARS[side]).join('');
  // Later layers cover earlier ones, so wide strokes come first. A stroke 6 wider than the next
  // leaves an edge of 3 on each side. Collars and sticker come last, over the open ends and the
  // glass.
  return svg(
    SIZE,
    SIZE,
    stroke(-7, GLASS, '#003536', 'opacity=".16"') +
      stroke(0, GLASS + 6, deep, 'opacity=".75"') +
      stroke(0, GLASS, light) +
      stroke(0, GLASS - 14, '#fff', 'opacity=".45"') +
      stroke(0, JUICE + 6, deep, 'opacity=".3"') +
      stroke(0, JUICE, base) +
      stroke(-12, JUICE / 3, shade, 'opacity=".6"') +
      stroke(30, 7, '#fff', `opacity=".95" ${short}`) +
      `<path d="${rings}" fill="#B98650"/><path d="${rings}" fill="none" stroke="#8A5C31" stroke-width="2.5"/>` +
      `<g transform="translate(${x} ${y})"><path d="${circle(1, 2, 20)}" fill="#003536" opacity=".25"/><path d="${circle(0, 0, 19)}" fill="#FFFDF8"/><g transform="scale(1.1)">${FRUITS[color]}</g></g>`,
  );
}

/** A point and the way there, as a part of the juice's way through the cell. */
type Way = (part: number) => Place;

const along =
  ([fromX, fromY]: Place, [toX, toY]: Place): Way =>
  (part) => [fromX + (toX - fromX) * part, fromY + (toY - fromY) * part];

const around =
  ([fromX, fromY]: Place, [toX, toY]: Place): Way =>
  (part) => {
    // Valid only for two sides that meet: LEFT and TOP give the corner 0 0.
    const corner = [fromX + toX - MIDDLE, fromY + toY - MIDDLE];
    const [cos, sin] = [Math.cos((part * Math.PI) / 2), Math.sin((part * Math.PI) / 2)];
    // Part 0 gives the start and part 1 the end; between them the distance to the corner stays 81,
    // as on the pipe's middle line.
    return [
      corner[0] + (fromX - corner[0]) * cos + (toX - corner[0]) * sin,
      corner[1] + (fromY - corner[1]) * cos + (toY - corner[1]) * sin,
    ];
  };

/** An arrow whose stem follows the way from one part of it to another. */
function arrow(way: Way, from: number, to: number, size = 26): string {
  const points = Array.from({ length: 9 }, (_, i) => way(from + ((to - from) * i) / 8));
  const [x, y] = points[8];
  // A small step beyond the end gives the direction of the head. Dividing by its length makes the
  // head's size independent of how fast the way moves.
  const [nextX, nextY] = way(to + 0.01);
  const length = Math.hypot(nextX - x, nextY - y);
  const [dx, dy] = [((nextX - x) / length) * size, ((nextY - y) / length) * size];
  // The base reaches size to each side, across the direction, and the tip lies 1.15 times size
  // ahead.
  const head = `M${x - dy} ${y + dx}L${x + 1.15 * dx} ${y + 1.15 * dy}L${x + dy} ${y - dx}Z`;
  const drawn = (tone: string, wider: number) =>
    `<path d="M${points.map((point) => point.join(' ')).join('L')}" fill="none" stroke="${tone}" stroke-width="${0.75 * size + wider}" stroke-linecap="round" stroke-linejoin="round"/>` +
    `<path d="${head}" fill="${tone}" stroke="${tone}" stroke-width="${6 + wider}" stroke-linejoin="round"/>`;
  // The dark copy is 9 wider and must come first, leaving a rim of 4.5 around the light one.
  return drawn('#173E41', 9) + drawn('#FFFDF8', 0);
}

const TOP: Place = [MIDDLE, 0];
const LEFT: Place = [0, MIDDLE];
const BOTTOM: Place = [MIDDLE, SIZE];
const RIGHT: Place = [SIZE, MIDDLE];

const framed = (content: string) => svg(SIZE, SIZE, content);
/**
 * Swapping the two places turns the arrow around on the same arc.
 */
const curved = (from: Place, to: Place) => framed(arrow(around(from, to), 0.3, 0.6, 24));
const across = along(LEFT, RIGHT);

/** The board shows it at 60 % of a cell's width and 27 % of its height. */
const chevrons = `<g transform="scale(${1 / 0.6} ${1 / 0.27})"><path d="M26 7L11 22L26 37M54 7L39 22L54 37M82 7L67 22L82 37" fill="none" stroke="#173E41" stroke-width="15" stroke-linecap="round" stroke-linejoin="round"/><path d="M26 7L11 22L26 37M54 7L39 22L54 37M82 7L67 22L82 37" fill="none" stroke="#FFFDF8" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/></g>`;

/**
 * Object.keys returns plain strings, hence the cast; every colour is combined with every shape, as
 * in pipe_blue_left_top.
 */
export const pipes: Frames = {
  ...Object.fromEntries(
    (Object.keys(MATERIAL_OF) as PipeColor[]).flatMap((color) =>
      Object.entries(SHAPES).map(([name, shape]) => [`pipe_${color}_${name}`, pipe(color, shape)]),
    ),
  ),
  direction_3: framed(chevrons),
  fulldir_up: framed(arrow(along(BOTTOM, TOP), 0.34, 0.54)),
  /** Beside the upright pipe of a cross. */
  fulldir_split_right: framed(arrow(across, 0.07, 0.08, 18) + arrow(across, 0.8, 0.81, 18)),
  fulldir_tl_cw: curved(TOP, LEFT),
  fulldir_tl_acw: curved(LEFT, TOP),
  fulldir_lb_cw: curved(LEFT, BOTTOM),
  fulldir_lb_acw: curved(BOTTOM, LEFT),
  fulldir_rb_cw: curved(BOTTOM, RIGHT),
  fulldir_rb_acw: curved(RIGHT, BOTTOM),
  fulldir_tr_cw: curved(TOP, RIGHT),
  fulldir_tr_acw: curved(RIGHT, TOP),
};
