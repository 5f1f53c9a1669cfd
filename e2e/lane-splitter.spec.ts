import { expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, placeOf, tap, open, turn, finish } = gameOf('LANE_SPLITTER');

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
  await frame.getByText('out of those needed').waitFor();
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

test.describe('with a touch screen', () => {
  test.use({ hasTouch: true });

  test('fingers steer in a desktop browser, too', async ({ page }) => {
    await page.addInitScript(`window['$rootScope.isInsideSite'] = true`);
    await open(page, 'level=1&sublevel=1&seed=5');
    const { x, y } = await placeOf(page, 'board.controls.buttons.up');
    await page.touchscreen.tap(x, y);
    await expect.poll(() => inGame(page, 'board.ride.playerLaneIndex')).toBe(2);
  });
});

test('a road that leads up has its arrows below it, and keys that are turned with it', async ({
  page,
}) => {
  await open(page, 'level=1&sublevel=1&seed=5');
  await turn(page, 360, 560);
  const widths = await inGame<number[]>(
    page,
    `Object.values(board.controls.buttons).map((button) => button.displayWidth / task.view.pixels.x)`,
  );
  expect(Math.min(...widths)).toBeGreaterThanOrEqual(48);

  const isIn = (lane: number) => {
    const ridesIn = 'board.ride.ms >= board.ride.laneChangeEndsMs && board.ride.playerLaneIndex';
    return expect.poll(() => inGame(page, ridesIn)).toBe(lane);
  };
  const bikeX = async () => (await placeOf(page, 'board.rider.player')).x;
  const before = await bikeX();
  await tap(page, 'board.controls.buttons.up');
  await isIn(2);
  expect(await bikeX()).toBeLessThan(before - 30);
  await page.keyboard.press('ArrowRight');
  await isIn(3);

  await turn(page, 844, 390);
  await page.keyboard.press('ArrowDown');
  await isIn(4);
});

test('closed lanes are seen for as long as their trial lasts', async ({ page }) => {
  await open(page, 'level=1&sublevel=6&seed=5');
  const isRed = () =>
    inGame<boolean>(
      page,
      `{
        const { width, height } = task.getCanvas();
        const place = [0.5 * width, 0.92 * height, 1, 1];
        const [red, green] = task.game.renderer.gameContext.getImageData(...place).data;
        return red > green;
      }`,
    );
  await expect.poll(isRed).toBe(true);
  await inGame(page, 'board.startTrial({ ...board.ride.trial, disabledLanes: 0 }, { level: 1 })');
  await expect.poll(isRed).toBe(false);
});

test('a notice shows the road that it speaks of, without the cars of the last trial', async ({
  page,
}) => {
  await open(page, 'level=1&sublevel=1&seed=5');
  await expect.poll(() => inGame(page, 'board.ride.cars.length')).toBeGreaterThan(0);
  await inGame(page, '{ task.levels.setLevel(1, 3); task.setupLevel(); }');
  await page.getByText('Red lanes are closed').waitFor();
  const shown = 'board.traffic.layer.list.filter(({ visible }) => visible).length';
  expect(await inGame(page, shown)).toBe(0);
});
