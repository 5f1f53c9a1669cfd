import { type CDPSession, type Page, devices, expect, test } from '@playwright/test';
import { playSamples, signInAsNewUser } from './app';
import { gameOf, startGame } from './game';

const { userAgent, viewport } = devices['Pixel 7'];
test.use({ userAgent, viewport, hasTouch: true, isMobile: true });

let screen: CDPSession;
test.beforeEach(async ({ page }) => {
  screen = await page.context().newCDPSession(page);
});

const zoomOf = (page: Page) => page.evaluate(() => visualViewport!.scale);

test('fingers enlarge the instructions and pull them down to load them anew, but not the game', async ({
  page,
}) => {
  await playSamples(page);
  await signInAsNewUser(page);
  await page.goto('/#/task-instructions/DIGITS');
  const start = page.getByRole('button', { name: 'Start Digits' });
  await start.waitFor();
  const enlarge = () =>
    screen.send('Input.synthesizePinchGesture', { x: 200, y: 400, scaleFactor: 2 });
  await enlarge();
  expect(await zoomOf(page)).toBeGreaterThan(1.5);

  await start.dispatchEvent('click');
  await page.frameLocator('#taskFrame').locator('canvas').waitFor();
  await expect.poll(() => zoomOf(page)).toBe(1);
  await enlarge();
  expect(await zoomOf(page)).toBe(1);
  // No page is pulled down in a browser without a window, but this is what browsers go by.
  await expect(page.locator('html')).toHaveCSS('overscroll-behavior', 'none');

  await page.getByRole('button', { name: 'Pause' }).click();
  await page.getByRole('button', { name: 'Exit' }).click();
  await expect(page.locator('html')).toHaveCSS('overscroll-behavior', 'auto');
  await enlarge();
  expect(await zoomOf(page)).toBeGreaterThan(1.5);
});

test('the score bar keeps its taps from the board below, and a thumb that rests there lets other fingers play', async ({
  page,
}) => {
  const { inGame } = gameOf('BREAKOUT');
  const frame = await startGame(page, 'BREAKOUT', 'Breakout');
  await frame.getByRole('button', { name: 'Next' }).waitFor();
  await inGame(
    frame,
    `{
      task.touches = 0;
      task.getCanvas().addEventListener('touchstart', () => task.touches++);
    }`,
  );

  const bar = { x: 200, y: 25, id: 0 };
  const board = { x: 200, y: 700, id: 1 };
  const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: (typeof bar)[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', bar);
  await touch('touchStart', bar, board);
  await expect.poll(() => inGame(frame, 'task.touches')).toBe(1);
  await touch('touchEnd');
});
