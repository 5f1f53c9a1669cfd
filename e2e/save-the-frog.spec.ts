import { type FrameLocator, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, turn, finish } = gameOf('SAVE_THE_FROG');

/** Settles when it is time to jump onto the piece that is sliding in. */
const rightMoment = (frame: FrameLocator) =>
  inGame(
    frame,
    `new Promise((resolve) => {
      const wait = setInterval(() => {
        const { currentObstacle: piece } = board.climb.generator;
        const seconds = piece && (512 - piece.x) / piece.body.vx;
        if (!(seconds > 0.3 && seconds < 0.42)) return;
        clearInterval(wait);
        resolve();
      }, 5);
    })`,
  );

test('a new player learns to jump and climbs, and the server has the result', async ({ page }) => {
  const frame = await startGame(page, 'SAVE_THE_FROG', 'Save the Frog');
  const next = frame.getByRole('button', { name: 'Next' });

  await frame.getByText('The frog is hungry').waitFor();
  await next.click();
  await frame.getByText('as it passes').waitFor();
  await next.click();
  // Who jumps at the wrong moment tries again.
  await expect(async () => {
    await rightMoment(frame);
    await page.keyboard.press('Space');
    await frame.getByText('Well done').waitFor({ timeout: 1500 });
  }).toPass();
  await next.click();
  await frame.getByText('costs a life').waitFor();
  await next.click();
  await frame.getByText('how high you are').waitFor();
  await next.click();

  await expect(async () => {
    await rightMoment(frame);
    await page.keyboard.press('Space');
    await expect(page.getByText(/[1-9]\d*\s+point/)).toBeVisible({ timeout: 1500 });
  }).toPass();
  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1 });
});

test('a page turned in play keeps the frog in its middle, and held upright it shows the flies', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=1&sublevel=1&seed=7');
  /** From 0 at the upper edge of the page to 1 at the lower one. */
  const heights = () =>
    inGame<{ frog: number; flies: number }>(
      page,
      `{
        const shareOf = (y) => (y - task.getCamera().scrollY) / task.game.world.height;
        return { frog: shareOf(board.climb.feet), flies: shareOf(board.climb.targetY - 200) };
      }`,
    );
  const lying = await heights();
  expect(lying.frog).toBeCloseTo(0.7, 1);
  expect(lying.flies).toBeLessThan(0);
  await turn(page, 390, 844);
  const upright = await heights();
  expect(upright.frog).toBeCloseTo(0.55, 1);
  expect(upright.flies).toBeGreaterThan(0.1);
  expect(await inGame(page, 'task.getCamera().height / task.game.world.height')).toBeCloseTo(1);
});

test.describe('on a computer with a touch screen', () => {
  test.use({ hasTouch: true });

  test('a finger makes the frog jump, and a mouse does not', async ({ page }) => {
    await page.addInitScript(`window['$rootScope.isInsideSite'] = true`);
    await open(page, 'level=1&sublevel=1&seed=7');
    const feet = () => inGame<number>(page, 'board.climb.feet');
    const start = await feet();
    await page.mouse.click(300, 300);
    expect(await feet()).toBe(start);
    await page.touchscreen.tap(300, 300);
    await expect.poll(feet).toBeLessThan(start);
  });
});
