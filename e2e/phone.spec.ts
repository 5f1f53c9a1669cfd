/*
 * Checks the app as a phone would show it, with sign-ins through an address that carries
 * `device=android`. One test follows a download into a running task, one sends a message to the
 * page and uses what lies around it, and one opens and closes a keyboard that is imitated by DOM
 * events and a lower viewport. What the phone itself would report is dispatched on `document`, so
 * the order of event and resize is in the hands of the test.
 */
import { expect, test } from '@playwright/test';
import { signInAsNewUser, startTasksQuickly } from './app';

test('a phone downloads a test, and runs it with the scripts that came with the app', async ({
  page,
}) => {
  await startTasksQuickly(page);
  await signInAsNewUser(page, {}, '/?device=android');
  await page.evaluate(`location.hash = '#/task-instructions/THE_BALL'`);
  // The wait begins before the first press, because a response that arrived earlier would be
  // missed. It is awaited only after the task has opened.
  const script = page.waitForResponse(/_app_file_.*THE_BALL\/js\/Task\.min\.js/);
  // The first press downloads, the next one starts.
  await expect(async () => {
    const start = page.getByRole('button', { name: 'Start The Ball' });
    // A failed click is swallowed so that the address is checked in any case: once the task has
    // opened, the button is gone and the click must not end the attempt.
    await start.click({ timeout: 500 }).catch(() => undefined);
    expect(page.url()).toContain('assessment-task/THE_BALL');
  }).toPass();

  expect((await script).status()).toBe(200);
  await page.frameLocator('#taskFrame').locator('canvas').waitFor();
});

test('a message leaves the tabs free, and can be put away', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 664 });
  await signInAsNewUser(page, {}, '/?device=android');
  await page.evaluate(() => {
    const detail = { values: { title: 'New this week', alert: 'More levels in three games' } };
    document.dispatchEvent(new CustomEvent('notification', { detail }));
  });
  // The presses below give up after five seconds. With a longer limit, a message that covers the
  // tabs could leave by itself and let the test pass.
  await expect(page.getByText('New this week')).toBeVisible();
  // It goes by itself after ten seconds.
  await page.getByRole('button', { name: 'Gym' }).click({ timeout: 5000 });
  await page.getByRole('button', { name: 'OK', exact: true }).click({ timeout: 5000 });
  await expect(page.getByText('New this week')).toBeHidden();
});

test('the button that saves takes presses as soon as the keyboard has gone', async ({ page }) => {
  const upright = { width: 390, height: 664 };
  await page.setViewportSize(upright);
  await signInAsNewUser(page, {}, '/?device=android');
  await page.getByLabel('Account').click();
  await page.getByRole('link', { name: 'Change password' }).click();
  const save = page.locator('.yard-footer button');
  await expect(save).toHaveCSS('pointer-events', 'auto');

  await page.evaluate(() => document.dispatchEvent(new Event('keyboardDidShow')));
  await page.setViewportSize({ ...upright, height: 360 });
  await expect(save).toBeHidden();
  await page.setViewportSize(upright);
  // Event and reading share one synchronous call in the page, so a style that recovers a moment
  // later is still caught as `none`.
  const presses = await save.evaluate((button) => {
    document.dispatchEvent(new Event('keyboardDidHide'));
    return getComputedStyle(button).pointerEvents;
  });
  expect(presses).toBe('auto');
});
