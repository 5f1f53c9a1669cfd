import type { Art, Frames } from '#task-framework/task-folder/art';
import { MARKS, svg } from '#task-framework/task-folder/drawing-kit';
import { type Kind, frameOf } from '../kinds';
import { beachThings } from './beach-things';
import { beach, sea } from './places';
import { seaThings } from './sea-things';
import { trunk } from './trunks';

const SIZE = 181;

/** A ring with gaps says the same as its colour. */
const MISPLACED =
  '<circle r="78" fill="#FFCABA" opacity=".8" filter="url(#soft4)"/>' +
  '<circle r="80" fill="none" stroke="#CF5F4C" stroke-width="7" stroke-dasharray="34 16.3" stroke-linecap="round"/>';

/** All are seen from above, since they turn, with their shadow right under them. */
const SHADOW = '<circle r="80" fill="url(#contact)" opacity=".5"/>';

const looksOf = ([kind, drawing]: readonly [string, string]): Frames => {
  const frame = (below: string) =>
    svg(
      SIZE,
      SIZE,
      `<g transform="translate(${SIZE / 2} ${SIZE / 2})">${below}${drawing}</g>`,
    );
  return { [frameOf(kind as Kind, true)]: frame(SHADOW), [frameOf(kind as Kind, false)]: frame(MISPLACED) };
};

export default {
  css_background: beach,
  sea,
  wood_big: trunk(1621),
  wood_small: trunk(253),
  atlas: {
    ...(Object.assign({}, ...Object.entries({ ...seaThings, ...beachThings }).map(looksOf)) as Frames),
    ok: MARKS.ok,
    ko: MARKS.ko,
  },
} satisfies Art;
