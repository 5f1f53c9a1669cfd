import { expect, test } from '@playwright/test';
import { signInAsNewUser, startTasksQuickly } from './app';

test('a phone downloads a test, and runs it with the scripts that came with the app', async ({
  page,
}) => {
  await startTasksQuickly(page);
  await signInAsNewUser(page, {}, '/?device=android');
  await page.evaluate(`location.hash = '#/task-instructions/THE_BALL'`);
  const script = page.waitForResponse(/_app_file_.*THE_BALL\/js\/Task\.min\.js/);
  // The first press downloads, the next one starts.
  await expect(async () => {
    const start = page.getByRole('button', { name: 'Start The Ball' });
    await start.click({ timeout: 500 }).catch(() => undefined);
    expect(page.url()).toContain('assessment-task/THE_BALL');
  }).toPass();

  expect((await script).status()).toBe(200);
  await page.frameLocator('#taskFrame').locator('canvas').waitFor();
});
