import { eye, line, oval } from '#task-framework/task-folder/drawing-kit';

/** Eyes and cheeks on both sides of a middle. */
export function face(x: number, y: number, apart: number, size: number): string {
  const cheek = (side: number) =>
    oval(x + side * (apart + 1.2 * size), y + 2.1 * size, 1.2 * size, 0.8 * size, '#EF8470', 'opacity=".6"');
  return [-1, 1].map((side) => eye(x + side * apart, y, size) + cheek(side)).join('');
}

export const smile = (x: number, y: number, width: number) =>
  line(`M${x - width / 2} ${y}Q${x} ${y + 0.6 * width} ${x + width / 2} ${y}`, '#173E41', 4);
