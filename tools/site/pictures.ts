import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import sharp from 'sharp';
import { filesUnder } from './files';

const iconSize = 120;
const densities = [1, 2, 3];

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

/** Draws each task's icon in three densities and makes the classes by which the app shows them. */
export async function writeTaskIcons(site: string) {
  const folder = join(site, 'assets/images/taskIcons');
  mkdirSync(folder, { recursive: true });
  const icons = filesUnder('tasks')
    .filter((file) => basename(file) === 'icon.svg')
    .map((file) => ({ file, key: basename(dirname(file)) }));

  await Promise.all(
    icons.flatMap(({ file, key }) =>
      densities.map((density) =>
        draw(file, iconSize * density, 96).toFile(join(folder, `${key}@${density}x.png`)),
      ),
    ),
  );
  const rules = [
    '[class*="draw_"] { background: center / contain no-repeat; }',
    '.draw_AppIcon { background-image: url("images/mark.svg"); }',
    ...icons.map(
      ({ key }) => `.draw_${key} { background-image: url("images/taskIcons/${key}@2x.png"); }`,
    ),
  ];
  writeFileSync(join(site, 'assets/icons.css'), rules.join('\n'));
}

/** At the size it is needed in, not scaled afterwards. `drawnHeight` is that of the source. */
function draw(source: string, height: number, drawnHeight = 150) {
  const density = Math.min(2400, Math.max(72, (72 * height) / drawnHeight));
  return sharp(source, { density }).resize({ height }).png({ palette: true, quality: 90 });
}
