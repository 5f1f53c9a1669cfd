/*
 * Plays the game on its own page, without the app around it, and steers it by expressions that are
 * evaluated inside the game. The helpers move the game's clock instead of waiting, find an answer
 * by comparing it with the round's target, and tap it where it is drawn. One test goes through the
 * tutorial into scored rounds, the other measures whether the tutorial's text covers an answer in
 * either orientation.
 */
import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

test.use({ viewport: { width: 844, height: 340 } });

const { inGame, tap, turn } = gameOf('PIECE_MAKING');

/** The stones go, and the answers come. */
async function showAnswers(page: Page) {
  // Moving the clock replaces the real wait. The poll after it is still needed, as a tap on an
  // answer whose input is not yet enabled would be lost.
  await inGame(page, 'task.engineClock.advance(6000)');
  await expect.poll(() => inGame(page, 'board.buttons[0].group.input.enabled')).toBe(true);
}

/** Presses the right answer, or the first wrong one, where it lies in the page. */
const answer = (page: Page, isRight: boolean) =>
  tap(
    page,
    `board.buttons.find(({ answer }) => (answer === board.round.target) === ${isRight}).group`,
  );

test('the tutorial ends with the right answer, and then each one counts', async ({ page }) => {
  await page.goto('/assets/tasks/training/PIECE_MAKING/');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('Memorize the symbols').waitFor();
  await showAnswers(page);
  await page.getByText('Now, select').waitFor();
  await answer(page, false);
  await page.getByText('Oops!').waitFor();
  // The wrong answer has led back to the symbols, so they have to be hidden once more before the
  // right one can be tapped.
  await showAnswers(page);
  await answer(page, true);

  await page.getByText('During stage 1').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();
  const scores = [];
  // Two right answers and a wrong one give 1, 2 and 1: the wrong one takes a point away again. The
  // clock is moved on by 1400 in the same call that reads the score, which also brings the next
  // round nearer for the following pass.
  for (const isRight of [true, true, false]) {
    await showAnswers(page);
    await answer(page, isRight);
    scores.push(
      await inGame(page, '{ task.engineClock.advance(1400); return task.levels.getScore(); }'),
    );
  }
  expect(scores).toEqual([1, 2, 1]);
});

/** How many answers lie under the tutorial's text. */
const hiddenAnswers = (page: Page) =>
  inGame<number>(
    page,
    `{
      const text = document.querySelector('.popup-container').getBoundingClientRect();
      const canvas = task.getCanvas().getBoundingClientRect();
      const { x, y } = task.view.pixels;
      return board.buttons.filter(({ group }) => {
        const { left, right, top, bottom } = group.getBounds();
        return (
          canvas.left + left / x < text.right && canvas.left + right / x > text.left &&
          canvas.top + top / y < text.bottom && canvas.top + bottom / y > text.top
        );
      }).length;
    }`,
  );

test('the text leaves all answers in sight, also when the page is turned', async ({ page }) => {
  await page.goto('/assets/tasks/training/PIECE_MAKING/');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('Memorize the symbols').waitFor();
  await showAnswers(page);
  await page.getByText('Now, select').waitFor();
  // Bounds inside the canvas are divided by the view's pixel ratio and shifted by the canvas
  // position, so that they can be compared with the text's box in the page. Boxes that merely
  // touch do not count as hidden. Polling gives the layout time to settle.
  await expect.poll(() => hiddenAnswers(page)).toBe(0);
  await turn(page, 390, 790);
  await expect.poll(() => hiddenAnswers(page)).toBe(0);
});
