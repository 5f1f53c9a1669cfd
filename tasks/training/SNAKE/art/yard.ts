import { svg } from '#task-framework/task-folder/drawing-kit';

const [WIDTH, HEIGHT] = [1920, 1080];

/** Evenly spread, and yet in no order. */
const placeOf = (i: number) => [((i * 0.618034) % 1) * WIDTH, ((i * 0.7548777) % 1) * HEIGHT];

const clover =
  '<g fill="#A9D8A6"><circle cx="-9" cy="-4" r="9"/><circle cx="9" cy="-4" r="9"/><circle cy="10" r="9"/></g>';
const daisy =
  '<g fill="#FFFDF8"><circle cx="-8" r="6"/><circle cx="8" r="6"/><circle cy="-8" r="6"/><circle cy="8" r="6"/></g><circle r="5" fill="#FFE28A"/>';

const meadow = Array.from({ length: 70 }, (_, i) => {
  const [x, y] = placeOf(i + 3);
  return `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${(i * 67) % 360}) scale(${0.8 + (i % 4) / 5})">${i % 4 ? clover : daisy}</g>`;
}).join('');

/** Flat stones lead out of the picture. */
const path = [
  [70, 1010, 92, 60],
  [150, 870, 80, 54],
  [70, 745, 86, 56],
  [1850, 110, 92, 60],
  [1770, 250, 80, 54],
  [1860, 375, 84, 54],
]
  .map(
    ([x, y, rx, ry]) =>
      `<ellipse cx="${x + 6}" cy="${y + 9}" rx="${rx}" ry="${ry}" fill="#8DBB8C" opacity=".6"/>` +
      `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="#E6E7D2"/>` +
      `<ellipse cx="${x - 8}" cy="${y - 8}" rx="${0.8 * rx}" ry="${0.74 * ry}" fill="#F1F1DF"/>`,
  )
  .join('');

/** The yard around the bed, from above. */
export const yard = svg(
  WIDTH,
  HEIGHT,
  '<linearGradient id="grass" x1="0" y1="0" x2=".6" y2="1"><stop offset="0" stop-color="#D5ECC8"/><stop offset="1" stop-color="#B4DCB0"/></linearGradient>' +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#grass)"/>${meadow}${path}`,
);
