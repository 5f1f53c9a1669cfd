/*
 * Checks that the pieces of each picture can be told apart when it is cut into 3 by 3, 4 by 4 and
 * 5 by 5. Each SVG is rendered once, shrunk so that a piece becomes 16 pixels wide, and its pieces
 * are compared in pairs.
 */
import sharp from 'sharp';
import { expect, it } from 'vitest';
import { SIDE } from './paint';
import { pictures } from './pictures';

const CROP = 16;
/** Mean of all colour values, from 0 to 255. */
const LEAST_DIFFERENCE = 6;

/** A picture's crops, each reduced to 16 × 16. */
async function cropsOf(picture: Buffer, count: number): Promise<Buffer[]> {
  const side = CROP * count;
  const pixels = await sharp(picture).resize(side).removeAlpha().raw().toBuffer();
  const starts = Array.from({ length: count }, (_, i) => CROP * i);
  // Three bytes a pixel, which holds only because the alpha channel was removed.
  const row = (left: number, y: number) => {
    const start = 3 * (y * side + left);
    return pixels.subarray(start, start + 3 * CROP);
  };
  const rowsOf = (left: number, top: number) =>
    Array.from({ length: CROP }, (_, y) => row(left, top + y));
  return starts.flatMap((top) => starts.map((left) => Buffer.concat(rowsOf(left, top))));
}

const differenceOf = (a: Buffer, b: Buffer) =>
  a.reduce((sum, value, i) => sum + Math.abs(value - b[i]), 0) / a.length;

/**
 * Compares each pair once: 9 crops give 36 pairs, 25 give 300.
 */
const smallestDifference = (crops: readonly Buffer[]) =>
  Math.min(
    ...crops.flatMap((crop, i) => crops.slice(i + 1).map((other) => differenceOf(crop, other))),
  );

// Otherwise a picture could seem whole and not be it.
it('no two crops of a picture look alike', async () => {
  const faults = await Promise.all(
    Object.entries(pictures).map(async ([id, draw]) => {
      const svg = Buffer.from((draw as () => string)());
      // At a density of 72 the picture would be 780 wide; this one makes it 240.
      const picture = await sharp(svg, { density: (72 * 240) / SIDE })
        .png()
        .toBuffer();
      const differences = await Promise.all(
        [3, 4, 5].map(async (count) => smallestDifference(await cropsOf(picture, count))),
      );
      // Returns the faults instead of failing at once, so one run names all of them.
      return differences.every((difference) => difference >= LEAST_DIFFERENCE)
        ? []
        : [`${id}: ${differences.map((difference) => difference.toFixed(1)).join(', ')}`];
    }),
  );
  expect(faults.flat()).toEqual([]);
});
