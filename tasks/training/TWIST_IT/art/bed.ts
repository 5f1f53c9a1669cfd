/*
 * Draws the board, the side panel, the clock face with its hand, the hint button and the four
 * corners of the selection frame. Small functions return pieces of SVG text, which are joined in
 * paint order, so a later piece covers an earlier one. The finished pictures are exported under
 * their frame names.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  glint,
  ground,
  roundedBox,
  solid,
  svg,
  wallShadow,
} from '#task-framework/task-folder/drawing-kit';

const BOARD = { width: 1425, height: 1036 };
const PANEL = { width: 440, height: 1036 };
/** Where the tiles lie, as the game measures it. */
const FIELD = { x: 112.6, y: 48.7, width: 1180.4, height: 927.6 };

/** A sunk place. */
const hollow = (x: number, y: number, width: number, height: number, corner: number, fill: string) =>
  `<path d="${roundedBox(x, y, width, height, corner)}" fill="#6B4526"/>` +
  `<path d="${roundedBox(x + 6, y + 9, width - 8, height - 11, corner - 4)}" fill="${fill}"/>`;

/** Lines along the planks. */
const grain = (width: number, height: number) =>
  Array.from({ length: 9 }, (_, i) => {
    // Steps of 0.618, wrapped at 1, spread the lines without an even rhythm: on the board, 1425
    // wide, the first ones stand at 0, about 881, 336 and 1217.
    const x = ((i * 0.618) % 1) * width;
    return `<path d="M${x} 0Q${x + (i % 2 ? 7 : -6)} ${height / 2} ${x} ${height}"/>`;
  }).join('');
const lines = (content: string) =>
  `<g fill="none" stroke="#8A5C31" stroke-width="3" opacity=".3">${content}</g>`;

/** A board of upright planks on the lawn, with room for its shadow. */
const planks = ({ width, height }: typeof BOARD, left: number, right: number) => {
  // Left and right are the margins beside the planks. For the board, 50 and 58 leave a shape from
  // 50 to 1367, and 16 stay free below it.
  const shape = roundedBox(left, 8, width - left - right, height - 24, 44);
  const pattern = lines(grain(width, height));
  return wallShadow(shape) + solid(shape, 'wood', { ground: 'even', depth: 9, pattern });
};

/**
 * The hollow reaches 14 beyond the field on each side. Its rim takes up to 9 of that, so the
 * lighter floor still lies under the whole field.
 */
const board = svg(
  BOARD.width,
  BOARD.height,
  planks(BOARD, 50, 58) +
    hollow(FIELD.x - 14, FIELD.y - 14, FIELD.width + 28, FIELD.height + 28, 36, '#B9946A'),
);

const panel = svg(
  PANEL.width,
  PANEL.height,
  planks(PANEL, 12, 20) +
    // Sockets for the clock and the target, a plate for the word.
    `<path d="${circle(230, 259, 136)}" fill="#6B4526"/><path d="${circle(231, 262, 130)}" fill="#9C7347"/>` +
    hollow(98, 402, 252, 258, 44, '#B9946A') +
    solid(roundedBox(60, 798, 320, 92, 30), 'teal', { ground: 'dark', depth: 6 }),
);

const clock = svg(
  320,
  320,
  solid(circle(160, 160, 156), 'teal', { depth: 14 }) +
    '<circle cx="160" cy="160" r="142" fill="#00484A"/><circle cx="160" cy="160" r="140.800" fill="#FFFDF8"/>',
);
/**
 * Has the same size as the clock and its axle at 160, 160, so the two middles meet when the
 * pictures are centred on each other, and a turn about the centre keeps the axle in place.
 */
const hand = svg(
  320,
  320,
  '<path d="M160 160V44" stroke="#00302F" stroke-width="24" stroke-linecap="round" opacity=".25" transform="translate(4 5)"/>' +
    '<path d="M160 160V44" stroke="#00484A" stroke-width="20" stroke-linecap="round"/>' +
    `<circle cx="160" cy="160" r="26" fill="${ground('coral')}"/>`,
);

/**
 * Drawn around x = 150. The hint scales it by .78 and moves it by 33, and 150 × .78 + 33 is 150
 * again, the middle of the 300 wide button.
 */
const bulb =
  solid('M150 16C172 16 188 32 188 52C188 66 180 73 175 80Q172 84 172 88H128Q128 84 125 80C120 73 112 66 112 52C112 32 128 16 150 16Z', 'amber', { depth: 5 }) +
  glint(136, 38, 8, 4) +
  '<path d="M132 92H168M138 100H162" stroke="#FFFDF8" stroke-width="6" stroke-linecap="round"/>';
const hint = svg(
  300,
  110,
  `<path d="${roundedBox(10, 10, 280, 84, 42)}" fill="#003536"/>` +
    solid(roundedBox(10, 3, 280, 84, 42), 'teal', { ground: 'dark', depth: 6 }) +
    `<g transform="translate(33 3) scale(.78)">${bulb}</g>`,
);

/**
 * One drawing of the top left corner, turned clockwise about the middle of its square: one turn
 * gives the top right, two the bottom right. The wide pale stroke must come first, as it shows 5.5
 * on both sides of the dark one.
 */
const corner = (turns: number) =>
  svg(
    80,
    80,
    `<g transform="rotate(${turns * 90} 40 40)" fill="none" stroke-linecap="round" stroke-linejoin="round">` +
      '<path d="M14 62V34Q14 14 34 14H62" stroke="#FFFDF8" stroke-width="26"/>' +
      '<path d="M14 62V34Q14 14 34 14H62" stroke="#00615C" stroke-width="15"/></g>',
  );

export const bed: Frames = {
  board,
  panel,
  hint,
  clock,
  clock_hand: hand,
  selector_top_left: corner(0),
  selector_top_right: corner(1),
  selector_bottom_right: corner(2),
  selector_bottom_left: corner(3),
};
