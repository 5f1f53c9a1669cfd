import { expect, test } from '@playwright/test';
import { signInAsNewUser } from './app';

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
  await signInAsNewUser(page);
  await page.goto('/#/training-session/NORMAL?taskKeys=DIGITS,SNAKE,THE_LETTERS');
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

for (const missing of ['**/*.js', '**/i18n/en.json']) {
  test(`says that the app could not start without ${missing}`, async ({ page }) => {
    await page.route(missing, (route) => route.abort());
    await page.goto('/');
    await expect(page.getByRole('alert')).toContainText('could not be loaded');

    await page.unroute(missing);
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page).toHaveURL(/authentication/);
  });
}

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
