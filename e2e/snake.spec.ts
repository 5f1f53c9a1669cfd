import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, turn, finish } = gameOf('SNAKE');

/** Puts a neuron of the wanted colour right before the snake. */
const feed = (app: Page | FrameLocator) =>
  inGame(
    app,
    `{
      const { player, neurons, grid, targets } = board.field;
      const { x, y } = player.head.cell;
      const ways = { left: [-1, 0], right: [1, 0], up: [0, -1], down: [0, 1] };
      const [right, down] = ways[player.heading];
      const [neuron] = neurons;
      grid.removeObject(neuron.cell, neuron);
      neuron.cell = { x: x + right, y: y + down };
      neuron.color = targets.current.color;
      grid.setObject(neuron.cell, neuron);
    }`,
  );

test('a new player learns to steer and to eat in order, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'SNAKE', 'Snake');

  await frame.getByText('which colors to collect').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('Make four turns').waitFor();
  for (const key of ['Down', 'Right', 'Down', 'Right']) {
    await page.keyboard.press(`Arrow${key}`, { delay: 250 });
  }
  await frame.getByText('Now eat two flowers').waitFor();
  // The snake may have run into a wall meanwhile, and comes back.
  await expect(async () => {
    await feed(frame);
    await expect(frame.getByText('Keep clear of it')).toBeVisible({ timeout: 1500 });
  }).toPass();
  await frame.getByRole('button', { name: 'Play' }).click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await expect.poll(() => inGame(frame, 'board.field.player.moving')).toBe(true);
  await feed(frame);
  await expect(page.getByText('1 point')).toBeVisible();
  const result = await finish(page, frame);
  expect(result).toMatchObject({ level: 1, sublevel: 1 });
  expect(result.score).toBeGreaterThan(0); // The next flower may have lain right behind.
});

test('on a phone the joystick steers, and the last colour leads on at once', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=2&sublevel=1&seed=4');
  await expect.poll(() => inGame(page, 'board.field.player.moving')).toBe(true);

  const joystick = page.locator('.snake-joystick');
  const { x, y, width, height } = (await joystick.boundingBox())!;
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width / 2, y + height - 5);
  expect(await inGame(page, 'board.field.player.heading')).toBe('down');
  // Before the next step, and then the thumb rests.
  await page.mouse.move(x + width - 5, y + height / 2);
  await expect.poll(() => inGame(page, 'board.field.player.heading')).toBe('right');
  // Phones may have a keyboard, too.
  await page.mouse.up();
  await page.keyboard.down('ArrowDown');
  await expect.poll(() => inGame(page, 'board.field.player.heading')).toBe('down');
  await page.keyboard.up('ArrowDown');

  await inGame(page, 'void board.field.targets.left.splice(1)');
  await feed(page);
  await expect.poll(() => inGame(page, 'task.levels.getSublevel()')).toBe(2);
  expect(await inGame(page, 'task.levels.getScore()')).toBe(4);
  await expect.poll(() => inGame(page, 'board.field.targets.left.length')).toBe(14);
});

test('on a page held upright the board takes the whole width, above the joystick', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=2&sublevel=1&seed=4');
  // As a phone's browser leaves it.
  await turn(page, 375, 498);
  const board = await inGame<{ width: number; bottom: number }>(
    page,
    `{
      const { pixels } = task.view;
      const { displayWidth, displayHeight, y } = board.boardSprite;
      const bottom = (y + displayHeight - task.getCamera().scrollY) / pixels.y;
      return { width: displayWidth / pixels.x, bottom };
    }`,
  );
  expect(board.width).toBeGreaterThan(360);
  const joystick = (await page.locator('.snake-joystick').boundingBox())!;
  expect(joystick.y).toBeGreaterThan(board.bottom);
  expect(joystick.y + joystick.height).toBeLessThan(498);
});
