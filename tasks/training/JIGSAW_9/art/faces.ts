/*
 * Parts of a face, set around x = 0 and shared by the animals.
 */
import { dot, fill, line, mirrored, oval } from './paint';

export const INK = '#173E41';

/**
 * Computed for both sides instead of mirrored, so that the glints sit at the upper left in both
 * eyes: size 30 puts them 9 left and 10.5 up.
 */
export const eyes = (dx: number, y: number, size = 30) =>
  [-dx, dx]
    .map((x) => dot(x, y, size, INK) + dot(x - 0.3 * size, y - 0.35 * size, 0.34 * size, '#fff'))
    .join('');
export const cheeks = (dx: number, y: number) => mirrored(oval(-dx, y, 36, 23, '#F08A80', 0.55));
export const mouth = (y: number, width = 34) =>
  line(
    `M${-width} ${y}Q${-width / 2} ${y + 24} 0 ${y}Q${width / 2} ${y + 24} ${width} ${y}`,
    INK,
    8,
  );
export const nose = (y: number, colour: string) =>
  fill(
    `M-24 ${y - 14}Q0 ${y - 24} 24 ${y - 14}Q20 ${y + 8} 0 ${y + 14}Q-20 ${y + 8}-24 ${y - 14}Z`,
    colour,
  );
