import sharp, { type Sharp } from 'sharp';
import type { AssetSource } from '#task-framework/task-folder/assets';

/** A picture as its pixels, four bytes each. */
export interface Pixels {
  width: number;
  height: number;
  data: Buffer;
}

const UNITS_PER_INCH = 72;

/** Draws an SVG at its own width and height, times `scale`. */
const drawn = (svg: string, scale: number) =>
  sharp(Buffer.from(svg), { density: UNITS_PER_INCH * scale });

export async function rasterize(svg: string, scale = 1): Promise<Pixels> {
  const { data, info } = await drawn(svg, scale)
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}

/** The file of a picture, as PNG or JPEG by the ending of its path. */
export async function pictureFile(
  svg: string,
  path: string,
  { scale = 1, palette }: Pick<AssetSource, 'scale' | 'palette'> = {},
): Promise<Buffer> {
  return encoded(drawn(svg, scale), path, palette);
}

export async function pixelsFile({ data, width, height }: Pixels, path: string): Promise<Buffer> {
  return encoded(sharp(data, { raw: { width, height, channels: 4 } }), path);
}

function encoded(picture: Sharp, path: string, palette = false): Promise<Buffer> {
  if (path.endsWith('.png')) {
    const colours = palette ? { palette, quality: 90 } : { adaptiveFiltering: true };
    return picture.png({ compressionLevel: 9, ...colours }).toBuffer();
  }
  if (/\.jpe?g$/.test(path)) {
    return picture.flatten({ background: '#fff' }).jpeg({ quality: 88, mozjpeg: true }).toBuffer();
  }
  throw new Error(`${path} must end in .png or .jpg`);
}
