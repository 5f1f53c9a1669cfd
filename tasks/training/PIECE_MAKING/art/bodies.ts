import type { Drawing } from '#task-framework/task-folder/art';
import { circle, eye, glint, ground, line, mirrored, solid, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { PIECE, piece } from './piece';

const INK = '#0D2D30';

const twice = (half: string) => mirrored(half, PIECE.width);

const cheek = (x: number, y: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="9" ry="6" fill="#EF8470" opacity=".55"/>`;

const owl =
  twice(`<path d="M34 262q-4 22 6 22t8-12q4 12 10 10t0-22Z" fill="${ground('amber', 'even')}"/>`) +
  solid(
    'M12 26C12 20 18 18 23 22C38 36 50 40 65 40C80 40 92 36 107 22C112 18 118 20 118 26C120 60 126 96 131 128C138 196 126 268 65 270C4 268-8 196-1 128C4 96 10 60 12 26Z',
    'wood',
    {
      pattern:
        `<path d="M65 132C100 132 104 176 100 208C96 240 84 258 65 258C46 258 34 240 30 208C26 176 30 132 65 132Z" fill="#FBF3E4"/>` +
        line(
          'M42 168q11.5 13 23 0q11.5 13 23 0M42 196q11.5 13 23 0q11.5 13 23 0M48 224q8.5 12 17 0q8.5 12 17 0',
          '#B98650',
          6,
        ),
      depth: 8,
    },
  ) +
  twice(eye(39, 86, 13, { white: 27, right: 4, down: 2 })) +
  `<path d="M65 96C72 96 76 102 74 107L68 120Q65 125 62 120L56 107C54 102 58 96 65 96Z" fill="${ground('amber')}"/>`;

const frog =
  solid(
    'M8 50A25 25 0 0 1 56 44Q65 42 74 44A25 25 0 0 1 122 50C130 66 131 84 127 100C131 118 133 134 132 150C136 220 116 276 65 276C14 276-6 220-2 150C-3 134-1 118 3 100C-1 84 0 66 8 50Z',
    'leaf',
    {
      pattern: `<path d="M65 142C98 142 108 176 104 206C100 244 88 264 65 264C42 264 30 244 26 206C22 176 32 142 65 142Z" fill="#EAF7D8"/>`,
      depth: 8,
    },
  ) +
  twice(`${eye(32, 50, 10, { white: 17, right: 2, down: 1 })}${cheek(22, 98)}`) +
  line('M28 98Q65 126 102 98', '#1D5C38', 6) +
  twice(
    solid(
      'M14 206C34 208 48 232 50 258C60 262 62 272 54 276C56 286 44 290 37 284C31 292 18 290 18 281C8 284 0 274 5 266C-6 244-4 212 14 206Z',
      'leaf',
      { ground: 'dark', depth: 5 },
    ),
  );

const beetle =
  twice(
    line('M50 52C44 34 32 24 20 24', INK, 6) + `<circle cx="19" cy="24" r="8" fill="${INK}"/>`,
  ) +
  twice(line('M20 236L6 262M44 266L38 288', INK, 8)) +
  solid(circle(65, 82, 40), 'ink', { depth: 7 }) +
  twice(eye(49, 72, 8, { white: 13, right: 2, down: 1 })) +
  line('M56 93Q65 101 74 93', '#FFFDF8', 4.5) +
  solid(
    'M65 104C112 104 133 130 133 164C133 226 104 276 65 276C26 276-3 226-3 164C-3 130 18 104 65 104Z',
    'red',
    {
      pattern:
        twice(
          [
            [36, 140, 13],
            [20, 184, 12],
            [44, 214, 14],
          ]
            .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${INK}"/>`)
            .join(''),
        ) + line('M65 100V280', INK, 6),
      depth: 8,
    },
  ) +
  glint(32, 118, 10, 4.5, 0.6);

const cat =
  solid(
    'M96 262C134 262 136 214 118 206C106 202 102 216 108 222C116 232 106 244 88 240Z',
    'orange',
    { depth: 5 },
  ) +
  solid(
    'M14 30C14 23 21 21 26 26L46 46Q65 40 84 46L104 26C109 21 116 23 116 30L120 76C122 92 118 106 110 116C126 126 133 140 132 160C130 184 114 190 110 210C116 250 108 278 65 278C22 278 14 250 20 210C16 190 0 184-2 160C-3 140 4 126 20 116C12 106 8 92 10 76Z',
    'orange',
    {
      pattern:
        `<path d="M65 138C88 138 94 170 90 204C88 240 80 262 65 262C50 262 42 240 40 204C36 170 42 138 65 138Z" fill="#FFF3DC"/>` +
        line('M65 42V58M51 44V54M79 44V54', '#B4560A', 6) +
        twice(line('M0 148H14M2 166H18M18 226H32M20 244H34', '#C4650F', 6)),
      depth: 8,
    },
  ) +
  twice(`${eye(42, 82, 10)}${cheek(28, 102)}${line('M34 270V254', '#C4650F', 4)}`) +
  `<path d="M58 94H72Q74 98 65 103Q56 98 58 94Z" fill="#AD3F2D"/>` +
  line('M65 103V107M65 107Q58 115 50 110M65 107Q72 115 80 110', '#7A3A08', 4);

const fish =
  solid(
    'M65 214C84 224 104 246 112 272C115 284 104 290 94 284Q80 276 65 288Q50 276 36 284C26 290 15 284 18 272C26 246 46 224 65 214Z',
    'blue',
    { ground: 'dark', depth: 6 },
  ) +
  solid(
    'M65 26C74 26 78 36 80 46C114 62 133 104 132 156C130 198 104 236 65 240C26 236 0 198-2 156C-3 104 16 62 50 46C52 36 56 26 65 26Z',
    'blue',
    {
      pattern:
        `<path d="M-10 146Q65 118 140 146V300H-10Z" fill="#D9F3FB" opacity=".55"/>` +
        [156, 178, 200, 222]
          .map((y, i) => line(`M${i % 2 ? -13 : 0} ${y}${'q13 16 26 0'.repeat(6)}`, '#2C93B4', 5))
          .join(''),
      depth: 8,
    },
  ) +
  twice(`${eye(38, 92, 10, { white: 17, right: 3, down: 1 })}${cheek(22, 120)}`) +
  `<ellipse cx="65" cy="118" rx="11" ry="8" fill="#1C5F78"/><ellipse cx="65" cy="121" rx="6" ry="3.5" fill="${tonesOf('coral').base}"/>`;

export const bodies: readonly Drawing[] = [owl, frog, beetle, cat, fish].map(piece);
