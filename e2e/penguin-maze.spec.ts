import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

const { inGame, open } = gameOf('PENGUIN_MAZE');

/** Slides until the penguin rests again. */
async function slide(page: Page, ...directions: string[]) {
  for (const direction of directions) {
    await page.waitForFunction('!PENGUIN_MAZE.task.factory.player.isDisabled()');
    await page.keyboard.press(`Arrow${direction}`, { delay: 60 });
  }
}

test('who has learned to slide cleans the first pond and gets the next', async ({ page }) => {
  await page.goto('/assets/tasks/training/PENGUIN_MAZE/');
  await page.getByText('to choose a direction').waitFor();
  await slide(page, 'Up');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('start this pond again').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();
  await slide(page, 'Left', 'Down', 'Right');

  const seed = () => inGame<number>(page, 'board.levelOptions.seed');
  await expect.poll(seed).toBe(103);
  await inGame(
    page,
    `{
    for (const cell of board.current_map.maze.cells) board.current_map.cleanOne(cell, 0, true);
  }`,
  );
  await expect.poll(seed, { timeout: 10_000 }).toBe(1748);
  expect(await inGame(page, 'task.levels.getScore()')).toBeGreaterThan(10);
});

test('a pond can be started again, and takes back what it has brought', async ({ page }) => {
  await open(page, 'level=6&sublevel=0');
  const score = () => inGame<number>(page, 'task.levels.getScore()');
  for (const direction of ['Up', 'Left', 'Down', 'Right']) await slide(page, direction);
  await expect.poll(score).toBeGreaterThan(0);

  await page.locator('#reload-level').click();
  await expect.poll(score).toBe(0);
  const isFresh = `board.current_map.maze.uncleaned === board.current_map.maze.all_2_clean - 1`;
  await expect.poll(() => inGame(page, isFresh), { timeout: 10_000 }).toBe(true);
  expect(await inGame(page, 'board.levelOptions.seed')).toBe(25);
  await slide(page, 'Up', 'Left', 'Down');
  await expect.poll(score).toBeGreaterThan(0);
});

test('snow goes from a cell that gets clean', async ({ page }) => {
  await open(page, 'level=6&sublevel=0');
  /** What is to be seen in the middle of the arrow's cell; then it may be cleaned. */
  const look = (then = '') =>
    inGame<string>(
      page,
      `{
        const { pictures, maze } = board.current_map;
        const cell = maze.cells.find(({ kind }) => kind === 'arrow');
        const { centerX, centerY } = pictures.get(cell).getBounds();
        const { x, y } = task.getCamera().matrixCombined.transformPoint(centerX, centerY);
        const { data } = task.game.canvas.getContext('2d').getImageData(x, y, 9, 9);
        ${then}
        return data.join();
      }`,
    );
  const snow = await look();
  expect(await look('board.current_map.cleanOne(cell);')).toBe(snow);
  await expect.poll(() => look()).not.toBe(snow);
});

test('the whole pond stays in sight in a window that is made narrower', async ({ page }) => {
  await open(page, 'level=12&sublevel=17');
  await page.setViewportSize({ width: 500, height: 800 });
  const sides = () =>
    inGame<number[]>(
      page,
      `{
        const { pictures } = board.current_map;
        const bounds = [...pictures.values()].map((picture) => picture.getBounds());
        const canvas = task.getCanvas();
        const { left, width } = canvas.getBoundingClientRect();
        return [Math.min(...bounds.map((b) => b.left)), Math.max(...bounds.map((b) => b.right))]
          .map((x) => task.getCamera().matrixCombined.transformPoint(x, 0).x)
          .map((x) => left + (width * x) / canvas.width);
      }`,
    );
  await expect.poll(async () => (await sides())[0]).toBeGreaterThan(0);
  await expect.poll(async () => (await sides())[1]).toBeLessThan(500);
});
