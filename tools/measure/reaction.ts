// How exactly tests measure: a script answers the trials of a real test at moments that it knows.
// npm run measure -- reaction
import type { Page } from '@playwright/test';
import { measureSite, ms, quantile } from './site';

const KEY = 'HIGHER_NUMBERS_BIGGER_SHAPES';
const TRIALS = 200;
/** Longer than the test shows whether an answer was right. */
const SHORTEST_REACTION_MS = 250;
const CANVAS = { width: 1008, height: 656 };

interface Test {
  currentTrial?: { correctSide: 'LEFT' | 'RIGHT' };
  responses: { wallTime?: number }[];
  richRawData?: object[];
}

interface TestPage extends Window {
  /** When the frame began that last changed the picture. */
  changedAt: number;
  [KEY]: { run?: Test };
}

/** Compares each frame with the one before it, so that the test needn't be asked when it showed something. */
function watchPicture() {
  const page = window as unknown as TestPage;
  window.alert = () => {}; // Closes the test's messages.
  const context = new OffscreenCanvas(96, 64).getContext('2d', { willReadFrequently: true })!;
  let last = '';
  const look = (frameTime: number) => {
    const canvas = document.querySelector('canvas');
    if (!canvas) return;
    context.drawImage(canvas, 0, 0, 96, 64);
    const picture = context.getImageData(0, 0, 96, 64).data.join();
    if (picture !== last) page.changedAt = frameTime;
    last = picture;
  };
  const { requestAnimationFrame } = window;
  window.requestAnimationFrame = (run) =>
    requestAnimationFrame((time) => {
      run(time);
      look(time);
    });
}

/** Waits until a new picture has stood for a while. Answers nothing when the test is over. */
async function nextStimulus({ key, lastAt, delayMs }: { key: typeof KEY; lastAt: number; delayMs: number }) {
  const page = window as unknown as TestPage;
  for (;;) {
    const { run } = page[key];
    if (run?.richRawData) return undefined;
    const { changedAt } = page;
    const isStill = changedAt > lastAt && performance.now() - changedAt >= delayMs;
    if (run?.currentTrial && isStill) return { shownAt: changedAt, side: run.currentTrial.correctSide };
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

/** One run of the test. Answers how far each reported time is off. */
async function takeTest(page: Page): Promise<number[]> {
  await page.goto(`/assets/tasks/assessment/${KEY}/`);
  const input = await page.context().newCDPSession(page);
  const pageStart = await page.evaluate(() => performance.timeOrigin);
  const errors: number[] = [];
  let lastAt = 0;
  for (;;) {
    const delayMs = SHORTEST_REACTION_MS + 200 * Math.random();
    const stimulus = await page.evaluate(nextStimulus, { key: KEY, lastAt, delayMs });
    if (!stimulus) return errors;

    const pressedAt = performance.timeOrigin + performance.now();
    const place = {
      x: (stimulus.side === 'LEFT' ? 0.3 : 0.7) * CANVAS.width,
      y: 0.55 * CANVAS.height,
      button: 'left',
      clickCount: 1,
    } as const;
    // The press carries its own time, as one from a real mouse does, however late the page hears of it.
    const timestamp = pressedAt / 1000;
    await input.send('Input.dispatchMouseEvent', { type: 'mousePressed', timestamp, ...place });
    await input.send('Input.dispatchMouseEvent', { type: 'mouseReleased', ...place });

    const reported = await page.evaluate(
      (key) => (window as unknown as TestPage)[key].run?.responses.at(-1)?.wallTime,
      KEY as typeof KEY,
    );
    if (reported !== undefined && Math.abs(reported - (pressedAt - pageStart - stimulus.shownAt)) > 2) console.log({ reported, stimulus, lastAt, pressedAt: pressedAt - pageStart, n: errors.length, responses: await page.evaluate((key) => (window as unknown as TestPage)[key].run?.responses.slice(-3).map((r) => JSON.stringify({ ...r, trial: 0 })), KEY as typeof KEY) });
    if (reported !== undefined) errors.push(reported - (pressedAt - pageStart - stimulus.shownAt));
    lastAt = stimulus.shownAt;
  }
}

await measureSite(`Reported minus true reaction time, ${TRIALS} trials of ${KEY}`, async (openPage) => {
  const page = await openPage(CANVAS);
  await page.addInitScript(watchPicture);
  const errors: number[] = [];
  while (errors.length < TRIALS) errors.push(...(await takeTest(page)));
  errors.length = TRIALS;
  return {
    median: ms(quantile(errors, 0.5)),
    'nine of ten between': `${ms(quantile(errors, 0.05))} and ${ms(quantile(errors, 0.95))}`,
    largest: ms(Math.max(...errors.map(Math.abs))),
  };
});
