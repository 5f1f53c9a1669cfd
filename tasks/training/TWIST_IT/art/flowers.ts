/*
 * Draws five kinds of flowers in three shades each, all of them both plain and picked up, and one
 * picture with the five kinds together. A drawing function takes a material and returns a piece of
 * SVG on a 200 × 200 square, which is then scaled and centred in the frame. Shadow, glint and
 * shade dots are added to the frame afterwards, and the frames are exported under their item keys.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  floorShadow,
  glint,
  ground,
  pickedUp,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { type BaseColor, getVariant } from '../items';
import { ALL_ITEMS, FRAME_SIZE, getItemKey } from '../looks';

/** The same path several times around the middle of a flower, which is drawn on 200 × 200. */
const around = (count: number, path: string, fill: string, from = 0) =>
  Array.from(
    { length: count },
    (_, i) =>
      `<path d="${path}" fill="${fill}" transform="rotate(${(from + (i * 360) / count).toFixed(1)} 100 100)"/>`,
  ).join('');

/** A petal from the middle to the top. */
const petal = (width: number, top: number, bottom = 100) =>
  `M100 ${bottom}C${100 + width} ${bottom - 0.2 * (bottom - top)} ${100 + width} ${top + 0.1 * (bottom - top)} 100 ${top}C${100 - width} ${top + 0.1 * (bottom - top)} ${100 - width} ${bottom - 0.2 * (bottom - top)} 100 ${bottom}Z`;

type Flower = (material: Material) => string;

/**
 * Painted from back to front: stem, leaves, the deep petals behind, the middle petal, then two
 * side petals that cover its lower half. The side petals mirror each other about x = 100, the
 * right one on the darker ground.
 */
const tulip: Flower = (material) => {
  const { deep, light } = tonesOf(material);
  return (
    '<path d="M100 132V196" stroke="#2E8150" stroke-width="12" stroke-linecap="round"/>' +
    '<path d="M97 194C60 192 36 164 30 122C66 132 92 158 97 194Z" fill="#47A66B"/>' +
    '<path d="M103 194C140 192 164 164 170 122C134 132 108 158 103 194Z" fill="#2E8150"/>' +
    `<path d="M44 46C50 22 60 12 72 4C86 16 94 28 100 42C106 28 114 16 128 4C140 12 150 22 156 46Z" fill="${deep}"/>` +
    solid(
      'M100 0C126 26 136 56 134 88C131 116 116 134 100 140C84 134 69 116 66 88C64 56 74 26 100 0Z',
      material,
      { depth: 8 },
    ) +
    `<path d="M30 16C64 32 90 64 100 140C52 144 26 112 26 70C26 48 26 32 30 16Z" fill="${ground(material)}"/>` +
    `<path d="M170 16C136 32 110 64 100 140C148 144 174 112 174 70C174 48 174 32 170 16Z" fill="${ground(material, 'dark')}"/>` +
    `<path d="M40 46C39 74 47 102 66 120" fill="none" stroke="${light}" stroke-width="8" stroke-linecap="round" opacity=".8"/>`
  );
};

/**
 * The deep petals are slightly larger and turned by 4 degrees, so they show as a rim behind the
 * lighter ones.
 */
const morningGlory: Flower = (material) => {
  const { deep } = tonesOf(material);
  return (
    around(5, petal(72, 2), deep, 4) +
    around(5, petal(68, 6), ground(material)) +
    around(5, 'M100 92C111 76 111 54 100 24C89 54 89 76 100 92Z', '#FFFDF8') +
    '<circle cx="100" cy="100" r="20" fill="#FFF7CF"/><circle cx="100" cy="100" r="9" fill="#E3BC2C"/>'
  );
};

/**
 * Thirteen petals stand about 27.7 degrees apart. The deep ones start at 14, half a step, and so
 * fill the gaps. Petals begin 20 or 30 from the middle, which the disc of radius 42 hides; the
 * seeds lie on it in circles of radius 30 and 17.
 */
const sunflower: Flower = (material) => {
  const { light, base, deep } = tonesOf(material);
  return (
    around(13, petal(24, 2, 80), deep, 14) +
    around(13, petal(23, 6, 80), ground(material)) +
    around(13, petal(8, 18, 70), light) +
    solid(circle(100, 100, 42), 'wood-deep', { depth: 7 }) +
    around(14, circle(100, 70, 3.6), base) +
    around(8, circle(100, 83, 3.6), base, 12)
  );
};

/** Leaves in rings, lighter towards the middle. */
const rosette: Flower = (material) => {
  // Each ring is a pair: darker leaves, slightly larger and turned 2 or 3 degrees further, then
  // lighter ones that leave them visible as an edge. The rings get shorter, 99, 76, 50 and 26 at
  // their longest, and must stay in this order, or the long leaves would cover the short.
  const { light, base, shade, deep } = tonesOf(material);
  const edge = tonesOf('green').deep;
  return (
    around(9, petal(38, 1), edge, 2) +
    around(9, petal(36, 5), deep) +
    around(9, petal(32, 24), edge, 23) +
    around(9, petal(30, 28), shade, 21) +
    around(7, petal(26, 50), deep, 3) +
    around(7, petal(24, 53), base) +
    around(5, petal(16, 74), shade, 20) +
    around(5, petal(14, 77), light, 18)
  );
};

/** Florets on a ball: steps of the golden angle leave no gaps. */
const allium: Flower = (material) => {
  const { light, base, shade } = tonesOf(material);
  const floret = (_: unknown, i: number) => {
    // The angle is in radians, 2.4 being about 137.5 degrees. The square root gives each floret
    // the same area: the way grows from about 10 for the first to 87 for the last. The 38 must
    // match the number of florets drawn below, since more would run off the ball.
    const [angle, way] = [i * 2.4, 88 * Math.sqrt((i + 0.5) / 38)];
    const [x, y] = [100 + way * Math.cos(angle), 100 + way * Math.sin(angle)];
    // The sum of x and y grows from the upper left to the lower right and is 200 in the middle, so
    // the light seems to come from the upper left. The first floret, at 110 and 100, gets the base
    // tone.
    const tone = x + y < 172 ? light : x + y < 226 ? base : shade;
    const at = `translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${(i * 31) % 360})`;
    // Drawn around 0, 0, so that it turns about its own middle before it is moved to its place.
    const star =
      'M0-13L3.4-4.7L12.4-4L5.5 1.8L7.6 10.5L0 5.8L-7.6 10.5L-5.5 1.8L-12.4-4L-3.4-4.7Z';
    return `<g transform="${at}"><path d="${star}" fill="${tone}" stroke="${tone}" stroke-width="4" stroke-linejoin="round"/><circle r="3" fill="#FDEE9B"/></g>`;
  };
  return (
    `<circle cx="100" cy="100" r="98" fill="${ground(material, 'dark')}"/>` +
    Array.from({ length: 38 }, floret).join('')
  );
};

/** The shades of each: every material is darker than the one before by 18 steps of L* or more. */
const FLOWERS: Record<BaseColor, { draw: Flower; shades: Material[] }> = {
  red: { draw: tulip, shades: ['coral', 'red', 'red-deep'] },
  blue: { draw: morningGlory, shades: ['blue', 'navy', 'navy-deep'] },
  yellow: { draw: sunflower, shades: ['amber', 'orange-deep', 'orange-deepest'] },
  green: { draw: rosette, shades: ['leaf', 'leaf-deep', 'leaf-deepest'] },
  violet: { draw: allium, shades: ['violet', 'violet-deep', 'violet-deepest'] },
};

/** Says the shade without colour: one, two or three dots in the lower corner. */
const dots = (count: number) =>
  Array.from(
    { length: count },
    (_, i) =>
      `<circle cx="${218 - 23 * i}" cy="218" r="9.5" fill="#173E41" stroke="#FFFDF8" stroke-width="4"/>`,
  ).join('');

const SIZE = 190;
/**
 * Puts the middle of the flower at x, y. With size 92 at 78, 82 it moves by 32, 36 and scales by
 * .46, which brings 100, 100 to 78, 82.
 */
const placed = (flower: string, size: number, x: number, y: number) =>
  `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 200})">${flower}</g>`;
const MIDDLE = FRAME_SIZE / 2;

const bases = Object.keys(FLOWERS) as BaseColor[];
/**
 * Places go by the order of the keys in FLOWERS, so the third, yellow, is in the centre. Every
 * base needs a place here to be shown.
 */
const together = [
  [78, 82],
  [178, 82],
  [128, 128],
  [78, 176],
  [178, 176],
].map(([x, y], i) => {
  const { draw, shades } = FLOWERS[bases[i]];
  return placed(draw(shades[0]), 92, x, y);
});

export const flowers: Frames = {
  ...Object.fromEntries(
    bases.flatMap((base) =>
      FLOWERS[base].shades.flatMap((material, i) => {
        // Shared by both states. Only the flower goes through pickedUp; shadow, glint and dots are
        // the same in the two pictures.
        const flower = placed(FLOWERS[base].draw(material), SIZE, MIDDLE, MIDDLE);
        const shadow = floorShadow(MIDDLE + 6, MIDDLE + 88, 84, 16);
        // Variants count from 1 and the shades from 0. The number of dots follows the same count,
        // so the first shade has one dot.
        const color = getVariant(base, i + 1);
        const picture = (content: string) =>
          svg(FRAME_SIZE, FRAME_SIZE, shadow + content + glint(82, 70, 12, 6, 0.5) + dots(i + 1));
        // Pairs of key and picture. Both flatMap calls remove one level of nesting, which leaves
        // the flat list of 30 pairs that Object.fromEntries needs.
        return [
          [getItemKey(color, false), picture(flower)],
          [getItemKey(color, true), picture(pickedUp(flower))],
        ];
      }),
    ),
  ),
  [ALL_ITEMS]: svg(FRAME_SIZE, FRAME_SIZE, together.join('')),
};
