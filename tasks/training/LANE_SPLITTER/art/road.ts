/*
 * Composes the scenery around the traffic as SVG: the asphalt strip, a lane mark, the fields
 * beneath and the frames of an explosion. Small helpers return fragments of markup, and the
 * exported constants join them and hand the result to `svg` together with its width and height.
 * SVG paints in document order, so the order in which strings are joined decides what covers what.
 * Everything is computed once, when the module loads, and from constants alone, so the pictures
 * come out the same each time.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * Runs from `from` at the top to `to` at the bottom. The id has to match the `url(#…)` of the
 * shape that uses it.
 */
const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** Shown at three quarters of its height. */
export const road = svg(
  2022,
  1190,
  `${gradient('asphalt', '#9DB3B0', '#8BA3A0')}<path d="M0 0H2022V1190H0Z" fill="#F7EFE0"/>` +
    '<path d="M0 0H2022V7H0ZM0 1183H2022V1190H0Z" fill="#CBB591"/>' +
    '<path d="M0 19H2022V1171H0Z" fill="url(#asphalt)"/><path d="M0 19H2022V31H0Z" fill="#003536" opacity=".16"/>',
);

export const mark = svg(150, 10, '<path d="M5 0H145Q150 0 150 5T145 10H5Q0 10 0 5T5 0Z" fill="#fff"/>');

/** The tops of trees, in steps of the golden ratio. */
const trees = (top: number, count: number) =>
  Array.from({ length: count }, (_, i) => {
    // The tree's place in its row plus a shift of up to 50. With 9 trees the row's step is 213.3,
    // so tree 1 stands at 30 + 213.3 + 30.9 = 274.2.
    const x = 30 + (1920 / count) * i + 50 * ((i * 0.618) % 1);
    // 0.382 is 1 - 0.618, so after the first tree this fraction runs against the other two: a tree
    // pushed further right is larger and stands higher up.
    const y = top + 44 * ((i * 0.382) % 1);
    const radius = 20 + 16 * ((i * 0.618) % 1);
    // Shadow, crown, highlight, in this order. The shadow falls to the lower right and the
    // highlight sits at the upper left, so the light comes from one side.
    return (
      `<circle cx="${x + 7}" cy="${y + 9}" r="${radius}" fill="#003536" opacity=".13"/>` +
      `<circle cx="${x}" cy="${y}" r="${radius}" fill="#7DBF95"/>` +
      `<circle cx="${x - 0.25 * radius}" cy="${y - 0.28 * radius}" r="${0.6 * radius}" fill="#97CFA8"/>`
    );
  }).join('');

interface Field {
  /**
   * Closed path data in the pixels of the whole picture, used for the clip, the fill and the
   * border alike.
   */
  shape: string;
  colour: string;
  furrow: string;
  /** Degrees. */
  turn: number;
}

/**
 * Two rows that meet at y 560. Neighbours share their corner points, such as 520 0 and 470 560, so
 * moving a corner in one shape means moving it in the next one too.
 */
const FIELDS: readonly Field[] = [
  { shape: 'M0 0H520L470 560H0Z', colour: '#CFE8C8', furrow: '#C2DFBC', turn: 8 },
  { shape: 'M520 0H1010L1060 560H470Z', colour: '#F1E7C4', furrow: '#E9DCB2', turn: -14 },
  { shape: 'M1010 0H1500L1440 560H1060Z', colour: '#BFE0C4', furrow: '#B2D8B9', turn: 20 },
  { shape: 'M1500 0H1920V560H1440Z', colour: '#DCEBC4', furrow: '#CFE2B5', turn: -6 },
  { shape: 'M0 560H640L590 1080H0Z', colour: '#EFE3BC', furrow: '#E6D7A9', turn: -10 },
  { shape: 'M640 560H1230L1290 1080H590Z', colour: '#C5E3C4', furrow: '#B8DAB8', turn: 12 },
  { shape: 'M1230 560H1920V1080H1290Z', colour: '#D6E9C2', furrow: '#C9E0B3', turn: -18 },
];

/**
 * The furrows run from x -900 to 2900 and from y -1200 to 2276, far beyond the picture, so that
 * they still fill the field after the turn about its centre; the clip cuts off the rest. The
 * border comes after the clipped group, or it would lose its outer half. The index keeps the clip
 * ids apart.
 */
const field = ({ shape, colour, furrow, turn }: Field, i: number) =>
  `<clipPath id="field${i}"><path d="${shape}"/></clipPath><g clip-path="url(#field${i})"><path d="${shape}" fill="${colour}"/>` +
  `<path d="${Array.from({ length: 80 }, (_, row) => `M-900 ${-1200 + 44 * row}H2900`).join('')}" stroke="${furrow}" stroke-width="14" transform="rotate(${turn} 960 540)"/></g>` +
  `<path d="${shape}" fill="none" stroke="#F7F2DF" stroke-width="12"/>`;

/** Fields from above. The road lies over their middle, and counters stand at the top. */
export const fields = svg(1920, 1080, FIELDS.map(field).join('') + trees(150, 9) + trees(900, 14));

/**
 * All puffs go into one path with one fill, so overlapping circles merge into a single flat shape.
 */
const cloud = (puffs: readonly (readonly [x: number, y: number, radius: number])[], colour: string) =>
  svg(150, 150, `<path d="${puffs.map(([x, y, r]) => circle(x, y, r)).join('')}" fill="${colour}"/>`);

/** Layers of a cloud of dust, from the back to the front. */
export const dust: Frames = {
  boom01: cloud([[40, 52, 32], [78, 36, 32], [112, 62, 34], [104, 104, 34], [62, 112, 34], [34, 90, 28], [76, 76, 40]], '#CBB591'),
  boom02: cloud([[50, 50, 27], [90, 46, 29], [110, 80, 27], [84, 106, 29], [48, 94, 29], [76, 76, 34]], '#EADCC3'),
  boom03: cloud([[62, 54, 23], [96, 66, 23], [86, 96, 22], [54, 86, 22], [74, 76, 24]], '#FBF3E4'),
  boom04: svg(
    150,
    150,
    '<path d="M75 28L85 56L114 46L100 73L124 92L94 94L90 124L71 100L46 118L52 88L24 80L52 66L42 38L67 54Z" fill="#FFD56B" stroke="#FFFDF8" stroke-width="7" stroke-linejoin="round"/>',
  ),
};
