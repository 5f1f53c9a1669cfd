// How exactly tests measure: a script answers the trials of a real test at moments that it knows.
// npm run measure -- reaction
import type { Page } from '@playwright/test';
import { measureSite, ms, quantile } from './site';

const KEY = 'HIGHER_NUMBERS_BIGGER_SHAPES';
const TRIALS = 200;
/** Longer than the test shows whether an answer was right. */
const SHORTEST_REACTION_MS = 250;
const CANVAS = { width: 1008, height: 656 };

interface TestPage {
  /** When the frame began that last changed the picture, on the page's clock. */
  changedAt: number;
  /** The same for the picture that the last press answered. */
  answeredAt: number;
  [KEY]: {
    run?: {
      currentTrial?: { correctSide: 'LEFT' | 'RIGHT' };
      responses: { wallTime?: number }[];
      richRawData?: object[];
    };
  };
}

/** Compares each frame with the one before it, so that the test needn't be asked when it showed something. */
function watchPicture() {
  const page = window as unknown as TestPage;
  window.alert = () => {}; // Closes the test's messages.
  const context = new OffscreenCanvas(96, 64).getContext('2d', { willReadFrequently: true })!;
  const picture = () => context.getImageData(0, 0, 96, 64).data.join();
  context.globalCompositeOperation = 'copy';
  let last = picture();
  const look = (frameTime: number) => {
    const canvas = document.querySelector('canvas');
    if (!canvas) return;
    context.drawImage(canvas, 0, 0, 96, 64);
    if (picture() === last) return;
    last = picture();
    page.changedAt = frameTime;
  };

  const { requestAnimationFrame } = window;
  window.requestAnimationFrame = (run) =>
    requestAnimationFrame((time) => {
      run(time);
      look(time);
    });
  window.addEventListener('mousedown', () => (page.answeredAt = page.changedAt), true);
}

/** Waits until a new picture has stood for a while. Answers nothing when the test is over. */
async function waitForTrial(delayMs: number) {
  const page = window as unknown as TestPage;
  for (;;) {
    const { run } = page['HIGHER_NUMBERS_BIGGER_SHAPES'];
    if (run?.richRawData) return undefined;
    const isNew = page.changedAt > (page.answeredAt ?? 0);
    if (isNew && run?.currentTrial && performance.now() - page.changedAt >= delayMs) {
      return { side: run.currentTrial.correctSide, answers: run.responses.length };
    }
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

function readAnswer() {
  const { answeredAt, HIGHER_NUMBERS_BIGGER_SHAPES } = window as unknown as TestPage;
  const { responses } = HIGHER_NUMBERS_BIGGER_SHAPES.run!;
  return { answeredAt, answers: responses.length, reportedMs: responses.at(-1)?.wallTime };
}

/** One run of the test. Answers how far each reported time is off. */
async function takeTest(page: Page): Promise<number[]> {
  await page.goto(`/assets/tasks/assessment/${KEY}/`);
  const input = await page.context().newCDPSession(page);
  const pageStart = await page.evaluate(() => performance.timeOrigin);
  const errors: number[] = [];
  for (;;) {
    const delayMs = SHORTEST_REACTION_MS + 200 * Math.random();
    const trial = await page.evaluate(waitForTrial, delayMs);
    if (!trial) return errors;

    const x = (trial.side === 'LEFT' ? 0.3 : 0.7) * CANVAS.width;
    const press = { x, y: 0.55 * CANVAS.height, button: 'left', clickCount: 1 } as const;
    // The press carries its own time, like that of a real mouse, however late the page hears of it.
    const pressedAt = performance.timeOrigin + performance.now();
    const timestamp = pressedAt / 1000;
    await input.send('Input.dispatchMouseEvent', { type: 'mousePressed', timestamp, ...press });
    await input.send('Input.dispatchMouseEvent', { type: 'mouseReleased', ...press });

    const { answers, answeredAt, reportedMs } = await page.evaluate(readAnswer);
    // On a slow machine the mark of the answer before may still have stood: then nothing was measured.
    if (answers === trial.answers || reportedMs === undefined) continue;
    errors.push(reportedMs - (pressedAt - pageStart - answeredAt));
  }
}

const title = `Reported minus true reaction time, ${TRIALS} trials of ${KEY}`;
await measureSite(title, async (openPage) => {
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
