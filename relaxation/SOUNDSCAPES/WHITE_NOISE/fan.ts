import { disc, line, oval, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { across, lit, round } from '../../drawing/paint';

const blade = shape(
  'M0-18C-70-40-96-110-56-150C-10-170 50-120 34-30Z',
  lit('#A9E0DC', '#4FB3AC', '#17827A'),
  'opacity=".92"',
);

const rings = [62, 100, 138].map((radius) =>
  disc(0, 0, radius, 'none', 'stroke="#FFFDF8" stroke-width="5" opacity=".75"'),
);
const bars = Array.from({ length: 12 }, (_, i) => {
  const angle = (Math.PI * i) / 6;
  const end = (radius: number) =>
    `${(radius * Math.cos(angle)).toFixed(1)} ${(radius * Math.sin(angle)).toFixed(1)}`;
  return `M${end(34)}L${end(168)}`;
}).join('');

/** A table fan on its foot, 420 high. */
export const fan =
  oval(16, 2, 140, 20, '#8A6A50', 'opacity=".35"') +
  shape('M-20-220H20L26-30H-26Z', across('#FFFDF8', '#F3E5CC', '#CBB591')) +
  shape('M-116 0C-116-34-60-46 0-46S116-34 116 0Z', lit('#FFFDF8', '#F0E1C8', '#CBB591')) +
  disc(34, -24, 8, '#EF8470') +
  disc(0, -250, 172, round('#E4F3EE', '#CFE8E2', '#B5DAD3')) +
  [0, 120, 240].map((turn) => placed(blade, 0, -250, { turn })).join('') +
  placed(rings.join('') + line(bars, '#FFFDF8', 4, 'opacity=".75"'), 0, -250) +
  disc(0, -250, 172, 'none', 'stroke="#FFFDF8" stroke-width="16"') +
  disc(4, -246, 176, 'none', 'stroke="#CBB591" stroke-width="4" opacity=".7"') +
  disc(0, -250, 34, lit('#FFCABA', '#EF8470', '#CF5F4C'));
