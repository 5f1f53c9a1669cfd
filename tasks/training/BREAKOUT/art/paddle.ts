/*
 * Draws the paddle, its shooter and loader, and the two round buttons as SVG text. The bar is cut
 * into a left end, a centre and a right end, which share `HEIGHT`, `TOP` and `BAR` so that they
 * line up side by side.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  cutTo,
  ground,
  placed,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';

const HEIGHT = 61;
/**
 * The bar runs from 12 to 49, which leaves 12 free above and below it in the height of 61.
 */
const TOP = 12;
const BAR = 37;

/** The bar lies flat, so that its pieces meet without a seam. */
const stripes = (width: number) =>
  '<linearGradient id="bar" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#6FBDB3"/><stop offset=".3" stop-color="#17827A"/><stop offset="1" stop-color="#00484A"/></linearGradient>' +
  `<path d="M0 ${TOP}h${width}v${BAR}h${-width}Z" fill="url(#bar)"/><path d="M0 ${TOP + 5}h${width}v5h${-width}Z" fill="#fff" opacity=".45"/>`;

/**
 * The half circle's radius of 18.5 is half of `BAR` and is written out, so it has to change along
 * with it.
 */
const END = `M60 ${TOP}H28.5a18.5 18.5 0 0 0 0 ${BAR}H60Z`;
/**
 * The coral cap stops at 44, so the last 16 units show the plain bar that the centre carries on.
 */
const end =
  cutTo(END, stripes(60)) +
  solid(`M44 ${TOP}H28.5a18.5 18.5 0 0 0 0 ${BAR}H44Z`, 'coral', { depth: 5 }) +
  `<path d="M24 ${TOP + 8}H38" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".7"/>`;

export const leftEnd = svg(60, HEIGHT, end);
/**
 * Mirroring turns the drawing to the other side of its origin; the shift by 60 brings it back into
 * the picture.
 */
export const rightEnd = svg(60, HEIGHT, placed(end, 60, 0, { mirrored: true }));

const grip =
  solid(roundedBox(4, 3, 232, 42, 21), 'cream', { depth: 6 }) +
  '<path d="M46 14L34 24L46 34M194 14L206 24L194 34" fill="none" stroke="#00615C" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>' +
  [-18, 0, 18].map((x) => `<path d="M${120 + x} 15v18" stroke="#CBB591" stroke-width="7" stroke-linecap="round"/>`).join('');

/**
 * Drawn before the teal base, which hides its lower part.
 */
const barrel = roundedBox(48, 2, 24, 30, 7);

export const paddle: Frames = {
  'paddle/paddle_center': svg(280, HEIGHT, stripes(280)),
  'paddle/paddle_slider': svg(240, 50, `<path d="${roundedBox(6, 7, 232, 42, 21)}" fill="#003536" opacity=".3"/>${grip}`),
  'paddle/paddle_shooter': svg(
    120,
    36,
    solid(barrel, 'amber', { depth: 4 }) + solid('M14 36Q18 18 40 18H80Q102 18 106 36Z', 'teal', { depth: 4 }),
  ),
  'paddle/paddle_shooter_ball': svg(14, 24, solid(roundedBox(1, 1, 12, 22, 6), 'amber', { depth: 2.5 })),
  'paddle/paddle_loader_brackground': svg(190, 18, `<path d="${roundedBox(0, 0, 190, 18, 9)}" fill="#00302F" opacity=".55"/>`),
  'paddle/paddle_loader': svg(180, 14, `<path d="${roundedBox(0, 0, 180, 14, 7)}" fill="${ground('amber', 'even')}"/>`),
};

/**
 * The shadow lies 3 to the right and 7 down, and still ends at 128 within the 130.
 */
const roundButton = (content: string) =>
  svg(
    130,
    130,
    `<path d="${circle(67, 70, 58)}" fill="#003536" opacity=".3"/>` +
      solid(circle(64, 63, 58), 'amber', { depth: 8 }) +
      content,
  );

const ARROW = 'M64 16L90 44H75V60H53V44H38Z';

export const buttons: Frames = {
  'start-ball': roundButton(
    `<path d="${ARROW}" fill="#003536"/>${solid(circle(64, 85, 20), 'ink', { depth: 5 })}<circle cx="57" cy="78" r="5" fill="#fff" opacity=".8"/>`,
  ),
  shot: roundButton(
    [38, 64, 90]
      .map((x) => `<path d="${roundedBox(x - 8, x === 64 ? 26 : 44, 16, 46, 8)}" fill="#003536"/>`)
      .join(''),
  ),
};
