/*
 * Draws the vehicles as seen from above, as SVG, each once for either direction of travel. A table
 * maps the name of a frame to a function that gets a `Pen` and returns markup, where later parts
 * lie on top of earlier ones. At load the whole table is drawn twice, with a pen for each
 * direction, and the results are collected under the plain name and under the name with
 * `_opposite`. A new entry in the table therefore yields both frames by itself.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { type Material, circle, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { Pen, WIDTH } from './pen';

/**
 * Of each frame. Roofs and stripes are laid out around y 68, slightly above the half.
 */
const HEIGHT = 140;
const CREAM = '#FFFDF8';

/**
 * The loads are drawn around 0 0 and get their place from `pen.put`. The surfboard reaches 104 to
 * either side, so at x 126 it spans 22 to 230 and stays on a roof that runs from 14 to 236.
 */
const LOAF = 'M-46 4Q-46-22 0-22T46 4Q46 20 0 20T-46 4Z';
const LEAF = 'M-34 22C-40-12-10-26 36-24C36 12 8 32-34 22Z';
const SURFBOARD = 'M-104 0Q-60-29 0-29T104 0Q60 29 0 29T-104 0Z';
/**
 * Centres of the oranges, in painting order. Each has a radius of 17, so those less than 34 apart
 * overlap: the last one, at 66 66, lies on top of the one at 66 38.
 */
const ORANGES = [
  [36, 44],
  [36, 78],
  [66, 38],
  [64, 96],
  [94, 42],
  [96, 80],
  [118, 58],
  [118, 96],
  [38, 100],
  [66, 66],
];

/**
 * The ears come first, so that the head covers their inner halves. They sit at negative x, towards
 * the back of the car.
 */
const head = (fur: Material, ears: string) =>
  `<circle cx="-11" cy="-14" r="7" fill="${ears}"/><circle cx="-11" cy="14" r="7" fill="${ears}"/>` +
  solid(circle(0, 0, 17), fur, { depth: 4 });

/** By their frames. */
const VEHICLES: Readonly<Record<string, (pen: Pen) => string>> = {
  /** A small car with two stripes. */
  car01: (pen) => {
    // Used twice: along the whole body, and again from 86 to 178 after the cabin, which is painted
    // over the body and would otherwise interrupt the stripes.
    const stripes = (from: number, to: number) =>
      pen.fill([from, 50, to, 60], CREAM) + pen.fill([from, 76, to, 86], CREAM);
    return pen.body('coral', stripes(0, WIDTH)) + pen.cabin('coral', 62, 212) + stripes(86, 178);
  },
  /** An estate with skis on its roof. */
  car02: (pen) =>
    pen.body('teal') +
    pen.cabin('teal', 24, 214) +
    pen.line([40, 50, 186, 50], '#FFD56B', 7) +
    pen.line([40, 64, 186, 64], '#FFD56B', 7) +
    pen.line([44, 86, 180, 86], '#F6A08D', 7) +
    [70, 150].map((x) => pen.line([x, 36, x, 100], CREAM, 5)).join(''),
  /** A baker's van. */
  car03: (pen) =>
    pen.longBody('cream') +
    solid(pen.box([14, 18, 236, 118], 14), 'cream', {
      depth: 7,
      pattern: pen.fill([180, 0, 204, HEIGHT], '#F6A08D'),
    }) +
    pen.put(96, 68, solid(LOAF, 'wood', { depth: 5 })) +
    [72, 96, 120].map((x) => pen.line([x - 5, 58, x + 5, 76], '#F0D2A6', 6)).join(''),
  /** A pick-up with oranges. */
  car04: (pen) =>
    pen.body('leaf') +
    pen.fill([14, 22, 138, 114], '#1C5C3C', 8) +
    ORANGES.map(([x, y]) => pen.put(x, y, solid(circle(0, 0, 17), 'orange', { depth: 4 }))).join('') +
    pen.cabin('leaf', 146, 240),
  /** The small car of every second neighbour. */
  car05: (pen) =>
    pen.body('blue') +
    pen.cabin('cream', 70, 218) +
    pen.line([238, 46, 270, 50], '#2C93B4', 4) +
    pen.line([238, 90, 270, 86], '#2C93B4', 4),
  /** A greengrocer's lorry. */
  car06: (pen) =>
    pen.longBody('violet') +
    solid(pen.box([4, 6, 208, 130], 10), 'cream', {
      depth: 8,
      pattern: [40, 76, 112, 148, 184].map((x) => pen.line([x, 0, x, HEIGHT], '#DFCFB0', 3)).join(''),
    }) +
    pen.put(106, 68, solid(LEAF, 'leaf', { depth: 5 })),
  /** Two friends without a roof. */
  car09: (pen) =>
    pen.body('rose') +
    pen.fill([74, 24, 204, 112], '#7E2E2C', 20) +
    pen.fill([84, 32, 112, 104], '#FBD3CD', 10) +
    pen.windscreen(202) +
    pen.put(142, 47, head('wood', '#8A5C31')) +
    pen.put(142, 91, head('cream', '#F2A9A2')),
  /** A taxi. */
  car10: (pen) =>
    pen.body(
      'sun',
      `<path d="M0 20H${WIDTH}M12 116H${WIDTH}" stroke="#173E41" stroke-width="8" stroke-dasharray="12"/>`,
    ) +
    pen.cabin('sun', 54, 218) +
    pen.fill([112, 44, 142, 92], '#173E41', 8) +
    pen.fill([117, 49, 137, 87], CREAM, 5),
  /** Milk from the farm. */
  car11: (pen) =>
    pen.longBody('navy') +
    solid(pen.box([6, 14, 204, 122], 46), 'blue', { depth: 14, shade: 0.5 }) +
    [60, 106, 152].map((x) => pen.put(x, 70, solid(circle(0, 0, 14), 'cream', { depth: 4 }))).join('') +
    pen.line([52, 34, 158, 34], '#EAF8FC', 8),
  /** To the sea with a surfboard. */
  car12: (pen) =>
    pen.longBody('amber') +
    solid(pen.box([14, 20, 236, 116], 18), 'cream', { depth: 6 }) +
    pen.put(
      126,
      68,
      solid(SURFBOARD, 'teal', { depth: 5, pattern: `<path d="M-104-4H104V4H-104Z" fill="${CREAM}"/>` }),
    ),
};

/**
 * The direction is known to the pen alone. The functions in the table draw the same way for both,
 * so they need no case for it.
 */
const drawn = (draw: (pen: Pen) => string, isOpposite: boolean) =>
  svg(WIDTH, HEIGHT, draw(new Pen(isOpposite)));

/** Each for both directions. */
export const vehicles: Frames = Object.fromEntries(
  Object.entries(VEHICLES).flatMap(([name, draw]) => [
    [name, drawn(draw, false)],
    [`${name}_opposite`, drawn(draw, true)],
  ]),
);
