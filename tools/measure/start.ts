// How long a task takes from the tap on Start until it can be played.
// npm run measure -- start CANDY_FACTORY
import { signInAsNewUser } from '../../e2e/new-user';
import { measureSite, quantile } from './site';

const RUNS = 5;
/** Somebody reads the instructions first. */
const READING_MS = 3000;
/** What passes in any case: after each of the two scripts in the frame, and before the task is uncovered. */
const FIXED_MS = { loader: 2 * 1500, uncovering: 1000 };

interface AppPage {
  tappedAt: number;
  playableAt?: number;
}

function watchStart() {
  if (window !== window.top) return;
  const page = window as unknown as AppPage;
  window.addEventListener('click', (event) => (page.tappedAt = event.timeStamp), true);
  let wasCovered = false;
  const look = () => {
    const isCovered = document.querySelector('qrv-task-stage qrv-activity-overlay') !== null;
    if (wasCovered && !isCovered) page.playableAt ??= performance.now();
    wasCovered = isCovered;
  };
  new MutationObserver(look).observe(document, { childList: true, subtree: true });
}

const key = process.argv[2] ?? 'CANDY_FACTORY';

await measureSite(`From the tap on Start to play, ${key}, ${RUNS} times`, async (openPage) => {
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    // A new browser knows none of the files.
    const page = await openPage();
    await page.addInitScript(watchStart);
    await signInAsNewUser(page);
    await page.goto(`/#/task-instructions/${key}`);
    const start = page.locator('.yard-actions button').first();
    await start.waitFor();
    await page.waitForTimeout(READING_MS);
    await start.click();
    await page.waitForFunction('window.playableAt');
    times.push(await page.evaluate('playableAt - tappedAt'));
    await page.context().browser()!.close();
  }
  const { loader, uncovering } = FIXED_MS;
  const seconds = (value: number) => `${(value / 1000).toFixed(2)} s`;
  const median = quantile(times, 0.5);
  return {
    'in all, median': seconds(median),
    'waits of the page in the frame': seconds(loader),
    'wait before the task is uncovered': seconds(uncovering),
    'the rest': `${seconds(median - loader - uncovering)} (aim: below 1.5 s)`,
    'the rest, slowest': seconds(Math.max(...times) - loader - uncovering),
  };
});
