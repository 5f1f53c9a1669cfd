/*
 * Draws the frames of two clocks as SVG strings: a dial, a hand and a highlight for each, and a
 * rod. Dial and hand are separate frames, so the hand can turn over a face that stands still. Both
 * sizes share the same helpers, and the big dial is the small one scaled by 1.625.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, ground, solid, svg } from '#task-framework/task-folder/drawing-kit';

/** The game draws the time itself on the face's white. */
function face(x: number, y: number, scale = 1): string {
  const points = Array.from({ length: 12 }, (_, i) => {
    // The steps are 30 degrees and begin at three o'clock, where the cosine is 1. So every third
    // point falls on three, six, nine or twelve and gets the larger radius of 5.
    const angle = (Math.PI * i) / 6;
    const [dx, dy] = [119 * Math.cos(angle), 119 * Math.sin(angle)];
    return `<circle cx="${dx.toFixed(1)}" cy="${dy.toFixed(1)}" r="${i % 3 === 0 ? 5 : 3}" fill="#00615C"/>`;
  });
  return (
    `<g transform="translate(${x} ${y}) scale(${scale})">` +
    '<ellipse cx="6" cy="10" rx="142" ry="146" fill="#003536" opacity=".16" filter="url(#soft8)"/>' +
    solid(circle(0, 0, 154), 'teal', { depth: 18 }) +
    `<circle r="130" fill="#00484A"/><circle r="126" fill="#FFFDF8"/>${points.join('')}</g>`
  );
}

/** Points to nine o'clock; the picture is as large as the dial. */
function hand(size: number, length: number): string {
  // The pivot is the exact middle of a square picture, so turning the picture about its centre
  // leaves the pivot in place. For `hand(350, 115)` the line runs from 175 to 60.
  const middle = size / 2;
  const line = `M${middle} ${middle}H${middle - length}`;
  return svg(
    size,
    size,
    `<path d="${line}" stroke="#00302F" stroke-width="${length / 5}" stroke-linecap="round" opacity=".25" transform="translate(3 -4)"/>` +
      `<path d="${line}" stroke="#FFFDF8" stroke-width="${length / 5.5}" stroke-linecap="round"/>` +
      `<circle cx="${middle}" cy="${middle}" r="${length / 4.6}" fill="${ground('coral')}"/>`,
  );
}

const shine = (size: number, path: string, width: number) =>
  svg(
    size,
    size,
    `<path d="${path}" fill="none" stroke="#fff" stroke-width="${width}" stroke-linecap="round" opacity=".6"/>`,
  );

export const clocks: Frames = {
  clock_background: svg(361, 621, face(199, 455)),
  /** The clock hangs from it, high or low. */
  clock_rod: svg(36, 820, solid('M0 0H36V820H0Z', 'amber', { depth: 9 })),
  clock_foreground: hand(350, 115),
  clock_shine: shine(250, 'M16 93A102 102 0 0 1 80 43', 15),
  clockBig_background: svg(520, 520, face(260, 260, 1.625)),
  clockBig_foreground: hand(455, 150),
  clockBig_shine: shine(380, 'M18 138A156 156 0 0 1 113 62', 22),
};
