/*
 * Draws the pictures of two skins as SVG text, keyed by frame name. Small helpers build discs and
 * marks from strings; one skin gets its marks finished, the other as a row of frames in which the
 * strokes grow. The names must match the frames that the skins ask for.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import type { Art, Frames } from '#task-framework/task-folder/art';

const TEAL = '#00615c';
const CREAM = '#fffdf8';
const GREEN = '#47a66b';
const CORAL = '#cf5f4c';

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`;

/** A disc that lies wholly within the circle that takes taps. */
const disc = (size: number, radius: number) =>
  svg(size, size, `<circle cx="${size / 2}" cy="${size / 2}" r="${radius}" fill="${TEAL}"/>`);

const MARK_SIZE = 200;

/** The part of a line from its start that is drawn already. */
const stroke = (path: string, part: number) =>
  `<path d="${path}" pathLength="1" stroke-dasharray="${part} 2" fill="none" stroke="${CREAM}" stroke-width="20" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * The path counts as 1 long, so a dash of `part` shows that share of it and the gap of 2 hides the
 * rest. Left out, `part` gives the finished mark.
 */
const tick = (part = 1) =>
  svg(
    MARK_SIZE,
    MARK_SIZE,
    `<circle cx="100" cy="100" r="94" fill="${CREAM}"/><circle cx="100" cy="100" r="84" fill="${GREEN}"/>` +
      stroke('M62 103L89 130L139 73', part),
  );

const cross = (part = 1) => {
  const square = (size: number, corner: number, colour: string) =>
    `<rect x="${100 - size / 2}" y="${100 - size / 2}" width="${size}" height="${size}" rx="${corner}" fill="${colour}" transform="rotate(45 100 100)"/>`;
  // The lines are drawn one after the other, each in its half of the time: at `part` 0.75 the
  // first is clamped from 1.5 to 1 and the second stands at 0.5.
  const lines = ['M72 72L128 128', 'M128 72L72 128'].map((path, i) =>
    stroke(path, Math.min(Math.max(2 * part - i, 0), 1)),
  );
  return svg(
    MARK_SIZE,
    MARK_SIZE,
    square(150, 34, CREAM) + square(130, 26, CORAL) + lines.join(''),
  );
};

/** The same mark drawn bit by bit. */
const steps = (name: string, draw: (part: number) => string): Frames =>
  Object.fromEntries(
    Array.from({ length: 14 }, (_, i) => [
      `${name}_${String(i).padStart(5, '0')}.png`,
      draw((i + 1) / 14),
    ]),
  );

const { width, height } = TEST_SIZE;

/**
 * The frame width of 340 is repeated in the skins, which place the mark by it, so change both
 * together. Radii must stay inside the board's tap circles: 106 of 280 is 0.379 of the width, and
 * taps count out to 0.405.
 */
export default {
  /** Plain paper: nothing draws the eye but the shapes. */
  background: svg(width, height, '<rect width="100%" height="100%" fill="#f7efe0"/>'),
  essential: {
    'shapeSmall.png': disc(280, 106),
    'shapeBig.png': disc(460, 171),
    'ok.png': tick(),
    'ko.png': cross(),
  },
  old: {
    'shapeSmall.png': disc(340, 130),
    'shapeBig.png': disc(540, 203),
    ...steps('right', tick),
    ...steps('wrong', cross),
  },
} satisfies Art;
