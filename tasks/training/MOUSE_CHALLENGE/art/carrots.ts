/*
 * Draws the carrots as SVG and gathers their frames in one record. For each height in
 * CARROT_HEIGHTS, carrot builds the drawing and bothLooks makes the frames from it under two
 * names, which differ in the last argument of frameOf.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { glint, solid } from '#task-framework/task-folder/drawing-kit';
import { CARROT_HEIGHTS, CARROT_WIDTH, KINDS } from '../kinds';
import { face, smile } from './face';
import { bothLooks } from './over';

/** All are equally thick: only the length differs. */
function carrot(height: number): string {
  // The root begins about a quarter of the way down, with the leaves above it. For a height of
  // 200, top is 50, end 198 and belly about 142.
  const top = height / 4;
  const end = height - 2;
  const belly = top + 0.62 * (end - top);
  const root = `M55 ${top + 3}C76 ${top - 6} 104 ${top} 104 ${top + 26}C104 ${belly} 74 ${end} 55 ${end}S6 ${belly} 6 ${top + 26}C6 ${top} 34 ${top - 6} 55 ${top + 3}Z`;
  const furrows = [0.5, 0.66, 0.8]
    .map((share, i) => {
      const y = top + share * (end - top);
      // The middle furrow comes from the left side, the other two from the right.
      return i % 2 ? `M0 ${y}H34` : `M110 ${y}H78`;
    })
    .join('');
  const leaf = (tipX: number, tipY: number, bend: number) =>
    `M55 ${top + 10}C${55 + bend - 12} ${0.7 * top} ${tipX - 12} ${tipY + 0.3 * top} ${tipX} ${tipY}C${tipX + 12} ${tipY + 0.3 * top} ${55 + bend + 12} ${0.7 * top} 55 ${top + 10}Z`;
  return (
    solid(leaf(24, 0.2 * top, -14), 'leaf', { ground: 'dark', depth: 4 }) +
    solid(leaf(86, 0.2 * top, 14), 'leaf', { ground: 'dark', depth: 4 }) +
    solid(leaf(55, 1, 0), 'leaf', { depth: 4 }) +
    solid(root, 'orange', {
      pattern: `<path d="${furrows}" stroke="#C4650F" stroke-width="4" stroke-linecap="round" opacity=".55"/>`,
      depth: 8,
    }) +
    face(55, top + 32, 17, 5.5) +
    smile(55, top + 41, 13) +
    glint(26, top + 16, 9, 4)
  );
}

export const carrots: Frames = Object.assign(
  {},
  ...CARROT_HEIGHTS.map((height, i) => {
    const { frameOf } = KINDS[2];
    // Carrots are numbered from 1, in the order of CARROT_HEIGHTS.
    const names = [frameOf(i + 1, 0, false), frameOf(i + 1, 0, true)] as const;
    return bothLooks({ width: CARROT_WIDTH, height }, names, carrot(height));
  }),
) as Frames;
