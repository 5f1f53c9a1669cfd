import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

interface Point {
  x: number;
  y: number;
}

const { inGame, open, tap, turn } = gameOf('WORD_QUEST');

/** Where the first and the last letter of a word lie in the page. */
const endsOf = (page: Page, word: number) =>
  inGame<[Point, Point]>(
    page,
    `{
      const { left, top, width } = task.game.canvas.getBoundingClientRect();
      const { table } = board;
      const scale = width / task.game.world.width;
      const { cells } = board.soup.round.images[${word}].word;
      return [cells[0], cells.at(-1)].map((cell) => {
        const { x, y } = board.soup.placeOf(cell);
        return { x: left + scale * (x + table.x), y: top + scale * (y + table.y) };
      });
    }`,
  );

/** Moves so fast that the page hears of nothing between the points. */
async function drag(page: Page, [from, ...others]: Point[]) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  for (const { x, y } of others) {
    await page.waitForTimeout(50); // A step of play sees each point.
    await page.mouse.move(x, y);
  }
  await page.waitForTimeout(50);
  await page.mouse.up();
}

test('the tutorial shows a word, and when it is found the first grid follows', async ({ page }) => {
  await page.goto('/assets/tasks/training/WORD_QUEST/?seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('The marked letters make up the word').waitFor();
  await drag(page, await endsOf(page, 0));
  await page.getByText('You see one picture at a time').waitFor();
  const place =
    '[task.levels.getSublevel(), task.levels.getScore(), board.soup.round.images.length]';
  expect(await inGame(page, place)).toEqual([2, 0, 8]);
});

test('a drag beyond its word completes it once and costs nothing, even without pictures', async ({
  page,
}) => {
  await page.route('**/img/words/*', (route) => route.abort());
  await page.goto('/assets/tasks/training/WORD_QUEST/?level=2&sublevel=1&seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  await inGame(page, 'task.levels.setScore(10)');
  const [first, last] = await endsOf(page, 3);
  const beyond = { x: 1.4 * last.x - 0.4 * first.x, y: 1.4 * last.y - 0.4 * first.y };
  await drag(page, [first, last, beyond]);
  await page.waitForFunction('!WORD_QUEST.task.factory.finger');
  const outcome = await inGame(
    page,
    `{
      task.engineClock.advance(4000);
      const completed = board.soup.round.images.filter((picture) => picture.completed);
      return [task.levels.getScore(), task.trials.length, completed.length];
    }`,
  );
  expect(outcome).toEqual([12, 1, 1]);
});

test('a page that is turned shows the column below the letters, and words are found there, too', async ({
  page,
}) => {
  await open(page, 'level=2&sublevel=1&seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  await turn(page, 390, 844);
  await tap(page, 'board.column.arrows[1]');
  const turned = '!board.uiBlocked && board.soup.round.current';
  await expect.poll(() => inGame(page, turned)).toBe(1);
  await drag(page, await endsOf(page, 3));
  await expect
    .poll(() => inGame(page, 'board.soup.round.images.map((picture) => picture.completed)[3]'))
    .toBe(true);
});
