// How smoothly a task runs on a slow machine, and what the framework itself takes.
// npm run measure -- frames CANDY_FACTORY
import type { Page } from '@playwright/test';
import { join } from 'node:path';
import { giveUp } from '../prepare.mjs';
import { bundleScript } from '../tasks/bundle';
import { engineOf, findTasks } from '../tasks/task-folder';
import { WITHOUT_WEBGL, measureSite, ms, quantile } from './site';

const SECONDS = 15;
const TAPS_A_SECOND = 4;

interface TraceEvent {
  name: string;
  /** Microseconds on the clock, and of work. */
  ts: number;
  dur?: number;
  tdur?: number;
}

/** Milliseconds of script in each frame: work alone, so that other programs on the machine don't count. */
function scriptOfFrames(trace: Buffer): number[] {
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: TraceEvent[] };
  const frames = [0];
  let end = 0;
  for (const { name, ts, dur = 0, tdur = 0 } of traceEvents.sort((a, b) => a.ts - b.ts)) {
    if (name === 'Layerize') frames.push(0); // The browser takes what the scripts have drawn.
    const isScript = /^(FireAnimationFrame|TimerFire|EventDispatch|FunctionCall)$/.test(name);
    if (!isScript || ts < end) continue; // One within the other counts once.
    end = ts + dur;
    frames[frames.length - 1] += tdur / 1000;
  }
  return frames.slice(1, -1);
}

/** The time of play. Tests of the first generation have none: they follow the frames. */
const readClock = (key: string) => {
  type Entry = { task?: { engineClock?: { ms: number } } };
  return (window as unknown as Record<string, Entry>)[key].task?.engineClock?.ms;
};

/** A notice that holds the game would be measured instead of it. */
const closeNotices = () => {
  const button = document.querySelector<HTMLElement>('button.initial-pointer-events');
  button?.click();
};

/** Lets the task run by itself while something taps all over it. */
async function play(page: Page, kind: string, key: string, slowdown: number) {
  await page.goto(`/assets/tasks/${kind}/${key}/?level=3&sublevel=1&seed=7&graphics=plain`);
  await page.locator('canvas').first().waitFor();
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await page.waitForTimeout(3000);
  await page.evaluate(closeNotices);

  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['devtools.timeline'] });
  const start = performance.now();
  const clockAtStart = await page.evaluate(readClock, key);
  const { width, height } = page.viewportSize()!;
  for (let tap = 0; tap < SECONDS * TAPS_A_SECOND; tap++) {
    await page.evaluate(closeNotices);
    await page.mouse.click(((tap * 0.618) % 1) * width, ((tap * 0.755) % 1) * height);
    await page.waitForTimeout(1000 / TAPS_A_SECOND);
  }
  const clock = await page.evaluate(readClock, key);
  const seconds = (performance.now() - start) / 1000;
  const frames = scriptOfFrames(await browser.stopTracing());
  const steps = ((clock ?? NaN) - (clockAtStart ?? NaN)) / (1000 / 60);
  return { frames, framesPerSecond: frames.length / seconds, stepsPerSecond: steps / seconds };
}

const key = process.argv[2] ?? 'SAMPLE_TASK';
const task = (await findTasks()).find((task) => task.key === key);
if (!task) giveUp(`There is no task ${key} that can be built.`);
const is3D = engineOf(key) === 'playcanvas';

await measureSite(`${key} on a machine four times as slow`, async (openPage) => {
  const page = await openPage({ flags: is3D ? [] : [WITHOUT_WEBGL] });
  // Closes the messages of tests.
  await page.addInitScript('window.alert = () => {}');
  const { frames, framesPerSecond, stepsPerSecond } = await play(page, task!.kind, key, 4);

  const [emptyGame, place] = is3D
    ? ['empty-scene.ts', 'SAMPLE_3D']
    : ['empty-game.ts', 'SAMPLE_TASK'];
  const { code } = await bundleScript(join(import.meta.dirname, emptyGame), {
    isProduction: true,
    isWatched: false,
  });
  await page.route(`**/${place}/js/Task.min.js`, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: Buffer.from(code) }),
  );
  const empty = await play(page, 'training', place, 1);
  return {
    'logic steps a second': stepsPerSecond ? stepsPerSecond.toFixed(1) : 'one a frame',
    'frames a second': framesPerSecond.toFixed(1),
    'script a frame, median': ms(quantile(frames, 0.5)),
    'script a frame, 95th percentile': `${ms(quantile(frames, 0.95))} (aim: below 8 ms)`,
    'an empty game at full speed': `${ms(quantile(empty.frames, 0.5), 2)} (aim: below 1 ms)`,
  };
});
