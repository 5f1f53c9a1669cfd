/*
 * Draws the tile pictures from one rounded slab that they share. The plain, selected, power,
 * diamond and hyper tiles start from a plate of some material, while iron and ice paint the slab
 * themselves and add rims along its outline. Pieces are joined in paint order and wrapped once
 * into a picture of the frame's size. The broken diamond and ice come from the same functions as
 * the whole ones, with cracks added.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  cutTo,
  glint,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { FRAME_SIZE } from '../looks';

const picture = (content: string) => svg(FRAME_SIZE, FRAME_SIZE, content);
/** Tiles overlap by a few pixels: the gap between them is drawn. */
const slab = roundedBox(9, 9, 238, 238, 40);

const plate = (material: Material, pattern = '', shade = 0.45) =>
  solid(slab, material, { ground: 'even', pattern, depth: 8, shade });

/**
 * Twelve wedges, 30 degrees apart, that start at the middle. Each is 188 long, more than the 168
 * or so from there to the corner of the slab's square, so no ray ends in sight.
 */
const rays = Array.from(
  { length: 12 },
  (_, i) =>
    `<path d="M128 128L112 -60H144Z" fill="#FFFDF8" opacity=".5" transform="rotate(${i * 30 + 15} 128 128)"/>`,
).join('');

/** A screw in each corner. */
const screws = [
  [40, 40],
  [216, 40],
  [40, 216],
  [216, 216],
]
  .map(
    ([x, y]) =>
      `<circle cx="${x + 1.5}" cy="${y + 2}" r="13" fill="#2F4A4C"/><circle cx="${x}" cy="${y}" r="12" fill="#C8D6D4"/>` +
      `<path d="M${x - 7} ${y + 5}L${x + 7} ${y - 5}" stroke="#4B6163" stroke-width="4" stroke-linecap="round"/>`,
  )
  .join('');
/**
 * Both rims are strokes centred on the slab's outline, so part of them falls outside it, hence
 * cutTo. The dark one is moved up and left and shows along the lower right; the pale one is moved
 * the other way and shows along the upper left.
 */
const iron =
  `<linearGradient id="iron" x1=".1" y1="0" x2=".8" y2="1"><stop offset="0" stop-color="#9DB2B2"/><stop offset=".5" stop-color="#7B9292"/><stop offset="1" stop-color="#5B7475"/></linearGradient>` +
  `<path d="${slab}" fill="url(#iron)"/>` +
  cutTo(
    slab,
    `<path d="${slab}" fill="none" stroke="#3C5557" stroke-width="16" opacity=".55" transform="translate(-5 -6)"/>` +
      `<path d="${slab}" fill="none" stroke="#DCE7E5" stroke-width="9" opacity=".8" transform="translate(3 3)"/>`,
  ) +
  `<circle cx="128" cy="128" r="101" fill="#DCE7E5" opacity=".55"/>${screws}`;

/** A cut stone from above: a table with facets around it. */
function gem(isBroken: boolean): string {
  const { light, base, shade, deep } = tonesOf('blue');
  // A point at some way from the middle, as text for a path. As y grows downwards, degrees run
  // clockwise from the right: 0 with way 104 gives 232.0 128.0, and 90 lies straight below the
  // middle.
  const at = (degrees: number, way: number) => {
    const angle = (degrees * Math.PI) / 180;
    return `${(128 + way * Math.cos(angle)).toFixed(1)} ${(128 + way * Math.sin(angle)).toFixed(1)}`;
  };
  // Clockwise from the lower right facet: the deep tones fall at the bottom and lower left, white
  // at the upper right. The count must stay eight to close the ring of 45 degree facets.
  const tones = [shade, deep, deep, shade, base, light, '#FFFFFF', base];
  const facets = tones.map((tone, i) => {
    // Starting at 22.5 puts a flat side, not a corner, at the top. The last facet ends at 382.5,
    // which is the same direction as 22.5, where the first begins.
    const [from, to] = [22.5 + 45 * i, 67.5 + 45 * i];
    // The stroke in the facet's own tone covers the thin seams between neighbours.
    return `<path d="M${at(from, 104)}L${at(to, 104)}L${at(to, 62)}L${at(from, 62)}Z" fill="${tone}" stroke="${tone}" stroke-width="3" stroke-linejoin="round"/>`;
  });
  // The same angles and way as the inner ends of the facets, so the table fills the hole they
  // leave.
  const corners = Array.from({ length: 8 }, (_, i) => at(22.5 + 45 * i, 62)).join('L');
  const cracks =
    '<path d="M60 54L104 96L92 128L140 142L134 178L168 212M104 96L146 84L186 44M140 142L196 132L222 150M92 128L48 150" fill="none" stroke="#0F4F66" stroke-width="9" stroke-linejoin="round" stroke-linecap="round"/>' +
    '<path d="M62 50L107 93M146 80L184 41M142 138L196 128" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round"/>';
  // The cracks come last and run across table and facets. A broken stone has a darker table and
  // loses its two glints, but keeps the white reflection.
  return (
    plate('navy-deep', '', 0.6) +
    `<circle cx="128" cy="128" r="110" fill="#C9EEF8" opacity=".3"/>${facets.join('')}` +
    `<path d="M${corners}Z" fill="${isBroken ? base : '#E6F8FD'}"/>` +
    `<path d="M92 108L120 84L132 96L100 128Z" fill="#fff" opacity=".9"/>` +
    (isBroken ? cracks : glint(84, 66, 14, 6) + glint(176, 182, 8, 4, 0.6))
  );
}

/** All five colours in one flower with a star. */
const hyper =
  plate('ink', '', 0.5) +
  '<circle cx="128" cy="128" r="112" fill="url(#glow)"/>' +
  ['coral', 'amber', 'leaf', 'blue', 'violet']
    .map(
      (material, i) =>
        `<g transform="rotate(${i * 72} 128 128)">${solid(circle(128, 72, 42), material as Material, { depth: 7 })}</g>`,
    )
    .join('') +
  solid(
    'M120.8 77Q128 64 135.2 77L147 98.5L171 103.500Q186 106.5 175.500 117.700L159 136L161.600 160.500Q163.300 175.500 149.600 169.300L128 159L106.400 169.300Q92.700 175.500 94.400 160.500L97 136L80.500 117.700Q70 106.500 85 103.500L109 98.500Z',
    'cream',
    { depth: 6 },
  );

/**
 * Opacity applies to the blue sheet alone, so the rims stay strong even where the ice is thin.
 * Cracks go in before the rims, which cover their ends at the edge.
 */
const frost = (opacity: number, cracks = '') =>
  `<path d="${slab}" fill="#BFE9F5" opacity="${opacity}"/>` +
  cutTo(
    slab,
    '<path d="M-20 120L120 -20H176L-20 176ZM60 276L276 60V92L92 276Z" fill="#fff" opacity=".3"/>' +
      cracks +
      `<path d="${slab}" fill="none" stroke="#4FBEDC" stroke-width="28"/>` +
      `<path d="${slab}" fill="none" stroke="#fff" stroke-width="13" transform="translate(3 3)" opacity=".95"/>`,
  );
/**
 * Used for two strokes, a wide dark one and a thinner white one moved 3 left and 4 up, which gives
 * the cracks a lit edge. The outer ends lie at 8 and 248, just beyond the slab's edges at 9 and
 * 247.
 */
const CRACKS =
  'M8 84L70 104L96 70L150 92L172 40L204 8M96 70L84 8M150 92L176 140L248 128M176 140L150 196L176 248M150 196L84 176L40 248M84 176L70 104';

/** Grounds for a flower. Diamond and hyper stand alone, ice lies on top. */
export const tiles: Frames = {
  tile: picture(plate('cream')),
  tile_selected: picture(
    plate('amber', '<circle cx="128" cy="128" r="104" fill="#FFF0BF" opacity=".9"/>'),
  ),
  iron: picture(iron),
  power: picture(plate('orange', rays, 0.5)),
  diamond: picture(gem(false)),
  diamond_broken: picture(gem(true)),
  hyper: picture(hyper),
  ice: picture(frost(0.26)),
  ice_broken: picture(
    frost(
      0.1,
      `<path d="${CRACKS}" fill="none" stroke="#17617B" stroke-width="7" stroke-linejoin="round" opacity=".75"/>` +
        `<path d="${CRACKS}" fill="none" stroke="#fff" stroke-width="4" stroke-linejoin="round" transform="translate(-3 -4)"/>`,
    ),
  ),
};
