/*
 * Draws the frames of the gun: its base, the arm that turns on it, the smoke of a shot and the
 * stars of a combo. Each is built once, when the module loads, from shapes layered from the shadow
 * upwards. The smoke's frames take their names and their number from the shared list, whose order
 * is also the order in which the cloud spreads and fades.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { MARKS, circle, placed, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { SMOKE } from '../pictures';

const nail = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="4.5" fill="#DE9100"/><circle cx="${x - 1}" cy="${y - 1.2}" r="2.6" fill="#FFF0BF"/>`;

/** A board with a place for the next token, and the disc on which the arm turns. */
const base = svg(
  252,
  132,
  `<path d="${roundedBox(2, 4, 248, 126, 62)}" fill="#003536" opacity=".28"/>` +
    solid(roundedBox(2, 2, 244, 122, 60), 'wood', {
      depth: 8,
      pattern:
        '<path d="M0 34H252M0 64H252M0 94H252" stroke="#8A5C31" stroke-width="2.5" opacity=".4"/>',
    }) +
    `<path d="${circle(66, 64, 56)}" fill="#8A5C31"/><path d="${circle(67, 66, 52)}" fill="#F0D2A6" opacity=".55"/>` +
    solid(circle(191, 64, 52), 'teal', { depth: 7 }),
);

/** Seen from above: a cup at the end of an arm, and a weight at the other one. */
const arm = svg(
  100,
  180,
  `<path d="${circle(53, 60, 36)}${roundedBox(41, 60, 24, 112, 10)}" fill="#003536" opacity=".22"/>` +
    solid(roundedBox(38, 60, 24, 112, 10), 'wood', { depth: 4 }) +
    solid(roundedBox(26, 146, 48, 30, 12), 'coral', { ground: 'dark', depth: 5 }) +
    solid(circle(50, 116, 22), 'amber', { depth: 4 }) +
    nail(50, 116) +
    // The tip shows where the shot goes.
    solid('M43 6Q50 -3 57 6L84 44H16Z', 'amber', { ground: 'even', depth: 4 }) +
    solid(circle(50, 56, 34), 'coral', { depth: 6 }) +
    '<circle cx="50" cy="56" r="24" fill="#8C3A2C" opacity=".75"/>' +
    '<path d="M28 61a24 24 0 0 0 44 0a25 21 0 0 1 -44 0Z" fill="#FFCABA" opacity=".6"/>',
);

/**
 * Six circles stand 60 degrees apart around the middle at (50, 50). Step 0 puts them 10 away with
 * radii of 12 and 16 in turn; step 3 puts them 28 away with radii of 18 and 22. As 28 + 22 = 50,
 * the left one then just touches the picture's edge, and a later step would reach beyond it.
 */
function puff(step: number): string {
  const spread = 10 + 6 * step;
  const clouds = Array.from({ length: 6 }, (_, i) => {
    const angle = (i * Math.PI) / 3;
    const radius = 12 + 2 * step + (i % 2) * 4;
    return circle(
      Math.round(50 + spread * Math.cos(angle)),
      Math.round(50 + spread * Math.sin(angle)),
      radius,
    );
  });
  // One path for the whole cloud keeps overlapping circles from looking denser. The opacity falls
  // from 0.95 to 0.41 at step 3 and would be below zero from step 6 on.
  return svg(
    100,
    100,
    `<path d="${clouds.join('')}" fill="#FFFDF8" opacity="${(0.95 - 0.18 * step).toFixed(2)}"/>`,
  );
}

export const catapult: Frames = {
  'canon-base.png': base,
  'canon.png': arm,
  ...Object.fromEntries(SMOKE.map((frame, step) => [frame, puff(step)])),
  'combo.png': svg(200, 110, placed(MARKS.star, 0, 8) + placed(MARKS.star, 92, 0, { scale: 1.1 })),
};
