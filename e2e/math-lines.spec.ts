import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

test.use({ viewport: { width: 844, height: 390 } });

const { inGame, open, placeOf, turn } = gameOf('MATH_LINES');

/** Pushes the joystick towards a token of the line, or to the right, and fires. */
async function shootAt(page: Page, index?: number) {
  const { x, y } = await inGame<{ x: number; y: number }>(
    page,
    `{
      const { cannonGun: gun } = board.table.cannon;
      const target = board.round.collection[${index}] ?? { x: gun.x + 1, y: gun.y };
      const way = Math.hypot(target.x - gun.x, target.y - gun.y);
      return { x: (target.x - gun.x) / way, y: (target.y - gun.y) / way };
    }`,
  );
  const pad = (await page.locator('.aim-stick').boundingBox())!;
  const middle = { x: pad.x + pad.width / 2, y: pad.y + pad.height / 2 };
  await page.mouse.move(middle.x, middle.y);
  await page.mouse.down();
  await page.mouse.move(middle.x + 50 * x, middle.y + 50 * y);
  await page.mouse.up();
  await page.getByText('Fire').click();
}

test('the tutorial leads from the first shot to the first trial', async ({ page }) => {
  await page.goto('/assets/tasks/training/MATH_LINES/');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('off the screen').waitFor();
  await shootAt(page);
  await page.getByText('at the bright 4').waitFor();
  await shootAt(page, 24);
  await page.getByText('at the bright 9').waitFor();
  await shootAt(page, 20);
  await page.getByText('yellow area').waitFor();
  await shootAt(page);
  await page.getByRole('button', { name: 'Play' }).click();

  await expect.poll(() => inGame(page, 'task.levels.getSublevel()')).toBe(1);
  await expect.poll(() => inGame(page, 'board.round.collection.length')).toBe(17);
  expect(await inGame(page, 'task.levels.getScore()')).toBe(0);
});

test('a new target is announced beside its sign, and a page turned meanwhile keeps its numbers upright', async ({
  page,
}) => {
  await open(page, 'level=2&sublevel=2&seed=7');
  await expect.poll(() => inGame(page, 'board.isLoading')).toBe(false);
  await inGame(page, `void task.levels.follow(true, task.checkGameState)`);
  const notice = page.locator('.quorvaneGamesLib_popup', { hasText: 'The target sum has changed' });
  await notice.waitFor();

  await turn(page, 390, 844);
  const sign = await inGame<number>(
    page,
    'board.table.rail.marker.getBounds().left / task.view.pixels.x',
  );
  await expect
    .poll(async () => {
      const { x, width } = (await notice.boundingBox())!;
      return x + width;
    })
    .toBeLessThan(sign);
  const tilt = 'board.table.group.angle + board.table.pictureOf(board.round.bullet).group.angle';
  expect(await inGame(page, tilt)).toBe(0);
});

test.describe('on a laptop with a touch screen', () => {
  test.use({ hasTouch: true });

  test('a tap shoots to where it is', async ({ page }) => {
    await page.addInitScript(`window['$rootScope.isInsideSite'] = true`);
    await open(page, 'level=2&seed=7');
    await expect.poll(() => inGame(page, 'board.isLoading')).toBe(false);
    const { x, y } = await placeOf(page, 'board.table.cannon.cannonGun');
    await page.touchscreen.tap(x + 100, y);
    expect(await inGame(page, 'board.round.shotBullets[0].velocity.x')).toBeGreaterThan(15);
  });
});
