/*
 * Draws the bomb, its explosion, a button and the frame that holds the lives, all as SVG text. The
 * first three are fixed pictures made once on import, while the frame is drawn for a given number
 * of lives and grows with it.
 */
import {
  circle,
  floorShadow,
  glint,
  ground,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';

export const bomb = svg(
  200,
  200,
  floorShadow(106, 178, 74, 18) +
    '<path d="M146 46Q158 16 180 26" fill="none" stroke="#B98650" stroke-width="9" stroke-linecap="round"/>' +
    solid('M128 42L154 62L142 78L116 58Z', 'ink', { depth: 4 }) +
    solid(circle(97, 102, 78), 'ink', { ground: 'dark', depth: 14 }) +
    glint(66, 64, 22, 11, 0.7) +
    `<path d="M182 6L188 20L200 24L189 31L190 46L179 36L166 42L171 28L162 17L176 18Z" fill="${ground('amber')}"/>`,
);

const puffs = [
  [100, 58, 46],
  [148, 86, 40],
  [136, 138, 44],
  [78, 146, 42],
  [50, 100, 42],
] as const;

/**
 * The puffs and a middle circle are joined into one path, so `solid` gets a single cloud instead
 * of six balls. The middle circle fills the space that the ring of puffs leaves.
 */
export const explosion = svg(
  200,
  200,
  solid(puffs.map(([x, y, radius]) => circle(x, y, radius)).join('') + circle(98, 104, 56), 'cream', {
    depth: 12,
  }) +
    `<path d="M100 50L112 82L146 74L124 102L148 130L114 124L100 156L88 124L54 132L76 102L52 76L88 82Z" fill="${ground('amber')}"/>`,
);

export const button = svg(
  200,
  100,
  `<path d="${roundedBox(4, 12, 192, 84, 40)}" fill="#003536"/>` +
    solid(roundedBox(4, 4, 192, 84, 40), 'teal', { ground: 'dark', depth: 5, rim: 0.5 }),
);

/** Pixels of the picture: as the board has them, but before it makes the holder smaller. */
const GAP = 31.4;
const PLACE = 135.7;

/** A frame of honeycomb at the edge of the screen. */
export function lifeHolder(count: number): string {
  // Three lives give 62.8 + 407.1, rounded to 470. It must be whole, because `scaled` in index.ts
  // finds the size by digits alone.
  const height = Math.round(2 * GAP + count * PLACE);
  const cells = Array.from({ length: count }, (_, i) => {
    const y = GAP + PLACE * (i + 0.5);
    // It is 128 tall in a place of 135.7, so 7.7 stays free between neighbours. The pale copy
    // shrinks towards the origin: the shift by 8 and 0.1 * y brings its middle back, and the 3
    // sets it slightly lower.
    const hexagon = `M80 ${y - 64}L136 ${y - 32}V${y + 32}L80 ${y + 64}L24 ${y + 32}V${y - 32}Z`;
    return (
      `<path d="${hexagon}" fill="${ground('amber', 'dark')}" stroke="#FFF0BF" stroke-width="5" stroke-linejoin="round"/>` +
      `<path d="${hexagon}" fill="#FFF0BF" opacity=".55" transform="translate(8 ${0.1 * y + 3}) scale(.9)"/>`
    );
  });
  return svg(
    160,
    height,
    solid(roundedBox(4, 6, 152, height - 12, 30), 'wood', { depth: 8 }) + cells.join(''),
  );
}
