import type { Frames } from '#task-framework/task-folder/art';
import { glint, solid } from '#task-framework/task-folder/drawing-kit';
import { JELLYFISH, KINDS, SWIM_CELLS } from '../kinds';
import { face, smile } from './face';
import { bothLooks } from './over';

const MIDDLE = JELLYFISH.width / 2;

/** An arm that waves once along its length. `turn` is the moment within the wave. */
function arm(x: number, length: number, turn: number, width: number): string {
  const [start, bend, middle, end] = [0, 0.25, 0.5, 1].map((at) => {
    const sway = 9 * Math.sin(2 * Math.PI * (at - turn));
    return `${(x + sway).toFixed(1)} ${112 + length * at}`;
  });
  return `<path d="M${start}Q${bend} ${middle}T${end}" fill="none" stroke-width="${width}" stroke-linecap="round"/>`;
}

/** It swims by drawing its bell together. */
function jellyfish(cell: number): string {
  const turn = cell / SWIM_CELLS;
  const pull = (1 - Math.cos(2 * Math.PI * turn)) / 2;
  const half = 100 - 12 * pull;
  const top = 18 - 12 * pull;
  const [left, right] = [MIDDLE - half, MIDDLE + half];
  const lobe = half / 2;
  const bell =
    `M${left} 112C${left - 4} 52 ${MIDDLE - 0.6 * half} ${top} ${MIDDLE} ${top}S${right + 4} 52 ${right} 112` +
    `q${-lobe / 2} 26 ${-lobe} 6${`q${-lobe / 2} 24 ${-lobe} 0`.repeat(2)}q${-lobe / 2} 20 ${-lobe} -6Z`;
  const arms = [
    arm(MIDDLE - 0.62 * half, 104, turn, 11),
    arm(MIDDLE - 0.22 * half, 132, turn + 0.2, 13),
    arm(MIDDLE + 0.22 * half, 126, turn + 0.4, 13),
    arm(MIDDLE + 0.62 * half, 100, turn + 0.6, 11),
  ].join('');
  return (
    `<g stroke="#BC4D71" transform="translate(2 2)">${arms}</g><g stroke="#FFA9BE">${arms}</g>` +
    solid(bell, 'pink', {
      pattern: [
        [-52, 44, 9],
        [-22, 30, 7],
        [30, 34, 10],
        [60, 58, 7],
      ]
        .map(
          ([x, y, r]) =>
            `<circle cx="${MIDDLE + x}" cy="${y + 4}" r="${r}" fill="#FFD5DF" opacity=".8"/>`,
        )
        .join(''),
      depth: 10,
    }) +
    face(MIDDLE, 80, 30, 8.5) +
    smile(MIDDLE, 90, 18) +
    glint(MIDDLE - 0.62 * half, 58, 16, 7)
  );
}

export const jellyfishes: Frames = Object.assign(
  {},
  ...Array.from({ length: SWIM_CELLS }, (_, cell) => {
    const { frameOf } = KINDS[4];
    return bothLooks(JELLYFISH, [frameOf(1, cell, false), frameOf(1, cell, true)], jellyfish(cell));
  }),
) as Frames;
