import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

const { inGame, open, placeOf, tap, turn } = gameOf('BEE_BALLOON');

/** The bee hangs on a spring, and comes to rest up to 5 pixels beside where it was. */
const ALMOST = -1;

const phase = (page: Page) => inGame<string>(page, 'board.scenario?.phase');

/** Leaves the nearest balloon, and leads the bee there. */
async function popLast(page: Page) {
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
  await inGame(
    page,
    `{
      const { balloons, start } = board.scenario;
      const distance = ({ sprite }) => Math.hypot(sprite.x - start.x, sprite.y - start.y);
      const [, ...others] = balloons.toSorted((a, b) => distance(a) - distance(b));
      for (const balloon of others) board.scenario.onBalloon(balloon);
    }`,
  );
  const { x, y } = await placeOf(page, 'board.scenario.balloons[0].sprite');
  await page.mouse.move(x, y, { steps: 10 });
}

/** Reads the tutorial up to where the player has to fly. */
async function learn(page: Page) {
  for (const text of ['Help the bee', 'by touching it', 'Red obstacles']) {
    await page.getByText(text).waitFor();
    await page.getByRole('button', { name: 'Next' }).click();
  }
  await page.getByText('Press Start').waitFor();
}

/** Answers where its start button is, at the moment when an obstacle comes over that. */
async function openWithCoveredStart(page: Page) {
  await open(page, 'level=4&sublevel=1');
  await page.waitForFunction('BEE_BALLOON.task.factory.scenario?.startButton.sprite.scale === 0.8');
  const isCovered = 'BEE_BALLOON.task.factory.scenario.field.isInObstacle()';
  await page.waitForFunction(`!${isCovered}`);
  await page.waitForFunction(isCovered);
  return placeOf(page, 'board.scenario.startButton.sprite');
}

test('who has learned to fly pops the last balloon and gets the next field', async ({ page }) => {
  await page.goto('/assets/tasks/training/BEE_BALLOON/');
  await learn(page);
  await popLast(page);
  await expect.poll(() => inGame(page, 'board.scenario.trial.graphics')).toBe(30);
  expect(await inGame(page, 'task.levels.getScore()')).toBe(0);
});

test('a tutorial asked for in the first second of a field speaks of its own', async ({ page }) => {
  await open(page, 'level=1&sublevel=1');
  await page.waitForFunction('BEE_BALLOON.task.factory.scenario');
  await inGame(page, 'task.startTutorial()');
  await learn(page);
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
});

test('a host may end the game when it hears of the last balloon', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await open(page, 'level=2&sublevel=1');
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
  await inGame(
    page,
    `{
      board.on('trial:points', () => task.finish('TIME_IS_UP'));
      for (const balloon of [...board.scenario.balloons]) board.scenario.onBalloon(balloon);
    }`,
  );
  await page.waitForFunction('BEE_BALLOON.task.destroyed');
  expect(errors).toEqual([]);
});

test('a field without lives begins again, and a won one counts at once', async ({ page }) => {
  await page.goto('/assets/tasks/training/BEE_BALLOON/?level=2&sublevel=1&seed=4');
  await page.waitForFunction('BEE_BALLOON.task?.factory?.scenario');
  const lives = () => inGame<number>(page, 'board.hud.remainingLives');
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
  await inGame(
    page,
    `{
      board.hud.remainingLives = 1;
      board.scenario.onBalloon(board.scenario.balloons[0]);
    }`,
  );
  await expect.poll(() => inGame(page, 'task.levels.getScore()')).toBe(1);
  const bomb = await placeOf(page, 'board.scenario.bombs[0].sprite');
  await inGame(page, 'board.scenario.onBomb(board.scenario.bombs[0])');
  await page.mouse.move(bomb.x, bomb.y);
  await expect.poll(lives).toBe(4);
  expect(await inGame(page, 'task.levels.getScore()')).toBe(0);
  expect(await inGame(page, 'board.scenario.trial.graphics')).toBe(10);

  await popLast(page);
  await expect.poll(() => inGame(page, 'task.levels.getSublevel()')).toBe(2);
});

test('after a pause the bee waits until the mouse comes back to it', async ({ page }) => {
  await open(page, 'level=1&sublevel=1');
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
  const bee = 'board.scenario.bee.sprite';
  const place = () => inGame<number>(page, `Math.round(${bee}.x)`);
  const before = await place();

  await inGame(page, 'task.pauseTask()');
  const { x, y } = await placeOf(page, bee);
  await page.mouse.move(x + 40, y + 200);
  await inGame(page, 'task.resumeTask()');
  await page.mouse.move(x + 40, y + 210);
  await page.waitForTimeout(300);
  expect(await place()).toBeCloseTo(before, ALMOST);

  await page.mouse.move(x, y);
  await page.mouse.move(x + 30, y, { steps: 10 });
  await expect.poll(place).toBeGreaterThan(before + 10);
});

test('the bee waits until no obstacle covers its start, and then for the mouse', async ({
  page,
}) => {
  const start = await openWithCoveredStart(page);
  await page.mouse.click(start.x, start.y);
  await page.mouse.move(start.x + 250, start.y);
  await page.waitForFunction(`BEE_BALLOON.task.factory.scenario.phase === 'flying'`);
  await page.waitForTimeout(300);
  expect((await placeOf(page, 'board.scenario.bee.sprite')).x).toBeCloseTo(start.x, 0);
  expect(await inGame(page, 'board.hud.remainingLives')).toBe(3);
});

test('a finger that stays beside the covered start leads the bee from there', async ({ page }) => {
  const start = await openWithCoveredStart(page);
  await page.mouse.click(start.x - 15, start.y);
  const place = async () => (await placeOf(page, 'board.scenario.bee.sprite')).x;
  await expect.poll(place).toBeLessThan(start.x - 10);
});

test('on a page held upright the bee follows a finger through the turned field', async ({
  page,
}) => {
  await open(page, 'level=1&sublevel=1');
  await turn(page, 390, 844);
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
  const bee = 'board.scenario.bee.sprite';
  const { x, y } = await placeOf(page, bee);
  await page.mouse.move(x, y + 20, { steps: 5 });
  await expect.poll(async () => Math.round((await placeOf(page, bee)).y - y)).toBeGreaterThan(15);
  expect(Math.abs((await placeOf(page, bee)).x - x)).toBeLessThan(4);
});

test('the bee stays where it is when the page is turned, until the mouse comes to it', async ({
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await open(page, 'level=1&sublevel=1');
  await tap(page, 'board.scenario.startButton.sprite');
  await expect.poll(() => phase(page)).toBe('flying');
  const bee = 'board.scenario.bee.sprite';
  const place = () => inGame<number[]>(page, `[${bee}.x, ${bee}.y].map(Math.round)`);
  const before = await place();

  await turn(page, 844, 390);
  const { x, y } = await placeOf(page, bee);
  await page.mouse.move(x + 120, y + 100);
  await page.waitForTimeout(300);
  const [restX, restY] = await place();
  expect(restX).toBeCloseTo(before[0], ALMOST);
  expect(restY).toBeCloseTo(before[1], ALMOST);

  await page.mouse.move(x, y);
  await page.mouse.move(x + 20, y, { steps: 5 });
  await expect.poll(async () => (await place())[0]).toBeGreaterThan(before[0] + 20);

  // A page that only gets lower keeps the bee at the mouse.
  await page.setViewportSize({ width: 844, height: 360 });
  await page.mouse.move(x + 20, y + 60);
  await expect.poll(async () => (await place())[1]).toBeGreaterThan(before[1] + 100);
});
