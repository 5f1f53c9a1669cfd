import type { Frames } from '#task-framework/task-folder/art';
import { circle, floorShadow, glint, solid } from '#task-framework/task-folder/drawing-kit';
import { KINDS, RABBIT } from '../kinds';
import { face } from './face';
import { bothLooks } from './over';

interface Pose {
  /** Height above the ground. */
  lift: number;
  /** 1 at rest, less when it crouches. */
  stretch: number;
  /** Degrees by which the ears lean outwards. */
  ears: number;
}

/** One hop: it crouches, jumps and lands. */
const HOP: readonly Pose[] = [
  { lift: 0, stretch: 1, ears: 10 },
  { lift: 0, stretch: 0.9, ears: 16 },
  { lift: 8, stretch: 1.03, ears: 20 },
  { lift: 20, stretch: 1.05, ears: 22 },
  { lift: 26, stretch: 1.02, ears: 14 },
  { lift: 20, stretch: 1.02, ears: 6 },
  { lift: 8, stretch: 1.02, ears: 2 },
  { lift: 0, stretch: 0.9, ears: 4 },
  { lift: 0, stretch: 0.96, ears: 8 },
];

const EAR = 'M115 104C98 92 96 44 115 34C134 44 132 92 115 104Z';
const INNER_EAR = 'M115 98C106 88 105 56 115 48C125 56 124 88 115 98Z';

const ear = (side: -1 | 1, lean: number) =>
  `<g transform="translate(${28 * side} 0) rotate(${side * lean} 115 104)">` +
  solid(EAR, 'cream', { depth: 6 }) +
  `<path d="${INNER_EAR}" fill="#F2A9A2"/></g>`;

const foot = (x: number) =>
  solid(`M${x - 25} 236a25 15 0 1 0 50 0a25 15 0 1 0 -50 0Z`, 'cream', { depth: 5 });

const paw = (x: number) => solid(`M${x - 12} 204a12 16 0 1 0 24 0a12 16 0 1 0 -24 0Z`, 'cream', { depth: 4 });

const rabbit = ({ lift, stretch, ears }: Pose) =>
  floorShadow(115, 248, 84 - lift, 10) +
  `<g transform="translate(115 ${250 - lift}) scale(${(2 - stretch).toFixed(2)} ${stretch}) translate(-115 -250)">` +
  solid(circle(176, 212, 17), 'cream', { ground: 'even', depth: 5 }) +
  ear(-1, ears) +
  ear(1, ears) +
  solid('M115 150C152 150 172 186 170 214C168 238 146 246 115 246S62 238 60 214C58 186 78 150 115 150Z', 'cream', {
    depth: 10,
  }) +
  '<ellipse cx="115" cy="214" rx="30" ry="26" fill="#FFFDF8"/>' +
  foot(80) +
  foot(150) +
  paw(92) +
  paw(138) +
  solid('M115 82C156 82 184 106 184 138C184 172 154 188 115 188S46 172 46 138C46 106 74 82 115 82Z', 'cream', {
    depth: 10,
  }) +
  face(115, 130, 30, 9) +
  '<path d="M107 146H123Q125 146 124 149Q120 156 115 156T106 149Q105 146 107 146Z" fill="#E8867F"/>' +
  '<path d="M115 156V161M115 161Q109 169 102 164M115 161Q121 169 128 164" fill="none" stroke="#173E41" stroke-width="4" stroke-linecap="round"/>' +
  glint(76, 104, 12, 6, 0.8) +
  '</g>';

export const rabbits: Frames = Object.assign(
  {},
  ...HOP.map((pose, cell) => {
    const { frameOf } = KINDS[3];
    return bothLooks(RABBIT, [frameOf(1, cell, false), frameOf(1, cell, true)], rabbit(pose));
  }),
) as Frames;
