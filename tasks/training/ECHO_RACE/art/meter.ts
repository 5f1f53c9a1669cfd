/*
 * Draws the speedometer as two pictures of the same size, dial and needle. Both are built around
 * the same middle, so the needle stays on the scale when its whole picture is turned.
 */
import { circle, ground, solid, svg } from '#task-framework/task-folder/drawing-kit';

const SIDE = 512;
const MIDDLE = SIDE / 2;
/** Degrees from the top to each end of the scale. */
const REACH = 120;
const TONES = ['#47a66b', '#8fbf57', '#fbe56a', '#ffbb01', '#f0932e', '#e0655a'];

/**
 * Zero degrees is up and angles grow clockwise; SVG's y grows downward, hence the minus. at(90,
 * 100) gives "356.0 256.0".
 */
const at = (degrees: number, radius: number) => {
  const angle = (degrees * Math.PI) / 180;
  const [x, y] = [MIDDLE + radius * Math.sin(angle), MIDDLE - radius * Math.cos(angle)];
  return `${x.toFixed(1)} ${y.toFixed(1)}`;
};

const step = (2 * REACH) / TONES.length;
/**
 * Each tone has 240 / 6 = 40 degrees, less 1.5 at both ends as a gap: the first runs from -118.5
 * to -81.5.
 */
const scale = TONES.map((tone, i) => {
  const from = -REACH + i * step + 1.5;
  const to = from + step - 3;
  return `<path d="M${at(from, 196)}A196 196 0 0 1 ${at(to, 196)}" fill="none" stroke="${tone}" stroke-width="34"/>`;
}).join('');
/**
 * Thirteen ticks make twelve gaps of 20 degrees, and the even ones are longer and thicker.
 */
const ticks = Array.from({ length: 13 }, (_, i) => {
  const angle = -REACH + (i * 2 * REACH) / 12;
  const length = i % 2 === 0 ? 30 : 16;
  return `<path d="M${at(angle, 166)}L${at(angle, 166 - length)}" stroke="#fbf3e4" stroke-width="${i % 2 === 0 ? 8 : 5}" stroke-linecap="round"/>`;
}).join('');

export const dial = svg(
  SIDE,
  SIDE,
  solid(circle(MIDDLE, MIDDLE, 248), 'cream', { depth: 12 }) +
    `<path d="${circle(MIDDLE, MIDDLE, 222)}" fill="#00484a"/>` +
    scale +
    ticks,
);

/** It points up, and turns about the middle of the picture. */
export const needle = svg(
  SIDE,
  SIDE,
  `<path d="M${MIDDLE - 15} ${MIDDLE + 44}L${MIDDLE - 6} 86Q${MIDDLE} 74 ${MIDDLE + 6} 86L${MIDDLE + 15} ${MIDDLE + 44}Q${MIDDLE} ${MIDDLE + 62} ${MIDDLE - 15} ${MIDDLE + 44}Z" fill="${ground('coral')}"/>` +
    solid(circle(MIDDLE, MIDDLE, 34), 'cream', { depth: 5 }),
);
