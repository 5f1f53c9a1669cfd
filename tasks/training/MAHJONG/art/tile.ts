import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  ground,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import { FRAME, SHADOW_REACH, TOKEN_HEIGHT, TOKEN_WIDTH } from '../token';

const FACE = { width: 2 * TOKEN_WIDTH, height: 2 * TOKEN_HEIGHT };
const CORNER = 18;

const face = roundedBox(0, 0, FACE.width, FACE.height, CORNER);

/** The way that a corner of the face takes to the lower right, from `from` to `to` of its length. */
function edge(from: number, to: number, fill: string): string {
  const at = (x: number, y: number, part: number) => `${x + 13 * part} ${y + 16 * part}`;
  // Where lines along that way touch the round corners.
  const sides = `M${at(156, 6.7, from)}L${at(156, 6.7, to)}L${at(4, 181.3, to)}L${at(4, 181.3, from)}Z`;
  const lower = roundedBox(13 * to, 16 * to, FACE.width, FACE.height, CORNER);
  return `<path d="${sides}${lower}" fill="${fill}"/>`;
}

const body = (material: Material, shade: number) =>
  edge(0, 1, ground('green', 'dark')) +
  edge(0, 0.55, '#1F8C5E') +
  edge(0, 0.45, '#CBB591') +
  solid(face, material, { depth: 6, shade });

/** Chosen, a tile shines from within, and has a rim that can be seen without colour, too. */
const chosen = `<ellipse cx="84" cy="104" rx="52" ry="58" fill="#FFF7E0" opacity=".8" filter="url(#soft16)"/><path d="${roundedBox(3, 3, FACE.width - 6, FACE.height - 6, CORNER - 3)}" fill="none" stroke="#B86E00" stroke-width="6"/>`;

/** A tile as it lies there, and as it is when it is chosen. */
const tile = (name: string, picture: string): Frames => ({
  [name]: svg(FRAME.width, FRAME.height, body('cream', 0.4) + picture),
  [`${name}_hover`]: svg(FRAME.width, FRAME.height, body('amber', 0.3) + chosen + picture),
});

/** The tiles of a kind, which are numbered. */
export const tiles = (kind: string, pictures: readonly string[]): Frames =>
  Object.assign({}, ...pictures.map((picture, i) => tile(`${kind}${i + 1}`, picture))) as Frames;

/** Puts a drawing of 200 × 200 around a point of the face, in another size. */
export const placed = (drawing: string, size: number, x = FACE.width / 2, y = FACE.height / 2) =>
  `<g transform="translate(${x} ${y}) scale(${size / 200}) translate(-100 -100)">${drawing}</g>`;

/** So many copies of a path around a point. */
export const around = (count: number, path: string, fill: string, from = 0, x = 100, y = 100) =>
  Array.from(
    { length: count },
    (_, i) =>
      `<path transform="rotate(${(from + (360 * i) / count).toFixed(1)} ${x} ${y})" d="${path}" fill="${fill}"/>`,
  ).join('');

/** Lies all around a tile, and falls to its lower right. */
export const shadow = svg(
  FRAME.width + 2.5 * SHADOW_REACH,
  FRAME.height + 2.5 * SHADOW_REACH,
  `<g transform="translate(${SHADOW_REACH} ${SHADOW_REACH})" fill="#003536" filter="url(#soft8)">` +
    `<path d="${roundedBox(-7, -7, 184, 214, 24)}" opacity=".42"/>` +
    `<path d="${roundedBox(16, 22, FACE.width, FACE.height, CORNER)}" opacity=".3"/></g>`,
);
