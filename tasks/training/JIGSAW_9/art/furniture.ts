/*
 * Draws the pieces that surround the puzzle as SVG strings, built once when the module loads. The
 * wooden frame is put together from four slanted rails whose shapes follow from one set of corner
 * constants; the smaller pieces have pictures of their own. Strings that stand later paint over
 * earlier ones, so the order in which they are joined matters. Everything leaves through one
 * object, keyed by name.
 */
import {
  answerMarks,
  circle,
  cutTo,
  ground,
  roundedBox,
  solid,
  svg,
  tonesOf,
  wallShadow,
} from '#task-framework/task-folder/drawing-kit';

const { light, base, shade, deep } = tonesOf('wood');

/** The opening of the frame. */
const [LEFT, TOP, SIDE] = [125, 142, 1019];
const [RIGHT, BOTTOM] = [LEFT + SIDE, TOP + SIDE];
/**
 * Lies 97 outside the opening on each side (125 - 28, 142 - 45, 1241 - 1144, 1258 - 1161), so the
 * rails are equally wide and meet at 45 degrees.
 */
const OUTER = { left: 28, top: 45, right: 1241, bottom: 1258 };

/** Grain along a rail, of uneven lines. */
const grain = (x: number, y: number, isUpright: boolean) =>
  [14, 33, 47, 70]
    .map((way, i) => {
      // Ends at 620 + 640 = 1260, beyond the 1213 of the frame's outer side, so no rail runs out
      // of grain; rail cuts off the rest.
      const wave = `c200 ${i % 2 ? 9 : -8} 420 ${i % 2 ? -9 : 10} 620 0s420 ${i % 2 ? 8 : -8} 640 0`;
      // The matrix swaps x and y: the line runs downwards and its offset of 14 to 70 counts across
      // the rail.
      const turned = isUpright
        ? ` transform="matrix(0 1 1 0 ${x} ${y})"`
        : ` transform="translate(${x} ${y})"`;
      return `<path d="M0 ${way}${wave}" fill="none" stroke="${deep}" stroke-width="${3 + (i % 2) * 2}" opacity=".28"${turned}/>`;
    })
    .join('');

/** One side of the frame, cut slantwise at both ends. */
const rail = (shape: string, fill: string, lines: string) =>
  cutTo(shape, `<path d="${shape}" fill="${fill}"/>${lines}`);

const { left, top, right, bottom } = OUTER;
/**
 * The light comes from the upper left, so the right and lower rails take the darker tone. Their
 * grain starts at the opening's edge, the others' at the outer edge.
 */
const rails =
  rail(`M${left} ${top}H${right}L${RIGHT} ${TOP}H${LEFT}Z`, light, grain(left, top, false)) +
  rail(
    `M${left} ${top}L${LEFT} ${TOP}V${BOTTOM}L${left} ${bottom}Z`,
    base,
    grain(left, top, true),
  ) +
  rail(
    `M${right} ${top}L${RIGHT} ${TOP}V${BOTTOM}L${right} ${bottom}Z`,
    shade,
    grain(RIGHT, top, true),
  ) +
  rail(
    `M${left} ${bottom}L${LEFT} ${BOTTOM}H${RIGHT}L${right} ${bottom}Z`,
    shade,
    grain(left, BOTTOM, false),
  );

const outline = roundedBox(left, top, right - left, bottom - top, 22);
/**
 * Joined to the outline in one path, it lets a single stroke brighten the outer and the inner
 * edge.
 */
const opening = `M${LEFT} ${TOP}V${BOTTOM}H${RIGHT}V${TOP}Z`;

/** Hangs from a nail. The back of the opening is to be seen where a piece is missing. */
const framework = svg(
  1269,
  1286,
  wallShadow(outline) +
    `<path d="M520 62L634 14L748 62" fill="none" stroke="${deep}" stroke-width="7" stroke-linejoin="round"/>` +
    `<circle cx="634" cy="15" r="12" fill="${ground('amber')}"/>` +
    cutTo(outline, rails) +
    `<path d="${outline}${opening}" fill="none" stroke="#fff" stroke-width="5" opacity=".35"/>` +
    `<path d="M${LEFT - 13} ${TOP - 13}h${SIDE + 26}v${SIDE + 26}h${-SIDE - 26}Z" fill="${ground('amber')}"/>` +
    `<path d="M${LEFT - 3} ${TOP - 3}h${SIDE + 6}v${SIDE + 6}h${-SIDE - 6}Z" fill="#7A5A32"/>` +
    cutTo(
      `M${LEFT} ${TOP}H${RIGHT}V${BOTTOM}H${LEFT}Z`,
      `<path d="M${LEFT} ${TOP}H${RIGHT}V${BOTTOM}H${LEFT}Z" fill="${ground('ink')}"/>` +
        `<path d="M${LEFT - 40} ${TOP - 40}H${RIGHT}v66H${LEFT + 26}V${BOTTOM}h-66Z" fill="#0D2D30" opacity=".5" filter="url(#soft8)"/>`,
    ),
);

const card = roundedBox(8, 8, 516, 430, 40);
const state = svg(
  540,
  450,
  wallShadow(card) +
    solid(card, 'cream', { depth: 7, shade: 0.35 }) +
    '<path d="M50 338H482" stroke="#DFD1B6" stroke-width="4" stroke-linecap="round"/>' +
    solid(circle(266, 28, 13), 'coral', { ground: 'dark', depth: 4 }),
);

/**
 * Two equal shapes, the dark one 10 lower, so that a strip of it shows as the button's thickness.
 */
const button = svg(
  480,
  118,
  `<path d="${roundedBox(2, 12, 476, 104, 52)}" fill="#003536"/>` +
    `<path d="${roundedBox(2, 2, 476, 104, 52)}" fill="#00615C"/>` +
    `<path d="M54 12H426" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".28"/>`,
);

/** Light and shade on the rim of a piece. */
const edge = svg(
  270,
  270,
  '<path d="M0 0H270L264 6H6V264L0 270Z" fill="#fff" opacity=".42"/>' +
    '<path d="M270 0V270H0L6 264H264V6Z" fill="#003536" opacity=".26"/>',
);

/** The marks stand in the upper left of their pictures, and so in the middle of the frame. */
const marks = Object.fromEntries(
  Object.entries(answerMarks(248)).map(([name, mark]) => [
    name,
    svg(331, 267, `<g transform="translate(6 0)">${mark}</g>`),
  ]),
);

/**
 * The marks are spread last: one named like an earlier key would replace it.
 */
export const furniture = { framework, state, button, edge, ...marks };
