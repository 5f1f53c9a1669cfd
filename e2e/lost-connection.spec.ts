import { type Route, expect, test } from '@playwright/test';
import { playSamples, signInAsNewUser } from './app';

test('offers a screen again that did not arrive', async ({ page, context }) => {
  await signInAsNewUser(page);
  await context.setOffline(true);
  await page.getByRole('link', { name: 'Gym' }).click();
  await expect(page.getByRole('alert')).toContainText('No connection');

  await context.setOffline(false);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveURL(/gym/);
  await expect(page.getByRole('alert')).toBeHidden();
});

test('offers the next step of a session again, and the session goes on', async ({
  page,
  context,
}) => {
  await playSamples(page);
  await signInAsNewUser(page);
  await page.goto('/#/training-session/NORMAL?taskKeys=DIGITS,SNAKE,THE_BALL');
  await page.getByRole('button', { name: 'Start Balanced' }).click();
  await page.getByRole('button', { name: /Skip/ }).click();
  const start = page.getByRole('button', { name: 'Start Snake' });
  await start.waitFor();

  await context.setOffline(true);
  await start.click();
  await expect(page.getByRole('alert')).toContainText('No connection');
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveURL(/training-task.SNAKE/);

  await page.waitForSelector('#taskFrame');
  await page.waitForSelector('qrv-activity-overlay', { state: 'detached' });
  await context.setOffline(true);
  await page.frame({ url: /task-loader/ })!.evaluate(`SNAKE.task.finish('TIME_IS_UP')`);
  // Its picture has come with the game.
  const picture = page.getByRole('dialog').locator('img');
  await expect(picture).toHaveJSProperty('complete', true);
  await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
});

test('says so when the page for games does not arrive', async ({ page }) => {
  await playSamples(page);
  await signInAsNewUser(page);
  await page.goto('/#/task-instructions/SNAKE');
  await page.route('**/task-loader.html', () => undefined);
  await page.clock.install();
  await page.getByRole('button', { name: 'Start Snake' }).click();
  await page.locator('#taskFrame').waitFor();
  await page.clock.runFor(20_000);
  await expect(page.getByRole('dialog')).toContainText('could not be loaded');
});

test('a game goes on loading when its user comes back to the app', async ({ page }) => {
  await playSamples(page);
  await signInAsNewUser(page);
  await page.goto('/#/task-instructions/SNAKE');
  let goOn = () => {};
  const isBack = new Promise<void>((resolve) => (goOn = resolve));
  await page.route('**/task-loader.html', async (route) => {
    await isBack;
    await route.continue();
  });
  await page.clock.install();
  await page.getByRole('button', { name: 'Start Snake' }).click();
  await page.locator('#taskFrame').waitFor();
  // A phone stops the app meanwhile, and lets run at once what is due.
  await page.clock.fastForward(300_000);
  goOn();
  await page.frameLocator('#taskFrame').locator('canvas').waitFor();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('loads a newer site when it no longer has the scripts of the open page', async ({ page }) => {
  await signInAsNewUser(page);
  await page.route(/\.js$/, (route) => route.fulfill({ status: 404 }));
  await page.route('/', async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ body: (await answer.text()).replace(/main-\w+/, 'main-NEWER') });
    await page.unrouteAll();
  });
  const reloaded = page.waitForEvent('load');
  await page.getByRole('link', { name: 'Gym' }).click();
  await reloaded;
  await expect(page).toHaveURL(/gym/);
});

test('uncovers home though the remote values do not come', async ({ page }) => {
  await page.route('**/remote-config', () => undefined);
  await signInAsNewUser(page);
  await page.getByRole('heading', { name: 'Featured' }).waitFor();
  await expect(page.locator('qrv-activity-overlay')).toBeHidden({ timeout: 4000 });
});

const beyondBrowser = { contentType: 'text/javascript', body: 'words of a later language' };
const faultyStarts: [string, string, (route: Route) => Promise<void>][] = [
  ['scripts', '**/*.js', (route) => route.abort()],
  ['scripts that the browser can read', '**/*.js', (route) => route.fulfill(beyondBrowser)],
  ['texts', '**/i18n/en.json', (route) => route.abort()],
];
for (const [missing, address, answer] of faultyStarts) {
  test(`says that the app could not start without ${missing}`, async ({ page }) => {
    await page.route(address, answer);
    await page.goto('/');
    await expect(page.getByRole('alert')).toContainText('could not be loaded');

    await page.unroute(address);
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page).toHaveURL(/authentication/);
  });
}

test('keeps the session where the browser never says whether it stores blobs', async ({ page }) => {
  await signInAsNewUser(page);
  await page.addInitScript(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...document) {
      return document[0] instanceof Blob ? ({} as IDBRequest) : put.apply(this, document);
    };
  });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Featured' })).toBeVisible();
});

test('ends a session left without a connection with the next one, and keeps no token of it', async ({
  page,
  context,
}) => {
  const storedText = () =>
    page.evaluate(async () => {
      const done = <T>(request: IDBRequest<T>) =>
        new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
      const database = await done(indexedDB.open('_pouch_quorvane'));
      const revisions = database.transaction('by-sequence').objectStore('by-sequence');
      const all = await done(revisions.getAll());
      database.close();
      return JSON.stringify(all);
    });
  await signInAsNewUser(page);
  // Earlier versions left the tokens of deleted sessions in the store.
  await page.addScriptTag({ path: 'node_modules/pouchdb/dist/pouchdb.min.js' });
  await page.evaluate(`(async (store) => {
    const { id, rev } = await store.post({ accessToken: 'old' });
    await store.remove(id, rev);
  })(new PouchDB('quorvane'))`);
  await page.reload();

  await page.getByRole('link', { name: 'Account' }).click();
  await page.route('**/user/logout', (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await expect(page).toHaveURL(/authentication/);
  expect(await storedText()).toContain('accessToken');

  const ended = page.waitForResponse('**/user/logout');
  await context.setOffline(true);
  await context.setOffline(false);
  expect((await ended).status()).toBe(200);
  await expect.poll(storedText).not.toContain('accessToken');
});

test('works where the browser refuses to store anything', async ({ page }) => {
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('Not allowed', 'SecurityError');
    };
    Object.defineProperty(window, 'localStorage', { get: refuse });
    IDBFactory.prototype.open = refuse;
  });
  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByLabel('Email').fill('robin@example.com');
  await page.getByLabel('Password', { exact: true }).fill('Sunflower-1');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Featured' })).toBeVisible();
});
