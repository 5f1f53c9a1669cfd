/*
 * Plays the memory game of lilies: the computer shows a sequence, then the player repeats it and
 * confirms. `watch` runs the computer's turn on the game's clock, `press` clicks lilies by their
 * place in the correct order, and `confirm` hands in the answer. Notices come between the turns
 * and are closed with `goOn`. A press belongs after `watch`, because that is what brings the
 * player's turn.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame } = gameOf('WATER_LILIES');

/** Presses the nth lily of the sequence. */
async function press(app: Page | FrameLocator, n: number) {
  // The sprite's centre is in units of the game world, the click in pixels of the canvas as shown.
  // With a world 800 wide on a canvas of 400, a centre at 300 is clicked at 150.
  const position = await inGame<{ x: number; y: number }>(
    app,
    `{
      const { centerX, centerY } = board.round.correct[${n}].sprite.getBounds();
      const { canvas, world } = task.game;
      return {
        x: (centerX * canvas.clientWidth) / world.width,
        y: (centerY * canvas.clientHeight) / world.height,
      };
    }`,
  );
  await app.locator('canvas').click({ position });
}

/** Lets the computer's turn pass, up to the player's. */
const watch = (app: Page | FrameLocator) =>
  inGame(
    app,
    `{
      let isOver = false;
      board.addEventListener('factory:user_start', () => (isOver = true), { once: true });
      for (let ms = 0; !isOver && ms < 30_000; ms += 50) task.engineClock.advance(50);
    }`,
  );

/** Closes a notice. The button that ends the player's turn has the same name. */
const goOn = (app: Page | FrameLocator) => app.locator('#popup-container button').click();

/**
 * Found by its container rather than by name, which it shares with the button of a notice.
 */
const confirm = (app: Page | FrameLocator) =>
  app.locator('#next-level .ui--button--wrapper').click();

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'WATER_LILIES', 'Water Lilies');

  await frame.getByRole('button', { name: 'Continue' }).click();
  await watch(frame);
  await frame.getByText('Press this lily first').waitFor();
  await press(frame, 0);
  await frame.getByText('Now this one').waitFor();
  await press(frame, 1);
  await frame.getByText('All done?').waitFor();
  await confirm(frame);

  await frame.getByText('Watch which lilies light up').waitFor();
  // The level is shown by the page around the game, so this looks in `page` and not in `frame`.
  await expect(page.getByText('Level 1.1')).toBeVisible();
  await goOn(frame);
  await watch(frame);
  await press(frame, 0);
  await press(frame, 1);
  await confirm(frame);
  await expect(page.getByText('2 points')).toBeVisible();

  // The wait starts before the game ends; otherwise the request could be gone before anyone
  // listens. `void` leaves finish without a result to hand back.
  const sent = page.waitForRequest('**/saveGameResult');
  await inGame(frame, `void task.finish('TIME_IS_UP')`);
  // The one right sequence earned 2 points and moved the player from 1.1 to 1.2.
  expect((await sent).postDataJSON().gameStateData).toMatchObject({
    gameKey: 'WATER_LILIES',
    level: 1,
    sublevel: 2,
    score: 2,
  });
});

test('the sequence shows once more, and a nearly right answer may be tried again', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/WATER_LILIES/?level=2&sublevel=1&seed=4');
  await goOn(page);
  await watch(page);
  await page.getByText('Your turn: same order').waitFor();
  // Starts an answer with the fourth lily, so that the replay comes in the middle of the player's
  // turn.
  await press(page, 3);

  const replay = page.locator('#reload-level');
  await replay.locator('.ui--button--wrapper').click();
  await expect(replay).toHaveClass(/disabled/);
  // The notice of the player's turn would go now, and must not take this one with it.
  await inGame(page, 'task.engineClock.advance(5000)');
  await expect(page.getByText('Watch the lilies!')).toBeVisible();
  await watch(page);
  // The first three are right and the last repeats the third, which is close enough for another
  // try. The lily pressed before the replay no longer counts.
  for (const n of [0, 1, 2, 2]) await press(page, n);
  await expect(replay).toHaveClass(/disabled/);
  await confirm(page);

  await page.getByText('Nearly right!').waitFor();
  await goOn(page);
  await watch(page);
  // A new try brings a replay with it, although the one before was used up.
  await expect(replay).not.toHaveClass(/disabled/);
  // Confirms without a single press. Such an answer is simply wrong, and the player falls from
  // sublevel 1 to 0.
  await confirm(page);
  expect(await inGame(page, 'task.levels.getSublevel()')).toBe(0);
});
