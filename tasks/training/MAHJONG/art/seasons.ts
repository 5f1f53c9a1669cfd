import { circle, glint, solid } from '#task-framework/task-folder/drawing-kit';
import { around, placed, tiles } from './tile';

/** All four lie on it: it says that they go together. */
const disc = solid(circle(100, 100, 98), 'blue', { ground: 'dark', depth: 8 });

const blossom =
  around(5, 'M100 100C60 78 62 26 92 18L100 30L108 18C138 26 140 78 100 100Z', '#EA7A96', 3) +
  around(5, 'M100 100C64 78 66 30 93 22L100 34L107 22C134 30 136 78 100 100Z', '#FFE3E9') +
  around(5, 'M100 100C90 84 92 62 100 52C108 62 110 84 100 100Z', '#FFA9BE') +
  around(10, 'M98.5 100L99 72A4 4 0 1 1 101 72L101.5 100Z', '#BC4D71', 18) +
  `<circle cx="100" cy="100" r="10" fill="#FFD56B"/>`;

const sun =
  around(12, 'M88 46L100 12L112 46Z', '#FFD56B') +
  solid(circle(100, 100, 50), 'amber', { depth: 9 }) +
  glint(80, 78, 13, 7);

const leafShape =
  'M100 178L96 142C82 150 66 152 50 148L58 134C42 132 28 122 20 108L38 104C30 92 28 76 32 62L52 76C54 70 58 66 62 62L78 78C74 58 80 36 100 18C120 36 126 58 122 78L138 62C142 66 146 70 148 76L168 62C172 76 170 92 162 104L180 108C172 122 158 132 142 134L150 148C134 152 118 150 104 142Z';
const leaf =
  solid(leafShape, 'coral', { pattern: `<path d="${leafShape}" fill="#E2661F" opacity=".45"/>` }) +
  '<path d="M100 186V44M100 136L48 92M100 136L152 92M100 104L82 74M100 104L118 74" fill="none" stroke="#FFE9D0" stroke-width="6" stroke-linecap="round" opacity=".85"/>';

const arm =
  'M94 100V8H106V100ZM96 40L70 21L76 12L100 29L124 12L130 21L104 40ZM96 70L64 47L70 38L100 59L130 38L136 47L104 70Z';
const snowflake = around(6, arm, '#17617B', 0, 103, 106) + around(6, arm, '#FFFDF8');

export const seasons = tiles(
  'seasons',
  [blossom, sun, leaf, snowflake].map((picture) => placed(disc, 144) + placed(picture, 124)),
);
