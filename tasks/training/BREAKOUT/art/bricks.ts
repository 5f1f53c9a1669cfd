/*
 * Builds the brick pictures as SVG text, keyed by the frame names the atlases use. `brick` joins a
 * coat of material, a gloss and some content; the coloured sets run one drawing function over the
 * keys of `COLOURS`, while stone and ball bricks are drawn from a number. Glass and stone call
 * `svg` themselves, because one has a translucent body and the other a masked one. Everything is
 * worked out once, when the module loads.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  glint,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { COLOURS, signOf } from './colours';

const WIDTH = 160;
const HEIGHT = 64;
const SHAPE = roundedBox(3, 3, WIDTH - 6, HEIGHT - 6, 13);
const GLINT = '<path d="M16 13H62" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".65"/>';

/**
 * Later parts paint over earlier ones, so the content covers the gloss where they meet.
 */
const brick = (material: Material, content = '', pattern = '') =>
  svg(WIDTH, HEIGHT, solid(SHAPE, material, { depth: 6, pattern }) + GLINT + content);

/** What lies on a brick throws a small shadow. */
const raised = (shape: string, drawing: string) =>
  `<path d="${shape}" fill="#002B2C" opacity=".3" transform="translate(2 3)"/>${drawing}`;

const perColour = (prefix: string, draw: (colour: string) => string): Frames =>
  Object.fromEntries(
    Object.keys(COLOURS).map((colour) => [`bricks/${prefix}${colour}`, draw(colour)]),
  );

/**
 * Mirrored about the middle of the 160 by 64 brick: 16 from either side, 18 from top and bottom.
 */
const RIVETS = [16, 144]
  .flatMap((x) => [18, 46].map((y) => `<circle cx="${x}" cy="${y}" r="4.5" fill="#A9C4C4"/>`))
  .join('');

/**
 * The sign gets an explicit fill, because the tone `signOf` picks by itself suits the colour's own
 * material and not `ink`.
 */
const iron = (colour: string) =>
  brick('ink', RIVETS + signOf(colour, 80, 33, 0.85, tonesOf(COLOURS[colour].material).base));

const DROP = 'M80 9C88 20 98 28 98 39A18 18 0 0 1 62 39C62 28 72 20 80 9Z';

/**
 * The round part of the drop is centred on 80, 39, where the sign goes. At 0.48 a sign 40 high
 * shrinks to about 19 and fits into that circle of 36.
 */
const colourSwitch = (colour: string) =>
  brick(
    'cream',
    solid(roundedBox(34, 7, 92, 50, 25), 'ink', { depth: 4, rim: 0.4 }) +
      solid(DROP, COLOURS[colour].material, { depth: 4 }) +
      signOf(colour, 80, 39, 0.48),
  );

/** Each hit leaves another crack, and the last ones break corners off. */
const CRACKS = [
  'M60 4L68 20L60 30L70 42',
  'M112 60L104 46L112 36L102 26',
  'M20 34L36 30L44 40L60 30',
  'M102 26L118 20L126 6',
];
/**
 * The index is the number of hits: nothing goes at 0 to 2, the upper left corner at 3, the lower
 * right one at 4.
 */
const LOST = ['', '', '', 'M0 0H34L22 14L8 22L0 26Z', 'M160 64H118L128 50L146 44L160 34Z'];

/**
 * Health runs from 5, unhurt, down to 1. Health 2 means 3 hits: the first three cracks show and
 * one corner is gone.
 */
function stone(health: number): string {
  const hits = 5 - health;
  const line = (colour: string, shift: number) =>
    `<path d="${CRACKS.slice(0, hits).join('')}" fill="none" stroke="${colour}" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round" transform="translate(${shift} ${shift})"/>`;
  const lost = LOST.slice(0, hits + 1).join('');
  const grains = [
    [30, 46],
    [52, 52],
    [92, 14],
    [134, 40],
    [142, 20],
    [84, 48],
  ]
    .map(([x, y]) => `<circle cx="${x}" cy="${y}" r="3.5" fill="#7C6A4A" opacity=".45"/>`)
    .join('');
  // A pale copy of the cracks, shifted by 2, goes under the dark one and gives them a lit edge.
  const body =
    solid(SHAPE, 'cream', { ground: 'dark', depth: 8, shade: 0.9 }) +
    `<path d="${SHAPE}" fill="#8F7C5C" opacity=".42"/>` +
    grains +
    GLINT +
    (hits > 0 ? line('#FFF7E0', 2) + line('#5A4A30', 0) : '');
  // White keeps and black hides, so a lost corner cuts through coat, grains, gloss and cracks
  // alike.
  return svg(
    WIDTH,
    HEIGHT,
    `<mask id="left"><path d="M0 0H160V64H0Z" fill="#fff"/><path d="${lost}" fill="#000"/></mask><g mask="url(#left)">${body}</g>`,
  );
}

const glass = svg(
  WIDTH,
  HEIGHT,
  `<g opacity=".82">${solid(SHAPE, 'blue', { depth: 5, shade: 0.5 })}</g>` +
    `<path d="${roundedBox(15, 14, 130, 36, 7)}" fill="#fff" opacity=".42"/>` +
    '<path d="M38 46L66 18M58 46L86 18" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".9"/>',
);

const POD = 'M18 32C36 6 124 6 142 32C124 58 36 58 18 32Z';
const seedPod = brick(
  'wood',
  raised(
    POD,
    solid(POD, 'leaf', { depth: 5 }) +
      '<path d="M32 32C48 18 112 18 128 32C112 46 48 46 32 32Z" fill="#0A4732"/>' +
      [54, 80, 106]
        .map((x) => solid(circle(x, 32, 11.5), 'amber', { depth: 3 }) + glint(x - 4, 28, 3.5, 2))
        .join(''),
  ),
);

const withBalls = (count: number) =>
  brick(
    'teal',
    Array.from({ length: count }, (_, i) => {
      // Centres the row on 80 in steps of 36: one ball at 80, two at 62 and 98, three at 44, 80
      // and 116. With a radius of 15 that leaves 6 between neighbours.
      const x = 80 + 36 * (i - (count - 1) / 2);
      const ball = circle(x, 33, 15);
      return raised(ball, solid(ball, 'cream', { depth: 4 }) + glint(x - 5, 28, 4, 2.2));
    }).join(''),
  );

const eye = brick(
  'coral',
  raised(
    'M38 33Q80-9 122 33Q80 75 38 33Z',
    '<path d="M38 33Q80-9 122 33Q80 75 38 33Z" fill="#FFFDF8"/>' +
      '<circle cx="80" cy="33" r="16" fill="#00615C"/><circle cx="80" cy="33" r="8" fill="#002B2C"/><circle cx="74" cy="27" r="5" fill="#fff"/>',
  ),
);

const KEY = `${circle(54, 32, 19)}M45 32a9 9 0 0 1 18 0a9 9 0 0 1-18 0ZM70 27H122Q127 27 127 32V45H116V38H106V45H95V38H70Z`;
const key = brick('ink', raised(KEY, solid(KEY, 'amber', { depth: 3 })));

const coloured = perColour('brick_', (colour) =>
  brick(COLOURS[colour].material, signOf(colour, 80, 33)),
);
const YELLOW = 'bricks/brick_yellow';

/** It has an atlas of its own. */
export const yellowBrick: Frames = { [YELLOW]: coloured[YELLOW] };

/**
 * Only the plain yellow brick is left out, as `yellowBrick` carries it; yellow's iron and switch
 * bricks stay in this set.
 */
export const bricks: Frames = {
  ...Object.fromEntries(Object.entries(coloured).filter(([name]) => name !== YELLOW)),
  ...perColour('brick_iron_', iron),
  ...perColour('brick_color_', colourSwitch),
  ...Object.fromEntries(
    [1, 2, 3, 4, 5].map((health) => [`bricks/brick_stone_${health}`, stone(health)]),
  ),
  ...Object.fromEntries([1, 2, 3].map((count) => [`bricks/brick_ball_${count}`, withBalls(count)])),
  'bricks/brick_glass': glass,
  'bricks/brick_explosion': seedPod,
  'bricks/brick_onoff': eye,
  'bricks/brick_bonus': key,
};
