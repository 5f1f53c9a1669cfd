import sharp, { type Sharp } from 'sharp';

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
export async function pictureFile(svg: string, path: string, scale = 1): Promise<Buffer> {
  return encoded(drawn(svg, scale), path);
}

export async function pixelsFile({ data, width, height }: Pixels, path: string): Promise<Buffer> {
  return encoded(sharp(data, { raw: { width, height, channels: 4 } }), path);
}

function encoded(picture: Sharp, path: string): Promise<Buffer> {
  if (path.endsWith('.png')) {
    return picture.png({ compressionLevel: 9, adaptiveFiltering: true }).toBuffer();
  }
  if (/\.jpe?g$/.test(path)) {
    return picture.flatten({ background: '#fff' }).jpeg({ quality: 88, mozjpeg: true }).toBuffer();
  }
  throw new Error(`${path} must end in .png or .jpg`);
}
