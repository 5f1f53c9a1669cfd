/*
 * Builds small square SVG pictures from the drawing kit's shapes. All but one are made once, when
 * the module loads; `speed` makes a picture for each call. The parts are joined as strings, and
 * SVG paints later parts over earlier ones, so the order of the parts decides what covers what.
 */
import { circle, glint, line, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';

const SIDE = 96;

const CREAM = '#fffdf8';

/**
 * Only cream strokes with nothing behind them, so it needs a darker ground to be seen.
 */
export const back = svg(SIDE, SIDE, line('M44 24L20 48L44 72M22 48H76', CREAM, 13));

/** Arrows to both sides: it can be pushed. */
export const thumb = svg(
  SIDE,
  SIDE,
  solid(circle(48, 48, 44), 'coral', { depth: 5 }) +
    line('M36 32L20 48L36 64M60 32L76 48L60 64', CREAM, 10),
);

/**
 * From the rim inwards, with the glint last so that no disc covers it.
 */
export const coin = svg(
  SIDE,
  SIDE,
  solid(circle(48, 48, 40), 'amber', { depth: 5 }) +
    `<path d="${circle(48, 48, 29)}" fill="#ffd56b" stroke="#de9100" stroke-width="4"/>` +
    `<path d="${circle(48, 48, 11)}" fill="#ffbb01"/>` +
    glint(33, 30, 7, 3),
);

/** A hoop with its net. */
export const basket = svg(
  SIDE,
  SIDE,
  line('M18 36L34 80M34 44L42 82M48 46V82M62 44L54 82M78 36L62 80', '#cbb591', 4) +
    line('M24 56Q48 66 72 56M30 70Q48 79 66 70', '#cbb591', 4) +
    `<ellipse cx="48" cy="32" rx="36" ry="13" fill="none" stroke="#cf5f4c" stroke-width="11"/>` +
    `<ellipse cx="48" cy="31" rx="36" ry="13" fill="none" stroke="#ef8470" stroke-width="7"/>`,
);

/**
 * The tilted barrel comes first, so the body hides its lower end; the wheels come last and overlap
 * the body's bottom edge.
 */
export const machine = svg(
  SIDE,
  SIDE,
  solid('M46 42L72 14L88 30L62 56Z', 'teal', { depth: 3 }) +
    solid(circle(80, 20, 10), 'coral', { depth: 3 }) +
    solid(roundedBox(12, 38, 52, 36, 9), 'cream', { depth: 4 }) +
    solid(circle(24, 78, 11), 'ink', { depth: 3 }) +
    solid(circle(54, 78, 11), 'ink', { depth: 3 }),
);

/** A ball with one, two or three lines of wind. */
export const speed = (lines: 1 | 2 | 3) =>
  svg(
    SIDE,
    SIDE,
    ['M8 48H34', 'M14 30H38', 'M14 66H38']
      .slice(0, lines)
      .map((path) => line(path, '#17827a', 7))
      .join('') +
      solid(circle(62, 48, 25), 'sun', { depth: 5 }) +
      line('M48 31Q60 48 48 65M76 31Q64 48 76 65', CREAM, 3.5) +
      glint(52, 34, 6, 3),
  );
