import { disc, shape } from '#task-framework/task-folder/drawing-kit';
import { icon } from '../drawing/icon';
import { lit } from '../drawing/paint';
import { leaf } from '../drawing/shapes';
import type { ExerciseColours } from '../item';

/** The open flower of an exercise, with two rings of breath around it. */
export function flowerIcon({ sky, light, petals, heart }: ExerciseColours, count: number): string {
  const ring = (length: number, width: number, shift: number, fill: string) =>
    shape(
      Array.from({ length: count }, (_, i) =>
        leaf(48, 48, length, width, (360 * (i + shift)) / count),
      ).join(''),
      fill,
    );
  const width = 130 / count;
  return icon(
    [sky, light[2]],
    disc(48, 48, 43, '#FFFDF8', 'opacity=".3"') +
      disc(48, 48, 35, '#FFFDF8', 'opacity=".35"') +
      ring(36, 1.5 * width, 0, petals[0]) +
      ring(28, 1.35 * width, 0.5, petals[1]) +
      ring(19, 1.1 * width, 0, petals[2]) +
      disc(48, 48, 8, lit('#FFF7DF', heart, '#F2B33B')),
  );
}
