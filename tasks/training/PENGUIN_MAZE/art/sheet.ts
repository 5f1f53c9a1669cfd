import type { Frames } from '#task-framework/task-folder/art';
import { svg } from '#task-framework/task-folder/drawing-kit';

interface Part {
  /** All of the picture from which frames are cut. */
  picture: string;
  columns: number;
  rows: number;
  /** The column of the sheet in which it begins. */
  from: number;
}

/** Frames of one size, numbered row by row over the whole sheet. What lies side by side there also meets in play. */
export const cutSheet = (size: number, columns: number, parts: readonly Part[]): Frames =>
  Object.fromEntries(
    parts.flatMap(({ picture, from, ...part }) =>
      Array.from({ length: part.columns * part.rows }, (_, i) => {
        const column = i % part.columns;
        const row = Math.floor(i / part.columns);
        const shifted = `<g transform="translate(${-size * column} ${-size * row})">${picture}</g>`;
        return [row * columns + from + column, svg(size, size, shifted)];
      }),
    ),
  );
