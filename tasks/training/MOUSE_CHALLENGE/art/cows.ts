import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  floorShadow,
  glint,
  roundedBox,
  solid,
} from '#task-framework/task-folder/drawing-kit';
import { COW, KINDS } from '../kinds';
import { face } from './face';
import { bothLooks } from './over';

const BODY =
  'M104 70C140 52 232 50 264 70C292 90 292 168 270 186C238 202 134 202 108 186C82 168 78 86 104 70Z';
const HEAD =
  'M66 30C96 30 112 50 110 80C110 112 100 140 66 140C32 140 22 112 22 80C20 50 36 30 66 30Z';

/** Places on the flank that the head leaves free, for each cow from the fewest to the most. */
const SPOTS: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [[160, 98], [234, 148]],
  [[146, 94], [216, 88], [180, 146], [252, 152]],
  [[142, 86], [196, 82], [250, 92], [164, 130], [222, 134], [140, 170], [194, 174]],
  [[136, 84], [176, 78], [216, 80], [256, 88], [154, 121], [196, 122], [238, 126], [134, 162], [176, 166], [218, 168], [256, 162]],
];

const spot = ([x, y]: readonly [number, number]) =>
  `<ellipse cx="${x}" cy="${y}" rx="16" ry="13.5" transform="rotate(-12 ${x} ${y})" fill="#173E41"/>`;

const leg = (x: number, isFar: boolean) =>
  solid(roundedBox(x, 160, 30, 70, 12), 'cream', {
    ground: isFar ? 'dark' : 'even',
    pattern: `<path d="M${x} 212h30v20h-30Z" fill="#2F5558"/>`,
    depth: 5,
  });

const ear = (path: string) => solid(path, 'cream', { ground: 'dark', depth: 5 });

const cow = (spots: readonly (readonly [number, number])[]) =>
  floorShadow(168, 228, 126, 12) +
  '<path d="M276 84C300 92 292 128 284 146" fill="none" stroke="#CBB591" stroke-width="9" stroke-linecap="round"/>' +
  solid(circle(284, 150, 11), 'ink', { depth: 3 }) +
  leg(134, true) +
  leg(216, true) +
  leg(104, false) +
  leg(246, false) +
  solid('M178 180H232Q232 210 205 210T178 180Z', 'rose', { depth: 5 }) +
  solid(BODY, 'cream', { pattern: spots.map(spot).join(''), depth: 11, shade: 0.5 }) +
  solid('M40 42C28 36 26 18 34 6C42 16 52 22 58 34ZM92 42C104 36 106 18 98 6C90 16 80 22 74 34Z', 'wood', {
    depth: 3,
  }) +
  ear('M30 54C14 40 2 46 2 58C4 72 20 76 32 70Z') +
  ear('M102 54C118 40 130 46 130 58C128 72 112 76 100 70Z') +
  solid(HEAD, 'cream', { depth: 8 }) +
  solid('M66 96C94 96 106 106 104 122C102 140 86 146 66 146S30 140 28 122C26 106 38 96 66 96Z', 'rose', {
    depth: 6,
  }) +
  '<ellipse cx="52" cy="116" rx="5" ry="7" fill="#7E2E2C" opacity=".7"/><ellipse cx="80" cy="116" rx="5" ry="7" fill="#7E2E2C" opacity=".7"/>' +
  face(66, 74, 19, 7) +
  glint(46, 48, 10, 5, 0.7);

export const cows: Frames = Object.assign(
  {},
  ...SPOTS.map((spots, i) => {
    const { frameOf } = KINDS[1];
    return bothLooks(COW, [frameOf(i + 1, 0, false), frameOf(i + 1, 0, true)], cow(spots));
  }),
) as Frames;
