import type { FrameLocator, Page } from '@playwright/test';
import { storageKey } from '../app/data/storage-keys';
import { openDatabase } from '../local-services/database';

const api = '/solvaro-shopify-api/user';
export const newUserPassword = 'Tulip-123';
let accounts = 0;

/**
 * Makes an account that has played nothing yet, opens the app with its session, and answers its id.
 * The session goes straight into the app's store, which saves the way over the sign-in screens.
 */
export async function signInAsNewUser(page: Page, details = {}, address = '/'): Promise<number> {
  const emailId = `kim-${Date.now()}-${process.pid}-${accounts++}@example.com`;
  const data = { emailId, password: newUserPassword, dob: '1980-03-05', ...details };
  const { accessToken, id } = await (await page.request.post(api, { data })).json();
  // Otherwise the tour for new users lies over the home screen.
  await page.request.post(`${api}-configuration`, {
    headers: { Authorization: `Bearer ${accessToken}` },
    data: { configuration: { USER_CREATED_IN_SPA: true } },
  });

  await page.goto('/assets/i18n/en.json'); // Any page of the same origin that isn't the app.
  await page.addScriptTag({ path: 'node_modules/pouchdb/dist/pouchdb.min.js' });
  const session = {
    _id: storageKey('userSession'),
    userId: String(id),
    accessToken,
    statsAllowed: false,
  };
  await page.evaluate(`new PouchDB('quorvane').put(${JSON.stringify(session)})`);
  await page.goto(address);
  await page.waitForURL(/home/);
  return id;
}

/** The samples are short and stay as they are, so they play the parts of all games and tests. */
export async function playSamples(page: Page): Promise<void> {
  await page.context().route(/\/(training|assessment)\/[A-Z]\w+[./]/, (route) => {
    const url = route
      .request()
      .url()
      .replace(/training\/\w+/, 'training/SAMPLE_TASK')
      .replace(/assessment\/\w+/, 'training/SAMPLE_CLASSIC');
    return route.continue({ url });
  });
  // Also those of 3D games.
  await page.context().route('**/playcanvas.min.js', (route) => {
    return route.continue({ url: route.request().url().replace('playcanvas', 'phaser') });
  });
}

/**
 * Lets tasks start at once: the page in the frame gives each script 1.5 s to settle, which the samples don't need.
 * 3D games draw plainly: on a busy machine they would have too few frames to be played.
 */
export async function startTasksQuickly(page: Page): Promise<void> {
  await page.context().addInitScript(`if (location.pathname.endsWith('/task-loader.html')) {
    history.replaceState(null, '', '?graphics=plain');
    const { setTimeout } = window;
    window.setTimeout = (run, ms, ...values) => setTimeout(run, ms === 1500 ? 0 : ms, ...values);
  }`);
}

/**
 * Does as browsers that translate a page: elements of their own take the place of its texts. Whatever changes
 * later must be seen all the same.
 */
export async function translatePages(page: Page): Promise<void> {
  await page.addInitScript(() => {
    setInterval(() => {
      const texts = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
      const found: Text[] = [];
      while (texts.nextNode()) found.push(texts.currentNode as Text);
      for (const text of found) {
        const isLeft = text.parentElement?.closest('head, font, [translate=no], .notranslate');
        if (isLeft || !text.data.trim()) continue;
        const translation = document.createElement('font');
        translation.textContent = text.data;
        text.replaceWith(translation);
      }
    }, 50);
  });
}

/** In its first moment a dialog takes no keys. */
export const dialogIsReadable = (page: Page) =>
  page.locator('.cdk-overlay-pane:not(.unreadDialog) .popupBtDiv').waitFor();

/** Ends the running game as if its time were up. */
export async function finishGame(
  page: Page,
  key: string,
  app: Page | FrameLocator = page,
): Promise<void> {
  await app.locator('qrv-task-stage qrv-activity-overlay').waitFor();
  await app.locator('qrv-activity-overlay').waitFor({ state: 'detached' });
  // Not by a handle of the frame's element, which would keep the whole screen in memory.
  await page.frame({ url: /task-loader/ })!.evaluate(`${key}.task.finish('TIME_IS_UP')`);
}

/** What has reached the scoring server, result by result. */
export function resultsOnServer(userId: number): unknown[] {
  const database = openDatabase(process.env['BROWSER_TEST_DATA']!);
  const results = database.prepare('SELECT kind FROM results WHERE user_id = ?').all(userId);
  database.close();
  return results;
}
