/*
 * Draws the lawn behind the page and, for each layout, a patch of earth to lie on it. Both scatter
 * plants with the same function, which uses no random numbers, so a picture comes out the same
 * each time. The lawn is drawn when the module loads, the patches only when their functions are
 * called.
 */
import { svg } from '#task-framework/task-folder/drawing-kit';
import { LAYOUT_IDS } from '../track';

/** Plants so pale that no token can be taken for them. They lie evenly and yet in no order. */
function growth(width: number, height: number, count: number, start: number): string {
  // The fractions of growing multiples spread the plants: in a lawn of 1920 by 1080, i = 1 lands
  // at (1187, 815) and i = 2 at (453, 551). Another start takes another stretch of the same
  // sequence, hence other places and sizes.
  return Array.from({ length: count }, (_, k) => {
    const i = k + start;
    const x = ((i * 0.618034) % 1) * width;
    const y = ((i * 0.7548777) % 1) * height;
    // From 0.7 up to, but not including, 1.3.
    const size = 0.7 + ((i * 0.37) % 0.6);
    const plant =
      i % 5 === 0
        ? '<g fill="#FFFDF8" opacity=".75"><circle cx="-7" r="5"/><circle cx="7" r="5"/><circle cy="-7" r="5"/><circle cy="7" r="5"/></g><circle r="4" fill="#FFDC85"/>'
        : '<path d="M-14 0Q-16 -12 -24 -18Q-12 -16 -7 -3Q-6 -18 1 -28Q6 -14 4 -2Q8 -12 18 -16Q12 -8 11 0Z" fill="#8FCB97" opacity=".55"/>';
    // Plants are drawn around their own origin. They are scaled first and moved afterwards; the
    // other order would scale their places, too.
    return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) scale(${size.toFixed(2)})">${plant}</g>`;
  }).join('');
}

/**
 * The shape is about 100 in radius around its origin, so a radius of 150 scales it by 1.5. Centres
 * near or beyond the lawn's edge leave only part of a bush in view.
 */
const bush = (x: number, y: number, radius: number) =>
  `<g transform="translate(${x} ${y}) scale(${radius / 100})">` +
  '<circle cx="12" cy="16" r="104" fill="#5DA67C" opacity=".35"/>' +
  '<path d="M-96 -20a52 52 0 0 1 62 -66a56 56 0 0 1 88 4a52 52 0 0 1 44 76a54 54 0 0 1 -40 82a56 56 0 0 1 -92 14a54 54 0 0 1 -66 -52a48 48 0 0 1 4 -58Z" fill="#A5D6AC"/>' +
  '<path d="M-70 -22a40 40 0 0 1 48 -44a42 42 0 0 1 62 4a30 30 0 0 1 22 40a60 44 0 0 0 -70 6a50 40 0 0 0 -62 -6Z" fill="#BDE3BD"/></g>';

const WIDTH = 1920;
const HEIGHT = 1080;

/** From above, in the morning. A page of another shape cuts its edges. */
export const lawn = svg(
  WIDTH,
  HEIGHT,
  '<linearGradient id="grass" x1="0" y1="0" x2=".7" y2="1"><stop offset="0" stop-color="#DDF0CB"/><stop offset="1" stop-color="#B9E0B4"/></linearGradient>' +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#grass)"/>` +
    Array.from(
      { length: 9 },
      (_, i) => `<path d="M${-500 + 300 * i} 1080L${100 + 300 * i} 0h150L${-350 + 300 * i} 1080Z"/>`,
    )
      .join('')
      .replace(/^(.*)$/, '<g fill="#fff" opacity=".14">$1</g>') +
    growth(WIDTH, HEIGHT, 60, 0) +
    [
      [40, 1010, 150],
      [210, 1085, 100],
      [1890, 60, 150],
      [1730, 0, 90],
      [1900, 1050, 120],
      [10, 20, 110],
    ]
      .map(([x, y, radius]) => bush(x, y, radius))
      .join(''),
);

/**
 * Plants keep at least 130 pixels from the edges, where the earth fades out: they start at (140,
 * 150) and spread over 1320 by 720. Each layout's 26 plants start at 40 times its number, so
 * layouts 1 and 2 take 40 to 65 and 80 to 105 and share none.
 */
const GROUND = { width: 1600, height: 1000 };

/** The bed below a belt: raked earth that runs out into the lawn. */
const ground = (layout: number) =>
  svg(
    GROUND.width,
    GROUND.height,
    '<radialGradient id="earth"><stop offset=".5" stop-color="#F6F0CF" stop-opacity=".85"/><stop offset="1" stop-color="#F6F0CF" stop-opacity="0"/></radialGradient>' +
      '<ellipse cx="800" cy="500" rx="800" ry="500" fill="url(#earth)"/>' +
      `<g transform="translate(140 150)">${growth(GROUND.width - 280, GROUND.height - 280, 26, 40 * layout)}</g>`,
  );

export const grounds = Object.fromEntries(
  LAYOUT_IDS.map((layout) => [`fondo_nivel${layout}`, () => ground(layout)]),
);
