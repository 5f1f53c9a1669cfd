// How long a task takes from the tap on Start until it can be played.
// npm run measure -- start CANDY_FACTORY
import { signInAsNewUser } from '../../e2e/app';
import { measureSite, quantile } from './site';

const RUNS = 5;
/** Somebody reads the instructions first. */
const READING_MS = 3000;
/** The page in the frame lets each of two scripts settle. */
const LOADER_MS = 2 * 1500;
/** The app uncovers a task this long after it stands, or when it speaks. */
const UNCOVERING_MS = 1000;

interface AppPage {
  tappedAt: number;
  uncovered?: { at: number; byMessage: boolean };
}

function watchStart() {
  const page = window as unknown as AppPage;
  window.addEventListener('click', (event) => (page.tappedAt = event.timeStamp), true);
  let wasCovered = false;
  const look = () => {
    const isCovered = document.querySelector('qrv-task-stage qrv-activity-overlay') !== null;
    if (wasCovered && !isCovered) {
      const byMessage = document.querySelector('mat-dialog-container') !== null;
      page.uncovered ??= { at: performance.now(), byMessage };
    }
    wasCovered = isCovered;
  };
  new MutationObserver(look).observe(document, { childList: true, subtree: true });
}

const key = process.argv[2] ?? 'CANDY_FACTORY';
const seconds = (value: number) => `${(value / 1000).toFixed(2)} s`;

await measureSite(`From the tap on Start to play, ${key}, ${RUNS} times`, async (openPage) => {
  const times: number[] = [];
  let fixedMs = 0;
  for (let run = 0; run < RUNS; run++) {
    const page = await openPage();
    await page.addInitScript(watchStart);
    await signInAsNewUser(page);
    await page.goto(`/#/task-instructions/${key}`);
    const start = page.getByRole('button', { name: /^Start / });
    await start.waitFor();
    await page.waitForTimeout(READING_MS);
    await start.click();
    await page.waitForFunction('window.uncovered');
    const { tappedAt, uncovered } = await page.evaluate(() => {
      const { tappedAt, uncovered } = window as unknown as AppPage;
      return { tappedAt, uncovered: uncovered! };
    });
    fixedMs = LOADER_MS + (uncovered.byMessage ? 0 : UNCOVERING_MS);
    times.push(uncovered.at - tappedAt);
    await page.context().browser()!.close();
  }
  return {
    'in all, median': seconds(quantile(times, 0.5)),
    'fixed waits': seconds(fixedMs),
    'the rest, median': `${seconds(quantile(times, 0.5) - fixedMs)} (aim: below 1.5 s)`,
    'the rest, slowest': seconds(Math.max(...times) - fixedMs),
  };
});
