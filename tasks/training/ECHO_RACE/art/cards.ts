/*
 * Builds the cards' small pictures as SVG text on a field of 96 by 96. The bolt is a function
 * because it has two states; the others are made once, when the module loads. Later shapes cover
 * earlier ones, so shine and cracks follow the body they lie on.
 */
import { roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

/**
 * Shared by the full and the empty bolt, so both have the same outline.
 */
const BOLT = 'M56 8L20 54H43L36 88L76 40H52Z';

/** What a vehicle's strengths are counted in. */
export const bolt = (isFull: boolean) =>
  svg(
    96,
    96,
    isFull
      ? solid(BOLT, 'amber', { depth: 5 })
      : `<path d="${BOLT}" fill="#003536" opacity=".16"/>`,
  );

export const oilSign = svg(
  96,
  96,
  solid('M48 10C60 30 74 42 74 58A26 26 0 0 1 22 58C22 42 36 30 48 10Z', 'ink', { depth: 6 }) +
    `<path d="M35 56Q34 68 46 71" fill="none" stroke="#9DBBEE" stroke-width="6" stroke-linecap="round"/>`,
);

export const holeSign = svg(
  96,
  96,
  solid('M10 52Q12 30 40 28Q82 24 86 50Q88 76 50 76Q12 78 10 52Z', 'ink-pale', { depth: 5 }) +
    `<path d="M22 54Q24 40 44 39Q72 36 75 52Q76 67 50 67Q24 68 22 54Z" fill="#0D2D30"/>` +
    `<path d="M26 33L34 45M70 31L62 43M48 76L52 66" stroke="#0D2D30" stroke-width="4" stroke-linecap="round"/>`,
);

/**
 * The post comes first so that the board covers it. The stripes run from y 28 to 56, beyond the
 * board's 32 to 52, and so reach both its edges.
 */
export const barSign = svg(
  96,
  96,
  solid(roundedBox(14, 30, 14, 54, 5), 'ink', { depth: 3 }) +
    solid(roundedBox(10, 32, 78, 20, 6), 'cream', {
      depth: 4,
      pattern: [26, 50, 74].map((x) => `<path d="M${x} 28h14l-10 28h-14Z" fill="#CF5F4C"/>`).join(''),
    }),
);

export const archSign = svg(
  96,
  96,
  solid('M12 84V46A36 36 0 0 1 84 46V84H64V46A16 16 0 0 0 32 46V84Z', 'violet', { depth: 5 }),
);

export const back = svg(
  96,
  96,
  '<path d="M44 24L20 48L44 72M22 48H76" fill="none" stroke="#fffdf8" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>',
);
