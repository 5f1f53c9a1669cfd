import type { RandomSource } from '#task-framework/core/random';
import { round } from '../../drawing/paint';
import { disc, line, oval, shape } from '../../drawing/shapes';

const HAIRS = Array.from({ length: 9 }, (_, i) => {
  const angle = ((i - 4) * 19 * Math.PI) / 180;
  return `M0-34L${(40 * Math.sin(angle)).toFixed(1)} ${(-34 - 40 * Math.cos(angle)).toFixed(1)}`;
}).join('');

/** A single seed under its parachute; its grain is the zero point. */
export const seed = line(`M0 0V-34${HAIRS}`, '#FFFDF8', 2.6) + oval(0, 6, 4.5, 12, '#8A6A4C');

/** By the foot of its stalk, 330 high. `share` of its seeds are still there. */
export function dandelion(random: RandomSource, share: number): string {
  const rays = Array.from({ length: 46 }, () => {
    const angle = 2 * Math.PI * random();
    const reach = 62 + 26 * random();
    // The wind takes the seeds from the right side first.
    const isGone = Math.cos(angle) > 2.2 * share - 0.9;
    return isGone ? undefined : [reach * Math.cos(angle), -300 + reach * Math.sin(angle)];
  }).filter((end) => end !== undefined);
  return (
    line('M0 0C-18-90-16-200 0-292', '#7DBF8B', 9) +
    disc(
      0,
      -300,
      96,
      round('#FFFDF8cc', '#FFFDF866', '#FFFDF822'),
      share < 1 ? 'opacity=".35"' : '',
    ) +
    line(rays.map(([x, y]) => `M0-300L${x.toFixed(1)} ${y.toFixed(1)}`).join(''), '#FFFDF8', 2) +
    rays.map(([x, y]) => disc(x, y, 7, '#FFFDF8', 'opacity=".85"')).join('') +
    shape('M-14-292H14C14-270 8-262 0-262S-14-270-14-292Z', '#56A474') +
    disc(0, -302, 17, '#C79A68')
  );
}
