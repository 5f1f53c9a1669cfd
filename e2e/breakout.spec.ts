import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, placeOf, open, turn, finish } = gameOf('BREAKOUT');

/** Lets the ball fly on until something has happened. */
const flyUntil = (app: Page | FrameLocator, event: string) =>
  inGame(
    app,
    `{
      let isOver = false;
      board.addEventListener('factory:${event}', () => (isOver = true), { once: true });
      for (let step = 0; step < 1000 && !isOver; step++) board.updateTrial(1000 / 60);
    }`,
  );

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'BREAKOUT', 'Breakout');

  const next = frame.getByRole('button', { name: 'Next' });
  const ballRests = () => expect.poll(() => inGame(frame, 'board.round?.balls.length')).toBe(1);
  await frame.getByText('Break all the bricks').waitFor();
  await next.click();
  await ballRests();
  await page.keyboard.press('Space');
  await frame.getByText('This brick takes its neighbors').waitFor();
  await next.click();
  await flyUntil(frame, 'droppedPill');
  await frame.getByText('Catch capsules').waitFor();
  await next.click();
  await page.keyboard.press('Space');
  await frame.getByText('ready again after 15 seconds').waitFor();
  await next.click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await ballRests();
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(frame, 'board.round.balls[0].vy')).toBeLessThan(0);
  await flyUntil(frame, 'brickDestroyed');
  await expect.poll(() => inGame(frame, 'task.levels.getScore()')).toBeGreaterThan(0);

  const result = await finish(page, frame);
  expect(result).toMatchObject({ level: 1, sublevel: 1 });
  expect(result.score).toBeGreaterThan(0);
});

test('two quick taps count whatever single taps came before', async ({ page }) => {
  await open(page, 'level=1&sublevel=1');
  await expect.poll(() => inGame(page, 'board.round?.balls.length')).toBe(1);
  const { x, y } = await placeOf(page, 'board.frame');
  await page.mouse.click(x, y);
  // Longer than a double tap lasts.
  await page.waitForTimeout(400);
  await page.mouse.dblclick(x, y);
  await expect.poll(() => inGame(page, 'board.round.balls[0].vy')).toBeLessThan(0);
});

test('a lost ball shows the points that it has really cost', async ({ page }) => {
  await open(page, 'level=1&sublevel=1');
  await expect.poll(() => inGame(page, 'board.round?.balls.length')).toBe(1);
  await inGame(page, 'task.levels.setScore(1)');
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(page, 'board.round.balls[0].vy')).toBeLessThan(0);
  await inGame(page, 'void (board.round.balls[0].y = 5000)');
  await expect.poll(() => inGame(page, 'task.levels.getScore()')).toBe(0);
  const shown = 'task.scene.textures.getTextureKeys().filter((key) => key.startsWith("points"))';
  expect(await inGame(page, shown)).toEqual(['points -1 64']);
});

test('who turns the page upright plays on in a higher field, with the grip below it', async ({
  page,
}) => {
  await open(page, 'level=1&sublevel=1');
  await expect.poll(() => inGame(page, 'board.round?.balls.length')).toBe(1);
  await turn(page, 390, 844);
  const { field, paddle } = await inGame<{
    field: { width: number; height: number };
    paddle: { x: number };
  }>(page, '{ return { field: board.round.field, paddle: { ...board.round.paddle } }; }');
  expect(field.height).toBeGreaterThan(field.width);

  const { x, y } = await placeOf(page, 'board.touchControls.mobileSlider');
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 60, y, { steps: 4 });
  await page.mouse.up();
  await expect.poll(() => inGame(page, 'board.round.paddle.x')).toBeGreaterThan(paddle.x + 60);
});
