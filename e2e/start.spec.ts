import { expect, test } from '@playwright/test';
import { signInAsNewUser } from './app';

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

test('the keyboard reaches a menu beside the screen first, and one at its foot last', async ({
  page,
}) => {
  await signInAsNewUser(page);
  const gym = page.getByRole('link', { name: 'Gym', exact: true });
  const isMenuFirst = () =>
    gym.evaluate((link) => {
      const links = [...document.querySelectorAll('a, button')];
      return links.indexOf(link) < links.indexOf(document.querySelector('main :is(a, button)')!);
    });
  await page.setViewportSize({ width: 1000, height: 700 });
  await expect.poll(isMenuFirst).toBe(true);
  await page.setViewportSize({ width: 390, height: 700 });
  await expect.poll(isMenuFirst).toBe(false);
});
