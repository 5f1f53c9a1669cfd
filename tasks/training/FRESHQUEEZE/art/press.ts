/*
 * Draws the press with its tank and tubes, and the controls and bars around the game. Most parts
 * are solids in teal or amber laid over each other, so the order of the strings decides what
 * covers what. The results go into two tables, which the art index puts into different atlases.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  cutTo,
  glint,
  ground,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';

/**
 * The outline serves three times: as pale glass, as the cut for the juice and as the dark contour.
 * The juice is drawn across the full width of 240 and gets its sides from this cut. Its surface
 * lies near y 190, so the top of the vessel stays empty. The teal bands come after the contour and
 * hide its ends.
 */
const vessel = 'M38 150Q38 96 84 84H156Q202 96 202 150V930Q202 980 152 980H88Q38 980 38 930Z';

/** A tall glass under a press, full of juice. */
const tank = svg(
  240,
  1044,
  '<ellipse cx="126" cy="1026" rx="112" ry="16" fill="url(#contact)"/>' +
    solid(roundedBox(18, 986, 204, 44, 18), 'wood', { depth: 8 }) +
    solid('M104 6H136V92H104Z', 'amber', { depth: 8 }) +
    solid(roundedBox(52, 2, 136, 26, 13), 'amber', { depth: 6 }) +
    `<path d="${vessel}" fill="#FFFDF8" opacity=".85"/>` +
    cutTo(
      vessel,
      `<path d="M0 190Q60 172 120 190T240 190V1000H0Z" fill="${ground('orange')}"/>` +
        '<path d="M0 190Q60 172 120 190T240 190" fill="none" stroke="#FFF0BF" stroke-width="10"/>' +
        '<path d="M172 204L240 192V1000H120Q176 960 176 900Z" fill="#C4650F" opacity=".22"/>',
    ) +
    `<path d="${vessel}" fill="none" stroke="#00615C" stroke-width="9" opacity=".55"/>` +
    solid(roundedBox(26, 78, 188, 34, 14), 'teal', { depth: 6 }) +
    solid(roundedBox(26, 948, 188, 44, 16), 'teal', { depth: 6 }),
);

/** Light on the vessel. */
const glass = svg(
  180,
  900,
  '<path d="M28 110V330M28 590V800" stroke="#fff" stroke-width="13" stroke-linecap="round" opacity=".65"/>' +
    '<path d="M150 150V300" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".4"/>',
);

/** The plate of its clock. */
const clock = svg(
  180,
  98,
  solid(roundedBox(0, 0, 180, 98, 26), 'teal', { ground: 'dark', depth: 6, rim: 0.4 }),
);

/**
 * Gives the tubes one look. In leftPipe the riser and the spout are separate calls, so the spout
 * lies over the riser, and the amber rings go on top of both.
 */
const metal = (shape: string) => solid(shape, 'teal', { depth: 9, rim: 0.6 });

/** The juice rises in it and falls out of the spout at its left. */
const leftPipe = svg(
  154,
  874,
  metal('M82 60Q82 22 112 22T142 60V874H82Z') +
    metal('M96 150V198H58Q42 198 42 214V238H3V196Q3 150 50 150Z') +
    solid(roundedBox(0, 234, 45, 28, 8), 'amber', { depth: 5 }) +
    solid(roundedBox(74, 138, 76, 24, 9), 'amber', { depth: 5 }) +
    solid(roundedBox(74, 214, 76, 24, 9), 'amber', { depth: 5 }) +
    solid(roundedBox(74, 560, 76, 24, 9), 'amber', { depth: 5 }),
);

/**
 * Three layers: a blurred shadow, a dark base and the teal face. The base reaches down to y 100
 * and the face to 94, which leaves a dark lip of 6 below.
 */
const button = svg(
  300,
  120,
  `<path d="${roundedBox(22, 30, 256, 70, 35)}" fill="#003536" opacity=".35" filter="url(#soft4)" transform="translate(2 3)"/>` +
    `<path d="${roundedBox(20, 22, 260, 78, 39)}" fill="#003536"/>` +
    solid(roundedBox(20, 20, 260, 74, 37), 'teal', { ground: 'even', depth: 5, rim: 0.5 }),
);

/**
 * Each height gets its own drawing, so the corners keep their radius of 28 where stretching would
 * distort them. The solid ends 3 above the frame's lower edge.
 */
const topBar = (height: number) =>
  svg(
    1166,
    height,
    solid(roundedBox(0, 0, 1166, height - 3, 28), 'teal', { ground: 'dark', depth: 8, rim: 0.35 }),
  );

/**
 * Background and filling share this shape, so a full bar covers its background exactly; the radius
 * of 15 is half the height and makes the ends round.
 */
const bar = (fill: string) => `<path d="${roundedBox(0, 0, 940, 30, 15)}" fill="${fill}"/>`;

/**
 * The light on the glass is a frame of its own, apart from the tank, so that something can be
 * shown between the two.
 */
export const press: Frames = {
  tank,
  tank_glass: glass,
  tank_clock: clock,
  tank_bubble: svg(
    40,
    40,
    `<path d="${circle(20, 20, 17)}" fill="#FFF0BF" opacity=".55"/><path d="${circle(20, 20, 16)}" fill="none" stroke="#fff" stroke-width="3" opacity=".8"/>${glint(14, 13, 5, 3)}`,
  ),
  pipe_nexus: svg(
    120,
    60,
    metal('M10 8H120V52H10Z') + solid(roundedBox(84, 0, 30, 60, 9), 'amber', { depth: 5 }),
  ),
};

/**
 * The top bar comes in two heights from the same function. The minimum mark is a red disc of
 * radius 19 on a pale one of 23, which leaves a ring of 4.
 */
export const controls: Frames = {
  button,
  left_pipe: leftPipe,
  top_bar: topBar(185),
  top_bar_high: topBar(426),
  top_bar_background: svg(940, 30, bar('#003536')),
  top_bar_fill: svg(
    940,
    30,
    bar(ground('amber')) + '<path d="M16 9H924" stroke="#fff" stroke-width="5" opacity=".6" stroke-linecap="round"/>',
  ),
  top_bar_min: svg(
    46,
    46,
    `<path d="${circle(23, 23, 23)}" fill="#FFFDF8"/><path d="${circle(23, 23, 19)}" fill="#AD3F2D"/>`,
  ),
  top_bar_down_arrow: svg(30, 22, '<path d="M6 8H24L15 19Z" fill="#AD3F2D" stroke="#AD3F2D" stroke-width="4" stroke-linejoin="round"/>'),
  /** Throws the next pipe away. */
  top_bar_right_arrow: svg(
    80,
    108,
    solid(roundedBox(2, 2, 76, 104, 20), 'coral', { ground: 'even', depth: 6 }) +
      '<path d="M22 54H56M42 36L60 54L42 72" fill="none" stroke="#003536" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
};
