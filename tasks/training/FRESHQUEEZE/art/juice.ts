/*
 * Draws the running juice in every pipe colour: four spills that grow from the right edge and five
 * streams that fall from the top. Each colour's tones go through the same outlines, so the colours
 * match in shape frame by frame. The frame names carry the colour, which lets all sets merge into
 * one table.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';
import { PIPE_COLORS, type PipeColor } from '../pipes';
import { MATERIAL_OF } from './pipes';

/** Of the drop and of what lies in its shade. */
type Tones = Readonly<Record<'base' | 'shade', string>>;

/** A spill that grows to the left, with drops around it. */
const spill = (
  { base, shade }: Tones,
  path: string,
  ...drops: (readonly [x: number, y: number, radius: number])[]
) =>
  svg(
    160,
    160,
    `<path d="${path}" fill="${shade}" transform="translate(0 5)"/><path d="${path}${drops.map((drop) => circle(...drop)).join('')}" fill="${base}"/>`,
  );

/** A falling stream with waves at its sides. */
function stream({ base, shade }: Tones, length: number, phase: number): string {
  // Nine points down the stream; width is the distance from the centre line x = 45 to either side.
  // With phase 0 the top is 15 wide each way, and the stream broadens slightly as it falls.
  const points = Array.from({ length: 9 }, (_, i) => ({
    y: (length * i) / 8,
    width: 15 + 0.7 * i + 3.5 * Math.sin(phase + 1.7 * i),
  }));
  const side = (way: 1 | -1, from: typeof points) =>
    from
      .slice(1)
      .map(({ y, width }, i) => {
        // The slice drops the first point, so index i here means the point before the current one.
        const last = from[i];
        const x = (share: number) => 45 + way * (last.width + (width - last.width) * share);
        const middle = (last.y + y) / 2;
        // Both control points sit at half height, straight below the last point and straight above
        // the new one, so the pieces join without a kink.
        return `C${x(0)} ${middle} ${x(1)} ${middle} ${x(1)} ${y}`;
      })
      .join('');
  const [top, bottom] = [points[0], points[8]];
  // Down the left side, round the tip, up the right side. The points are copied first because
  // reverse changes an array in place. The tip hangs 14 below the length, half of the 28, so a
  // length of 462 ends at 476, inside the 490 frame.
  const body =
    `M${45 - top.width} 0${side(-1, points)}` +
    `Q45 ${length + 28} ${45 + bottom.width} ${length}${side(1, [...points].reverse())}Z`;
  const from = 0.08 * length + 9 * phase;
  return svg(
    90,
    490,
    `<path d="${body}" fill="${base}"/><path d="M55 ${from}V${from + 0.3 * length}M53 ${from + 0.44 * length}V${from + 0.6 * length}" stroke="${shade}" stroke-width="6" stroke-linecap="round"/>`,
  );
}

/**
 * The last three streams keep their length and move the phase by 2.1, about a third of a full
 * turn, so their side waves can repeat in a loop.
 */
const framesOf = (color: PipeColor, tones: Tones): Frames => ({
  [`board_liquid_${color}_1`]: spill(tones, 'M160 58C136 56 122 66 122 80S136 104 160 102Z'),
  [`board_liquid_${color}_2`]: spill(
    tones,
    'M160 50C120 40 84 50 80 78S118 122 160 110Z',
    [66, 54, 8],
  ),
  [`board_liquid_${color}_3`]: spill(
    tones,
    'M160 44C128 26 92 38 74 46S34 62 40 84S70 108 84 112S130 134 160 116Z',
    [34, 42, 9],
    [24, 112, 7],
    [70, 136, 8],
  ),
  [`board_liquid_${color}_4`]: spill(
    tones,
    'M160 40C136 16 104 22 84 32S42 34 28 56S16 88 30 104S64 116 82 126S136 146 160 120Z',
    [20, 32, 10],
    [12, 122, 8],
    [62, 146, 9],
    [54, 14, 7],
  ),
  [`pipe_liquid_${color}_1`]: stream(tones, 130, 0),
  [`pipe_liquid_${color}_2`]: stream(tones, 320, 1),
  [`pipe_liquid_${color}_3`]: stream(tones, 462, 2),
  [`pipe_liquid_${color}_4`]: stream(tones, 462, 4.1),
  [`pipe_liquid_${color}_5`]: stream(tones, 462, 6.2),
});

export const juice: Frames = Object.assign(
  {},
  ...PIPE_COLORS.map((color) => framesOf(color, tonesOf(MATERIAL_OF[color]))),
);
