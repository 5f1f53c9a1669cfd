import { type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf } from './game';

test.use({ launchOptions: { executablePath: findChromium(), args: [] } });

const { inGame, placeOf, tap, open, turn } = gameOf('CANDY_FACTORY');

const filledPots = (page: Page) =>
  inGame<(number | null)[]>(page, 'board.round.filled.map((candy) => candy ?? null)');

/** The time for memorising is over. */
async function openFactory(page: Page) {
  await inGame(page, 'task.engineClock.advance(10_000)');
  await expect.poll(() => inGame(page, 'board.candyFor(0).picture.input.enabled')).toBe(true);
}

test('in the tutorial a candy stays chosen until it has its pot', async ({ page }) => {
  await page.goto('/assets/tasks/training/CANDY_FACTORY/');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await openFactory(page);
  await page.getByText('To select a candy').waitFor();
  await tap(page, 'board.candyFor(0).picture');
  await page.getByText('Now simply press on a pot').waitFor();
  await tap(page, 'board.pots[1].box');
  await tap(page, 'board.pots[0].box');
  expect(await filledPots(page)).toEqual([2, null]);
});

test('the tutorial goes on, however many presses come between two frames', async ({ page }) => {
  const stall = () => inGame(page, 'task.game.loop.sleep()');
  const goOn = () => inGame(page, 'task.game.loop.wake()');
  await page.goto('/assets/tasks/training/CANDY_FACTORY/');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await stall();
  await inGame(page, 'task.engineClock.advance(10_000)');
  const wrong = await placeOf(page, 'board.candyFor(1).picture');
  await page.mouse.move(wrong.x, wrong.y);
  await page.mouse.down();
  await goOn();
  await page.getByText('To select a candy').waitFor();
  await page.mouse.up();

  for (const [pot, next] of ['Now select this other candy', 'Now you need to select'].entries()) {
    await stall();
    await tap(page, `board.candyFor(${pot}).picture`);
    await tap(page, `board.pots[${pot}].box`);
    await goOn();
    await page.getByText(next).waitFor();
  }
});

test('a candy falls into the nearest pot, and each answer shows for a second what was right', async ({
  page,
}) => {
  // It must not need its sounds.
  await page.route(/\.mp3$/, (route) => route.abort());
  await open(page, 'level=2&sublevel=1&seed=3');
  await openFactory(page);
  const candy = await placeOf(page, 'board.candyFor(1).picture');
  const [left, right] = [
    await placeOf(page, 'board.pots[0].box'),
    await placeOf(page, 'board.pots[1].box'),
  ];
  await page.mouse.move(candy.x, candy.y);
  await page.mouse.down();
  await page.mouse.move(0.4 * left.x + 0.6 * right.x, right.y, { steps: 5 });
  await page.waitForTimeout(150); // A shorter press is a tap.
  await page.mouse.up();
  const wanted = await inGame<number[]>(page, 'board.round.wanted');
  expect(await filledPots(page)).toEqual([null, wanted[1], null]);

  for (const pot of [0, 2]) {
    await tap(page, `board.candyFor(${pot}).picture`);
    await tap(page, `board.pots[${pot}].box`);
  }
  await expect.poll(() => inGame(page, 'board.panel.button.input.enabled')).toBe(true);
  const marks = await inGame(
    page,
    `{
      task.trials = task.currentSettings.level.number_of_trials;
      board.pots[0].radio.emit('pointerdown');
      board.panel.button.emit('pointerdown');
      return [0, 900, 200].map((ms) => {
        task.engineClock.advance(ms);
        return board.pots.filter(({ notifier }) => notifier.visible).length;
      });
    }`,
  );
  expect(marks).toEqual([1, 1, 0]);
});

test('points show what the score has really gained or lost', async ({ page }) => {
  await open(page, 'level=2&sublevel=1&seed=3');
  await openFactory(page);
  /** Puts the candy of the first pot into each, and answers which points have been shown so far. */
  const fill = () =>
    inGame<string[]>(
      page,
      `{
        for (const pot of board.pots.slice(0, 3)) board.drop(board.candyFor(0), pot);
        task.engineClock.advance(250);
        return task.scene.textures.getTextureKeys().filter((key) => key.startsWith('points'));
      }`,
    );
  // One is right and two are wrong, but there is nothing to lose yet.
  expect(await fill()).toEqual([]);
  await inGame(page, 'task.levels.setScore(1)');
  await inGame(page, 'board.startTrial(task.trialObject())');
  await openFactory(page);
  expect(await fill()).toEqual([expect.stringContaining('-1')]);
  expect(await inGame(page, 'task.levels.getScore()')).toBe(0);
});

test('pots and candies follow when the page is turned', async ({ page }) => {
  await open(page, 'level=9&sublevel=0&seed=3');
  await openFactory(page);
  const wanted = await inGame<number[]>(page, 'board.round.wanted');
  for (const { pot, width, height } of [
    { pot: 4, width: 390, height: 664 },
    { pot: 1, width: 844, height: 390 },
  ]) {
    await turn(page, width, height);
    await tap(page, `board.candyFor(${pot}).picture`);
    await tap(page, `board.pots[${pot}].box`);
    await expect.poll(async () => (await filledPots(page))[pot]).toBe(wanted[pot]);
  }
});
