import { cpSync, mkdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';

export const densities = [1, 2, 3];

/** Pictures that are painted or shown as PNG, with their height in pixels. The drawings lie in assets/images. */
const drawnPictures = [
  ...densities.map((density) => ({
    file: `assessmentIcons/ASSESSMENT_AmPOr-big@${density}x.png`,
    drawing: 'assessmentIcons/ASSESSMENT_AmPOr-big.svg',
    height: 160 * density,
  })),
  {
    file: 'socialSharingIcons/logIntroSolvaro@3x.png',
    drawing: 'socialSharingIcons/logIntroSolvaro.svg',
    height: 1130,
  },
  { file: 'other/ageCircle.png', drawing: 'other/ageCircle.svg', height: 768 },
  ...Object.entries({
    AmPOr: 'assessmentIcons/ASSESSMENT_AmPOr-big',
    accuracy: 'flower-reasoning',
    coordination: 'flower-motor',
    focus: 'flower-attention',
    memory: 'flower-memory',
    perception: 'flower-perception',
  }).map(([name, drawing]) => ({
    file: `socialSharingIcons/${name}.png`,
    drawing: `${drawing}.svg`,
    height: 156,
  })),
];

/** The shell's pictures and other files as they are; its texts go another way. */
export function copyAssets(site: string) {
  cpSync('assets', join(site, 'assets'), {
    recursive: true,
    filter: (path) => !/shell\.[^/\\]+\.json$/.test(path),
  });
}

export async function writeDrawnPictures(site: string) {
  await Promise.all(
    drawnPictures.map(({ file, drawing, height }) => {
      const target = join(site, 'assets/images', file);
      mkdirSync(dirname(target), { recursive: true });
      return draw(join('assets/images', drawing), height).toFile(target);
    }),
  );
}

/** At the size it is needed in, not scaled afterwards. `drawnHeight` is that of the source. */
export function draw(source: string | Buffer, height: number, drawnHeight = 150) {
  const density = Math.min(2400, Math.max(72, (72 * height) / drawnHeight));
  return sharp(source, { density }).resize({ height }).png({ palette: true, quality: 90 });
}
