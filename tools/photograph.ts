// Takes the pictures that a 3D game's photos.ts describes, and puts them into the game's files/ folder:
// npx tsx tools/photograph.ts ECHO_RACE [img/kids/van.png…]
import { chromium } from '@playwright/test';
import { build } from 'esbuild';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import type { Photo } from '#task-framework/scene3d/photos';
import { ensureChromium, findChromium } from './chromium.mjs';
import { buildEngines } from './engine/build';
import { giveUp } from './prepare.mjs';
import { writeWhole } from './tasks/files';
import { ROOT } from './tasks/places';
import { styleSheets } from './tasks/style-sheets';
import { findTasks, nameOf } from './tasks/task-folder';

/** Share of the picture that the thing fills, one way or the other. */
const FILLED = 0.94;
/** Pictures are taken larger and made smaller, for smooth edges. */
const SIDE = 1600;

const [key, ...wanted] = process.argv.slice(2);
const task = (await findTasks()).find((task) => task.key === key);
if (!task) giveUp(`There is no task ${key}. Say its key and, if you like, the files to make.`);
if (!existsSync(join(task!.folder, 'photos.ts'))) giveUp(`${nameOf(task!)} has no photos.ts.`);

const { outputFiles } = await build({
  stdin: {
    contents: `import photos from './photos';
      import { pose } from '#task-framework/scene3d/photos';
      Object.assign(window, { photos, pose });`,
    resolveDir: task!.folder,
  },
  bundle: true,
  tsconfig: join(ROOT, 'tsconfig.json'),
  plugins: [styleSheets],
  write: false,
});

ensureChromium();
const browser = await chromium.launch({ executablePath: findChromium() });
try {
  const page = await browser.newPage({ viewport: { width: SIDE, height: SIDE } });
  page.on('pageerror', (error) => giveUp(error.message));
  await page.setContent('<body style="margin: 0; height: 100vh"></body>');
  const engine = (await buildEngines()).get('playcanvas.min.js')!;
  await page.addScriptTag({ content: Buffer.from(engine).toString() });
  await page.addScriptTag({ content: outputFiles[0].text });

  const photos = await page.evaluate<Record<string, Pick<Photo, 'width' | 'height'>>>('photos');
  for (const [file, { width, height }] of Object.entries(photos)) {
    if (wanted.length > 0 && !wanted.includes(file)) continue;
    await page.evaluate(`pose(photos[${JSON.stringify(file)}])`);
    const taken = await page.screenshot({ omitBackground: true });
    await writeWhole(join(task!.folder, 'files', file), await cut(taken, width, height));
    console.log(`${file}: ${width} × ${height}`);
  }
} finally {
  await browser.close();
}

/** Puts what is to be seen into the middle, as large as it fits. */
async function cut(taken: Buffer, width: number, height: number): Promise<Buffer> {
  const background = { r: 0, g: 0, b: 0, alpha: 0 };
  const thing = await sharp(taken)
    .trim({ background })
    .resize({
      width: Math.round(width * FILLED),
      height: Math.round(height * FILLED),
      fit: 'inside',
    })
    .toBuffer();
  return sharp({ create: { width, height, channels: 4, background } })
    .composite([{ input: thing }])
    .png({ palette: true })
    .toBuffer();
}
