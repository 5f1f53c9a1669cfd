import { disc, line, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { round } from '../../drawing/paint';

/** The ends of rays that spread over a disc like the seeds in a flower. */
const rays = (count: number, radius: number) =>
  Array.from({ length: count }, (_, i) => {
    const reach = radius * Math.sqrt((i + 0.5) / count);
    const angle = 2.39996 * i;
    return { x: reach * Math.cos(angle), y: reach * Math.sin(angle), reach };
  });

const HAIRS = Array.from({ length: 9 }, (_, i) => {
  const angle = ((i - 4) * 19 * Math.PI) / 180;
  return `M0-34L${(40 * Math.sin(angle)).toFixed(1)} ${(-34 - 40 * Math.cos(angle)).toFixed(1)}`;
}).join('');

/** A single seed under its parachute; its grain is the zero point. */
export const seed = line(`M0 0V-34${HAIRS}`, '#FFFDF8', 2.6) + oval(0, 6, 4.5, 12, '#8A6A4C');

/** By the middle of its head, 200 wide, on a stalk of 1200. Of an older one the wind has taken half the seeds. */
export function dandelion(isOld = false): string {
  const left = rays(90, 94).filter(({ x, y, reach }) => reach > 40 && !(isOld && x > 0.5 * y + 10));
  return (
    line('M0 8C14 200-30 500-60 1200', '#7DBF8B', 9) +
    shape('M-15 4H15C15 26 9 36 0 36S-15 26-15 4Z', '#3D9467') +
    disc(0, 0, 104, round('#FFFDF8aa', '#FFFDF877', '#FFFDF811'), isOld ? 'opacity=".3"' : '') +
    line(left.map(({ x, y }) => `M0 0L${x.toFixed(1)} ${y.toFixed(1)}`).join(''), '#FFFDF8', 1.6) +
    left
      .map(({ x, y, reach }) => disc(x, y, 4 + 0.05 * reach, '#FFFDF8', 'opacity=".85"'))
      .join('') +
    disc(0, 0, 13, '#D9B68C')
  );
}
