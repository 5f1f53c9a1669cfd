import { circle, cutTo, glint, roundedBox, solid } from '#task-framework/task-folder/drawing-kit';

/** Around the middle of their pictures, within 75 pixels. */

const SOLE =
  'M2 -74C26 -74 34 -54 32 -32C30 -14 22 -4 22 16C24 40 22 74 -4 74S-30 44 -28 18C-28 0 -36 -14 -34 -38C-32 -60 -20 -74 2 -74Z';
const slipper =
  solid(SOLE, 'sun', {
    pattern:
      '<path d="M-40 -58H40M-40 -38H40M-40 -18H40M-40 2H40M-40 22H40M-40 42H40M-40 62H40" stroke="#E3BC2C" stroke-width="5" opacity=".5"/>',
    depth: 7,
  }) +
  '<path d="M0 -48C-20 -36 -30 -16 -27 10M0 -48C18 -36 26 -18 21 10" fill="none" stroke="#00484A" stroke-width="14" stroke-linecap="round" opacity=".35" transform="translate(2 4)"/>' +
  '<path d="M0 -48C-20 -36 -30 -16 -27 10M0 -48C18 -36 26 -18 21 10" fill="none" stroke="#17827A" stroke-width="13" stroke-linecap="round"/>' +
  '<path d="M-3 -46C-20 -35 -30 -17 -28 6" fill="none" stroke="#6FBDB3" stroke-width="4" stroke-linecap="round"/>' +
  solid(circle(0, -50, 9), 'coral', { depth: 3 });

/** A palm leaf: fingers on both sides of a bent rib. */
const finger = (y: number, length: number, rise: number) =>
  [-1, 1]
    .map(
      (side) =>
        `M0 ${y}Q${side * 0.55 * length} ${y - rise - 15} ${side * length} ${y - rise + 10}Q${side * 0.5 * length} ${y - 0.3 * rise + 12} 0 ${y + 17}Z`,
    )
    .join('');
const leaf =
  '<path d="M0 40Q2 60 -4 73" fill="none" stroke="#8A5C31" stroke-width="9" stroke-linecap="round"/>' +
  [
    [40, 42, 4],
    [24, 58, 14],
    [4, 64, 22],
    [-16, 56, 28],
    [-34, 38, 28],
  ]
    .map(([y, length, rise]) => solid(finger(y, length, rise), 'leaf', { depth: 4 }))
    .join('') +
  solid('M0 -74Q13 -50 0 -18Q-13 -50 0 -74Z', 'leaf', { depth: 3 }) +
  '<path d="M0 -50V58" stroke="#A9DDB7" stroke-width="5" stroke-linecap="round"/>';

const slice = (turn: number, colour: string) =>
  `<path d="M0 -8Q-42 -30 -38 -82H38Q42 -30 0 -8Z" fill="${colour}" transform="rotate(${turn})"/>`;
const ball =
  solid(circle(0, 0, 70), 'cream', {
    pattern:
      slice(0, '#E2604F') + slice(120, '#4C79CC') + slice(240, '#FFBB01') + '<circle r="13" fill="#FFFDF8"/>',
    depth: 12,
  }) + glint(-30, -34, 14, 7);

/** The inner edge runs the other way round, which leaves the hole open. */
const RING = `${circle(0, 0, 72)}M-32 0a32 32 0 1 1 64 0a32 32 0 1 1 -64 0Z`;
const lifesaver =
  solid(RING, 'cream', {
    pattern: [45, 135, 225, 315]
      .map((turn) => `<path d="M-19 -80H19L12 -20H-12Z" fill="#E2604F" transform="rotate(${turn})"/>`)
      .join(''),
    depth: 8,
  }) +
  glint(-38, -40, 10, 5);

const HEAD = 'M0 -75C30 -75 46 -54 46 -28C46 0 26 20 0 20S-46 0 -46 -28C-46 -54 -30 -75 0 -75Z';
const STRINGS = 'M0 -64C24 -64 36 -48 36 -28C36 -6 20 10 0 10S-36 -6 -36 -28C-36 -48 -24 -64 0 -64Z';
const racket =
  solid(roundedBox(-9, 14, 18, 60, 8), 'wood', {
    pattern: '<path d="M-12 44H12M-12 54H12M-12 64H12" stroke="#8A5C31" stroke-width="4"/>',
    depth: 4,
  }) +
  solid(HEAD, 'blue', { ground: 'dark', depth: 6 }) +
  cutTo(
    STRINGS,
    `<path d="${STRINGS}" fill="#FFFDF8"/>` +
      '<path d="M-30 -70V20M-18 -70V20M-6 -70V20M6 -70V20M18 -70V20M30 -70V20M-50 -58H50M-50 -46H50M-50 -34H50M-50 -22H50M-50 -10H50M-50 2H50" stroke="#2C93B4" stroke-width="2.5" opacity=".65"/>',
  );

const shovel =
  solid('M-26 -73H26Q32 -73 30 -64V-62Q28 -40 10 -40H-10Q-28 -40 -30 -62V-64Q-32 -73 -26 -73Z', 'amber', {
    depth: 4,
  }) +
  solid(roundedBox(-8, -48, 16, 62, 6), 'amber', { ground: 'dark', depth: 4 }) +
  solid('M-30 4H30Q38 4 37 14C36 40 22 74 0 74S-36 40 -37 14Q-38 4 -30 4Z', 'coral', {
    pattern: '<path d="M0 14V58" stroke="#CF5F4C" stroke-width="8" stroke-linecap="round" opacity=".6"/>',
    depth: 8,
  }) +
  glint(-22, 22, 8, 4);

export const beachThings = { slipper, leaf, ball, lifesaver, racket, shovel };
