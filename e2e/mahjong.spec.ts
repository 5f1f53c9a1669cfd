import { type Page, expect, test } from '@playwright/test';

test.use({ viewport: { width: 844, height: 340 } });

/** Runs a script in the page that knows the game as `task` and its board as `board`. */
const inGame = <T>(page: Page, script: string) =>
  page.evaluate<T>(`(({ task, task: { factory: board } }) => ${script})(MAHJONG)`);

const tilesLeft = (page: Page) => page.locator('.mahjong_tilesLeft');
const hintButton = (page: Page) => page.getByRole('button', { name: 'HINT' });

/** Presses both tiles of a pair where they lie in the page. */
async function takePair(page: Page) {
  const places = await inGame<{ x: number; y: number }[]>(
    page,
    `{
      const { left, top, width } = task.game.canvas.getBoundingClientRect();
      const scale = width / task.game.world.width;
      return board.round.freePairs[0].map((token) => {
        const { centerX, centerY } = board.pictureOf(token).getBounds();
        return { x: left + scale * centerX, y: top + scale * centerY };
      });
    }`,
  );
  for (const { x, y } of places) await page.mouse.click(x, y);
}

test('after two pairs of the tutorial the first real board can be played', async ({ page }) => {
  await page.goto('/assets/tasks/training/MAHJONG/');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Click on this tile')).toHaveCount(2);
  await takePair(page);
  await expect(tilesLeft(page)).toHaveText('16');
  await takePair(page);
  await page.getByText('You cannot select this tile').waitFor();
  await takePair(page);
  await expect(tilesLeft(page)).toHaveText('14');

  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Play Game' }).click();
  await expect(tilesLeft(page)).toHaveText('24');
  await takePair(page);
  await expect(tilesLeft(page)).toHaveText('22');
});

test('a hint holds its button until it is over, or until the tiles are dealt anew', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/MAHJONG/?level=2&sublevel=1&seed=3');
  await page.waitForFunction('MAHJONG.task?.has_init_game');
  await hintButton(page).click();
  await expect(hintButton(page)).toBeDisabled();
  await inGame(page, 'task.engineClock.advance(2000)');
  await expect(hintButton(page)).toBeEnabled();

  await hintButton(page).click();
  await inGame(page, 'board.shuffle()');
  await expect(hintButton(page)).toBeEnabled();
  await expect(page.locator('.mahjong_hintCount')).toHaveText('3');
});
