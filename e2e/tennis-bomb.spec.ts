import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf, startGame } from './game';

const { inGame, open, placeOf, finish } = gameOf('TENNIS_BOMB');

// Only with WebGL there is a 3D scene.
test.use({ launchOptions: { executablePath: findChromium(), args: [] } });

/** From now on a pointer follows the wanted balls, and keeps away from all others. */
const playOn = (app: Page | FrameLocator) =>
  inGame(
    app,
    `void setInterval(() => {
      const { tennis, camera, stage } = task;
      if (!stage || stage.isPaused) return;
      const coming = tennis.balls.filter((ball) => !ball.isDunked);
      const wanted = coming.find((ball) => tennis.ringOf(ball));
      const x = wanted ? wanted.position.x : (coming[0]?.position.x ?? 0) > 0 ? -12 : 12;
      const { x: clientX, y: clientY } = camera.camera.worldToScreen({ x, y: 0, z: 22 });
      const move = { clientX, clientY, pointerType: 'mouse', bubbles: true };
      task.getCanvas().dispatchEvent(new PointerEvent('pointermove', move));
    }, 16)`,
  );

test('a new player learns what to hit and what to let pass, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'TENNIS_BOMB', 'Tennis Bomb');
  const goOn = frame.getByRole('button', { name: 'Continue' });

  await frame.getByText('Move the racket').waitFor();
  await goOn.click();
  await frame.getByText('Hit this one').waitFor();
  await playOn(frame);
  await goOn.click();
  await frame.getByText('2 of 3 hit').waitFor();
  await frame.getByText('Let it pass').waitFor();
  await goOn.click();
  await frame.getByText('2 of 3 let through').waitFor();

  // The first throw may be a coin or a bomb, which is explained.
  await page.addLocatorHandler(goOn, () => goOn.click());
  await expect(page.getByText('Level 1.1')).toBeVisible();
  await expect(page.getByText(/[1-9]\d*\s+point/)).toBeVisible();
  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1 });
});

test('who hits a wrong ball at once is told all the same to let it pass', async ({ page }) => {
  await open(page, 'level=1&sublevel=0&seed=7&graphics=plain');
  const goOn = page.getByRole('button', { name: 'Continue' });
  await goOn.click();
  // In the front half the racket meets every ball within a second.
  await inGame(
    page,
    `{
      task.tennis.timeLoop = 1.5;
      setInterval(() => {
        const ball = task.tennis.balls.find(({ isDunked }) => !isDunked);
        if (ball) task.tennis.racket.move(ball.position.x, 12.5);
      }, 16);
    }`,
  );
  await page.getByText('let it pass').waitFor();
  expect(await inGame(page, 'task.tennis.balls.length')).toBe(0);
  await goOn.click();
  await expect.poll(() => inGame(page, 'task.tennis.balls.length')).toBe(1);
});

test('the racket follows the finger that came last, and stands still in a pause', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=2&sublevel=1&seed=4&graphics=plain');
  const racket = () => inGame<{ x: number; z: number }>(page, 'task.tennis.racket.position');
  await expect.poll(() => inGame(page, 'task.tennis.isControlled')).toBe(true);

  const touch = (type: string, pointerId: number, clientX: number) =>
    inGame(
      page,
      `void task.getCanvas().dispatchEvent(new PointerEvent('pointer${type}', {
        pointerId: ${pointerId}, clientX: ${clientX}, clientY: 250, pointerType: 'touch' }))`,
    );
  await touch('down', 1, 300);
  const { x } = await racket();
  expect(x).toBeLessThan(-4);
  // Its middle is under the finger.
  const distance = async () => {
    const place = await placeOf(page, 'task.scenery.racket.models[0]');
    return Math.hypot(place.x - 300, place.y - 250);
  };
  await expect.poll(distance).toBeLessThan(5);

  await touch('down', 2, 600);
  await touch('move', 1, 301);
  expect((await racket()).x).toBeGreaterThan(4);
  await touch('up', 2, 600);
  await touch('move', 1, 300);
  expect((await racket()).x).toBe(x);

  await page.evaluate("TENNIS_BOMB.pauseTask('USER_PAUSED')");
  await touch('move', 1, 500);
  expect((await racket()).x).toBe(x);
});

test('a page held upright shows the court large, and its racket stays under the pointer', async ({
  page,
}) => {
  const lying = { width: 844, height: 390 };
  await page.setViewportSize(lying);
  await open(page, 'level=2&sublevel=1&seed=4&graphics=plain');
  await expect.poll(() => inGame(page, 'task.tennis.isControlled')).toBe(true);
  const ringAt = (i: number) => placeOf(page, `task.scenery.rings[${i}].panel`);
  const before = await ringAt(0);

  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(async () => (await ringAt(1)).x - (await ringAt(0)).x).toBeGreaterThan(100);
  await page.mouse.move(120, 600);
  const distance = async () => {
    const { x, y } = await placeOf(page, 'task.scenery.racket.models[0]');
    return Math.hypot(x - 120, y - 600);
  };
  await expect.poll(distance).toBeLessThan(5);

  await page.setViewportSize(lying);
  await expect.poll(() => ringAt(0)).toEqual(before);
});

test('free play leads from its cards into a game and back, and counts the coins', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/TENNIS_BOMB/?mode=free&graphics=plain');
  const play = page.getByRole('button', { name: 'Play' });
  const card = page.locator('.ui--form--level.selected');
  await expect(card).toContainText('Machines: 1');
  await page.getByRole('slider').fill('30');
  await expect(card).toContainText('Machines: 2');
  await play.click();

  await expect.poll(() => inGame(page, 'task.tennis.throwers?.length')).toBe(2);
  expect(await inGame(page, 'board.levelOptions')).toMatchObject({
    colors: ['blue', 'magenta', 'yellow'],
    num_colors: 2,
    balls: 2000,
  });
  await page.getByRole('button', { name: 'Continue' }).click();
  // Two coins, and then all lives are lost.
  await inGame(
    page,
    `{
      for (let i = 0; i < 2; i++) task.app.fire('take:bonus');
      for (let i = 0; i < 3; i++) task.tennis.miss();
    }`,
  );
  await expect(card).toContainText('Coins: 2');
  await play.click();
  await expect.poll(() => inGame(page, 'task.tennis.lives.left')).toBe(3);
});
