/**
 * Draws the signs for right and wrong answers as SVG strings in a box of 200 by 200 units, which
 * `size` scales. Each has a cream rim, made by a larger shape under a coloured one.
 */
const CREAM = '#FFFDF8';
const GREEN = '#47A66B';
const CORAL = '#CF5F4C';

/** Flat signs that say whether an answer was right. Their shape tells it, too. */
const mark = (size: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 200 200">${content}</svg>`;

const stroke = (path: string) =>
  `<path d="${path}" fill="none" stroke="${CREAM}" stroke-width="20" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * Turned about the centre, a square of 150 would reach 106 units out and be cut off at 100; its
 * corner radius of 34 brings the tips back to about 92.
 */
const standingSquare = (size: number, corner: number, colour: string) =>
  `<rect x="${100 - size / 2}" y="${100 - size / 2}" width="${size}" height="${size}" rx="${corner}" fill="${colour}" transform="rotate(45 100 100)"/>`;

export const tick = (size: number) =>
  mark(
    size,
    `<circle cx="100" cy="100" r="94" fill="${CREAM}"/><circle cx="100" cy="100" r="84" fill="${GREEN}"/>` +
      stroke('M62 103L89 130L139 73'),
  );

export const cross = (size: number) =>
  mark(
    size,
    standingSquare(150, 34, CREAM) +
      standingSquare(130, 26, CORAL) +
      stroke('M72 72L128 128M128 72L72 128'),
  );
