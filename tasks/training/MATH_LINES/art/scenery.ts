/*
 * Draws what stands along the track: the shed, the hole and three footbridges. Small helpers
 * return pieces of markup with coordinates of the whole picture, and these are joined from the
 * bottom layer to the top one. The finished pictures are built when the module loads and exported
 * under their frame names.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, cutTo, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * Shared by the shed's shadow and its roof, so the two keep the same outline.
 */
const ROOF = roundedBox(170, 40, 150, 400, 14);

/** A shed from above. The tokens come out at its left. */
const shed = svg(
  340,
  480,
  `<path d="${ROOF}" fill="#003536" opacity=".3" transform="translate(10 12)"/>` +
    // The doorway's canopy.
    '<path d="M186 152H158Q146 152 146 164V264Q146 276 158 276H186Z" fill="#2C1E14"/>' +
    solid('M190 146H160Q148 146 146 158L190 164ZM190 282H160Q148 282 146 270L190 264Z', 'wood', {
      ground: 'dark',
      depth: 4,
    }) +
    solid(ROOF, 'coral', {
      ground: 'even',
      depth: 10,
      pattern:
        Array.from(
          { length: 16 },
          (_, i) =>
            `<path d="M158 ${46 + 26 * i}q12.5 12 25 0t25 0t25 0t25 0t25 0t25 0t25 0" fill="none" stroke="#CF5F4C" stroke-width="5"/>`,
        ).join('') + '<path d="M245 30H330V450H245Z" fill="#8C3A2C" opacity=".34"/>',
    }) +
    solid(roundedBox(237, 32, 16, 416, 8), 'coral', { depth: 4 }) +
    // A chimney.
    '<path d="M204 92h44v44h-44Z" fill="#003536" opacity=".3"/>' +
    solid(roundedBox(196, 82, 42, 42, 8), 'cream', { depth: 5 }) +
    '<circle cx="217" cy="103" r="12" fill="#4A3322"/>',
);

/**
 * Degrees run clockwise from the right, as y grows downwards: 130 gives (34, 111), at the lower
 * left. The hole's stones are 27 degrees apart from 130 round to 40, which leaves a gap of 90
 * degrees at the bottom. With a radius of 12 on a ring of 56 they just fit into the picture.
 */
const stone = (degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  const x = 70 + 56 * Math.cos(angle);
  const y = 68 + 56 * Math.sin(angle);
  return solid(circle(Math.round(x), Math.round(y), 12), 'cream', { ground: 'dark', depth: 3 });
};

/** Ringed with stones, but for the side from which the track comes. */
const hole = svg(
  140,
  140,
  '<circle cx="70" cy="68" r="56" fill="#8A5C31"/>' +
    cutTo(
      circle(70, 68, 52),
      '<circle cx="70" cy="68" r="52" fill="#4A3322"/><circle cx="74" cy="78" r="46" fill="#1F140C" filter="url(#soft8)"/>',
    ) +
    [130, 157, 184, 211, 238, 265, 292, 319, 346, 13, 40].map(stone).join(''),
);

/** A footbridge over the track. The picture is twice as large on each side. */
function walkway(width: number, height: number, decoration = ''): string {
  // The deck starts at a quarter of the picture's width and height, which leaves room around it
  // for the shadow and the rails. A deck of 300 by 200 covers 150 to 450 across and 100 to 300
  // down, and a decoration must use these coordinates.
  const [x, y] = [width / 2, height / 2];
  const deck = roundedBox(x, y, width, height, 10);
  // Seams between planks, not the planks: a width of 300 gives 10 - 1 = 9 seams. A width of 400
  // gives 12, and the last plank is 40 wide instead of 30.
  const planks = Array.from(
    { length: Math.round(width / 30) - 1 },
    (_, i) => `M${x + 30 * (i + 1)} ${y}v${height}`,
  );
  const rail = (top: number) =>
    solid(roundedBox(x - 6, top, width + 12, 20, 10), 'wood', { ground: 'dark', depth: 5 });
  // Both rails stick out 4 pixels over the deck's long sides and 6 at its ends. The decoration
  // comes last, so it lies on top of them.
  return svg(
    2 * width,
    2 * height,
    `<path d="${deck}" fill="#003536" opacity=".32" filter="url(#soft8)" transform="translate(10 14)"/>` +
      solid(deck, 'wood', {
        depth: 8,
        shade: 0.35,
        pattern: `<path d="${planks.join('')}" stroke="#8A5C31" stroke-width="4" opacity=".55"/>`,
      }) +
      rail(y - 4) +
      rail(y + height - 16) +
      decoration,
  );
}

/**
 * Five petals, 72 degrees apart, overlap their neighbours; the yellow middle is drawn last to
 * cover where they meet. A bloom reaches 9 + 7 = 16 from its centre.
 */
const bloom = (x: number, y: number, colour: string) =>
  Array.from({ length: 5 }, (_, i) => {
    const angle = (i * 2 * Math.PI) / 5;
    return `<circle cx="${(x + 9 * Math.cos(angle)).toFixed(1)}" cy="${(y + 9 * Math.sin(angle)).toFixed(1)}" r="7" fill="${colour}"/>`;
  }).join('') + `<circle cx="${x}" cy="${y}" r="5" fill="#FFBB01"/>`;

/**
 * The blooms hang over the green, which has a radius of 22, but stay within the pot's 30: the
 * farther one reaches about 11.4 + 16 = 27.4.
 */
const planter = (x: number, y: number) =>
  solid(circle(x, y, 30), 'teal', { depth: 5 }) +
  `<circle cx="${x}" cy="${y}" r="22" fill="#2E8150"/>` +
  bloom(x - 8, y - 6, '#FFFDF8') +
  bloom(x + 9, y + 7, '#FFCABA');

export const scenery: Frames = {
  'salida.png': shed,
  'agujero.png': hole,
  'pasarela-madera_tipo_1.png': walkway(300, 200),
  'pasarela-madera_tipo_2.png': walkway(300, 200, planter(200, 150)),
  'pasarela-madera_tipo_3.png': walkway(400, 300, planter(250, 205) + planter(550, 395)),
};
