import { expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, placeOf, open, turn, finish, tap } = gameOf('TRAFFIC_MANAGER');

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'TRAFFIC_MANAGER', 'Traffic Manager');

  const next = frame.getByRole('button', { name: 'Next' });
  await frame.getByText('The objective of the game').waitFor();
  await next.click();
  await frame.getByText('To complete a level').waitFor();
  await next.click();
  await frame.getByText('Click on the traffic lights').waitFor();
  await expect(page.getByText('Level 1.1')).toBeVisible();

  // One more has to come through, and nobody crosses its way.
  await inGame(
    frame,
    `{
      const { uncontrolled } = board.traffic;
      uncontrolled.wait = Infinity;
      for (const lane of uncontrolled.tracks) lane.vehicles = [];
      board.traffic.vehiclesReached = 11;
    }`,
  );
  const { left, top } = await inGame<Record<'left' | 'top', number>>(
    frame,
    `{
      const { x, y } = board.traffic.town.trafficLights[0];
      const { width, height } = task.game.world;
      return { left: x / width, top: y / height };
    }`,
  );
  const canvas = frame.locator('canvas');
  const { width, height } = (await canvas.boundingBox())!;
  await canvas.click({ position: { x: left * width, y: top * height } });
  await expect(page.getByText('Level 1.2')).toBeVisible();

  const result = await finish(page, frame);
  expect(result).toMatchObject({ level: 1, sublevel: 2 });
  expect(result.score).toBeGreaterThan(0);
});

test('a tap switches a light, and the last moment of a trial ends it once', async ({ page }) => {
  await open(page, 'level=3&sublevel=1&seed=5');
  const isRed = () => inGame(page, 'board.traffic.town.trafficLights[0].isRed');
  await tap(page, 'board.targetOf(board.traffic.town.trafficLights[0])');
  await expect.poll(isRed).toBe(false);

  await inGame(
    page,
    `{
      board.traffic.totalCollisions = 5;
      for (const type of ['vehicle:ko', 'vehicle:ko', 'time-end']) board.dispatchEvent(new CustomEvent(type));
    }`,
  );
  await page.getByText('Too many crashes').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();
  const position = () => inGame(page, '[task.levels.getLevel(), task.levels.getSublevel()]');
  await expect.poll(position).toEqual([3, 0]);
  await page.waitForTimeout(300);
  await expect(page.getByRole('button', { name: 'Next' })).toHaveCount(0);
  expect(await position()).toEqual([3, 0]);
});

test('a town is turned with the page, and a finger still hits its lights', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 700 });
  await open(page, 'level=9&sublevel=0&seed=5');
  for (const [width, height] of [
    [390, 700],
    [844, 390],
  ]) {
    await turn(page, width, height);
    for (const light of [0, 1, 2, 3]) {
      const isRed = () => inGame(page, `board.traffic.town.trafficLights[${light}].isRed`);
      const before = await isRed();
      const target = `board.targetOf(board.traffic.town.trafficLights[${light}])`;
      const size = await inGame<number>(
        page,
        `{
          const { width, height } = ${target}.getBounds();
          return Math.min(width / task.view.pixels.x, height / task.view.pixels.y);
        }`,
      );
      expect(size).toBeGreaterThan(39);
      await tap(page, target);
      await expect.poll(isRed).toBe(!before);
    }
  }
});

test('a notice about one light leaves the other free when the page is turned', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=5&sublevel=0&seed=5');
  await page.getByText("you can't control this light").waitFor();
  await inGame(page, 'void task.stage.pause()');
  await turn(page, 390, 844);
  const gap = async () => {
    const notice = (await page.locator('.quorvaneGamesLib_popup').boundingBox())!;
    const light = await placeOf(page, 'board.targetOf(board.traffic.town.trafficLights[0])');
    return light.y - notice.y - notice.height;
  };
  await expect.poll(gap).toBeGreaterThan(20);
});

test('on a desktop the counters stand at the lower edge of the page', async ({ page }) => {
  await open(page, 'level=3&sublevel=1&seed=5');
  for (const [width, height] of [
    [1280, 800],
    [1440, 700],
  ]) {
    await page.setViewportSize({ width, height });
    const bottom = 'Math.round(board.hud.panel.getBounds().bottom / task.view.pixels.y)';
    await expect.poll(() => inGame(page, bottom)).toBe(height);
  }
});
