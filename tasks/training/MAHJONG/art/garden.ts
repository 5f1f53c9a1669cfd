import { type Material, circle, ground, svg } from '#task-framework/task-folder/drawing-kit';
import { around } from './tile';

const WIDTH = 2160;
const HEIGHT = 1080;
const PLANK = 180;

const wood =
  '<linearGradient id="wood" x1="0" y1="0" x2=".4" y2="1"><stop offset="0" stop-color="#CBE6DB"/><stop offset="1" stop-color="#A2D0C2"/></linearGradient>';

const planks = Array.from({ length: HEIGHT / PLANK }, (_, i) => {
  const y = i * PLANK;
  const grain = [0.3, 0.62].map((part, k) => {
    const x = ((0.618 * i + 0.4 * k) % 1) * WIDTH;
    return `<path d="M${x - 700} ${y + part * PLANK}q350 ${k ? 16 : -14} 700 0t700 0" fill="none" stroke="#5FA593" stroke-width="4" stroke-linecap="round" opacity=".14"/>`;
  });
  return (
    `<path d="M0 ${y}H${WIDTH}V${y + PLANK}H0Z" fill="#fff" opacity="${i % 2 ? 0.07 : 0}"/>` +
    `<path d="M0 ${y}H${WIDTH}" stroke="#5FA593" stroke-width="5" opacity=".3"/>` +
    `<path d="M0 ${y + 5}H${WIDTH}" stroke="#fff" stroke-width="4" opacity=".35"/>${grain.join('')}`
  );
}).join('');

/** What stands on the table throws its shadow to the lower right. */
const standing = (shape: string, x: number, y: number) =>
  `<path d="${shape}" fill="#0A4732" opacity=".26" filter="url(#soft16)" transform="translate(${x} ${y})"/>`;

/** Without the soft shade of smaller pictures: on one of this size it would take long. */
const lit = (shape: string, material: Material) =>
  `<path d="${shape}" fill="${ground(material)}"/>`;

/** A rosette of leaves in a round pot, from above. */
function plant(x: number, y: number, size: number): string {
  const leaf = (length: number, width: number) =>
    `M${x} ${y}C${x + width} ${y - 0.3 * length} ${x + width} ${y - 0.85 * length} ${x} ${y - length}C${x - width} ${y - 0.85 * length} ${x - width} ${y - 0.3 * length} ${x} ${y}Z`;
  const rings = [
    { count: 11, length: 1, width: 0.23, fill: '#4E9A78', from: 0 },
    { count: 11, length: 0.86, width: 0.22, fill: '#66B08C', from: 16 },
    { count: 9, length: 0.66, width: 0.2, fill: '#83C3A2', from: 4 },
    { count: 7, length: 0.45, width: 0.17, fill: '#A3D5BA', from: 22 },
    { count: 5, length: 0.26, width: 0.12, fill: '#C6E7D3', from: 0 },
  ];
  const pot = circle(x, y, 0.94 * size);
  return (
    standing(pot, 26, 32) +
    lit(pot, 'coral') +
    `<path d="${circle(x, y, 0.82 * size)}" fill="#6E5236"/>` +
    rings
      .map(({ count, length, width, fill, from }) =>
        around(count, leaf(0.92 * length * size, width * size), fill, from, x, y),
      )
      .join('')
  );
}

/** A cup of tea on its saucer, from above. */
function cup(x: number, y: number, size: number): string {
  const saucer = circle(x, y, size);
  const rim = circle(x, y, 0.62 * size);
  const handle = `M${x + 0.5 * size} ${y - 0.34 * size}q${0.5 * size}-${0.34 * size} ${0.46 * size} ${0.12 * size}q-${0.06 * size} ${0.24 * size}-${0.4 * size} ${0.24 * size}`;
  return (
    standing(saucer, 22, 28) +
    lit(saucer, 'cream') +
    `<path d="${circle(x, y, 0.82 * size)}" fill="none" stroke="#8BC7B6" stroke-width="7"/>` +
    `<path d="${handle}" fill="none" stroke="#EADCC3" stroke-width="${0.13 * size}" stroke-linecap="round"/>` +
    standing(rim, 12, 16) +
    lit(rim, 'cream') +
    `<path d="${circle(x, y, 0.53 * size)}" fill="${ground('wood', 'even')}"/>` +
    `<path d="M${x - 0.38 * size} ${y - 0.08 * size}a${0.4 * size} ${0.4 * size} 0 0 1 ${0.3 * size}-${0.3 * size}" fill="none" stroke="#FFF3DC" stroke-width="12" stroke-linecap="round" opacity=".8"/>`
  );
}

/** A twig that reaches in from the edge of the picture. */
function twig(x: number, y: number, turn: number): string {
  const leaf = 'M0 0C26-46 86-58 138-30C104 16 44 26 0 0Z';
  const places = [
    [40, -4, -34],
    [70, 4, 40],
    [160, -16, -40],
    [190, -10, 34],
    [280, -34, -46],
    [300, -30, 26],
    [386, -60, -12],
  ];
  const leaves = places
    .map(
      ([dx, dy, angle]) =>
        `<path transform="translate(${dx} ${dy}) rotate(${angle})" d="${leaf}"/>`,
    )
    .join('');
  const stem =
    '<path d="M-60 0Q200 20 390-60" fill="none" stroke-width="10" stroke-linecap="round"/>';
  const drawn = (fill: string, more: string) =>
    `<g transform="translate(${x} ${y}) rotate(${turn})" fill="${fill}" stroke="${fill}" ${more}>${stem}<g stroke="none">${leaves}</g></g>`;
  return (
    `<g transform="translate(24 34)">${drawn('#0A4732', 'opacity=".2" filter="url(#soft8)"')}</g>` +
    drawn('#66B08C', '') +
    `<g transform="translate(${x} ${y}) rotate(${turn})" stroke="#A3D5BA" stroke-width="4" stroke-linecap="round">${places
      .map(
        ([dx, dy, angle]) =>
          `<path transform="translate(${dx} ${dy}) rotate(${angle})" d="M8-4Q60-30 120-26" fill="none"/>`,
      )
      .join('')}</g>`
  );
}

/** A table in the garden, from above. All that stands on it keeps clear of the board. */
export const garden = svg(
  WIDTH,
  HEIGHT,
  wood +
    `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="url(#wood)"/>${planks}` +
    twig(40, 250, -6) +
    plant(290, 680, 140) +
    cup(1860, 330, 140) +
    twig(2120, 800, 184),
);
