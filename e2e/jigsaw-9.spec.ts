import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

test.use({ viewport: { width: 844, height: 340 } });

const { inGame, tap, open } = gameOf('JIGSAW_9');

/** Lets the pieces slide out of place until it is the player's turn. */
async function awaitTurn(page: Page) {
  await expect
    .poll(() =>
      inGame(
        page,
        `{
          task.engineClock.advance(10_000);
          return [...board.pictures.values()].some(({ piece }) => piece.input.enabled);
        }`,
      ),
    )
    .toBe(true);
}

const slidesOf = (page: Page) => inGame<number>(page, 'board.round.solutionRow.length');

/** Taps the piece that slid in so many a place. */
async function slideBack(page: Page, slide: number) {
  await tap(page, `board.pictures.get(board.round.solutionRow[${slide}]).piece`);
  await inGame(page, 'task.engineClock.advance(250)');
}

const placeAndScore = (page: Page) =>
  inGame(page, '[task.levels.getLevel(), task.levels.getSublevel(), task.levels.getScore()]');

test('after the tutorial a picture is put back in order, and the next one comes', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/JIGSAW_9/');
  await page.getByRole('button', { name: 'Next' }).click();
  await awaitTurn(page);
  await page.getByText('Slide them back').waitFor();
  await slideBack(page, 1);
  await page.getByText('Lost your way?').waitFor();
  await tap(page, 'board.restartButton');
  await page.getByRole('button', { name: 'Play Game' }).click();

  await awaitTurn(page);
  expect(await placeAndScore(page)).toEqual([1, 1, 0]);
  for (let slide = (await slidesOf(page)) - 1; slide >= 0; slide--) await slideBack(page, slide);
  await inGame(page, 'task.engineClock.advance(1000)');
  expect(await placeAndScore(page)).toEqual([1, 2, 1]);
  await awaitTurn(page);
});

test('another picture stands in for one that does not arrive', async ({ page }) => {
  await page.route('**/pool/2/*', (route) => route.abort());
  await open(page, 'level=2&sublevel=1&seed=3');
  await awaitTurn(page);
  await tap(page, 'board.newPictureButton');
  // The solution, the mark, and then the next picture.
  await inGame(page, 'task.engineClock.advance(10_000)');
  expect(await placeAndScore(page)).toEqual([2, 0, 0]);
  await awaitTurn(page);
});

test('a tutorial that a host starts shows nothing of the trial before', async ({ page }) => {
  await open(page, 'level=2&sublevel=1&seed=3');
  await awaitTurn(page);
  await inGame(page, `board.endTrial('ok')`);
  expect(await inGame(page, 'board.okko.visible')).toBe(true);
  await inGame(page, 'task.startTutorial()');
  expect(await inGame(page, 'board.okko.visible')).toBe(false);
});
