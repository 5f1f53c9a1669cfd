/*
 * Draws two large pictures: the kitchen with its arched window, tiles and shelf, and the blind for
 * the question. Both are built once, when the module loads, from pieces of which the later cover
 * the earlier. Colour ramps are defined first and then used through their ids.
 */
import { cutTo, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * Wall and shelf follow this width, but the window has fixed coordinates: its middle, 1075, is
 * half of 2150 and would not move along.
 */
const WIDTH = 2150;
const HEIGHT = 1080;

function tiles(): string {
  // Tiles are 110 by 54 and repeat every 118 and 62, which leaves joints of 8. Odd rows start half
  // a step, 59, further left. The last row ends at 874, and the shelf, drawn later from 860 down,
  // hides its foot.
  const row = (_: unknown, i: number) =>
    Array.from(
      { length: 20 },
      (_, k) =>
        `<path d="${roundedBox(118 * k - 59 * (i % 2), 696 + 62 * i, 110, 54, 10)}"/>`,
    ).join('');
  return `<g fill="#fff" opacity=".22">${Array.from({ length: 3 }, row).join('')}</g>`;
}

/** Three ranges, paler with distance. */
const hills =
  '<path d="M717 610C816 490 948 498 1058 558C1157 502 1322 490 1582 610V1170H717Z" fill="#A9D8C8"/>' +
  '<path d="M616 660C715 540 847 548 957 608C1056 552 1221 540 1481 660V1220H616Z" fill="#8BC7B6"/>' +
  '<path d="M789 709C888 589 1020 597 1130 657C1229 601 1394 589 1654 709V1269H789Z" fill="#6FB3A3"/>';

/**
 * `x` is the sideways lean of the ramp: 0 runs straight down, 0.25 slightly to the right.
 */
const gradient = (id: string, x: number, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${x}" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** The kitchen behind the board. A page of another shape cuts its edges. */
export const room = svg(
  WIDTH,
  HEIGHT,
  gradient('wall', 0.25, '#D8EFE7', '#A9D6CB') +
    gradient('sky', 0, '#BFE3DF', '#F6E9CF') +
    gradient('shelf', 0, '#F3DDBD', '#E3C198') +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#wall)"/>` +
    '<path d="M776 700V350A299 299 0 0 1 1374 350V700Z" fill="#F3FAF5"/>' +
    cutTo(
      'M800 700V350A275 275 0 0 1 1350 350V700Z',
      `<path d="M800 60H1350V780H800Z" fill="url(#sky)"/><circle cx="905" cy="536" r="62" fill="#FFE3B0"/>${hills}`,
    ) +
    tiles() +
    `<path d="M0 872H${WIDTH}V${HEIGHT}H0Z" fill="url(#shelf)"/>` +
    `<path d="M0 860H${WIDTH}v18H0Z" fill="#FFFBF1"/>` +
    `<path d="M0 878H${WIDTH}v7H0Z" fill="#B98E62" opacity=".28"/>` +
    `<path d="M0 1046H${WIDTH}v34H0Z" fill="#CFA97F" opacity=".5"/>`,
);

/** Scallops of an awning, in turn pink and cream. */
function awning(): string {
  const [left, width, count] = [15, 2120, 20];
  // 2120 over 20 gives 106, so each scallop ends in a half circle of radius 53 and hangs down to
  // 26 + 44 + 53 = 123.
  const step = width / count;
  const scallops = Array.from(
    { length: count },
    (_, i) => `M${left + i * step} 26h${step}v44a${step / 2} ${step / 2} 0 0 1 ${-step} 0Z`,
  );
  return (['pink', 'cream'] as const)
    .map((material, first) => {
      // The material's index doubles as the parity: pink takes scallops 0, 2, 4 and so on, cream
      // the odd ones. Each colour becomes a single solid.
      const shape = scallops.filter((_, i) => i % 2 === first).join('');
      return solid(shape, material, { ground: 'even', depth: 8, shade: 0.4 });
    })
    .join('');
}

/** The blind that comes down for the question. The board shows it at 0.8 of its height, and its pole at all times. */
export const blind = svg(
  2151,
  786,
  '<g transform="scale(1 1.25)">' +
    '<path d="M18 20H2132V606H18Z" fill="#003536" opacity=".3" filter="url(#soft8)" transform="translate(4 8)"/>' +
    solid('M18 20H2132V606H18Z', 'teal', { ground: 'dark', depth: 12, rim: 0.3 }) +
    awning() +
    solid(roundedBox(2, 2, 2146, 30, 15), 'amber', { depth: 8 }) +
    solid(roundedBox(2, 600, 2146, 28, 14), 'amber', { depth: 8 }) +
    '</g>',
);
