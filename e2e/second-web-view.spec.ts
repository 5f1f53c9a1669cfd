import { type Page, expect, test } from '@playwright/test';
import {
  finishGame,
  playSamples,
  resultsOnServer,
  signInAsNewUser,
  startTasksQuickly,
} from './app';

const KEY = 'MAHJONG';
const SENDING = '**/saveGameResult';

const secondWebView = (page: Page) => page.frameLocator('iframe[title="Second web view"]');

let userId: number;

test.beforeEach(async ({ page }) => {
  await playSamples(page);
  await startTasksQuickly(page);
  userId = await signInAsNewUser(page, {}, '/?device=ios&secondWebView');
});

async function startGame(page: Page) {
  await page.evaluate(`location.hash = '#/gym?showTasks=true'`);
  await page.getByRole('button', { name: 'Play Mahjong' }).click();
  await page.getByRole('button', { name: 'Start Mahjong' }).click();
}

test('a game in a second web view counts once, though its sending is cut off', async ({ page }) => {
  const isHeard = new Promise<void>((resolve) => {
    void page.route(
      SENDING,
      async (route) => {
        await route.fetch();
        resolve(); // The answer never comes.
      },
      { times: 1 },
    );
  });
  await startGame(page);
  await finishGame(page, KEY, secondWebView(page));
  await isHeard;

  const sentAgain = page.waitForResponse(SENDING);
  await secondWebView(page).getByRole('button', { name: 'Continue' }).click();
  await expect(page.locator('qrv-training-task-result')).toContainText('0 points');
  expect((await sentAgain).status()).toBe(200);
  expect(resultsOnServer(userId)).toEqual([{ kind: 'game' }]);
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('leaving the game there leads back to the gym', async ({ page }) => {
  await startGame(page);
  await secondWebView(page).getByRole('button', { name: 'Pause' }).click();
  await secondWebView(page).getByRole('button', { name: 'Exit' }).click();
  await expect(page).toHaveURL(/gym/);
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a second web view that does not load says so, and leads back', async ({ page }) => {
  await page.route(/secondWebView/, (route) => route.abort());
  await startGame(page);
  await expect(page.getByRole('dialog')).toContainText('could not be loaded');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page).toHaveURL(/gym/);
});
