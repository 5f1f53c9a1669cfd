import type { Frames } from '#task-framework/task-folder/art';
import { MARKS, circle, glint, mirrored, solid, svg } from '#task-framework/task-folder/drawing-kit';

const shadow = (shape: string) =>
  `<path d="${shape}" fill="#16305E" opacity=".28" filter="url(#soft4)" transform="translate(6 8)"/>`;

const BODY =
  'M95 42C136 42 158 78 158 116C158 158 130 182 95 182C60 182 32 158 32 116C32 78 54 42 95 42Z';
const LONG_BODY =
  'M95 40C130 40 142 78 142 116C142 160 120 190 95 190C70 190 48 160 48 116C48 78 60 40 95 40Z';
const HEAD = circle(95, 56, 37);
const BEAK = 'M95 2C101 2 111 20 111 27C111 34 79 34 79 27C79 20 89 2 95 2Z';
const halves = (half: string) => mirrored(half, 190);

const foot = halves(
  solid('M62 168C76 164 84 174 82 186C80 198 58 200 52 190C48 182 52 172 62 168Z', 'orange', {
    depth: 4,
  }),
);
const wingDown =
  'M38 88C48 84 54 92 52 108C50 130 40 152 28 152C16 152 14 132 20 114C24 102 30 92 38 88Z';
const wingOut =
  'M54 92C60 100 58 112 46 122C32 134 12 140 6 130C0 120 14 106 30 98C40 92 50 88 54 92Z';

const face =
  solid(HEAD, 'navy', { ground: 'dark', depth: 7 }) +
  '<path d="M95 78C82 78 70 66 72 50C73 42 84 40 95 50C106 40 117 42 118 50C120 66 108 78 95 78Z" fill="#fff" opacity="0"/>' +
  halves(
    '<circle cx="77" cy="41" r="9" fill="#fff"/><circle cx="78" cy="39" r="5" fill="#0D2D30"/>',
  ) +
  solid(BEAK, 'orange', { depth: 4 }) +
  glint(80, 66, 9, 4.5, 0.5);

const scarf = solid(
  'M60 76C76 94 114 94 130 76C138 80 140 90 134 96C112 116 78 116 56 96C50 90 52 80 60 76Z',
  'red',
  { depth: 5 },
);

const sliding =
  shadow(LONG_BODY) +
  halves(solid(wingOut, 'navy', { ground: 'dark', depth: 5 })) +
  halves(
    solid('M72 176C80 172 88 180 86 190C84 200 70 200 66 192C64 186 66 180 72 176Z', 'orange', {
      depth: 3,
    }),
  ) +
  solid(LONG_BODY, 'navy', { depth: 11 }) +
  scarf +
  face;

const standing =
  shadow(BODY) +
  foot +
  halves(solid(wingDown, 'navy', { ground: 'dark', depth: 5 })) +
  solid(BODY, 'navy', { depth: 11 }) +
  scarf +
  '<path d="M118 100C134 104 142 122 134 140L120 134C124 122 120 112 110 106Z" fill="#C23A2E"/>' +
  face;

/** From above, on the way up the screen. */
export const penguin: Frames = {
  sliding: svg(190, 200, sliding),
  standing: svg(190, 200, standing),
};

export const coin = svg(
  72,
  72,
  `<path d="${circle(39, 41, 30)}" fill="#16305E" opacity=".25" filter="url(#soft2)"/>` +
    solid(circle(36, 36, 30), 'amber', { depth: 5 }) +
    `<path d="${circle(36, 36, 22)}" fill="none" stroke="#DE9100" stroke-width="3"/>` +
    '<path d="M20 36C26 27 38 26 45 34L53 28V44L45 38C38 46 26 45 20 36Z" fill="#fff"/><circle cx="28" cy="34" r="2.6" fill="#8A5C31"/>',
);

export const star = svg(40, 40, `<g transform="scale(.4)">${MARKS.star}</g>`);

export const ring = svg(
  600,
  600,
  '<circle cx="300" cy="300" r="270" fill="none" stroke="#FFD56B" stroke-width="46" opacity=".8"/><circle cx="300" cy="300" r="284" fill="none" stroke="#FFFDF8" stroke-width="14"/>',
);

export const movesBadge = svg(
  64,
  64,
  `<path d="${circle(34, 35, 28)}" fill="#16305E" opacity=".3"/><path d="${circle(32, 32, 28)}" fill="#FFFDF8" stroke="#FFBB01" stroke-width="5"/>`,
);
