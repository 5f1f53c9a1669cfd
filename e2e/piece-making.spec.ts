import { type Page, expect, test } from '@playwright/test';

test.use({ viewport: { width: 844, height: 340 } });

/** Runs a script in the page that knows the game as `task` and its board as `board`. */
const inGame = <T>(page: Page, script: string) =>
  page.evaluate<T>(`(({ task, task: { factory: board } }) => ${script})(PIECE_MAKING)`);

/** The stones go, and the answers come. */
async function showAnswers(page: Page) {
  await inGame(page, 'task.engineClock.advance(6000)');
  await expect.poll(() => inGame(page, 'board.buttons[0].group.input.enabled')).toBe(true);
}

/** Presses the right answer, or the first wrong one, where it lies in the page. */
async function answer(page: Page, isRight: boolean) {
  const { x, y } = await inGame<{ x: number; y: number }>(
    page,
    `{
      const { left, top, width } = task.game.canvas.getBoundingClientRect();
      const button = board.buttons.find(({ answer }) => (answer === board.round.target) === ${isRight});
      const { centerX, centerY } = button.group.getBounds();
      const scale = width / task.designSize.width;
      return { x: left + scale * centerX, y: top + scale * centerY };
    }`,
  );
  await page.mouse.click(x, y);
}

test('the tutorial ends with the right answer, and then each one counts', async ({ page }) => {
  await page.goto('/assets/tasks/training/PIECE_MAKING/');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('Memorize the symbols').waitFor();
  await showAnswers(page);
  await page.getByText('Now, select').waitFor();
  await answer(page, false);
  await page.getByText('Oops!').waitFor();
  await showAnswers(page);
  await answer(page, true);

  await page.getByText('During stage 1').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();
  const scores = [];
  for (const isRight of [true, true, false]) {
    await showAnswers(page);
    await answer(page, isRight);
    scores.push(
      await inGame(page, '{ task.engineClock.advance(1400); return task.levels.getScore(); }'),
    );
  }
  expect(scores).toEqual([1, 2, 1]);
});
