import { circle, ground, solid } from '#task-framework/task-folder/drawing-kit';
import { around, placed, tiles } from './tile';

/** All four lie on it: it says that they go together. */
const disc = solid(circle(100, 100, 98), 'pink', { depth: 8, shade: 0.4 });

const sunflower =
  around(13, 'M100 70C116 56 116 10 100 6C84 10 84 56 100 70Z', '#C77F00', 14) +
  around(13, 'M100 72C115 58 115 14 100 10C85 14 85 58 100 72Z', '#FFC72E') +
  solid(circle(100, 100, 38), 'wood', { ground: 'dark', depth: 7 }) +
  around(12, circle(100, 74, 4), '#F0D2A6') +
  around(6, circle(100, 87, 4), '#F0D2A6', 15);

/** Florets on a ball: steps of the golden angle leave no gaps. */
const florets = Array.from({ length: 46 }, (_, i) => {
  const [angle, way] = [i * 2.4, 82 * Math.sqrt((i + 0.5) / 46)];
  const [x, y] = [100 + way * Math.cos(angle), 92 + way * Math.sin(angle)];
  const tone = x + y < 170 ? '#EDE6FA' : x + y < 225 ? '#C9B9EC' : '#A48FDA';
  const petal = `M${x} ${y}l-6-12l6-5l6 5Z`;
  return (
    around(5, petal, tone, i * 31, x, y) + `<circle cx="${x}" cy="${y}" r="2.6" fill="#FDEE9B"/>`
  );
}).join('');
const allium = `<path d="M100 150V196" stroke="#2E8150" stroke-width="10" stroke-linecap="round"/><circle cx="100" cy="92" r="86" fill="${ground('violet', 'dark')}"/>${florets}`;

const tulip =
  '<path d="M100 130V196" fill="none" stroke="#2E8150" stroke-width="10" stroke-linecap="round"/>' +
  '<path d="M98 194C64 190 42 164 36 128C68 136 92 158 98 194Z" fill="#47A66B"/>' +
  '<path d="M102 194C136 190 158 164 164 128C132 136 108 158 102 194Z" fill="#2E8150"/>' +
  '<path d="M52 44C56 24 66 14 74 8C86 18 92 28 100 40C108 28 114 18 126 8C134 14 144 24 148 44Z" fill="#8A2413"/>' +
  solid(
    'M100 2C124 26 132 54 130 84C128 112 114 128 100 134C86 128 72 112 70 84C68 54 76 26 100 2Z',
    'coral',
    { ground: 'dark', depth: 8 },
  ) +
  '<path d="M42 20C70 34 92 62 100 134C58 138 36 110 36 70C36 50 38 36 42 20Z" fill="#E0604B"/>' +
  '<path d="M158 20C130 34 108 62 100 134C142 138 164 110 164 70C164 50 162 36 158 20Z" fill="#B8402C"/>' +
  '<path d="M50 46C49 72 56 98 74 116" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".55"/>';

const glory =
  around(5, 'M100 100C150 80 150 14 100 8C50 14 50 80 100 100Z', '#17617B', 40) +
  around(5, 'M100 100C147 80 147 18 100 12C53 18 53 80 100 100Z', ground('blue', 'dark'), 36) +
  around(5, 'M100 96C110 80 110 56 100 26C90 56 90 80 100 96Z', '#FFFDF8', 36) +
  '<circle cx="100" cy="100" r="17" fill="#FFF7CF"/><circle cx="100" cy="100" r="8" fill="#E3BC2C"/>';

export const flowers = tiles(
  'flower',
  [sunflower, allium, tulip, glory].map((picture) => placed(disc, 144) + placed(picture, 122)),
);
