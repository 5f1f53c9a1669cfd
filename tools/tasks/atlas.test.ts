/*
 * Packs small SVG squares with real rasterizing and reads single pixels back from the sheet. One
 * test covers the atlas: trimming, scaling and the repeated edges of tiled frames. The other
 * covers the grid: its row order, its empty cells and the refusal of a frame of the wrong size.
 */
import sharp from 'sharp';
import { expect, it } from 'vitest';
import { packAtlas, packGrid } from './atlas';

const square = (size: number, from: number, length: number, colour: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
    <rect x="${from}" y="${from}" width="${length}" height="${length}" fill="${colour}"/>
  </svg>`;

async function reader(picture: Buffer) {
  const { data, info } = await sharp(picture).raw().toBuffer({ resolveWithObject: true });
  // Four bytes a pixel, row after row; this holds only while the picture decodes with an alpha
  // channel.
  return (x: number, y: number) => [...data.subarray(4 * (y * info.width + x)).subarray(0, 4)];
}

const RED = [255, 0, 0, 255];
const BLUE = [0, 0, 255, 255];

it('packs frames without their margins and repeats the edges of tiled ones', async () => {
  const drawings = new Map([
    ['balls/red.png', square(20, 5, 10, 'red')],
    ['water', square(8, 0, 8, 'blue')],
  ]);
  const { picture, table } = await packAtlas(drawings, 'a.png', { scale: 2, tiled: ['water'] });
  const { frames, meta } = JSON.parse(table);
  const pixelAt = await reader(picture);

  expect(meta).toMatchObject({ image: 'a.png', scale: '2' });
  const ball = frames['balls/red.png'];
  // The square spans 5 to 15 of 20 units; at scale 2 that is 10 to 30 of 40 pixels, so 20 wide.
  expect(ball.spriteSourceSize).toEqual({ x: 10, y: 10, w: 20, h: 20 });
  expect(ball.sourceSize).toEqual({ w: 40, h: 40 });
  expect(pixelAt(ball.frame.x, ball.frame.y)).toEqual(RED);
  expect(pixelAt(ball.frame.x + 19, ball.frame.y + 19)).toEqual(RED);

  // Tiled frames aren't trimmed, and their repeated edge lies outside the frame: 8 units at scale
  // 2 stay 16 pixels. The pixels diagonally beyond two corners must be blue too.
  const { x, y, w, h } = frames.water.frame;
  expect({ w, h }).toEqual({ w: 16, h: 16 });
  for (const [left, top] of [
    [x - 1, y - 1],
    [x + w, y + h],
  ]) {
    expect(pixelAt(left, top)).toEqual(BLUE);
  }
});

it('lays the frames of a sheet into rows, and refuses one of another size', async () => {
  const drawings = new Map([
    ['0', square(4, 0, 4, 'red')],
    ['1', square(4, 0, 4, 'red')],
    ['2', square(4, 0, 4, 'blue')],
  ]);
  const pixelAt = await reader(
    await packGrid(drawings, 'a.png', { width: 4, height: 4 }, { columns: 2 }),
  );
  // Three frames in two columns make an 8 × 8 sheet: frame 1 at the top right, frame 2 below frame
  // 0, and a transparent last cell.
  expect([pixelAt(7, 0), pixelAt(0, 4), pixelAt(7, 7)]).toEqual([RED, BLUE, [0, 0, 0, 0]]);

  drawings.set('3', square(5, 0, 5, 'red'));
  const odd = packGrid(drawings, 'a.png', { width: 4, height: 4 });
  await expect(odd).rejects.toThrow('The frame 3 has 5 × 5 pixels, must have 4 × 4');
});
