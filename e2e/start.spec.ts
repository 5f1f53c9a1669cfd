import { expect, test } from '@playwright/test';

test('a visitor without a session is led to the welcome screen, wherever they come in', async ({
  page,
}) => {
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('response', (answer) => {
    if (answer.status() >= 400) faults.push(`${answer.status()} ${answer.url()}`);
  });

  for (const address of ['/', '/training-tasks', '/user-account']) {
    await page.goto(address);
    await expect(page).toHaveURL(/\/authentication$/);
    await expect(page.locator('qrv-app-root > *').first()).toBeAttached();
  }
  expect(faults).toEqual([]);
});
