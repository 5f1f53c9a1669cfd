import { DRAWINGS } from './drawings';
import { PAINTS } from './drawings/pen';
import { FIRST_FIGURES } from './first-figures';
import { type Fragment, cutUp } from './fragments';
import { POOLS } from './pools';

/** Fragments of a pool's figures: a little fewer at its start, a little more at its end. */
const FRAGMENTS = [20, 35, 50, 70, 95, 120, 150];
/** Figures that have their own number. */
const COUNTS: Readonly<Record<number, number>> = {
  ...{ 5: 12, 6: 13, 7: 11, 8: 20, 9: 31, 10: 39 },
  ...{ 100: 132, 101: 292, 102: 174 },
};

/** Main and second colour. Each form of a drawing has others. */
const COLOURS = [
  ['coral', 'orange'],
  ['blue', 'sky'],
  ['violet', 'rose'],
  ['teal', 'leaf'],
  ['red', 'sun'],
  ['sky', 'violet'],
  ['rose', 'blue'],
] as const;

/** The colours of each drawing's first form, which is the natural one. */
const FIRST_COLOURS = [
  4, 6, 0, 4, 4, 3, 4, 1, 0, 1, 2, 4, 5, 0, 1, 2, 4, 0, 4, 3, 3, 1, 0, 6, 2, 4,
];

/** The figure of an id: a picture, back to front. */
export function figureOf(id: number): readonly Fragment[] {
  const first = FIRST_FIGURES[id];
  if (first) return first;

  const pool = POOLS.findIndex((ids) => ids.includes(id));
  if (pool < 0) throw new Error(`There is no figure ${id}: the ids go from 1 to 182`);
  const place = POOLS[pool].indexOf(id);
  const [main, second] = COLOURS[(FIRST_COLOURS[place] + pool) % COLOURS.length];
  const shapes = DRAWINGS[place]({ form: pool, main: PAINTS[main], second: PAINTS[second] }).flat();
  return cutUp(shapes, COUNTS[id] ?? Math.round(FRAGMENTS[pool] * (0.8 + 0.016 * place)));
}
