/*
 * Draws the candies as SVG text, each kind in both flavours and each of these plain and picked up.
 * A kind is a function from flavour to markup on a square of 200; inFrame shrinks that into the
 * frame, and the table at the end names the results. Nothing is random, so the pictures are the
 * same at every start.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  glint,
  line,
  pickedUp,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

/** Two flavours, which also differ in lightness. */
export type Flavour = 'pink' | 'green';

/**
 * Checked against Flavour, so a new flavour without a stripe colour doesn't compile.
 */
const STRIPE = { pink: '#FFF7EF', green: '#A9E2BF' } satisfies Record<Flavour, string>;

/** Every candy is drawn on 200 × 200. */
type Candy = (flavour: Flavour) => string;

const wrapped: Candy = (flavour) => {
  const { deep } = tonesOf(flavour);
  // A crease from the knot at the ball to the height given at the outer end. Its bend follows at
  // half the rate: 62 gives 86 and 108 gives 109, so the creases fan out.
  const fold = (from: number) =>
    `<path d="M66 100Q44 ${86 + (from - 62) / 2} 10 ${from}L8 ${from + 9}Q42 ${90 + (from - 62) / 2} 66 104Z" fill="${deep}" opacity=".38"/>`;
  const wing = solid(
    'M62 86C50 82 40 70 30 52Q27 47 23 52Q20 60 12 62Q6 64 9 70Q13 78 6 84Q1 89 6 94Q13 101 8 109Q5 115 11 117Q20 119 22 128Q24 134 29 130C42 118 52 116 62 114Z',
    flavour,
    { pattern: fold(62) + fold(84) + fold(108), depth: 7 },
  );
  const stripe = (x: number) =>
    `<path d="M${x} 38c26 32 26 92 0 124h16c28-32 28-92 0-124Z" fill="${STRIPE[flavour]}" opacity=".92"/>`;
  const ball = solid(circle(100, 100, 52), flavour, {
    pattern: [30, 66, 102].map(stripe).join(''),
  });
  // One wing serves for both sides, turned by 180 degrees about the centre. The ball comes last
  // and covers their inner ends. The glints stand outside the turned group, so the tilt doesn't
  // move them.
  return (
    `<g transform="rotate(-22 100 100)"><g transform="translate(0 2)">${wing}</g>` +
    `<g transform="rotate(180 100 100) translate(0 2)">${wing}</g>${ball}</g>` +
    glint(78, 72, 15, 8) +
    glint(62, 92, 4.5, 3.6, 0.7)
  );
};

const lollipop: Candy = (flavour) => {
  const [x, y, radius] = [100, 76, 66];
  // A point around the centre of the disc, as text for a path. As y runs downwards, angles grow
  // clockwise: 90 degrees at 66 is "100.0 142.0", the lowest point.
  const at = (degrees: number, distance: number) => {
    const angle = (degrees * Math.PI) / 180;
    return `${(x + distance * Math.cos(angle)).toFixed(1)} ${(y + distance * Math.sin(angle)).toFixed(1)}`;
  };
  const bend = (degrees: number) => at(degrees - 42, 41);
  // Both sides of a ray have the same curve, 36 degrees apart. Five rays start 72 degrees apart,
  // so stripes and gaps are equally wide.
  const ray = (from: number) =>
    `<path d="M${x} ${y}Q${bend(from)} ${at(from, radius)}A${radius} ${radius} 0 0 1 ${at(from + 36, radius)}Q${bend(from + 36)} ${x} ${y}Z" fill="${STRIPE[flavour]}"/>`;
  const rim = `<circle cx="${x}" cy="${y}" r="64" fill="none" stroke="${tonesOf(flavour).shade}" stroke-width="5" opacity=".55"/>`;
  const stick = solid(roundedBox(92, 118, 16, 76, 8), 'cream', {
    pattern: '<path d="M80 120h40v22q-20 8-40 0Z" fill="#8F7A58" opacity=".45"/>',
    depth: 5,
  });
  const swirl = [-20, 52, 124, 196, 268].map(ray).join('') + rim;
  // The stick goes first, so the disc covers its upper end; the dark patch on it shows just below
  // the disc as a shadow.
  return (
    `<g transform="rotate(14 100 100)">${stick}${solid(circle(x, y, radius), flavour, { pattern: swirl })}</g>` +
    glint(78, 42, 19, 9) +
    glint(60, 66, 5, 4, 0.7)
  );
};

const heart: Candy = (flavour) => {
  const { light, base } = tonesOf(flavour);
  // Drawn twice over the sugar: first in the base tone, which leaves the grains clear only towards
  // the rim, then lighter and moved up and left. In another order the grains would cover the
  // hollow.
  const hollow =
    'M100 146C92 140 44 108 44 72C44 56 54 47 66 47C82 47 92 62 100 78C108 62 118 47 134 47C146 47 156 56 156 72C156 108 108 140 100 146Z';
  return (
    solid(
      'M100 178C93 178 86 172 79 166C46 138 16 108 16 70C16 40 38 22 62 22C80 22 93 32 100 46C107 32 120 22 138 22C162 22 184 40 184 70C184 108 154 138 121 166C114 172 107 178 100 178Z',
      flavour,
      {
        pattern:
          sugar() +
          `<path d="${hollow}" fill="${base}" filter="url(#soft4)"/>` +
          `<path d="${hollow}" fill="${light}" opacity=".35" filter="url(#soft4)" transform="translate(-4 -6)"/>`,
      },
    ) +
    glint(58, 58, 17, 9) +
    glint(124, 54, 8, 5, 0.7)
  );
};

/** Grains that lie evenly and yet in no order: steps of the golden ratio. */
function sugar(): string {
  const grain = (_: unknown, i: number) => {
    // Multiples of 0.618 without their whole part spread over the width: grains 1, 2 and 3 land at
    // 116.9, 55.8 and 154.6. The height starts again from the top after about 39 grains.
    const x = (18 + ((i * 0.618) % 1) * 160).toFixed(1);
    const y = 26 + ((i * 3.7) % 146);
    return `<rect x="${x}" y="${y.toFixed(1)}" width="3.2" height="3.2" rx=".8" fill="#fff" opacity=".7" transform="rotate(${(i * 47) % 90} ${x} ${y.toFixed(1)})"/>`;
  };
  return Array.from({ length: 60 }, grain).join('');
}

const cane: Candy = (flavour) => {
  const stripes =
    'M106 207L154 181V164L106 190ZM106 169L154 143V126L106 152ZM106 131L154 105V88L106 114ZM106 93L138 75.7L145.9 70.2L152.9 62.4L141.2 36.9L138.4 47L134.1 55.8L128.3 63.2L121.5 68.8L114 72.7L106 76ZM104.4 68L109.9 61.9L114.1 54.5L116.7 46.1L117.4 36.8L116.2 27L112.9 17.1L84.9 14.7L92.4 22L97.9 30.2L101.5 38.8L103.1 47.5L102.7 56L100.5 63.9ZM93.8 62L91.3 54.2L87 46.9L80.9 40.5L73.1 35.3L64 31.5L53.8 29.5L37.9 52.6L48 49.8L57.8 49L67.1 50.1L75.4 53.1L82.6 57.6L88.4 63.4ZM83.5 68.2L75.4 66.5L67 66.7L58.4 68.9L50 73.1L34 81.9V98.9L82 73.6ZM82 93.9L34 119.9V136.9L82 110.9Z';
  // The outer arc of 57 and the inner one of 15 leave a band of 42, and the ends are half circles
  // of 21. Whoever changes one radius must change the others, and the stripes too.
  const body = solid(
    'M151 74A57 57 0 0 0 37 74V100A21 21 0 0 0 79 100V74A15 15 0 0 1 109 74V172A21 21 0 0 0 151 172Z',
    flavour,
    { pattern: `<path d="${stripes}" fill="${STRIPE[flavour]}"/>` },
  );
  return `<g transform="rotate(13 100 100) translate(4 2)">${body}${line('M52 66A46 46 0 0 1 84 33', '#fff', 7, 'opacity=".8"')}${line('M119 96V146', '#fff', 5.5, 'opacity=".55"')}</g>`;
};

/**
 * The keys become part of the frame names, so renaming one renames its four frames.
 */
const KINDS: Readonly<Record<string, Candy>> = {
  candy01: wrapped,
  candy02: lollipop,
  candy03: heart,
  candy04: cane,
};

const FRAME = 190;
const SCALE = 0.84;
const inFrame = (candy: string) => {
  // The candy shrinks from 200 to 168, which leaves 11 on each side of the 190.
  const margin = (FRAME - 200 * SCALE) / 2;
  return `<g transform="translate(${margin} ${margin}) scale(${SCALE})">${candy}</g>`;
};

const FLAVOURS = ['pink', 'green'] satisfies Material[];

/** Each candy as it lies there, and with the glow of one that is picked up. */
export const candies: Frames = Object.fromEntries(
  Object.entries(KINDS).flatMap(([kind, draw]) =>
    FLAVOURS.flatMap((flavour) => {
      const candy = inFrame(draw(flavour));
      // Gives names such as candy01_pink and candy01_pink_over, 16 frames in all.
      const name = `${kind}_${flavour}`;
      return [
        [name, svg(FRAME, FRAME, candy)],
        [`${name}_over`, svg(FRAME, FRAME, pickedUp(candy))],
      ];
    }),
  ),
);
