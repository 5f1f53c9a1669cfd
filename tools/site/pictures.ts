import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import sharp from 'sharp';
import { filesUnder } from './files';

const iconSize = 120;
const densities = [1, 2, 3];

/** The shell's pictures and other files as they are; its texts go another way. */
export function copyAssets(site: string) {
  cpSync('assets', join(site, 'assets'), {
    recursive: true,
    filter: (path) => !/shell\.[^/\\]+\.json$/.test(path),
  });
}

/** Draws each task's icon in three densities and makes the classes by which the app shows them. */
export async function writeTaskIcons(site: string) {
  const folder = join(site, 'assets/images/taskIcons');
  mkdirSync(folder, { recursive: true });
  const icons = filesUnder('tasks').filter((file) => basename(file) === 'icon.svg');

  const rules = ['[class*="draw_"] { background: center / contain no-repeat; }'];
  rules.push('.draw_AppIcon { background-image: url("images/mark.svg"); }');
  for (const icon of icons) {
    const key = basename(dirname(icon));
    for (const density of densities) {
      const size = iconSize * density;
      // Drawn at the size it is needed in, not scaled afterwards.
      await sharp(icon, { density: (72 * size) / 96 })
        .resize(size, size)
        .png({ palette: true, quality: 90 })
        .toFile(join(folder, `${key}@${density}x.png`));
    }
    rules.push(`.draw_${key} { background-image: url("images/taskIcons/${key}@2x.png"); }`);
  }
  writeFileSync(join(site, 'assets/icons.css'), rules.join('\n'));
}
