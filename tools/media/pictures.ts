import { readFileSync } from 'node:fs';
import sharp from 'sharp';
import type { Place } from '../../relaxation/item';
import { type Files, cached, hashOf } from '../tasks/files';
import { type Pixels, rasterize } from '../tasks/pictures';

const CUTS = [
  { name: 'Landscape', width: 2048, height: 1536, thumbnailWidth: 640 },
  { name: 'Portrait', width: 1080, height: 2340, thumbnailWidth: 360 },
];

/** In most places there is more to be seen on the ground than in the sky. */
const usualMiddle = 1400;

const ownCode = hashOf(JSON.stringify(sharp.versions), readFileSync(new URL(import.meta.url)));

/** The lying and the upright picture of a scene, each also small, and small and blurred. */
export async function scenePictures({ scene, middle = usualMiddle }: Place): Promise<Files> {
  let pixels: Promise<Pixels> | undefined;
  const files = CUTS.flatMap(({ name, width, height, thumbnailWidth }) => {
    const cut = async () => {
      const { data, ...size } = await (pixels ??= rasterize(scene));
      const place = {
        left: Math.round((size.width - width) / 2),
        top: Math.round((width > height ? middle : size.height / 2) - height / 2),
      };
      return sharp(data, { raw: { ...size, channels: 4 } }).extract({ ...place, width, height });
    };
    const thumbnail = async () => {
      const picture = await (await cut()).png({ compressionLevel: 1 }).toBuffer();
      return sharp(picture).resize(thumbnailWidth);
    };
    return [
      { file: `${name}.jpg`, quality: 82, draw: cut },
      { file: `${name}.thumbnail.jpg`, quality: 62, draw: thumbnail },
      {
        file: `${name}.thumbnail.blur.jpg`,
        quality: 62,
        draw: async () => (await thumbnail()).blur(16),
      },
    ];
  });
  return new Map(
    await Promise.all(
      files.map(async ({ file, quality, draw }) => {
        const make = async () =>
          (await draw())
            .flatten({ background: '#fff' })
            .jpeg({ quality, mozjpeg: true })
            .toBuffer();
        return [file, await cached([ownCode, scene, String(middle), file], make)] as const;
      }),
    ),
  );
}
