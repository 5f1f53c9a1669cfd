/*
 * Rasterizes SVG drawings and lays them onto one sheet, in one of two ways. An atlas trims
 * transparent margins, lets a packer choose the places and describes them in a JSON table, so that
 * a frame can be drawn as if it still had its margins. A grid puts untrimmed frames of one size
 * into rows and needs no table. Both copy raw RGBA pixels into an empty, transparent sheet, which
 * is turned into a picture file at the end.
 */
import { basename } from 'node:path';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { AssetSource } from '#task-framework/task-folder/assets';
import { type Pixels, pixelsFile, rasterize } from './pictures';

/** Every device that runs the app holds textures of this size. */
const LARGEST_SHEET = 4096;
/** Keeps neighbours from shining through when a frame is drawn between two pixels. */
const GAP = 2;

interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

interface Frame {
  name: string;
  pixels: Pixels;
  /** What of the picture is kept. */
  kept: Box;
  /** How many times its edge pixels are repeated around it. */
  edge: number;
}

export interface Atlas {
  picture: Buffer;
  /** The frame table: a JSON hash. */
  table: string;
}

export async function packAtlas(
  drawings: ReadonlyMap<string, string>,
  path: string,
  { scale = 1, trim = true, tiled = [] }: AssetSource = {},
): Promise<Atlas> {
  const frames = await Promise.all(
    Array.from(drawings, async ([name, svg]): Promise<Frame> => {
      const pixels = await rasterize(svg, scale);
      const isTiled = tiled.includes(name);
      // A tiled frame has to keep its full size, as its copies would otherwise join at the wrong
      // distance.
      const kept = trim && !isTiled ? contentOf(pixels) : wholeOf(pixels);
      return { name, pixels, kept, edge: isTiled ? GAP : 0 };
    }),
  );

  const packer = new MaxRectsPacker(LARGEST_SHEET, LARGEST_SHEET, GAP, {
    smart: true,
    pot: false,
    square: false,
    allowRotation: false,
    border: GAP,
  });
  for (const frame of frames) {
    const { kept, edge } = frame;
    // The repeated edge needs room on both sides: a tiled frame of 16 × 16 with an edge of 2 takes
    // 20 × 20.
    packer.add(kept.w + 2 * edge, kept.h + 2 * edge, frame);
  }
  // The packer opens another bin when one is full, but an atlas has one picture and one table.
  if (packer.bins.length > 1) {
    const size = `${LARGEST_SHEET} × ${LARGEST_SHEET}`;
    throw new Error(`The frames don't fit on one sheet of ${size}: make two atlases of them`);
  }

  const [{ width, height, rects }] = packer.bins;
  const sheet = emptyPixels(width, height);
  const places = new Map<string, Box>();
  for (const { x, y, data } of rects) {
    const { name, pixels, kept, edge } = data as Frame;
    copy(pixels, kept, sheet, x + edge, y + edge, edge);
    // The table points at the frame inside its repeated edge. Places are kept by name, so the
    // table can follow the order of the drawings, whatever order the packer returns.
    places.set(name, { x: x + edge, y: y + edge, w: kept.w, h: kept.h });
  }

  const table = {
    frames: Object.fromEntries(
      frames.map(({ name, pixels, kept }) => [
        name,
        {
          frame: places.get(name),
          rotated: false,
          trimmed: kept.w < pixels.width || kept.h < pixels.height,
          spriteSourceSize: kept,
          sourceSize: { w: pixels.width, h: pixels.height },
        },
      ]),
    ),
    meta: {
      image: basename(path),
      format: 'RGBA8888',
      size: { w: width, h: height },
      scale: String(scale),
    },
  };
  return { picture: await pixelsFile(sheet, path), table: JSON.stringify(table) };
}

/** Frames of one size in rows, in the order of their names. */
export async function packGrid(
  drawings: ReadonlyMap<string, string>,
  path: string,
  cell: { width: number; height: number },
  { scale = 1, columns = drawings.size }: AssetSource = {},
): Promise<Buffer> {
  const { width, height } = cell;
  // Three frames in two columns need two rows; the cell left over stays transparent. Without
  // `columns` all frames share one row.
  const sheet = emptyPixels(width * columns, height * Math.ceil(drawings.size / columns));
  const frames = await Promise.all(
    Array.from(drawings, async ([name, svg]) => ({ name, pixels: await rasterize(svg, scale) })),
  );
  frames.forEach(({ name, pixels }, i) => {
    // The cell is measured in pixels after scaling: a drawing of 4 × 4 at scale 2 needs a cell of
    // 8 × 8.
    if (pixels.width !== width || pixels.height !== height) {
      const size = `${pixels.width} × ${pixels.height}`;
      throw new Error(`The frame ${name} has ${size} pixels, must have ${width} × ${height}`);
    }
    const left = width * (i % columns);
    copy(pixels, wholeOf(pixels), sheet, left, height * Math.floor(i / columns), 0);
  });
  return pixelsFile(sheet, path);
}

const emptyPixels = (width: number, height: number): Pixels => ({
  width,
  height,
  data: Buffer.alloc(4 * width * height),
});

const wholeOf = ({ width, height }: Pixels): Box => ({ x: 0, y: 0, w: width, h: height });

/** The smallest box around all that can be seen, at least one pixel. */
function contentOf({ width, height, data }: Pixels): Box {
  // The box starts inside out, so the first visible pixel sets all four sides. Right and bottom
  // lie one past the last such pixel: columns 10 to 29 give 10 and 30, a width of 20.
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // Only alpha counts; even a faint pixel is kept.
      if (data[4 * (y * width + x) + 3] === 0) continue;
      left = Math.min(left, x);
      right = Math.max(right, x + 1);
      top = Math.min(top, y);
      bottom = Math.max(bottom, y + 1);
    }
  }
  // Nothing was visible. One transparent pixel stands for the frame, so that it still has a place
  // in the table.
  if (right === 0) return { x: 0, y: 0, w: 1, h: 1 };
  return { x: left, y: top, w: right - left, h: bottom - top };
}

/** Copies a part of a picture, and its edge pixels as often as asked. */
function copy(from: Pixels, part: Box, to: Pixels, left: number, top: number, edge: number) {
  const within = (value: number, length: number) => Math.max(0, Math.min(length - 1, value));
  const start = (pixels: Pixels, x: number, y: number) => 4 * (y * pixels.width + x);
  // Rows outside the part repeat its first or last row: with a height of 16 and an edge of 2, y
  // runs from -2 to 17, and -2 reads row 0 while 17 reads row 15.
  for (let y = -edge; y < part.h + edge; y++) {
    const row = part.y + within(y, part.h);
    const source = start(from, part.x, row);
    from.data.copy(to.data, start(to, left, top + y), source, source + 4 * part.w);
    // As this also runs for the repeated rows, the corners are filled too.
    for (let x = 1; x <= edge; x++) {
      from.data.copy(to.data, start(to, left - x, top + y), source, source + 4);
      const last = source + 4 * (part.w - 1);
      from.data.copy(to.data, start(to, left + part.w - 1 + x, top + y), last, last + 4);
    }
  }
}
