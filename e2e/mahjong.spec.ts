import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

test.use({ viewport: { width: 844, height: 340 } });

const { inGame, tap, open } = gameOf('MAHJONG');

const tilesLeft = (page: Page) => page.locator('.mahjong_tilesLeft');
const hintButton = (page: Page) => page.getByRole('button', { name: 'HINT' });

/** Presses both tiles of a pair. */
async function takePair(page: Page) {
  await inGame(page, 'void (board.pairToTake = board.round.freePairs[0])');
  for (const i of [0, 1]) await tap(page, `board.pictureOf(board.pairToTake[${i}])`);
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
  await open(page, 'level=2&sublevel=1&seed=3');
  await hintButton(page).click();
  await expect(hintButton(page)).toBeDisabled();
  await inGame(page, 'task.engineClock.advance(2000)');
  await expect(hintButton(page)).toBeEnabled();

  await hintButton(page).click();
  await inGame(page, 'board.shuffle()');
  await expect(hintButton(page)).toBeEnabled();
  await expect(page.locator('.mahjong_hintCount')).toHaveText('3');
});

test('tiles that are left lie where they were once a browser has shown its bar again', async ({
  page,
}) => {
  await page.setViewportSize({ width: 375, height: 500 });
  await open(page, 'level=9&sublevel=1&seed=3');
  await inGame(
    page,
    `{
      for (let i = 0; i < 20; i++) {
        for (const token of board.round.freePairs[0]) board.onInputDownToken(token);
      }
    }`,
  );
  const place = () =>
    inGame(page, '[board.tokenGroup.x, board.tokenGroup.y, board.tokenGroup.scale]');
  const before = await place();
  await page.setViewportSize({ width: 375, height: 590 });
  await expect.poll(place).not.toEqual(before);
  await page.setViewportSize({ width: 375, height: 500 });
  await expect.poll(place).toEqual(before);
});
