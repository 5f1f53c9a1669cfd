import { TEST_SIZE } from '#host-contract/task-keys';
import { svg, tonesOf } from '../../task-folder/drawing-kit';

const NIGHT = '#003536';
const PAPER = '#F7EFE0';
const { light: cream } = tonesOf('cream');

const disc = (radius: number, colour: string) => `<circle r="${radius}" fill="${colour}"/>`;
const ring = (radius: number, width: number, colour: string) =>
  `<circle r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;
const lines = (path: string, width: number, colour: string) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A flat piece drawn around its middle, 160 units wide, as a picture of `size`. */
const piece = (size: number, content: string) =>
  svg(
    size,
    size,
    `<g transform="translate(${size / 2} ${size / 2}) scale(${size / 160})">${content}</g>`,
  );

/** A little less than the picture: a soft edge needs room. */
const BALL = 79;

/** The ball by where the cursor is. Ring and cross can be seen around it. */
export const balls = (size: number) => ({
  near: piece(size, disc(BALL, PAPER)),
  on: piece(size, disc(BALL, tonesOf('leaf').base) + ring(66, 8, cream)),
  off: piece(
    size,
    disc(BALL, tonesOf('coral').shade) + lines('M-28 -28L28 28M28 -28L-28 28', 16, NIGHT),
  ),
});

export const cursor = (size: number) =>
  piece(size, ring(58, 36, NIGHT) + ring(58, 20, tonesOf('amber').shade) + disc(12, NIGHT));

/** The ball's middle lies at (170, 149); the arrow ends outside the ball. */
export const placeCursorMark = svg(
  340,
  240,
  lines('M10 10C16 58 42 90 88 106M68 70L90 106L50 120', 11, cream),
);

const arrows = [0, 90, 180, 270].map(
  (angle) => `<g transform="rotate(${angle})">${lines('M-11 -55L0 -66L11 -55', 6.5, PAPER)}</g>`,
);

const { near, on, off } = balls(160);

/** The frames of the tests in which a large ball travels freely. */
export const LARGE_BALL_FRAMES = {
  'ball_default.png': near,
  'ball_ok.png': on,
  'ball_ko.png': off,
  'cursor.png': cursor(80),
  'placeCursorMark.png': placeCursorMark,
};

/** What all tracking tests show: their ground, and the joystick. */
export const TRACKING_ART = {
  css_background: svg(
    TEST_SIZE.width,
    TEST_SIZE.height,
    `<rect width="100%" height="100%" fill="${tonesOf('teal').deep}"/>`,
  ),
  joystick_back: piece(225, disc(76, NIGHT) + ring(76, 5, tonesOf('teal').light) + arrows.join('')),
  joystick_front: piece(114, disc(78, NIGHT) + disc(69, cream)),
};
