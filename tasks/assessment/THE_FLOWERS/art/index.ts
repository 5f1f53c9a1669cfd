/*
 * Draws the pictures as SVG text and exports them as a background and an atlas. For each sign a
 * petal count and a material are looked up, one petal path is computed and turned round the
 * middle, and the look decides the colours and the cross. The frames get their names from frameOf,
 * which the board also uses, so both sides agree on them.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import { cross } from '#task-framework/classic/marks';
import type { Art, Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  roundedBox,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { LOOKS, type Look, SIGNS, type Sign, frameOf } from '../signs';

const PAPER = '#f7efe0';
const CREAM = '#fffdf8';
/** All flowers rest in the same colour: only a lit one stands out. */
const REST = '#9ccfc4';

const FLOWERS: Record<Sign, { petals: number; material: Material }> = {
  stop: { petals: 5, material: 'coral' },
  forbidden: { petals: 4, material: 'violet' },
  change: { petals: 8, material: 'blue' },
  works: { petals: 6, material: 'leaf' },
  30: { petals: 12, material: 'pink' },
};

const SIZE = 120;
/**
 * The outline adds 2 outside the petals, which makes 59 and stays within the 60 from the middle to
 * the edge.
 */
const RADIUS = 57;

/** One petal, pointing up: a wedge as wide as its part of the circle, with a round end. */
function petalOf(petals: number): string {
  const [sin, cos] = [Math.sin(Math.PI / petals), Math.cos(Math.PI / petals)];
  // Makes x + y equal to 0.84 of the radius, 47.88, for any number of petals: with 4 of them, x
  // and y are both 23.94.
  const edge = (0.84 * RADIUS) / (sin + cos);
  const [x, y] = [edge * sin, edge * cos];
  const bend = 0.6 * (RADIUS - y);
  // Continues the straight edge beyond its end, so that the round tip joins it without a corner.
  const side = (sign: number) => `${sign * (x + bend * sin)} ${-y - bend * cos}`;
  const top = 0.62 * x + 0.3 * bend * sin;
  return `M0 0L${x} ${-y}C${side(1)} ${top} ${-RADIUS} 0 ${-RADIUS}S${side(-1)} ${-x} ${-y}Z`;
}

function drawFlower(sign: Sign, look: Look): string {
  const { petals, material } = FLOWERS[sign];
  // A wrong flower keeps the colours of rest; the cross alone tells the two apart.
  const [colour, middle] =
    look === 'normal' ? [tonesOf(material).deep, tonesOf('amber').base] : [REST, PAPER];
  const petal = petalOf(petals);
  const head = Array.from(
    { length: petals },
    (_, i) => `<path d="${petal}" transform="rotate(${(360 * i) / petals})"/>`,
  );
  const mark = look === 'wrong' ? `<g transform="translate(-37 -37)">${cross(74)}</g>` : '';
  return svg(
    SIZE,
    SIZE,
    `<g transform="translate(60 60)" stroke="${PAPER}" stroke-width="4" stroke-linejoin="round">` +
      `<g fill="${colour}">${head.join('')}</g>` +
      `<path d="${circle(0, 0, 15)}" fill="${middle}"/></g>` +
      `<g transform="translate(60 60)">${mark}</g>`,
  );
}

const flowers: Frames = Object.fromEntries(
  SIGNS.flatMap((sign) => LOOKS.map((look) => [frameOf(sign, look), drawFlower(sign, look)])),
);

const { width, height } = TEST_SIZE;
const panel = roundedBox(6, 5, 228, 66, 20);

export default {
  background: svg(width, height, `<rect width="100%" height="100%" fill="${PAPER}"/>`),
  atlas: {
    ...flowers,
    'box.png': svg(
      240,
      80,
      `<path d="${panel}" fill="#003536" opacity=".16" filter="url(#soft4)" transform="translate(1 4)"/>` +
        `<path d="${panel}" fill="${CREAM}"/>`,
    ),
  },
} satisfies Art;
