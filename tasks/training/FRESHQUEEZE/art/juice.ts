import type { Frames } from '#task-framework/task-folder/art';
import { circle, svg } from '#task-framework/task-folder/drawing-kit';

/** Nearly white: the game colours it like the juice that flows. */
const BODY = '#FFFFFF';
const SHADE = '#D9D9D9';

const drops = (...places: (readonly [x: number, y: number, radius: number])[]) =>
  `<path d="${places.map((place) => circle(...place)).join('')}" fill="${BODY}"/>`;

/** A spill that grows to the left. */
const spill = (path: string, more = '') =>
  svg(
    160,
    160,
    `<path d="${path}" fill="${SHADE}" transform="translate(0 5)"/><path d="${path}" fill="${BODY}"/>${more}`,
  );

/** A falling stream with waves at its sides. */
function stream(length: number, phase: number): string {
  const points = Array.from({ length: 9 }, (_, i) => ({
    y: (length * i) / 8,
    width: 15 + 0.7 * i + 3.5 * Math.sin(phase + 1.7 * i),
  }));
  const side = (way: 1 | -1, from: typeof points) =>
    from
      .slice(1)
      .map(({ y, width }, i) => {
        const last = from[i];
        const x = (share: number) => 45 + way * (last.width + (width - last.width) * share);
        const middle = (last.y + y) / 2;
        return `C${x(0)} ${middle} ${x(1)} ${middle} ${x(1)} ${y}`;
      })
      .join('');
  const [top, bottom] = [points[0], points[8]];
  const body =
    `M${45 - top.width} 0${side(-1, points)}` +
    `Q45 ${length + 28} ${45 + bottom.width} ${length}${side(1, [...points].reverse())}Z`;
  const from = 0.08 * length + 9 * phase;
  return svg(
    90,
    490,
    `<path d="${body}" fill="${BODY}"/><path d="M55 ${from}V${from + 0.3 * length}M53 ${from + 0.44 * length}V${from + 0.6 * length}" stroke="${SHADE}" stroke-width="6" stroke-linecap="round"/>`,
  );
}

export const juice: Frames = {
  board_liquid_1: spill('M160 58C136 56 122 66 122 80S136 104 160 102Z'),
  board_liquid_2: spill('M160 50C120 40 84 50 80 78S118 122 160 110Z', drops([66, 54, 8])),
  board_liquid_3: spill(
    'M160 44C128 26 92 38 74 46S34 62 40 84S70 108 84 112S130 134 160 116Z',
    drops([34, 42, 9], [24, 112, 7], [70, 136, 8]),
  ),
  board_liquid_4: spill(
    'M160 40C136 16 104 22 84 32S42 34 28 56S16 88 30 104S64 116 82 126S136 146 160 120Z',
    drops([20, 32, 10], [12, 122, 8], [62, 146, 9], [54, 14, 7]),
  ),
  pipe_liquid_1: stream(130, 0),
  pipe_liquid_2: stream(320, 1),
  pipe_liquid_3: stream(462, 2),
  pipe_liquid_4: stream(462, 4.1),
  pipe_liquid_5: stream(462, 6.2),
};
