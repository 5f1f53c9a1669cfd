import { expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, placeOf, tap, open, finish } = gameOf('LANE_SPLITTER');

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'LANE_SPLITTER', 'Lane Splitter');
  const press = async (key: string, times: number) => {
    for (; times > 0; times--) {
      const lane = await inGame(frame, 'board.ride.playerLaneIndex');
      await page.keyboard.press(key);
      const hasChanged = `board.ride.playerLaneIndex !== ${lane} && board.ride.ms >= board.ride.laneChangeEndsMs`;
      await expect.poll(() => inGame(frame, hasChanged)).toBe(true);
    }
  };

  const next = frame.getByRole('button', { name: 'Next' });
  await frame.getByText('The road is yours').waitFor();
  await next.click();
  await frame.getByText('So many crashes are left').waitFor();
  await next.click();
  await frame.getByText('Go to this lane').waitFor();
  await press('ArrowDown', 3);
  await frame.getByText('And now to this one').waitFor();
  await press('ArrowUp', 3);
  await frame.getByText('to go faster').waitFor();
  await page.keyboard.press('ArrowRight', { delay: 100 });
  await frame.getByText('to slow down').waitFor();
  await page.keyboard.press('ArrowLeft', { delay: 100 });
  await frame.getByRole('button', { name: 'Play' }).click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await inGame(frame, 'board.ride.cars.push({ lane: 1, x: 0 })');
  await expect(page.getByText('1 point')).toBeVisible();
  await expect(frame.getByText('1/26')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 1 });
});

test('arrows on the road steer, and let go with the finger', async ({ page }) => {
  await open(page, 'level=1&sublevel=1&seed=5');
  await tap(page, 'board.controls.buttons.up');
  await expect.poll(() => inGame(page, 'board.ride.playerLaneIndex')).toBe(2);

  const speed = () => inGame<number>(page, 'board.ride.playerSpeed');
  const { x, y } = await placeOf(page, 'board.controls.buttons.right');
  await page.mouse.move(x, y);
  await page.mouse.down();
  await expect.poll(speed).toBeGreaterThan(1.2);
  await page.mouse.up();
  const reached = await speed();
  await page.waitForTimeout(100);
  expect(await speed()).toBe(reached);
});
