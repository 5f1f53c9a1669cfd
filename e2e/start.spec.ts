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

test('a screen slides in, takes no press until it stands, and has its message in place', async ({
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 664 });
  // Their details say at once that this user is too young.
  await signInAsNewUser(page, { dob: '2020-03-05' });
  await page.getByLabel('Account').click();
  // On a busy machine the slide and the message would be over before the test looks: both stay.
  await page.evaluate(() => {
    const main = document.querySelector('main')!;
    const hold = () => main.lastElementChild?.getAnimations().forEach((slide) => slide.pause());
    new MutationObserver(hold).observe(main, { childList: true });
    const { setTimeout } = window;
    const skipHiding = (run: () => void, ms: number) => (ms === 3000 ? 0 : setTimeout(run, ms));
    window.setTimeout = skipHiding as typeof setTimeout;
  });
  await page.getByRole('link', { name: 'Your details' }).click();
  const message = page.locator('.yard-banner');
  await expect(message).toContainText('at least 18');
  expect((await message.boundingBox())!.x).toBeGreaterThan(100);
  const back = (await page.getByRole('button', { name: 'Back' }).boundingBox())!;
  await page.mouse.click(back.x + 20, back.y + 20);

  const details = page.locator('qrv-details');
  await details.evaluate((screen) => screen.getAnimations().forEach((slide) => slide.finish()));
  expect(await message.boundingBox()).toMatchObject({ x: 16, width: 358 });
});
