import type { Frames } from '#task-framework/task-folder/art';
import { circle, glint, solid } from '#task-framework/task-folder/drawing-kit';
import { figure } from './numbers';
import { around, placed, tiles } from './tile';

const leaf = (x: number, y: number, turn: number, size = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">` +
  solid('M0 0C10-24 36-34 62-26C52-4 26 8 0 0Z', 'leaf', { ground: 'dark', depth: 4 }) +
  '<path d="M6-3Q28-12 50-22" fill="none" stroke="#A9DDB7" stroke-width="3" stroke-linecap="round" opacity=".7"/></g>';

const stem = (path: string) =>
  `<path d="${path}" fill="none" stroke="#7A5A32" stroke-width="9" stroke-linecap="round"/>`;

const berryShape = circle(100, 106, 82);
const blueberry =
  solid(berryShape, 'blue', {
    ground: 'dark',
    pattern: `<path d="${berryShape}" fill="#17617B" opacity=".62"/>`,
    depth: 14,
  }) +
  '<ellipse cx="106" cy="74" rx="40" ry="30" fill="#0F4F66"/>' +
  around(5, 'M92 76L106 34L120 76Z', '#86D5EA', 8, 106, 74) +
  '<ellipse cx="106" cy="74" rx="17" ry="13" fill="#0D2D30" opacity=".75"/>' +
  glint(48, 86, 17, 8);

const pear =
  stem('M102 40Q104 22 116 12') +
  leaf(106, 30, 8) +
  solid(
    'M100 30C126 30 130 54 134 74C139 100 170 112 170 146C170 178 138 192 100 192C62 192 30 178 30 146C30 112 61 100 66 74C70 54 74 30 100 30Z',
    'leaf',
    { depth: 13 },
  ) +
  glint(62, 134, 21, 9) +
  glint(84, 62, 9, 5, 0.7);

const peach =
  stem('M100 48Q98 30 104 18') +
  leaf(102, 36, 12) +
  solid(
    'M100 46C114 34 134 32 150 40C178 54 188 86 181 118C172 158 132 184 100 190C68 184 28 158 19 118C12 86 22 54 50 40C66 32 86 34 100 46Z',
    'pink',
    { depth: 14 },
  ) +
  '<path d="M100 48C120 84 118 134 96 168" fill="none" stroke="#BC4D71" stroke-width="7" stroke-linecap="round" opacity=".55"/>' +
  glint(52, 82, 19, 9) +
  glint(40, 112, 6, 4.5, 0.7);

const seeds = [
  [64, 84],
  [100, 80],
  [136, 84],
  [48, 112],
  [82, 112],
  [118, 112],
  [152, 112],
  [66, 140],
  [100, 142],
  [134, 140],
  [84, 168],
  [116, 168],
]
  .map(([x, y]) => `<ellipse cx="${x}" cy="${y}" rx="4.5" ry="7" fill="#FFE9A8"/>`)
  .join('');
const strawberryShape =
  'M100 194C82 194 18 130 18 86C18 58 44 46 70 50C82 52 92 56 100 56C108 56 118 52 130 50C156 46 182 58 182 86C182 130 118 194 100 194Z';
const strawberry =
  solid(strawberryShape, 'coral', {
    ground: 'dark',
    pattern: `<path d="${strawberryShape}" fill="#B8321F" opacity=".62"/>${seeds}`,
    depth: 13,
  }) +
  stem('M100 44Q100 26 110 16') +
  around(5, 'M100 50C118 44 128 62 130 86C112 84 96 72 100 50Z', '#2E8150', -92, 100, 48) +
  around(4, 'M100 50C114 46 122 60 123 78C109 76 97 68 100 50Z', '#47A66B', -76, 100, 48) +
  glint(44, 92, 14, 7, 0.7);

const lemon =
  leaf(112, 44, -6) +
  `<g transform="rotate(-28 100 108)">${solid(
    'M4 108C8 100 18 100 26 90C44 62 70 46 100 46C130 46 156 62 174 90C182 100 192 100 196 108C192 116 182 116 174 126C156 154 130 170 100 170C70 170 44 154 26 126C18 116 8 116 4 108Z',
    'sun',
    { ground: 'dark', depth: 13 },
  )}</g>` +
  glint(70, 94, 20, 8) +
  glint(52, 120, 6, 4, 0.7);

/** Numbers are in a dark tone of their fruit. */
const FRUITS = {
  blue: { fruit: blueberry, ink: '#0F4F66' },
  green: { fruit: pear, ink: '#174F32' },
  pink: { fruit: peach, ink: '#A03A5E' },
  red: { fruit: strawberry, ink: '#8A2413' },
  yellow: { fruit: lemon, ink: '#7A5200' },
};

/** On a phone six small fruits can't be told from five: the number can. */
export const fruits = Object.assign(
  {},
  ...Object.entries(FRUITS).map(([name, { fruit, ink }]) =>
    tiles(
      name,
      [1, 2, 3, 4, 5, 6].map((number) => placed(fruit, 126, 92, 120) + figure(number, ink)),
    ),
  ),
) as Frames;
