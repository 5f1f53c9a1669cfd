/** Places that lie evenly and yet in no order, each with a number of its own from 0 to 1. */
export const scatter = (
  count: number,
  width: number,
  height: number,
  draw: (x: number, y: number, chance: number) => string,
): string =>
  Array.from({ length: count }, (_, i) => {
    const x = Math.round(((i * 0.7548777) % 1) * width);
    const y = Math.round(((i * 0.5698403) % 1) * height);
    return draw(x, y, (i * 0.618034) % 1);
  }).join('');
