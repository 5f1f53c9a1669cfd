import type { Frames } from '#task-framework/task-folder/art';
import {
  MARKS,
  circle,
  cutTo,
  glint,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';

/** A wooden helmet, 220 wide: its colour is none of the moles'. */
const helmet =
  solid('M110 0C170 0 212 44 216 126H4C8 44 50 0 110 0Z', 'wood', {
    pattern:
      '<path d="M72 -4C52 40 48 80 48 130M148 -4C168 40 172 80 172 130M110 -4V130" fill="none" stroke="#8A5C31" stroke-width="5" opacity=".55"/>' +
      '<path d="M0 78Q110 108 220 78V96Q110 126 0 96Z" fill="#173E41" opacity=".75"/>',
    depth: 10,
  }) +
  solid(roundedBox(0, 118, 220, 32, 16), 'wood', { ground: 'dark', depth: 6 }) +
  glint(62, 42, 22, 9, 0.6);

/** A jagged line down the middle parts the halves. */
const CRACK = 'L118 24L104 46L116 70L102 94L114 118L110 160';
const left = cutTo(`M-20 -20H112V0${CRACK}H-20Z`, helmet);
const right = cutTo(`M240 -20H110V0${CRACK}H240Z`, helmet);

const point = (degrees: number, radius: number) => {
  const angle = (degrees * Math.PI) / 180;
  return [radius * Math.cos(angle), radius * Math.sin(angle)] as const;
};

const stars = [205, 270, 335, 40, 90, 140]
  .map((degrees) => {
    const [x, y] = point(degrees, 1);
    const size = 0.42 + 0.14 * y;
    return `<g transform="translate(${(120 + 92 * x).toFixed(1)} ${(44 + 21 * y).toFixed(1)}) scale(${size.toFixed(2)}) translate(-50 -50)">${MARKS.star}</g>`;
  })
  .join('');

/** A cloud of dust in three layers, lit from the upper left, with sparks that fly out of it. */
function boom(size: number, puffs: number, opacity: number): string {
  const middle = size / 2;
  const layer = (colour: string, share: number, shift: number) => {
    const circles = Array.from({ length: puffs }, (_, i) => {
      const [x, y] = point((360 * i) / puffs + 20, 0.27 * size);
      const radius = size * (i % 2 ? 0.15 : 0.12) * share;
      return circle(middle + x - shift, middle + y - shift, radius);
    });
    const heart = circle(middle - shift, middle - shift, 0.3 * size * share);
    return `<path d="${circles.join('')}${heart}" fill="${colour}"/>`;
  };
  const sparks = Array.from({ length: puffs }, (_, i) => {
    const [x, y] = point((360 * (i + 0.5)) / puffs + 20, 0.45 * size);
    return `<circle cx="${(middle + x).toFixed(1)}" cy="${(middle + y).toFixed(1)}" r="${i % 2 ? 6 : 9}" fill="#FFBB01"/>`;
  });
  return svg(
    size,
    size,
    `<g opacity="${opacity}">${layer('#CBB591', 1, 0)}${layer('#F6EAD3', 0.9, 0.012 * size)}${layer('#FFFDF8', 0.72, 0.03 * size)}</g>${sparks.join('')}`,
  );
}

export const extras: Frames = {
  helmet_left: svg(160, 150, left),
  helmet_right: svg(160, 150, `<g transform="translate(-60 0)">${right}</g>`),
  helmet_shadow: svg(
    220,
    90,
    '<ellipse cx="116" cy="30" rx="98" ry="22" fill="#003536" opacity=".3" filter="url(#soft8)"/>',
  ),
  bomb: svg(
    170,
    180,
    '<path d="M86 48C86 22 62 26 36 8" fill="none" stroke="#8A5C31" stroke-width="9" stroke-linecap="round"/>' +
      '<path d="M86 48C86 22 62 26 36 8" fill="none" stroke="#F0D2A6" stroke-width="4" stroke-linecap="round" stroke-dasharray="6 9"/>' +
      solid(roundedBox(64, 34, 44, 26, 8), 'ink', { depth: 4 }) +
      // Dark moles carry it, too.
      `<path d="${circle(85, 112, 68)}" fill="#FFFDF8" opacity=".85"/>` +
      solid(circle(85, 112, 63), 'ink', { depth: 11 }) +
      glint(58, 86, 17, 9) +
      glint(44, 112, 5, 4, 0.7),
  ),
  bomb_fire: svg(
    70,
    70,
    '<circle cx="35" cy="35" r="35" fill="url(#glow)"/>' +
      `<g transform="translate(10 10) scale(.5)">${MARKS.star}</g>` +
      '<circle cx="35" cy="35" r="7" fill="#FFFDF8"/>',
  ),
  stars: svg(240, 90, stars),
  boom01: boom(160, 7, 1),
  boom02: boom(220, 8, 0.95),
  boom03: boom(280, 9, 0.85),
  boom04: boom(340, 11, 0.7),
  /** The head is at the upper left, and it turns about the end of its handle. */
  hammer: svg(
    200,
    220,
    '<g transform="rotate(-42 180 200)">' +
      solid(roundedBox(170, 40, 20, 172, 10), 'wood', { depth: 5 }) +
      solid(roundedBox(112, 2, 136, 74, 18), 'wood', {
        pattern: '<path d="M112 0h26v80h-26ZM222 0h26v80h-26Z" fill="#8A5C31" opacity=".6"/>',
        depth: 9,
      }) +
      '</g>',
  ),
};
