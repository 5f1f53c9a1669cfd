import { type FrameLocator, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, turn, finish } = gameOf('MOUSE_CHALLENGE');

/** Presses the cow with so many others before it. `reach` says how much further than the mouse the pointer goes. */
async function choose(frame: FrameLocator, before: number, reach = 1) {
  const position = await inGame<{ x: number; y: number }>(
    frame,
    `{
      const { x, y } = board.items[${before}].stimulus;
      const { pixels } = task.view;
      return { x: x / pixels.x / ${reach}, y: y / pixels.y / ${reach} };
    }`,
  );
  await frame.locator('canvas').click({ position });
}

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'MOUSE_CHALLENGE', 'Mouse Challenge');

  await frame.getByText('from the fewest spots to the most').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('The pointer moves as usual').waitFor();
  // The second cow has to wait for the first one.
  for (const before of [1, 0, 1, 2, 3]) await choose(frame, before);
  await frame.getByText('further than your hand').waitFor();
  await expect(page.getByText('Level 1.1')).toBeVisible();
  for (const before of [0, 1, 2, 3]) await choose(frame, before, 1.4);
  await expect(page.getByText('1 point')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 1 });
});

test('on a phone the joystick brings the pointer to the rabbit, and the button catches it', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/MOUSE_CHALLENGE/?level=3&sublevel=2&seed=2');
  await page.getByRole('button', { name: 'Next' }).click();
  const place = () => inGame<number>(page, 'board.cursor.x');
  const start = await place();
  const joystick = page.locator('#joycon');
  await joystick.hover(); // Waits until it has slid in.
  const { x, y, width, height } = (await joystick.boundingBox())!;
  // A thumb that rests on an arrow steers, too.
  await page.mouse.move(x + width - 5, y + height / 2);
  await page.mouse.down();
  // Here it goes the other way.
  await expect.poll(place).toBeLessThan(start - 50);
  await page.mouse.up();
  expect(await inGame(page, 'board.joystickMovement')).toEqual({ x: 0, y: 0 });

  await inGame(page, 'Object.assign(board.items[0].stimulus, board.cursor.getCenter())');
  await page.getByText('OK', { exact: true }).click();
  await expect.poll(() => inGame(page, 'task.window')).toEqual({ events: 1, corrects: 1 });
});

test('on a page held upright all things lie above the touch controls, and are larger', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=4&sublevel=0&seed=2');
  await turn(page, 390, 844);
  await page.getByRole('button', { name: 'Next' }).click();
  const joystick = page.locator('#joycon');
  await joystick.hover(); // Waits until it has slid in.
  const { lowest, largest } = await inGame<{ lowest: number; largest: number }>(
    page,
    `{
      const { pixels } = task.view;
      const bounds = board.items.map(({ picture }) => picture.getBounds());
      const { scrollY } = task.getCamera();
      return {
        lowest: Math.max(...bounds.map(({ bottom }) => (bottom - scrollY) / pixels.y)),
        largest: Math.max(...bounds.map(({ width }) => width / pixels.x)),
      };
    }`,
  );
  expect(lowest).toBeLessThan((await joystick.boundingBox())!.y);
  expect(largest).toBeGreaterThan(100);
});
