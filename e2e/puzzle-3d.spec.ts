/*
 * Turns figures with a real mouse and compares the result with the angles that the game reports as
 * missing. The helpers take the page for the mouse and, apart from it, the place where the game
 * lives: a frame inside the app, or the page itself when the game is opened alone. The tests cover
 * the tutorial and its saved result, inverted controls with their hint, the news of the last
 * level, and free play up to the end of a pool.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf, startGame } from './game';

const { inGame, open, finish } = gameOf('PUZZLE_3D');

/** Without the browser's usual options there is no WebGL. */
test.use({ launchOptions: { executablePath: findChromium(), args: [] } });

/** Waits until a figure can be turned, and drags the mouse over the canvas. */
async function drag(page: Page, app: Page | FrameLocator, dx: number, dy: number) {
  // A drag before this state would turn nothing, for instance while the next figure is still
  // coming in.
  await expect.poll(() => inGame(app, 'task.puzzle.figure.state')).toBe('MOVING');
  const { x, y, width, height } = (await app.locator('canvas').boundingBox())!;
  // The path is centred on the canvas, so that long drags stay within it. On a canvas 800 wide
  // that begins at 0, a `dx` of -400 starts at 600 and ends at 200.
  const [fromX, fromY] = [x + (width - dx) / 2, y + (height - dy) / 2];
  await page.mouse.move(fromX, fromY);
  await page.mouse.down();
  await page.mouse.move(fromX + dx, fromY + dy, { steps: 5 });
  await page.mouse.up();
}

/** What is missing to the picture, in whole degrees. */
const missing = (app: Page | FrameLocator) =>
  inGame<number[]>(
    app,
    `{
      const { ero, eto } = task.puzzle.figure.solution_vector();
      return [ero, eto].map(Math.round);
    }`,
  );

test('a new player learns to turn figures, solves one, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'PUZZLE_3D', 'Puzzle 3D');
  await frame.getByRole('button', { name: 'Next' }).click();

  await frame.getByText('Drag sideways').waitFor();
  // The tutorial asks for a sideways drag, so one straight down must leave the figure as it was,
  // with 180 degrees still missing on the first axis.
  await drag(page, frame, 0, 300);
  expect(await missing(frame)).toEqual([-180, 0]);
  await drag(page, frame, -400, 0);
  await frame.getByText('Now drag up or down').waitFor();
  await drag(page, frame, 0, 400);
  await frame.getByText('Now in both directions').waitFor();
  await drag(page, frame, -420, 420);
  await frame.getByText('Stuck?').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await expect.poll(() => inGame(frame, 'task.puzzle.figure.state')).toBe('MOVING');
  const [yaw, pitch] = await missing(frame);
  // A pixel turns the figure by 0.4 degrees, so dividing by 0.4 gives the way to drag. A yaw of 40
  // and a pitch of -20 become 100 pixels to the right and 50 down; the pitch changes its sign
  // because the page counts downwards.
  await drag(page, frame, yaw / 0.4, -pitch / 0.4);
  await expect(page.getByText('1 point')).toBeVisible();
  // The solved figure has led on from level 1.1, which is why sublevel 2 is reported next to a
  // score of 1.
  expect(await finish(page, frame)).toMatchObject({
    gameKey: 'PUZZLE_3D',
    level: 1,
    sublevel: 2,
    score: 1,
  });
});

test('inverted controls are explained, and the hint shows the way that works', async ({ page }) => {
  // The fixed seed makes the figure the same in each run.
  await open(page, 'level=2&sublevel=3&seed=7&graphics=plain');
  await page.getByText('The picture now turns the other way').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();

  await page.locator('#hint-level .ui--button--wrapper').click();
  const hand = page.locator('#touch-controls');
  await expect(hand).toBeVisible();
  // Only the direction of the hint's hand is taken, as -1, 0 or 1 on either axis. The test
  // therefore follows the hint and does not need to know which controls are inverted.
  const way = await inGame<{ x: number; y: number }>(
    page,
    `{
      const [from, to] = board.slide_touch.points;
      return { x: Math.sign(to.x - from.x), y: Math.sign(to.y - from.y) };
    }`,
  );
  // 50 pixels at 0.4 degrees make 20, and the right direction brings each angle nearer to zero: 60
  // and -40 become 40 and -20. A hint that pointed the wrong way would make them grow.
  const before = await missing(page);
  await drag(page, page, 50 * way.x, 50 * way.y);
  await expect
    .poll(() => missing(page))
    .toEqual(before.map((degrees) => degrees - 20 * Math.sign(degrees)));
  await expect(hand).toBeHidden();

  // The arrow keys turn it, too.
  const [yaw] = await missing(page);
  // The key stays down while the angle is polled, as the figure may need a few frames to move.
  await page.keyboard.down('ArrowRight');
  await expect.poll(async () => (await missing(page))[0]).not.toBe(yaw);
  await page.keyboard.up('ArrowRight');
});

test('the last level says one by one what is new, and leaves the player without a hint', async ({
  page,
}) => {
  await open(page, 'level=7&sublevel=2&seed=7&graphics=plain');
  // The order counts: each text has to be put away by its button before the next one is waited
  // for.
  for (const news of ['colors are mixed up', 'turns the other way', 'pieces stay hidden']) {
    await page.getByText(news).waitFor();
    await page.getByRole('button', { name: 'Next' }).click();
  }
  await expect(page.getByRole('button', { name: 'Next' })).toHaveCount(0);
  await expect(page.locator('#hint-level')).not.toBeInViewport();
});

test('free play goes on through a pool, and leads back to the levels after its last figure', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/PUZZLE_3D/?mode=free&graphics=plain');
  const solved = page.locator('.selected .figures-done');
  await expect(solved).toHaveText('Solved0 / 26');
  await page.locator('.ui--form--levels--right').click();
  await page.getByRole('button', { name: 'Play' }).click();

  // Completing the figure by a call replaces the drags, but only once it can be turned.
  const solve = async () => {
    await expect.poll(() => inGame(page, 'task.puzzle.figure.state')).toBe('MOVING');
    await inGame(page, 'task.complete_figure()');
  };
  await solve();
  // The list is spread into a plain array to get it out of the page. The next figure must not be
  // the one that was just solved.
  const { done_figures: first, next } = await inGame<{ done_figures: number[]; next: number }>(
    page,
    '({ done_figures: [...task.done_figures], next: board.levelOptions.index })',
  );
  expect(first).toHaveLength(1);
  expect(first).not.toContain(next);

  // Loads a save that holds each id from 0 to 182 except that of the current figure. Solving this
  // one then completes the pool, and the count goes straight to 26 of 26.
  await inGame(
    page,
    'board.fromSaveData({ p: [...Array(183).keys()].filter((id) => id !== board.levelOptions.index) })',
  );
  await solve();
  await expect(solved).toHaveText('Solved26 / 26');
});
