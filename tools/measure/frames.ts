// How smoothly a task runs on a slow machine, and what the framework itself takes.
// npm run measure -- frames CANDY_FACTORY
import type { Page } from '@playwright/test';
import { join } from 'node:path';
import { giveUp } from '../prepare.mjs';
import { bundleScript } from '../tasks/bundle';
import { findTasks } from '../tasks/task-folder';
import { measureSite, ms, quantile } from './site';

const SECONDS = 15;
const TAPS_A_SECOND = 4;

interface TaskPage {
  /** Time that the scripts of each frame took. */
  frames: number[];
  [key: string]: unknown;
}

function watchFrames() {
  const page = window as unknown as TaskPage;
  page.frames = [];
  window.alert = () => {}; // Closes the messages of tests.
  let current = 0;
  const { requestAnimationFrame } = window;
  window.requestAnimationFrame = (run) =>
    requestAnimationFrame((frameTime) => {
      const start = performance.now();
      run(frameTime);
      const took = performance.now() - start;
      // Several callbacks may share a frame.
      if (frameTime === current) page.frames[page.frames.length - 1] += took;
      else page.frames.push(took);
      current = frameTime;
    });
}

/** The game's own time; tests of the first generation have no steps. */
const readClock = (key: string) => {
  const entry = (window as unknown as TaskPage)[key] as {
    task?: { engineClock?: { ms: number } };
  };
  return entry.task?.engineClock?.ms;
};

async function play(page: Page, address: string, key: string, slowdown: number) {
  await page.goto(`${address}?level=3&sublevel=1&seed=7`);
  await page.waitForFunction('frames.length > 30');
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });

  await page.evaluate('frames = []');
  const start = performance.now();
  const clockAtStart = await page.evaluate(readClock, key);
  const { width, height } = page.viewportSize()!;
  for (let i = 0; performance.now() - start < SECONDS * 1000; i++) {
    // Spread evenly, and the same each time.
    await page.mouse.click(((i * 0.618) % 1) * width, ((i * 0.755) % 1) * height);
    await page.waitForTimeout(1000 / TAPS_A_SECOND);
  }
  const seconds = (performance.now() - start) / 1000;
  const clock = await page.evaluate(readClock, key);
  const frames = await page.evaluate<number[]>('frames');
  return {
    steps: clock === undefined ? undefined : ((clock - clockAtStart!) * 60) / 1000 / seconds,
    drawn: frames.length / seconds,
    median: quantile(frames, 0.5),
    slow: quantile(frames, 0.95),
  };
}

const key = process.argv[2] ?? 'SAMPLE_TASK';
const task = (await findTasks()).find((task) => task.key === key);
if (!task) giveUp(`There is no task ${key} with code.`);

await measureSite(`${key} on a machine four times as slow`, async (openPage) => {
  const page = await openPage();
  await page.addInitScript(watchFrames);
  const own = await play(page, `/assets/tasks/${task!.kind}/${key}/`, key, 4);

  const { code } = await bundleScript(join(import.meta.dirname, 'empty-game.ts'), {
    isProduction: true,
    isWatched: false,
  });
  await page.route('**/SAMPLE_TASK/js/Task.min.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: Buffer.from(code) }),
  );
  const empty = await play(page, '/assets/tasks/training/SAMPLE_TASK/', 'SAMPLE_TASK', 1);
  return {
    'logic steps a second': own.steps?.toFixed(1) ?? 'one a frame',
    'frames drawn a second': own.drawn.toFixed(1),
    'script a frame, median': ms(own.median),
    'script a frame, 95 %': `${ms(own.slow)} (aim: below 8 ms)`,
    'an empty game at full speed, median': `${ms(empty.median, 2)} (aim: below 1 ms)`,
  };
});
