/*
 * Draws the monster's body without eyes, and the eyes as two separate frames of equal size, open
 * and closed. Body parts are painted from back to front: ears, body with its pattern, cheeks,
 * mouth, and last the light. Both eye frames are built from the same eyeball, so exchanging them
 * moves no outline.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, cutTo, glint, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

/**
 * Taken from the body's own material, so lids, spots and the mouth's outline stay in its colour.
 */
const { shade, deep } = tonesOf('violet');

/** Two bumps for the eyes, with room between them for what falls into the mouth. */
const BODY =
  'M200 84C186 84 184 70 176 46C164 8 112 4 100 52C94 76 70 92 48 128C16 182 16 258 34 318Q42 348 76 348H324Q358 348 366 318C384 258 384 182 352 128C330 92 306 76 300 52C288 4 236 8 224 46C216 70 214 84 200 84Z';
/**
 * Used as fill, as cutting shape and as outline; the outline comes last and covers the cut edge.
 */
const MOUTH = 'M124 150C124 122 158 112 200 112S276 122 276 150C276 190 244 214 200 214S124 190 124 150Z';

/**
 * Mirrored around x = 200, the middle of the frame: side -1 starts at x 82, side 1 at 318. Both
 * ends of the outline lie inside the body, which is painted later and hides the seam.
 */
const ear = (side: 1 | -1) =>
  solid(
    `M${200 + side * 118} 92C${200 + side * 132} 54 ${200 + side * 168} 40 ${200 + side * 186} 52C${200 + side * 188} 84 ${200 + side * 172} 116 ${200 + side * 146} 130Z`,
    'violet',
    { ground: 'dark', depth: 7 },
  );

const spots = [
  [74, 226, 15],
  [98, 262, 9],
  [330, 236, 13],
  [306, 272, 8],
] as const;

/** The eyes leave room for the juice that falls between them. */
const eyes = (one: (x: number) => string) => svg(156, 90, one(24) + one(132));
/**
 * The dark ellipse comes first and lies slightly lower, so it shows as a soft edge under the eye.
 */
const eyeball = (x: number, fill: string) =>
  `<ellipse cx="${x + 1}" cy="47" rx="24" ry="36" fill="${deep}" opacity=".4"/><ellipse cx="${x}" cy="45" rx="23" ry="35" fill="${fill}"/>`;
/** They look up. */
const open = (x: number) =>
  `${eyeball(x, '#FFFDF8')}<ellipse cx="${x}" cy="31" rx="14" ry="17" fill="#173E41"/><path d="${circle(x - 5, 24, 5)}" fill="#fff"/>`;
/**
 * The whole eyeball takes the shade tone as a lid, and the line sags 7 in its middle.
 */
const closed = (x: number) =>
  `${eyeball(x, shade)}<path d="M${x - 14} 48Q${x} 62 ${x + 14} 48" fill="none" stroke="${deep}" stroke-width="6" stroke-linecap="round"/>`;

export const monster: Frames = {
  monster: svg(
    400,
    350,
    ear(-1) +
      ear(1) +
      solid(BODY, 'violet', {
        depth: 20,
        pattern:
          `<path d="${spots.map(([x, y, radius]) => circle(x, y, radius)).join('')}" fill="${deep}" opacity=".3"/>` +
          '<ellipse cx="200" cy="330" rx="104" ry="92" fill="#E9DFFA" opacity=".8"/>',
      }) +
      `<ellipse cx="98" cy="178" rx="22" ry="15" fill="#E8867F" opacity=".6"/><ellipse cx="302" cy="178" rx="22" ry="15" fill="#E8867F" opacity=".6"/>` +
      `<path d="${MOUTH}" fill="#4A2E6B"/>` +
      cutTo(
        MOUTH,
        '<path d="M120 100H280V132Q200 112 120 132Z" fill="#2F1B4A"/><ellipse cx="200" cy="214" rx="58" ry="36" fill="#E8867F"/><path d="M200 190V214" stroke="#C75F5A" stroke-width="6" stroke-linecap="round"/>',
      ) +
      `<path d="${MOUTH}" fill="none" stroke="${deep}" stroke-width="8"/>` +
      glint(74, 150, 15, 6, 0.55),
  ),
  monster_eyes_open: eyes(open),
  monster_eyes_closed: eyes(closed),
};
