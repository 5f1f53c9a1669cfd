// Makes a clip from a running game, with every picture in it, however slow the machine:
// npx tsx tools/record.ts 'training/TWIST_IT/?level=3&seed=7' clip.mp4 [--seconds 3] [--size 640x360] [--tap 1.5,320,180]…
// A tap is its second in the clip and its place. A stroke is the second of its end, and both its ends:
// --stroke 1.4,50,60,400,300. A script that prepares the scene in the page: --run 'TWIST_IT.task.…'.
import ffmpeg from '@ffmpeg-installer/ffmpeg';
import type { Page } from '@playwright/test';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { pipeline } from 'node:stream/promises';
import { parseArgs } from 'node:util';
import { measureSite } from './measure/site';

const PICTURES_PER_S = 30;
const STEP_MS = 1000 / PICTURES_PER_S;

const { values: options, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    seconds: { type: 'string', default: '3' },
    size: { type: 'string', default: '640x360' },
    tap: { type: 'string', multiple: true, default: [] },
    stroke: { type: 'string', multiple: true, default: [] },
    run: { type: 'string', default: '' },
  },
});
const [address, file] = positionals;
const [width, height] = options.size.split('x').map(Number);
const numbersOf = (values: string[]) => values.map((value) => value.split(',').map(Number));
const taps = numbersOf(options.tap);
const strokes = numbersOf(options.stroke);
/** How long a stroke takes. */
const STROKE_PICTURES = 12;

/** Moves what the page animates by itself, which knows nothing of the stepped clock. */
function stepAnimations(stepMs: number) {
  for (const animation of document.getAnimations()) {
    animation.pause();
    animation.currentTime = Number(animation.currentTime) + stepMs;
    const { endTime } = animation.effect!.getComputedTiming();
    if (animation.currentTime >= Number(endTime)) animation.finish();
  }
}

/** Draws on with the strokes that are under way. */
async function draw(page: Page, picture: number) {
  for (const [second, fromX, fromY, toX, toY] of strokes) {
    const share = 1 - (Math.round(second * PICTURES_PER_S) - picture) / STROKE_PICTURES;
    if (share < 0 || share > 1) continue;
    await page.mouse.move(fromX + share * (toX - fromX), fromY + share * (toY - fromY));
    if (share === 0) await page.mouse.down();
    if (share === 1) await page.mouse.up();
  }
}

async function* takePictures(page: Page) {
  for (let i = 0; i < Number(options.seconds) * PICTURES_PER_S; i++) {
    for (const [second, x, y] of taps) {
      if (Math.round(second * PICTURES_PER_S) === i) await page.mouse.click(x, y);
    }
    await draw(page, i);
    // The clock takes whole milliseconds.
    await page.clock.runFor(Math.round((i + 1) * STEP_MS) - Math.round(i * STEP_MS));
    await page.evaluate(stepAnimations, STEP_MS);
    yield await page.screenshot({ type: 'jpeg', quality: 95 });
  }
}

await measureSite(`${address} → ${file}`, async (openPage) => {
  const page = await openPage({ width, height });
  // Without this the development panels lie over the game.
  await page.addInitScript("window['$rootScope.isProduction'] = true");
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(1);
  await page.goto(`/assets/tasks/${address}`);
  const [, key] = address.split('/');
  while (!(await page.evaluate(`${key}.task?.has_init_game`))) await page.clock.runFor(STEP_MS);
  await page.evaluate(options.run);

  const input = ['-f', 'image2pipe', '-framerate', String(PICTURES_PER_S), '-i', '-'];
  const output = ['-c:v', 'libx264', '-pix_fmt', 'yuv420p', '-movflags', '+faststart', '-y', file];
  const encoder = spawn(ffmpeg.path, ['-loglevel', 'error', ...input, ...output], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  const whenDone = once(encoder, 'close');
  await pipeline(takePictures(page), encoder.stdin);
  const [code] = await whenDone;
  if (code !== 0) throw new Error('ffmpeg could not make the clip: see above');
  return { pictures: Number(options.seconds) * PICTURES_PER_S };
});
