import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  eye,
  glint,
  ground,
  line,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

/** All birds are drawn around the point that lies in the middle of their cell. Their feet stand 77 below it. */
const FEET = 77;

interface Shape {
  colour: Material;
  body: string;
  /** What shows behind the body: tail, crest and spread wings. */
  behind: string;
  /** What lies on it: folded wings. */
  before?: string;
}

const part = (shape: string, colour: Material, depth = 5) =>
  solid(shape, colour, { ground: 'dark', depth, shade: 0.4, rim: 0.45 });

/** Feathers that end a wing or a tail. */
const quills = (path: string, colour: Material) =>
  line(path, tonesOf(colour).deep, 3.5, 'opacity=".55"');

const legs = [-16, 24]
  .map((x) =>
    line(
      `M${x} 60V${FEET - 5}M${x - 11} ${FEET - 2}Q${x} ${FEET - 9} ${x + 11} ${FEET - 2}`,
      '#C4650F',
      6,
    ),
  )
  .join('');

/** It looks a little to the right. */
const face =
  '<ellipse cx="-24" cy="-30" rx="8" ry="5" fill="#EF8470" opacity=".75"/><ellipse cx="38" cy="-30" rx="8" ry="5" fill="#EF8470" opacity=".75"/>' +
  eye(-14, -44, 7) +
  eye(28, -44, 7) +
  `<path d="M-4 -42Q7 -50 18 -42Q15 -28 7 -24Q-1 -28 -4 -42Z" fill="${ground('amber')}"/>` +
  line('M-4 -42Q7 -35 18 -42', '#C4650F', 3);

/** The letter's place. */
const belly = '<ellipse cx="5" cy="21" rx="52" ry="47" fill="#FFFBF0"/>';

const bird = ({ colour, body, behind, before = '' }: Shape) =>
  behind +
  legs +
  solid(body, colour, { ground: 'even', depth: 7, shade: 0.5, pattern: belly }) +
  face +
  before +
  glint(-21, -61, 8, 4, 0.7);

const red = bird({
  colour: 'coral',
  body: 'M4 -77C46 -77 76 -46 77 -2C78 44 46 70 4 70C-40 70 -70 44 -70 -2C-70 -46 -38 -77 4 -77Z',
  behind: part('M-10 -66C-18 -78 -14 -88 -6 -89C-4 -84 0 -82 3 -80C4 -87 12 -91 20 -87C20 -80 18 -72 20 -64Z', 'coral'),
  before:
    part('M-68 -16C-84 8 -84 40 -56 58C-42 44 -46 6 -68 -16Z', 'coral') +
    part('M76 -16C90 8 90 40 64 58C50 44 54 6 76 -16Z', 'coral'),
});

const yellowParts = {
  colour: 'sun',
  body: 'M3 -78C36 -78 54 -54 60 -30C68 -2 74 14 70 34C64 58 38 70 3 70C-34 70 -58 58 -64 34C-68 14 -60 -2 -54 -30C-46 -54 -30 -78 3 -78Z',
  behind:
    part('M-44 26C-70 16 -96 10 -111 12C-114 24 -108 32 -100 36C-108 42 -106 54 -96 58C-76 60 -56 58 -42 50Z', 'sun') +
    quills('M-100 36Q-80 34 -62 36', 'sun') +
    part('M-6 -70C-10 -82 -4 -92 6 -96C4 -88 10 -84 16 -84C12 -78 14 -72 12 -66Z', 'sun'),
} as const;

const yellowShowing = bird({
  ...yellowParts,
  before:
    part('M-56 -14C-76 8 -78 40 -52 58C-38 42 -40 8 -56 -14Z', 'sun') +
    part('M62 -14C80 8 82 40 58 58C44 42 46 8 62 -14Z', 'sun'),
});

/** Both wings before the belly. */
const yellowHiding = bird({
  ...yellowParts,
  before:
    part(
      'M60 -18C30 -26 -4 -20 -12 -2C-18 20 -12 50 12 62C42 68 66 52 70 26C72 8 68 -8 60 -18Z',
      'sun',
    ) +
    part(
      'M-54 -18C-24 -26 12 -20 20 -2C26 20 18 54 -4 64C-36 68 -60 52 -64 26C-66 8 -62 -8 -54 -18Z',
      'sun',
    ) +
    quills('M-2 50Q4 34 2 16M-20 55Q-12 36 -14 16M-38 50Q-30 34 -32 16', 'sun'),
});

/** A raised wing with three feathers. */
const raisedWing = (turn: string) =>
  `<g transform="${turn}">` +
  part(
    'M-14 4C-20 -20 -22 -46 -12 -68C-9 -74 -2 -73 -2 -66C2 -72 9 -70 9 -63C14 -66 20 -62 18 -55C16 -32 14 -12 12 6Z',
    'blue-deep',
  ) +
  quills('M-2 -62Q-4 -46 -3 -32M9 -58Q8 -44 6 -32', 'blue-deep') +
  '</g>';

const blue = bird({
  colour: 'blue-deep',
  body: 'M6 -76C34 -76 52 -58 56 -34C62 -10 76 4 74 30C70 58 42 70 6 70C-30 70 -58 58 -60 30C-62 4 -48 -10 -44 -34C-40 -58 -22 -76 6 -76Z',
  behind:
    part('M50 30C74 20 98 10 114 10Q122 12 116 20L102 31L117 40Q122 48 112 50C94 56 74 58 52 54Z', 'blue-deep') +
    raisedWing('translate(-42 -8) rotate(-6) scale(.95 1)') +
    raisedWing('translate(56 -6) rotate(34) scale(1.1)'),
});

/** The picture's size, and where in it the middle of the cell lies. */
const frame = (content: string, width: number, x: number, y: number) =>
  svg(width, 180, `<g transform="translate(${x} ${y})">${content}</g>`);

export const birds: Frames = {
  red: frame(red, 180, 90, 90),
  yellow_show: frame(yellowShowing, 190, 114, 99),
  yellow_hide: frame(yellowHiding, 190, 114, 99),
  blue: frame(blue, 190, 66.5, 99),
};
